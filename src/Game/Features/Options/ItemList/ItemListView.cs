/*
 * Lays out the item screen: tabs and an icon grid on the left, details of the chosen item on the
 * right, sorting at the foot, and the two dialogs. UpdateScrollView replaces the list and clears
 * the details, while Select marks one entry in the rows already shown. Both end in
 * UpdateItemDetailView, which alone decides what the panel shows and whether its buttons work. The
 * presenter listens to Tapped and the public buttons.
 */
using QV.Common.ItemIcon;
using R3;

namespace QV.Options.ItemList;

public sealed class ItemListView : SceneView
{
    /// <summary>
    /// The tabs follow the order of the enum, and the presenter casts the tab index back to it.
    /// Reordering or renumbering the enum breaks that match and the text keys, which use the
    /// number.
    /// </summary>
    public readonly TabBase Tabs = Kit.Tabs(
        "Tabs",
        [.. Enum.GetValues<ItemListTabType>().Select(static tab => Text($"ITEM_LIST_TAB_{(int)tab}"))]
    );
    public readonly QVButton Sort = Button("Sort");
    public readonly QVButton Use = Button("Use", Text("ITEM_LIST_USE"), "check", Kind.Go);
    public readonly QVButton ExpDate = Button("ExpDate", Text("ITEM_LIST_USE_LIMIT_DATE"), "calendar");
    public readonly ItemListExpireDateConfirmDialog ExpiryDialog = new();
    public readonly RecoveryPointConfirmDialog RecoveryDialog = new();
    /// <summary>
    /// The selection is part of the row, so it changes by showing new rows rather than by touching
    /// a cell.
    /// </summary>
    readonly ListView<(UserItemInfo Entry, bool IsSelected)> icons = List(
        "Items",
        static () => new IconCell(),
        new(168, 192),
        columns: 6,
        whenEmpty: Text("ITEM_LIST_NOT_HOLD")
    );
    readonly ItemIconView detailIcon = new("DetailIcon");
    readonly MarkImage placeholder = Icon("Placeholder", "search", Tone.Line, Tone.Line);
    readonly Label itemName = Line("Name", "", Face.Title, align: TextAlign.Center);
    readonly Label description = Label("Description", "", Face.Body, align: TextAlign.Center, fit: TextFit.Shrink);
    readonly Label holdNum = Line("HoldNum", "", Face.Title, align: TextAlign.Right);

    sealed class IconCell : Cell<(UserItemInfo Entry, bool IsSelected)>, IChosen
    {
        public ItemIconView Item { get; } = new();
        public bool IsChosen => Row.IsSelected;

        protected override SceneObject Build() => Group("Item", Item.At(Fill, 12, 12));

        protected override void Show((UserItemInfo Entry, bool IsSelected) row)
        {
            Item.InitializeView(row.Entry.MstItem, row.Entry.HoldItemNum);
            Item.SetSelectFrameActive(row.IsSelected);
        }
    }

    /// <summary>
    /// Passes on the entry of the tapped cell and drops the selection flag, which belongs to the
    /// view.
    /// </summary>
    public Observable<UserItemInfo> Tapped =>
        icons.Each<IconCell>(static cell => cell.Item.IconButtonOnClickAsObservable()).Select(static row => row.Entry);

    /// <summary>
    /// The placeholder and the detail icon share the same spot at the top of the panel;
    /// UpdateItemDetailView makes just one of them active.
    /// </summary>
    protected override SceneObject Build() =>
        Page(
            "ItemList",
            new MenuHeader(),
            Tabs.At(TopLeft, 6, 6, 1170, 66),
            Group("Shelf", Panel("Sheet", icons.At(Fill, 21, 18)).At(Fill).Below(90)).At(Left, 6, w: 1170),
            Panel(
                    "Detail",
                    placeholder.At(Top, 0, 69, 150, 150),
                    detailIcon.At(Top, 0, 42, 204, 204),
                    itemName.At(Top, 0, 267, 534, 66),
                    description.At(Top, 0, 339, 546, 147),
                    Well(
                            "Held",
                            Line("Heading", Text("ITEM_LIST_HOLD_NUM"), Face.Lead, Tone.Muted).At(Left, 30, 0, 210, 54),
                            holdNum.At(Right, 30, 0, 240, 60)
                        )
                        .At(Bottom, 0, 162, 528, 84),
                    ExpDate.At(BottomLeft, 24, 39, 270, 93),
                    Use.At(BottomRight, 24, 39, 270, 93)
                )
                .At(Right, 6, w: 594),
            Foot(Sort.At(Left, 6, 0, 300, 96)),
            ExpiryDialog,
            RecoveryDialog
        );

    /// <summary>Shows a list with nothing selected.</summary>
    public void UpdateScrollView(IEnumerable<UserItemInfo> entries, bool isOrderBy)
    {
        // The same prefix serves two texts, the icon and the label, so the button shows the
        // current order.
        string order = isOrderBy ? "ITEM_LIST_TEXT_ORDER_BY" : "ITEM_LIST_TEXT_ORDER_BY_DESCENDING";
        Sort.Text = $"{Text(order + "_ICON")} {Text(order + "_TEXT")}";
        icons.Show(entries.Select(static entry => (entry, false)));
        UpdateItemDetailView(null, canUseItem: false);
    }

    public void Select(UserItemInfo selected, bool canUseItem)
    {
        // Rebuilds the rows with the flag set where the entry equals the selected one, and keeps
        // the scroll place so that a tap doesn't move the list.
        icons.Show(icons.Rows.Select(row => (row.Entry, row.Entry == selected)), keepsPlace: true);
        UpdateItemDetailView(selected, canUseItem);
    }

    /// <summary>
    /// With null the panel shows the placeholder, a hint in place of the description and "-" as the
    /// count, and both buttons are off.
    /// </summary>
    void UpdateItemDetailView(UserItemInfo? entry, bool canUseItem)
    {
        detailIcon.Object.IsActive = entry != null;
        placeholder.Object.IsActive = entry == null;
        itemName.Text = entry?.MstItem.Name ?? "";
        description.Text = entry?.MstItem.Description ?? Text("ITEM_LIST_CHOOSE_ITEM");
        holdNum.Text = entry == null ? "-" : $"{entry.HoldItemNum}";
        Use.IsInteractable = canUseItem;
        // Needs at least one expiry and a count other than zero. The property pattern also fails
        // on null, which covers the empty panel.
        ExpDate.IsInteractable = entry is { Expiries.Count: > 0, HoldItemNum: not 0 };
        // The icon is already hidden here, and there is no item to set it up with.
        if (entry == null)
            return;
        detailIcon.InitializeView(entry.MstItem);
        detailIcon.ShowTextView(false);
        // The detail icon only displays, so its own button is switched off.
        detailIcon.SetIconButtonActive(false);
    }
}
