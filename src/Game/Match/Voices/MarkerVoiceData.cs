using System.Globalization;
using QV.CustomMarker;
using QV.CutScene;

namespace QV.Match;

/// <summary>Decides what a spoken line shows besides its voice: the speaker's expression, and his words.</summary>
public sealed class MarkerVoiceData(Action<string, ICutSceneMember?> showWords)
{
    /// <summary>Off also hides the words.</summary>
    public bool IsUseFacial { get; set; } = true;
    public bool IsShowWords { get; set; } = true;

    public void OnMatchVoiceMarker(MatchVoiceMarker marker)
    {
        if (!IsUseFacial || marker is not { VoiceMaster: { } line, PlayVoiceCharaHead: { } head })
            return;
        if (int.TryParse(line.PlayFacial, CultureInfo.InvariantCulture, out int expression))
            head.SetCharaHeadExpressionByMasterId(expression);
        if (IsShowWords)
            showWords(line.VoiceWords, marker.Speaker);
    }
}
