namespace QV.Options.ItemList;

/// <param name="UserItemId">The player's item row; for scout tickets, the first batch.</param>
public sealed record UserItemInfo(ItemMaster MstItem, int HoldItemNum, int UserItemId)
{
    public ItemKind Kind => (ItemKind)MstItem.Type;

    /// <summary>How many run out when: one row for a dated item, one for each dated batch of tickets.</summary>
    public IReadOnlyList<ItemListExpDateDialogInfo> Expiries { get; init; } = [];

    public bool HasExpired(DateTime now) => Expiries.Any(expiry => expiry.ExpireDate < now);
}

public sealed record ItemListExpDateDialogInfo(ItemMaster MstItem, int HoldItemNum, DateTime ExpireDate);

public enum ItemListTabType
{
    HEAL,
    ENHANCE,
    SUPPORT,
    KNOWLEDGE,
    OTHER,
}

/// <summary>The player's items by tab, as they were at the last <see cref="RenewUserItemList"/>.</summary>
public sealed class ItemListModel
{
    static readonly (ItemKind Kind, ItemListTabType Tab, string? UsedIn)[] Kinds =
    [
        (ItemKind.ApRecovery, ItemListTabType.HEAL, null),
        (ItemKind.MpRecovery, ItemListTabType.HEAL, null),
        (ItemKind.TrainingBook, ItemListTabType.ENHANCE, SceneConstants.CARD_LIST),
        (ItemKind.PracticeSupport, ItemListTabType.SUPPORT, SceneConstants.PRACTICE),
        (ItemKind.GrowthBoard, ItemListTabType.KNOWLEDGE, SceneConstants.CARD_LIST),
        (ItemKind.ScoutTicket, ItemListTabType.OTHER, SceneConstants.SCOUT_TOP),
        (ItemKind.StoryRelease, ItemListTabType.OTHER, SceneConstants.STORY),
        (ItemKind.Vote, ItemListTabType.OTHER, SceneConstants.EVENT_VOTE),
    ];
    UserItemInfo[] uItemList = [];

    /// <summary>True for ascending item ids.</summary>
    public bool IsOrderBy { get; set; } = true;

    /// <summary>Expired batches of tickets are left out; the others of the same item still count.</summary>
    public void RenewUserItemList(
        IEnumerable<ItemMaster> masters,
        IEnumerable<UItemVO> items,
        IEnumerable<UGashaTicketVO> tickets,
        DateTime now
    )
    {
        var batches = tickets.Where(ticket => !(Period.Read(ticket.expire_at) < now)).ToLookup(static ticket => ticket.item_id);
        var held = items.ToLookup(static item => item.item_id);
        uItemList =
        [
            .. from master in masters where batches.Contains(master.Id) select Tickets(master, [.. batches[master.Id]]),
            .. from master in masters
            where ItemRules.IsValid(master, now)
            from item in held[master.Id]
            select new UserItemInfo(master, item.num, (int)item.id) { Expiries = [.. Expiry(master, item.num, master.ValidTo)] },
        ];
    }

    static UserItemInfo Tickets(ItemMaster master, UGashaTicketVO[] batches)
    {
        int count = batches.Sum(static batch => batch.num);
        var dated = batches.Where(static batch => batch.num > 0).SelectMany(batch => Expiry(master, batch.num, batch.expire_at));
        return new(master, count, (int)batches[0].id)
        {
            Expiries = [.. Expiry(master, count, master.ValidTo) is [var end] ? [end] : dated],
        };
    }

    static ItemListExpDateDialogInfo[] Expiry(ItemMaster master, int count, string? date) =>
        Period.Read(date) is { } end ? [new(master, count, end)] : [];

    public IEnumerable<UserItemInfo> GetItemListByTabType(ItemListTabType tab)
    {
        var entries = uItemList.Where(entry => Kinds.Any(row => row.Kind == entry.Kind && row.Tab == tab));
        return IsOrderBy ? entries.OrderBy(static entry => entry.MstItem.Id) : entries.OrderByDescending(static entry => entry.MstItem.Id);
    }

    /// <summary>The screen on which the item is used; none for recovery items, which are used in the list.</summary>
    public static string? SceneOf(UserItemInfo entry) => Kinds.First(row => row.Kind == entry.Kind).UsedIn;

    /// <summary>A vote item always leads to the vote, whatever its count.</summary>
    /// <param name="isStaminaFull">The stamina that a recovery item would fill needs none.</param>
    public static bool CanUseItem(UserItemInfo entry, bool isStaminaFull, DateTime now) =>
        !isStaminaFull && !(Period.Read(entry.MstItem.ValidTo) < now) && (entry.HoldItemNum != 0 || entry.Kind == ItemKind.Vote);
}
