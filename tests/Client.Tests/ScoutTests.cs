/*
 * Compares what the scout screens promise with the master tables and with the server's own
 * calculation. The first test walks through the conditions of the scouts, checks the rates with
 * CheckRates, draws, and compares the price, the result and the history. The second looks at the
 * skill shown for a featured card, then has CheckPromise work out the highest skills from the
 * panels of each card. The tables give the expected values, so new rows are tested without a
 * change here.
 */
using System.Globalization;
using QV;
using QV.Common;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;
using QV.Scout;
using QV.UI;

namespace Client.Tests;

public sealed class ScoutTests
{
    /// <summary>
    /// The condition whose result must be marked NEW; that holds only because the box's items are
    /// taken from the player first.
    /// </summary>
    const int FirstBoxDraw = 30301;

    static DatabaseManager Tables => DatabaseManager.Instance;

    [Fact]
    public void Every_button_of_every_scout_draws_at_its_price_and_with_the_rates_shown()
    {
        using var journey = Journey.Veteran(SceneConstants.SCOUT_TOP);
        journey.See(SceneConstants.SCOUT_TOP);
        journey.Arrange(static visit =>
        {
            visit.Keep(ItemIds.FriendPoints, 9000, RouteId.Compensation);
            // Nothing of what the box holds has been the player's before.
            visit.Rows<UItemVO>().Remove(row => visit.Master.GashaBoxLotteryMasterTable.Rows.Any(prize => prize.RewardId == row.item_id));
        });
        // From the last scout down, because a decided redraw leaves the list.
        foreach (var scout in Tables.GashaMasterTable.Rows.Where(static scout => scout.GashaType != 99).Reverse())
        foreach (var (place, condition) in Tables.ScoutConditions(scout).Index())
        {
            // Chosen anew for each condition, because Decide leads back to the scout scene each
            // time.
            journey.Choose(scout.Id);
            journey.Shoot($"scout-{scout.Id}");
            if (journey.Has("Rates") && condition.LotteryGroupId != scout.Id)
                CheckRates(journey, condition);
            int item = ScoutRules.CostItem(condition);
            int before = journey.Held(item);
            // A scout with steps offers its current step on the first button, and the earlier
            // rounds have moved it on. Otherwise the place counts: the third condition, at place
            // 2, is Draw3.
            journey.Draw(condition.GashaStepNum > 0 ? 1 : place + 1);
            journey.SkipToResult();
            journey.Frames(1);
            journey.Shoot($"result-{condition.Id}");
            // The price is compared before Decide, so a redraw must be charged when it is drawn.
            Assert.Equal(before - condition.ConsumeNum, journey.Held(item));
            // The number of the last entry proves the size of the draw: an ExecCount of 10 needs
            // Card10 or Item10.
            Assert.True(journey.Has($"Card{condition.ExecCount}") || journey.Has($"Item{condition.ExecCount}"));
            // Retry must show exactly when the draw has no redraw, no steps and no daily limit, so
            // a missing button fails as much as a surplus one.
            Assert.Equal(condition is { IsRetry: 0, GashaStepNum: 0, DayRollMax: 0 }, journey.Has("Retry"));
            if (condition.Id == FirstBoxDraw)
                Assert.True(journey.Shows("NEW"));
            journey.Tap("Decide");
            if (condition.IsRetry > 0)
                journey.Answer("結果の決定", "Button0");
            journey.See(SceneConstants.SCOUT_TOP);
        }
        Assert.True(journey.Shows("また明日"));
        journey.Tap("History");
        journey.Settle();
        // Counts the rows behind the list rather than the visible ones, so the history needs no
        // scrolling.
        Assert.Equal(journey.CardsDrawn, journey.App.Scenes.Find<ListView<ScoutHistory>>()!.Rows.Count);
        journey.Answer("スカウト履歴", "Button0");
    }

    [Fact]
    public void A_featured_card_tells_its_skill_at_the_highest_level()
    {
        using var journey = Journey.Veteran(SceneConstants.SCOUT_TOP);
        journey.See(SceneConstants.SCOUT_TOP);
        var scout = Tables.GashaMasterTable.Rows.First(static scout => IdList.Read(scout.DescriptionCardIds).Count > 0);
        journey.Choose(scout.Id);
        journey.Tap("About");
        journey.Settle();
        var card = Tables.CardMasterTable.FindById(IdList.Read(scout.DescriptionCardIds)[0])!;
        var texts = journey.App.Scenes.FindAll<SkillDataView>().First(static skill => skill.Name == "Captain").Object.GetAllBelow<Label>();
        string best = Tables.CardSkillMasterTable.FindById(card.CaptainSkillId_3)!.Description;
        // The labels may hold other texts too; only these two are required.
        Assert.Superset(new HashSet<string> { "Lv.5", best }, texts.Select(static label => label.Text).ToHashSet());
        Assert.All(Tables.CardMasterTable.Rows, CheckPromise);
    }

    /// <summary>The skills that a scout shows are those of a card whose whole board is open.</summary>
    static void CheckPromise(CardMaster card)
    {
        const int captainLevel = 6;
        const int normalLevel = 7;
        const int captainStage = 8;
        const int normalStage = 9;
        // An effect type that no panel of the card gives yields an empty group, whose sum is 0.
        var given = Tables
            .CardPanels(card)
            .SelectMany(Tables.PanelEffects)
            .ToLookup(static row => row.EffectType, static row => row.EffectValue);
        int[] captain = [card.CaptainSkillId_1, card.CaptainSkillId_2, card.CaptainSkillId_3];
        int[] normal = [card.NormalSkillId_1, card.NormalSkillId_2, card.NormalSkillId_3];
        // The sum of the stage effects is the index of the skill: 0 stays at the first, 2 reaches
        // the third, and more would throw and fail the test.
        Assert.Equal(SkillDataView.GetMaxSkillId(QVConstants.App.Skill.SkillType.CAPTAIN, card.Id), captain[given[captainStage].Sum()]);
        Assert.Equal(SkillDataView.GetMaxSkillId(QVConstants.App.Skill.SkillType.NORMAL, card.Id), normal[given[normalStage].Sum()]);
        // Levels start at 1, so for a highest level of 5 the panels must add 4.
        Assert.Equal((SkillDataView.Highest, SkillDataView.Highest), (1 + given[captainLevel].Sum(), 1 + given[normalLevel].Sum()));
    }

    static void CheckRates(Journey journey, GashaConditionMaster condition)
    {
        journey.Tap("Rates");
        Compare(isCertain: false);
        // Only these conditions are checked for separate rates of the guaranteed place, which have
        // their own tab.
        if (condition is { GuaranteedNum: > 0, GashaStepNum: 0 })
        {
            journey.Tap("確定枠");
            Compare(isCertain: true);
        }
        journey.Answer("提供割合", "Button0");

        void Compare(bool isCertain)
        {
            journey.Until("the rates", () => journey.Shows("※") && journey.IsSettled);
            var shown = journey.App.Scenes.FindAll<ListView<ProvisionRate>>().Single(static list => list.Name == "Cards").Rows;
            var drawn = journey.OnServer(visit => visit.Master.CardChances(condition.LotteryGroupId, isCertain));
            // A chance of 0.015 becomes "1.500%"; the quotes keep the percent sign literal, since
            // it would otherwise multiply by 100 again. Both sides are sorted, so the order on
            // screen does not matter, and rows without a rate are left out.
            Assert.Equal(
                drawn
                    .Select(static row =>
                        (
                            Tables.CardMasterTable.FindById(row.Card.CardId)!.Name,
                            (100 * row.Chance).ToString("0.000'%'", CultureInfo.InvariantCulture)
                        )
                    )
                    .Order(),
                shown.Where(static row => row.Rate != "").Select(static row => (row.Name, row.Rate)).Order()
            );
        }
    }
}
