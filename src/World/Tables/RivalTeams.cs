using QV.MasterData;

namespace QV.World;

/// <summary>Makes the cards of computer opponents. The same team gets the same cards in every build.</summary>
sealed class RivalTeams(TableSet tables)
{
    const int Keeper = 4;
    const float GoodPair = .4f;

    /// <summary>The positions of the starters, with the goalkeeper last.</summary>
    static readonly int[] Five = [1, 2, 2, 3, Keeper];
    static readonly int[] Pairs = [1, 2, 2, 3, 3, 1, 2, 3, Keeper, Keeper];

    readonly ILookup<(int Position, int Rarity), CardMaster> cards = tables
        .Rows<CardMaster>()
        .ToLookup(card => (card.CardAttribute, card.Rarity));
    readonly Dictionary<int, int> schools = tables.Rows<CharacterMaster>().ToDictionary(c => c.Id, c => c.SchoolId);

    /// <summary>The cards of five starters and of the bench.</summary>
    /// <param name="strength">From 0, beginners, to 1, the best team of the bay.</param>
    /// <param name="school">The school of all starters; 0 for a mixed team.</param>
    /// <param name="bench">How many places of the bench are filled. The others are 0.</param>
    public int[] Squad(int team, float strength, int school, int bench) =>
        [
            .. Make(
                team,
                strength,
                [.. Five, .. Five.Take(bench)],
                (slot, card) => school == 0 || slot >= Five.Length || schools[card.CharacterId] == school
            ),
            .. new int[Five.Length],
        ];

    /// <summary>The cards of two starters and up to eight substitutes. Stronger pairs have more substitutes.</summary>
    /// <param name="favoured">The cards with an event bonus. Strong pairs prefer them as starters.</param>
    public int[] Pair(int team, float strength, IReadOnlySet<int> favoured) =>
        [
            .. Make(team, strength, [.. Pairs.Take(2 + (int)(strength * 20))], (_, _) => true, strength < GoodPair ? null : favoured),
            .. new int[Pairs.Length],
        ];

    /// <summary>The card that a manager lends as an assist.</summary>
    public int Captain(int manager, float strength) => Make(manager, strength, [1 + manager % 4], (_, _) => true)[0];

    int[] Make(int team, float strength, int[] positions, Func<int, CardMaster, bool> fits, IReadOnlySet<int>? favoured = null)
    {
        var dice = new Random(team);
        var taken = new HashSet<int>();
        var ids = new int[positions.Length];
        for (int slot = 0; slot < positions.Length; slot++)
        {
            int rarity = Math.Clamp((int)(.6f + strength * 3.4f + dice.NextSingle() * .8f), 1, 4);
            var choice = cards[(positions[slot], rarity)].Where(card => !taken.Contains(card.CharacterId) && fits(slot, card)).ToArray();
            // Pairs of similar strength are offered together, so they take turns with the few favoured cards.
            if (slot < 2 && favoured != null && Favoured(positions[slot]) is { Length: > 0 } better)
                choice = [better[(team + slot * team / better.Length) % better.Length]];
            var card = choice[dice.Next(choice.Length)];
            taken.Add(card.CharacterId);
            ids[slot] = team * 10 + slot;
            tables.Add(null, Card(ids[slot], card, strength));
        }
        return ids;

        CardMaster[] Favoured(int position) =>
            [
                .. tables
                    .Rows<CardMaster>()
                    .Where(card => favoured.Contains(card.Id) && card.CardAttribute == position && !taken.Contains(card.CharacterId)),
            ];
    }

    static LeagueNpcCardMaster Card(int id, CardMaster card, float strength)
    {
        int breaks = (int)(strength * 5);
        int level = 1 + (int)(strength * (CardTables.TopLevel(card.Rarity, breaks) - 1));
        int stage = 1 + (int)(strength * 2.5f);
        return new()
        {
            Id = id,
            CardId = card.Id,
            Level = level,
            CaptainSkillNumber = stage,
            CaptainSkillLevel = 1 + breaks,
            NormalSkillNumber = stage,
            NormalSkillLevel = 1 + breaks,
            LimitBreakCount = breaks,
            IsAwake = strength > .5f ? 1 : 0,
        };
    }
}
