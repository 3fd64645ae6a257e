/*
 * Builds a well-filled account by running the game's own rules on one Visit, and sets fields
 * directly where a state is wanted at once. Add fixes the order, because later steps rest on
 * earlier ones: decks are formed from cards already given, the waiting room takes only cards
 * outside the decks, and the present box counts on items and cards being owned. Variety comes from
 * the remainders of a running index, not from chance, so the same master tables and rivals give
 * the same pattern.
 */
namespace QV.LocalServer;

/// <summary>A player with something to show on every screen, for developers, tests and measurements.</summary>
static class Veteran
{
    const int Rank = 30;
    const int Medals = 30_000;
    const int Items = 300;
    const int Presents = 300;
    const int ReceivedPresents = 20;
    const int Friends = 12;
    const int Matches = 24;
    const int Stored = 4;
    /// <summary>
    /// The amount passed with a title whose IsNumber is 1; where IsNumber is 0, the product is 0.
    /// </summary>
    const int Placing = 7;
    const int PracticePoints = 3000;
    const int Decks = 3;
    const int Slots = 5;

    /// <summary>Creates the account and returns its login.</summary>
    public static string Add(Visit visit)
    {
        string login = AccountCalls.OpenAccount(visit);
        var user = visit.User;
        user.name = "はまかぜ";
        user.tutorial_step = (int)TutorialStep.End;
        visit.Rows<UPracticeVO>()[0].is_tutorial_finish = 1;
        // Takes the experience at which the 30th row of the rank table begins, or the last row if
        // there are fewer.
        visit.GainRankExperience(visit.Master.UserRankMasterTable.Rows.Take(Rank).Last().RankExpFrom);
        user.ap = visit.ApLimit;
        user.mp = visit.MpLimit;
        GiveCards(visit);
        ScoutCalls.OfferFirstScout(visit, isOpen: false);
        // FormDecks returns a card, not a character, so its result is converted here.
        user.favorite_character_id = visit.CharacterOf(FormDecks(visit));
        AwakenAndStore(visit);
        GiveThings(visit);
        OpenStories(visit);
        MakeFriends(visit);
        RememberMatches(visit);
        FillBox(visit);
        ReceiveChats(visit);
        var diary = visit.Rows<Diary>().Add(new());
        visit.CountDay(diary);
        visit.StartDay(diary);
        visit.StartEvents();
        diary.day_at = visit.Now.Text();
        return login;
    }

    /// <summary>Gives every card, in all states from new to the highest level.</summary>
    static void GiveCards(Visit visit)
    {
        foreach (var (i, master) in visit.Master.CardMasterTable.Rows.Index())
        {
            // The new account may already own the card. Giving it again here would add a copy
            // beyond those counted below.
            if (visit.Rows<UCardVO>().Find(row => row.card_id == master.Id) == null)
                visit.GainCard(master.Id);
            // Gives 0, 1 or 2 further copies in turn, but no more than the limit breaks that the
            // rarity allows.
            for (int copies = Math.Min(i % 3, visit.Master.MostLimitBreaks(master.Rarity)); copies > 0; copies--)
                visit.GainCard(master.Id);
            var card = visit.OwnedCard(master.Id);
            // Has to follow the copies, because the most experience depends on the limit breaks
            // reached.
            long most = visit.Master.MostCardExperience(master.Rarity, card.limit_break_count);
            // Gives 0, 1/4, 1/2, 3/4 or all of the experience in turn. Multiplying before dividing
            // keeps the fractions from becoming 0: for i = 7 the factor is 2, so the card gets
            // half.
            visit.Train(card, master, most * (i % 5) / 4, visit.Master.HighestCardLevel(master.Rarity, card.limit_break_count));
            visit.GainTrust(card, master.ReliabilityMax * (i % 4) / 3);
        }
    }

    /// <summary>Forms a deck of the best cards of each school, and returns the leader of the main deck.</summary>
    static int FormDecks(Visit visit)
    {
        // Sorting by rarity comes first, and grouping keeps that order, so each school's cards run
        // from rarest to most common. Schools with fewer than five different characters cannot
        // fill the starting places and are left out.
        var schools = visit
            .Master.CardMasterTable.Rows.OrderByDescending(static card => card.Rarity)
            .GroupBy(card => visit.Master.CharacterMasterTable.FindById(card.CharacterId)?.SchoolId)
            .OrderBy(static school => school.Key)
            .Select(static school => school.ToArray())
            .Where(static cards => cards.DistinctBy(static card => card.CharacterId).Count() >= Slots);
        foreach (var (i, cards) in schools.Take(Decks).Index())
        {
            // Takes one card for each character, the rarest.
            int[] starters = [.. cards.DistinctBy(static card => card.CharacterId).Take(Slots).Select(static card => card.Id)];
            // The bench may repeat characters of the starters, but not their cards. Zeros fill the
            // empty places: with two cards left it becomes a, b, 0, 0, 0.
            int[] bench = [.. cards.Select(static card => card.Id).Except(starters).Concat(new int[Slots]).Take(Slots)];
            DeckCalls.Save(visit, i + 1, $"チーム{i + 1}", 1, starters, bench);
        }
        return visit.Rows<UDeckVO>()[0].starting_card_id_1;
    }

    /// <summary>Opens the whole board of some cards at their highest level, and puts the last common cards into the waiting room.</summary>
    static void AwakenAndStore(Visit visit)
    {
        // Indexes 14, 29, 44 and so on have i % 5 = 4 and i % 3 = 2, which in GiveCards mean full
        // experience and the most copies. Changing the remainders there would also change which
        // cards qualify here.
        foreach (var master in visit.Master.CardMasterTable.Rows.Where(static (_, i) => i % 15 == 14))
        {
            var card = visit.OwnedCard(master.Id);
            foreach (var panel in visit.Master.CardPanels(master).Where(static panel => panel.IconType != CardBoardCalls.StartIcon))
                CardBoardCalls.Release(visit, card, panel);
            visit.SetValues(card, master);
        }
        var playing = visit.Rows<UDeckVO>().SelectMany(static deck => deck.Starters().Concat(deck.Bench()));
        // Cards in any deck, on the bench too, are excluded before the last four are taken, so no
        // playing card is stored.
        foreach (
            int card in visit
                .Master.CardMasterTable.Rows.Where(static card => card.Rarity == 1)
                .Select(static card => card.Id)
                .Except(playing)
                .TakeLast(Stored)
        )
            visit.OwnedCard(card).is_storage = 1;
    }

    static void GiveThings(Visit visit)
    {
        // Half of the maximum, between 1 and 300: a maximum of 50 gives 25, 999 gives 300, and 1
        // gives 1, although its half rounds down to 0.
        foreach (var item in visit.Master.ItemMasterTable.Rows)
            visit.Keep(item.Id, Math.Clamp(item.NumMax / 2, 1, Items), RouteId.Compensation);
        visit.Keep(ItemIds.FreeMedals, Medals, RouteId.Compensation);
        foreach (var title in visit.Master.TitleMasterTable.Rows)
            visit.Give(new(RewardType.UserTitle, title.Id, title.IsNumber * Placing), RouteId.Compensation);
        foreach (var costume in visit.Master.CostumeSdMasterTable.Rows)
            visit.Give(new(RewardType.CostumeSd, costume.Id, 1), RouteId.Compensation);
        foreach (var costume in visit.Master.CostumeAnim2dMasterTable.Rows)
            visit.Give(new(RewardType.CostumeAnim2d, costume.Id, 1), RouteId.Compensation);
        foreach (var costume in visit.Master.Costume_3dMasterTable.Rows)
            visit.Give(new(RewardType.Costume3d, costume.Id, 1), RouteId.Compensation);
        foreach (var mission in visit.Master.MissionMasterTable.Rows)
            visit.ProgressOf(mission);
        foreach (var character in visit.Rows<UCharacterVO>())
            character.practice_pt = PracticePoints;
    }

    /// <summary>Opens every episode, and marks the first third of each kind as read.</summary>
    static void OpenStories(Visit visit)
    {
        foreach (var (_, shelf) in Stories.Shelves)
        {
            var episodes = shelf.Episodes(visit).ToList();
            var open = shelf.Open(visit);
            // Episodes that are open already are skipped, so that none is added twice.
            foreach (var episode in episodes.Where(episode => !open.Contains(episode.Id)))
                shelf.Add(visit, episode.Id);
            // Rounds up, so even a single episode is read: 7 episodes give 3, and none give 0.
            foreach (var episode in episodes.Take((episodes.Count + 2) / 3))
                shelf.Read(visit, episode.Id);
        }
        foreach (var story in visit.Master.PasschatStoryMasterTable.Rows)
            visit
                .Rows<UPasschatStoryVO>()
                .Find(row => row.passchat_story_id == story.Id, () => new() { passchat_story_id = story.Id, is_read = 1 });
        // The story lists and the album also check the points of schools and the levels of pairs.
        foreach (var story in visit.Master.StorySchoolMasterTable.Rows)
        {
            var school = visit.Rows<USchoolVO>().Find(row => row.school_id == story.SchoolId, () => new() { school_id = story.SchoolId });
            // Several stories may share a school. Taking the larger value leaves the highest
            // requirement, whatever their order.
            school.story_point = Math.Max(school.story_point, story.ReleasePoint);
            // Relies on the first loop, which has marked the read episodes by now.
            if (Stories.Shelves[StoryType.School].IsRead(visit, story.Id))
                StoryCalls.AddPhotos(visit, story.Id);
        }
        foreach (var story in visit.Master.StoryCombinationMasterTable.Rows)
        {
            var pair = visit
                .Rows<UCharacterCombinationVO>()
                .Find(row => row.combination_id == story.CombinationId, () => new() { combination_id = story.CombinationId });
            pair.combination_lv = Math.Max(pair.combination_lv, story.ReleaseCombinationLv);
            // Sets the experience to the start of the level, so that the two agree.
            pair.combination_exp = visit.Master.CharacterCombinationLvMasterTable.FindById(pair.combination_lv)!.Min;
        }
    }

    /// <summary>Delivers messages to both teams and to the first players. Those of the teams are read, except for the last ones.</summary>
    static void ReceiveChats(Visit visit)
    {
        const int occasions = 8;
        const int unread = 3;
        for (int i = 0; i < occasions; i++)
        {
            visit.Announce(ChatAction.Practice);
            visit.Announce(ChatAction.LeagueWin);
        }
        foreach (var room in visit.Rows<UPasschatVO>().Where(static room => room.passchat_type == (int)ChatRoom.Team))
        {
            string[] ids = Chats.Ids(room.unread_message_ids);
            // Of eight messages the first five become read and the last three stay unread. With
            // three or fewer, none is read.
            room.read_message_ids = string.Join(',', ids.SkipLast(unread));
            room.unread_message_ids = string.Join(',', ids.TakeLast(unread));
        }
    }

    /// <summary>Adds league matches of the last days: won, drawn and lost.</summary>
    static void RememberMatches(Visit visit)
    {
        var rivals = visit.FindRivals();
        // Counts down so that the oldest match is remembered first: the first lies 24 * 7 = 168
        // hours back, the last 7.
        for (int i = Matches; i > 0; i--)
        {
            // The scores repeat after twelve matches: i = 1 gives 2 and 1, i = 4 gives 1 and 1,
            // and i = 8 gives 1 and 2.
            var score = new MatchScore(1 + i % 4, i % 3, new());
            visit.Remember(new() { league = LeagueCalls.Describe(rivals[i % rivals.Length], score, visit.Now.AddHours(-7 * i)) });
            visit.User.league_win_count += score.IsWon ? 1 : 0;
        }
    }

    static void MakeFriends(Visit visit)
    {
        // Picks the managers whose ranks are nearest to the player's, so the rank must have been
        // set before.
        foreach (var (i, manager) in visit.AllManagers.OrderBy(manager => Math.Abs(manager.Rank - visit.User.rank)).Take(Friends).Index())
        {
            var bond = visit.BondWith(manager.Id);
            // Three cases take turns: only the other one follows, only the player follows, or both
            // do. Twelve friends make four of each.
            bond.follows = i % 3 == 0 ? 0 : 1;
            bond.is_followed = i % 3 == 1 ? 0 : 1;
            bond.is_seen = 1;
        }
    }

    /// <summary>
    /// Fills the present box. Its first page has a present for each outcome: an expired one, too many items, a limit break, and a surplus
    /// card.
    /// </summary>
    static void FillBox(Visit visit)
    {
        var items = visit.Master.ItemMasterTable.Rows.ToArray();
        var cards = visit.Master.CardMasterTable.Rows.ToArray();
        // Remove the rewards of his ranks, which would fill the first page.
        visit.Rows<UPresentVO>().Remove(static _ => true);
        RouteId[] routes = [RouteId.Compensation, RouteId.LoginBonus, RouteId.MissionReceive];
        // The 20 negative numbers become presents that are opened at once; 0 to 299 stay in the
        // box. Math.Abs is needed below because the remainder of a negative number is negative and
        // would not be a valid index.
        for (int i = -ReceivedPresents; i < Presents; i++)
        {
            var item = items[Math.Abs(i) % items.Length];
            var card = cards[Math.Abs(i) % cards.Length];
            // The first matching case wins. Number 3 brings a full maximum of an item that
            // GiveThings has already supplied, and number 5 more copies than the card has limit
            // breaks. Numbers 24, 49 and so on bring single cards; negative numbers never match
            // that case, so received presents are items.
            Reward reward = i switch
            {
                3 => new(RewardType.Item, items[^1].Id, items[^1].NumMax),
                5 => new(RewardType.Card, card.Id, visit.Master.MostLimitBreaks(card.Rarity) + 1),
                _ when i % 25 == 24 => new(RewardType.Card, card.Id, 1),
                _ => new(RewardType.Item, item.Id, 1 + Math.Abs(i) % 3),
            };
            var present = visit.AddPresent(reward, routes[Math.Abs(i) % routes.Length]);
            if (i < 0)
                visit.Open(present);
            else if (i == 7)
                visit.Rows<LapsingPresent>().Add(new() { present_id = present.id });
        }
    }
}
