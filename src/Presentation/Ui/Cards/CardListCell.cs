using QV.StoryEvent;

namespace QV.Card;

/// <summary>A card in a list that reuses its cells, with the marks that all card lists share.</summary>
public abstract class CardListCell<TRow> : CardImageLargeController, IInfinityScrollViewExecutor
    where TRow : InfinityCardListViewCellData
{
    readonly Action<int> click;
    readonly Action<int> longPress;
    readonly Image halo = Image("Halo", CardLook.Silhouette);
    readonly Image disc = Image("Pick", Parts.Dot, Tone.Lemon);
    readonly Label number = Line("Number", "", Face.Hero, align: TextAlign.Center);
    readonly TextPlate newBadge = New();
    readonly StoryEventIcon storyEventIcon = new();
    readonly EventDoublesSpecialIcon eventDoublesSpecialIcon = new();

    protected CardListCell()
    {
        click = OnClickCardImage;
        longPress = OnLongPressCardImage;
    }

    public TRow Row { get; private set; } = null!;

    public int ListIndex { get; private set; }

    protected override SceneObject Build()
    {
        Lay(Hidden(halo.At(Fill, -8, -8)));
        var root = base.Build();
        disc.Object.AddChild(number.At(Fill, 9));
        Lay(
            Hidden(disc.At(Top, 0, 84, 96, 96)),
            Hidden(newBadge.At(TopRight, -6, -9)),
            storyEventIcon.Open(),
            eventDoublesSpecialIcon.Open()
        );
        return root;
    }

    public void SetViewCellData(int idx, IInfinityScrollViewCellData data)
    {
        ListIndex = idx;
        Row = (TRow)data;
        InitSprite(Row.UCardDo, Row.CardSprite, click, Row.OnLongPressCallback == null ? null : longPress, Row.SortType);
        ShowStatusView(Row.IsStatus);
        Show(Row);
    }

    /// <summary>Updates everything that the cell adds to the plain card.</summary>
    protected abstract void Show(TRow row);

    public virtual void OnClickCardImage(int cardId) => Row.OnClickCallback?.Invoke(ListIndex, cardId);

    public virtual void OnLongPressCardImage(int cardId) => Row.OnLongPressCallback?.Invoke(ListIndex, cardId);

    protected void ShowNewBadge(bool isNew) => newBadge.Object.IsActive = isNew;

    protected void ShowHalo(bool isShown, Color color)
    {
        halo.Object.IsActive = isShown;
        halo.Color = color;
    }

    /// <param name="place">The card's place among the chosen ones, from 1; 0 or less if it is not chosen.</param>
    protected void ShowPick(int place)
    {
        disc.Object.IsActive = place > 0;
        ShowHalo(place > 0, Tone.Lemon);
        if (place <= 0)
            return;
        number.Text = CardNumbers.Plain(place);
        // The status panel is dark already, and has room only between its titles and values.
        disc.Rect.LocalScale = Row.IsStatus ? new(0.6f, 0.6f, 1) : Vector3.One;
        if (!Row.IsStatus)
            SetMask();
    }

    protected void ShowEventMarks()
    {
        storyEventIcon.SetCardListView(CardId, Row.IsStatus);
        eventDoublesSpecialIcon.SetIconViewInCardListView(CardId);
        // In its usual place the mark would hide a value of the status panel.
        if (Row.IsStatus)
            eventDoublesSpecialIcon.SetPosition(0, 105);
    }
}
