using System.Globalization;
using static QV.QVConstants.MatchResult.HighTouch;

namespace QV.MatchResultHighTouch;

/// <summary>What a character says at the high touch: while he runs up, before the touch and after it.</summary>
public sealed record HighTouchLines(CharacterVoiceMaster? RunClose, CharacterVoiceMaster Before, CharacterVoiceMaster After)
{
    public static int GetWinType((int User, int Rival) score) =>
        score.User - score.Rival < COMPLETE_GOAL_DIFF ? WinType.NORMAL
        : score.Rival == 0 ? WinType.COMPLETE
        : WinType.OVERWHELMING;

    /// <summary>Null when either of the two main lines is missing.</summary>
    /// <param name="voices">All lines of the character.</param>
    public static HighTouchLines? Choose(IReadOnlyList<CharacterVoiceMaster> voices, int winType, Random dice)
    {
        string? label = winType == WinType.COMPLETE ? WIN_COMPLETE_LABEL[dice.Next(WIN_COMPLETE_LABEL.Count)] : null;
        CharacterVoiceMaster? Line(string cue) =>
            voices.FirstOrDefault(line =>
                line.PlayType == "HighTouch"
                && line.CueName == cue
                && int.TryParse(line.GeneralParam_1, CultureInfo.InvariantCulture, out int type)
                && type == winType
                && (label == null || line.CueSelectaName == label)
            );
        return (Line(HIGH_TOUCH_BEFORE_CUE_NAME), Line(HIGH_TOUCH_AFTER_CUE_NAME)) is ({ } before, { } after)
            ? new(
                voices.FirstOrDefault(static line => line.PlayType.Equals("HighTouchRunClose", StringComparison.OrdinalIgnoreCase)),
                before,
                after
            )
            : null;
    }
}
