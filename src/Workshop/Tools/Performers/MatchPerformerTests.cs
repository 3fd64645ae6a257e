/*
 * Gives five displays of the match a test scene each. MakeView names the buttons and Operations
 * holds what they run; PerformerTest pairs the two by position, initializes the display and plays
 * an operation on each tap. An empty end text keeps the log silent. Scenes that need more
 * preparation do it in Initialize before they call the base method, which connects the buttons.
 */
using QV.Match;

namespace QV.Tools;

public sealed class MatchJudgeTestPresenter(PerformerTestView<MatchJudgePerformer> view) : PerformerTest<MatchJudgePerformer>(view)
{
    public static PerformerTestView<MatchJudgePerformer> MakeView() => new(new(), "Win", "Lose", "Draw", "End");

    /// <summary>
    /// Keep this order equal to the captions in MakeView: the base class pairs them with Zip, which
    /// drops whatever has no partner. The points agree with each verdict, for example 2 to 1 for
    /// the win and 1 to 2 for the loss.
    /// </summary>
    protected override (Func<Task> Run, string Done)[] Operations =>
        [
            (() => Run(2, 1, Performer.RunWin), "WIN 再生完了"),
            (() => Run(1, 2, Performer.RunLose), "LOSE 再生完了"),
            (() => Run(1, 1, Performer.RunDraw), "DRAW 再生完了"),
            (Performer.End, "End 再生完了"),
        ];

    protected override async Task Initialize()
    {
        var match = new RehearsalMatch(Api.MatchType.LEAGUE);
        // The teams are set before the base method connects the buttons, so no tap can start a
        // verdict without them.
        Performer.SetTeams(match.User, match.Rival);
        await base.Initialize();
    }

    /// <summary>
    /// Sets the points anew before each verdict, so the buttons work in any order. The verdict's
    /// own task is returned, so the end message waits until the display has finished.
    /// </summary>
    Task Run(int userPoint, int rivalPoint, Func<Task> verdict)
    {
        Performer.Init(userPoint, rivalPoint);
        return verdict();
    }
}

public sealed class MatchPinchTestPresenter(PerformerTestView<MatchPinchPerformer> view) : PerformerTest<MatchPinchPerformer>(view)
{
    public static PerformerTestView<MatchPinchPerformer> MakeView() => new(new(), "Begin", "End");

    protected override (Func<Task> Run, string Done)[] Operations => [(Performer.Begin, ""), (Performer.End, "")];
}

/// <param name="IsHighlight">Marks the notices as those of a highlight.</param>
public sealed record MatchTimerTestArgs(bool IsHighlight = true) : SceneArgs;

public sealed class MatchTimerTestPresenter(PerformerTestView<MatchTimerPerformer> view) : PerformerTest<MatchTimerPerformer>(view)
{
    const int FirstLimit = 10;
    const int SecondLimit = 20;
    bool isHighlight;

    public static PerformerTestView<MatchTimerPerformer> MakeView() => new(new(), "Start", "End", "FirstHalf", "SecondHalf");

    protected override Task Initialize()
    {
        // Read before the buttons are connected. The operations look at the field when they are
        // tapped, not when the list is made.
        isHighlight = ArgsAs<MatchTimerTestArgs>().IsHighlight;
        return base.Initialize();
    }

    protected override (Func<Task> Run, string Done)[] Operations =>
        [
            (Performer.Run_Start, ""),
            (Performer.Run_End, ""),
            (() => Performer.Run_FirstHalf(FirstLimit, isHighlight), ""),
            (() => Performer.Run_SecondHalf(SecondLimit, isHighlight), ""),
        ];
}

public sealed class MatchUserPointTestPresenter(PerformerTestView<MatchUserPointPerformer> view)
    : PerformerTest<MatchUserPointPerformer>(view)
{
    /// <summary>The number is shown on a plate, as on the score board.</summary>
    public static PerformerTestView<MatchUserPointPerformer> MakeView()
    {
        // The label is created here because the performer's constructor and the board need the
        // same one. The board then goes to the view as the place, so the view shows plate, number
        // and performer together.
        var score = Label("Score", "0", Face.Score, align: TextAlign.Center);
        var performer = new MatchUserPointPerformer(score);
        return new(performer, Panel("Board", score.At(Edge.Fill), performer).At(Edge.Center, 0, 60, 192, 138), "Run");
    }

    protected override (Func<Task> Run, string Done)[] Operations => [(() => Performer.Run(0), "Run 再生完了")];

    protected override Task Initialize()
    {
        // Writes a line whenever the performer raises this event, so the log shows at which moment
        // of the run it comes.
        On(Performer.OnSettableNum, static () => App.Current.Log.Info("数字変更"));
        return base.Initialize();
    }
}

public sealed class GoalTestPresenter(PerformerTestView<GoalPerformer> view) : PerformerTest<GoalPerformer>(view)
{
    public static PerformerTestView<GoalPerformer> MakeView() => new(new(), "Run");

    protected override (Func<Task> Run, string Done)[] Operations => [(() => Performer.Run(scorer: null, isUserSide: true), "")];
}
