/*
 * Checks the rules that apply while a practice runs and when its result is shown: the side on
 * which a flick or auto mode starts, the use of items, the points towards stories and the pair
 * that is celebrated. Each test calls a model or view method directly with plain values, without
 * building a scene. Only the item test keeps state, since its stock and history change from call
 * to call.
 */
using Performances;
using QV.Practice;
using ItemEffectType = QV.QVConstants.Practice.ItemEffectType;
using PositionType = QV.QVConstants.App.Chara.PositionType;

namespace Game.Tests;

public sealed class RunRuleTests
{
    /// <summary>
    /// A flick must be at least 70 long and must not point down. With three joined, each side takes
    /// 60 degrees: (100, 170) lies at 59.5 and is Right, (100, 175) at 60.3 and is Center. With
    /// two, straight up counts as Left, and with one it is Center.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 3, StartType.Right), InlineData(100, 170, 3, StartType.Right), InlineData(100, 175, 3, StartType.Center)]
    [InlineData(-100, 175, 3, StartType.Center), InlineData(-100, 170, 3, StartType.Left), InlineData(-100, 0, 3, StartType.Left)]
    [InlineData(0, 100, 2, StartType.Left), InlineData(1, 100, 2, StartType.Right), InlineData(-70, 0, 1, StartType.Center)]
    [InlineData(0, 69.9f, 3, null), InlineData(100, -1, 3, null)]
    public void The_angle_of_a_flick_chooses_the_side(float x, float y, int joined, StartType? side) =>
        Assert.Equal(side, PracticeOprationBallFlickView.IsStartFlick(new Vector2(x, y), joined));

    /// <summary>
    /// Three values stand for left, center and right, two for left and right, and one for the
    /// center. The first of equal values wins, so 40, 70, 70 starts in the center.
    /// </summary>
    [Theory]
    [InlineData(StartType.Center, 40, 70, 70), InlineData(StartType.Left, 70, 70, 70), InlineData(StartType.Right, 40, 30, 70)]
    [InlineData(StartType.Left, 50, 50), InlineData(StartType.Right, 50, 51), InlineData(StartType.Center, 50)]
    public void Auto_mode_starts_with_the_most_motivated(StartType side, params int[] motivations) =>
        Assert.Equal(side, PracticeAutoModeModel.GetStartTypeByMotivation(motivations));

    [Fact]
    public void Auto_mode_lets_the_most_motivated_join_and_no_empty_slot() =>
        Assert.Equal([2, 4, 3, 1], PracticeAutoModeModel.MostMotivatedSlots([10, 80, 50, 80, 0], static id => id));

    [Theory]
    [InlineData(ItemEffectType.MotoUpAla, 20, true), InlineData(ItemEffectType.MotoUpPivo, 10, true)]
    [InlineData(ItemEffectType.MotoUp, 10, true), InlineData(ItemEffectType.PracticePtUp, 10, false)]
    public void An_item_counts_double_at_its_position(ItemEffectType type, int value, bool raisesMotivation)
    {
        var effect = PracticeOprationItemModel.GetItemEffectData(type, 10, PositionType.Ala);
        Assert.Equal((value, raisesMotivation), (effect.EffectValue, effect.RaisesMotivation));
    }

    [Fact]
    public void A_refused_item_is_neither_consumed_nor_reported()
    {
        // Two of item 7 and one of item 9 are in stock. The second use is refused at 100 and must
        // leave item 9 for the last one; the fourth fails because item 7 has run out.
        var items = new PracticeOprationItemModel(new Dictionary<int, int> { [7] = 2, [9] = 1 });
        bool[] uses =
        [
            items.UseItem(3, 7, 99),
            items.UseItem(3, 9, 100),
            items.UseItem(3, 7, 0),
            items.UseItem(5, 7, 0),
            items.UseItem(5, 9, 0),
        ];
        Assert.Equal([true, false, true, false, true], uses);
        Assert.Equal(
            [(3, 7, 2), (5, 9, 1)],
            items.History.History.SelectMany(static chara => chara.Value.Select(item => (chara.Key, item.Key, item.Value)))
        );
    }

    /// <summary>
    /// Between the bounds the fraction is the way covered: 150 points are 50 of the 200 from 100 to
    /// 300, so 1.25 with 150 to go. Past the last bound the rate stays at 2.999.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 100), InlineData(100, 1, 200), InlineData(150, 1.25f, 150), InlineData(300, 2.999f, 0)]
    public void School_points_count_stories_and_the_way_to_the_next(int points, float rate, int rest) =>
        Assert.Equal((rate, rest), PracticeResultModel.GetStoryPtData(points, [100, 300]));

    [Fact]
    public void The_first_pair_with_the_greatest_rise_is_celebrated()
    {
        // Whole levels count: 3 to 3.9 is no rise, 1 to 2.9 is one and 1 to 3 is two. The pair 4
        // and 5 appears from both sides, and the first entry is taken.
        PracticeResultCharaInforCellData[] team =
        [
            new(1, 0, 0, [new(2, 3, 3.9f, 0), new(3, 1, 2.9f, 0)]),
            new(4, 0, 0, [new(5, 1, 3, 0)]),
            new(5, 0, 0, [new(4, 1, 3, 0)]),
        ];
        Assert.Equal(new(4, 5, 1, 3), PracticeResultData.GetCooperationPair(team));
        // No pair reaches a new whole level here, so there is nothing to celebrate.
        Assert.Null(PracticeResultData.GetCooperationPair([new(1, 0, 0, [new(2, 3, 3.9f, 0)])]));
    }
}
