using QV.AssetBundle;
using QV.CutScene;
using QV.Match.Cheer;
using QV.Match.CutScene;
using QV.Match.Skill;
using QV.Temporary;
using Tarnwick;
using MatchType = QV.Api.MatchType;

namespace QV.Match;

/// <summary>
/// The root of the scene "MatchResource", which stays loaded beside the loading, the match and its result. It builds the teams,
/// fixes the seeds, runs the simulation and holds what was loaded for the match.
/// </summary>
public sealed partial class MatchResourceAccesor : Component
{
    const string ObjectName = nameof(MatchResourceAccesor);
    MatchSimulation? simulation;

    /// <summary>Null while the scene is not loaded.</summary>
    public static MatchResourceAccesor? Instance =>
        App
            .Current.Scenes.Find(SceneConstants.MATCH_RESOURCE)
            ?.RootObjects.FirstOrDefault(static root => root.Name == ObjectName)
            ?.Get<MatchResourceAccesor>();

    static MatchVariables Variables => TemporaryVariable.Match;
    static MatchTeamManager Teams => MatchTeamManager.Instance;

    public CutScenePlayer CutScenePlayer { get; } = new();
    public CutSceneGeneratorManager CutSceneGeneratorManager => CutScenePlayer.GeneratorManager;
    public SceneAssetManager SceneAssetManager { get; } = new();
    public CashCutSceneData CashCutSceneData { get; } = new();
    public MatchContext Context { get; private set; } = null!;
    public UDeckDO? SelectedDeckDo { get; private set; }
    public UEventDoublesDeckDO? SelectedEventDoublesDeckDo { get; private set; }
    public LeagueTargetVO? BattleTargetDo { get; private set; }

    public MatchSimulation Simulation => simulation ?? throw new InvalidOperationException("The match is not prepared yet");
    public MatchLotteryManager LotteryManager => Simulation.LotteryManager;
    public CutSceneDataManager CutSceneDataManager => Simulation.CutSceneDataManager;
    public TensionData TensionData => Simulation.TensionData;
    public CardSkillManager CardSkillManager => Simulation.CardSkillManager;
    public int LotterySeed => Simulation.LotterySeed;
    public int SecondHalfLotterySeed => Simulation.SecondHalfLotterySeed;
    public bool IsLotteryDoHighTouch => Simulation.IsLotteryDoHighTouch;

    /// <summary>The scene's root object.</summary>
    public static SceneObject Create()
    {
        var accessor = new MatchResourceAccesor();
        var root = new SceneObject(ObjectName, accessor.SceneAssetManager, accessor.loadedAssetBundleChecker, accessor);
        root.AddChild(accessor.CutScenePlayer.Open());
        return root;
    }

    protected override void OnCreated()
    {
        SceneAssetManager.Initialize(AssetManager.Instance.AssetBundleManager!);
        CutScenePlayer.CutCache = CashCutSceneData;
        CutScenePlayer.GoesOnWhenHeld = true;
        Context = new(DatabaseManager.Instance, Variables.MatchType)
        {
            DoublesEventId = TemporaryVariable.EventDoubles.EventId,
            StoryEventId =
                QVConstants.Event.GetInSessionEvents().FirstOrDefault(static row => (EventKind)row.EventType == EventKind.Story)?.Id ?? 0,
        };
        if (Variables.LeagueMatchResumeDo is { } resume)
            CreateTeamDataFromResumeData(resume);
        else
            CreateTeamData(SceneTransitioner.Instance.CurrentScene?.Args);
    }

    void CreateTeamData(SceneArgs? args)
    {
        if (Context.IsDoubles && args is DoublesMatchArgs { Deck: not null } pair)
            CreateTeams(null, pair.Deck, pair.Cooperation, pair.Assist, pair.Target, isClassUp: false);
        else if (!Context.IsDoubles && args is LeagueMatchArgs { Deck: not null } league)
            CreateTeams(league.Deck, null, league.Cooperation, league.Assist, league.Target, league.IsClassUp);
    }

    /// <summary>
    /// Builds the teams of a resumed match. Class and points from before the match decide whether it is a class-up battle, since
    /// a settled match has changed them already.
    /// </summary>
    void CreateTeamDataFromResumeData(LeagueResumeCheckDO resume)
    {
        var (deck, pair) = Context.IsDoubles ? (null, resume.EventDoublesDeck) : (resume.UDeckDo, (UEventDoublesDeckDO?)null);
        var before = resume.BeforeUserDataDo?.UserData ?? ProxyBase.User!;
        CreateTeams(
            deck,
            pair,
            DeckUtility.GetCombinationLvList(deck?.StartingMemberCardIdList ?? pair!.StartingMemberCardIdList),
            resume.SelectAssistInfoDo,
            resume.SelectBattleTargetDo,
            Context.Tables.IsClassUpBattle(before.LeagueClassId, before.LeaguePoint)
        );
    }

    void CreateTeams(
        UDeckDO? deck,
        UEventDoublesDeckDO? pair,
        Dictionary<int, Dictionary<int, int>>? cooperation,
        AssistResponseVO? assist,
        LeagueTargetVO? target,
        bool isClassUp
    )
    {
        SelectedDeckDo = deck;
        SelectedEventDoublesDeckDo = pair;
        BattleTargetDo = target;
        if (deck != null)
            Teams.UserTeam.Initialize(Context, ProxyBase.Data!, deck);
        else
            Teams.EventDoublesUserTeam.Initialize(Context, ProxyBase.Data!, pair!);
        var user = Teams.GetUserTeam();
        user.SetCooperation(cooperation ?? []);
        user.SetAssistCardInfo(assist?.captain_card_info);
        if (target != null)
            Teams.GetRivalTeam().Initialize(Context, target, user, isClassUp);
    }

    /// <summary>Takes the opponent that the server has confirmed.</summary>
    public void SetOpponentTeamData(LeagueTargetVO target) => Teams.GetRivalTeam().SetBattleStartTarget(BattleTargetDo = target);

    /// <summary>Simulates the whole match. A new one takes its seeds from the clock, a resumed one from the server.</summary>
    public void PrepareMatchInstance(bool isTutorial, int? fixedSeed = null)
    {
        var resume = Variables.LeagueMatchResumeDo;
        int seed = resume?.LotterySeed ?? fixedSeed ?? App.Current.LocalTime.GetLocalNow().Millisecond;
        simulation = new(
            Context,
            Teams.GetUserTeam(),
            Teams.GetRivalTeam(),
            seed,
            resume?.SecondHalfLotterySeed ?? MatchSimulation.NextSeed(seed)
        );
        simulation.Play(isTutorial);
        MatchDataManager.CreateInstance().Initialize(CutScenePlayer, LotteryManager);
        var cheer = resume?.CheerInfo;
        if (cheer != null && EndsInHighTouch(cheer))
            Variables.IsMatchSkip = false;
        if (isTutorial && !Variables.IsMatchSkip)
            CutSceneDataManager.CreateTutorialCutSceneData(LotteryManager.LotteryMatchData);
        else if (!isTutorial && (!Variables.IsMatchSkip || cheer != null))
            CutSceneDataManager.CreateCutSceneData(LotteryManager.LotteryMatchData);
    }

    /// <summary>The high touch needs the 3D people, so such a match is loaded whole even when its plays are skipped.</summary>
    bool EndsInHighTouch(LeagueResumeCheerInfoVO cheer) =>
        !Context.IsDoubles
        && IsLotteryDoHighTouch
        && cheer.is_cheering_max
        && cheer.user_score > cheer.target_score
        && Context.Tables.CardMasterTable.FindById(cheer.card_id) != null;

    /// <param name="matchType">Null for the current match.</param>
    public static int GetBenchMemberMax(MatchType? matchType = null) =>
        (matchType ?? Variables.MatchType) == MatchType.LEAGUE
            ? QVConstants.Match.InGame.TEAM_BENCH_MAX
            : QVConstants.Match.InGame.EVENT_TEAM_BENCH_MAX;

    /// <summary>The steps that the loading gauge counts: each player, the ball and the stadium.</summary>
    public int GetTotalObject() => Variables.IsMatchSkip ? 1 : Teams.GetUserMemberList().Count + Teams.GetRivalMemberList().Count + 2;
}
