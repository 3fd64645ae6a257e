/*
 * Plays practice sessions and story reading against the local server and checks what each step
 * grants or refuses. A session runs from practice/start through a start and an end for each menu
 * to practice/end, which hands out the gains. Practise sets up deck 1, and Earn reuses that deck
 * to repeat short sessions until a school episode opens, so the deck must exist before ReadStories
 * runs. EarnPhoto reads on through the episodes, calling Earn before each. Earn also moves the
 * shared clock forward.
 */
using QV.Proxy;

namespace QV.LocalServer.Tests;

sealed partial class Walk
{
    async Task Practise()
    {
        // The player must own at least five characters. The first two join each menu, and the
        // third only uses an item.
        int[] people = [.. (await player.Get("u_character")).u_character!.Take(5).Select(row => row.character_id)];
        var set = new PracticeDeckEditRequestVO
        {
            number = 1,
            name = "朝の組",
            character_id_1 = people[0],
            character_id_2 = people[1],
            character_id_3 = people[2],
            character_id_4 = people[3],
            character_id_5 = people[4],
            join_character_number_1 = 1,
            join_character_number_2 = 2,
        };
        Assert.Equal(people[1], (await player.Do("practice/deck/edit", set)).u_practice_deck!.Single().character_id_2);
        // A deck with one character of five is refused. An entirely empty one is accepted for
        // number 2 below, but not for number 1.
        await Refuses(
            "practice/deck/edit",
            new PracticeDeckEditRequestVO
            {
                number = 1,
                name = "だれも",
                character_id_1 = people[0],
            }
        );
        // The costume must be one the player owns and made for this very character, so owned rows
        // are matched against the master table.
        int costume = (await player.Get("u_costume_sd"))
            .u_costume_sd!.First(row => master.CostumeSdMasterTable.FindById(row.costume_id)!.CharacterId == people[0])
            .costume_id;
        await player.Do("practice/deck/edit", new PracticeDeckEditRequestVO { number = 2, name = "空き" });
        await Refuses("practice/deck/edit", new PracticeDeckEditRequestVO { number = 1, name = "空き" });
        await Refuses("practice/start", new PracticeStartRequestVO { number = 0, practice_menu_id_1 = 7106 });
        await player.Do("practice/costume/edit", new PracticeSDCharaCosRequestVO { character_id = people[0], costume_id = costume });
        await Refuses("practice/costume/edit", new PracticeSDCharaCosRequestVO { character_id = people[0], costume_id = -1 });

        var course = new PracticeStartRequestVO
        {
            number = 1,
            practice_menu_id_1 = 7106,
            practice_menu_id_2 = 7301,
            support_item_id_1 = 3000001,
        };
        // This first session exists only to be reset. Afterwards neither a menu start nor a menu
        // end is accepted, while a new session can begin.
        await player.Do("practice/start", course);
        await player.Do("practice/menu/start", Joined());
        await player.Do("practice/menu/reset");
        await Refuses("practice/menu/start", Joined());
        await Refuses("practice/menu/end", new PracticeMenuEndRequestVO { character_id_1 = people[0] });
        await Refuses("practice/start", new PracticeStartRequestVO { number = 1, practice_menu_id_1 = 7601 });
        // Read after the reset, so that only the coming start changes it.
        int ap = (await User()).ap;
        var started = await player.Do("practice/start", course);
        // The start must leave the player 12 ap lower on balance: from 100, 100 - 16 + 4 = 88.
        Assert.Equal(ap - 16 + 4, started.u_user!.Single().ap);
        Assert.Equal(2, started.u_practice!.Single().practice_status);
        // Both menus of the course wait with status 1. Starting one turns it to 2.
        Assert.Equal(2, (await player.Get("u_practice_menu")).u_practice_menu!.Count(menu => menu.practice_menu_status == 1));
        // While a session runs, a second cannot start, and it cannot end before its menus are
        // played.
        await Refuses("practice/start", course);
        await Refuses("practice/end", new PracticeEndRequestVO());
        // One pass for each of the two menus. The requests do not name the menu, so the server has
        // to keep track of whose turn it is.
        for (int menu = 0; menu < 2; menu++)
        {
            Assert.Equal(2, (await player.Do("practice/menu/start", Joined())).u_practice_menu!.Single().practice_menu_status);
            // The item is reported in the first pass only, for a character who is not among the
            // two joined at the end. The second pass sends an empty list.
            var end = new PracticeMenuEndRequestVO
            {
                character_id_1 = people[0],
                character_id_2 = people[1],
                is_clean = true,
                // The third got his item before he made room for another.
                item_data = menu > 0 ? [] : [new() { chara_id = people[2], use_items = [new() { item_id = 3000001, amount = 1 }] }],
            };
            var result = (await player.Do<PracticeMenuEndResponseVO>("practice/menu/end", end)).action;
            Assert.InRange(result.score_status, 1, 4);
            // A menu's end brings no user row; the rank experience arrives with practice/end.
            Assert.Null(player.Envelope.user.u_user);
            await Refuses("practice/menu/end", end);
        }
        await player.Do<PracticeEndResponseVO>("practice/end");
        // Kept in a local because the next request gives player.Envelope a new answer.
        var gains = player.Envelope.user;
        Assert.Equal((0, 1), (gains.u_practice!.Single().practice_status, gains.u_practice!.Single().is_tutorial_finish));
        Assert.True(gains.u_user!.Single().rank_exp > 0 && gains.u_school!.Any(school => school.story_point > 0));
        // Only the two who joined gain points, though the deck holds five.
        Assert.Equal(2, gains.u_character!.Count(character => character.practice_pt > 0));
        Assert.NotEmpty(gains.u_character_combination!);
        // The two speak of each other as soon as their pair has reached the line's level.
        var known = (await player.Get("u_character_voice")).u_character_voice!.Select(row => row.voice_id).ToHashSet();
        // GeneralParam_2 names the pair and GeneralParam_3 the level needed. Comparing two
        // booleans checks both directions: for a line of level 2, a pair at level 1 must not have
        // the voice, and a pair at level 2 must have it.
        foreach (var pair in gains.u_character_combination!)
        foreach (var line in master.CharacterVoiceMasterTable.Rows.Where(line => line.GeneralParam_1 == "combination"))
            if (line.GeneralParam_2 == $"{pair.combination_id}")
                Assert.Equal(int.Parse(line.GeneralParam_3) <= pair.combination_lv, known.Contains(line.Id));
        await Refuses("practice/end", new PracticeEndRequestVO());

        // Builds a fresh request on each call with the two who hold join numbers 1 and 2 in the
        // deck.
        PracticeMenuStartRequestVO Joined() => new() { character_id_1 = people[0], character_id_2 = people[1] };
    }

    /// <summary>
    /// Goes through the story kinds by story_type: 1 for school, 5 for other and 4 for event
    /// stories. It relies on the deck from Practise, since Earn plays with it.
    /// </summary>
    async Task ReadStories()
    {
        var first = master.StorySchoolMasterTable.Rows.First(story => story.SchoolId == 1);
        // The school's last episode is not open yet, so reading it out of turn is refused.
        await Refuses("story/end", End(1, master.StorySchoolMasterTable.Rows.Last(story => story.SchoolId == 1).Id));
        int medals = (await User()).medal_free;
        var read = await player.Do("story/end", End(1, first.Id));
        Assert.Equal(1, read.u_story_school!.Single(row => row.story_school_id == first.Id).is_read);
        // The reward is the reader's at once, and only once.
        int rewarded = (await User()).medal_free;
        Assert.True(rewarded > medals);
        // Reading again is accepted, but the medals stay as they were.
        await player.Do("story/end", End(1, first.Id));
        Assert.Equal(rewarded, (await User()).medal_free);
        // Enough points of the school open the next episode.
        await Earn(first.NextStoryId);
        await player.Do("story/end", End(1, first.NextStoryId));
        // The other stories are released one after another.
        var others = master.StoryOtherMasterTable.Rows;
        // Reading the first story returns two rows: itself as read (1) and the next as newly
        // released (0). Order sorts by id, so the expected list relies on the master rows having
        // ascending ids.
        Assert.Equal(
            [(others[0].Id, 1), (others[1].Id, 0)],
            (await player.Do("story/end", End(5, others[0].Id)))
                .u_story_other!.Select(static row => (row.story_other_id, row.is_read))
                .Order()
        );

        var entered = await player.Do("event/story/top", new StoryEventTopRequestVO { event_id = 2 });
        Assert.Equal(1, entered.u_event!.Single().is_show_prologue);
        Assert.NotEmpty(entered.u_story_event!);
        await Refuses("event/story/top", new StoryEventTopRequestVO { event_id = 3 });

        var photo = await EarnPhoto();
        Assert.Equal(
            1,
            (await player.Do("story/photo/read", new StoryPhotoReadRequestVO { story_school_photo_id = photo }))
                .u_story_school_photo!.Single()
                .is_read
        );
        // The last picture in the master table has not been earned, so it cannot be marked as
        // read.
        await Refuses(
            "story/photo/read",
            new StoryPhotoReadRequestVO { story_school_photo_id = master.StorySchoolPhotoMasterTable.Rows[^1].Id },
            2203
        );

        // The exchange and the opened presents must come first, because they supply the item that
        // the release spends. Its count drops to 0, and a second release is refused.
        await player.Do<ShopMedalExchangeResponseVO>("shop/medal/exchange", new ShopMedalExchangeRequestVO { shop_medal_id = 8, num = 1 });
        await OpenPresents();
        var key = new StoryReleaseRequestVO
        {
            story_type = 4,
            story_id = master.StoryEventMasterTable.Rows.First(story => story.EventId == 1).Id,
        };
        var released = await player.Do("story/release", key);
        Assert.Equal((0, key.story_id), (released.u_item!.Single().num, released.u_story_event!.Single().story_event_id));
        await Refuses("story/release", key);

        static StoryEndRequestVO End(int type, int id) => new() { story_type = type, story_id = id };
    }

    /// <summary>Practises until an episode of the first school is open.</summary>
    async Task Earn(int story)
    {
        // Picks the first owned character of school 1, who is preferred for joining below.
        var school = (await player.Get("u_character"))
            .u_character!.First(row => master.CharacterMasterTable.FindById(row.character_id)!.SchoolId == 1)
            .character_id;
        var set = (await player.Get("u_practice_deck")).u_practice_deck!.Single(set => set.number == 1);
        var ids = new[] { set.character_id_1, set.character_id_2, set.character_id_3, set.character_id_4, set.character_id_5 };
        // Only a member of the deck can join. If the chosen character is not in it, the deck's
        // first one takes the place.
        int joined = ids.Contains(school) ? school : ids[0];
        // The rows are fetched anew before each pass, so an episode that is already open costs no
        // practice. The loop ends only when the row appears, so the id must be one that practice
        // can open.
        while ((await player.Get("u_story_school")).u_story_school!.All(row => row.story_school_id != story))
        {
            // Each pass moves the time shared by the whole walk: four passes add twelve hours. All
            // four requests are needed, as an unfinished session would block the next start.
            clock.Now = clock.Now.AddHours(3);
            await player.Do("practice/start", new PracticeStartRequestVO { number = 1, practice_menu_id_1 = 7106 });
            await player.Do("practice/menu/start", new PracticeMenuStartRequestVO { character_id_1 = joined });
            await player.Do<PracticeMenuEndResponseVO>("practice/menu/end", new PracticeMenuEndRequestVO { character_id_1 = joined });
            await player.Do<PracticeEndResponseVO>("practice/end");
        }
    }

    /// <summary>Reads the first school's stories up to the one that leaves a picture.</summary>
    async Task<int> EarnPhoto()
    {
        // The rows are taken in table order, and each episode is opened before it is read. Those
        // read earlier may be read again.
        foreach (var story in master.StorySchoolMasterTable.Rows.Where(story => story.SchoolId == 1))
        {
            await Earn(story.Id);
            var read = await player.Do("story/end", new StoryEndRequestVO { story_type = 1, story_id = story.Id });
            // The reply has photo rows only when the episode leaves a picture; otherwise they are
            // null and the loop goes on.
            if (read.u_story_school_photo is { } photos)
                return photos[0].story_school_photo_id;
        }
        // Reached when every episode of the school was read and none left a picture.
        throw new InvalidOperationException("No picture in the whole story");
    }
}
