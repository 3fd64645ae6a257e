using QV;
using QV.LocalServer;
using QV.MatchAssisitSelect;
using QV.MatchBattleConfirm;
using QV.Proxy;
using QV.Utility;

namespace Client.Tests;

/// <summary>The strength of the opponents that the league offers.</summary>
public sealed class LeagueOpponentTests
{
    /// <summary>A player who plays a lot rises faster than his cards improve.</summary>
    [Fact]
    public void A_beginner_finds_weaker_equal_and_stronger_rivals_in_any_class()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        int own = new DisplayDeckInfo(DeckUtility.GetDeckInfo(1)!).Power;
        foreach (int leagueClass in (int[])[1, 109])
        {
            var (rivals, guard) = journey.OnServer(visit =>
            {
                visit.User.league_class_id = leagueClass;
                return (visit.FindRivals(), visit.ClassUpRival());
            });
            int[] shares = [.. rivals.Append(guard).Select(rival => 100 * rival.power / own)];
            Assert.InRange(shares[0], 75, 87);
            Assert.InRange(shares[1], 88, 99);
            Assert.InRange(shares[2], 100, 110);
            Assert.InRange(shares[3], 75, 99);
        }
    }

    [Fact]
    public void The_words_on_the_opponents_are_true_for_the_deck_and_the_assist_that_are_taken()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        journey.Enter(SceneConstants.MATCH_ASSIST_SELECT);
        AssistResponseVO[] offered =
        [
            .. journey.App.Scenes.Find<MatchAssistSelectView>()!.Assists.Rows.OrderBy(static row => row.captain_card_info.Power),
        ];
        foreach (var assist in (AssistResponseVO[])[offered[0], offered[^1]])
            Assert.Equal("格上 互角 格下", Words(assist));

        // If the best assist on offer is worth more than the whole team, only the weakest opponent suits the other assists.
        string strong = journey.OnServer(static visit =>
        {
            var helper = visit.Offers.assists.First(static assist => assist.id!.StartsWith("npc", StringComparison.Ordinal));
            helper.captain_card_info.status_offense += 3000;
            return helper.id!;
        });
        Assert.Equal("格上 格上 格下", Words(offered.First(assist => assist.id != strong)));
        Assert.Equal("格上 互角 格下", Words(journey.OnServer(visit => visit.FindOfferedAssist(strong))));
        // A page without a deck has nothing to compare; the grades alone speak.
        journey.Do("tap 2; wait 1");
        Assert.Equal("格上 互角 格下", ShownIn(journey));

        string Words(AssistResponseVO assist)
        {
            journey.Enter(SceneConstants.MATCH_BATTLE_SELECT, new MatchBattleSelectArgs(assist));
            return ShownIn(journey);
        }
    }

    /// <summary>The sample player's main team is weaker than his others.</summary>
    [Fact]
    public void Rivals_suit_the_main_team_with_any_assist()
    {
        using var journey = Journey.Veteran(SceneConstants.MATCH_ASSIST_SELECT);
        journey.See(SceneConstants.MATCH_ASSIST_SELECT);
        foreach (var assist in journey.OnServer(static visit => visit.Offers.assists))
        {
            journey.Enter(SceneConstants.MATCH_BATTLE_SELECT, new MatchBattleSelectArgs(assist));
            Assert.Equal("格上 互角 格下", ShownIn(journey));
        }
    }

    static string ShownIn(Journey journey) =>
        string.Join(
            ' ',
            journey
                .App.Scenes.FindAll<Label>()
                .Where(static label => label.Text is "格上" or "互角" or "格下" && Sight.Shows(label))
                .Select(static label => label.Text)
        );
}
