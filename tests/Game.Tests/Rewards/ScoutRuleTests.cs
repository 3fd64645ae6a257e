/*
 * Checks three rules of scouting: the hints shown before a draw, the limit breaks counted for each
 * card drawn and the rows of the history. The methods get their dice, holdings and time as
 * arguments, so the results are fixed.
 */
using Performances;
using QV.Proxy;
using QV.Scout;

namespace Game.Tests.Rewards;

public sealed class ScoutRuleTests
{
    /// <summary>
    /// The first roll chooses the prediction and the next ones the lasers. For rarity 4, the rolls
    /// 10, 10, 79 give Rarity3Or4, and then Rarity3To4 because 79 is below 80; with 80 the lasers
    /// stay at Rarity3.
    /// </summary>
    [Theory]
    [InlineData(2, new int[0], Prediction.Normal, LaserPerform.Normal)]
    [InlineData(3, new[] { 19, 49 }, Prediction.Rarity3Or4, LaserPerform.Rarity3)]
    [InlineData(3, new[] { 20, 50, 49 }, Prediction.Normal, LaserPerform.NormalTo3)]
    [InlineData(3, new[] { 0, 50, 50 }, Prediction.Rarity3Or4, LaserPerform.Normal)]
    [InlineData(4, new[] { 9, 9 }, Prediction.Rarity4, LaserPerform.Rarity4)]
    [InlineData(4, new[] { 10, 10, 79 }, Prediction.Rarity3Or4, LaserPerform.Rarity3To4)]
    [InlineData(4, new[] { 20, 49, 80 }, Prediction.Normal, LaserPerform.Rarity3)]
    [InlineData(4, new[] { 99, 50, 49 }, Prediction.Normal, LaserPerform.NormalTo4)]
    [InlineData(4, new[] { 99, 50, 50 }, Prediction.Normal, LaserPerform.Normal)]
    public void The_rolls_decide_the_hints(int rarity, int[] rolls, Prediction prediction, LaserPerform lasers)
    {
        var dice = new Queue<int>(rolls);
        Assert.Equal(new(prediction, lasers), GachaHints.Choose(rarity, dice.Dequeue));
        // An empty queue shows that no roll was skipped; one too many would have thrown in
        // Dequeue.
        Assert.Empty(dice);
    }

    [Fact]
    public void Limit_breaks_count_on_from_what_was_held_before_the_draw()
    {
        int[] drawn = [1, 2, 1, 1, 2, 1];
        var rewards = drawn.Select(static id => new ScoutExecResultResponseVO { reward_type = 2, reward_id = id });
        // Card 1 was held with 2, so its copies count 3, 4, 5, 6. Card 2 is new: its first copy
        // counts 0, its second 1.
        Assert.Equal([3, 0, 4, 5, 1, 6], ScoutResultModel.CountLimitBreaks(rewards, new Dictionary<int, int> { [1] = 2 }));
    }

    [Fact]
    public void The_history_holds_less_than_five_days_and_begins_with_the_newest()
    {
        var now = new DateTime(2026, 5, 10);
        // 119 hours are kept and exactly five days are not. A time an hour ahead of now is kept
        // too and comes first.
        ScoutHistory[] all = [new(1, now.AddHours(-119)), new(2, now.AddDays(-5)), new(3, now.AddHours(1)), new(4, now.AddDays(-1))];
        Assert.Equal([3, 4, 1], ScoutHistoryDialog.GetHistory(all, now).Select(static row => row.CardId));
    }
}
