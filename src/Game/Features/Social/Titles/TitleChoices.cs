namespace QV.Social;

/// <summary>One choice of the title screen's dialogs. Id 0 stands for all, or for the default.</summary>
public sealed class UserTitleSortAndFilterButton(string name, int id, string title) : SceneView
{
    public int Id => id;
    public QVButton Button { get; } = Kit.Button(name, title, textSize: 24);

    protected override SceneObject Build() => Group("Choice", Button.At(Fill));

    public void Press(bool isOn) => Button.Kind = isOn ? Kind.On : Kind.Plain;
}

/// <summary>A group of choices under a heading. It reports the chosen ids at each change; none means id 0.</summary>
/// <param name="isMultiple">Several can be chosen, and choosing every one is the same as choosing none.</param>
public sealed class TitleChoices(
    string name,
    string heading,
    IEnumerable<(int Id, string Title)> choices,
    IEnumerable<int> first,
    bool isMultiple,
    Action<List<int>> changed
) : SceneView
{
    const int Columns = 7;
    const float RowHeight = 66;
    const float Gap = 9;
    const float HeadingHeight = 48;

    readonly UserTitleSortAndFilterButton[] buttons =
    [
        .. choices.Select(choice => new UserTitleSortAndFilterButton($"{name}{choice.Id}", choice.Id, choice.Title)),
    ];
    List<int> chosen = [.. first.Where(static id => id != 0)];

    public float Height => HeadingHeight + (buttons.Length + Columns - 1) / Columns * (RowHeight + Gap);

    protected override SceneObject Build()
    {
        var grid = Grid(Columns, new(198, RowHeight), Gap, buttons);
        grid.Get<GridLayout>()!.Align = heading == "" ? 0.5f : 0;
        return Group(name, Line("Heading", heading, Face.Lead, Tone.Deep).At(TopLeft, 6, 0, 600, 42), grid.At(Fill).Below(HeadingHeight));
    }

    protected override void OnCreated()
    {
        foreach (var button in buttons)
            OnTap(button.Button, () => Click(button.Id));
        ShowChosen();
    }

    public void Click(int id)
    {
        chosen =
            id == 0 ? []
            : !isMultiple ? [id]
            : chosen.Contains(id) ? [.. chosen.Where(other => other != id)]
            : [.. chosen, id];
        if (isMultiple && chosen.Count == buttons.Length - 1)
            chosen = [];
        ShowChosen();
        changed(chosen);
    }

    void ShowChosen()
    {
        foreach (var button in buttons)
            button.Press(button.Id == 0 ? chosen.Count == 0 : chosen.Contains(button.Id));
    }
}
