/*
 * Lays out the present box screen and holds the dialogs that belong to it. The presenter listens
 * to the tabs, the buttons and the list, and calls Show when the page, the tab or the presents
 * have changed. Show sets the list, the texts and the state of the buttons from the given pages
 * and the chosen tab, so a change in either is not seen until it is called again.
 */
using QV.Loading;

namespace QV.Home.PresentBox;

public sealed class PresentBoxView : SceneView, IQVSceneShortLoading
{
    /// <summary>
    /// The highest page number that is written out; page 10000 reads 9999+.
    /// </summary>
    const int SHOW_MAX_PAGE = 9999;

    public readonly TabBase Tabs = Kit.Tabs("Tabs", Text("PRESENT_BOX_TAB_PRESENT"), Text("PRESENT_BOX_TAB_HISTORY"));
    public readonly ListView<PresentBoxCellData> Presents = List("Presents", static () => new PresentBoxCell(), new(867, 150), columns: 2);
    public readonly QVButton Filter = Button("Filter", Text("COMMON_FILTER"), "filter");
    public readonly QVButton PrevPage = Stepper("PrevPage", "left");
    public readonly QVButton NextPage = Stepper("NextPage", "right");
    public readonly QVButton GetAll = Button("GetAll", Text("PRESENT_BOX_GET_ALL"), "present", Kind.Go);
    public readonly PresentBoxFilterDialog FilterDialog;
    public readonly GetPresentListDialog ListDialog = new();
    public readonly PresentBoxGetItemMaxDialog ItemMaxDialog = new();
    public readonly PresentBoxLimitBreakDialog LimitBreakDialog = new();

    readonly Label help = Line("Help", "", Face.Small, Tone.Muted);
    readonly Label count = Line("Count", "", Face.Number, align: TextAlign.Right);
    readonly Label page = Line("Page", "", Face.Title, align: TextAlign.Center);

    /// <summary>
    /// A field initialiser cannot read another instance field, so the dialog that needs the Filter
    /// button is made here. The dialog changes the sprite of that button when a filter is on.
    /// </summary>
    public PresentBoxView() => FilterDialog = new(new(Filter));

    /// <summary>
    /// Index 1 is the second title given to Tabs, so the two must keep their order.
    /// </summary>
    public bool IsHistoryMode => Tabs.CurrentIndex == 1;
    public ILoadingEventTarget? LoadingGauge { get; set; }

    protected override SceneObject Build() =>
        Page(
            "PresentBox",
            new MenuHeader(),
            Tabs.At(TopLeft, 6, 6, 600, 66),
            help.At(TopLeft, 636, 6, 560, 66),
            count.At(TopRight, 348, 6, 270, 66),
            Filter.At(TopRight, 48, 0, 276, 72),
            Presents.At(Fill).Below(90),
            Foot(Across(12, PrevPage, page.WithSize(180, 72), NextPage).At(Left, w: 360), GetAll.At(Center, 270, 0, 480, 102)),
            FilterDialog,
            ListDialog,
            ItemMaxDialog,
            LimitBreakDialog
        );

    public void Show(PresentBoxItemList pages)
    {
        var rows = pages.CurrentRows;
        // The list can also be empty because the filter lets nothing through; the text is the same
        // then.
        Presents.WhenEmpty = Text(IsHistoryMode ? "PRESENT_BOX_NO_HISTORY" : "PRESENT_BOX_NO_PRESENT");
        Presents.Show(rows);
        help.Text = Text(IsHistoryMode ? "PRESENT_BOX_HISTORY_HELP" : "PRESENT_BOX_DESCRIPTION");
        // Counts the rows of the current page, not of all pages: 31 presents give 30 on the first
        // page and 1 on the second.
        count.Text = Text("PRESENT_BOX_COUNT", rows.Count);
        page.Text = Text("PRESENT_BOX_PAGE", PageNumber(pages.CurrentPage), PageNumber(pages.PageAmount));
        PrevPage.IsInteractable = NextPage.IsInteractable = pages.PageAmount > 1;
        GetAll.Object.IsActive = !IsHistoryMode;
        // GetAll receives the rows of the current page, so an empty page would ask for no
        // presents.
        GetAll.IsInteractable = rows.Count > 0;
    }

    /// <summary>
    /// Without rows there are 0 pages, which is shown as 1, so that an empty tab reads as page 1 of
    /// 1.
    /// </summary>
    static string PageNumber(int number) => number > SHOW_MAX_PAGE ? $"{SHOW_MAX_PAGE}+" : $"{Math.Max(number, 1)}";
}
