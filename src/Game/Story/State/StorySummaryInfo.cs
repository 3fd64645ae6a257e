namespace QV.Story;

/// <summary>The heading of an episode's synopsis. Card and cross stories have no part and no chapter.</summary>
public sealed record StorySummaryInfo(int Part, int Chapter, int Section, string Title)
{
    public string GetSummaryTitleText(StoryManager.Mode mode) =>
        Text(mode == StoryManager.Mode.School ? "DIALOG_SYNOPSIS_SUMMARY_TITLE" : "DIALOG_SYNOPSIS_SUMMARY_OTHER_TITLE", Title);
}
