namespace QV.Home;

/// <summary>A row of toggles as a bit mask: toggle i is bit i. If the toggle for "all" is on, every bit is set.</summary>
public sealed class ToggleFilter(Toggle? allToggle, IReadOnlyList<Toggle> toggles)
{
    public Toggle? AllToggle => allToggle;
    public IReadOnlyList<Toggle> Toggles => toggles;
    public int FilterValue { get; private set; }

    int AllBits => (int)((1L << toggles.Count) - 1);

    public void ApplyToggleStateToFilterValue() =>
        FilterValue = allToggle is { IsOn: true } ? AllBits : toggles.Select(static (toggle, i) => toggle.IsOn ? 1 << i : 0).Sum();

    public void ApplyFilterValueToToggleState()
    {
        bool isAll = (FilterValue & AllBits) == AllBits;
        for (int i = 0; i < toggles.Count; i++)
            toggles[i].SetSilently(!isAll && (FilterValue & 1 << i) != 0);
        allToggle?.SetSilently(isAll);
    }

    public void SetFilterValue(int filterValue)
    {
        FilterValue = filterValue;
        ApplyFilterValueToToggleState();
    }
}
