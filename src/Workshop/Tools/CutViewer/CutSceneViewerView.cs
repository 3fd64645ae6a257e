using Performances;
using QV.Loading;
using QV.Match;

namespace QV.Viewer.CutScene;

/// <summary>The viewer's panel, and what lies over the picture while a cut plays.</summary>
public sealed class CutSceneViewerView : SceneView
{
    /// <summary>The choices that stand for "as the cut has it".</summary>
    const string None = "設定なし";

    public readonly DropDown CutType = DropDown("CutType", [.. CutSceneViewerConstants.CUT_TYPE]),
        CutName = DropDown("CutName"),
        Stadium = DropDown("Stadium", "屋外", "体育館", "物語の体育館"),
        Ball = DropDown("Ball", "試合球", "物語の球"),
        Uniform = DropDown("UniformVariant", "1着目", "2着目"),
        RandomVoice = DropDown("RandomVoice", "ランダム", "1", "2", "3"),
        CooperationType = DropDown("CooperationType", None, "低", "中", "高"),
        CooperationLevel = DropDown("CooperationLevel"),
        Passer = DropDown("Passer"),
        Receiver = DropDown("Receiver"),
        Result = DropDown("Result", "負け", "引き分け", "勝ち"),
        Situation = DropDown("Situation", None, "優勢", "劣勢", "拮抗"),
        IntroReply = DropDown("IntroReply");
    public readonly ToggleGroup CameraSides = new(),
        Sources = new();
    readonly Toggle userSide,
        rivalSide,
        bundle,
        noStadium;
    public readonly CastPanel MainTeam = new("MainTeam", "味方"),
        OpponentTeam = new("OpponentTeam", "相手");
    public readonly QVButton Play = Button("Play", "再生", kind: Kind.Go),
        CacheClear = Button("CacheClear", "キャッシュクリア", textSize: 27),
        Resume = Button("Resume", "停止"),
        Finish = Button("Finish", "終わる");
    public readonly Slider Timeline = Slider("Timeline");
    public readonly Label SliderLabel = Line("SliderLabel", "", Face.Small);

    /// <summary>Who has which part in the cut; shown with the timeline.</summary>
    public readonly Label Roles = Line("Roles", "", Face.Small, Tone.Paper, TextAlign.Center);
    public readonly QVButton TouchScreen = Area("TouchScreen");
    public readonly LoadingGauge Gauge = new();
    public readonly ShootUIPerformer ShootPerformer = new();
    public readonly GoalPerformer GoalPerformer = new();
    readonly TextPlate loading = Tag("Loading", "読み込み中…", Tone.Coral);

    public CutSceneViewerView() =>
        (userSide, rivalSide, bundle, noStadium) = (
            Choice("UserSide", "味方側", CameraSides, isOn: true),
            Choice("OpponentSide", "相手側", CameraSides),
            Choice("AssetBundle", "あり", Sources, isOn: true),
            Choice("Empty", "なし", Sources)
        );

    /// <summary>The whole panel; hidden while a cut plays.</summary>
    public SceneObject UiRoot { get; private set; } = null!;
    public SceneObject TimelineControllerUi { get; private set; } = null!;

    /// <summary>The gauge of the download.</summary>
    public SceneObject LoadingCanvas { get; private set; } = null!;

    public bool IsLoading
    {
        set => loading.Object.IsActive = value;
    }

    protected override SceneObject Build()
    {
        (Roles.Outline, Roles.OutlineColor) = (3, Tone.Ink);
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

    static SceneObject Named(string name, SceneObject part) =>
        Group("Setting", Line("Name", name, Face.Small, Tone.Muted).At(TopLeft, 6, 0, 330, 30), part.At(Bottom, 0, 0, 342, 57));
}
