/*
 * Draws one card of the player's list with its deck mark, pick number and new badge. CardListModel
 * fills the row data, and Show derives what is visible from it.
 */
using QV.Card;

namespace QV.CardList;

public sealed class CardListInfinityCellData(UCardDO card) : InfinityCardListViewCellData(card)
{
    /// <summary>The place among the picked cards, from 1; 0 when not picked.</summary>
    public int SelectedIndex { get; init; }

    /// <summary>The card stands in a deck.</summary>
    public bool IsOrganized { get; init; }

    public bool IsSelecting { get; init; }

    public bool IsNewBadge { get; init; }
}

public sealed class CardListInfinityCell : CardListCell<CardListInfinityCellData>
{
    readonly SceneObject organized = Group(
        "Organized",
        Image("Rim", Parts.Dot).At(Fill),
        Image("Disc", Parts.Dot, Tone.Deep).At(Fill, 3, 3),
        Icon("Deck", "team", Tone.Paper, Tone.Lemon).At(Fill, 9, 9)
    );
    readonly TextPlate selectOrganized = Tag("InDeck", Text("CARD_LIST_IN_DECK"), Tone.Deep);

    protected override SceneObject Build()
    {
        var root = base.Build();
        Lay(organized.At(BottomLeft, 72, 8, 39, 39), selectOrganized.At(Top, 0, 117, 162, 42));
        return root;
    }

    protected override void Show(CardListInfinityCellData row)
    {
        // Beside a long value there is no room for the deck mark on the plate.
        organized.Rect.AnchoredPosition = HasLongValue ? new(99, 303) : new(72, 8);
        organized.IsActive = row.IsOrganized;
        // Marks deck members that are not picked while picking is on, the cards CardListPresenter
        // refuses to pick.
        selectOrganized.Object.IsActive = row is { IsSelecting: true, IsOrganized: true, SelectedIndex: 0 };
        if (selectOrganized.Object.IsActive)
            SetMask();
        // Passes 0, the value for not picked, whenever the list is not in picking mode.
        ShowPick(row.IsSelecting ? row.SelectedIndex : 0);
        ShowNewBadge(row.IsNewBadge);
        if (row.IsStatus)
            Status.SetTextValue(row.UCardDo);
        ShowEventMarks();
    }

    /// <summary>
    /// Compares by the numeric order of the enum, both ends included. A sort type inserted between
    /// Offence and GrowRate would therefore count as long too and move the deck mark.
    /// </summary>
    bool HasLongValue => Row.SortType is >= QVConstants.App.Card.CardSortType.Offence and <= QVConstants.App.Card.CardSortType.GrowRate;
}
