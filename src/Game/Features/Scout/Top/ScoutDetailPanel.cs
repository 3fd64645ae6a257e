/*
 * Lays out the right-hand part of the scout screen and fills it for one scout at a time. A change
 * takes two steps: LoadNextScoutBackgroundImage puts the coming picture into a second image, then
 * InitializeScoutDetail hands that sprite to the main background and sets logo, texts and buttons.
 * The order matters, because the second step reads what the first has loaded. Taps are not handled
 * here but exposed for the presenter.
 */
using R3;
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

/// <summary>The selected scout: its picture, logo, period and buttons.</summary>
public sealed class ScoutDetailPanel : SceneView
{
    const int MostConditions = 5;

    /// <summary>Between the letters of a scout without end, as a part of their size.</summary>
    const float EndlessSpacing = -0.032f;

    static readonly ParticleKind Glitter = new(SparkShape.Star, 22, 3.2f, Color.White, Color.Parse("#FFF3A6"))
    {
        Loops = true,
        Room = new(1300, 1000, 0),
        Speed = new(14, 44, 0),
        Size = 54,
        LastSize = 14,
        Spin = 0.1f,
    };

    public readonly QVButton Rates = Button("Rates", Text("SCOUT_TOP_PROVISION_RATE"));
    public readonly QVButton About = Button("About", Text("SCOUT_TOP_DETAIL"));
    public readonly QVButton History = Button("History", Text("SCOUT_TOP_HISTORY"));
    public readonly QVButton Legal = Button("Legal", Text("COMMON_SCTL"));
    readonly ImageLoader background = Picture("Background");
    readonly ImageLoader nextBackground = Picture("NextBackground");
    readonly ImageLoader logo = Picture("Logo");
    readonly Label periodText = Line("Period", "", Face.Small, Tone.Paper, TextAlign.Center);
    readonly Label detailText = Shout("Description", "", new Face(33, FontWeight.ExtraBold));
    readonly QVButton[] boxButtons = [Button("BoxCheck", Text("SCOUT_TOP_BOX_CHECK")), Button("BoxReset", Text("SCOUT_TOP_BOX_RESET"))];
    /// <summary>
    /// The buttons are made once and reused for each scout. Conditions after the fifth get no
    /// button.
    /// </summary>
    readonly ScoutRotButton[] rotButtons = [.. Enumerable.Range(1, MostConditions).Select(static i => new ScoutRotButton($"Draw{i}"))];
    readonly SceneObject offer = Group("Offer");

    /// <summary>
    /// Merges the buttons' streams into one, so the presenter subscribes once and learns from the
    /// condition which draw was meant.
    /// </summary>
    public Observable<GashaConditionMaster> OnClickScoutRotButton => rotButtons.Select(static button => button.OnClickRotButton).Merge();

    protected override SceneObject Build()
    {
        detailText.Align = TextAlign.Center;
        detailText.Fit = TextFit.Shrink;
        detailText.Wraps = false;
        // The server changes an empty box by itself and has no call for these two.
        foreach (var button in boxButtons)
            button.WithSize(210, 60).IsInteractable = false;
        offer.ReplaceChildren([
            Group(
                    "Title",
                    logo.At(Top, 0, 0, 700, 330),
                    detailText.At(Top, 0, 330, 680, 54),
                    Image("Plate", Parts.Glass).At(Top, 0, 396, 480, 45),
                    periodText.At(Top, 0, 396, 420, 45)
                )
                .At(Left, 591, 120, 700, 441),
            Group(
                    "Draws",
                    Across(
                            6,
                            [
                                .. boxButtons,
                                .. rotButtons.Select(static button => button.WithSize(ScoutRotButton.Natural.X, ScoutRotButton.Natural.Y)),
                            ]
                        )
                        .Aligned(1, 0)
                )
                .At(BottomRight, 30, 231, 1290, 138),
        ]);
        // Nothing is selected yet, so these stay hidden until InitializeScoutDetail runs. About
        // and History are not tied to that and remain visible.
        offer.IsActive = Rates.Object.IsActive = Legal.Object.IsActive = false;
        // The canvas orders stack the layers: ground at -3, pictures at -2, glitter at -1, and the
        // offer and links in front. ScoutTopUIPerformer's clips address Background,
        // NextBackground, Title, Draws and Links by name, so a renamed object has to be renamed
        // there too.
        return Group(
            "Detail",
            Image("Ground", null, Tone.Ink).At(Fill).With(new Canvas { Order = -3 }),
            Group("Backgrounds", background.At(Center, 0, 0, 1920, 1080), nextBackground.At(Center, 0, 0, 1920, 1080))
                .With(new OutCanvasScaler())
                .With(new Canvas { Order = -2 }),
            Group("Glitter", Make("Stars", new CanvasParticles(Glitter) { AddsLight = true }).At(Right, 660, 0, 1, 1))
                .With(new Canvas { Order = -1 }),
            offer,
            Group(
                    "Links",
                    Across(0, Rates.WithSize(168, 60), About.WithSize(132, 60), History.WithSize(132, 60), Legal.WithSize(216, 60))
                        .Aligned(0)
                )
                .At(BottomLeft, 594, 42, 660, 60)
        );
    }

    /// <summary>Ends when the picture is ready to be faded in, or cannot be had.</summary>
    public Task LoadNextScoutBackgroundImage(int gachaId) => nextBackground.LoadImage(AssetDataLoad.GetGachaBgImagePath(gachaId));

    public void InitializeScoutDetail(ScoutObject data, bool isNeedRatio)
    {
        var scout = data.MasterInfo;
        offer.IsActive = true;
        // The sprite is already loaded, so the main background changes at once and the next
        // picture can be faded out over it without a visible jump.
        background.SetSpriteDirectly(nextBackground.Image!.Sprite);
        logo.LoadImage(AssetDataLoad.GetGachaLogoImagePath(scout.Id)).Forget();
        // Null means a scout without end. It gets a fixed text instead of a date, in another
        // colour and with tighter letters: at a size of 30 the spacing is -0.96. Both are set back
        // for a scout with an end, since the label is reused.
        var end = Period.Read(scout.CloseAt);
        periodText.Text = end is { } time
            ? Text("SCOUT_TOP_DETAIL_OPEN") + ScoutUtility.FormatTime(time) + Text("SCOUT_TOP_DETAIL_UNTIL")
            : Text("SCOUT_CLOSE_AT_NULL_PERIOD");
        periodText.Color = end == null ? QVConstants.Colors.MASK_WHITE : QVConstants.Colors.WHITE;
        periodText.Spacing = end == null ? EndlessSpacing * periodText.Size : 0;
        detailText.Text = scout.Description;
        Rates.Object.IsActive = Legal.Object.IsActive = isNeedRatio;
        foreach (var button in boxButtons)
            button.Object.IsActive = (GashaType)scout.GashaType == GashaType.Box;
        // Past the end of the list the condition is null and id 0 is looked up. With two
        // conditions, that is the case for buttons three to five. A button whose lookup finds no
        // row is hidden and keeps its former contents.
        for (int i = 0; i < rotButtons.Length; i++)
        {
            var condition = data.ApiInfo.condition.ElementAtOrDefault(i);
            var row = DatabaseManager.Instance.GashaConditionMasterTable.FindById(condition?.gasha_condition_id ?? 0);
            rotButtons[i].Object.IsActive = row != null;
            if (row != null)
                rotButtons[i].InitializeRotButton(row, condition!);
        }
        // The largest draw stands last.
        var main = rotButtons.LastOrDefault(static button => button.CanDraw);
        // When no button can be drawn, main is null and none is marked. If the first and third can
        // be drawn, the third is.
        foreach (var button in rotButtons)
            button.IsFirstChoice = button == main;
    }
}
