/*
 * Checks the rules on small hand-made tables whose rows overlap, repeat or contradict each other,
 * so that each answer shows which row wins. Levels, limits and enhancement share the Cards
 * database, while the skill test opens one of its own because its rows are needed nowhere else.
 * The board tests need no database: they pass panels straight to GrowthBoardRules and CardRules.
 */
using QV.MasterData;
using QV.Rules;

namespace Contracts.Tests;

/// <summary>The rules of cards and of the boards that improve cards and characters.</summary>
public sealed class CardRuleTests
{
    /// <summary>
    /// Shared by the tests of levels and limits and only read by them. Changing a row shifts the
    /// expected numbers of several tests.
    /// </summary>
    static readonly MemoryDatabase Cards = new DatabaseBuilder()
        .Append([
            new CardLevelMaster
            {
                // Rows 1 and 2 both contain 99, and row 3 ends before it begins, so that it can
                // match nothing.
                Id = 1,
                LevelExpFrom = 0,
                LevelExpTo = 99,
            },
            new CardLevelMaster
            {
                Id = 2,
                LevelExpFrom = 99,
                LevelExpTo = 300,
            },
            new CardLevelMaster
            {
                Id = 3,
                LevelExpFrom = 301,
                LevelExpTo = 0,
            },
        ])
        .Append([
            new CardLevelLimitMaster
            {
                // Rows 1 and 2 are for the same rarity and count but allow different levels. The
                // expected 2 shows that the first one holds.
                Id = 1,
                Rarity = 4,
                LimitBreakCount = 0,
                LevelMax = 2,
            },
            new CardLevelLimitMaster
            {
                Id = 2,
                Rarity = 4,
                LimitBreakCount = 0,
                LevelMax = 9,
            },
            new CardLevelLimitMaster
            {
                Id = 3,
                Rarity = 4,
                LimitBreakCount = 5,
                LevelMax = 3,
            },
        ])
        .Append([
            new CardEnhanceLotteryMaster
            {
                // The rate is a percentage. Success type 2 stands here twice, with 150 and 900,
                // and the first row counts.
                Id = 1,
                SuccessType = 2,
                EnhanceRate = 150,
            },
            new CardEnhanceLotteryMaster
            {
                Id = 2,
                SuccessType = 3,
                EnhanceRate = 110,
            },
            new CardEnhanceLotteryMaster
            {
                Id = 3,
                SuccessType = 2,
                EnhanceRate = 900,
            },
        ])
        .Open();

    /// <summary>
    /// Both ends of a row belong to it, and where two rows meet the higher level wins: 99 is level
    /// 2, and so is 300. Outside all rows there is no level, shown here as 0.
    /// </summary>
    [Theory]
    [InlineData(98, 1), InlineData(99, 2), InlineData(300, 2), InlineData(301, 0), InlineData(-1, 0)]
    public void Experience_gives_the_level(int experience, int level) => Assert.Equal(level, Cards.CardLevel(experience)?.Id ?? 0);

    [Fact]
    public void Cards_grow_up_to_their_limit()
    {
        // Rarity 1 has no rows, so its highest level and its limit breaks are 0 instead of an
        // error.
        Assert.Equal((2, 3, 0), (Cards.HighestCardLevel(4, 0), Cards.HighestCardLevel(4, 5), Cards.HighestCardLevel(1, 0)));
        Assert.Equal((5, 0), (Cards.MostLimitBreaks(4), Cards.MostLimitBreaks(1)));
        // At 98 one point is missing to the 99 where level 2 begins. Level 2 is the limit without
        // limit breaks, so nothing is missing there, although the table has a further level.
        Assert.Equal((1, 0), (Cards.ExperienceToNextLevel(4, 0, 1, 98), Cards.ExperienceToNextLevel(4, 0, 2, 99)));
        // Experience stops where the highest allowed level begins, at 99, and not at that level's
        // end of 300.
        Assert.Equal(99, Cards.MostCardExperience(4, 0));
        // Type 1 has no row and leaves 101 as it is. Type 2 makes 151.5 of it, which becomes 152,
        // and type 3 turns 1000 into 1100.
        Assert.Equal(
            (101, 152, 1100),
            (Cards.EnhancedExperience(101, 1), Cards.EnhancedExperience(101, 2), Cards.EnhancedExperience(1000, 3))
        );
        // Trust is a percentage without its fraction: 37 of 120 is 30.8 and gives 30. A maximum of
        // 0 gives 0 rather than a division by zero.
        Assert.Equal((30, 100, 0), (CardRules.Trust(37, 120), CardRules.Trust(120, 120), CardRules.Trust(5, 0)));
    }

    [Fact]
    public void A_skill_tells_what_it_does_at_its_level()
    {
        var skill = new CardSkillMaster { Id = 1, EffectGroupId = 7 };
        var tables = new DatabaseBuilder()
            .Append([skill])
            .Append([
                new CardSkillEffectGroupMaster
                {
                    // The group names effect 20 twice and before effect 10, yet the text has each
                    // once and 10 first.
                    Id = 1,
                    GroupId = 7,
                    SkillEffectId = 20,
                },
                new CardSkillEffectGroupMaster
                {
                    Id = 2,
                    GroupId = 7,
                    SkillEffectId = 10,
                },
                new CardSkillEffectGroupMaster
                {
                    Id = 3,
                    GroupId = 7,
                    SkillEffectId = 20,
                },
            ])
            .Append([
                new CardSkillEffectMaster
                {
                    // This effect has a value but no placeholder for it, so the 3 appears nowhere
                    // in the text.
                    Id = 1,
                    EffectId = 10,
                    SkillLevel = 2,
                    Description = "守り",
                    EffectValue = 3,
                },
                new CardSkillEffectMaster
                {
                    Id = 2,
                    EffectId = 20,
                    SkillLevel = 2,
                    Description = "[effect_value]と[effect_value]",
                    EffectValue = -4,
                },
                new CardSkillEffectMaster
                {
                    Id = 3,
                    EffectId = 20,
                    SkillLevel = 1,
                    Description = "?",
                },
            ])
            .Append([
                new EventEffectiveCardMaster
                {
                    // Ties card 101 to the skill in event 5 only, so event 6 finds none.
                    Id = 1,
                    EventId = 5,
                    CardId = 101,
                    EventSkillId = 1,
                },
            ])
            .Open();
        // Only the rows of level 2 are joined, without a separator, and both placeholders of
        // effect 20 are filled.
        Assert.Equal("守り-4と-4", tables.SkillDescription(skill, 2));
        // The colour goes round the inserted values alone, not round the words.
        Assert.Equal("守り<color=#0061FF>-4</color>と<color=#0061FF>-4</color>", tables.SkillDescription(skill, 2, "#0061FF"));
        // No effect has a row for level 3, which gives an empty text and not the nearest level.
        Assert.Equal("", tables.SkillDescription(skill, 3));
        // One limit break means skill level 2, hence row 2; row 3 is the same effect at level 1.
        Assert.Equal(2, tables.EventSkillEffect(tables.EventSkill(5, 101)!, limitBreaks: 1)!.Id);
        Assert.Null(tables.EventSkill(6, 101));
    }

    /// <summary>
    /// Neighbouring columns are shifted by half a panel. From (3, 5) in an odd column, the panels
    /// beside it touch at the same PanelY and at the next: (2, 5) and (2, 6) do, (2, 4) does not. A
    /// panel is not its own neighbour.
    /// </summary>
    [Theory]
    [InlineData(3, 4, true), InlineData(3, 6, true), InlineData(2, 5, true), InlineData(2, 6, true), InlineData(4, 6, true)]
    [InlineData(2, 4, false), InlineData(4, 4, false), InlineData(3, 5, false), InlineData(5, 5, false)]
    public void Panels_of_a_growth_board_touch_six_others(int x, int y, bool touches)
    {
        var odd = new CharacterPanelMaster { PanelX = 3, PanelY = 5 };
        var other = new CharacterPanelMaster { PanelX = x, PanelY = y };
        // Asked both ways, because the shift is reversed in an even column: seen from (2, 6), the
        // panel at (3, 5) lies one lower.
        Assert.Equal((touches, touches), (GrowthBoardRules.AreNeighbours(odd, other), GrowthBoardRules.AreNeighbours(other, odd)));
    }

    /// <summary>
    /// The way goes back from the wanted panel to the first open one and is returned in the order
    /// of opening. From 4 it passes 3 and stops at 2, which is open, giving 3, 4. An open panel and
    /// an unknown one both give an empty way.
    /// </summary>
    [Theory]
    [InlineData(4, new[] { 3, 4 }), InlineData(2, new int[0]), InlineData(9, new int[0])]
    public void Closed_panels_on_the_way_open_together(int wanted, int[] way)
    {
        // 5 and 6 stand before each other: a mistake that must not hang anybody.
        CardPanelMaster[] board =
        [
            .. new[] { (1, 0), (2, 1), (3, 2), (4, 3), (5, 6), (6, 5) }.Select(row => new CardPanelMaster
            {
                Id = row.Item1,
                BeforePanelId = row.Item2,
            }),
        ];
        Assert.Equal(way, CardRules.WayTo(wanted, board, panel => panel.Id <= 2).Select(panel => panel.Id));
        // With nothing open, 5 and 6 lead to each other for ever. The walk stops after as many
        // steps as the board has panels, here six.
        Assert.Equal(board.Length, CardRules.WayTo(5, board, _ => false).Count);
    }
}
