/*
 * Answers the scout calls: listing offers, showing rates, drawing, and draws that may be repeated
 * before they are accepted. Register binds the routes to handlers, and those that draw or accept
 * first pass Choose, which refuses closed scouts, wrong steps and used-up limits. Draw charges,
 * hands out goods or cards and ends in Finish, which counts the roll, moves the step and adds
 * bonuses. A repeatable draw splits this path: DrawAgain charges once and keeps the cards in an
 * OpenDraw row, and Decide later sends those cards through Receive and Finish.
 */
using System.Globalization;
using QV.World;

namespace QV.LocalServer;

/// <summary>A draw that the player may still repeat. Nothing of it is his yet.</summary>
sealed class OpenDraw : UserBaseVO
{
    /// <summary>
    /// Id of the condition drawn from. DrawAgain looks the row up by it before adding one, so a
    /// condition has at most one open draw.
    /// </summary>
    public int condition_id;
    /// <summary>
    /// Card ids of the latest attempt in draw order. A repeat overwrites them, and Decide hands out
    /// exactly these.
    /// </summary>
    public int[] cards = [];
}

/// <summary>Which scouts are on offer, and how players draw from them.</summary>
static class ScoutRules
{
    /// <summary>
    /// Age past which Receive drops a card from the history. A card received six days ago goes the
    /// next time cards are received.
    /// </summary>
    static readonly TimeSpan HistoryLife = TimeSpan.FromDays(5);

    /// <summary>
    /// Compared with GashaType in the master data, so the numbers must not shift. Box has no number
    /// of its own and gets 4 by following StepUp.
    /// </summary>
    enum Kind
    {
        StepUp = 3,
        Box,
        Tutorial = 99,
    }

    /// <summary>
    /// The ConsumeType values 1, 2 and 3, which Price maps to fixed items. Any other value makes
    /// the condition name its own item.
    /// </summary>
    enum Cost
    {
        PaidMedals = 1,
        Medals,
        FriendPoints,
    }

    public static void Register(Rules rules)
    {
        rules.Add("gasha/list", List);
        rules.Add<ScoutDetailRequestVO>("gasha/detail", ShowRates);
        rules.Add<ScoutExecRequestVO>("gasha/exec", Draw);
        rules.Add<ScoutRetryRequestVO>("gasha/retry/exec", DrawAgain);
        rules.Add<ScoutRetryRequestVO>("gasha/retry/decide", Decide);
    }

    /// <summary>
    /// A scout with no condition left is dropped from the list. A condition whose daily limit is
    /// used up still appears with its count, because Conditions checks the total limit only and
    /// Choose checks the daily one.
    /// </summary>
    static ScoutListResponseVO List(Visit visit) =>
        new()
        {
            action = new()
            {
                result =
                [
                    .. visit
                        .Master.GashaMasterTable.Rows.Where(scout => IsOpen(visit, scout))
                        .Select(scout => new ScoutListResultResponseVO
                        {
                            gasha_id = scout.Id,
                            condition =
                            [
                                .. Conditions(visit, scout)
                                    .Select(condition => RollsOf(visit, condition))
                                    .Select(static rolls => new ScoutConditionResultResponseVO
                                    {
                                        gasha_condition_id = rolls.gasha_condition_id,
                                        day_roll_count = rolls.day_roll_count,
                                        total_roll_count = rolls.total_roll_count,
                                    }),
                            ],
                        })
                        .Where(static scout => scout.condition.Length > 0),
                ],
            },
        };

    /// <summary>
    /// The equality makes the two groups exclude each other: before the tutorial is finished only
    /// tutorial scouts are open, afterwards only the others. The period must hold in both cases.
    /// </summary>
    static bool IsOpen(Visit visit, GashaMaster scout) =>
        visit.Now.Within(scout.OpenAt, scout.CloseAt) && (scout.GashaType == (int)Kind.Tutorial) == (visit.User.tutorial_step < (int)TutorialStep.Finished);

    /// <summary>The draws that the player may make: of a scout in steps only the next one.</summary>
    static IEnumerable<GashaConditionMaster> Conditions(Visit visit, GashaMaster scout) =>
        visit.Master.GashaConditionMasterTable.Rows.Where(condition =>
            condition.GroupId == scout.ConditionGroupId
            && (scout.GashaType != (int)Kind.StepUp || condition.GashaStepNum == StepsOf(visit, scout).step_count + 1)
            && (condition.TotalRollMax == 0 || RollsOf(visit, condition).total_roll_count < condition.TotalRollMax)
        );

    /// <summary>
    /// step_count is the last step done, and 0 at the start or after a full round, so the next step
    /// is step_count + 1. Finish writes to the row returned here.
    /// </summary>
    static UGashaStepVO StepsOf(Visit visit, GashaMaster scout) => visit.Rows<UGashaStepVO>().Find(row => row.gasha_id == scout.Id, () => new() { gasha_id = scout.Id });

    /// <summary>
    /// Read roll counts through this method and not from the rows directly, since a stored daily
    /// count may belong to an earlier day.
    /// </summary>
    static UGashaRollVO RollsOf(Visit visit, GashaConditionMaster condition)
    {
        var row = visit.Rows<UGashaRollVO>().Find(row => row.gasha_condition_id == condition.Id, () => new() { gasha_condition_id = condition.Id });
        // The daily count is reset on reading, not by a timer. The total count is left alone.
        if (!Times.IsSameDay(row.last_rolled_at, visit.Now))
            row.day_roll_count = 0;
        return row;
    }

    /// <summary>
    /// Works out the shown percentages from the same lottery tables that the draws use, so a change
    /// to the draw must be matched here. It changes no counts and does not ask whether the scout is
    /// open.
    /// </summary>
    static ScoutDetailResponseVO ShowRates(Visit visit, ScoutDetailRequestVO wish)
    {
        var scout = visit.Master.GashaMasterTable.FindById(wish.gasha_id) ?? throw new Refusal(Code.BadRequest, "スカウトが見つかりません");
        var conditions = visit.Master.GashaConditionMasterTable.Rows.Where(condition => condition.GroupId == scout.ConditionGroupId).ToList();
        // Looks for the wanted step, and for one with a guarantee if that was asked for. With no
        // match the first condition of the group stands in; only an empty group is refused.
        var condition =
            conditions.Find(condition => condition.GashaStepNum == wish.step_count && (wish.is_guaranteed == 0 || condition.GuaranteedNum > 0))
            ?? conditions.FirstOrDefault()
            ?? throw new Refusal(Code.BadRequest, "スカウトが見つかりません");
        var pickup = scout.PickupCardIds.Split(',').ToHashSet();
        // Turns a share into a percentage with three decimals: 0.025 becomes "2.500". The
        // invariant culture keeps the decimal point whatever the machine's settings are.
        static string Percent(double share) => (100 * share).ToString("0.000", CultureInfo.InvariantCulture);
        // The guaranteed table is shown only if the condition found really has a guarantee, as the
        // fallback above may have none.
        var rarities = Rarities(visit, wish.is_guaranteed == 1 && condition.GuaranteedNum > 0 ? ScoutTables.SureLottery(condition.LotteryGroupId) : condition.LotteryGroupId);
        // The minimum of 1 avoids a division by zero when there are no rows, and the double keeps
        // the divisions below from being cut to whole numbers.
        double total = Math.Max(1, rarities.Sum(static row => row.Weight));
        var items = new List<ScoutDetailItemsResponseVO>();
        foreach (var rarity in rarities)
        {
            var cards = CardsOf(visit, rarity);
            double weights = Math.Max(1, cards.Sum(static card => card.Weight));
            items.AddRange(
                cards.Select(card => new ScoutDetailItemsResponseVO
                {
                    rarity = rarity.Rarity,
                    item_id = card.CardId,
                    weight = Percent(rarity.Weight / total * card.Weight / weights),
                    is_pickup = pickup.Contains(card.CardId.ToText()) ? 1 : 0,
                })
            );
        }
        // Goods have no rarity and are drawn in one stage, so their share is simply weight by
        // total. For a box the shares shift as pieces are taken.
        var goods = Goods(visit, condition);
        double pieces = Math.Max(1, goods.Sum(static row => row.Weight));
        items.AddRange(goods.Select(row => new ScoutDetailItemsResponseVO { item_id = row.Reward.Id, weight = Percent(row.Weight / pieces) }));
        return new()
        {
            action = new()
            {
                result = new()
                {
                    rarities = [.. rarities.Select(row => new ScoutDetailRaritiesResponseVO { rarity = row.Rarity, ratio = Percent(row.Weight / total) })],
                    items = [.. items],
                },
            },
        };
    }

    /// <summary>
    /// Rows of weight 0 are left out here, so they appear neither in the shown rates nor in the
    /// draw.
    /// </summary>
    static List<GashaRarityLotteryMaster> Rarities(Visit visit, int lottery) => [.. visit.Master.GashaRarityLotteryMasterTable.Rows.Where(row => row.GroupId == lottery && row.Weight > 0)];

    static List<GashaCardLotteryMaster> CardsOf(Visit visit, GashaRarityLotteryMaster rarity) =>
        [.. visit.Master.GashaCardLotteryMasterTable.Rows.Where(row => row.GroupId == rarity.CardLotteryGroupId)];

    /// <summary>A thing that a scout without cards gives. In a box its weight is the number of pieces that are left.</summary>
    sealed record Good(int Id, Reward Reward, int Weight, bool IsInBox);

    /// <summary>
    /// Lists what a condition without cards can give; an empty result tells Draw that it is a card
    /// scout. The weights of boxes depend on the player's rows, so the list is out of date after
    /// each piece taken.
    /// </summary>
    static List<Good> Goods(Visit visit, GashaConditionMaster condition)
    {
        var items = visit.Master.GashaItemLotteryMasterTable.Rows.Where(row => row.GroupId == condition.LotteryGroupId);
        // Here gasha_condition_id holds the condition's GroupId, so conditions of one group share
        // a box, and reward_id holds the id of the box lottery row, not of the reward. That id
        // must occur once per group, or ToDictionary throws.
        var taken = visit.Rows<UGashaBoxVO>().Where(row => row.gasha_condition_id == condition.GroupId).ToDictionary(static row => row.reward_id, static row => row.out_count);
        var pieces = visit.Master.GashaBoxLotteryMasterTable.Rows.Where(row => row.GroupId == condition.LotteryGroupId);
        return
        [
            .. items.Select(static row => new Good(row.Id, new((RewardType)row.RewardType, row.RewardId, row.RewardNum), row.Weight, false)),
            .. pieces.Select(row => new Good(row.Id, new((RewardType)row.RewardType, row.RewardId, row.RewardNum), row.Weight - taken.GetValueOrDefault(row.Id), true)),
        ];
    }

    /// <summary>
    /// Makes a draw that is final at once. Every check made here comes before Charge, so a request
    /// refused by them costs nothing.
    /// </summary>
    static ScoutExecResponseVO Draw(Visit visit, ScoutExecRequestVO wish)
    {
        var (scout, condition) = Choose(visit, wish.gasha_id, wish.gasha_condition_id);
        // Repeatable conditions must go through DrawAgain and Decide. The number of draws comes
        // from the condition; the client's number only has to agree with it.
        if (condition.IsRetry > 0 || wish.gasha_exec_count != condition.ExecCount)
            throw new Refusal(Code.BadRequest, "この引き方はできません");
        Charge(visit, condition);
        var goods = Goods(visit, condition);
        return goods.Count > 0 ? Finish(visit, scout, condition, DrawGoods(visit, condition)) : Finish(visit, scout, condition, Receive(visit, DrawCards(visit, condition)));
    }

    /// <summary>
    /// Shared gate of Draw, DrawAgain and Decide. Searching within Conditions, not the whole table,
    /// is what stops a player from skipping a step or passing the total limit.
    /// </summary>
    static (GashaMaster, GashaConditionMaster) Choose(Visit visit, int scoutId, int conditionId)
    {
        if (visit.Master.GashaMasterTable.FindById(scoutId) is not { } scout || !IsOpen(visit, scout))
            throw new Refusal(Code.NotAllowed, "開催していないスカウトです");
        var condition = Conditions(visit, scout).FirstOrDefault(condition => condition.Id == conditionId) ?? throw new Refusal(Code.NotAllowed, "この引き方はできません");
        // A DayRollMax of 0 means no daily limit.
        if (condition.DayRollMax > 0 && RollsOf(visit, condition).day_roll_count >= condition.DayRollMax)
            throw new Refusal(Code.NotAllowed, "今日はもう引けません");
        return (scout, condition);
    }

    /// <summary>
    /// Gives the id of the item to pay with. Charge and the is_again check in Finish both use it,
    /// so they agree on the currency.
    /// </summary>
    static int Price(GashaConditionMaster condition) =>
        (Cost)condition.ConsumeType switch
        {
            Cost.PaidMedals => Items.PaidMedals,
            Cost.Medals => Items.Medals,
            Cost.FriendPoints => Items.FriendPoints,
            _ => condition.ConsumeId,
        };

    static void Charge(Visit visit, GashaConditionMaster condition) => visit.Pay(Price(condition), condition.ConsumeNum, RouteId.GashaExec);

    static int[] DrawCards(Visit visit, GashaConditionMaster condition)
    {
        // Number of guaranteed cards. A condition with a guarantee but no count gets one.
        int sure = condition.GuaranteedNum > 0 ? Math.Max(1, condition.GuaranteedCount) : 0;
        // The guaranteed cards come last: with ExecCount 10 and sure 1, only i = 9 satisfies 10 -
        // i <= 1 and draws from the guaranteed table.
        return [.. Enumerable.Range(0, condition.ExecCount).Select(i => DrawCard(visit, condition.ExecCount - i <= sure ? ScoutTables.SureLottery(condition.LotteryGroupId) : condition.LotteryGroupId))];
    }

    /// <summary>
    /// Draws in two stages, first a rarity and then a card from that rarity's group. If either
    /// stage yields nothing the master data is at fault, so it throws an exception and not a
    /// Refusal.
    /// </summary>
    static int DrawCard(Visit visit, int lottery)
    {
        var rarity = Lottery.Draw(Rarities(visit, lottery), static row => row.Weight, visit.Random);
        return (rarity == null ? null : Lottery.Draw(CardsOf(visit, rarity), static row => row.Weight, visit.Random))?.CardId ?? throw new InvalidOperationException($"Lottery {lottery} is empty");
    }

    /// <summary>
    /// Hands the cards over for good, for a direct draw as well as for a decided one. Old history
    /// rows are removed first.
    /// </summary>
    static List<ScoutExecResultResponseVO> Receive(Visit visit, int[] cards)
    {
        var history = visit.Rows<UGashaCardHistoryVO>();
        history.Remove(row => Times.Read(row.received_at) < visit.Now - HistoryLife);
        var results = new List<ScoutExecResultResponseVO>();
        foreach (int card in cards)
        {
            var gain = visit.GainCard(card);
            // Shells are what a card was converted into, and they are kept in addition to the
            // result row that reports them.
            if (gain.Shells > 0)
                visit.Keep(Items.Shells, gain.Shells, RouteId.GashaExec);
            history.Add(new() { card_id = card, received_at = visit.Now.Text() });
            // results.Count is read before the new entry is added, so it is the card's place
            // counted from 0; Show adds 1.
            results.Add(Show(card, gain, results.Count));
        }
        // Counts cards and not draws: a draw of ten adds 10.
        visit.Count(MissionAction.Scout, cards.Length);
        return results;
    }

    static ScoutExecResultResponseVO Show(int card, CardGain gain, int place) =>
        new()
        {
            reward_type = (int)RewardType.Card,
            reward_id = card,
            reward_num = 1,
            exec_order = place + 1,
            limit_break_count = gain.LimitBreaks,
            convert_item_id = gain.Shells > 0 ? Items.Shells : 0,
            convert_item_num = gain.Shells,
            is_new = gain.IsNew ? 1 : 0,
        };

    static List<ScoutExecResultResponseVO> DrawGoods(Visit visit, GashaConditionMaster condition)
    {
        var results = new List<ScoutExecResultResponseVO>();
        while (results.Count < condition.ExecCount)
        {
            // The goods are read anew for every piece, because the previous one lowered a weight.
            if (Lottery.Draw(Goods(visit, condition), static row => row.Weight, visit.Random) is not { } good)
            {
                // The box is empty: the next one comes.
                visit.Rows<UGashaBoxVO>().Remove(row => row.gasha_condition_id == condition.GroupId);
                continue;
            }
            if (good.IsInBox)
                visit.Rows<UGashaBoxVO>().Find(row => row.gasha_condition_id == condition.GroupId && row.reward_id == good.Id, () => new() { gasha_condition_id = condition.GroupId, reward_id = good.Id }).out_count++;
            visit.Give(good.Reward, RouteId.GashaExec);
            results.Add(
                new()
                {
                    reward_type = (int)good.Reward.Type,
                    reward_id = good.Reward.Id,
                    reward_num = good.Reward.Number,
                    exec_order = results.Count + 1,
                }
            );
        }
        return results;
    }

    /// <summary>
    /// Closes a draw whose results have already been handed out. One call is one roll, however many
    /// cards it gave.
    /// </summary>
    static ScoutExecResponseVO Finish(Visit visit, GashaMaster scout, GashaConditionMaster condition, List<ScoutExecResultResponseVO> results)
    {
        // Must come before last_rolled_at is set, or yesterday's daily count would pass for
        // today's.
        var rolls = RollsOf(visit, condition);
        rolls.day_roll_count++;
        rolls.total_roll_count++;
        rolls.last_rolled_at = visit.Now.Text();
        if (scout.GashaType == (int)Kind.StepUp)
        {
            var steps = StepsOf(visit, scout);
            // With MaxStepNum 3, step 1 stores 1, step 2 stores 2 and step 3 stores 0, which
            // counts a loop and makes step 1 next. MaxStepNum must not be 0 for a scout in steps.
            steps.step_count = condition.GashaStepNum % scout.MaxStepNum;
            steps.loop_count += steps.step_count == 0 ? 1 : 0;
        }
        // A bonus group of 0 means no bonus, even if rows with group 0 exist.
        var bonuses = visit.Master.GashaBonusMasterTable.Rows.Where(bonus => condition.GashaBonusGroupId != 0 && bonus.GroupId == condition.GashaBonusGroupId).ToList();
        foreach (var bonus in bonuses)
            visit.Keep(bonus.ItemId, bonus.ItemNum, RouteId.GashaExec);
        // Uses the counts already raised above: with DayRollMax 1 the first draw makes 1 < 1
        // false, and no further draw is offered.
        bool isOpen = (condition.DayRollMax == 0 || rolls.day_roll_count < condition.DayRollMax) && (condition.TotalRollMax == 0 || rolls.total_roll_count < condition.TotalRollMax);
        return new()
        {
            action = new()
            {
                result = [.. results],
                bonus_data =
                [
                    .. bonuses.Select(static bonus => new ScoutExecBonusDataResponseVO
                    {
                        reward_type = (int)RewardType.Item,
                        reward_id = bonus.ItemId,
                        reward_num = bonus.ItemNum,
                        is_direct = true,
                    }),
                ],
                is_again = isOpen && visit.Held(Price(condition)) >= condition.ConsumeNum ? 1 : 0,
            },
        };
    }

    /// <summary>Only the first draw costs something. The player gets nothing before he decides.</summary>
    static ScoutExecResponseVO DrawAgain(Visit visit, ScoutRetryRequestVO wish)
    {
        var (_, condition) = Choose(visit, wish.gasha_id, wish.gasha_condition_id);
        if (condition.IsRetry == 0)
            throw new Refusal(Code.BadRequest, "引き直せないスカウトです");
        var draws = visit.Rows<OpenDraw>();
        // An existing row means that the price was paid earlier, so the repeat only replaces the
        // cards.
        if (draws.Find(draw => draw.condition_id == condition.Id) is not { } draw)
        {
            Charge(visit, condition);
            draw = draws.Add(new() { condition_id = condition.Id });
        }
        draw.cards = DrawCards(visit, condition);
        // A working copy of the player's cards, so the preview can count cards drawn twice without
        // changing what he owns.
        var copies = visit.Rows<UCardVO>().ToDictionary(static card => card.card_id, static card => card.limit_break_count);
        var results = draw.cards.Select(
            (card, place) =>
            {
                var gain = visit.Foresee(visit.Master.CardMasterTable.FindById(card)!, copies.TryGetValue(card, out int breaks) ? breaks : null);
                // A second copy of the same card in this draw is then judged as a duplicate. The
                // Select runs lazily and changes copies, so results must be enumerated just once,
                // as the return does.
                copies[card] = gain.LimitBreaks;
                return Show(card, gain, place);
            }
        );
        return new() { action = new() { result = [.. results], is_again = 1 } };
    }

    /// <summary>
    /// Accepts the open draw. Choose runs again, so the scout must still be open, and only now do
    /// the rolls count.
    /// </summary>
    static ScoutExecResponseVO Decide(Visit visit, ScoutRetryRequestVO wish)
    {
        var (scout, condition) = Choose(visit, wish.gasha_id, wish.gasha_condition_id);
        var draws = visit.Rows<OpenDraw>();
        var draw = draws.Find(draw => draw.condition_id == condition.Id) ?? throw new Refusal(Code.NotAllowed, "先にスカウトを引いてください");
        // The row goes away with the decision, so a second call finds no draw and is refused, and
        // the next DrawAgain costs the price again.
        draws.Remove(row => row == draw);
        return Finish(visit, scout, condition, Receive(visit, draw.cards));
    }
}
