/*
 * Resolves a running practice course menu by menu and pays its gains out at the end. EndMenu takes
 * the support items, draws a result from the motivation of the joined characters and adds the
 * menu's gains to a HeldGains row, where they wait for End. End applies the category bonus and the
 * campaign raises, hands everything over and deletes the row, so the next EndMenu creates a fresh
 * one. practice_status sets the order of calls: EndMenu needs Reaching and sets Reached once no
 * menu is left at NotReach, while End needs Reached and sets NotSet. Motivation and used items do
 * not wait, since EndMenu changes them at once.
 */
namespace QV.LocalServer;

/// <summary>The gains of a running course, which the player gets at its end.</summary>
sealed class HeldGains : UserBaseVO
{
    public int rank_exp;
    public int story_pt;
    public int event_pt;
    /// <summary>
    /// Counts every ended menu, whatever its result, and goes to the story event together with
    /// event_pt.
    /// </summary>
    public int menus;
    public int great_menus;
    public int cleaned;

    /// <summary>Practice points by character, pair points by pair, and items by id.</summary>
    public Dictionary<int, int> practice_pts = [];
    public Dictionary<int, int> pair_pts = [];
    public Dictionary<int, int> items = [];

    /// <summary>
    /// A missing key counts as 0, so the first gain creates the entry: 30 and then 20 under the
    /// same key leave 50.
    /// </summary>
    public static void Add(Dictionary<int, int> sums, int key, int gain) => sums[key] = sums.GetValueOrDefault(key) + gain;
}

/// <summary>The results of menus and of the whole course.</summary>
static class PracticeCourse
{
    /// <summary>
    /// The upper bound for both ways of raising motivation, ChangeMotivation and UseItems.
    /// </summary>
    public const int MostMotivation = 100;

    /// <summary>
    /// The order and the numbers both matter. EndMenu counts a great menu with result &gt;= Great,
    /// and the numbers are stored in result_status, sent as score_status and compared with
    /// SuccessType in Drop.
    /// </summary>
    enum Result
    {
        Fail = 1,
        Success,
        Great,
        Super,
    }

    /// <summary>The percentage of a menu's gains for each result.</summary>
    static readonly Dictionary<Result, int> Shares = new()
    {
        [Result.Fail] = 50,
        [Result.Success] = 100,
        [Result.Great] = 150,
        [Result.Super] = 200,
    };

    /// <summary>
    /// The numbers are compared with an item's EffectType through a cast. Values up to Motivation
    /// raise a character's motivation and values above it raise gains, so a new kind of gain has to
    /// come after Motivation.
    /// </summary>
    enum Support
    {
        Goalkeeper = 1,
        Defender,
        Wing,
        Pivot,
        Motivation,
        StoryPoints,
        RankExperience,
        PracticePoints,
    }

    /// <summary>The position for which an item has double effect.</summary>
    static readonly Dictionary<Support, int> Positions = new()
    {
        [Support.Goalkeeper] = 4,
        [Support.Defender] = 3,
        [Support.Wing] = 2,
        [Support.Pivot] = 1,
    };

    public static PracticeMenuEndResponseVO EndMenu(Visit visit, PracticeMenuEndRequestVO request)
    {
        // Both conditions below throw before anything is changed, so a refused call has used no
        // item and added no gains.
        var menus = visit.Rows<UPracticeMenuVO>();
        // An abandoned course leaves its menus as they were, so the course has to be checked too.
        if (
            visit.Rows<UPracticeVO>()[0].practice_status != (int)PracticeStatus.Reaching
            || menus.Find(static row => row.practice_menu_status == (int)PracticeStatus.Reaching) is not { } row
        )
            throw new Refusal(Code.NotAllowed, "練習中のメニューがありません");
        var menu =
            visit.Master.PracticeMenuMasterTable.FindById(row.practice_menu_id)
            ?? throw new Refusal(Code.NotAllowed, "なくなったメニューです");
        var joined = PracticeCalls.CheckJoined(visit, [request.character_id_1, request.character_id_2, request.character_id_3]);
        // This runs before the draw, so items that raise motivation already improve the result of
        // this menu. The percentages for gains are only needed later, by AddGains.
        var raised = UseItems(visit, request.item_data);

        // The player sees the clean-up raise the motivation before the drill, so it counts for the result.
        bool isCleaned = row.clean_status != 0 && request.is_clean;
        if (isCleaned)
            ChangeMotivation(joined, menu.CleanMotivationUp);
        var result = DrawResult(visit, joined);
        // The first menu of a course creates the row, and the later menus find it again and add to
        // it.
        var gains = visit.Rows<HeldGains>().Find(static _ => true, static () => new());
        gains.menus++;
        gains.great_menus += result >= Result.Great ? 1 : 0;
        gains.cleaned += isCleaned ? 1 : 0;
        AddGains(visit, gains, menu, joined, result, raised);
        var drops = Drop(visit, menu, result);
        // The clean-up reward depends neither on the result nor on the item campaign, as it is
        // added after Drop has applied both.
        if (isCleaned && row.clean_reward_status != 0)
            drops.AddRange(visit.Master.PracticeRewards(menu.CleanRewardGroupId));
        foreach (var drop in drops)
            HeldGains.Add(gains.items, drop.Id, drop.Number);

        // The cost is taken after the draw, so it weighs on the next menus and not on this one.
        // Declining an offered clean-up costs extra: a cost of 10 and a CleanMotivationDown of 5
        // take 15 from each joined character.
        ChangeMotivation(joined, -menu.MotivationCost - (row.clean_status != 0 && !isCleaned ? menu.CleanMotivationDown : 0));
        row.result_status = (int)result;
        row.practice_menu_status = (int)PracticeStatus.Reached;
        // While another menu still waits, practice_status stays at Reaching and End keeps
        // refusing.
        if (!menus.Any(static row => row.practice_menu_status == (int)PracticeStatus.NotReach))
            visit.Rows<UPracticeVO>()[0].practice_status = (int)PracticeStatus.Reached;
        return new()
        {
            action = new()
            {
                score_status = (int)result,
                reward_data = [.. drops.Select(static drop => new PracticeMenuRewardData { item_id = drop.Id, item_num = drop.Number })],
            },
        };
    }

    static void AddGains(
        Visit visit,
        HeldGains gains,
        PracticeMenuMaster menu,
        List<UCharacterVO> joined,
        Result result,
        Dictionary<Support, int> raised
    )
    {
        // Each division rounds down before the next factor is applied. A gain of 55 with Great and
        // a support of 20 percent gives 55 * 150 / 100 = 82, then 82 * 120 / 100 = 98. A support
        // without an entry counts as 0 percent.
        int Share(int gain, Support support) => gain * Shares[result] / 100 * (100 + raised.GetValueOrDefault(support)) / 100;
        gains.rank_exp += Share(menu.RankRate, Support.RankExperience);
        gains.story_pt += Share(menu.StoryPt, Support.StoryPoints);
        // Event points follow the result, but no support item raises them.
        gains.event_pt += visit.StoryEventPoints(EventAction.Practice, menu.Id) * Shares[result] / 100;
        // Each joined character gets the full practice points instead of a part of them, raised by
        // his own practice_pt_up.
        foreach (var character in joined)
            HeldGains.Add(
                gains.practice_pts,
                character.character_id,
                Share(menu.PracticePt, Support.PracticePoints) * (100 + character.practice_pt_up) / 100
            );
        // The highest practice_combination_pt_up among the joined characters counts for each pair,
        // even for a pair that its owner does not belong to.
        foreach (var pair in PairsOf(visit, [.. joined.Select(static character => character.character_id)]))
            HeldGains.Add(
                gains.pair_pts,
                pair.Id,
                menu.CombinationExp
                    * Shares[result]
                    / 100
                    * (100 + joined.Max(static character => character.practice_combination_pt_up))
                    / 100
            );
    }

    /// <summary>
    /// Changes the rows in place and stops at both ends of the range: 5 with a change of -15
    /// becomes 0, and 95 with +10 becomes 100.
    /// </summary>
    static void ChangeMotivation(List<UCharacterVO> joined, int change)
    {
        foreach (var character in joined)
            character.practice_motivation_num = Math.Clamp(character.practice_motivation_num + change, 0, MostMotivation);
    }

    /// <summary>
    /// Takes the items that were used. Some raise the motivation at once, others the gains of this menu; their percentages are returned.
    /// </summary>
    static Dictionary<Support, int> UseItems(Visit visit, PracticeMenuUseItemToChara[] uses)
    {
        // A member who got an item may have been replaced since.
        int[] members = PracticeCalls.Members(visit);
        var practice = visit.Rows<UPracticeVO>()[0];
        // Only the items that were chosen for this course may be used, even if the player holds
        // others.
        int[] brought =
        [
            practice.support_item_id_1,
            practice.support_item_id_2,
            practice.support_item_id_3,
            practice.support_item_id_4,
            practice.support_item_id_5,
            practice.support_item_id_6,
            practice.support_item_id_7,
            practice.support_item_id_8,
        ];
        var raised = new Dictionary<Support, int>();
        foreach (var use in uses)
        foreach (var part in use.use_items)
        {
            var character = members.Contains(use.chara_id)
                ? visit.OwnedCharacter(use.chara_id)
                : throw new Refusal(Code.NotAllowed, "練習に参加していない選手です");
            // This stands before Pay and before the effect is computed, so neither ever sees an
            // amount of zero or less.
            if (part.amount < 1 || !brought.Contains(part.item_id))
                throw new Refusal(Code.NotAllowed, "練習に持ってきていないアイテムです");
            visit.Pay(part.item_id, part.amount);
            var item = visit.Item(part.item_id);
            var effect = (Support)item.EffectType;
            // Gains belong to the whole menu, so these percentages are summed over all uses,
            // whichever character got the item. Two items of 10 percent give 20.
            if (effect > Support.Motivation)
            {
                raised[effect] = raised.GetValueOrDefault(effect) + item.EffectValue * part.amount;
                continue;
            }
            // Motivation has no entry in Positions, so such an item is never doubled. A position
            // item still works for characters of other positions, at its single value.
            bool isDoubled =
                Positions.TryGetValue(effect, out int position)
                && visit.Master.CharacterMasterTable.FindById(character.character_id)?.Position == position;
            // Computed as long because the value times the amount could exceed an int. The cap
            // then makes the cast back possible: a motivation of 60 and two items of 15 with
            // double effect give 60 + 60 = 120, which is stored as 100.
            long mood = character.practice_motivation_num + (long)item.EffectValue * part.amount * (isDoubled ? 2 : 1);
            character.practice_motivation_num = (int)Math.Min(mood, MostMotivation);
        }
        return raised;
    }

    /// <summary>Draws the result of a menu. High motivation makes good results likelier.</summary>
    static Result DrawResult(Visit visit, List<UCharacterVO> joined)
    {
        // The average is cut down to a whole number, so 70, 71 and 71 count as 70. Average throws
        // on an empty list, so at least one character must have joined.
        int mood = (int)joined.Average(static character => character.practice_motivation_num);
        if (visit.Master.MotivationRank(mood) is not { } rank)
            return Result.Fail;
        // The rates are stacked into thresholds for one draw from 0 to 99. Raised rates of 10, 30
        // and 50 give 10, 40 and 90: 0 to 9 is Super, 10 to 39 Great, 40 to 89 Success and the
        // rest Fail. If the better results together reach 100, Fail cannot be drawn.
        int super = visit.Raise(rank.SuperSuccessRateNum, CampaignType.PRACTICE_SUCCESS_UP);
        int great = super + visit.Raise(rank.BigSuccessRateNum, CampaignType.PRACTICE_SUCCESS_UP);
        int success = great + visit.Raise(rank.SuccessRateNum, CampaignType.PRACTICE_SUCCESS_UP);
        int drawn = visit.Random.Next(100);
        return drawn < super ? Result.Super
            : drawn < great ? Result.Great
            : drawn < success ? Result.Success
            : Result.Fail;
    }

    /// <summary>
    /// Each lottery group of the menu is drawn separately and gives the rewards of at most one row.
    /// </summary>
    static List<Reward> Drop(Visit visit, PracticeMenuMaster menu, Result result)
    {
        var drops = new List<Reward>();
        foreach (int group in (int[])[menu.RewardLotteryGroupId_1, menu.RewardLotteryGroupId_2, menu.RewardLotteryGroupId_3])
        {
            // A group of 0 matches no row, and a SuccessType of 0 fits every result. One reward
            // out of season excludes the whole row, so its weight falls to the other rows.
            var rows = visit
                .Master.PracticeMenuRewardLotteryMasterTable.Rows.Where(row =>
                    group != 0
                    && row.GroupId == group
                    && (row.SuccessType == 0 || row.SuccessType == (int)result)
                    && visit.Master.PracticeRewards(row.RewardGroupId).All(reward => IsInSeason(visit, reward))
                )
                .ToList();
            // No drawn row means that this group drops nothing. The raised number goes into a copy
            // made by the with expression, so the reward in the master data keeps its own number.
            if (Lottery.Draw(rows, static row => row.Weight, visit.Random) is { } drawn)
                drops.AddRange(
                    visit
                        .Master.PracticeRewards(drawn.RewardGroupId)
                        .Select(reward => reward with { Number = visit.RaiseItems(reward.Number, CampaignType.PRACTICE_ITEM_UP) })
                );
        }
        return drops;
    }

    /// <summary>Items of an event are dropped only while that event is open.</summary>
    static bool IsInSeason(Visit visit, Reward reward) =>
        visit.Master.EventMasterTable.FindById(visit.Item(reward.Id).EventId) is not { } owner
        || EventRules.PhaseOf(owner, visit.Now) == EventPhase.Open;

    /// <summary>
    /// The order of the characters does not matter, because both ids are looked up in the whole
    /// array.
    /// </summary>
    public static IEnumerable<CharacterCombinationMaster> PairsOf(Visit visit, int[] characters) =>
        visit.Master.CharacterCombinationMasterTable.Rows.Where(pair =>
            characters.Contains(pair.CharacterId_1) && characters.Contains(pair.CharacterId_2)
        );

    public static PracticeEndResponseVO End(Visit visit)
    {
        var practice = visit.Rows<UPracticeVO>()[0];
        if (practice.practice_status != (int)PracticeStatus.Reached || visit.Rows<HeldGains>().Find(static _ => true) is not { } gains)
            throw new Refusal(Code.NotAllowed, "練習がまだ終わっていません");
        // Without a matching bonus row the percentage is 100, and an EffectValue of 20 makes it
        // 120. It applies to the sums of the whole course, before the campaign raise of each kind
        // of gain.
        int percent = 100 + (visit.Master.PracticeCategoryBonusMasterTable.FindById(practice.category_bonus_id)?.EffectValue ?? 0);
        visit.GainRankExperience(visit.RaiseWithPass(gains.rank_exp * percent / 100, CampaignType.RANK_EXP_UP));
        foreach (var (id, points) in gains.practice_pts)
        {
            visit.OwnedCharacter(id).GainPracticePoints(visit.RaiseWithPass(points * percent / 100, CampaignType.PRACTICE_POINT_UP));
            visit.Count(MissionAction.Train, target: id);
        }
        // Story points go once to each school, so two characters of the same school do not double
        // them. A character missing from the master data counts for school 0.
        foreach (
            int school in gains.practice_pts.Keys.Select(id => visit.Master.CharacterMasterTable.FindById(id)?.SchoolId ?? 0).Distinct()
        )
            visit.GainSchoolPoints(school, visit.RaiseWithPass(gains.story_pt * percent / 100, CampaignType.STORY_POINT_UP));
        // The ids were taken from rows of this same table by PairsOf, which is why the lookup is
        // expected to succeed.
        foreach (var (id, points) in gains.pair_pts)
            visit.GainPairExperience(
                visit.Master.CharacterCombinationMasterTable.FindById(id)!,
                visit.RaiseWithPass(points * percent / 100, CampaignType.COMBINATION_UP)
            );
        visit.Deliver(gains.items.Select(static item => new Reward(RewardType.Item, item.Key, item.Value)), RouteId.PracticeResult);
        // event_pt goes in without the category percentage. The keys of practice_pts are the
        // characters that joined at least one menu.
        var rewards = visit.GainStoryEventPoints(gains.event_pt, gains.menus, [.. gains.practice_pts.Keys]);

        // From here on a second End is refused, so the gains are paid out once.
        practice.practice_status = (int)PracticeStatus.NotSet;
        practice.is_tutorial_finish = 1;
        visit.Count(MissionAction.Practice);
        visit.Count(MissionAction.GreatPractice, gains.great_menus);
        visit.Count(MissionAction.Clean, gains.cleaned);
        visit.Announce(ChatAction.Practice);
        visit.Unlock();
        visit.Rows<HeldGains>().Remove(static _ => true);
        return new() { action = new() { event_rewards = [.. rewards] } };
    }
}
