/*
 * Builds one tab from its one-based number: a toggle in the shared group, named from the school
 * table or from a localized text, and a badge that the tab list switches.
 */
namespace QV.Story;

/// <summary>A tab of the story top. The first five are the schools.</summary>
sealed class StoryTabToggle : SceneView
{
    static readonly string[] MenuIcons = ["cards", "friends", "chat", "calendar", "ferry"];

    readonly BadgeView badge = Badge("New");

    public StoryTabToggle(int number, ToggleGroup group)
    {
        Number = number;
        // Tabs below Card are schools. With Card at 6, tab 6 gives icon 0.
        int menu = number - (int)StoryManager.State.Card;
        Toggle =
            menu < 0
                ? Choice($"Tab{number}", DatabaseManager.Instance.SchoolMasterTable.FindById(number)?.Name ?? "", group, "flag")
                : Choice($"Tab{number}", Text($"STORY_TOP_MENU_{number}"), group, MenuIcons[menu]);
    }

    public int Number { get; }
    public Toggle Toggle { get; }

    protected override SceneObject Build() => Group("Tab", Toggle.At(Fill, 9, 3), badge.At(TopRight, 3, 0, 36, 36));

    public void SetNewBadgeImg(bool isNew) => badge.SetActive(isNew, 0);
}
