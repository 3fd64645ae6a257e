using QV.Chara;
using QV.Sound;

namespace QV.CutScene;

/// <summary>Moves the lips of whoever spoke last until the voice ends, also after his cut has ended.</summary>
public sealed class SpeakerLips : Component, IFrame
{
    /// <summary>Seconds that a voice may take to start while its sound is made.</summary>
    const float LongestStart = 0.5f;
    ISoundPlayer? sound;
    CharaHead? speaker;
    double startsBy;

    public void Follow(ISoundPlayer voice, CharaHead? head)
    {
        speaker.Alive()?.ResetLipAmount();
        sound = voice;
        speaker = head;
        startsBy = Time.RealNow + LongestStart;
    }

    public void Frame()
    {
        if (speaker.Alive() is not { } head || sound == null)
            return;
        if (sound.IsVoicePlaying)
            head.SetLipMorphAmount(sound.GetMorphTargetBlendAmount());
        else if (Time.RealNow > startsBy)
            Follow(sound, null);
    }
}
