using QV.CutScene;

namespace QV.CustomMarker;

/// <summary>Lets the player speak the lines of a cut motion's voice markers.</summary>
public sealed class MatchVoiceMarkerReceiver : Component, IMarkerReceiver
{
    public void UpdateMarker(object? marker)
    {
        if (marker is MatchVoiceMarker voice)
            Object.GetAbove<CutScenePlayer>()?.Voices.Speak(voice);
    }
}
