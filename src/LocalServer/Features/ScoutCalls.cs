/*
 * Offers the scouts that are open, shows their chances and carries out their draws. An ordinary
 * draw goes through Choose, Charge, the drawing of cards or goods, and Finish, which counts the
 * roll and gives the bonuses. A repeatable scout splits this in two: DrawAgain pays once and keeps
 * the cards in an OpenDraw row, and Decide hands them over and calls Finish. StepsOf, RollsOf and
 * Goods bring their rows up to date while reading them, so even listing the scouts can create or
 * reset rows.
 */
using System.Globalization;

namespace QV.LocalServer;

/// <summary>A draw that the player can still repeat. He does not own its cards yet.</summary>
sealed class OpenDraw : UserBaseVO
{
    /// <summary>
    /// Holds the Id of the condition and not its GroupId, so each condition can have its own open
    /// draw.
    /// </summary>
    public int condition_id;
    /// <summary>
    /// Replaced as a whole by each repetition. Decide gives out exactly these cards and draws
    /// nothing itself.
    /// </summary>
    public int[] cards = [];
}

/// <summary>The scouts on offer, and the draws from them.</summary>
static class ScoutCalls
{
    /// <summary>
    /// The age after which Receive clears an entry from the card history.
    /// </summary>
    static readonly TimeSpan HistoryLife = TimeSpan.FromDays(5);

    /// <summary>
    /// These numbers are compared with GashaType in the master data.
    /// </summary>
    enum Kind
    {
        StepUp = 3,
        Box,
        Tutorial = 99,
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
    /// The tutorial scout comes first, since true sorts above false in descending order. A scout
    /// without a condition that can still be drawn is left out. is_paid tells that an open draw
    /// exists, so that the next repetition costs nothing.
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
                        .OrderByDescending(static scout => scout.GashaType == (int)Kind.Tutorial)
                        .Select(scout => new ScoutListResultResponseVO
                        {
                            gasha_id = scout.Id,
                            condition =
                            [
                                .. Conditions(visit, scout)
                                    .Select(condition => RollsOf(visit, condition))
                                    .Select(rolls => new ScoutConditionResultResponseVO
                                    {
                                        gasha_condition_id = rolls.gasha_condition_id,
                                        day_roll_count = rolls.day_roll_count,
                                        total_roll_count = rolls.total_roll_count,
                                        is_paid = visit.Rows<OpenDraw>().Any(draw => draw.condition_id == rolls.gasha_condition_id),
                                    }),
                            ],
                        })
                        .Where(static scout => scout.condition.Length > 0),
                ],
            },
        };

    /// <summary>The tutorial has its own scout, which can also be drawn later. The others open when it is drawn or the tutorial over.</summary>
    static bool IsOpen(Visit visit, GashaMaster scout) =>
        Period.Holds(scout.OpenAt, scout.CloseAt, visit.Now)
        && (
            scout.GashaType == (int)Kind.Tutorial
            || visit.User.tutorial_step >= (int)TutorialStep.Finished
            || !visit.Master.GashaMasterTable.Rows.Any(first => first.GashaType == (int)Kind.Tutorial && Conditions(visit, first).Any())
        );

    /// <summary>The draws that the player can make. A step-up scout offers only the next step.</summary>
    static IEnumerable<GashaConditionMaster> Conditions(Visit visit, GashaMaster scout) =>
        visit
            .Master.ScoutConditions(scout)
            .Where(condition =>
                (scout.GashaType != (int)Kind.StepUp || condition.GashaStepNum == StepsOf(visit, scout).step_count + 1)
                && (condition.TotalRollMax == 0 || RollsOf(visit, condition).total_roll_count < condition.TotalRollMax)
            );

    /// <summary>
    /// Creates the row at the first question about a scout. Conditions offers the step after
    /// step_count, so a count of 0 offers step 1.
    /// </summary>
    static UGashaStepVO StepsOf(Visit visit, GashaMaster scout)
    {
        var steps = visit.Rows<UGashaStepVO>().Find(row => row.gasha_id == scout.Id, () => new() { gasha_id = scout.Id });
        // When a scout comes back, it starts again with its first step.
        var (loops, count) = visit.InRun($"scout{scout.Id}", scout.OpenAt, (steps.loop_count, steps.step_count)) ?? default;
        // If InRun gives nothing, default sets both counts to 0.
        steps.loop_count = loops;
        steps.step_count = count;
        return steps;
    }

    static UGashaRollVO RollsOf(Visit visit, GashaConditionMaster condition)
    {
        var row = visit
            .Rows<UGashaRollVO>()
            .Find(row => row.gasha_condition_id == condition.Id, () => new() { gasha_condition_id = condition.Id });
        // If InDay gives nothing, the daily count starts again at 0, while total_roll_count is
        // left alone.
        int today = visit.InDay($"roll{condition.Id}", row.last_rolled_at, row.day_roll_count) ?? 0;
        // The time is renewed together with a count that is not 0 or has just been reset. A row
        // that stays at 0 keeps its old time, so merely looking at an unused scout does not change
        // it.
        if (today != 0 || row.day_roll_count != 0)
            row.last_rolled_at = visit.Now.Text();
        row.day_roll_count = today;
        return row;
    }

    static ScoutDetailResponseVO ShowRates(Visit visit, ScoutDetailRequestVO request)
    {
        var scout =
            visit.Master.GashaMasterTable.FindById(request.gasha_id) ?? throw new Refusal(Code.BadRequest, "スカウトが見つかりません");
        var conditions = visit.Master.ScoutConditions(scout);
        bool isCertain = request.is_guaranteed == 1;
        // If no condition has the requested step, or none of them has guaranteed cards when these
        // were asked for, the rates of the first condition are shown.
        var condition =
            conditions.FirstOrDefault(condition =>
                condition.GashaStepNum == request.step_count && (!isCertain || condition.GuaranteedNum > 0)
            ) ?? (conditions.Count > 0 ? conditions[0] : throw new Refusal(Code.BadRequest, "スカウトが見つかりません"));
        var pickup = IdList.Read(scout.PickupCardIds);
        // Turns a share into a percentage with three decimals and a point in any culture: 0.015
        // becomes 1.500.
        static string Percent(double share) => (100 * share).ToString("0.000", CultureInfo.InvariantCulture);
        var items = visit
            .Master.CardChances(condition.LotteryGroupId, isCertain)
            .Select(chance => new ScoutDetailItemsResponseVO
            {
                rarity = chance.Rarity.Rarity,
                item_id = chance.Card.CardId,
                weight = Percent(chance.Chance),
                is_pickup = pickup.Contains(chance.Card.CardId) ? 1 : 0,
            })
            .ToList();
        var goods = Goods(visit, condition);
        // A double, so that the division below keeps its fraction, and at least 1, so that it
        // never divides by zero. With 12 pieces in all, a good with 3 left shows 25.000.
        double pieces = Math.Max(1, goods.Sum(static row => row.Weight));
        items.AddRange(
            goods.Select(row => new ScoutDetailItemsResponseVO { item_id = row.Reward.Id, weight = Percent(row.Weight / pieces) })
        );
        return new()
        {
            action = new()
            {
                result = new()
                {
                    rarities =
                    [
                        .. Lottery
                            .Chances(visit.Master.Rarities(condition.LotteryGroupId, isCertain), static row => row.Weight)
                            .Select(static chance => new ScoutDetailRaritiesResponseVO
                            {
                                rarity = chance.Row.Rarity,
                                ratio = Percent(chance.Chance),
                            }),
                    ],
                    items = [.. items],
                },
            },
        };
    }

    /// <summary>An item that a scout gives instead of cards. In a box, the weight is the number of pieces that are left.</summary>
    sealed record Good(int Id, Reward Reward, int Weight, bool IsInBox);

    /// <summary>
    /// Returns an empty list for a scout that gives cards, which is how Draw tells the two kinds
    /// apart. Calling it can also replace an empty box, so it is more than a query.
    /// </summary>
    static List<Good> Goods(Visit visit, GashaConditionMaster condition)
    {
        var items = visit.Master.GashaItemLotteryMasterTable.Rows.Where(row => row.GroupId == condition.LotteryGroupId);
        var pieces = visit.Master.GashaBoxLotteryMasterTable.Rows.Where(row => row.GroupId == condition.LotteryGroupId);
        var boxes = visit.Rows<UGashaBoxVO>();
        // reward_id holds the id of the lottery row here, not of the item it gives. ToDictionary
        // throws on a repeated key, so there must be only one row for each piece, which DrawGoods
        // ensures by searching before it adds. The box belongs to the GroupId, so conditions of
        // the same group share it.
        var taken = boxes
            .Where(row => row.gasha_condition_id == condition.GroupId)
            .ToDictionary(static row => row.reward_id, static row => row.out_count);
        // The test for taken pieces comes first because All is also true for an empty list, as
        // with a scout that has no box.
        if (taken.Count > 0 && pieces.All(row => taken.GetValueOrDefault(row.Id) >= row.Weight))
        {
            // The box is empty, so a new one is opened.
            boxes.Remove(row => row.gasha_condition_id == condition.GroupId);
            taken.Clear();
        }
        // Goods outside a box keep their full weight, while a piece with a weight of 10 that was
        // taken 3 times goes in with 7.
        return
        [
            .. items.Select(static row => new Good(
                row.Id,
                new((RewardType)row.RewardType, row.RewardId, row.RewardNum),
                row.Weight,
                false
            )),
            .. pieces.Select(row => new Good(
                row.Id,
                new((RewardType)row.RewardType, row.RewardId, row.RewardNum),
                row.Weight - taken.GetValueOrDefault(row.Id),
                true
            )),
        ];
    }

    static ScoutExecResponseVO Draw(Visit visit, ScoutExecRequestVO request)
    {
        var (scout, condition) = Choose(visit, request.gasha_id, request.gasha_condition_id);
        // Repeatable conditions have to go through DrawAgain and Decide. The count sent by the
        // player must match the condition, which alone decides how much is drawn and paid.
        if (condition.IsRetry > 0 || request.gasha_exec_count != condition.ExecCount)
            throw new Refusal(Code.BadRequest, "この引き方はできません");
        Charge(visit, condition);
        var goods = Goods(visit, condition);
        // Goods take precedence: if the lottery group has any, no cards are drawn.
        return goods.Count > 0
            ? Finish(visit, scout, condition, DrawGoods(visit, condition))
            : Finish(visit, scout, condition, Receive(visit, visit.Master.DrawCards(condition, visit.Random)));
    }

    /// <summary>
    /// The common gate for all three kinds of draw. It looks only among the conditions that are on
    /// offer now, so another step or a used-up condition is refused like an unknown one.
    /// </summary>
    static (GashaMaster, GashaConditionMaster) Choose(Visit visit, int scoutId, int conditionId)
    {
        if (visit.Master.GashaMasterTable.FindById(scoutId) is not { } scout || !IsOpen(visit, scout))
            throw new Refusal(Code.NotAllowed, "開催していないスカウトです");
        var condition =
            Conditions(visit, scout).FirstOrDefault(condition => condition.Id == conditionId)
            ?? throw new Refusal(Code.NotAllowed, "この引き方はできません");
        if (ScoutRules.IsUsedUpToday(condition, RollsOf(visit, condition).day_roll_count))
            throw new Refusal(Code.NotAllowed, "今日はもう引けません");
        return (scout, condition);
    }

    static void Charge(Visit visit, GashaConditionMaster condition) =>
        visit.Pay(ScoutRules.CostItem(condition), condition.ConsumeNum, RouteId.GashaExec);

    static List<ScoutExecResultResponseVO> Receive(Visit visit, IReadOnlyList<int> cards)
    {
        var history = visit.Rows<UGashaCardHistoryVO>();
        // An entry is cleared only if it is too old and not among the last few old ones. The set
        // is built before Remove, so the rows do not change while they are being searched.
        var old = history.Where(row => Period.Read(row.received_at) < visit.Now - HistoryLife).SkipLast(Times.AlwaysKept).ToHashSet();
        history.Remove(old.Contains);
        var results = new List<ScoutExecResultResponseVO>();
        foreach (int card in cards)
        {
            // The cards are gained one after the other, so a second copy in the same draw already
            // meets the first one.
            var gain = visit.GainCard(card);
            if (gain.Shells > 0)
                visit.Deliver([new(RewardType.Item, Purse.Shells, gain.Shells)], RouteId.GashaExec);
            history.Add(new() { card_id = card, received_at = visit.Now.Text() });
            // results.Count is still the number of earlier cards, so the first card has place 0
            // and Show makes it 1.
            results.Add(Show(card, gain, results.Count));
        }
        visit.Count(MissionAction.Scout, cards.Count);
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
            convert_item_id = gain.Shells > 0 ? Purse.Shells : 0,
            convert_item_num = gain.Shells,
            is_new = gain.IsNew ? 1 : 0,
        };

    static List<ScoutExecResultResponseVO> DrawGoods(Visit visit, GashaConditionMaster condition)
    {
        var results = new List<ScoutExecResultResponseVO>();
        while (results.Count < condition.ExecCount)
        {
            // The goods are read again for each piece. This lowers the weight of what was just
            // taken, and a box that runs empty in the middle of a draw is replaced before the next
            // piece.
            var good =
                Lottery.Draw(Goods(visit, condition), static row => row.Weight, visit.Random)
                ?? throw new InvalidOperationException($"Scout {condition.GroupId} gives nothing");
            // The row for a piece is created when the piece is first taken, and Goods subtracts
            // its out_count from then on.
            if (good.IsInBox)
                visit
                    .Rows<UGashaBoxVO>()
                    .Find(
                        row => row.gasha_condition_id == condition.GroupId && row.reward_id == good.Id,
                        () => new() { gasha_condition_id = condition.GroupId, reward_id = good.Id }
                    )
                    .out_count++;
            // HasHad is asked before the delivery below, since the delivered good could otherwise
            // hide that it was new.
            results.Add(
                new()
                {
                    reward_type = (int)good.Reward.Type,
                    reward_id = good.Reward.Id,
                    reward_num = good.Reward.Number,
                    exec_order = results.Count + 1,
                    is_new = visit.HasHad(good.Reward.Id) ? 0 : 1,
                }
            );
            visit.Deliver([good.Reward], RouteId.GashaExec);
        }
        return results;
    }

    static ScoutExecResponseVO Finish(
        Visit visit,
        GashaMaster scout,
        GashaConditionMaster condition,
        List<ScoutExecResultResponseVO> results
    )
    {
        var rolls = RollsOf(visit, condition);
        // A roll is one whole draw, however many cards it gives. RollsOf has brought the daily
        // count up to date just before.
        rolls.day_roll_count++;
        rolls.total_roll_count++;
        rolls.last_rolled_at = visit.Now.Text();
        if (scout.GashaType == (int)Kind.StepUp)
        {
            var steps = StepsOf(visit, scout);
            // The last step wraps to 0: with three steps, step 3 stores 0, adds a loop and offers
            // step 1 again, while step 2 stores 2 and offers step 3.
            steps.step_count = condition.GashaStepNum % scout.MaxStepNum;
            steps.loop_count += steps.step_count == 0 ? 1 : 0;
        }
        // A bonus group of 0 means no bonus, even if the table had rows with that group.
        var bonuses = visit
            .Master.GashaBonusMasterTable.Rows.Where(bonus =>
                condition.GashaBonusGroupId != 0 && bonus.GroupId == condition.GashaBonusGroupId
            )
            .ToList();
        visit.Deliver(bonuses.Select(static bonus => new Reward(RewardType.Item, bonus.ItemId, bonus.ItemNum)), RouteId.GashaExec);
        // Uses the counts after this roll, so is_again turns 0 when this was the last one allowed.
        // The player must also still hold enough to pay for another.
        bool isOpen =
            !ScoutRules.IsUsedUpToday(condition, rolls.day_roll_count)
            && (condition.TotalRollMax == 0 || rolls.total_roll_count < condition.TotalRollMax);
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
                is_again = isOpen && visit.Held(ScoutRules.CostItem(condition)) >= condition.ConsumeNum ? 1 : 0,
            },
        };
    }

    /// <summary>Repeats a draw. Only the first draw costs something, and the player gets the cards when he decides for them.</summary>
    static ScoutExecResponseVO DrawAgain(Visit visit, ScoutRetryRequestVO request)
    {
        var (_, condition) = Choose(visit, request.gasha_id, request.gasha_condition_id);
        if (condition.IsRetry <= 0)
            throw new Refusal(Code.BadRequest, "引き直せないスカウトです");
        var draws = visit.Rows<OpenDraw>();
        // An existing open draw has been paid for, so only a missing one is charged.
        if (draws.Find(draw => draw.condition_id == condition.Id) is not { } draw)
        {
            Charge(visit, condition);
            draw = draws.Add(new() { condition_id = condition.Id });
        }
        // The former cards are lost here, and the player has no way back to them.
        draw.cards = [.. visit.Master.DrawCards(condition, visit.Random)];
        // Works out the outcome on a copy of the card counts, because the player's own cards must
        // not change before Decide.
        var copies = visit.Rows<UCardVO>().ToDictionary(static card => card.card_id, static card => card.limit_break_count);
        // The query runs only when the response is built, and it changes copies as it goes.
        // Running it twice would count each card twice.
        var results = draw.cards.Select(
            (card, place) =>
            {
                var gain = visit.Foresee(
                    visit.Master.CardMasterTable.FindById(card)!,
                    copies.TryGetValue(card, out int breaks) ? breaks : null
                );
                // Records the foreseen count, so that the same card drawn again in this draw is
                // shown as a further copy and not as new.
                copies[card] = gain.LimitBreaks;
                return Show(card, gain, place);
            }
        );
        return new()
        {
            action = new() { result = [.. results], is_again = 1 },
        };
    }

    /// <summary>Opens the tutorial's scout again, or closes it for somebody who has his players already.</summary>
    public static void OfferFirstScout(Visit visit, bool isOpen)
    {
        // With total_roll_count at a TotalRollMax above 0, Conditions no longer offers the draw,
        // so List drops the tutorial scout and IsOpen lets the others open. Setting it to 0 offers
        // it again.
        foreach (var scout in visit.Master.GashaMasterTable.Rows.Where(static scout => scout.GashaType == (int)Kind.Tutorial))
        foreach (var condition in visit.Master.ScoutConditions(scout))
            RollsOf(visit, condition).total_roll_count = isOpen ? 0 : condition.TotalRollMax;
    }

    static ScoutExecResponseVO Decide(Visit visit, ScoutRetryRequestVO request)
    {
        var (scout, condition) = Choose(visit, request.gasha_id, request.gasha_condition_id);
        var draws = visit.Rows<OpenDraw>();
        var draw =
            draws.Find(draw => draw.condition_id == condition.Id) ?? throw new Refusal(Code.NotAllowed, "先にスカウトを引いてください");
        // Removing the open draw means that it is received only once and that the next DrawAgain
        // has to be paid for.
        draws.Remove(row => row == draw);
        // The roll is counted only now, so repetitions do not use up the daily or total limit.
        return Finish(visit, scout, condition, Receive(visit, draw.cards));
    }
}
