namespace QV.Viewer.CutScene;

/// <summary>Chooses the character, costume and role for one place in the cut.</summary>
public sealed class CastRow(string name, ToggleGroup captains) : SceneView
{
    public readonly DropDown Character = DropDown("Character");
    public readonly Toggle Captain = Choice("Captain", "主将", captains);
    public readonly Toggle Uniform = Choice("Uniform", "GK服");
    public readonly Toggle Goleiro = Choice("Goleiro", "GK");

    protected override SceneObject Build() =>
        Group(
            name,
            Character.At(Left, 0, 0, 390, 66),
            Captain.At(Left, 408, 0, 132, 60),
            Uniform.At(Left, 552, 0, 144, 60),
            Goleiro.At(Left, 708, 0, 111, 60)
        );
}

/// <summary>The rows of one side. Those that the cut does not use are hidden.</summary>
public sealed class CastPanel(string name, string title) : SceneView
{
    const float RowHeight = 75;

    /// <summary>At most one member of a side can be captain.</summary>
    static CastRow[] MakeRows()
    {
        var captains = new ToggleGroup { AllowsNone = true };
        return [.. Enumerable.Range(1, QVConstants.Match.InGame.TEAM_MEMBER_MAX).Select(i => new CastRow($"Row{i}", captains))];
    }

    public readonly CastRow[] Rows = MakeRows();

    protected override SceneObject Build() =>
        Panel(
            name,
            [
                Line("Title", title, Face.Lead).At(TopLeft, 36, 18, 600, 48),
                .. Rows.Select(static (row, i) => row.At(Top, 0, 75 + i * RowHeight, 825, 69)),
            ]
        );

    public int MemberCount => Rows.Count(static row => row.Object.IsActive);

    public void ShowRows(int count)
    {
        foreach (var (i, row) in Rows.Index())
            row.Object.IsActive = i < count;
    }
}
