using QV.Match.Lottery;
using PlayList = System.Collections.Generic.List<QV.Match.Lottery.LotteryResultData>;

namespace QV.Match.CutScene;

// Which plays are shown before and after the cheer, and where the cheer falls.
public sealed partial class CutSceneDataManager
{
    const int JUDGE_CUT_STEP_1 = 5;
    const int JUDGE_CUT_STEP_2 = 10;
    const int JUDGE_CUT_STEP_3 = 15;
    const int JUDGE_2ON2_CUT_STEP_1 = 3;
    const int JUDGE_2ON2_CUT_STEP_2 = 5;

    /// <summary>The plays that are shown beside the last one of a run.</summary>
    const int Others = QVConstants.Match.InGame.HIGHLIGHT_MAX - 1;

    /// <summary>How many counted plays come before the cheer.</summary>
    public int PrevCheerHighlightCutNum { get; set; }

    public static PlayList GetNoKickOffResultDatas(IReadOnlyList<HalfLotteryResultData> halves) =>
        [.. halves.SelectMany(static half => half.CountedPlays())];

    /// <summary>Chooses the highlights before the cheer, by how the match ends, and with them the moment of the cheer.</summary>
    public PlayList CollectRawHalfHighlight(PlayList plays) =>
        (WinnerOf(plays[^1]), context.IsDoubles) switch
        {
            ({ } isUserSide, false) => DecidedLeague(plays, isUserSide),
            (null, false) => DrawnLeague(plays),
            ({ } isUserSide, true) => DecidedDoubles(plays, isUserSide),
            (null, true) => DrawnDoubles(plays),
        };

    static bool? WinnerOf(LotteryResultData play) =>
        play.UserGoalCount == play.RivalGoalCount ? null : play.UserGoalCount > play.RivalGoalCount;

    PlayList DecidedLeague(PlayList plays, bool isUserSide)
    {
        List<int> Goals(int from, int to) => GoalsAmong(plays, from, to).FindAll(place => plays[place].IsUserSideAction == isUserSide);
        if (Goals(0, JUDGE_CUT_STEP_1).Count >= 2)
            return Until(plays, JUDGE_CUT_STEP_1);
        if (Goals(JUDGE_CUT_STEP_1, JUDGE_CUT_STEP_2) is [_, var second, ..])
            return UntilGoal(plays, second);
        return Goals(JUDGE_CUT_STEP_2, JUDGE_CUT_STEP_3) is [var first, ..] ? UntilGoal(plays, first) : SomeUntil(plays, JUDGE_CUT_STEP_3);
    }

    PlayList DrawnLeague(PlayList plays)
    {
        if (WinnerOf(plays[JUDGE_CUT_STEP_1 - 1]) != null)
            return Until(plays, JUDGE_CUT_STEP_1);
        if (WinnerOf(plays[JUDGE_CUT_STEP_2 - 1]) != null && GoalsAmong(plays, JUDGE_CUT_STEP_1, JUDGE_CUT_STEP_2) is [var early, ..])
            return UntilGoal(plays, early);
        return GoalsAmong(plays, JUDGE_CUT_STEP_2, JUDGE_CUT_STEP_3) is [var late, ..]
            ? UntilGoal(plays, late)
            : SomeUntil(plays, JUDGE_CUT_STEP_3);
    }

    PlayList DecidedDoubles(PlayList plays, bool isUserSide)
    {
        var early = plays[JUDGE_2ON2_CUT_STEP_1 - 1];
        return (isUserSide ? early.UserGoalCount : early.RivalGoalCount) > 0
            ? Until(plays, JUDGE_2ON2_CUT_STEP_1)
            : SomeUntil(plays, JUDGE_2ON2_CUT_STEP_2);
    }

    PlayList DrawnDoubles(PlayList plays) =>
        GoalsAmong(plays, 0, JUDGE_2ON2_CUT_STEP_1) is [var first, ..]
            ? CreateHighlightData(Until(plays, JUDGE_2ON2_CUT_STEP_1), plays[first].IsUserSideAction)
            : SomeUntil(plays, JUDGE_2ON2_CUT_STEP_2);

    static List<int> GoalsAmong(PlayList plays, int from, int to) =>
        [.. Enumerable.Range(from, to - from).Where(place => plays[place].IsGoal)];

    /// <summary>The cheer comes after so many plays.</summary>
    PlayList Until(PlayList plays, int count) => plays.GetRange(0, PrevCheerHighlightCutNum = count);

    PlayList UntilGoal(PlayList plays, int goal) => CreateHighlightData(Until(plays, goal + 1), plays[goal].IsUserSideAction);

    /// <summary>The last play before the cheer, and four others by chance.</summary>
    PlayList SomeUntil(PlayList plays, int count) =>
        Until(plays, count)[..^1].GetRandom(Others, context.Dice.Plays).Append(plays[count - 1]).InOrder();

    /// <summary>The side's last goal and four plays of its build-up; where that is shorter, plays of the other side fill it.</summary>
    public PlayList CreateHighlightData(IEnumerable<LotteryResultData> target, bool isUserSide)
    {
        var plays = target.InOrder();
        int goal = plays.FindLastIndex(play => play.IsGoalOf(isUserSide));
        var own = Shown(plays[..goal], isUserSide);
        var kept =
            own.Count > Others
                ? own.GetRandom(Others, context.Dice.Plays)
                : own.Concat(Shown(plays, !isUserSide).GetRandom(Others - own.Count, context.Dice.Plays));
        return kept.Append(plays[goal]).InOrder();
    }

    static PlayList Shown(PlayList plays, bool isUserSide) =>
        plays.FindAll(play => play.IsUserSideAction == isUserSide && (play.IsShoot || play.IsActions));

    /// <summary>The last play of the match, and four others: the winner's first, shots before other actions. Makes no draw.</summary>
    public static PlayList LotteryHighlightAfter(PlayList plays)
    {
        var rest = plays[..^1];
        IEnumerable<LotteryResultData> Shots(bool isUserSide) => Shown(rest, isUserSide).Where(static play => play.IsShoot);
        IEnumerable<LotteryResultData> Actions(bool isUserSide) => Shown(rest, isUserSide).Where(static play => play.IsActions);
        PlayList ranked =
            rest.Count <= Others ? rest
            : WinnerOf(plays[^1]) is { } winner ? [.. Shots(winner), .. Actions(winner), .. Shown(rest, !winner)]
            : [.. Shots(true), .. Shots(false), .. Actions(true), .. Actions(false)];
        return ranked.Take(Others).Append(plays[^1]).InOrder();
    }
}
