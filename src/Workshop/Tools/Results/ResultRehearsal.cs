using QV.CutScene;
using QV.MatchResult;
using QV.Temporary;
using MatchType = QV.Api.MatchType;

namespace QV.Tools;

public enum ResultSample
{
    Won,
    Lost,
    Drawn,
    TwoOnTwo,
    RankUp,
    ClassUpBattle,
    ClassUp,
    TopClass,
    TrustMax,
    HighTouch,
    GroupHighTouch,

    /// <summary>A new rank, a new class and a new story.</summary>
    AllAtOnce,

    /// <summary>The player has no room for rewards.</summary>
    FullBag,
}

public sealed record ResultSampleArgs(ResultSample Sample = ResultSample.Won) : SceneArgs;

/// <summary>
/// Replaces the match when the result screen is opened directly. It starts a real match on the server with the first deck and a fixed
/// score, so the result screen shows the server's real answer.
/// </summary>
public sealed class ResultRehearsal(ResultSample sample) : IFinishedMatch
{
    public sealed class Hooks
    {
        public static Hooks Current => App.Current.Single<Hooks>();

        /// <summary>Changes the player on the server to just below the limit that a sample shows. This is only possible for the veteran.</summary>
        public Func<ResultSample, Task> Prepare { get; set; } = static _ => Task.CompletedTask;
    }

    const int DeckNumber = 1;
    const int BallId = 50;

    bool IsIn3D => sample is ResultSample.HighTouch or ResultSample.GroupHighTouch;

    public (int User, int Rival) Score =>
        sample switch
        {
            ResultSample.Lost => (1, 2),
            ResultSample.Drawn => (2, 2),
            _ => (3, 1),
        };
    public SkipFlags SkipFlags => 0;
    public ResultDeck Deck { get; private set; } = null!;
    public IReadOnlyList<ICutSceneMember> StartingMembers { get; private set; } = [];
    public ICutSceneMember? CheerCharacter => IsIn3D ? StartingMembers[0] : null;
    public bool IsLotteryDoHighTouch => true;
    public bool IsRushInHighTouch => IsIn3D;
    public bool HasReplay => false;
    public CutScenePlayer CutScenePlayer { get; } = new();
    public bool IsOnReadyCutNoResetExpression { get; set; }

    public void StopReplay() => CutScenePlayer.Stop();

    public Task ShowAppearStarPlayer() => Task.CompletedTask;

    public async Task<bool> WaitForRequests(MatchResultManager scene)
    {
        await SetUp(scene);
        var assists = (await MatchAssistSelectProxy.Instance.MatchAssistSelectRequest(scene.Lifetime)).Demand();
        // For another player who is not followed yet, the result offers to follow him.
        var assist = assists.FirstOrDefault(static lender => lender is { friend_status: (int)Relation.None, id: ['u', ..] }) ?? assists[0];
        await (sample == ResultSample.TwoOnTwo ? StartDoubles(assist, scene.Lifetime) : StartLeague(assist, scene.Lifetime));
        return true;
    }

    /// <summary>Prepares the player and, for a high touch, the characters and the stadium.</summary>
    public async Task SetUp(QVSceneBase scene)
    {
        await Hooks.Current.Prepare(sample);
        // The server may have removed rows.
        ProxyBase.ResetUserGetDO();
        (await UserProxy.Instance.UserGet(scene.Lifetime)).Demand();
        Deck = new(DeckUtility.GetDeckInfo(DeckNumber)!);
        StartingMembers =
        [
            .. Deck.CardIds.Select(
                static (id, i) => new SimpleCutSceneMember(DatabaseManager.Instance.CardMasterTable.FindById(id), false, i == 0)
            ),
        ];
        scene.Object.Scene!.Add(CutScenePlayer.Open());
        CutScenePlayer.PlayingScene = scene;
        if (!IsIn3D)
            return;
        var generator = CutScenePlayer.GeneratorManager;
        var assets = scene.SceneAssetManager!;
        int leagueType = LeagueClassInfo.GetLeagueClassMaster(ProxyBase.User!.LeagueClassId)!.Type;
        await generator.InitializePreloadInstances(BallId, leagueType, [StartingMembers[0]], assets);
        var stadium = await assets.LoadSceneImmediatelyAsync(
            AssetDataLoad.GetMatchStadiumScenePath(leagueType),
            LoadMode.Additive,
            scene.Lifetime
        );
        var scenes = App.Current.Scenes;
        scene.Lifetime.Register(() => scenes.Unload(stadium!).Forget());
        generator.StadiumObject = stadium!.RootObjects[0];
        await generator.Stadium!.Painted;
    }

    async Task StartLeague(AssistResponseVO assist, CancellationToken token)
    {
        TemporaryVariable.Match.MatchType = MatchType.LEAGUE;
        var rivals = (await MatchBattleSelectProxy.Instance.MatchBattleSelect(token)).Demand();
        var start = new MatchBattleStartRequestVO
        {
            deck_number = DeckNumber,
            target_grade = rivals[^1].target_grade,
            assist_id = assist.id!,
            consume_mp_mode = 1,
        };
        (await MatchBattleSelectProxy.Instance.MatchBattleStart(start, token)).Demand();
    }

    async Task StartDoubles(AssistResponseVO assist, CancellationToken token)
    {
        TemporaryVariable.Match.MatchType = MatchType.EVENT_DOUBLES;
        TemporaryVariable.EventDoubles.EventId = QVConstants
            .Event.GetInSessionEvents()
            .First(static row => (EventKind)row.EventType == EventKind.Doubles)
            .Id;
        var edit = new EventDoublesDeckEditRequestVO
        {
            number = DeckNumber,
            name = Deck.Name,
            starting_card_ids = [.. Deck.CardIds.Take(QVConstants.Match.InGame.EVENT_TEAM_MEMBER_MAX)],
        };
        (await EventDoublesDeckProxy.Instance.EventDoublesDeckEdit(edit, token)).Demand();
        Deck = new(DeckUtility.GetEventDoublesDeckInfo(DeckNumber)!);
        (await EventDoublesBattleSelectProxy.Instance.EventDoublesBattleSelect(token)).Demand();
        var start = new EventDoublesBattleStartRequestVO
        {
            npc_type = 1,
            deck_number = DeckNumber,
            mp_mode = 1,
            assist_id = assist.id!,
        };
        (await EventDoublesBattleSelectProxy.Instance.EventDoublesBattleStart(start, token)).Demand();
    }
}
