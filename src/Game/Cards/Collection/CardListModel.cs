namespace QV.CardList;

public enum CardListViewType
{
    None,
    Normal,

    /// <summary>Every card shows all its values.</summary>
    Status,

    /// <summary>Taps pick cards for the waiting room.</summary>
    SelectWaitingRoom,
}

/// <summary>The player's cards outside the waiting room, deck members apart from the others.</summary>
public sealed class CardListModel(TRANSITION_TYPE transitionType = TRANSITION_TYPE.CARD_DETAIL) : CardListModelBase
{
    readonly List<int> picked = [];
    readonly List<int> organized =
    [
        .. (QVConstants.Event.IsOpenEvent((int)EventKind.Doubles) ? LeagueMembers().Concat(DoublesMembers()) : LeagueMembers())
            .Where(static id => id != 0)
            .Distinct(),
    ];
    HashSet<int> seen = [];
    CardListViewType viewType = CardListViewType.Normal;

    public TRANSITION_TYPE TransitionType => transitionType;

    static IEnumerable<int> LeagueMembers() =>
        ProxyBase.Data?.Deck.Values.SelectMany(static deck => deck.StartingMemberCardIdList.Concat(deck.BenchMemberCaredIdList)) ?? [];

    static IEnumerable<int> DoublesMembers() =>
        ProxyBase.Data?.EventDoublesDeck.Values.SelectMany(static deck => deck.StartingMemberCardIdList.Concat(deck.BenchMemberCaredIdList))
        ?? [];

    protected override IEnumerable<UCardDO> CreateUCardList() => OwnedCards.Where(static card => card.IsStorage == 0);

    protected override IEnumerable<InfinityCardListViewCellData> CreateShowList()
    {
        SetApart(organized);
        seen = [.. QVConstants.App.CardAlbum.GetNewBadgeCardIdList()];
        return base.CreateShowList();
    }

    protected override InfinityCardListViewCellData CreateListCellData(UCardDO card) =>
        new CardListInfinityCellData(card)
        {
            SortType = SortType,
            IsStatus = viewType == CardListViewType.Status,
            IsSelecting = viewType == CardListViewType.SelectWaitingRoom,
            SelectedIndex = picked.IndexOf(card.CardId) + 1,
            IsOrganized = IsOrganized(card.CardId),
            IsNewBadge = !seen.Contains(card.CardId),
        };

    public bool IsMatchViewType(CardListViewType type) => viewType == type;

    /// <summary>Every change of view drops the picks.</summary>
    public void ChangeViewType(CardListViewType type)
    {
        viewType = type;
        picked.Clear();
        UpdateCardList();
    }

    // ---- picking for the waiting room

    bool IsOrganized(int cardId) => organized.Contains(cardId);

    /// <summary>
    /// Deck members cannot be stored. An event's decks count also when it has closed, because the player finds them again in the next one.
    /// </summary>
    public bool CanStore(int cardId) => !IsOrganized(cardId) && !DoublesMembers().Contains(cardId);

    /// <summary>Picks a card, or drops it when it is picked.</summary>
    public void SelectCard(int cardId)
    {
        if (!picked.Remove(cardId))
            picked.Add(cardId);
        UpdateCardList();
    }

    public IReadOnlyList<int> GetSelectCardIds() => picked;

    public List<string> GetSelectCardNames() =>
        [
            .. picked
                .Select(id => UCardList.Find(card => card.CardId == id))
                .Select(static card => NameOf(card?.MstCard?.Name ?? "", card?.MstChara?.FullName)),
        ];

    // Most card names hold title and character already.
    static string NameOf(string card, string? character) => card.Contains(']') ? card : $"[ {card}] {character}";

    /// <summary>Cards that the server has stored leave the list and count as seen.</summary>
    public void SendCardListToWaitingRoom()
    {
        const string key = QVConstants.App.CardAlbum.NEW_BADGE_CARD_LIST_IDS;
        int[] stored = [.. UCardList.Where(static card => card.IsStorage == 1).Select(static card => card.CardId)];
        UCardList.RemoveAll(card => stored.Contains(card.CardId));
        if (IdPrefs.Read(key) is { } ids)
        {
            IdPrefs.Write(key, ids.Union(stored));
            ProxyBase.RefreshCharacterTopBadge();
        }
        FilterAndSortList();
    }

    // ---- where a tap leads

    public string GetTransitionTypeScene() =>
        transitionType switch
        {
            TRANSITION_TYPE.CARD_BOARD => SceneConstants.CARD_BOARD,
            TRANSITION_TYPE.CARD_ENHANCE => SceneConstants.CARD_ENHANCE,
            _ => SceneConstants.PLAYER_CARD_DETAILS,
        };

    bool LeadsToDetails => GetTransitionTypeScene() == SceneConstants.PLAYER_CARD_DETAILS;

    /// <summary>The scene whose title and help the list borrows.</summary>
    public string GetBackBtnLabel() => LeadsToDetails ? SceneConstants.CARD_LIST : GetTransitionTypeScene();

    public SceneArgs GetTransitionTypeObject(int cardId) =>
        LeadsToDetails ? new CardDetailsArgs(cardId, ArrowCardIds: GetShowCardList()) : new CardGrowthArgs(cardId);
}
