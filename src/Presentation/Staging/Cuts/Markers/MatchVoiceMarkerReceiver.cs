using QV.CutScene;

namespace QV.CustomMarker;

/// <summary>Speaks the lines of a cut motion's voice markers, and moves the speaker's lips.</summary>
public sealed class MatchVoiceMarkerReceiver : Component, IMarkerReceiver
{
    public void UpdateMarker(object? marker)
    {
        if (marker is not MatchVoiceMarker voice || Object.GetAbove<CutScenePlayer>() is not { } player)
            return;
        player.Reached(voice);
        if (voice.VoiceMaster is not { } line || player.IsStopPlayMarkerVoice || player.SoundPlayer is not { } sound)
            return;
        sound.PlayVoiceByCharacterVoiceMaster(line);
        player.Lips.Follow(sound, voice.PlayVoiceCharaHead);
    }
}
