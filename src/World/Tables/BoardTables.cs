/*
 * Fills the tables for two kinds of boards. For cards, each line of cards/board becomes a panel
 * with its effects and costs, tied together by using the panel's id as group id. For characters,
 * AddEffects stores the effects of people/board once, and AddGrowthBoard lays them out in rings
 * around a centre for each player. Build needs the cards and characters to be in the tables
 * already, and must add the effects in the same order in which the growth boards count them.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The board of each card and the growth board of each character.</summary>
static class BoardTables
{
    /// <summary>
    /// Both coordinates of the start panel; the rings are laid around it.
    /// </summary>
    const int Centre = 9;
    /// <summary>
    /// The awakening raises each status by this much times the rarity, so by 40 at rarity 4.
    /// </summary>
    const int AwakeningRaise = 10;
    const int PracticeCostumeEffect = 10;
    /// <summary>
    /// This is a kind from people/board. The 12 of the costume in CardPanels belongs to a separate
    /// numbering, that of card effects.
    /// </summary>
    const int VoiceEffect = 12;

    /// <summary>The icon and the effect of a panel on a card's board, by what the panel gives.</summary>
    static readonly Dictionary<string, (int Icon, int Effect)> CardPanels = new()
    {
        ["start"] = (1, 0),
        ["physical"] = (30, 1),
        ["mental"] = (40, 2),
        ["offense"] = (10, 3),
        ["defense"] = (20, 4),
        ["awaken"] = (5, 5),
        ["captain-level"] = (3, 6),
        ["normal-level"] = (3, 7),
        ["captain-stage"] = (4, 8),
        ["normal-stage"] = (4, 9),
        ["costume"] = (7, 12),
    };

    /// <summary>The colours of growth panels, by the kind of their effect.</summary>
    static readonly string[] Colours =
    [
        "#FFFFFF",
        "#F0564A",
        "#3D8BE8",
        "#F2A030",
        "#49B06A",
        "#B58CE0",
        "#E878B0",
        "#E878B0",
        "#58B8C8",
        "#F0C840",
        "#B58CE0",
        "#B58CE0",
        "#58B8C8",
    ];

    public static void Build(Content content, TableSet tables)
    {
        // ToArray copies the rows first, so that adding to the tables cannot disturb the loop.
        foreach (var card in tables.Rows<CardMaster>().ToArray())
        foreach (var line in content["cards/board"])
            if (line.Int("from") <= card.Rarity)
                AddCardPanel(line, card, tables);
        // The ring numbers only sort the rings. AddGrowthBoard goes by their position, so the
        // first one lies next to the centre.
        var rings = content["people/board"]
            .GroupBy(line => line.Int("ring"))
            .OrderBy(ring => ring.Key)
            .Select(ring => ring.ToArray())
            .ToArray();
        AddEffects(rings, tables);
        foreach (var player in PeopleTables.Players(tables).ToArray())
            AddGrowthBoard(player, rings, tables);
    }

    static void AddCardPanel(Line line, CardMaster card, TableSet tables)
    {
        // The first word is the kind of panel; a second one, if present, is its value.
        var gives = line.Words("gives");
        var kind = line.Find(CardPanels, gives[0], "gives");
        int id = PanelId(card, line.Int("number"));
        int breaks = line.Int("limit_break");
        tables.Add(
            line,
            new CardPanelMaster
            {
                Id = id,
                PanelGroupId = card.CardPanelGroupId,
                BeforePanelId = line.Int("before") > 0 ? PanelId(card, line.Int("before")) : 0,
                Name = line["name"],
                Description = line["name"],
                PanelX = line.Int("x"),
                PanelY = line.Int("y"),
                EffectGroupId = kind.Effect > 0 ? id : 0,
                ConditionType =
                    breaks > 0 ? 2
                    : line.Int("level") > 0 ? 1
                    : 0,
                ConditionValue = breaks > 0 ? breaks : line.Int("level"),
                ConsumeGroupId = line.Int("tier") > 0 ? id : 0,
                IconType = kind.Icon,
            }
        );
        // The same id was set as group id above, so these rows must be added under it.
        AddPanelEffects(line, gives, kind.Effect, id, card, tables);
        AddPanelCosts(line, gives[0] == "awaken", id, card, tables);
    }

    static void AddPanelEffects(Line line, string[] gives, int effect, int panel, CardMaster card, TableSet tables)
    {
        if (effect > 0)
            Add(effect, Value(line, gives, card));
        // The awakening thus gets five rows: its own effect and one for each status.
        if (gives[0] == "awaken")
            foreach (string status in (string[])["offense", "defense", "physical", "mental"])
                Add(CardPanels[status].Effect, card.Rarity * AwakeningRaise);
        // A costume panel gives two things: the home costume through Value and the practice
        // costume here.
        if (gives[0] == "costume")
            Add(PracticeCostumeEffect, PeopleTables.PracticeCostume(card.CharacterId, Clothes(card)));

        void Add(int type, int value) =>
            tables.Add(
                line,
                new CardPanelEffectMaster
                {
                    Id = tables.Next<CardPanelEffectMaster>(),
                    GroupId = panel,
                    EffectType = type,
                    EffectValue = value,
                }
            );
    }

    /// <summary>A panel costs books for the card's position. The awakening also costs drops from all five ports.</summary>
    static void AddPanelCosts(Line line, bool isAwakening, int panel, CardMaster card, TableSet tables)
    {
        // This matches ConsumeGroupId, which is 0 for the same lines. It also means that an
        // awakening without a tier costs no drops.
        if (line.Int("tier") == 0)
            return;
        // Attribute 2 and tier 3 give the item 4,200,003.
        int book = 4_000_000 + card.CardAttribute * 100_000 + line.Int("tier");
        // Rarer cards pay more: a line with 5 items costs 5 at rarity 1 and 8 at rarity 4.
        Add(book, line.Int("items") + card.Rarity - 1);
        // Integer division makes this 1 for rarities 1 and 2, and 2 for rarities 3 and 4.
        if (isAwakening)
            Add(4_500_001, (card.Rarity + 1) / 2);

        void Add(int item, int num) =>
            tables.Add(
                line,
                new CardPanelConsumeItemMaster
                {
                    Id = tables.Next<CardPanelConsumeItemMaster>(),
                    GroupId = panel,
                    ItemId = item,
                    ItemNum = num,
                }
            );
    }

    /// <summary>The set of clothes that a card's board gives. It is not the one that comes with the card itself.</summary>
    static int Clothes(CardMaster card) => card.Rarity == 4 ? 2 : 3;

    /// <summary>The card's serial number and character, followed by the number of the panel.</summary>
    static int PanelId(CardMaster card, int number) => card.Id % 1_000_000 * 100 + number;

    /// <summary>The value of a panel's effect. Panels that raise a status add a twentieth of the card's best value.</summary>
    static int Value(Line line, string[] gives, CardMaster card) =>
        gives[0] switch
        {
            "physical" => card.StatusPhysicalMax / 20,
            "mental" => card.StatusMentalMax / 20,
            "offense" => card.StatusOffenseMax / 20,
            "defense" => card.StatusDefenseMax / 20,
            "costume" => PeopleTables.HomeCostume(card.CharacterId, Clothes(card)),
            _ => gives.Length > 1 ? line.ToInt(gives[1], "gives") : 1,
        };

    static void AddEffects(Line[][] rings, TableSet tables)
    {
        // The rings are flattened from the inside out, and AddGrowthBoard relies on this order to
        // work out the ids.
        foreach (var line in rings.SelectMany(ring => ring))
        {
            int id = tables.Next<CharacterPanelEffectMaster>();
            int kind = line.Int("kind");
            tables.Add(
                line,
                new CharacterPanelEffectMaster
                {
                    Id = id,
                    EffectType = kind,
                    EffectValue = line.Int("value"),
                    FrameColor = Colours[kind],
                    PracticePtCost = line.Int("cost"),
                    Title = line["title"],
                    Description = line["text"],
                    PanelText = line["short"],
                }
            );
            // The second table repeats the effect under the same id, so a change to one row
            // belongs in the other too.
            tables.Add(
                line,
                new TrainingBoardPanelMaster
                {
                    PanelId = id,
                    PanelType = kind,
                    FrameColor = Colours[kind],
                    NeedPracticePoint = line.Int("cost"),
                    PanelTitle = line["title"],
                    PanelDetail = line["text"],
                    TextOnPanel = line["short"],
                }
            );
        }
    }

    static void AddGrowthBoard(CharacterMaster player, Line[][] rings, TableSet tables)
    {
        // One number serves as the id of the board and as the group of its panels and rewards.
        int board = player.BoardGroupId;
        tables.AddRewards<CharacterBoardRewardMaster>(
            null,
            board,
            [new(Reward.Uniform, PeopleTables.Uniform(player, 2), 1), new(Reward.Item, 1_000_002, 100)]
        );
        tables.Add(
            null,
            new CharacterBoardMaster
            {
                Id = board,
                GroupId = board,
                Number = 1,
                PanelGroupId = board,
                RewardGroupId = board,
            }
        );
        int number = 0;
        // Effect ids are counted here instead of looked up. This holds only if AddEffects numbered
        // them from 1 in ring order.
        int firstEffect = 1;
        // The centre has no line, which gives it zeros for its conditions and effect and marks it
        // as the start.
        Add(null, (Centre, Centre), 0);
        for (int ring = 0; ring < rings.Length; ring++)
        {
            var panels = rings[ring];
            var cells = HexRing.Around(Centre, Centre, ring + 1);
            // A ring must be filled exactly, because cells and panels are paired by index below.
            if (cells.Length != panels.Length)
                throw panels[0].Wrong($"ring {ring + 1} has {panels.Length} panels instead of {cells.Length}");
            for (int i = 0; i < panels.Length; i++)
            {
                // The player's id turns the ring, so boards differ although they share their
                // effects. With 6 panels, player 3 has panel 3 in cell 0 and panel 2 in cell 5.
                int turned = (i + player.Id) % panels.Length;
                Add(panels[turned], cells[i], firstEffect + turned);
            }
            // After a first ring of 6 panels the next one begins at effect 7.
            firstEffect += panels.Length;
        }

        // Setting Id advances the counter, so it must come before the signature, which reads the
        // same number: for player 3 the twelfth panel has id 312 and would have signature 32. A
        // board has room for 99 panels before its ids run into the next player's.
        void Add(Line? line, (int X, int Y) cell, int effect) =>
            tables.Add(
                line,
                new CharacterPanelMaster
                {
                    Id = player.Id * 100 + ++number,
                    GroupId = board,
                    NeedRank = line?.Int("rank") ?? 0,
                    BoardReleaseRate = line?.Int("share") ?? 0,
                    PanelX = cell.X,
                    PanelY = cell.Y,
                    ConditionType = line?.Int("all") ?? 0,
                    PanelEffectId = effect,
                    TechniqueSignatureId = line?["title"] == "得意技" ? player.Id * 10 + number % 10 : 0,
                    VoiceGroupId = line?.Int("kind") == VoiceEffect ? VoiceTables.BoardGroup(player.Id) : 0,
                    IsStart = line == null ? 1 : 0,
                }
            );
    }
}
