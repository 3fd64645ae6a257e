/*
 * Builds the page that the details of own and other cards share, and fills it from a CardFigures.
 * A derived view calls DetailsPage in its Build and passes its own parts. The card's content and
 * the overlay bar start hidden: Show reveals the first, ShowAsOverlay the second. Experience
 * gauge, level note and skills are only placed here, since their values depend on where the card
 * comes from and are set by the derived views.
 */
using QV.CardList;
using QV.Common;
using static QV.QVConstants.App.CardDetail;

namespace QV.PlayerCardDetails;

/// <summary>What the details of every card show: picture, name, level, growth, statuses and the three skills.</summary>
public abstract class PlayerCardDetailsViewBase : SceneView
{
    const string ZeroColor = "#1E4176";
    /// <summary>
    /// The rows inside are up to 438 wide, which leaves 27 free on either side.
    /// </summary>
    const float GrowthWidth = 492;

    /// <summary>
    /// In the order in which Show takes the statuses apart. Labels and values are matched by place
    /// alone.
    /// </summary>
    static readonly string[] StatusTitles =
    [
        "CARD_PARAMETER_OFFENSE",
        "CARD_PARAMETER_DEFENSE",
        "CARD_PARAMETER_PHYSICAL",
        "CARD_PARAMETER_MENTAL",
    ];
    /// <summary>
    /// Indexed by the character's position less one, so the first entry belongs to position 1.
    /// </summary>
    static readonly string[] PositionColors =
    [
        PIVO_LEVEL_TEXT_COLOR,
        ALA_LEVEL_TEXT_COLOR,
        FIXO_LEVEL_TEXT_COLOR,
        GOLEIRO_LEVEL_TEXT_COLOR,
    ];
    /// <summary>
    /// One title for each entry of Skills, in the same order.
    /// </summary>
    static readonly string[] SkillTitles = ["CAPTAIN_SKILL_TITLE", "CARD_DETAIL_NORMAL_SKILL", "CARD_DETAIL_EVENT_SKILL"];

    public readonly CardListFullScreenViewer FullScreenViewer = new();
    public readonly CardPortrait CardImage = new();

    /// <summary>Closes the screen when it lies over another one, whose bars it covers.</summary>
    public readonly QVButton OverlayBack = Round("OverlayBack", "back", Kind.Go);

    /// <summary>Captain skill, normal skill and event skill.</summary>
    public readonly SkillDataView[] Skills = [new("CaptainSkill"), new("NormalSkill"), new("EventSkill")];

    /// <summary>
    /// Depends on the event skill being the third entry of Skills.
    /// </summary>
    public SkillDataView EventSkill => Skills[2];

    protected readonly LevelExpGauge LevelUpGauge = new("Exp", Tone.Lemon, Tone.Muted);
    protected readonly Label LevelNote = Line("LevelNote", "", Face.Note, Tone.Line, TextAlign.Right);

    readonly LevelExpGauge trustGauge = new("Trust", Tone.Coral, Tone.Muted);
    readonly LevelExpGauge growGauge = new("Grow", Tone.Good, Tone.Muted);
    readonly ImageLoader emblem = Picture("Emblem");
    readonly ImageLoader stripe = Picture("Stripe");
    readonly Label cardName = Line("CardName", "", Face.Title);
    readonly Label level = Line("Level", "", Face.Count);
    readonly Label limitBreaks = Line("LimitBreaks", "", Face.Title, align: TextAlign.Right);
    readonly Label trust = Line("TrustText", "", Face.Number, Tone.Paper, TextAlign.Right);
    readonly Label grow = Line("GrowText", "", Face.Number, Tone.Paper, TextAlign.Right);
    readonly Label[] statuses = [.. StatusTitles.Select(static _ => Line("Value", "", Face.Title, Tone.Paper, TextAlign.Right))];
    /// <summary>
    /// Both objects are set in DetailsPage, so Show and ShowAsOverlay may be called only after the
    /// page has been built.
    /// </summary>
    SceneObject overlayBar = null!;
    SceneObject content = null!;

    /// <summary>The page with the card on it, and the screen's own parts.</summary>
    protected SceneObject DetailsPage(string name, params INode[] parts)
    {
        var sheet = Panel(
            "Sheet",
            cardName.At(TopLeft, 36, 18, 1068, 63),
            stripe.At(TopLeft, 30, 84, 1080, 9),
            Growth().At(BottomLeft, 24, 24, GrowthWidth, 600)
        );
        // Each skill takes 202 of the height. The titles stand at 108, 310 and 512, the skills at
        // 146, 348 and 550, and the last one ends at 708, 24 above the lower edge of the sheet.
        foreach (var (i, skill) in Skills.Index())
        {
            sheet.AddChild(Line("SkillTitle", Text(SkillTitles[i]), Face.Tag, Tone.Deep).At(TopLeft, 546, 108 + i * 202, 420, 36));
            sheet.AddChild(skill.At(TopRight, 24, 146 + i * 202, 582, 158));
        }
        content = Group("Card", CardImage.At(Left, 60, 0, 504, 720), sheet.At(Right, 0, 0, 1140, 732));
        // The title is looked up by the scene's name, so a new details screen needs an entry there
        // as well.
        overlayBar = Group(
            "OverlayBar",
            Band("Title", QVConstants.App.SystemSceneConstants.ScenesWithBackButton[name], 120).At(TopLeft, -30, 21, h: 90),
            OverlayBack.At(TopLeft, 36, 24, 84, 84)
        );
        // Nothing of the card is seen until Show has values for it, so a page without figures
        // stays empty instead of showing blank labels.
        overlayBar.IsActive = content.IsActive = false;
        // The order is the stacking. The hit area fills the space beneath the page, the bar lies
        // above the page, and the viewer comes last so that it covers them all.
        return Group("Details", Make("Blocker", new HitArea()).At(Fill), Page(name, [content, .. parts]), overlayBar, FullScreenViewer);
    }

    SceneObject Growth()
    {
        var plate = Ground(
            "Growth",
            Parts.Panel(27, 0),
            Tone.Ink,
            emblem.At(TopLeft, 18, 27, 72, 72),
            level.At(TopLeft, 96, 9, 246, 102),
            Line("LimitTitle", Text("CARD_PARAMETER_LIMIT_BREAK"), Face.Note, Tone.Line, TextAlign.Right).At(TopRight, 27, 21, 120, 30),
            limitBreaks.At(TopRight, 27, 48, 120, 57),
            LevelUpGauge.At(Top, 0, 123, 432, 18),
            LevelNote.At(TopRight, 27, 150, 432, 33),
            GaugeRow("CARD_PARAMETER_RELIABILITY", trustGauge, trust).At(Top, 0, 195, 438, 48),
            GaugeRow("CARD_PARAMETER_GROWTH", growGauge, grow).At(Top, 0, 249, 438, 48)
        );
        // The rows are 69 high and start at 315, 384, 453 and 522. The last ends at 591, just
        // inside the plate's height of 600.
        foreach (var (i, value) in statuses.Index())
            plate.AddChild(
                Group(
                        StatusTitles[i],
                        Image("Line", null, Tone.Muted).At(Top, h: 2),
                        Line("Title", Text(StatusTitles[i]), Face.Body, Tone.Line).At(Left, 0, 0, 210, 42),
                        value.At(Right, 0, 0, 210, 60)
                    )
                    .At(Top, 0, 315 + i * 69, 438, 69)
            );
        return plate;
    }

    /// <summary>
    /// The title also names the group, and the caller keeps the gauge and the label to fill them
    /// later.
    /// </summary>
    static SceneObject GaugeRow(string title, LevelExpGauge gauge, Label value) =>
        Group(
            title,
            Line("Title", Text(title), Face.Small, Tone.Line).At(Left, 0, 0, 90, 36),
            gauge.At(Left, 108, 0, 204, 15),
            value.At(Right, 0, 0, 108, 48)
        );

    /// <summary>Puts the screen above the one that opened it, and above that one's dialogs.</summary>
    public void ShowAsOverlay()
    {
        overlayBar.IsActive = true;
        // Only canvases below the order of the bars are raised, those of this screen's parent
        // included. All of them rise by the same amount, so their order among themselves stays.
        foreach (var canvas in Object.Parent!.GetAllBelow<Canvas>().Where(static canvas => canvas.Order < CanvasOrder.Bars))
            canvas.Order += CanvasOrder.SystemDialogs + 1;
    }

    /// <summary>Ends when the picture can be seen.</summary>
    public Task Show(CardFigures card)
    {
        content.IsActive = true;
        cardName.Text = card.Card.Name;
        // The level has the label's colour and full size, while the prefix and the maximum are
        // smaller. The maximum is always white, so the position's colour below touches only the
        // rest.
        level.Text = $"<size=33>Lv.</size>{card.Level}<size=33><color=#FFFFFF>/{card.MaxLevel}</color></size>";
        limitBreaks.Text = $"{card.LimitBreaks}<size=27><color=#FFFFFF>/{card.MaxLimitBreaks}</color></size>";
        // The colour follows the position of the character in the table, whereas the emblem
        // follows the position in the figures.
        int colorPosition = DatabaseManager.Instance.CharacterMasterTable.FindById(card.Card.CharacterId)?.Position ?? 0;
        // A missing character gives position 0 and thus index -1, for which ElementAtOrDefault
        // returns null instead of throwing.
        level.Color = limitBreaks.Color = QVConstants.Colors.ConvertColor(PositionColors.ElementAtOrDefault(colorPosition - 1) ?? "");
        trust.Text = $"{card.TrustPercent}%";
        trustGauge.CardExp = card.TrustPart;
        grow.Text = $"{card.GrowRate}%";
        // The gauge takes a share, as it does for trust: a rate of 45 gives 0.45. Dividing by a
        // whole 100 would cut that to 0.
        growGauge.CardExp = card.GrowRate / 100f;
        var (offense, defense, physical, mental) = card.Statuses;
        // D5 pads to five digits, so 842 becomes 00842.
        foreach (var (label, value) in statuses.Zip([offense, defense, physical, mental]))
            label.SetDigitalText(value, "D5", ZeroColor);
        SetCharaPositionImage(AssetDataLoad.GetPositionString(card.Position));
        // Only the card's picture is awaited by the caller. Emblem and stripe load on their own
        // and may appear later.
        return CardImage.Show(card.Card, card.ImageType);
    }

    void SetCharaPositionImage(string? position)
    {
        // Without a position both pictures are hidden and nothing is loaded. They are switched on
        // again here when a later card has one.
        emblem.Object.IsActive = stripe.Object.IsActive = position != null;
        if (position == null)
            return;
        emblem.LoadImage(AssetDataLoad.GetPlayerDetailLevelUpIconImagePath(position)).Forget();
        stripe.LoadImage(AssetDataLoad.GetPlayerDetailGaugeIconImagePath(position)).Forget();
    }
}
