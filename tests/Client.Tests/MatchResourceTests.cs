using QV;
using QV.Match;
using QV.Proxy;
using QV.Temporary;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

public sealed class MatchResourceTests
{
    [Fact]
    public void A_match_is_prepared_with_its_stadium_and_cuts_and_resumes_from_the_servers_seeds()
    {
        using var game = Journey.Veteran("Home");
        game.See("Home");
        T Await<T>(Task<T> work)
        {
            game.Until("the end of the work", () => work.IsCompleted);
            return work.GetAwaiter().GetResult();
        }
        void Finish(Task work) =>
            Await(
                work.ContinueWith(
                    static done =>
                    {
                        done.GetAwaiter().GetResult();
                        return true;
                    },
                    TaskContinuationOptions.ExecuteSynchronously
                )
            );
        MatchResourceAccesor Prepare()
        {
            Await(game.App.Scenes.Load(SceneConstants.MATCH_RESOURCE));
            var match = MatchResourceAccesor.Instance!;
            match.PrepareMatchInstance(isTutorial: false);
            return match;
        }
        static List<string> Cheered(MatchResourceAccesor match)
        {
            var cuts = match.CutSceneDataManager;
            cuts.CreateAfterCutSceneData(match.Simulation.Redraw(new(true, 0, 1), isActivateSpecialSkill: true));
            return
            [
                .. cuts
                    .FirstHalfCutSceneDataList.Concat(cuts.SecondHalfCutSceneDataList)
                    .Select(static cut =>
                        $"{cut.UniqueId} {cut.Turn} {cut.ActionMainChara.CardId} {cut.BlockMainChara.CardId} {cut.ResultData!.UserGoalCount}:{cut.ResultData.RivalGoalCount}"
                    ),
            ];
        }

        var deck = DeckUtility.GetDeckInfo(1)!;
        var rival = Await(MatchBattleSelectProxy.Instance.MatchBattleSelect(default)).Value!.First();
        var assist = Await(MatchAssistSelectProxy.Instance.MatchAssistSelectRequest(default)).Value!.First();
        SceneTransitioner.Instance.CurrentScene!.Args = new LeagueMatchArgs(
            deck,
            DeckUtility.GetCombinationLvList(deck),
            assist,
            Target: rival
        ).Pack();
        var first = Prepare();
        int made = 0;
        Finish(first.PrepareMatchObject(() => made++));
        Finish(first.LoadStadiumScene(first.CutSceneGeneratorManager.LeagueType));
        Assert.InRange(made, 10, first.GetTotalObject());
        Assert.False(first.CutSceneGeneratorManager.StadiumObject!.IsActive);
        foreach (var motion in first.CutSceneDataManager.FirstHalfCutSceneDataList.SelectMany(static cut => cut.CutMotions))
            Assert.NotNull(Await(first.CutScenePlayer.LoadCutMotion(motion, addRefCountFlag: true)).Controller);
        var start = new MatchBattleStartRequestVO
        {
            deck_number = 1,
            target_grade = rival.target_grade,
            assist_id = assist.id!,
            consume_mp_mode = 1,
            lottery_seed = first.LotterySeed,
            second_half_lottery_seed = first.SecondHalfLotterySeed,
        };
        Assert.True(Await(MatchBattleSelectProxy.Instance.MatchBattleStart(start, default)).IsOk);
        var shown = Cheered(first);
        Assert.InRange(shown.Count, 2, 10);
        first.UnloadSceneAssetBundle();
        MatchTeamManager.Release();
        Await(game.App.Scenes.Unload(SceneConstants.MATCH_RESOURCE));
        Assert.Null(MatchResourceAccesor.Instance);

        TemporaryVariable.Match.LeagueMatchResumeDo = Await(LeagueResumeCheckProxy.Instance.LeagueResumeCheck(default)).Value;
        Assert.Equal(shown, Cheered(Prepare()));
    }
}
