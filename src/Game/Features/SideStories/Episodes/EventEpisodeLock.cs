using static QV.QVConstants.Story;

namespace QV.Story;

/// <summary>Where the player stands in an event, and the text that tells him how a locked episode opens.</summary>
/// <param name="Kind">Null when the event has no master row.</param>
public sealed record EventEpisodeLock(EventKind? Kind, bool IsRunning, int Points, int Keys)
{
    bool IsDoubles => Kind == EventKind.Doubles;
    string Prefix => IsDoubles ? "STORY_DOUBLES_EVENT" : "STORY_EVENT";

    public static string KeyNeeded => Text("STORY_EVENT_RELEASE_DIALOG_DESCRIPTION", StoryReleaseItemNum);

    public string GetFirstEventUnlockDescription(int storyPoint) =>
        IsDoubles && IsRunning && storyPoint >= 1
            ? Text("STORY_DOUBLES_EVENT_RELEASE_POINT_CAUTION_FIRST_TEXT", storyPoint)
            : Text($"{Prefix}_RELEASE_CAUTION_FIRST_TEXT");

    /// <param name="isRead">The episode before it is read.</param>
    public string GetNotReleaseDescription(int releasePoint, bool isRead)
    {
        if (Kind == null)
            return "";
        int remaining = releasePoint - Points;
        if (IsRunning)
        {
            string condition = remaining < 1 ? Text("PREV_STORY_SCENARIO_CAUTION") : Text($"{Prefix}_RELEASE_POINT_DESCRIPTION", remaining);
            return $"{condition}\n{Text($"{Prefix}_NOT_USE_STORY_KEY")}";
        }
        if (isRead)
            return Keys > 0 ? Text($"{Prefix}_RELEASE_STORY_KEY_DESCRIPTION") : KeyNeeded;
        if (remaining < 1)
            return Text("PREV_STORY_SCENARIO_CAUTION");
        return Text(IsDoubles && Keys > 0 ? "PREV_STORY_DOUBLES_SCENARIO_CAUTION" : $"{Prefix}_RELEASE_CAUTION_DESCRIPTION");
    }
}
