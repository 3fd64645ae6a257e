/*
 * Runs practice from saving a set to starting its menus, while PracticeCourse handles the end of a
 * menu and of the course. Start works with set 1, takes the AP, and writes the chosen menus to
 * numbered rows. StartMenu then sets the waiting rows going one at a time, in order of their
 * numbers. The status in the single practice row guards these steps: Start needs NotSet and
 * StartMenu needs Reaching. Gains wait in HeldGains during the course, and both a new start and
 * giving up clear them.
 */
namespace QV.LocalServer;

/// <summary>Practice sets, courses and menus. The gains of a course are given at its end.</summary>
static class PracticeCalls
{
    /// <summary>
    /// Sets are numbered from 1 to this. Only set 1 is used for practising, the others are stored.
    /// </summary>
    const int Sets = 6;
    const int Slots = 5;
    /// <summary>
    /// One more than the five menus that a request can name, so Start always leaves the last row
    /// empty.
    /// </summary>
    const int MenuRows = 6;
    /// <summary>
    /// Matches the three character fields of the request that starts a menu.
    /// </summary>
    const int MostJoined = 3;
    /// <summary>
    /// Written to both clean fields of a menu row. 0 there means that there is nothing to clean or
    /// no reward for it.
    /// </summary>
    const int CleanUp = 2;

    public static void Register(Rules rules)
    {
        rules.Add<PracticeDeckEditRequestVO>("practice/deck/edit", SaveSet);
        rules.Add<PracticeSDCharaCosRequestVO>("practice/costume/edit", SetCostume);
        rules.Add<PracticeStartRequestVO>("practice/start", Start);
        rules.Add<PracticeMenuStartRequestVO>("practice/menu/start", StartMenu);
        rules.Add<PracticeMenuEndRequestVO>("practice/menu/end", PracticeCourse.EndMenu);
        rules.Add("practice/end", PracticeCourse.End);
        rules.Add("practice/menu/reset", GiveUp);
    }

    static void SaveSet(Visit visit, PracticeDeckEditRequestVO request)
    {
        int[] characters =
        [
            request.character_id_1,
            request.character_id_2,
            request.character_id_3,
            request.character_id_4,
            request.character_id_5,
        ];
        // These are slot numbers from 1 to 5, not character ids. 0 means that the place is not
        // used.
        int[] joined = [request.join_character_number_1, request.join_character_number_2, request.join_character_number_3];
        int[] members = [.. characters.Where(static id => id != 0)];
        int[] slots = [.. joined.Where(static slot => slot != 0)];
        // Zeros are left out before the comparison, since several slots may be empty at once.
        if (request.number is < 1 or > Sets || members.Distinct().Count() != members.Length || slots.Distinct().Count() != slots.Length)
            throw new Refusal(Code.BadRequest, "編成できませんでした");
        foreach (int id in members)
            Invite(visit, id);
        // Stored sets are deleted by emptying them. The first set is the one in use and cannot be empty.
        bool isDeleted = request.number != 1 && members.Length == 0;
        // The range is tested before the slot is used as an index. With characters 11, 0, 12, 0, 0
        // the slots 1 and 3 are accepted, but 2 is refused because nobody stands there. A set that
        // is being deleted must not name any slot either, as all its slots are empty.
        if ((slots.Length == 0 && !isDeleted) || slots.Any(slot => slot is < 1 or > Slots || characters[slot - 1] == 0))
            throw new Refusal(Code.NotAllowed, "練習に参加する選手を選んでください");
        string name = PlayerTexts.Check(request.name, DeckCalls.LongestName, mayBeEmpty: isDeleted);
        // A deleted set keeps its row, with zeros in place of characters and slots.
        var set = visit.Rows<UPracticeDeckVO>().Find(row => row.number == request.number, () => new() { number = request.number });
        set.name = name;
        set.character_id_1 = characters[0];
        set.character_id_2 = characters[1];
        set.character_id_3 = characters[2];
        set.character_id_4 = characters[3];
        set.character_id_5 = characters[4];
        set.join_character_number_1 = joined[0];
        set.join_character_number_2 = joined[1];
        set.join_character_number_3 = joined[2];
        // The guided practice saves its set first, and needs this item later.
        if (visit.Rows<UPracticeVO>()[0].is_tutorial_finish == 0 && visit.Held(PracticeRules.TutorialItem) == 0)
            visit.Give(new(RewardType.Item, PracticeRules.TutorialItem, 1), RouteId.Silent);
    }

    /// <summary>Every player of the five schools can practise, even if the player has no card of him.</summary>
    static UCharacterVO Invite(Visit visit, int id)
    {
        // A character that is unknown or not shown is not added, only looked up below.
        if (visit.Master.CharacterMasterTable.FindById(id) is { IsShow: > 0 })
            visit.AddCharacter(id);
        return visit.OwnedCharacter(id);
    }

    /// <summary>
    /// The costume is stored only after both checks, for its wearer and for its ownership, so a
    /// refusal keeps the old one.
    /// </summary>
    static void SetCostume(Visit visit, PracticeSDCharaCosRequestVO request)
    {
        var character = Invite(visit, request.character_id);
        CharacterCalls.CheckWearer(visit.Master.CostumeSdMasterTable.FindById(request.costume_id)?.CharacterId, character);
        CharacterCalls.Owned(visit.Rows<UCostumeSdVO>().Find(row => row.costume_id == request.costume_id));
        character.sd_costume_id = request.costume_id;
    }

    /// <summary>
    /// All checks of this method come before SpendAp, and the practice row is written only after
    /// it. A refusal on the way therefore costs no AP and leaves no half-started course. Keep new
    /// checks above that call.
    /// </summary>
    static void Start(Visit visit, PracticeStartRequestVO request)
    {
        var practice = visit.Rows<UPracticeVO>()[0];
        if (practice.practice_status != (int)PracticeStatus.NotSet)
            throw new Refusal(Code.NotAllowed, "練習の途中です");
        // The number must be 1, because Members and the rest of the course read set 1 without
        // looking at the request.
        if (request.number != 1 || visit.Rows<UPracticeDeckVO>().Find(static row => row.number == 1) == null)
            throw new Refusal(Code.NotAllowed, "練習する選手を選んでください");
        int[] ids =
        [
            request.practice_menu_id_1,
            request.practice_menu_id_2,
            request.practice_menu_id_3,
            request.practice_menu_id_4,
            request.practice_menu_id_5,
        ];
        // Empty places are dropped and the rest move up, so the ids 7, 0, 9 fill rows 1 and 2.
        // ToList makes OpenMenu check every menu here, once, and not later while the list is being
        // used.
        var menus = ids.Where(static id => id != 0).Select(id => OpenMenu(visit, id)).ToList();
        if (menus.Count == 0)
            throw new Refusal(Code.BadRequest, "メニューを選んでください");
        int[] items =
        [
            request.support_item_id_1,
            request.support_item_id_2,
            request.support_item_id_3,
            request.support_item_id_4,
            request.support_item_id_5,
            request.support_item_id_6,
            request.support_item_id_7,
            request.support_item_id_8,
        ];
        // The items are only checked and noted here. Nothing in this method takes them from the
        // player.
        if (items.Any(item => item != 0 && (visit.KindOf(item) != ItemKind.PracticeSupport || visit.Held(item) < 1)))
            throw new Refusal(Code.NotAllowed, "持っていないアイテムです");
        var campaigns = visit.RunningCampaigns();
        visit.SpendAp(menus.Sum(menu => visit.Master.ApCost(menu, visit.Now)));

        practice.practice_status = (int)PracticeStatus.Reaching;
        practice.menu_max_count = menus.Count;
        practice.deck_number = 1;
        // Depends on the whole choice of menus, not on a single one. 0 stands for no bonus.
        practice.category_bonus_id = visit.Master.CategoryBonus(menus.Select(static menu => menu.Id))?.Id ?? 0;
        practice.subscription_id = visit.Master.SubscriptionMasterTable.FindById(Pass.Id)?.Id ?? 0;
        // Notes the campaigns that run at the start. Several campaigns of one group give its id
        // only once.
        practice.campaign_group_ids = string.Join(',', campaigns.Select(static row => row.GroupId).Distinct());
        practice.support_item_id_1 = items[0];
        practice.support_item_id_2 = items[1];
        practice.support_item_id_3 = items[2];
        practice.support_item_id_4 = items[3];
        practice.support_item_id_5 = items[4];
        practice.support_item_id_6 = items[5];
        practice.support_item_id_7 = items[6];
        practice.support_item_id_8 = items[7];
        // Goes through all six rows, not only the chosen menus, so that nothing remains from a
        // longer course before. With three menus, rows 1 to 3 wait as NotReach and rows 4 to 6
        // become NotSet.
        for (int number = 1; number <= MenuRows; number++)
            SetMenu(visit, number, number <= menus.Count ? menus[number - 1] : null);
        // Gains that are left from an earlier course must not be added to those of this one.
        visit.Rows<HeldGains>().Remove(static _ => true);
        RaiseMotivation(visit);
    }

    /// <summary>Raises the motivation at the start of a course for characters whose growth board allows it.</summary>
    static void RaiseMotivation(Visit visit)
    {
        // Takes all five slots of the set, not only the characters who join a menu. An empty slot
        // gives 0 here.
        int[] members = Members(visit);
        foreach (var character in visit.Rows<UCharacterVO>())
            if (character.practice_motivation_num_up > 0 && members.Contains(character.character_id))
                character.practice_motivation_num = Math.Min(
                    character.practice_motivation_num + character.practice_motivation_num_up,
                    PracticeCourse.MostMotivation
                );
    }

    /// <summary>Finds a menu that can be chosen today. Only the guided practice can use its two menus.</summary>
    static PracticeMenuMaster OpenMenu(Visit visit, int id)
    {
        var menu = visit.Master.PracticeMenuMasterTable.FindById(id);
        var guided = visit.Master.PracticeCourseRecommendMasterTable.FindById(PracticeRules.TutorialCourse);
        // If the master table lacks the guided course, no menu counts as guided and only the offer
        // decides.
        bool isGuided = guided != null && (id == guided.PracticeMenuId_1 || id == guided.PracticeMenuId_2);
        if (menu == null || !PracticeRules.IsOffered(menu, visit.Now) || (isGuided && visit.Rows<UPracticeVO>()[0].is_tutorial_finish > 0))
            throw new Refusal(Code.NotAllowed, "今日はできないメニューです");
        return menu;
    }

    static void SetMenu(Visit visit, int number, PracticeMenuMaster? menu)
    {
        var row = visit.Rows<UPracticeMenuVO>().Find(row => row.number == number, () => new() { number = number });
        row.practice_menu_id = menu?.Id ?? 0;
        row.result_status = 0;
        row.practice_menu_status = (int)(menu == null ? PracticeStatus.NotSet : PracticeStatus.NotReach);
        // The draw is made once for each menu at the start of the course, and its result stays in
        // the row.
        bool isDirty = menu != null && Lottery.Hits(menu.CleanRate, visit.Random);
        row.clean_status = isDirty ? CleanUp : 0;
        // A reward for cleaning needs both a dirty menu and a reward group. isDirty is true only
        // for a real menu, so menu cannot be null when it is read here.
        row.clean_reward_status = isDirty && menu!.CleanRewardGroupId != 0 ? CleanUp : 0;
    }

    static void StartMenu(Visit visit, PracticeMenuStartRequestVO request)
    {
        var menus = visit.Rows<UPracticeMenuVO>();
        // Only one menu can run at a time. The one before must have left Reaching before the next
        // can start.
        if (
            visit.Rows<UPracticeVO>()[0].practice_status != (int)PracticeStatus.Reaching
            || menus.Any(static row => row.practice_menu_status == (int)PracticeStatus.Reaching)
        )
            throw new Refusal(Code.NotAllowed, "始められるメニューがありません");
        // Called only for its refusal, and the list that it returns is not needed here. It comes
        // before the status changes.
        CheckJoined(visit, [request.character_id_1, request.character_id_2, request.character_id_3]);
        // MinBy gives null when no row is waiting, which leads to the refusal below.
        var next = menus.Where(static row => row.practice_menu_status == (int)PracticeStatus.NotReach).MinBy(static row => row.number);
        (next ?? throw new Refusal(Code.NotAllowed, "始められるメニューがありません")).practice_menu_status = (int)PracticeStatus.Reaching;
    }

    /// <summary>Checks that one to three members of the current set take part, and returns them.</summary>
    public static List<UCharacterVO> CheckJoined(Visit visit, int[] ids)
    {
        int[] members = Members(visit);
        // Unlike the join numbers of a set, these are character ids. Dropping the zeros also keeps
        // an unused place from matching an empty slot in members.
        int[] joined = [.. ids.Where(static id => id != 0)];
        if (joined.Length is < 1 or > MostJoined || joined.Distinct().Count() != joined.Length || !joined.All(members.Contains))
            throw new Refusal(Code.NotAllowed, "練習に参加できない選手です");
        // Keeps the order of the request.
        return [.. joined.Select(visit.OwnedCharacter)];
    }

    /// <summary>The characters in the five slots of the current set.</summary>
    public static int[] Members(Visit visit) =>
        visit.Rows<UPracticeDeckVO>().Find(static row => row.number == 1) is { } set
            ? [set.character_id_1, set.character_id_2, set.character_id_3, set.character_id_4, set.character_id_5]
            : [];

    static void GiveUp(Visit visit)
    {
        // NotSet stops StartMenu and allows a new Start. The menu rows can stay as they are, since
        // Start rewrites them all. No AP is given back here.
        visit.Rows<UPracticeVO>()[0].practice_status = (int)PracticeStatus.NotSet;
        visit.Rows<HeldGains>().Remove(static _ => true);
    }
}
