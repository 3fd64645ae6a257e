using static QV.QVConstants.App.Se;

namespace QV.Home;

/// <summary>
/// One property in a filter dialog: a heading, a toggle for "all" and one for each value. Either "all" or some of the values are chosen;
/// the selection is stored in the preferences. The natural size follows from the number of values.
/// </summary>
/// <param name="values">The label of each value, in the order of their bits.</param>
public abstract class BaseFilterGroup(string saveKeyName, string heading, IReadOnlyList<string> values, int columns = 4, float width = 1008)
    : UIComponentBase
{
    const float HeadingHeight = 48;
    const float ToggleHeight = 72;
    const float Spacing = 12;

    public ToggleFilter ToggleFilter { get; } =
        new(Choice("All", "すべて"), [.. values.Select(static (text, i) => Choice($"Value{i}", text))]);
    public SystemSeType ToggleSeType { get; init; } = SystemSeType.ButtonDecision;

    /// <summary>True if the group filters anything.</summary>
    public bool IsFilterOn => !AllToggle.IsOn;

    protected string SaveKeyName => saveKeyName;
    protected Toggle AllToggle => ToggleFilter.AllToggle!;
    protected IReadOnlyList<Toggle> FollowToggles => ToggleFilter.Toggles;

    protected override SceneObject Build()
    {
        Toggle[] all = [AllToggle, .. FollowToggles];
        foreach (var toggle in all)
        {
            On(toggle.Changes, toggle == AllToggle ? OnClickAllToggle : OnClickFollowToggles);
            toggle.Clicked.Add(() => UiHooks.Current.Play(ToggleSeType));
        }
        float height = (all.Length + columns - 1) / columns * (ToggleHeight + Spacing);
        var cell = new Vector2((width + Spacing) / columns - Spacing, ToggleHeight);
        return Sized(
            GetType().Name,
            new(width, HeadingHeight + height),
            Line("Heading", heading, Face.Lead, Tone.Deep).At(TopLeft, 12, 0, 600, 42),
            Grid(columns, cell, Spacing, all).At(BottomLeft, 0, 0, Math.Min(columns, all.Length) * (cell.X + Spacing) - Spacing, height)
        );
    }

    protected override void OnCreated() => LoadFilterSetting();

    public void OnClickAllToggle()
    {
        AllToggle.SetSilently(true);
        foreach (var toggle in FollowToggles)
            toggle.SetSilently(false);
        ToggleFilter.ApplyToggleStateToFilterValue();
    }

    public virtual void Reset() => OnClickAllToggle();

    /// <summary>Updates the toggles after a tap. If every value or none is chosen, "all" is.</summary>
    public void OnClickFollowToggles()
    {
        if (FollowToggles.All(toggle => toggle.IsOn == FollowToggles[0].IsOn))
            OnClickAllToggle();
        else
        {
            AllToggle.SetSilently(false);
            ToggleFilter.ApplyToggleStateToFilterValue();
        }
    }

    /// <summary>Shows the stored selection, or "all" if there is none.</summary>
    public virtual void LoadFilterSetting()
    {
        if (LocalPrefs.Instance.TryGet(saveKeyName, out int saved))
            ToggleFilter.SetFilterValue(saved);
        else
        {
            OnClickAllToggle();
            SaveFilterSetting();
        }
    }

    public virtual void SaveFilterSetting()
    {
        ToggleFilter.ApplyToggleStateToFilterValue();
        LocalPrefs.Instance.Set(saveKeyName, ToggleFilter.FilterValue);
    }

    public virtual bool InFilterSetting(int number) => number is >= 0 and < 32 && (ToggleFilter.FilterValue & 1 << number) != 0;
}
