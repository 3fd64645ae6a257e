/*
 * Draws a notice as a row of a list, and a banner as a picture with its date. Build lays out the
 * nodes of a cell, Show fills them from the row it is given, and MainButton covers the whole cell,
 * so a tap anywhere counts.
 */
namespace QV.UI;

sealed class NewsCell : Cell<NewsItemVO>
{
    public const float Height = 114;
    readonly NewsHeading heading = new();
    readonly Image end = Image("End", Parts.RowEnd);
    readonly QVButton open = Area("Open");

    public override QVButton MainButton => open;

    protected override SceneObject Build()
    {
        // The side insets keep the heading clear of the 60 wide strip on the left and of the
        // arrow, which takes 30 + 42 = 72 on the right.
        heading.At(Fill).Rect.Insets = (81, 12, 84, 15);
        return Group(
            "Notice",
            Image("Sheet", Parts.Panel(24, 1)).At(Fill),
            end.At(Left, w: 60),
            heading,
            Icon("Arrow", "right", Tone.Main).At(Right, 30, 0, 42, 42),
            open.At(Fill)
        );
    }

    protected override void Show(NewsItemVO row)
    {
        heading.Show(row);
        end.Color = NewsCategoryInfo.ColorOf(row.news_type);
    }
}

sealed class NewsBannerCell : Cell<NewsBannerCellData>
{
    public static readonly Vector2 Size = new(420, 204);
    readonly Image picture = new() { IsEmptyHidden = true };
    readonly Label date = Line("Date", "", Face.Note, Tone.Muted, TextAlign.Center);
    readonly QVButton open = Area("Pickup");

    public override QVButton MainButton => open;

    protected override SceneObject Build() =>
        Well("Banner", Make("Picture", picture).At(Top, h: 168), date.At(Bottom, h: 36), open.At(Fill));

    protected override void Show(NewsBannerCellData row)
    {
        // Without this the banner of the row before would stay visible during the load.
        picture.Sprite = null;
        date.Text = row.Item.start_at ?? "";
        Run(token => Load(row, token));
    }

    async Task Load(NewsBannerCellData row, CancellationToken token)
    {
        var sprite = row.BannerSourcesUrl == "" ? null : await WebPicture.Load(row.BannerSourcesUrl, token);
        // The cell may have received another row, or been destroyed, during the load; a late
        // picture is then dropped.
        if (Row == row && !IsDestroyed)
            picture.Sprite = sprite;
    }
}
