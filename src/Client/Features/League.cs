/*
 * Builds the feature for the league menu around a match: top, assist choice, battle choice and
 * confirmation, history and rewards. Battle choice and confirmation can run on samples instead of
 * real data; the other scenes have just one presenter.
 */
using QV;
using QV.MatchAssisitSelect;
using QV.MatchBattleConfirm;
using QV.MatchBattleSelect;
using QV.MatchHistory;
using QV.MatchReward;
using QV.MatchTop;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// LeagueSamples.AreWanted is read when a scene is made. Sample and real presenter take the
    /// same view, so a change to the view has to suit both.
    /// </summary>
    static Feature League =>
        new(
            Row<MatchTopView>(SceneConstants.MATCH_TOP, static view => new MatchTopPresenter(view)),
            Row<MatchAssistSelectView>(SceneConstants.MATCH_ASSIST_SELECT, static view => new MatchAssistSelectPresenter(view)),
            Row<MatchBattleSelectView>(
                SceneConstants.MATCH_BATTLE_SELECT,
                static view => LeagueSamples.AreWanted ? new SampleBattleSelect(view) : new MatchBattleSelectPresenter(view)
            ) with
            {
                SampleArgs = static () => new LeagueSampleArgs(),
            },
            Row<MatchBattleConfirmView>(
                SceneConstants.MATCH_BATTLE_CONFIRM,
                static view => LeagueSamples.AreWanted ? new SampleBattleConfirm(view) : new MatchBattleConfirmPresenter(view)
            ) with
            {
                SampleArgs = static () => new LeagueSampleArgs(),
            },
            Row<MatchHistoryView>(SceneConstants.MATCH_HISTORY, static view => new MatchHistoryPresenter(view)),
            Row<MatchRewardView>(SceneConstants.MATCH_REWARD, static view => new MatchRewardPresenter(view)),
            Row<LeagueTestView>("LeagueTest", static view => new LeagueTestPresenter(view)).ForDevelopers("試合メニューの部品と見本")
        );
}
