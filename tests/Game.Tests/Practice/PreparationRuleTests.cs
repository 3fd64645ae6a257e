/*
 * Checks the rules for preparing a practice: who joins, which menus and items are kept, what level
 * a pair shows and where characters wander. Most tests hand small arrays to a model and compare
 * what comes back or what was changed in place. Digits turns "120" into [1, 2, 0], where 0 is an
 * empty place. The walks use seeded dice, so a failure can be repeated.
 */
using Performances;
using QV.MasterData;
using QV.Practice;

namespace Game.Tests;

public sealed class PreparationRuleTests
{
    const int Tap = PracticeSelectJoinPlayerModel.INVALID_IDX;

    static int[] Digits(string text) => [.. text.Select(static digit => digit - '0')];

    /// <summary>
    /// The lists hold slot numbers from 1, while positions count from 0. Tapping slot 1 in "123"
    /// removes it and closes the gap, "230", but the last one joined stays. Dropping slot 3 on
    /// position 0 of "123" swaps the two, "321". Dropping slot 4 on position 2 of "100" gives
    /// "140", since no gap may remain.
    /// </summary>
    [Theory]
    [InlineData("100", Tap, 1, "100"), InlineData("100", 2, 1, "100"), InlineData("123", Tap, 4, "123"), InlineData("123", Tap, 1, "230")]
    [InlineData("120", 2, 1, "210"), InlineData("120", 1, 4, "140"), InlineData("120", 2, 4, "124"), InlineData("123", 0, 3, "321")]
    [InlineData("100", 2, 4, "140")]
    public void Taps_and_drops_change_who_has_joined(string before, int position, int slot, string after) =>
        Assert.Equal(Digits(after), PracticeSelectJoinPlayerModel.UpdateJoinPlayerList(Digits(before), position, slot));

    /// <param name="change">A character to add, or with a minus one to remove.</param>
    [Theory]
    [InlineData("56789", "123", -6, "57890", "123"), InlineData("56789", "531", -5, "67890", "421")]
    [InlineData("50000", "100", -5, "00000", "000"), InlineData("50000", "100", 6, "56000", "120")]
    [InlineData("56780", "123", 9, "56789", "123"), InlineData("56789", "123", 4, "56789", "123")]
    [InlineData("56700", "510", -6, "57000", "120")]
    public void Join_numbers_follow_their_characters(string members, string joined, int change, string membersAfter, string joinedAfter)
    {
        var working = new PracticeSelectPlayerTmpData();
        var deck = working.GetTmpOrgData();
        deck.CharacterIds = Digits(members);
        deck.JoinNumbers = Digits(joined);
        // Join numbers are slots in the member list, so they shift with it. Removing 5 from
        // "56789" with "531" leaves "67890": character 9 moves from slot 5 to 4 and 7 from slot 3
        // to 2, and the freed third place goes to the lowest slot not yet joined, 1, which gives
        // "421".
        _ = change > 0 ? working.SetPracticeChara(change) : working.DeletePracticeChara(-change);
        Assert.Equal(Digits(membersAfter), deck.CharacterIds);
        Assert.Equal(Digits(joinedAfter), deck.JoinNumbers);
    }

    [Fact]
    public void A_full_course_loses_the_menus_that_are_not_offered_today()
    {
        PracticeMenuMaster[] menus =
        [
            new() { Id = 1 },
            new()
            {
                Id = 2,
                LimitedType = 2,
                LimitedWeekType = 1,
            },
        ];
        int[] course = [1, 2, 2, 1, 1];
        // This is a Sunday, on which menu 2 is offered. The model gets the clock as a function, so
        // moving day on by one is enough to make it drop that menu.
        var day = new DateTime(2026, 3, 1);
        var places = new PracticeSelectMenuTmpData(course, maxSetting: 3);
        var model = new PracticeSelectMenuDialogModel(places, menus, () => day);
        Assert.Equal(5, model.CreateSelectMenuData().Count);
        day = day.AddDays(1);
        Assert.Equal(3, model.CreateSelectMenuData().Count);
        // The course now holds three settings, as many as maxSetting allows, so another one is
        // refused with -1 although two places are empty.
        Assert.Equal(-1, places.SetPracticeMenu(1));
        Assert.Equal([1, 1, 1, 0, 0], course);
    }

    [Fact]
    public void Support_items_close_up_and_end_at_eight()
    {
        // Item 5 is dropped because none is held, which leaves 9 in front. Items 11 to 17 fill the
        // eight places and 18 finds no room; toggling 12 again takes it out, and the rest close up
        // with a 0 at the end.
        var model = new PracticeSupportItemDialogModel([5, 9, 0, 0, 0, 0, 0, 0], static id => id == 5 ? 0 : 1);
        foreach (int id in Enumerable.Range(11, 8).Append(12))
            model.Toggle(id);
        Assert.Equal([9, 11, 13, 14, 15, 16, 17, 0], model.GetSelectBringItemIdList());
    }

    [Theory]
    [InlineData(2, 150, 5, 2.5f), InlineData(2, 90, 5, 2), InlineData(2, 200, 5, 2.999f), InlineData(2, 100, 2, 2.999f)]
    [InlineData(7, 0, 9, 7)] // a level that the table does not know
    public void A_pair_level_carries_its_progress(int level, int points, int highest, float shown)
    {
        // The row spans 100 to 200 points, so 150 points at level 2 show as 2 + 50 / 100 = 2.5.
        // Fewer points than the minimum show 2, and a full span or the highest level shows 2.999,
        // short of the next whole level.
        var tables = new DatabaseBuilder()
            .Append([
                new CharacterCombinationLvMaster
                {
                    Id = 2,
                    Min = 100,
                    Max = 200,
                },
            ])
            .Open();
        var pair = new CharacterCombinationMaster { MaxLevel = highest };
        Assert.Equal(shown, PracticeCharacterInfoListModel.GetCombinationLv(tables, pair, level, points), 0.0001f);
    }

    [Fact]
    public void Wanderers_stay_in_their_area_also_when_they_were_put_down_outside_it()
    {
        var dice = new Random(1);
        var area = LockerFloor.RandomMoveArea;
        var at = LockerFloor.DragArea.Min;
        for (int step = 0; step < 200; step++)
        {
            at += LockerFloor.RandomXZ(at, dice);
            // Clamping moves a point only if it is outside the area. The check runs from the first
            // step on, so a single move must bring the walker in from the corner where it starts.
            Assert.True(Vector2.Distance(at, Vector2.Clamp(at, area.Min, area.Max)) < 0.001f);
            // Converting to a spot and back must return to the same place within the rounding.
            Assert.True(Vector2.Distance(at, LockerFloor.PointOf(LockerFloor.SpotOf(at))) < 0.01f);
        }
    }

    [Fact]
    public void Wanderers_stop_beside_each_other()
    {
        var dice = new Random(1);
        Vector2[] stops = [.. Enumerable.Range(0, 5).Select(static i => LockerFloor.Slot(i, 5))];
        for (int step = 0; step < 500; step++)
        {
            int who = dice.Next(stops.Length);
            Vector2[] others = [.. stops.Where((_, i) => i != who)];
            // One walker moves at a time, and the others' stops are passed in so that its new
            // place keeps clear of them.
            stops[who] += LockerFloor.FreeXZ(stops[who], others, dice);
            float gap = others.Min(other => Math.Abs(LockerFloor.SpotOf(other).X - LockerFloor.SpotOf(stops[who]).X));
            Assert.True(gap > 20, $"{gap} in step {step}");
        }
    }
}
