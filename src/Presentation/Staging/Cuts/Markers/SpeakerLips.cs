using QV.Chara;
using QV.Sound;

namespace QV.CutScene;

/// <summary>Moves the lips of the last speaker until the voice ends, even after his cut.</summary>
public sealed class SpeakerLips : Component, IFrame
{
    /// <summary>The longest time in seconds until a voice starts, because its sound is generated first.</summary>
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
