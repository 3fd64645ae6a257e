using R3;

namespace QV.Story;

/// <summary>One tab for each school, each with a "new" badge.</summary>
public sealed class StorySchoolTabs : SceneView
{
    readonly TabBase tabs = Tabs("Schools", [.. DatabaseManager.Instance.SchoolMasterTable.Rows.Select(static school => school.Name)]);
    readonly List<BadgeView> badges = [];

    /// <summary>The id of the school whose tab was turned on.</summary>
    public Observable<int> OnSelectSchool => tabs.Chosen.Select(static index => index + 1);

    protected override SceneObject Build()
    {
        foreach (var tab in tabs.GetToggles())
        {
            badges.Add(Badge("New").At(TopRight, 12, -12));
            tab.Object.AddChild(badges[^1]);
        }
        return Group("SchoolTabs", tabs.At(Fill));
    }

    /// <summary>Call it before listening to <see cref="OnSelectSchool"/>.</summary>
    public void SetToggle(int schoolId) => tabs.GetToggles().ElementAtOrDefault(schoolId - 1)?.IsOn = true;

    public void SetSchoolTabNewBadges(Func<int, bool> isNew)
    {
        for (int i = 0; i < badges.Count; i++)
            badges[i].SetActive(isNew(i + 1), 0);
    }
}
