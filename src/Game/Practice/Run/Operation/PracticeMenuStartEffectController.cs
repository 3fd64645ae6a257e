using Performances;
using QV.Sound;

namespace QV.Practice;

/// <summary>Shows the ball or the whistle of a menu, and what it does when the menu starts.</summary>
sealed class PracticeMenuStartEffectController : SceneView
{
    readonly PracticeMenuStartBallEffect startBallEffect = new();
    readonly PracticeMenuStartWhistleEffect startWhistleEffect = new();
    ISoundPlayer sound = null!;
    IPracticeMenuStartEffect useStartEffect = null!;

    protected override SceneObject Build() => Group("StartEffect", startBallEffect, startWhistleEffect);

    /// <summary>An unknown kind of start gets the whistle.</summary>
    public void OnInit(QVConstants.Practice.StartType startType, ISoundPlayer soundPlayer)
    {
        bool isBall = startType == QVConstants.Practice.StartType.BALL;
        sound = soundPlayer;
        useStartEffect = isBall ? startBallEffect : startWhistleEffect;
        startBallEffect.Object.IsActive = isBall;
        startWhistleEffect.Object.IsActive = !isBall;
        useStartEffect.OnInit(soundPlayer, startType);
    }

    /// <summary>Ends with the start line of the character on that side.</summary>
    public async Task StartEffect(StartType direction)
    {
        int charaId = PracticeTmpIngameDeck.Instance.GetCharaIdForType(direction);
        var line = new PracticeStartVoiceDataReader(charaId).GetValue(useStartEffect.VoiceKey);
        if (line != null)
            sound.LoadVoice(line.FileName);
        await useStartEffect.StartPracticeMenuActionEffect(direction).Play(Lifetime);
        sound.PlayVoiceByCharacterVoiceMaster(line);
    }
}
