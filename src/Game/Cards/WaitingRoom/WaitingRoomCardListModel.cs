using QV.CardList;

namespace QV.WaitingRoom;

/// <summary>The stored cards, and those of them that the player has picked to take back.</summary>
public sealed class WaitingRoomCardListModel : CardListModelBase
{
    public const int SELECT_MAX_NUM = 10;

    readonly List<int> picked = [];

    /// <summary>The player browses; otherwise taps pick cards.</summary>
    public bool IsWaitingRoom { get; private set; } = true;

    public bool IsStatusView { get; private set; }

    public IReadOnlyList<int> GetSelectingCardIds() => picked;

    public int GetWaitingRoomCardNum() => UCardList.Count;

    protected override IEnumerable<UCardDO> CreateUCardList() => OwnedCards.Where(static card => card.IsStorage == 1);

    /// <summary>Picked cards come first, also when the filter would hide them.</summary>
    protected override IEnumerable<InfinityCardListViewCellData> CreateShowList() =>
        picked.Select(CardMaster.GetUserCardDO).OfType<UCardDO>().Union(ShowCardList).Select(CreateListCellData);

    protected override InfinityCardListViewCellData CreateListCellData(UCardDO card) =>
        new WaitingRoomCardCellData(card)
        {
            SelectedIndex = picked.IndexOf(card.CardId) + 1,
            IsStatus = IsStatusView,
            SortType = SortType,
        };

    /// <summary>Picks a card while there is room, or drops it when it is picked.</summary>
    public void SelectCard(int cardId)
    {
        if (!picked.Remove(cardId) && picked.Count < SELECT_MAX_NUM)
            picked.Add(cardId);
        UpdateCardList();
    }

    public void SwitchStatusView()
    {
        IsStatusView = !IsStatusView;
        UpdateCardList();
    }

    /// <summary>Changes between browsing and picking; either begins without picks and without the status view.</summary>
    public void SwitchWaitingRoomStatus()
    {
        IsWaitingRoom = !IsWaitingRoom;
        IsStatusView = false;
        picked.Clear();
        FilterAndSortList();
    }

    /// <summary>Cards that the server has returned to the collection leave the list.</summary>
    public void BackMainList() => UCardList.RemoveAll(static card => card.IsStorage == 0);
}
