namespace QV.UI;

/// <summary>The two buttons that sort a list: one names the order and changes it, the other turns its direction.</summary>
public sealed class SortUnit(float width = 390) : SceneView
{
    const float Height = 78,
        DirectionWidth = 102,
        Overlap = 3;

    public QVButton SortButton { get; } = Button("Sort", "", "sort", textSize: 27);
    public QVButton OrderButton { get; } = Button("Ascending", textSize: 27);

    protected override SceneObject Build() =>
        Sized(
            "SortUnit",
            new(width, Height),
            SortButton.At(Left, 0, 0, width - DirectionWidth + Overlap, Height),
            OrderButton.At(Right, 0, 0, DirectionWidth, Height)
        );

    public void SetSortText(string text) => SortButton.Text = text;

    public void SetSortToggle(bool isAscending) => OrderButton.Text = Text(isAscending ? "COMMON_SORT_UP_MARK" : "COMMON_SORT_DOWN_MARK");
}
