using QV.Sound;

namespace QV.Match;

public static class MatchSounds
{
    public const string Sheet = QVConstants.Se.Match.SE_UI_MATCH_CUESHEET;

    /// <summary>Plays a cue of the match's sheet, or one of its variants. Without a player nothing is heard.</summary>
    public static void PlayMatchSe(this ISoundPlayer? player, string cue, string? selector = null, string label = "")
    {
        player?.LoadSe(Sheet).Forget();
        player?.PlaySe(Sheet, cue, selector == null ? null : new Dictionary<string, string> { [selector] = label });
    }
}
