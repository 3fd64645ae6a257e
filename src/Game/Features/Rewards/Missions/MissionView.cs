/*
 * Lays out the mission screen and owns its controls, which MissionPresenter fills and wires.
 * Missions and Characters lie in the same place, so one of them has to be hidden. Depth comes from
 * the canvas orders: the lists have 1, the figure is given 2, and the speech bubble and the
 * blocker have 3. ShowTerm writes the remaining time of the open tab.
 */
using QV.Loading;

namespace QV.Home.Mission;

public sealed class MissionView : SceneView, IQVSceneShortLoading
{
    const float ListLeft = 288;
    const float ListWidth = 1002;

    /// <summary>Stars sparkle over missions all the time, so the lists have a canvas of their own.</summary>
    const int ListOrder = 1;

    public readonly MissionTypeScrollView Tabs = new();
    public readonly ListView<MissionCellData> Missions = List(
        "Missions",
        static () => new MissionCell(),
        MissionCell.Size,
        whenEmpty: Text("MISSION_NONE")
    );
    public readonly ListView<MissionCharacter> Characters = List(
        "Characters",
        static () => new MissionCharaCell(),
        new(180, 216),
        columns: 5
    );
    public readonly MissionAnim2d Figure = new(ListOrder + 1);
    public readonly CharaSpeechDialogView Speech = new();
    public readonly QVButton Filter = Button("Filter", Text("COMMON_FILTER"), "filter");
    public readonly QVButton GetAll = Button("GetAll", Text("MISSION_GET_ALL"), "present", Kind.Go);
    public readonly QVButton Beginner = Button("Beginner", Text("MISSION_BEGINNER"), "star");
    public readonly BadgeView BeginnerBadge = Badge("Badge");
    public readonly TextPlate Heading = Band("Heading");
    public readonly MissionFilterDialog FilterDialog;
    public readonly MissionGetViewDialog RewardDialog = new();
    /// <summary>
    /// Reaches 600 beyond its parent on the sides, and lies in the front canvas to catch taps
    /// before the lists and the figure. It starts inactive, or the screen could not be used.
    /// </summary>
    public readonly HitArea Blocker = Make("Blocker", new HitArea());

    readonly Label termText = Line("Text", "", Face.Tag, Tone.Paper, TextAlign.Center);
    SceneObject term = null!;

    /// <summary>
    /// Made here and not at the field, because it needs the Filter button, and a field initializer
    /// cannot read another instance field.
    /// </summary>
    public MissionView() => FilterDialog = new(new(Filter));

    public ILoadingEventTarget? LoadingGauge { get; set; }

    protected override SceneObject Build()
    {
        term = Ground(
            "Term",
            Parts.Glass,
            Color.White,
            Icon("Clock", "clock", Tone.Paper, Tone.Lemon).At(Left, 27, 0, 33, 33),
            termText.At(Fill)
        );
        termText.Rect.Insets = (66, 0, 24, 0);
        Beginner.Object.AddChild(BeginnerBadge.At(TopRight, -9, -12, 45, 45));
        Blocker.Object.IsActive = false;
        return Page(
            "Mission",
            new MenuHeader(),
            Figure.At(BottomRight, -30, 0, 540, 744),
            Tabs.At(Left, w: 282),
            Heading.At(TopLeft, ListLeft + 6, 9, h: 60),
            term.At(TopRight, 858, 12, 264, 54),
            Filter.At(TopRight, 558, 0, 276, 72),
            Group("Lists", Missions.At(Fill).Below(84), Characters.At(Fill).Below(84))
                .At(Left, ListLeft, w: ListWidth)
                .With(new Canvas { Order = ListOrder }),
            Foot(Beginner.At(Left, 0, 0, 360, 96), GetAll.At(Right, 12, 0, 480, 102)),
            Group("Front", Speech.At(BottomRight, -42, 30, 534, 168), Blocker.At(Fill, -600, -600))
                .With(new Canvas { Order = ListOrder + 2 }),
            FilterDialog,
            RewardDialog
        );
    }

    /// <summary>Whole days while there are any, then the time. A period without an end has no term.</summary>
    public void ShowTerm(TimeSpan? left)
    {
        term.IsActive = left != null;
        // A comparison with null is false, so a missing term counts as zero, and so does one that
        // has run out; the label never shows negative numbers.
        var rest = left > TimeSpan.Zero ? left.Value : TimeSpan.Zero;
        // The plate is narrower for days than for the time: 1 day and 3 hours gives 1 day at width
        // 214, while 23:59:59 gives the time at width 264.
        term.Rect.Width = rest.Days > 0 ? 214 : 264;
        termText.Text =
            rest.Days > 0 ? Text("MISSION_TERM_UNIT_DAY", rest.Days) : Text("MISSION_TERM_TIME", rest.Hours, rest.Minutes, rest.Seconds);
    }
}
