using QV.Card;
using R3;
using static QV.QVConstants.App.Card;

namespace QV.CardList;

/// <summary>The frame of every card list: the cards, the bar that sorts and filters them, and the two dialogs behind it.</summary>
/// <param name="enableOrganizing">The list sets deck members apart.</param>
/// <param name="hasPossess">The list holds cards that the player does not own.</param>
public abstract class CardListViewBase(Func<CardImageLargeController> makeCell, bool enableOrganizing = false, bool hasPossess = false)
    : SceneView
{
    public readonly SortUnit Sort = new();
    public readonly QVButton FilterButton = Button("Filter", Text("COMMON_FILTER"), "filter", textSize: 27);
    public readonly CardSortDialog SortDialog = new(enableOrganizing, hasPossess);
    public readonly CardFilterDialog FilterDialog = new(hasPossess);
    public readonly InfinityScrollView Cards = List(
        "Cards",
        () => makeCell().Open(),
        CardImageLargeController.Natural,
        columns: 7,
        new(18, 24),
        new(12, 15, 12, 15),
        Text("CARD_LIST_EMPTY_DESCRIPTION")
    );

    readonly Label description = Line("Description", "", Face.Small, Tone.Muted);
    readonly Label count = Line("Count", "", Face.Title, align: TextAlign.Right);
    readonly BadgeView filterBadge = Badge("FilterCount");
    readonly Subject<(int Index, int CardId)> clicks = new();
    readonly Subject<(int Index, int CardId)> longPresses = new();

    public Observable<(int Index, int CardId)> OnClickCardImageObservable => clicks;

    public Observable<(int Index, int CardId)> OnLongPressCardImageObservable => longPresses;

    /// <summary>The page with the list on it, and the screen's own parts and dialogs.</summary>
    protected SceneObject ListPage(string name, params INode[] parts) =>
        Page(
            name,
            [
                Group("Scrolling", Cards.At(Fill, -9, -6)).With(new Canvas { Order = 1, Scrolls = true }),
                .. ListBar(),
                SortDialog,
                FilterDialog,
                .. parts,
            ]
        );

    /// <summary>The buttons, the count and the description, placed above the area of the list.</summary>
    protected INode[] ListBar()
    {
        FilterButton.Object.AddChild(filterBadge.At(TopRight, -12, -15, 42, 42));
        var bar = Group("ListBar", Sort.At(Left), FilterButton.At(Right, 0, 0, 252, 78));
        return [bar.At(TopRight, 0, -105, 639, 78), count.At(TopRight, 657, -96, 150, 60), description.At(TopLeft, 576, -90, 420, 48)];
    }

    /// <summary>The list stays scrolled where it is.</summary>
    public void ShowCardList(IReadOnlyList<InfinityCardListViewCellData> rows)
    {
        Action<int, int>? click = OnClickCardImageButton;
        Action<int, int>? longPress = OnLongPressCardImageButton;
        foreach (var row in rows)
        {
            row.OnClickCallback = click;
            row.OnLongPressCallback = longPress;
        }
        count.Text = Text("CARD_LIST_COUNT", rows.Count);
        Cards.SetData(rows, isResetScrollBar: false);
        // A list that has become shorter must not stay scrolled beyond its end.
        if (Cards.Offset.Y > Cards.Room.Y)
        {
            Cards.Offset = Cards.Room with { X = 0 };
            Cards.Refresh(isResetScrollBar: false);
        }
    }

    public void OnClickCardImageButton(int idx, int cardId) => clicks.OnNext((idx, cardId));

    public void OnLongPressCardImageButton(int idx, int cardId) => longPresses.OnNext((idx, cardId));

    public void SetSortAndAscendingText(CardSort sort)
    {
        Sort.SetSortText(Text(CardSortTypeTextDic.GetValueOrDefault(sort.Type, "COMMON_SORT")));
        Sort.SetSortToggle(sort.IsAscending);
    }

    /// <param name="groups">How many groups narrow the list.</param>
    public void SetFilterContentsActive(int groups)
    {
        FilterButton.Kind = groups > 0 ? Kind.On : Kind.Plain;
        filterBadge.Count = groups;
    }

    public void SetDescriptionText(string text) => description.Text = text;
}
