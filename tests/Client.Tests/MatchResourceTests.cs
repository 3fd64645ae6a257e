/*
 * Prepares matches without playing them and checks their cuts, people, stadium and motions.
 * Prepare loads the resource scene and returns its accessor, LoadAll fetches everything the match
 * needs, and Cheered turns the cuts after a cheer into comparable text. The two tests of resuming
 * start the match on the server with the client's seeds, tear it down, prepare it again from the
 * server's answer and compare the texts. The tutorial test instead checks a fixed list of cuts and
 * those that replace it.
 */
using QV;
using QV.CutScene;
using QV.Match;
using QV.Proxy;
using QV.Temporary;
using QV.UI;
using QV.Utility;
using Tollbeck;
using MatchType = QV.Api.MatchType;

namespace Client.Tests;

public sealed class MatchResourceTests : IDisposable
{
    /// <summary>
    /// The test framework creates the class anew for each test, so each has its own session,
    /// already at home when Prepare needs a current scene.
    /// </summary>
    readonly Journey game = Journey.Veteran("Home");

    public MatchResourceTests() => game.See("Home");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Takes the first assist that the server offers; the list must not be empty.
    /// </summary>
    AssistResponseVO Assist() => game.Await(MatchAssistSelectProxy.Instance.MatchAssistSelectRequest(default)).Value!.First();

    /// <summary>
    /// The args are kept with the current scene before the resource scene loads, and the accessor's
    /// Instance is read only after that. Without args the match is prepared from what the resume
    /// check left in TemporaryVariable.
    /// </summary>
    MatchResourceAccesor Prepare(SceneArgs? args = null, bool isTutorial = false)
    {
        Navigation.KeepArgs((SceneBase)SceneTransitioner.Instance.CurrentScene!, args);
        game.Await(game.App.Scenes.Load(SceneConstants.MATCH_RESOURCE));
        var match = MatchResourceAccesor.Instance!;
        match.PrepareMatchInstance(isTutorial);
        return match;
    }

    /// <summary>
    /// Makes all objects, then the stadium, then every motion of every cut. The callback counts the
    /// objects made, which must be at least the people on the pitch and at most the announced
    /// total.
    /// </summary>
    void LoadAll(MatchResourceAccesor match, int people)
    {
        int made = 0;
        game.Await(match.PrepareMatchObject(() => made++));
        game.Await(match.LoadStadiumScene(match.CutSceneGeneratorManager.LeagueType));
        Assert.InRange(made, people, match.GetTotalObject());
        // The stadium is loaded but must stay hidden at this stage.
        Assert.False(match.CutSceneGeneratorManager.StadiumObject!.IsActive);
        foreach (var motion in Cuts(match).SelectMany(static cut => cut.CutMotions))
            Assert.NotNull(game.Await(match.CutScenePlayer.LoadCutMotion(motion, addRefCountFlag: true)).Controller);
    }

    /// <summary>
    /// Reads both lists anew at each enumeration, so after a cheer it gives the new cuts.
    /// </summary>
    static IEnumerable<CutSceneData> Cuts(MatchResourceAccesor match) =>
        match.CutSceneDataManager.FirstHalfCutSceneDataList.Concat(match.CutSceneDataManager.SecondHalfCutSceneDataList);

    /// <summary>
    /// Changes the match: the plays are drawn again with the special skill, and the cuts are made
    /// anew from them. The text holds ids, turn, people, score and tension, so that two separately
    /// prepared matches can be compared.
    /// </summary>
    static List<string> Cheered(MatchResourceAccesor match)
    {
        match.CutSceneDataManager.CreateAfterCutSceneData(match.Simulation.Redraw(new(true, 0, 1), isActivateSpecialSkill: true));
        return
        [
            .. Cuts(match)
                .Select(static cut =>
                    $"{cut.UniqueId} {cut.Turn} {cut.ActionMainChara.CardId} {cut.BlockMainChara.CardId} {cut.BlockMainChara.UniformId} {cut.ResultData!.UserGoalCount}:{cut.ResultData!.RivalGoalCount} {cut.ResultData!.TensionPoint}"
                ),
        ];
    }

    /// <summary>
    /// Takes the texts first, because the match is gone afterwards. The first match is then torn
    /// down and its accessor must be null, so that Prepare works on a new one, fed by the server's
    /// resume data.
    /// </summary>
    void AssertThatItResumesAlike(MatchResourceAccesor first)
    {
        var shown = Cheered(first);
        // Keeps the comparison from passing on two empty lists.
        Assert.InRange(shown.Count, 2, 10);
        first.UnloadSceneAssetBundle();
        MatchTeamManager.OnDestroy();
        game.Await(game.App.Scenes.Unload(SceneConstants.MATCH_RESOURCE));
        Assert.Null(MatchResourceAccesor.Instance);

        TemporaryVariable.Match.LeagueMatchResumeDo = game.Await(LeagueResumeCheckProxy.Instance.LeagueResumeCheck(default)).Value;
        Assert.Equal(shown, Cheered(Prepare()));
    }

    LeagueMatchArgs League()
    {
        var deck = DeckUtility.GetDeckInfo(1)!;
        var rival = game.Await(MatchBattleSelectProxy.Instance.MatchBattleSelect(default)).Value!.First();
        return new(deck, DeckUtility.GetCombinationLvList(deck), Assist(), Target: rival);
    }

    [Fact]
    public void A_match_is_prepared_with_its_stadium_and_cuts_and_resumes_from_the_servers_seeds()
    {
        var args = League();
        var match = Prepare(args);
        LoadAll(match, people: 10);
        // The client has already drawn with these seeds. The server must be given the same ones,
        // or the resumed match would show other cuts.
        var start = new MatchBattleStartRequestVO
        {
            deck_number = 1,
            target_grade = args.Target!.target_grade,
            assist_id = args.Assist!.id!,
            consume_mp_mode = 1,
            lottery_seed = match.LotterySeed,
            second_half_lottery_seed = match.SecondHalfLotterySeed,
        };
        Assert.True(game.Await(MatchBattleSelectProxy.Instance.MatchBattleStart(start, default)).IsOk);
        AssertThatItResumesAlike(match);
    }

    [Fact]
    public void A_two_on_two_match_is_prepared_and_resumes_from_its_one_seed()
    {
        // Type and event are set before the deck, the rival and the match are asked for, as a
        // league match is prepared otherwise.
        TemporaryVariable.Match.MatchType = MatchType.EVENT_DOUBLES;
        TemporaryVariable.EventDoubles.EventId = 3;
        var cards = DeckUtility.GetDeckInfo(1)!.StartingMemberCardIdList;
        // The pair is made from the first three starters of the usual deck: two play and the third
        // sits on the bench.
        var edit = new EventDoublesDeckEditRequestVO
        {
            number = 1,
            name = "二人",
            starting_card_ids = [.. cards[..2]],
            bench_card_ids = [cards[2]],
        };
        game.Await(EventDoublesDeckProxy.Instance.EventDoublesDeckEdit(edit, default));
        var deck = DeckUtility.GetEventDoublesDeckInfo(1)!;
        var rival = game.Await(EventDoublesBattleSelectProxy.Instance.EventDoublesBattleSelect(default)).Value!.battle_targets[0];
        var assist = Assist();
        var match = Prepare(new DoublesMatchArgs(deck, DeckUtility.GetCombinationLvList(deck), assist, Target: rival));
        Assert.Equal(10, match.Simulation.Plays.Count);
        // Every cut has two people on each side, which is why LoadAll expects at least 4 here and
        // not 10.
        Assert.All(Cuts(match), static cut => Assert.Equal((2, 2), (cut.ActionMembers.Count, cut.BlockMembers.Count)));
        LoadAll(match, people: 4);
        var start = new EventDoublesBattleStartRequestVO
        {
            npc_type = 1,
            deck_number = 1,
            mp_mode = 1,
            assist_id = assist.id!,
            lottery_seed = match.LotterySeed,
        };
        Assert.True(game.Await(EventDoublesBattleSelectProxy.Instance.EventDoublesBattleStart(start, default)).IsOk);
        AssertThatItResumesAlike(match);
    }

    [Fact]
    public void The_tutorial_shows_its_fixed_cuts_and_chooses_others_after_the_cheer()
    {
        var match = Prepare(League(), isTutorial: true);
        var teams = MatchTeamManager.Instance;
        // Both sides go into one list, so that an index also tells the side. "0:5" is the user's
        // first starter against the rival's first, and "5:4" the rival's first against the user's
        // goalkeeper.
        List<ICutSceneMember> people = [.. teams.GetUserMemberList(), .. teams.GetRivalMemberList()];
        // The user's starters are 0 to 4 and the rival's 5 to 9, each goalkeeper last.
        Assert.Equal(
            ["90101 0:5", "90103 6:1", "90109 7:2", "90110 5:4", "90203 5:0", "90209 1:6", "90210 0:9"],
            Cuts(match)
                .Select(cut => $"{cut.HighlightCutGroupId} {people.IndexOf(cut.ActionMainChara)}:{people.IndexOf(cut.BlockMainChara)}")
        );
        LoadAll(match, people: 10);

        // The result must be updated first, since the cuts are created from the lottery's data on
        // the next line.
        match.LotteryManager.UpdateTutorialResultData();
        match.CutSceneDataManager.CreateCutSceneData(match.LotteryManager.LotteryMatchData);
        var after = match.CutSceneDataManager.SecondHalfCutSceneDataList;
        Assert.Equal([5, 6, 7, 8, 9], after.Select(static cut => cut.Turn));
        // The last cut has to be the user's, against the goalkeeper, and bring the second goal.
        Assert.True(after[^1] is { IsUserSide: true, BlockMainChara.IsGoleiro: true, ResultData.UserGoalCount: 2 });

        // The first play after a cheer can be a shot by the goalkeeper.
        after[^1].ResultData!.ActionChara = teams.GetUserMemberList()[^1];
        // Only the altered play is handed over, so the first cut of the second half must be the
        // one with the goalkeeper as its main character.
        match.CutSceneDataManager.CreateAfterCutSceneData([after[^1].ResultData!]);
        Assert.True(match.CutSceneDataManager.SecondHalfCutSceneDataList[0] is { ActionMainChara.IsGoleiro: true, IsMainOnPitch: true });
    }
}
