/*
 * Fills a reused album cell from its row: the base stores the row and draws the card, then Show
 * adds the badge, padlock and mask. A tap adds the card id to the stored ids, clears the new flag
 * and only then runs the row's callback.
 */
namespace QV.Card;

/// <param name="isMask">The player does not own the card: it shows locked.</param>
public sealed class CardImageLargeCellData(UCardDO card, bool isMask) : InfinityCardListViewCellData(card)
{
    public bool IsMask => isMask;

    public bool IsNew { get; set; }
}

/// <summary>A card of the album, always in its first illustration.</summary>
public sealed class CardImageLargeInfinityCell : CardListCell<CardImageLargeCellData>
{
    readonly MarkImage padlock = Icon("Lock", "lock", Tone.Paper, Tone.Paper);

    public CardImageLargeInfinityCell() => IsViewAwake = false;

    protected override SceneObject Build()
    {
        var root = base.Build();
        Lay(padlock.At(Top, 0, 96, 84, 84));
        return root;
    }

    protected override void Show(CardImageLargeCellData row)
    {
        ShowNewBadge(row.IsNew);
        padlock.Object.IsActive = row.IsMask;
        Button.SetButtonEnable(!row.IsMask);
        if (row.IsMask)
            SetMask();
    }

    public override void OnClickCardImage(int cardId)
    {
        IdPrefs.Begin(QVConstants.App.CardAlbum.NEW_BADGE_VIEW_CARD_IDS, []);
        IdPrefs.Add(QVConstants.App.CardAlbum.NEW_BADGE_VIEW_CARD_IDS, cardId);
        // The flag is cleared on the row as well as the badge, since the next Show of this row
        // reads it and would bring the badge back.
        ShowNewBadge(Row.IsNew = false);
        base.OnClickCardImage(cardId);
    }
}
