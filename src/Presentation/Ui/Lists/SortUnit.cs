namespace QV.UI;

/// <summary>The two buttons that sort a list: one shows and changes the criterion, the other reverses the order.</summary>
public sealed class SortUnit(float width = 390, float height = 78) : SceneView
{
    const float Overlap = 3;
    readonly float directionWidth = height * 102 / 78;

    public QVButton SortButton { get; } = Button("Sort", "", "sort", textSize: height * 27 / 78);
    public QVButton OrderButton { get; } = Button("Ascending", textSize: height * 27 / 78);

    protected override SceneObject Build() =>
        Sized(
            "SortUnit",
            new(width, height),
            SortButton.At(Left, 0, 0, width - directionWidth + Overlap, height),
            OrderButton.At(Right, 0, 0, directionWidth, height)
        );

    public void SetSortText(string text) => SortButton.Text = text;

    public void SetSortToggle(bool isAscending) => OrderButton.Text = Text(isAscending ? "COMMON_SORT_UP_MARK" : "COMMON_SORT_DOWN_MARK");
}
