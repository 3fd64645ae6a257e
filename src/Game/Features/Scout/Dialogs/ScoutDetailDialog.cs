/*
 * Shows a scout as one scrolling page. Tell rebuilds the page from the scout and only then asks
 * the dialog to open, with a single close button. InitializeTopArea stacks the parts from the top
 * down, and its local functions share y, the place where the next part begins.
 */
namespace QV.Scout;

/// <summary>A scout in full: its text, its featured cards and what to keep in mind.</summary>
public sealed class ScoutDetailDialog() : FrameDialog(nameof(ScoutDetailDialog), DialogSize.Large, buttons: 1)
{
    const float PageSize = 1410;
    const float Gap = 18;

    readonly ScrollView scroll = Scroll("Page", Group("Content"));

    protected override IReadOnlyList<INode> Content() => [scroll.At(Fill)];

    public Task Tell(GashaMaster scout, CancellationToken token)
    {
        InitializeTopArea(scout);
        return Ask(Text("SCOUT_DETAIL_DIALOG_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }

    void InitializeTopArea(GashaMaster scout)
    {
        var page = scroll.Content.Object;
        float y = 0;
        // Clears the parts of the scout shown before; without this a second Tell would lay its
        // page over the first.
        page.DestroyChildObject();
        AddHeading(scout.Name + Text("SCOUT_DETAIL_DIALOG_ABOUT"));
        AddText(scout.DetailDescription);
        // The scouts of one hundred share this banner.
        Add(Image("Banner", AssetDataLoad.GetGachaBannerImagePath(scout.Id / 100)), 270, 720);
        var featured = IdList.Read(scout.DescriptionCardIds);
        if (featured.Count > 0)
            AddHeading(Text("SCOUT_DETAIL_DIALOG_INTRODUCTION"));
        foreach (int cardId in featured)
            Add(new ScoutCardDetail(cardId), ScoutCardDetail.Height);
        AddHeading(Text("SCOUT_DETAIL_DIALOG_NOTICE"));
        AddText(scout.WarningDescription);
        // y is final only after the last part, so the size is set here. It includes one Gap below
        // the last text.
        scroll.Content.Size = new(PageSize, y);
        scroll.Offset = Vector2.Zero;

        void AddHeading(string text) =>
            Add(Ground("Heading", Parts.Plate, Tone.Deep, Line("Text", text, Face.Lead, Tone.Paper).At(Fill, 42)), 57);

        void AddText(string text)
        {
            var label = Label("Text", text, align: TextAlign.TopLeft);
            label.Wraps = true;
            label.LineSpacing = 12;
            // Wrapping and line spacing are set first because they change the measured height. The
            // label is measured at the width it is placed with, 1410 - 84 = 1326.
            Add(label, label.MeasureWithin(PageSize - 84).Y + 6, PageSize - 84);
        }

        // A heading of height 57 at y 0 puts the next part at 57 + 18 = 75.
        void Add(INode part, float height, float width = PageSize)
        {
            page.AddChild(part.At(Top, 0, y, width, height));
            y += height + Gap;
        }
    }
}
