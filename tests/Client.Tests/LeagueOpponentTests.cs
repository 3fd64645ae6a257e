/*
 * Compares the power of the offered opponents with that of the player's own team, in whole
 * percent. One test asks the server directly for the rivals of two classes; the others walk
 * through the selection screen with different assists and let Compared turn its rows into words.
 * There the assist's captain counts as part of the own team.
 */
using QV;
using QV.LocalServer;
using QV.MatchAssisitSelect;
using QV.MatchBattleConfirm;
using QV.MatchBattleSelect;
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
            // The guard of the class-up battle is appended as the fourth share. The division
            // rounds down: a rival of 879 against an own power of 1000 gives 87 and still passes
            // as the weaker one.
            int[] shares = [.. rivals.Append(guard).Select(rival => 100 * rival.power / own)];
            Assert.InRange(shares[0], 75, 87);
            Assert.InRange(shares[1], 88, 99);
            Assert.InRange(shares[2], 100, 110);
            Assert.InRange(shares[3], 75, 99);
        }
    }

    [Fact]
    public void Opponents_suit_the_assists_and_keep_their_grades()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        journey.Enter(SceneConstants.MATCH_ASSIST_SELECT);
        AssistResponseVO[] offered =
        [
            .. journey.App.Scenes.Find<MatchAssistSelectView>()!.Assists.Rows.OrderBy(static row => row.captain_card_info.Power),
        ];
        // The rows are sorted by the captain's power, so these are the weakest and the strongest
        // assist on offer.
        foreach (var assist in (AssistResponseVO[])[offered[0], offered[^1]])
            Assert.Equal("stronger equal weaker", Compared(journey, assist));

        // If the best assist on offer is worth more than the whole team, only the weakest opponent suits the other assists.
        string strong = journey.OnServer(static visit =>
        {
            // Only an assist whose id starts with "npc" is made stronger, and its id is returned
            // so that the checks below can tell it from the others.
            var helper = visit.Offers.assists.First(static assist => assist.id!.StartsWith("npc", StringComparison.Ordinal));
            helper.captain_card_info.status_offense += 3000;
            return helper.id!;
        });
        Assert.Equal("stronger stronger weaker", Compared(journey, offered.First(assist => assist.id != strong)));
        Assert.True(journey.Shows("初級") && journey.Shows("中級") && journey.Shows("上級"));
        // The assist is fetched from the server again, so that its raised power also counts in the
        // own team.
        Assert.Equal("stronger equal weaker", Compared(journey, journey.OnServer(visit => visit.FindOfferedAssist(strong))));
    }

    /// <summary>The sample player's main team is weaker than his others.</summary>
    [Fact]
    public void Rivals_suit_the_main_team_with_any_assist()
    {
        using var journey = Journey.Veteran(SceneConstants.MATCH_ASSIST_SELECT);
        journey.See(SceneConstants.MATCH_ASSIST_SELECT);
        foreach (var assist in journey.OnServer(static visit => visit.Offers.assists))
            Assert.Equal("stronger equal weaker", Compared(journey, assist));
    }

    /// <summary>Enters the selection with this assist, and compares the opponents with the main team.</summary>
    static string Compared(Journey journey, AssistResponseVO assist)
    {
        journey.Enter(SceneConstants.MATCH_BATTLE_SELECT, new MatchBattleSelectArgs(assist));
        // The main deck counts here, whatever deck the screen shows. Leaving out the captain would
        // make all opponents look stronger than they are for the player.
        int own = new DisplayDeckInfo(DeckUtility.GetDeckInfo(ProxyBase.User!.MainDeckNumber)!).Power + assist.captain_card_info.Power;
        // The words follow the rows from top to bottom. With an own power of 1000, a target of 909
        // gives 90 and is weaker, 1029 gives 102 and is equal, and 1030 gives 103 and is stronger.
        return string.Join(
            ' ',
            journey
                .App.Scenes.Find<MatchBattleSelectView>()!
                .Opponents.Rows.Select(row =>
                    (100 * row.Target.power / own) switch
                    {
                        < 91 => "weaker",
                        < 103 => "equal",
                        _ => "stronger",
                    }
                )
        );
    }
}
