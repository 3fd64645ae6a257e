/*
 * Fills one dialog with the icon, name, description and held count of an item or reward. The
 * overloads of ShowDialog differ only in where the data comes from: ready data, a master row that
 * is first turned into such data, or a reward that Find looks up in the tables. Each path sets the
 * icon itself and then calls Tell, which writes the labels and opens the dialog, so the icon has
 * to be right before Tell runs.
 */
using QV.Common.ResIcon;

namespace QV.UI;

/// <summary>The data of one item for the detail dialog.</summary>
/// <param name="ValidTo">The end of the validity; "null" for none.</param>
public sealed record PracticeItemDetailData(string Name, string Description, int ItemId, int HaveCnt, string ValidFrom, string ValidTo)
{
    /// <summary>
    /// Computed at each access from the last known server time, so the same record can change from
    /// true to false while it is kept.
    /// </summary>
    public bool CheckUseItem => Period.HasNotEnded(ValidTo, ServerClock.Instance.Last);
}

/// <summary>Explains a reward or an item, and shows how many the player has.</summary>
public sealed class PracticeItemDetailDialog() : FrameDialog("PracticeItemDetailDialog", DialogSize.Medium, buttons: 1)
{
    const float TextWidth = 780;
    readonly RewardResIcon icon = new();
    readonly Label itemName = Label("Name", "", Face.Title);
    readonly Label text = Label("Text", "", Face.Body);
    readonly Label countTitle = Label("Title", "", Face.Small, Tone.Muted);
    readonly Label count = Label("Count", "", Face.Number, Tone.Deep);
    readonly SceneObject held = Group("Held");

    /// <summary>
    /// The 192 units are the 96 above the text, the 48 of the count row with its 12 below, and a
    /// gap of 36. A text 300 high gives 492; up to a height of 72 the minimum of 264 applies, which
    /// still holds the icon (24 + 225).
    /// </summary>
    protected override float? ContentHeight => Math.Max(264, text.MeasureWithin(TextWidth).Y + 192);

    protected override IReadOnlyList<INode> Content()
    {
        itemName.Fit = TextFit.Shrink;
        itemName.Align = TextAlign.Left;
        text.Wraps = true;
        text.Align = TextAlign.TopLeft;
        text.LineSpacing = 12;
        count.Align = TextAlign.Right;
        held.AddChild(countTitle.At(Left, h: 48));
        held.AddChild(count.At(Right, w: 240, h: 48));
        return
        [
            icon.At(TopLeft, 24, 24, 180, 225),
            itemName.At(TopLeft, 246, 18, 780, 60),
            text.At(TopLeft, 246, 96, TextWidth, 210),
            held.At(BottomLeft, 246, 12, 420, 48),
        ];
    }

    /// <summary>
    /// Falls back to the fixed text while the common tables are not loaded, so the dialog can open
    /// before the text keys can be looked up.
    /// </summary>
    static string TextOr(string key, string otherwise) =>
        DatabaseManager.Instance.IsCommonLoaded ? TextManager.Instance.GetText(key) : otherwise;

    /// <param name="countTitle">Says what the count is, if it is not what the player has.</param>
    public void ShowDialog(PracticeItemDetailData data, string? countTitle = null)
    {
        // An expired item has no picture, and must not show that of the previous item.
        icon.Object.IsActive = data.CheckUseItem;
        if (data.CheckUseItem)
            icon.SetData(new((int)RewardType.Item, data.ItemId));
        Tell(data.Name, data.Description, data.HaveCnt, countTitle);
    }

    public void ShowDialog(ItemMaster? master, int haveCnt, string? countTitle = null)
    {
        // Without a master row nothing is opened or changed.
        if (master != null)
            ShowDialog(
                new PracticeItemDetailData(master.Name, master.Description, master.Id, haveCnt, master.ValidFrom, master.ValidTo),
                countTitle
            );
    }

    /// <summary>Does nothing for a reward that the tables do not know.</summary>
    public void ShowDialog(ResIconData data)
    {
        // Returns before any label or icon is touched, so a dialog that is already open keeps its
        // content.
        if (Find((RewardType)data.RewardType, data.ResId) is not { } found)
            return;
        // An earlier call for an expired item may have switched the icon off.
        icon.Object.IsActive = true;
        icon.SetData(data);
        Tell(found.Name, found.Description, found.Held);
    }

    /// <summary>
    /// The lookup is part of each case's condition, so an id without a row falls through to the
    /// last case and gives null. Held is null for kinds that are not counted, which differs from 0,
    /// an item the player has none of.
    /// </summary>
    static (string Name, string Description, int? Held)? Find(RewardType type, int id)
    {
        var tables = DatabaseManager.Instance;
        return type switch
        {
            RewardType.Item when tables.ItemMasterTable.FindById(id) is { } item => (item.Name, item.Description, item.GetUserItemNum()),
            RewardType.PracticeMenu when tables.PracticeMenuMasterTable.FindById(id) is { } menu => (menu.Name, menu.Description, null),
            RewardType.UserTitle when tables.TitleMasterTable.FindById(id) is { } title => (title.Name, title.Description, null),
            RewardType.CharacterVoice
            or RewardType.Card
            or RewardType.Costume3d
            or RewardType.CostumeSd
            or RewardType.CostumeAnim2d when tables.GoodsName((int)type, id) is { } name => (name, "", null),
            _ => null,
        };
    }

    void Tell(string name, string description, int? amount, string? amountTitle = null)
    {
        itemName.Text = name;
        text.Text = description;
        // Null hides the whole count row, while 0 is shown as "0". The fallback to 0 below only
        // fills the hidden label.
        held.IsActive = amount != null;
        countTitle.Text = amountTitle ?? TextOr("SHOP_HAVE_COUNT", "所持数");
        count.Text = (amount ?? 0).ToStringThousandSeparator();
        Show(TextOr("ITEM_DETAIL_DIALOG_TITLE", "アイテム詳細"), "", [TextOr("DIALOG_CLOSE", "閉じる")], Hide);
    }
}
