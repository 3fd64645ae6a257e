/*
 * Draws a card as a small icon that can be filled again with another card, level or deck slot. The
 * Init methods go through Prepare, which looks up the card, resets what is visible and sets
 * ShownCard; after that the pictures are loaded or set directly. ShowLevel reads ShownCard, so it
 * has to run after Prepare. Deck slots enter through ShowSlot, which sets the size and picks the
 * card or the empty form, and then their tap subscription is replaced.
 */
using QV.StoryEvent;
using R3;
using static QV.CardListState;

namespace QV.Card;

/// <summary>One slot of a deck; an empty one has no card.</summary>
public sealed record CardImageSParam(UCardDO? UCardDo, int Index, bool IsSubCard);

/// <summary>A card as an icon of any size, 7 wide to 10 high: face, frame, level and marks.</summary>
public class CardImageSmallController(string name = "Card") : CardWidget(name, SizeFor(MAIN_VIEW_SIZE))
{
    /// <summary>The width of a bench slot.</summary>
    public const float SUB_VIEW_SIZE = 100;

    /// <summary>The width of a starting slot.</summary>
    public const float MAIN_VIEW_SIZE = 210;

    readonly ImageLoader picture = Picture("Picture");
    readonly ImageLoader frame = Picture("Frame");
    readonly Image shadow = Image("Shadow", CardLook.Shadow);
    readonly Image blank = Image("Blank", CardLook.Silhouette);
    readonly MarkImage plus = Icon("Plus", "plus");
    readonly Label level = Shout("Level", "", new Face(39, FontWeight.Black, Leans: true), Tone.Lemon);
    readonly SceneObject captainMark = Group(
        "Captain",
        Image("Rim", Parts.Dot, Tone.Ink).At(Fill),
        Image("Disc", Parts.Dot, Tone.Lemon).At(Fill, 4, 4),
        Label("C", "C", Face.Title, align: TextAlign.Center).At(Fill)
    );
    readonly StoryEventIcon storyEventIcon = new();
    readonly EventDoublesSpecialIcon eventDoublesSpecialIcon = new();
    /// <summary>
    /// The current subscriptions are kept so that a slot which is set up again can drop its old
    /// callback first; otherwise one tap would run both.
    /// </summary>
    IDisposable? taps;
    IDisposable? longPresses;

    public SceneObject LevelObject => level.Object;

    /// <summary>Null while the icon is blank.</summary>
    public CardMaster? ShownCard { get; private set; }

    /// <summary>
    /// The height is rounded to a whole number: a width of 210 gives 300, and 100 gives 142.86,
    /// which becomes 143.
    /// </summary>
    public static Vector2 SizeFor(float width) => new(width, MathF.Round(width * 10 / 7));

    public static CardMaster? GetCardMaster(int cardId) => DatabaseManager.Instance.CardMasterTable.FindById(cardId);

    protected override SceneObject Build()
    {
        level.Align = TextAlign.Right;
        level.Wraps = false;
        // The plus is a child of blank, so it disappears whenever blank is hidden, whatever its
        // own state is.
        blank.Object.AddChild(plus.At(Center, 0, 0, 84, 84));
        Lay(
            shadow.At(Fill, 2, 2),
            Hidden(blank.At(Fill)),
            picture.At(Fill, 3, 3),
            frame.At(Fill),
            Hidden(level.At(BottomRight, 15, 9, 150, 48)),
            Hidden(captainMark.At(TopLeft, -12, -12, 66, 66))
        );
        // The event marks go under the root and not into Body, so the scale from Arrange does not
        // reach them. Following ties them to fractions of the root's size instead.
        var root = base.Build();
        root.AddChild(storyEventIcon.Following(new(0.9f, 0.3f)));
        root.AddChild(eventDoublesSpecialIcon.Following(new(0.1f, 0.3f)));
        return root;
    }

    /// <param name="isUseUserCard">Shows the picture and level of the player's own card and ignores the image type.</param>
    public void Init(int cardId, bool isUseUserCard = true, int imageType = 0) => InitAsync(cardId, isUseUserCard, imageType).Forget();

    /// <summary>Ends when both pictures are loaded.</summary>
    public Task InitAsync(int cardId, bool isUseUserCard = true, int imageType = 0)
    {
        // An id without master data still gets a picture: the common blank one, with the frame and
        // shadow already hidden by Prepare.
        if (Prepare(cardId, isUseUserCard) is not { } card)
            return LoadBlank();
        string face = isUseUserCard
            ? card.GetCardNameSmall(CardMaster.GetUserCardDO(cardId))
            : AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(imageType));
        return Task.WhenAll(
            frame.LoadImage(AssetDataLoad.GetCardSmallFrameImagePath(card.CardAttribute, card.Rarity)),
            picture.LoadImage(face)
        );
    }

    public void InitWithLevel(int cardId, int level, int imageType) => InitWithLevelAsync(cardId, level, imageType).Forget();

    public Task InitWithLevelAsync(int cardId, int level, int imageType)
    {
        // InitAsync has run Prepare by the time it returns its task, so ShowLevel already sees the
        // new ShownCard while the pictures are still loading.
        var load = InitAsync(cardId, false, imageType);
        ShowLevel(level);
        return load;
    }

    public void InitSetSprite(int cardId, Sprite? frameSprite, Sprite? iconSprite, bool isUseUserCard)
    {
        // For an unknown id the given sprites are ignored and the blank picture is loaded in their
        // place.
        if (Prepare(cardId, isUseUserCard) == null)
        {
            LoadBlank().Forget();
            return;
        }
        frame.SetSpriteDirectly(frameSprite);
        picture.SetSpriteDirectly(iconSprite);
    }

    public void InitWithLevelSetSprite(int cardId, int level, Sprite? frameSprite, Sprite? iconSprite)
    {
        InitSetSprite(cardId, frameSprite, iconSprite, false);
        ShowLevel(level);
    }

    /// <summary>
    /// Takes the image type from the player's card, or 1 if the player has none, and leaves the
    /// level label of a known card as it was.
    /// </summary>
    public void UpdateCardImage(int cardId) => Init(cardId, false, CardMaster.GetUserCardDO(cardId)?.ImageType ?? 1);

    public void InitializeView(CardMaster card) => UpdateCardImage(card.Id);

    /// <summary>
    /// Undoes what an earlier use may have left, such as the hidden picture and visible blank of an
    /// empty slot. Returns null for an id without master data; the frame, shadow and button are
    /// then off.
    /// </summary>
    CardMaster? Prepare(int cardId, bool isUseUserCard)
    {
        Open();
        ShownCard = GetCardMaster(cardId);
        Button.IsInteractable = frame.Object.IsActive = shadow.Object.IsActive = ShownCard != null;
        picture.Object.IsActive = true;
        blank.Object.IsActive = false;
        // With isUseUserCard false, a known card keeps the label's last text and state, and
        // setting the level is left to the caller. An unknown card comes here only to have the
        // label hidden.
        if (isUseUserCard || ShownCard == null)
            ShowLevel(CardMaster.GetUserCardDO(cardId)?.CardLevel ?? 0);
        return ShownCard;
    }

    Task LoadBlank() => picture.LoadImage(AssetDataLoad.GetCardCommonImagePath("common_card_s_blank_gray"));

    void ShowLevel(int value)
    {
        level.Text = $"Lv.{value}";
        // Visibility depends on the card and not on the value, so a known card that the player
        // does not own shows Lv.0 when its user data is asked for.
        level.Object.IsActive = ShownCard != null;
    }

    /// <summary>
    /// Prepare does not reset this mark, so an icon that is filled again keeps it until this is
    /// called with false.
    /// </summary>
    public void ShowCaptainMark(bool isShown = true) => captainMark.IsActive = isShown;

    // ---- deck slots

    /// <param name="clickCallback">Gets the card id, slot and group; the card id is 0 for an empty slot.</param>
    /// <param name="longPressCallback">Gets the card id and the cards of its group; not called for an empty slot.</param>
    public void DeckCardInit(
        CardImageSParam param,
        SelectMemberTypeState state,
        IReadOnlyList<int> cardDeskList,
        Action<int, int, SelectMemberTypeState>? clickCallback,
        Action<int, IReadOnlyList<int>>? longPressCallback
    )
    {
        int cardId = param.UCardDo?.CardId ?? 0;
        ShowSlot(param);
        // Prepare switches the button off when there is no card, but an empty deck slot must still
        // report its tap with id 0. This has to come after ShowSlot.
        Button.IsInteractable = true;
        SetTap(() => clickCallback?.Invoke(cardId, param.Index, state));
        longPresses?.Dispose();
        longPresses = OnButtonLongPressAsObservable()
            .Subscribe(_ =>
            {
                if (cardId != 0)
                    longPressCallback?.Invoke(cardId, cardDeskList);
            });
    }

    /// <summary>Shows a slot in the captain dialog. Only slots with a card can be tapped.</summary>
    public void ChangeCaptainDialogInit(CardImageSParam param, Action callback)
    {
        ShowSlot(param);
        // Has to follow ShowSlot, which turns the plus on for an empty slot. The button keeps the
        // state that Prepare gave it.
        plus.Object.IsActive = false;
        SetTap(callback);
    }

    void SetTap(Action act)
    {
        taps?.Dispose();
        taps = Button.Taps.Subscribe(_ => act());
    }

    void ShowSlot(CardImageSParam param)
    {
        RectTransform.Size = SizeFor(param.IsSubCard ? SUB_VIEW_SIZE : MAIN_VIEW_SIZE);
        if (param.UCardDo is { } card)
        {
            Init(card.CardId);
            return;
        }
        // Prepare comes first because it shows the picture and hides blank; the lines after it
        // swap the two for the empty slot.
        Prepare(0, false);
        picture.Object.IsActive = false;
        blank.Object.IsActive = true;
        plus.Object.IsActive = true;
        (blank.Color, plus.Color, plus.Accent) = param.IsSubCard ? (Tone.Muted, Tone.Line, Tone.Line) : (Tone.Line, Tone.Muted, Tone.Muted);
    }

    // ---- event marks, in the place that each kind of screen has for them

    public void SetStoryEventIcon(int cardId)
    {
        // Neither Init nor Prepare touches the event marks, so after a change of card one of these
        // methods has to be called with the new id.
        storyEventIcon.SetSmallCardIconView(cardId);
        eventDoublesSpecialIcon.SetIconViewInCardSmallIcon(cardId);
    }

    public void SetSubDeckStoryEventIcon(int cardId)
    {
        storyEventIcon.SetSubDeckSmallCardIconView(cardId);
        eventDoublesSpecialIcon.SetIconViewInSubDeck(cardId);
    }

    public void SetAssistStoryEventIcon(int cardId)
    {
        storyEventIcon.SetAssistSmallCardIconView(cardId);
        eventDoublesSpecialIcon.SetIconViewInAssist(cardId);
    }

    public void SetMatchInfoStoryEventIcon(int cardId)
    {
        storyEventIcon.SetMatchInfoSmallCardIconView(cardId);
        eventDoublesSpecialIcon.SetIconViewInMatchInfo(cardId);
    }

    public void SetOtherPlayerStoryEventIcon(int cardId)
    {
        storyEventIcon.SetOtherPlayerSmallCardIconView(cardId);
        eventDoublesSpecialIcon.SetIconViewInOtherPlayer(cardId);
    }
}

/// <summary>The icon of a team member before a match.</summary>
public sealed class CardImageSmallBeforeMatchController(string name = "Card") : CardImageSmallController(name)
{
    public void Init(int cardId, int level, int isAwake, bool isCaptain) => InitAsync(cardId, level, isAwake, isCaptain).Forget();

    /// <summary>Ends when both pictures are loaded.</summary>
    public Task InitAsync(int cardId, int level, int isAwake, bool isCaptain)
    {
        // The isAwake value is passed on as the image type and so selects the illustration.
        // ShownCard is set before the pictures finish loading, which lets the next line leave the
        // captain mark off for an unknown id.
        var load = InitWithLevelAsync(cardId, level, isAwake);
        ShowCaptainMark(isCaptain && ShownCard != null);
        return load;
    }
}
