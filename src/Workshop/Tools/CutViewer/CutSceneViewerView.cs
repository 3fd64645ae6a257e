/*
 * Lays out the screen of the cut viewer: a panel of choices, plus a timeline bar, a touch area and
 * a download gauge outside that panel. The field initializers and the constructor create the
 * controls; Build then places them and sets the three scene objects, which are null until that
 * time. Nothing here reacts to a choice: ViewerCast and CutSceneViewerResourceLoading work with
 * the controls through the public members. Several lists are read by index, so the order of their
 * entries carries meaning.
 */
using Performances;
using QV.Loading;
using QV.Match;

namespace QV.Viewer.CutScene;

/// <summary>The panel of the viewer, and the controls over the picture while a cut plays.</summary>
public sealed class CutSceneViewerView : SceneView
{
    /// <summary>The text of the entries that leave the choice to the cut.</summary>
    const string None = "設定なし";

    /// <summary>
    /// The index of an entry is the value of its ViewerCutType, so both must keep the same order:
    /// entry 2 is Highlight.
    /// </summary>
    public readonly DropDown CutType = DropDown("CutType", [.. CutSceneViewerConstants.CUT_TYPE]);
    public readonly DropDown CutName = DropDown("CutName");
    public readonly DropDown Stadium = DropDown("Stadium", "屋外", "体育館", "物語の体育館");
    public readonly DropDown Ball = DropDown("Ball", "試合球", "物語の球");
    /// <summary>
    /// The index goes into the costume id as the variant: school 1, character 2 and the second
    /// entry give 10000 + 200 + 1 + 1 = 10202.
    /// </summary>
    public readonly DropDown Uniform = DropDown("UniformVariant", "1着目", "2着目");
    public readonly DropDown RandomVoice = DropDown("RandomVoice", "ランダム", "1", "2", "3");
    public readonly DropDown CooperationType = DropDown("CooperationType", None, "低", "中", "高");
    public readonly DropDown CooperationLevel = DropDown("CooperationLevel");
    /// <summary>
    /// Entry 0 means nobody, and entry n is Characters[n - 1] of ViewerCast, so the list needs one
    /// extra entry in front. Receiver and IntroReply are read the same way.
    /// </summary>
    public readonly DropDown Passer = DropDown("Passer");
    public readonly DropDown Receiver = DropDown("Receiver");
    /// <summary>
    /// SetScore reads the index: 0 gives 1:2, 1 gives 1:1 and 2 gives 2:1, the user's goals first.
    /// </summary>
    public readonly DropDown Result = DropDown("Result", "負け", "引き分け", "勝ち");
    /// <summary>
    /// The index selects a row of ViewerCast.Scores, and any entry but the first overrides Result.
    /// </summary>
    public readonly DropDown Situation = DropDown("Situation", None, "優勢", "劣勢", "拮抗");
    public readonly DropDown IntroReply = DropDown("IntroReply");
    public readonly ToggleGroup CameraSides = new();
    public readonly ToggleGroup Sources = new();
    readonly Toggle userSide;
    readonly Toggle rivalSide;
    readonly Toggle bundle;
    readonly Toggle noStadium;
    public readonly CastPanel MainTeam = new("MainTeam", "味方");
    public readonly CastPanel OpponentTeam = new("OpponentTeam", "相手");
    public readonly QVButton Play = Button("Play", "再生", kind: Kind.Go);
    public readonly QVButton CacheClear = Button("CacheClear", "キャッシュクリア", textSize: 27);
    public readonly QVButton Resume = Button("Resume", "停止");
    public readonly QVButton Finish = Button("Finish", "終わる");
    public readonly Slider Timeline = Slider("Timeline");
    public readonly Label SliderLabel = Line("SliderLabel", "", Face.Small);

    /// <summary>The roles of the members, shown with the timeline.</summary>
    public readonly Label Roles = Line("Roles", "", Face.Small, Tone.Paper, TextAlign.Center);
    public readonly QVButton TouchScreen = Area("TouchScreen");
    public readonly LoadingGauge Gauge = new();
    public readonly ShootUIPerformer ShootPerformer = new();
    public readonly GoalPerformer GoalPerformer = new();
    readonly TextPlate loading = Tag("Loading", "読み込み中…", Tone.Coral);

    /// <summary>
    /// The toggles are made here because a field initializer cannot use another instance field, and
    /// each toggle needs its group.
    /// </summary>
    public CutSceneViewerView()
    {
        userSide = Choice("UserSide", "味方側", CameraSides, isOn: true);
        rivalSide = Choice("OpponentSide", "相手側", CameraSides);
        bundle = Choice("AssetBundle", "あり", Sources, isOn: true);
        noStadium = Choice("Empty", "なし", Sources);
        // Without a choice, the match has one goal on each side.
        Result.Chosen = 1;
    }

    /// <summary>The whole panel; hidden while a cut plays.</summary>
    public SceneObject UiRoot { get; private set; } = null!;
    /// <summary>
    /// Lies outside UiRoot, so it can be shown while the panel is hidden.
    /// </summary>
    public SceneObject TimelineControllerUi { get; private set; } = null!;

    /// <summary>The gauge of the download.</summary>
    public SceneObject LoadingCanvas { get; private set; } = null!;

    public bool IsLoading
    {
        set => loading.Object.IsActive = value;
    }

    protected override SceneObject Build()
    {
        // The label stands over the picture, not on the bar: it starts 129 above the bar's top
        // edge and is 120 high, which leaves a gap of 9. The outline sets its light text off from
        // the picture.
        Roles.Outline = 3;
        Roles.OutlineColor = Tone.Ink;
        LoadingCanvas = Panel("LoadingCanvas", Gauge.At(Fill, 60, 36)).At(Center, 0, 0, 1680, 240);
        TimelineControllerUi = Panel(
                "TimelineControllerUi",
                Roles.At(Top, 0, -129, 1800, 120),
                Resume.At(Left, 36, 0, 210, 78),
                Timeline.At(Left, 300, 0, 1050, 60),
                SliderLabel.At(Left, 1374, 0, 160, 48),
                Finish.At(Right, 36, 0, 210, 78)
            )
            .At(Bottom, 0, 36, 1830, 126);
        // The rows are placed by hand: the teams end at 234 + 474 = 708 and the settings start at
        // 726, so a change of one height means moving what is below it.
        UiRoot = Group(
            "UiRoot",
            Image("Ground", Parts.Ground).At(Fill),
            Band("Title", "カットシーンビューアー", indent: 90).At(TopLeft, -51, 21, h: 90),
            loading.At(TopRight, 60, 48, h: 42),
            Across(18, CutType.WithSize(390, 72), CutName.WithSize(780, 72), Play.WithSize(270, 84), CacheClear.WithSize(300, 72))
                .At(Top, 0, 129, 1830, 90),
            MainTeam.At(Top, -462, 234, 900, 474),
            OpponentTeam.At(Top, 462, 234, 900, 474),
            Settings().At(Top, 0, 726, 1824, 330)
        );
        // Has to follow the assignments above. The gauge is switched on later, if there are assets
        // to download.
        TouchScreen.Object.IsActive = TimelineControllerUi.IsActive = LoadingCanvas.IsActive = false;
        return Group(
            "CutSceneViewer",
            ShootPerformer,
            GoalPerformer,
            TouchScreen.At(Fill),
            UiRoot,
            Group("Over", TimelineControllerUi, LoadingCanvas).With(new Canvas { Order = CanvasOrder.Panels })
        );
    }

    /// <summary>
    /// Thirteen settings in five columns make three rows: 5 × 342 + 4 × 12 = 1758 wide and 3 × 90 +
    /// 2 × 12 = 294 high, which fits the panel of 1824 × 330. A sixteenth setting would start a
    /// fourth row and need a higher panel.
    /// </summary>
    SceneObject Settings() =>
        Panel(
            "Settings",
            Grid(
                    5,
                    new(342, 90),
                    12,
                    Named("カメラ", Across(6, userSide.WithSize(159, 54), rivalSide.WithSize(159, 54))),
                    Named("会場", Across(6, bundle.WithSize(159, 54), noStadium.WithSize(159, 54))),
                    Named("会場の種類", Stadium.Object),
                    Named("ボール", Ball.Object),
                    Named("ユニフォーム", Uniform.Object),
                    Named("試合の結果", Result.Object),
                    Named("戦況", Situation.Object),
                    Named("連携", CooperationType.Object),
                    Named("連携レベル", CooperationLevel.Object),
                    Named("ハイタッチの声", RandomVoice.Object),
                    Named("パスを出す人", Passer.Object),
                    Named("受ける人", Receiver.Object),
                    Named("入場の返事", IntroReply.Object)
                )
                .At(Fill, 15, 9)
        );

    /// <summary>
    /// The name takes 30 and the control 57 of the cell's height of 90.
    /// </summary>
    static SceneObject Named(string name, SceneObject part) =>
        Group("Setting", Line("Name", name, Face.Small, Tone.Muted).At(TopLeft, 6, 0, 330, 30), part.At(Bottom, 0, 0, 342, 57));
}
