using static QV.QVConstants.App.Card;

namespace QV.Card;

/// <summary>A card with its rarity, title, position and one value. A panel over the picture can show all values.</summary>
public class CardImageLargeController(string name = "Card") : CardWidget(name, Natural)
{
    public static readonly Vector2 Natural = new(234, 334);

    readonly ImageLoader picture = Picture("Picture");
    readonly Image frame = Image("Frame");
    readonly Image plate = Image("Plate");
    readonly Image rarity = Image("Rarity", Parts.Rarity(1));
    readonly Image mask = Image("Mask", CardLook.Silhouette, Tone.Ink.Fade(0.5f));
    readonly TextPlate position = Tag("Position", "", Tone.Main);
    readonly Label title = Line("Title", "", new Face(21, FontWeight.ExtraBold), Tone.Paper);
    readonly Label paramTitle = Line("ParamTitle", "", new Face(18, FontWeight.Black, Leans: true), Tone.Lemon, TextAlign.Right);
    readonly Label paramValue = Line("ParamValue", "", new Face(27, FontWeight.Black, Leans: true), Tone.Lemon, TextAlign.Right);
    Action<int>? onClick;
    Action<int>? onLongPress;
    bool hasLongPress;

    protected CardStatusPanel Status { get; } = new();

    /// <summary>Whether the illustration that the player chose is shown; if not, the first one is.</summary>
    public bool IsViewAwake { get; set; } = true;

    public int CardId { get; private set; }

    protected override SceneObject Build()
    {
        // Scrolling repaints every card, so neither the frame's clear middle nor the picture under the plate is drawn.
        frame.Hole = new(12, 32, 12, 32);
        picture.Image!.Hole = new(2, 2, 2, Natural.Y - 78);
        Lay(
            picture.At(Fill, 2, 2),
            Hidden(Status.At(Fill, 2, 2)),
            plate.At(Bottom, 0, 2, Natural.X - 4, 102),
            frame.At(Fill),
            title.At(BottomLeft, 16, 43, Natural.X - 32, 30),
            position.At(BottomLeft, 15, 14, 51, 27),
            paramValue.At(BottomRight, 20, 10, 90, 36),
            paramTitle.At(BottomRight, 60, 12, 66, 27),
            Hidden(mask.At(Fill)),
            rarity.At(TopLeft, -6, -9)
        );
        On(Button.Taps, () => onClick?.Invoke(CardId));
        return base.Build();
    }

    public void Init(
        UCardDO data,
        Action<int>? clickCallback = null,
        Action<int>? longPressCallback = null,
        CardSortType sortType = CardSortType.Level
    ) => InitSprite(data, null, clickCallback, longPressCallback, sortType);

    /// <param name="sprite">The card's picture; null lets the card load it.</param>
    public void InitSprite(UCardDO data, Sprite? sprite, Action<int>? clickCallback, Action<int>? longPressCallback, CardSortType sortType)
    {
        Prepare(data.CardId, data.MstCard, clickCallback, longPressCallback);
        if (sprite == null && data.MstCard is { } card)
            picture.LoadImage(IsViewAwake ? card.GetCardNameLargeSmall(data) : card.GetNotAwakeCardNameLargeSmall()).Forget();
        else
            picture.SetSpriteDirectly(sprite);
        SetValueLabel(data, sortType);
    }

    /// <summary>Shows a card by its id, in its first illustration.</summary>
    public void InitScoutResult(int cardId, Action<int>? clickCallback)
    {
        if (Prepare(cardId, DatabaseManager.Instance.CardMasterTable.FindById(cardId), clickCallback, null) is { } card)
            picture.LoadImage(AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(0))).Forget();
    }

    public void InitScoutResult(int cardId, IReadOnlyDictionary<int, Sprite> cardSprites, Action<int>? clickCallback)
    {
        Prepare(cardId, DatabaseManager.Instance.CardMasterTable.FindById(cardId), clickCallback, null);
        picture.SetSpriteDirectly(cardSprites.GetValueOrDefault(cardId));
    }

    CardMaster? Prepare(int cardId, CardMaster? card, Action<int>? clickCallback, Action<int>? longPressCallback)
    {
        Open();
        CardId = cardId;
        onClick = clickCallback;
        onLongPress = longPressCallback;
        // If long presses are observed, they replace the tap, so observe them only where they have an effect.
        if (longPressCallback != null && !hasLongPress)
            ObserveLongPress();
        mask.Object.IsActive = Status.Object.IsActive = false;
        paramTitle.Text = paramValue.Text = "";
        if (card == null)
            return null;
        var look = CardLook.Of(card);
        frame.Sprite = look.Frame;
        plate.Sprite = look.Plate;
        rarity.Sprite = look.Rarity;
        title.Text = look.Title;
        position.Text = look.Position.Code;
        position.Color = look.Position.Color.ToColor();
        rarity.SetNativeSize();
        return card;
    }

    void ObserveLongPress()
    {
        hasLongPress = true;
        On(OnButtonLongPressAsObservable(), () => onLongPress?.Invoke(CardId));
    }

    /// <summary>Shows the value by which the list is sorted, or the level. A card that the player does not own has no value.</summary>
    public void SetValueLabel(UCardDO data, CardSortType sortType)
    {
        if (data.CardLevel < 0 || sortType is < CardSortType.ReceiveDay or > CardSortType.Bonus)
            return;
        paramTitle.Text = Text(
            CardSortTypeAbbreviationDic.GetValueOrDefault((int)sortType) ?? CardSortTypeAbbreviationDic[(int)CardSortType.Level]
        );
        paramValue.Text = sortType switch
        {
            CardSortType.Offence => CardNumbers.Plain(data.StatusOffense),
            CardSortType.Defence => CardNumbers.Plain(data.StatusDefense),
            CardSortType.Physical => CardNumbers.Plain(data.StatusPhysical),
            CardSortType.Mental => CardNumbers.Plain(data.StatusMental),
            CardSortType.Reliability => CardNumbers.Trust(data),
            CardSortType.GrowRate => CardNumbers.Percent(data.CardGrowRate),
            _ => CardNumbers.Plain(data.CardLevel),
        };
        paramTitle.Rect.AnchoredPosition = new(-23 - Math.Min(paramValue.PreferredWidth, paramValue.Rect.Width), 12);
    }

    public void ShowStatusView(bool isShown) => Status.Object.IsActive = isShown;

    public void SetMask() => mask.Object.IsActive = true;
}
