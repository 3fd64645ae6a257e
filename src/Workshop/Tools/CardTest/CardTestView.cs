/*
 * Puts the card widgets on one page and fills them with fixed values for one sample card from the
 * card table. Build makes and places the widgets, then OnStarted gives them their data and ties
 * the rarity toggles to the label with the filter's value. CardTestPresenter picks one of the
 * player's own cards and hands it to ShowOwnCard, which loads its picture before it fills that
 * cell. Taps lead out in two ways: the buttons from DetailsButton open the other player's details
 * above this scene, while the own card navigates to the player's details.
 */
using QV.Card;
using QV.CardDeck;
using QV.Home;
using QV.PlayerCardDetails;
using QV.Temporary;
using Tarnwick;
using static QV.QVConstants.App.CardDetail;

namespace QV.Tools;

/// <summary>For developers: the card widgets, filter groups and toggles that no screen uses, and the details of other players' cards.</summary>
public sealed class CardTestView : SceneView
{
    readonly CardImageSmallController small = new();
    readonly CardImageSmallController unknown = new();
    readonly CardImageSmallBeforeMatchController beforeMatch = new();
    readonly OtherPlayerCardDeckCellController otherPlayer = new();
    readonly CardImageLargeController scoutResult = new();
    readonly DeckCardListLargeCell ownCard = new();
    /// <summary>
    /// Kept in a field, unlike the other filter groups, because OnStarted listens to its toggles.
    /// </summary>
    readonly RarityFilterGroup rarities = new();
    readonly Label filterValue = Line("FilterValue", "", Face.Tag);
    readonly CardDeckNameInput eventDeckName = new(isEventDoubles: true);
    /// <summary>
    /// Read from the tables while the view is being constructed, so they must be loaded and hold at
    /// least one card by then. Among cards of equal highest rarity, MaxBy takes the first.
    /// </summary>
    readonly CardMaster sample = DatabaseManager.Instance.CardMasterTable.Rows.MaxBy(static card => card.Rarity)!;

    protected override SceneObject Build()
    {
        // The inner braces assign into the userData that CardParam already has instead of creating
        // one, so its constructor must provide it. The level is text in this record, so the tile
        // below parses it with the invariant culture: "12" becomes 12.
        var record = new Card.CardParam { userData = { cardInfo = [new() { card_id = sample.Id, lv = "12" }] } }
            .userData
            .cardInfo[0];
        var tile = new CardList.CardInfo(
            new(record.card_id, int.Parse(record.lv, System.Globalization.CultureInfo.InvariantCulture), IsStarter: true, IsBench: false)
        )
        {
            State = CardListState.SelectMemberTypeState.BenchMember,
        };
        var groups = Down(
            0,
            rarities,
            new PositionFilterGroup(),
            new SchoolFilterGroup(),
            new GradeFilterGroup(),
            new CharacterFilterGroup("card_test_character_filter")
        );
        // Shrinks the finished column without changing its layout: an area of 1008 by 1050 is
        // drawn at about 927 by 966.
        groups.Rect.LocalScale = new(0.92f, 0.92f, 1);
        // The detail buttons come from the values of the enum, so a new CardDetailOtherType gets
        // its button without a change here. The area of their column has a fixed size, however.
        return Group(
            "CardTest",
            Image("Ground", Parts.Ground).At(Fill),
            Across(
                    21,
                    small.WithSize(100, 143),
                    unknown.WithSize(100, 143),
                    beforeMatch.WithSize(150, 214),
                    otherPlayer.WithSize(150, 214),
                    tile.WithSize(150, 214)
                )
                .At(TopLeft, 30, 30, 810, 240),
            scoutResult.At(TopLeft, 60, 306, 280, 400),
            Down(
                    12,
                    [
                        .. Enum.GetValues<CardDetailOtherType>().Select(type => DetailsButton(type).WithSize(420, 84)),
                        eventDeckName.WithSize(420, 84),
                    ]
                )
                .At(TopLeft, 390, 306, 420, 400),
            ownCard.At(TopLeft, 60, 735, 140, 200),
            filterValue.At(TopLeft, 240, 810, 420, 48),
            Across(12, [.. Toggles()]).At(BottomLeft, 30, 45, 810, 72),
            groups.At(TopRight, 30, 18, 1008, 1050)
        );
    }

    protected override void OnStarted()
    {
        small.InitWithLevel(sample.Id, 1, 0);
        // Gets 0 in place of the sample's id, to show the widget without the sample card.
        unknown.Init(0);
        beforeMatch.Init(sample.Id, 40, 1, isCaptain: true);
        otherPlayer.Initialize(sample.Id, 60, 0, isCaptain: false, isGoalkeeper: true);
        scoutResult.InitScoutResult(sample.Id, null);
        eventDeckName.SetDeckName(1);

        // The event carries the mask of the whole group. Each toggle's own value is ignored and
        // FilterValue is read anew, so the label shows the combination and not just the toggle
        // that changed.
        var chosen = new GetFilterValueEvent();
        chosen.Listeners += mask => filterValue.Text = $"FilterValue {mask}";
        // AllToggle is a property apart from Toggles and may be null in general, so it is appended
        // here. This group must have one.
        foreach (var toggle in rarities.ToggleFilter.Toggles.Append(rarities.ToggleFilter.AllToggle!))
            On(toggle.Values, () => chosen.Invoke(rarities.ToggleFilter.FilterValue));
    }

    /// <summary>Shows one of the player's cards with a preloaded picture. A tap opens its details as in the two-on-two event.</summary>
    public async Task ShowOwnCard(UCardDO card, IAssetManager assets)
    {
        // The preload returns pictures by card id. If this card has none, GetValueOrDefault passes
        // null on to the cell.
        var sprites = await new PlayerCardDetailsModel(card.CardId, [card.CardId]).CardListPreload(assets, Lifetime);
        // This row is not shown in a list. It only supplies the tap callback and the sort type for
        // InitSprite, and since the callback drops its first argument, the 0 passed there has no
        // effect.
        var row = new DeckCardImageLargeCellData(card, static (_, cardId) => OpenWithEventBonus(cardId).Forget(), null);
        ownCard.InitSprite(card, sprites.GetValueOrDefault(card.CardId), cardId => row.OnClickCallback!(0, cardId), null, row.SortType);
    }

    /// <summary>
    /// The event's id travels through the shared TemporaryVariable and not through the arguments,
    /// so it has to be set before the navigation starts.
    /// </summary>
    static Task OpenWithEventBonus(int cardId)
    {
        TemporaryVariable.EventDoubles.EventId = QVConstants.EventDoubles.GetOpenAndEndAtEventID();
        return Navigation.Go(SceneConstants.PLAYER_CARD_DETAILS, new CardDetailsArgs(cardId, IsEventDoubles: true));
    }

    /// <summary>
    /// The card info is built once with the button, so repeated taps pass the same object. Only the
    /// type differs from button to button.
    /// </summary>
    QVButton DetailsButton(CardDetailOtherType type)
    {
        // Skills and status values come from the sample's own row, which keeps them consistent
        // with its card id. The levels and the growth rate are fixed sample values.
        var info = new LeagueCardInfoVO
        {
            card_id = sample.Id,
            card_level = 20,
            image_type = 1,
            card_grow_rate = 35,
            card_reliability = sample.ReliabilityMax / 3,
            status_offense = sample.StatusOffenseMin,
            status_defense = sample.StatusDefenseMin,
            status_physical = sample.StatusPhysicalMin,
            status_mental = sample.StatusMentalMin,
            captain_skill_id = sample.CaptainSkillId_1,
            captain_skill_level = 2,
            normal_skill_id = sample.NormalSkillId_1,
            normal_skill_level = 3,
        };
        var button = Button($"{type}", $"{type}");
        OnTap(
            button,
            () =>
                GoAbove(
                    SceneConstants.PLAYER_CARD_DETAILS_OTHER,
                    new CardDetailsOtherArgs(sample.Id, IsFade: false, IsSubScene: true, type, CardInfo: info)
                )
        );
        return button;
    }

    /// <summary>
    /// Runs when Build spreads the sequence, and yields one tile for each way a toggle can change
    /// its look.
    /// </summary>
    IEnumerable<INode> Toggles()
    {
        yield return Sample(static (plate, _) => new ImageColorToggle { TargetImage = plate, OnColor = Tone.Lemon });
        yield return Sample(
            static (plate, text) =>
                new ImageTextColorToggle
                {
                    TargetImage = plate,
                    TargetText = text,
                    OnColor = Tone.Deep,
                    OffTextColor = Tone.Ink,
                }
        );
        yield return Sample(
            static (plate, text) =>
                new ImageTextureTextColorToggle
                {
                    TargetImage = plate,
                    TargetText = text,
                    OnSprite = Parts.Band,
                    OffSprite = Parts.Plate,
                }
        );
        // Hands over the plate as the object for "on" and the text as the object for "off", where
        // the other samples recolour or replace parts that stay visible.
        yield return Sample(
            static (plate, text) => new ActiveObjectToggle { OnActiveObject = plate.Object, OffActiveObject = text.Object }
        );
        yield return Sample(
            (plate, _) =>
            {
                // A plain toggle with two listeners on the same plate, one for its colour and one
                // for its picture. The lambda cannot be static because it subscribes through the
                // view's On.
                var toggle = new Toggle();
                On(toggle.Values, new ToggleChangeColor(plate, Tone.Good, Tone.Paper).Toggle);
                On(toggle.Values, new ToggleChangeImage(plate, Parts.Dot, Parts.Plate).Toggle);
                return toggle;
            }
        );
    }

    /// <summary>
    /// The toggle is made from the very plate and text that are placed in the tile, so its changes
    /// are visible there. The hit area fills the whole 150 by 66 tile.
    /// </summary>
    static SceneObject Sample(Func<Image, Label, Toggle> make)
    {
        var plate = Image("Plate", Parts.Plate);
        var text = Line("Text", "ON/OFF", Face.Tag, align: TextAlign.Center);
        return Sized("Toggle", new(150, 66), Make("Area", new HitArea()).At(Fill), plate.At(Fill), text.At(Fill)).With(make(plate, text));
    }
}

/// <summary>
/// The selector gives 1 only to cards whose entry in Doubles is false; a card without an entry
/// counts as true and gets 0. With scores 0, 1, 1 the second card is taken, and with only zeros the
/// first. The player must own at least one card, as MaxBy would otherwise give null.
/// </summary>
public sealed class CardTestPresenter(CardTestView view) : MenuSceneBase
{
    /// <summary>Prefers a card whose skill for the two-on-two event raises a status.</summary>
    protected override Task Initialize() =>
        view.ShowOwnCard(
            ProxyBase.Data!.Card.Values.MaxBy(static card => EventCards.Now.Doubles.GetValueOrDefault(card.CardId, true) ? 0 : 1)!,
            SceneAssetManager!
        );
}
