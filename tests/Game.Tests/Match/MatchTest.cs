/*
 * Gives the match tests a database, card ids and two ready teams, so that a test needs only a
 * match type, a seed or its own table rows. One database of the test world is built on first use
 * and shared. The constructor loads it into the DatabaseManager singleton before each test. A test
 * either calls Simulate, which plays a whole match, or builds a MatchContext, passes it to Own,
 * and hands that team to Rival. Tell then turns a play into one line of text that can be compared.
 */
using System.Text;
using QV.LocalServer.Tests;
using QV.MasterData;
using QV.Match;
using QV.Match.Lottery;
using QV.Match.Team;
using QV.Proxy;
using MatchType = QV.Api.MatchType;

namespace Game.Tests.Match;

/// <summary>The world's tables, and teams made of its cards with statuses that are easy to calculate with.</summary>
public abstract class MatchTest : GameTest
{
    static readonly DateTime Month = new(2026, 4, 1);
    /// <summary>
    /// Building the database is slow work shared by the derived classes; Lazy runs it once, even
    /// when tests ask for it at the same time.
    /// </summary>
    static readonly Lazy<MemoryDatabase> Delivered = new(static () => TestWorld.Shared.Database(Month));

    protected MatchTest()
    {
        // The singleton outlives a test and others load different tables into it, so each test
        // puts the shared world back first.
        DatabaseManager.Instance.Preload(World);
        DatabaseManager.Instance.PreloadCommon(World);
    }

    protected static MemoryDatabase World => Delivered.Value;

    /// <summary>The world with other rows in some tables.</summary>
    protected static MemoryDatabase WorldWith(params (string File, IEnumerable<object> Rows)[] tables)
    {
        // ToDictionary makes a new dictionary, so a replaced entry does not reach the shared
        // tables. A given table replaces the delivered one whole; its rows are not merged.
        var files = TestWorld.Shared.Tables(Month).ToDictionary();
        foreach (var (file, rows) in tables)
            files[file] = Encoding.UTF8.GetBytes(System.Text.Json.JsonSerializer.Serialize(rows));
        var builder = new DatabaseBuilder();
        foreach (var table in MasterTables.Common.Concat(MasterTables.Main))
            table.Append(builder, files[table.File]);
        return builder.Open();
    }

    /// <summary>Cards of different characters with these attributes.</summary>
    protected static int[] Cards(params int[] attributes)
    {
        // The set is shared by the whole selection: Add is false for a character already taken, so
        // First moves on to the next card. Cards(1, 2, 2) therefore gives two different characters
        // for attribute 2. The attribute is tested first, or cards that do not match would use up
        // their characters. First throws if no card is left.
        var characters = new HashSet<int>();
        return
        [
            .. attributes.Select(attribute =>
                World.CardMasterTable.Rows.First(card => card.CardAttribute == attribute && characters.Add(card.CharacterId)).Id
            ),
        ];
    }

    protected static LeagueCardInfoVO Lent(int card, bool hasSkills = false) =>
        new()
        {
            card_id = card,
            status_offense = 100,
            status_defense = 100,
            status_physical = 100,
            status_mental = 10,
            captain_skill_id = hasSkills ? World.CardMasterTable.FindById(card)!.CaptainSkillId_3 : 0,
            normal_skill_id = hasSkills ? World.CardMasterTable.FindById(card)!.NormalSkillId_3 : 0,
            captain_skill_level = 1,
            normal_skill_level = 1,
            event_skill_level = 1,
        };

    /// <summary>The first card is the captain; in a league match the last keeps goal.</summary>
    protected static UserTeamBase Own(MatchContext context, int[] cards, bool hasSkills = false)
    {
        UserTeamBase team = context.IsDoubles ? new EventDoublesMatchUserTeam() : new MatchUserTeam();
        team.SetDeck("own", new(500, 500, 500, 100, 60));
        // Writing a lent card as JSON and reading it back as UCardVO fills the other type from the
        // fields they share. Captain and goalkeeper are found by comparing ids, so the ids in
        // cards must differ.
        team.SetStartingMembers(
            cards.Select(card => new MatchPlayerData(
                context,
                new(new()),
                new(WireJson.Read<UCardVO>(WireJson.Write(Lent(card, hasSkills)))),
                !context.IsDoubles && card == cards[0],
                !context.IsDoubles && card == cards[^1] ? MatchConst.MatchFormation.Goleiro : MatchConst.MatchFormation.Field
            ))
        );
        return team;
    }

    protected static EnemyTeamBase Rival(MatchContext context, IMatchTeam own, int[] cards, bool hasSkills = false, bool isClassUp = false)
    {
        EnemyTeamBase team = context.IsDoubles ? new EventDoublesMatchEnemyTeam() : new MatchEnemyTeam();
        var target = new LeagueTargetVO
        {
            captain_card_id = cards[0],
            power = 1560,
            power_offense = 500,
            power_defense = 500,
            power_physical = 500,
            power_mental = 100,
            starting_cards = [.. cards.Select(card => Lent(card, hasSkills))],
        };
        // The rival is set up against the user's team, which must therefore have its starting
        // members already.
        team.Initialize(context, target, own, isClassUp);
        return team;
    }

    protected static MatchSimulation Simulate(MatchType type, int seed, bool isTutorial = false)
    {
        var context = new MatchContext(World, type);
        // A doubles match takes the first two cards, attributes 1 and 2; a league match takes all
        // five.
        int[] cards = Cards(1, 2, 2, 3, 4)[..(context.IsDoubles ? 2 : 5)];
        var own = Own(context, cards, hasSkills: true);
        var match = new MatchSimulation(context, own, Rival(context, own, cards, hasSkills: true), seed, seed + 1);
        match.Play(isTutorial);
        return match;
    }

    /// <summary>
    /// For example "1 user DRIBBLE SUCCESS 3&gt;4 0:0 500": turn, side, play, result, court before
    /// and after, goals of user and rival, and the tension gauge.
    /// </summary>
    protected static string Tell(LotteryResultData play) =>
        $"{play.Turn} {(play.IsUserSideAction ? "user" : "rival")} {play.TechniqueCutType} {play.CutSceneResultType} {play.PrevCourtIndex}>{play.CourtIndex} {play.UserGoalCount}:{play.RivalGoalCount} {play.TensionPoint}";
}
