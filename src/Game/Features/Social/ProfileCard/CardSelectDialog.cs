using QV.Card;
using QV.CardList;

namespace QV.Options.ManagerBusinessCard;

/// <param name="selectNum">The last slot that holds the card, from 1; -1 for none.</param>
public sealed class CardSelectDialogCellData(UCardDO card, int selectNum) : InfinityCardListViewCellData(card)
{
    public int SelectNum => selectNum;
}

public sealed class CardSelectDialogInfinityCell : CardListCell<CardSelectDialogCellData>, IFirstChoice
{
    bool IFirstChoice.IsFirstChoice => Row is { SelectNum: <= 0 };

    protected override void Show(CardSelectDialogCellData row) => ShowPick(row.SelectNum);
}

/// <summary>All owned cards, with those marked that stand on the profile card.</summary>
public sealed class CardSelectListModel : CardListModelBase
{
    public DesignCardInfo[] Slots { get; set; } = [];

    /// <summary>The screen opens without this dialog.</summary>
    protected override int FirstPictures => 0;

    protected override InfinityCardListViewCellData CreateListCellData(UCardDO card) =>
        new CardSelectDialogCellData(card, Array.FindLastIndex(Slots, slot => slot.card_id == card.CardId) is >= 0 and var i ? i + 1 : -1)
        {
            SortType = SortType,
        };

    /// <summary>The slot after a tap on a card: emptied by its own card, otherwise in the same place with the new one.</summary>
    public static DesignCardInfo OnClickCard(DesignCardInfo slot, int cardId) =>
        slot.card_id == cardId
            ? DesignSlots.Empty
            : slot with
            {
                card_id = cardId,
                is_show_bg = false,
                image_type = CardMaster.GetUserCardDO(cardId)?.IsAwake > 0,
            };
}

public sealed class CardSelectListView() : CardListViewBase(static () => new CardSelectDialogInfinityCell())
{
    protected override SceneObject Build() => Group("CardSelectList", [Cards.At(Fill), .. ListBar()]);
}

public sealed class CardSelectDialog() : FrameDialog(nameof(CardSelectDialog), DialogSize.Large, buttons: 1)
{
    /// <summary>The list is as wide as a page.</summary>
    const float ListScale = 0.8f;

    public readonly CardSelectListView List = new();

    protected override IReadOnlyList<INode> Content()
    {
        List.SortDialog.TitleKey = "PROFILE_CARD_SORT_DIALOG_TITLE";
        List.At(Bottom, 0, -18, 1818, 780).Rect.LocalScale = new(ListScale, ListScale, 1);
        return [List];
    }

    /// <summary>The id of the tapped card, or 0.</summary>
    public Task<int> Choose(CancellationToken token) =>
        AskFor(0, () => Show(Text("PROFILE_EDIT_SELECT_PLAYER"), "", [Text("DIALOG_CLOSE")], Hide), token);

    public void Apply(int cardId) => Answer(cardId);
}
