/*
 * Tests the arithmetic of stamina without a running game: StaminaClock restores points from a
 * stored value and its time, and RecoveryPlan limits how many items may be used.
 */
using QV.MasterData;
using QV.Rules;
using QV.UI;

namespace Game.Tests.Ui;

public sealed class StaminaTests
{
    static readonly DateTime Now = new(2026, 4, 1, 12, 0, 0);

    /// <summary>
    /// A point takes 300 s. Twelve minutes give two points and leave 3 of the next 5 minutes. A
    /// value above the most is kept, not cut.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 12, 12, 3 * 60)]
    [InlineData(10, 20, 0, 10, 5 * 60)]
    [InlineData(19, 20, 600, 20, 0)]
    [InlineData(25, 20, 600, 25, 0)]
    public void Points_come_back_one_by_one_up_to_the_most(int stored, int max, int minutesAgo, int expected, int secondsLeft)
    {
        var clock = new StaminaClock { Max = max };
        clock.Set(stored, Now.AddMinutes(-minutesAgo), 300);
        clock.Advance(Now.AddMilliseconds(1));
        Assert.Equal(expected, clock.Value);
        Assert.Equal(secondsLeft, clock.Left.TotalSeconds, 0.1);
    }

    /// <summary>
    /// For ApRecovery the effect is a percentage of max: 50 of 120 is 60, so two items lift 30 to
    /// 150. For MpRecovery it is points: 4 + 2 = 6, past the most of 5.
    /// </summary>
    [Theory]
    [InlineData(ItemKind.MpRecovery, 2, 10, 2, 5, 1, 4)]
    [InlineData(ItemKind.MpRecovery, 2, 10, 4, 5, 1, 6)]
    [InlineData(ItemKind.ApRecovery, 50, 10, 30, 120, 2, 150)]
    [InlineData(ItemKind.ApRecovery, 50, 1, 30, 120, 1, 90)]
    [InlineData(ItemKind.ApRecovery, 10, 10, 6, 7, 1, 7)]
    [InlineData(ItemKind.ApRecovery, 50, 10, 120, 120, 0, 120)]
    public void No_more_items_are_used_than_are_of_use(ItemKind kind, int effect, int owned, int point, int max, int most, int after)
    {
        var plan = RecoveryPlan.For(new ItemMaster { Type = (int)kind, EffectValue = effect }, owned, point, max);
        Assert.Equal((most, after), (plan.Most, plan.After(plan.Most)));
    }
}
