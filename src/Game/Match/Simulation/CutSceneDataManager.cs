using System.Globalization;
using QV.Api;
using QV.CutScene;
using QV.Match.Lottery;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.CutScene;

/// <summary>Chooses the highlights of a match and makes the cut scenes that show them.</summary>
public sealed partial class CutSceneDataManager(MatchContext context, IMatchTeam userTeam, IMatchTeam rivalTeam)
{
    /// <summary>The plays that the tutorial shows of each half.</summary>
    static readonly int[] FIRST_HALF_CUT_INDEX = [0, 2, 8, 9];
    static readonly int[] SECOND_HALF_CUT_INDEX = [2, 8, 9];

    /// <summary>The highlights before and after the cheer, which need not fall at half time.</summary>
    public IReadOnlyList<CutSceneData> FirstHalfCutSceneDataList { get; private set; } = [];
    public IReadOnlyList<CutSceneData> SecondHalfCutSceneDataList { get; private set; } = [];

    public void CreateCutSceneData(IReadOnlyList<HalfLotteryResultData> halves)
    {
        var plays = GetNoKickOffResultDatas(halves);
        CreatePrevCutSceneData(plays);
        CreateAfterCutSceneData(plays[PrevCheerHighlightCutNum..]);
    }

    public void CreatePrevCutSceneData(List<LotteryResultData> plays) => FirstHalfCutSceneDataList = Stage(CollectRawHalfHighlight(plays));

    public void CreateAfterCutSceneData(List<LotteryResultData> plays) => SecondHalfCutSceneDataList = Stage(LotteryHighlightAfter(plays));

    /// <summary>Draws all highlight rows first, then the main characters of each cut scene.</summary>
    List<CutSceneData> Stage(List<LotteryResultData> chosen)
    {
        var dice = context.Dice.Staging;
        var cuts = new List<CutSceneData>();
        foreach (var play in chosen)
        {
            if (play.CutSceneResultType == CutSceneResultType.None)
                play.CutSceneResultType = CutSceneResultType.SUCCESS;
            Add(cuts, HighlightsOf(play).RandomElementAt(dice), play);
        }
        foreach (var cut in cuts)
            AssignCutSceneMember(cut, team => team.FieldPlayers.RandomElementAt(dice));
        return cuts;
    }

    CHighlightMaster[] HighlightsOf(LotteryResultData play) =>
        [
            .. context.Tables.CHighlightMasterTable.Rows.Where(row =>
                row.HightlightType != 0
                && row.HightlightType == (int)play.TechniqueCutType
                && row.ResultType == (int)play.CutSceneResultType
                && context.Suits(row.UseType)
            ),
        ];

    /// <summary>A play that no row can show is left out.</summary>
    static void Add(List<CutSceneData> cuts, CHighlightMaster? row, LotteryResultData play)
    {
        if (row != null)
            cuts.Add(new(row, play));
        else
            App.Current.Log.WarnOnce($"No highlight shows a {play.TechniqueCutType} that ends as {play.CutSceneResultType}");
    }

    /// <param name="mainOf">Chooses a side's main character. A shot shows its own shooter and goalkeeper.</param>
    void AssignCutSceneMember(CutSceneData cut, Func<IMatchTeam, BasePlayerData?> mainOf)
    {
        var (action, block) = cut.IsUserSide ? (userTeam, rivalTeam) : (rivalTeam, userTeam);
        var play = cut.ResultData!;
        // The first play after a cheer can be a shot by the goalkeeper. Panel and goal display name him, so the cut shows him too.
        cut.IsMainOnPitch = play.IsShoot;
        cut.FillActionMember(action.StartingMembers, play.IsShoot ? play.ActionChara : mainOf(action), context.Dice.Staging);
        cut.FillBlockMember(block.StartingMembers, play.IsShoot ? play.BlockChara : mainOf(block), context.Dice.Staging);
    }

    public void CreateTutorialCutSceneData(IReadOnlyList<HalfLotteryResultData> halves)
    {
        FirstHalfCutSceneDataList = StageTutorial(halves[0], "MATCH_TUTORIAL_CUTGROUP_IDS_FIRSTHALF", FIRST_HALF_CUT_INDEX);
        SecondHalfCutSceneDataList = StageTutorial(halves[1], "MATCH_TUTORIAL_CUTGROUP_IDS_SECONDHALF", SECOND_HALF_CUT_INDEX);
    }

    /// <summary>A setting names one cut group for each play of the half. The field players take turns as main characters.</summary>
    List<CutSceneData> StageTutorial(HalfLotteryResultData half, string setting, int[] places)
    {
        string[] groups = (context.Tables.Setting(setting) ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries);
        var cuts = new List<CutSceneData>();
        foreach (int place in places)
        {
            int group = int.Parse(groups[place], CultureInfo.InvariantCulture);
            Add(
                cuts,
                context.Tables.CHighlightMasterTable.Rows.FirstOrDefault(row => row.TechniqueCutGroupId == group),
                half.HalfData[place]
            );
        }
        foreach (var (turn, cut) in cuts.Index())
            AssignCutSceneMember(cut, team => team.StartingMembers[turn % (team.StartingMembers.Count - 1)]);
        return cuts;
    }

    /// <summary>The highlights that the match scene has loaded: before the cheer for the first half, after it for the second.</summary>
    public static List<CutSceneData> GetHighlightByProgress(CashCutSceneData cache, Progress progress) =>
        cache.GetCutSceneDataList(MatchState.MatchDuring, (int)progress)?.ConvertAll(static source => source.GetCutSceneData()) ?? [];
}
