using QV.Card;
using QV.CardList;
using static QV.CardListState;

namespace QV.CardDeck.CardList;

/// <summary>The card ids of a deck's slots; 0 is an empty slot.</summary>
public sealed record DeckMembers(IReadOnlyList<int> Starters, IReadOnlyList<int> Bench);

/// <summary>What a tap on a card asks of the screen: to save these members, or to tell why not. Neither when nothing is to be done.</summary>
public sealed record DeckChoice(DeckMembers? ToSave = null, string? Error = null);

/// <summary>
/// The cards that may go into one slot of a deck, and the rules of the choice. Bench picks are collected here until they are
/// saved; a change of a starter is only proposed, so that a refused one leaves nothing behind.
/// </summary>
public class DeckCardListModel(DeckCardListArgs slot, DeckMembers members) : CardListModelBase
{
    bool isStatusView;

    /// <summary>For a slot of a league deck.</summary>
    public DeckCardListModel(DeckCardListArgs slot)
        : this(slot, new(CurrentDeckParameter.Of(slot.DeckNo).StartingCards, CurrentDeckParameter.Of(slot.DeckNo).BenchCards)) { }

    public DeckMembers Members { get; private set; } =
        slot.MemberType == SelectMemberTypeState.BenchMember ? Closed(members) : Read(members);

    public int DeckNo => slot.DeckNo;

    public int CardSlotId => slot.SlotId;

    public bool IsBenchSlot => slot.MemberType == SelectMemberTypeState.BenchMember;

    public bool IsStatusView => isStatusView;

    /// <summary>The card in the starting slot that is being filled, or 0.</summary>
    public int SelectedCardId => slot.MemberType == SelectMemberTypeState.StarterMember ? Members.Starters[CardSlotId] : 0;

    /// <summary>Whether this is the main deck, which must keep at least one starter.</summary>
    protected virtual bool IsMainDeck => ProxyBase.User?.MainDeckNumber == DeckNo;

    bool HasLastStarter => IsMainDeck && Members.Starters.Count(static card => card > 0) <= 1;

    protected override IReadOnlyCollection<int> NoFilterCardIdList => IsBenchSlot ? Members.Bench : [];

    public List<int> GetUserCardIds() => [.. OwnedCards.Select(static card => card.CardId)];

    protected override IEnumerable<UCardDO> CreateUCardList() =>
        OwnedCards.Where(card => card.IsStorage == 0 && card.CardId != SelectedCardId);

    protected override IEnumerable<InfinityCardListViewCellData> CreateShowList()
    {
        SetApart(Members.Starters.Concat(Members.Bench));
        return CardMaster.GetUserCardDO(SelectedCardId) is { } own
            ? base.CreateShowList().Prepend(CreateListCellData(own))
            : base.CreateShowList();
    }

    protected override InfinityCardListViewCellData CreateListCellData(UCardDO card)
    {
        bool isStarter = Members.Starters.Contains(card.CardId);
        bool isBlocked = !isStarter && IsCharacterTaken(card);
        return new DeckCardListCellData(card)
        {
            SortType = SortType,
            IsStatus = isStatusView,
            IsStarterCard = isStarter,
            BenchNo = Members.Bench.ToList().IndexOf(card.CardId) + 1,
            IsEnableFormationCard = !isBlocked,
            OnCardText =
                isBlocked ? QVConstants.App.Card.DEFAULT_DECK_ON_CARD_TEXT
                : card.CardId == SelectedCardId ? Text("CARD_LIST_DECK_REMOVE")
                : "",
        };
    }

    bool IsCharacterTaken(UCardDO card) =>
        slot.MemberType == SelectMemberTypeState.StarterMember
        && Members.Starters.Any(id =>
            id != SelectedCardId
            && DatabaseManager.Instance.CardMasterTable.FindById(id) is { } other
            && other.CharacterId == card.MstCard?.CharacterId
        );

    public void SwitchCardStatusView()
    {
        isStatusView = !isStatusView;
        UpdateCardList();
    }

    public virtual DeckChoice SelectCard(int cardId) =>
        slot.MemberType switch
        {
            SelectMemberTypeState.BenchMember => UpdateBenchMembers(cardId),
            SelectMemberTypeState.StarterMember => ChangeStarter(cardId),
            _ => new(),
        };

    /// <summary>
    /// Empties the slot when its own card is chosen. Any other card is put into the slot, and changes places with the slot's card
    /// if it was in the deck.
    /// </summary>
    DeckChoice ChangeStarter(int cardId)
    {
        int own = SelectedCardId;
        if (cardId == own && HasLastStarter)
            return new(Error: "メインデッキのキャプテンカードを外す事はできません");
        int[] starters = Replace(Members.Starters, cardId, own);
        starters[CardSlotId] = cardId == own ? 0 : cardId;
        return new(new(starters, Replace(Members.Bench, cardId, own)));
    }

    DeckChoice UpdateBenchMembers(int cardId)
    {
        int free = Members.Bench.ToList().IndexOf(0);
        if (Members.Bench.Contains(cardId))
            Members = Closed(Members with { Bench = Replace(Members.Bench, cardId, 0) });
        else if (free < 0)
            return new();
        else if (Members.Starters.Contains(cardId) && HasLastStarter)
            return new(Error: "メインデッキのカードを全て外す事はできません");
        else
            Members = new(Replace(Members.Starters, cardId, 0), [.. Members.Bench.Select((id, i) => i == free ? cardId : id)]);
        UpdateCardList();
        return new();
    }

    static int[] Replace(IEnumerable<int> cards, int old, int with) => [.. cards.Select(id => id == old ? with : id)];

    /// <summary>Slots of the bench that were never filled can have a negative id.</summary>
    static DeckMembers Read(DeckMembers deck) => deck with { Bench = [.. deck.Bench.Select(static id => Math.Max(id, 0))] };

    /// <summary>Moves the empty slots of the bench behind the filled ones.</summary>
    static DeckMembers Closed(DeckMembers deck) => deck with { Bench = [.. Read(deck).Bench.OrderBy(static id => id == 0)] };

    /// <summary>The league deck with these members, its bench closed. A captain whose slot is empty hands over to the first starter.</summary>
    public CurrentDeckParameter DeckWith(DeckMembers chosen)
    {
        var deck = CurrentDeckParameter.Of(DeckNo) with { StartingCards = chosen.Starters, BenchCards = Closed(chosen).Bench };
        if (deck.IsNewDeck)
            return deck with { CaptainNumber = CardSlotId + 1 };
        return deck.CaptainCardId > 0
            ? deck
            : deck with
            {
                CaptainNumber = Math.Max(chosen.Starters.ToList().FindIndex(static card => card > 0), 0) + 1,
            };
    }

    public virtual Task<Answer<UserGetDO>> UpdateDeckMembers(DeckMembers chosen, CancellationToken token) => DeckWith(chosen).Save(token);
}
