/*
 * Builds a test scene from the locker room, three small figures that sway, and a stopwatch.
 * DebugStaging creates one SampleData and shares it between two components, which load the
 * characters on their own after they start and fill the room and the row. Its Initialize waits for
 * neither of them, so the scene can fade in before the characters appear. The view supplies the
 * objects that these components move, fill or write to, so it has to be built first.
 */
using Performances;

namespace QV.Tools;

/// <summary>Fills the locker room in its scene with sample characters. Without a locker room it only loads them.</summary>
public sealed class DebugLockerRoomStart : Component
{
    public required SampleData SampleData { get; init; }
    public LockerRoom? LockerRoom { get; private set; }

    protected override void OnStarted() => Run(Fill);

    async Task Fill(CancellationToken token)
    {
        // Looked up once, before the first await, so a room that is added later is not noticed.
        LockerRoom = App.Current.Scenes.Find<LockerRoom>();
        var people = await SampleData.GetCharacterSkeletonDataListAsync(token);
        if (LockerRoom == null)
            return;
        // The characters may arrive before the room has finished its own loading, and they can be
        // placed only after both.
        await LockerRoom.Loading;
        LockerRoom.InitializeCharacter(people);
    }
}

/// <summary>Fills a row of small figures with sample characters.</summary>
public sealed class DebugUiCharacterPresenter : Component
{
    public required SampleData SampleData { get; init; }
    public required UiCharacterPresenter UiCharacterPresenter { get; init; }
    /// <summary>
    /// Turns true only after the characters have loaded and the row has been initialized. It stays
    /// false if the load fails or is cancelled.
    /// </summary>
    public bool IsInit { get; private set; }

    protected override void OnStarted() =>
        Run(async token =>
        {
            UiCharacterPresenter.Initialize(await SampleData.GetCharacterSkeletonDataListAsync(token));
            IsInit = true;
        });
}

/// <summary>Moves an object to the side and back while it is shown.</summary>
public sealed class DebugCameraMotion : PerformerBase
{
    /// <summary>
    /// The node that moves sideways. Its children move along, and no camera is involved.
    /// </summary>
    public required INode Trans { get; init; }
    public Do<float> DoMoveIn { get; init; } = new(1, 0.6f);
    public Do<float> DoMoveOut { get; init; } = new(0, 0.6f);

    /// <summary>-1 repeats without end.</summary>
    public int Loop { get; init; } = -1;

    /// <summary>
    /// Moves the local X to the value of DoMoveIn, then to that of DoMoveOut, and repeats this path
    /// back and forth. With 30 and the default 0, it goes to 30 and returns to 0, at 0.6 seconds
    /// for each way.
    /// </summary>
    protected override void OnStarted() =>
        MainSequence = Tween
            .Sequence()
            .Append(GoLocalMoveX(Trans, DoMoveIn))
            .Append(GoLocalMoveX(Trans, DoMoveOut))
            .Loop(Loop, Repeat.BackAndForth)
            .Start();
}

/// <summary>The buttons of the stopwatch, and a place for the small figures in front of the room.</summary>
public sealed class DebugStagingView : SceneView
{
    public readonly QVButton CountStart = Button("CountStart", "はかる");
    public readonly QVButton CountSplitStop = Button("CountSplitStop", "区切り");
    public readonly QVButton CountStop = Button("CountStop", "止める");
    public readonly Label Timer = Shout("Timer", "", Face.Lead);
    public readonly Label Split = Shout("Split", "", Face.Lead);
    /// <summary>
    /// Three places centred on the middle: (i - 1) * 210 gives X = -210, 0 and 210.
    /// </summary>
    public readonly UiCharacterPresenter People = Make(
        "People",
        new UiCharacterPresenter
        {
            Settings =
            [
                .. Enumerable
                    .Range(0, 3)
                    .Select(static i => new UiCharacterPresenter.CharacterSettings(
                        $"Place{i}",
                        new((i - 1) * 210, 0),
                        0.6f,
                        SkinDirection.LL
                    )),
            ],
        }
    );

    protected override SceneObject Build() =>
        Group(
            "DebugStaging",
            LockerRoom.MakeScene().At(Fill),
            Group(
                    "Over",
                    Timer.At(TopLeft, 60, 36, 480, 54),
                    Split.At(TopLeft, 60, 96, 480, 54),
                    Panel("Row", Group("Middle", Group("Sway", People.At(Bottom, 0, 36, 1, 1)))).At(BottomRight, 60, 48, 690, 330),
                    Across(18, CountStart.WithSize(210, 84), CountSplitStop.WithSize(210, 84), CountStop.WithSize(210, 84))
                        .At(BottomLeft, 60, 48, 690, 96)
                )
                .With(new Canvas { Order = 10 })
        );
}

/// <summary>For developers: the locker room, a row of small figures, a repeated motion and a stopwatch, without the game's screens.</summary>
public sealed class DebugStaging(DebugStagingView view) : QVSceneBase
{
    protected override Task Initialize()
    {
        var samples = new SampleData(SceneAssetManager!);
        Object.Add(new DebugLockerRoomStart { SampleData = samples });
        Object.Add(new DebugUiCharacterPresenter { SampleData = samples, UiCharacterPresenter = view.People });
        // The parent is the "Sway" group from the view. Moving it leaves the position of the row
        // itself untouched. The parent exists only once the view has been built.
        Object.Add(new DebugCameraMotion { Trans = view.People.Object.Parent!, DoMoveIn = new(30, 0.6f) });
        var timer = Object.Add(new DebugTimer { Text = view.Timer, TextStop = view.Split });
        OnTap(view.CountStart, timer.CountStart);
        OnTap(view.CountSplitStop, timer.CountSplitStop);
        OnTap(view.CountStop, timer.CountStop);
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        return Task.CompletedTask;
    }
}
