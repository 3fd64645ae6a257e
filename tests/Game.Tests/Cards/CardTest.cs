/*
 * Gives card tests a small set of master tables and a player who owns cards from it. The
 * constructor builds and preloads the tables first, then sends the owned cards as a server reply,
 * so the data passes through the game's own UserProxy. GiveDeck adds a deck through Receive in the
 * same way; what was received earlier stays, so two decks can be given one after another.
 */
using Game.Tests.Net;
using QV.MasterData;
using QV.Proxy;

namespace Game.Tests.Cards;

/// <summary>A player with a small collection. A card's id is ten times its character's, plus a digit.</summary>
public abstract class CardTest : NetTest
{
    /// <summary>In the order in which the player got them. Character 5 and 6 keep goal; card 71 is stored, 81 is not owned.</summary>
    static readonly (int Id, int Position, int Rarity, int Level, int Offense, int Trust, int MostTrust)[] Cards =
    [
        (21, 1, 1, 10, 200, 50, 100),
        (11, 2, 4, 30, 500, 60, 200),
        (12, 2, 3, 30, 400, 0, 0),
        (31, 3, 2, 20, 300, 10, 100),
        (41, 1, 4, 5, 200, 100, 100),
        (51, 4, 1, 1, 100, 0, 100),
        (61, 4, 2, 2, 100, 0, 100),
        (71, 2, 4, 60, 900, 0, 100),
        (81, 2, 4, 0, 0, 0, 100),
    ];

    /// <summary>
    /// A character's data derives from the id: card 21 belongs to character 2, who gets school 1,
    /// year 3 and the name 7. Names run against the ids, so that sorting by name can be told from
    /// sorting by id.
    /// </summary>
    protected CardTest()
    {
        var tables = new DatabaseBuilder()
            .Append([
                .. Cards.Select(static card => new CardMaster
                {
                    Id = card.Id,
                    Name = $"[{card.Id}]",
                    CharacterId = card.Id / 10,
                    CardAttribute = card.Position,
                    Rarity = card.Rarity,
                    ReliabilityMax = card.MostTrust,
                    SortId = card.Id,
                    OpenAt = "2020-01-01 00:00:00",
                }),
            ])
            .Append([
                .. Enumerable
                    .Range(1, 8)
                    .Select(static id => new CharacterMaster
                    {
                        Id = id,
                        SchoolId = 1 + id % 2,
                        SchoolYear = 1 + id % 3,
                        LastNameRuby = $"{9 - id}",
                        Position = 1,
                    }),
            ])
            .Append([
                new CTextMaster
                {
                    Id = 1,
                    TextKey = "CARD_LIST_DECK_REMOVE",
                    TextValue = "はずす",
                },
            ])
            .Open();
        DatabaseManager.Instance.Preload(tables);
        DatabaseManager.Instance.PreloadCommon(tables);
        // Level 0 marks a card the player lacks, so 81 gets no row. The rows' ids count from 1 in
        // order of receipt and are not card ids: card 21 has id 1.
        var owned = Cards
            .Where(static card => card.Level > 0)
            .Select(
                static (card, i) =>
                    $$"""{"id":{{i + 1}},"card_id":{{card.Id}},"card_level":{{card.Level}},"card_reliability":{{card.Trust}},"limit_break_count":0,"status_offense":{{card.Offense}},"status_defense":0,"status_physical":0,"status_mental":0,"is_storage":{{(card.Id == 71 ? 1 : 0)}}}"""
            );
        Receive(
            $$"""
            "u_user":[{"id":1,"main_deck_number":1}],"u_card":[{{string.Join(',', owned)}}]
            """
        );
    }

    protected static int[] Ids(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    protected static string Words(IEnumerable<int> ids) => string.Join(' ', ids);

    /// <summary>
    /// A 0 is an empty slot, and the captain is a slot number counted from 1, not a card id.
    /// </summary>
    protected void GiveDeck(int number, string starters, string bench, int captain = 1)
    {
        // Each pair brings its own leading comma because it follows the captain's number in the
        // row.
        static string Slots(string name, string cards) =>
            string.Concat(Ids(cards).Select((card, i) => $",\"{name}_card_id_{i + 1}\":{card}"));
        Receive(
            $$"""
            "u_deck":[{"id":{{number}},"number":{{number}},"name":"A","captain_number":{{captain}}{{Slots("starting", starters)}}{{Slots(
                "bench",
                bench
            )}}}]
            """
        );
    }

    /// <summary>
    /// Takes the inside of a JSON object, names with their arrays but without the outer braces.
    /// </summary>
    protected void Receive(string tables)
    {
        Server.On("user/get", """{"common":{"code":0,"server_time":"2026-04-01 12:00:00"},"action":{""" + tables + "}}");
        RunUntil(UserProxy.Instance.UserGet(default));
    }
}
