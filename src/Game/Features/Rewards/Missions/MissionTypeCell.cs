using R3;

namespace QV.Home.Mission;

/// <summary>The tab of one mission period, with a badge while something can be claimed there.</summary>
sealed class MissionTypeCell(MissionTab tab, string toggleName, ToggleGroup group) : SceneView
{
    static readonly Dictionary<int, string> Icons = new()
    {
        [MissionRules.Daily] = "calendar",
        [MissionRules.Character] = "person",
        [MissionRules.EventDoubles] = "flag",
    };

    readonly Toggle toggle = Choice($"Tab{tab.Type}", toggleName, group, Icons.GetValueOrDefault(tab.Type, "trophy"));
    readonly BadgeView badge = Badge("Badge");

    /// <summary>Also a tap on the tab that is open.</summary>
    public Observable<Unit> OnToggleTap => toggle.Taps;

    protected override SceneObject Build() => toggle.Object.AddChild(badge.At(TopRight, -9, -12, 45, 45));

    public void SetToggleIsOnWithoutNotify(bool isOn) => toggle.SetSilently(isOn);

    public void SetBadgeActive(bool isActive) => badge.SetActive(isActive, 0);
}
