/*
 * Builds the master tables from the delivered sheets and checks rules that span several rows or
 * tables, such as levels without gaps, growth boards that can be opened completely and skill texts
 * that agree with their values. One test instead breaks a copy of the sheets and expects an error
 * that names file and line. The others read one world, which is built on first use and must not be
 * changed by any of them.
 */
using QV.MasterData;
using QV.Rules;
using QV.World;

namespace World.Tests;

public sealed class MasterWorldTests
{
    /// <summary>
    /// The fixed date keeps the result independent of the day on which the tests run. Lazy also
    /// keeps an exception, so a build that fails makes every test that uses it fail with the same
    /// error.
    /// </summary>
    static readonly Lazy<MasterWorld> Built = new(() => MasterWorld.Build(Content.Delivered, new(2026, 2, 12)));

    [Fact]
    public void Every_table_has_rows_that_can_be_read_back()
    {
        var data = Built.Value.Database();
        // Comparing both sorted lists finds a missing file as well as a surplus one.
        Assert.Equal(MasterTables.All.Select(t => t.File).Order(), Built.Value.Files.Keys.Order());
        Assert.Empty(Built.Value.Files.Where(file => file.Value.Length < 5).Select(file => file.Key));
        Assert.Equal("湊", data.CharacterMasterTable.FindById(1)!.FirstName);
        Assert.Equal("間に合った！\n…ですよね？", data.CardMasterTable.FindById(20001001)!.AppearanceComment);
    }

    [Theory]
    [InlineData("progress/login-bonus", "9000002*1\n", "9000099*1\n", 5, "9000099")]
    [InlineData("cards/cards", "\t108\t202\t", "\t108\t299\t", 2, "no skill 299")]
    [InlineData("shop/items", "\n6000003\t", "\n6000001\t", 39, "twice, first at shop/items.tsv:37")]
    [InlineData("texts", "key\ttext\n", "key\ttext\nTWICE\ta\nTWICE\tb\n", 3, "twice, first at texts.tsv:2")]
    [InlineData("progress/mission-tabs", "+31d 04:59", "+31t", 6, "'+31t' in end is no date")]
    [InlineData("tables/m_c_tutorial_images", "_MATCH_2", "_MATCH_9", 3, "TUTORIAL_PICTURE_MATCH_9")]
    [InlineData("shop/scout-draws", "45 38 14 3", "45 38 14 4", 6, "101")]
    [InlineData("people/pairs", "1002\t", "1002", 2, "2 fields instead of 3")]
    public void A_mistake_in_the_sources_is_reported_where_it_stands(string sheet, string right, string wrong, int line, string reason)
    {
        var folder = Directory.CreateTempSubdirectory("content-");
        try
        {
            // The folders below the content are kept, because errors name a sheet by its relative
            // path.
            foreach (var file in Directory.GetFiles(Content.Delivered, "*.tsv", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(folder.FullName, Path.GetRelativePath(Content.Delivered, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            string changed = Path.Combine(folder.FullName, sheet + ".tsv");
            string text = File.ReadAllText(changed);
            // Only the first occurrence is replaced. If the sheet no longer contains the text, the
            // index is -1 and the slice below throws, so a stale case cannot pass unnoticed.
            int at = text.IndexOf(right, StringComparison.Ordinal);
            File.WriteAllText(changed, text[..at] + wrong + text[(at + right.Length)..]);

            var mistake = Assert.Throws<ContentException>(() => MasterWorld.Build(folder.FullName, new(2026, 2, 12)));
            Assert.Contains(reason, mistake.Message);
            Assert.Equal((sheet + ".tsv", line), (mistake.File, mistake.Line));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// New players always find a story event, a two-on-two event and one vote. There is only one vote, because only one can be shown.
    /// </summary>
    [Fact]
    public void Events_of_each_kind_run_from_the_first_to_the_last_second_of_every_day()
    {
        // Starts at the first hour of a game day and uses the end of each day as the beginning of
        // the next, until that falls in March.
        for (var day = new DateTime(2026, 2, 1, GameDay.FirstHour, 0, 0); day.Month == 2; day = GameDay.End(day))
            foreach (var now in (DateTime[])[day, GameDay.End(day).AddSeconds(-1)])
            {
                // The sorted kinds must be exactly three: 1, 2 and either 3 or 4. Both 1 2 3 4 and
                // 1 2 2 3 fail, so two votes at once are found too.
                var kinds = Built.Value.Database().RunningEvents(now).Select(static row => row.EventType).Order().ToArray();
                Assert.True(kinds is [1, 2, 3 or 4], $"{now}: {string.Join(' ', kinds)}");
            }
    }

    /// <summary>A gap between two levels would leave a card or a manager without a level.</summary>
    [Fact]
    public void Levels_follow_each_other_without_a_gap()
    {
        (int From, int To)[][] tables =
        [
            [.. Built.Value.Rows<CardLevelMaster>().Select(l => (l.LevelExpFrom, l.LevelExpTo + 1))],
            [.. Built.Value.Rows<UserRankMaster>().Select(l => (l.RankExpFrom, l.RankExpTo + 1))],
            [.. Built.Value.Rows<CharacterCombinationLvMaster>().Select(l => (l.Min, l.Max))],
            [.. Built.Value.Rows<LeagueClassMaster>().Select(l => (l.LeaguePointFrom, l.LeaguePointTo + 1))],
        ];
        // Here every To is the first value after the level. Tables that store the last value of a
        // level add one: 0 to 99 becomes (0, 100), and the next level must start at 100. The
        // combination levels are taken as they are, since their Max equals the next Min.
        foreach (var levels in tables)
        {
            Assert.Equal(0, levels[0].From);
            // Shifts the list by one row to compare each end with the next beginning, so the rows
            // must also be stored in ascending order.
            Assert.Equal(levels.Skip(1).Select(l => l.From), levels.SkipLast(1).Select(l => l.To));
            Assert.All(levels, l => Assert.True(l.From < l.To));
        }
    }

    /// <summary>A full stamina cannot be restored any further, so whoever could not pay with it would be stuck.</summary>
    [Fact]
    public void A_full_stamina_pays_for_the_dearest_course_from_the_first_rank_on()
    {
        // Single throws if the setting is missing or stands twice.
        int places = Built.Value.Rows<PracticeSettingMaster>().Single(row => row.SettingKey == "practice_menu_default_count").SettingValue;
        // The dearest course fills every place with the most expensive menu: 3 places at a cost of
        // 10 would need 30.
        int dearest = places * Built.Value.Rows<PracticeMenuMaster>().Max(menu => menu.ApCost);
        Assert.True(Built.Value.Rows<UserRankMaster>().Min(rank => rank.ApLimit) >= dearest);
    }

    /// <summary>The reward screen shows an item once, and marks it as rare if it has a low weight after any result.</summary>
    [Fact]
    public void A_common_drop_is_not_marked_as_rare()
    {
        const int highestRareWeight = 10;
        // Drops of one reward must all lie on the same side of the limit. Weights of 5 and 20 in
        // one reward give both true and false, and Single fails.
        foreach (var drops in Built.Value.Rows<LeagueResultItemLotteryMaster>().GroupBy(drop => drop.RewardId))
            Assert.Single(drops.Select(drop => drop.LotteryWeight <= highestRareWeight).Distinct());
    }

    /// <summary>One line may stand for many cards or partners.</summary>
    [Fact]
    public void A_voice_list_names_each_line_once()
    {
        // Name and words are compared together and per character, so two characters may share a
        // line. Hidden lines do not count.
        foreach (var person in Built.Value.Rows<CharacterVoiceMaster>().Where(line => line.IsShow == 1).GroupBy(line => line.CharacterId))
            Assert.Distinct(person.Select(line => line.VoiceName + line.VoiceWords));
    }

    /// <summary>Players write after a match, or when the manager comes, at any hour.</summary>
    [Fact]
    public void No_chat_says_good_morning_at_night()
    {
        // Several voice lines can have the same words, so a lookup keeps the parameters of all of
        // them. A message that no voice line contains yields an empty group and passes.
        var spoken = Built.Value.Rows<CharacterVoiceMaster>().ToLookup(line => line.VoiceWords, line => line.GeneralParam_1);
        Assert.DoesNotContain(Built.Value.Rows<PasschatMessageMaster>(), message => spoken[message.Message].Contains("timezone"));
    }

    /// <summary>The list says of some lines that the growth board opens them.</summary>
    [Fact]
    public void Every_line_of_a_growth_board_has_its_panel()
    {
        var groups = Built.Value.Rows<CharacterPanelMaster>().Select(panel => panel.VoiceGroupId).ToHashSet();
        var lines = Built.Value.Rows<CharacterVoiceMaster>().Where(line => line.GeneralParam_1 == "board").ToArray();
        // Without this check, the next one would pass on an empty list.
        Assert.NotEmpty(lines);
        Assert.All(lines, line => Assert.Contains(line.GroupId, groups));
    }

    /// <summary>The text of a skill names its values on the first level and on the highest that a board gives.</summary>
    [Fact]
    public void A_board_leads_to_the_value_that_the_text_of_a_skill_promises()
    {
        const int raisesNormalSkill = 7;
        var effects = Built.Value.Rows<CardPanelEffectMaster>().Where(e => e.EffectType == raisesNormalSkill).ToLookup(e => e.GroupId);
        // A skill starts on level 1, and each panel adds the values of its matching effects: two
        // panels that add 1 each lead to level 3. Panels with other effects find an empty group
        // and add 0.
        var levels = Built
            .Value.Rows<CardPanelMaster>()
            .GroupBy(panel => panel.PanelGroupId)
            .ToDictionary(board => board.Key, board => 1 + board.Sum(panel => effects[panel.EffectGroupId].Sum(e => e.EffectValue)));
        // Dropping the last digit of the effect id gives the skill id, so the effects 2021 and
        // 2022 both belong to skill 202.
        var values = Built.Value.Rows<CardSkillEffectMaster>().ToLookup(e => (e.EffectId / 10, e.SkillLevel), e => e.EffectValue);
        var texts = Built.Value.Rows<CardSkillMaster>().ToDictionary(skill => skill.Id, skill => skill.Description);
        // The text must contain the wave dash followed by the value at the highest level. First
        // throws if the skill has no effect on that level, so a board that leads too far is found
        // as well.
        foreach (var card in Built.Value.Rows<CardMaster>())
            Assert.Contains($"～{values[(card.NormalSkillId_3, levels[card.CardPanelGroupId])].First()}", texts[card.NormalSkillId_3]);
    }

    /// <summary>Panels are opened one after the other, so each must touch one that is nearer to the start.</summary>
    [Fact]
    public void Every_panel_can_be_reached()
    {
        var panels = Built.Value.Rows<CardPanelMaster>().ToDictionary(p => p.Id);
        foreach (var panel in panels.Values.Where(p => p.BeforePanelId > 0))
        {
            var before = panels[panel.BeforePanelId];
            // A sum of 1 means one step sideways or one step up or down; a diagonal step gives 2.
            Assert.Equal(1, Math.Abs(panel.PanelX - before.PanelX) + Math.Abs(panel.PanelY - before.PanelY));
        }
        foreach (var board in Built.Value.Rows<CharacterPanelMaster>().GroupBy(p => p.GroupId))
        {
            // Fills the board from its start panels. This set holds the cells that have not been
            // reached yet.
            var closed = board.Select(p => (p.PanelX, p.PanelY)).ToHashSet();
            // Two panels on the same cell would collapse into one in the set.
            Assert.Equal(board.Count(), closed.Count);
            var open = new Queue<(int X, int Y)>(board.Where(p => p.IsStart == 1).Select(p => (p.PanelX, p.PanelY)));
            closed.ExceptWith(open);
            // Remove is true only for a cell that is still closed, so each cell enters the queue
            // at most once and the loop ends.
            while (open.TryDequeue(out var cell))
                foreach (var next in Neighbours(cell).Where(closed.Remove))
                    open.Enqueue(next);
            Assert.Empty(closed);
        }
    }

    /// <summary>Every second column of a growth board is shifted up by half a row.</summary>
    static IEnumerable<(int X, int Y)> Neighbours((int X, int Y) cell)
    {
        // For an odd column this is 1, otherwise 0. Cell (1, 0) touches rows 1 and 0 of columns 0
        // and 2, while cell (0, 0) touches rows 0 and -1 of its neighbouring columns, so (0, 0)
        // and (1, 0) find each other.
        int up = cell.X % 2;
        return
        [
            (cell.X, cell.Y + 1),
            (cell.X, cell.Y - 1),
            .. new[] { -1, 1 }.SelectMany(side => new[] { (cell.X + side, cell.Y + up), (cell.X + side, cell.Y + up - 1) }),
        ];
    }
}
