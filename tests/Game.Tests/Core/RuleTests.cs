/*
 * Checks rules that combine master tables with what the server has told about the player. Master
 * loads the tables that a test builds, and Player has the fake server answer a maintenance
 * request, which sets the clock and the player's rows; the rules are then asked through static
 * members of QVConstants. That state is shared, so a test must load what it needs before it asks.
 * Some tests answer twice, to show what a later reply adds to or replaces in the earlier one.
 */
using Game.Tests.Net;
using QV;
using QV.Loading;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;
using static QV.QVConstants.App.AssetBundle;

namespace Game.Tests.Core;

public sealed class RuleTests : NetTest
{
    /// <summary>
    /// Past and Future lie a month on either side of the server's clock, so a period between them
    /// is running.
    /// </summary>
    const string Past = "2026-03-01 0:00:00";
    const string Future = "2026-05-01 0:00:00";

    /// <summary>What the server tells about the player; its clock stands at noon of the first of April 2026.</summary>
    void Player(string tables)
    {
        // The text goes inside the braces of "user", so it must be members without outer braces;
        // an empty one leaves the object empty. The assertion makes a malformed reply fail here
        // and not in a later check.
        Server.On("maintenance", """{"common":{"server_time":"2026-04-01 12:00:00","user":{""" + tables + "}}}");
        Assert.True(RunUntil(MaintenanceProxy.Instance.CheckMaintenance(default)).IsOk);
    }

    /// <summary>Rows count wherever their table lives.</summary>
    static void Master(DatabaseBuilder tables)
    {
        // The same tables go to both stores, so a test need not know which of them a rule reads.
        var all = tables.Open();
        DatabaseManager.Instance.PreloadCommon(all);
        DatabaseManager.Instance.Preload(all);
    }

    static EventMaster Event(int id, EventKind kind, string end, string close) =>
        new()
        {
            Id = id,
            EventType = (int)kind,
            StartAt = Past,
            EndAt = end,
            CloseAt = close,
        };

    /// <summary>
    /// All but event 12 have ended and close later. Only the vote, 7, still counts as open then;
    /// the story and the older doubles do not. The list is sorted by id although 12 was added
    /// first. With a card, the event is found through its effective card row, and a card without
    /// one gives 0.
    /// </summary>
    [Fact]
    public void Votes_run_until_their_results_are_gone()
    {
        Player("");
        Master(
            new DatabaseBuilder()
                .Append([
                    Event(12, EventKind.Doubles, Future, "NULL"),
                    Event(9, EventKind.Story, Past, Future),
                    Event(7, EventKind.SchoolVote, Past, Future),
                    Event(3, EventKind.Doubles, Past, Future),
                ])
                .Append([
                    new EventEffectiveCardMaster
                    {
                        Id = 1,
                        EventId = 12,
                        CardId = 11,
                        EventSkillId = 70,
                    },
                ])
                .Append([new CardSkillMaster { Id = 70 }])
        );
        Assert.Equal([7, 12], QVConstants.Event.GetOpenEventMasterListSortById().Select(row => row.Id));
        Assert.Equal(7, QVConstants.Event.GetOpenEventID());
        Assert.Equal((12, 0), (QVConstants.Event.GetOpenEventID(cardId: 11), QVConstants.Event.GetOpenEventID(cardId: 13)));
        Assert.False(QVConstants.StoryEvent.IsStoryEventOpen());
        Assert.Equal(12, QVConstants.EventDoubles.GetOpenAndEndAtEventID());
    }

    [Fact]
    public void At_home_what_fits_the_day_is_said_first_and_once()
    {
        static CharacterVoiceMaster Line(int id, string category, string first = "", string second = "") =>
            new()
            {
                Id = id,
                CharacterId = 1,
                PlayType = "Home",
                GeneralParam_1 = category,
                GeneralParam_2 = first,
                GeneralParam_3 = second,
            };
        Master(
            new DatabaseBuilder().Append([
                Line(1, "talk"),
                Line(2, "timezone", "noon"),
                Line(3, "timezone", "night"),
                Line(4, "term", "12/20", "1/10"),
                Line(5, "present"),
                Line(6, "wait"),
            ])
        );
        var reader = new HomeVoiceDataReader();
        int? Next() => reader.GetValue(1, new(2026, 1, 3, 12, 0, 0), [1])?.Id;
        Assert.Equal([2, 4, 1], new[] { Next(), Next(), Next() });
        reader.IsPresent = true;
        Assert.Equal(5, Next());
        Assert.All(Enumerable.Range(0, 20).Select(_ => Next()), id => Assert.Contains(id, new int?[] { 1, 2, 4, 5 }));
        Assert.Equal(6, reader.GetRandomWaitVoiceMaster(1)?.Id);
        Assert.Null(reader.GetValue(2, default, []));
    }

    /// <summary>
    /// The bonus is found by going from the event's card to skill 70, group 700 and effect 7000,
    /// then to the row of the skill level, which is the limit breaks plus one. One limit break
    /// gives 1000 + 15 percent = 1150 for the first status only. Without a matching row or event
    /// the values stay as they were.
    /// </summary>
    [Theory]
    [InlineData(11, 1, 5, 1150)] // level 2 gives 15 percent
    [InlineData(11, 0, 5, 1000)] // no effect at level 1
    [InlineData(11, 1, 0, 1000)]
    [InlineData(12, 1, 5, 1000)]
    public void Cards_of_an_event_grow_by_their_limit_breaks(int card, int limitBreaks, int eventId, float offense)
    {
        Master(
            new DatabaseBuilder()
                .Append([
                    new EventEffectiveCardMaster
                    {
                        Id = 1,
                        EventId = 5,
                        CardId = 11,
                        EventSkillId = 70,
                    },
                ])
                .Append([new CardSkillMaster { Id = 70, EffectGroupId = 700 }])
                .Append([
                    new CardSkillEffectGroupMaster
                    {
                        Id = 1,
                        GroupId = 700,
                        SkillEffectId = 7000,
                    },
                ])
                .Append([
                    new CardSkillEffectMaster
                    {
                        Id = 1,
                        EffectId = 7000,
                        SkillLevel = 2,
                        EffectType = 3,
                        EffectValue = 15,
                    },
                ])
        );
        var statuses = QVConstants.EventDoubles.ApplyBonusSkill(card, new(1000, 10, 20, 30), limitBreaks, eventId);
        Assert.Equal(new(offense, 10, 20, 30), statuses);
    }

    static MissionMaster Step(int id, int type, int target, int rank, int count, int sheet = 0, int period = 1) =>
        new()
        {
            Id = id,
            MissionType = type,
            MissionPeriodId = period,
            MissionActionId = 1,
            TargetId = target,
            MissionRank = rank,
            AchieveCount = count,
            MissionSheetId = sheet,
        };

    /// <summary>
    /// The id is the player's own row number and does not match the master's. A mission finds its
    /// steps by type, period, action and target, and its rank is the last step already claimed.
    /// </summary>
    static string Mission(int id, int type, int target, int rank, int count, int period = 1, string countedAt = "") =>
        $$"""{"id":{{id}},"mission_type":{{type}},"mission_period_id":{{period}},"mission_action_id":1,"target_id":{{target}},"mission_rank":{{rank}},"mission_count":{{count}},"mission_count_updated_at":"{{countedAt}}"}""";

    [Fact]
    public void Only_what_can_be_claimed_now_is_counted()
    {
        // The answer 2 comes from target 1 of type 4, which has claimed step 1 and reached the 9
        // needed for step 2, and from the finished mission on sheet 101. Sheet 103 is finished
        // too, but waits for 102.
        var tables = new DatabaseBuilder()
            .Append([
                Step(1, 4, 1, 1, 5),
                Step(2, 4, 1, 2, 9),
                Step(3, 4, 2, 1, 5),
                Step(4, 4, 3, 1, 5, period: 2),
                Step(8, 2, 1, 1, 1),
                Step(5, 1, 1, 1, 1, sheet: 101),
                Step(6, 1, 2, 1, 1, sheet: 102),
                Step(7, 1, 3, 1, 1, sheet: 103),
                Step(8, 2, 1, 1, 1),
            ])
            .Append([
                new MissionPeriodMaster
                {
                    Id = 1,
                    MissionStartAt = Past,
                    MissionEndAt = "NULL",
                },
                new MissionPeriodMaster
                {
                    Id = 2,
                    MissionStartAt = Past,
                    MissionEndAt = Past,
                },
            ]);
        Master(tables);
        string[] manager =
        [
            Mission(1, 4, 1, 1, 9), // its second step is reached
            Mission(2, 4, 2, 1, 9), // nothing is left
            Mission(3, 4, 3, 0, 9, period: 2), // its time is over
            Mission(6, 2, 1, 0, 1, countedAt: Past), // it was made on an earlier day
        ];
        // The second sheet has a mission that was never begun, so the third does not count yet.
        string[] beginner = [Mission(4, 1, 1, 0, 1), Mission(5, 1, 3, 0, 1)];
        Player($"\"u_mission\":[{string.Join(",", manager.Concat(beginner))}]");
        Assert.Equal(2, QVConstants.Mission.GetMissionCompleteCount());
    }

    /// <summary>
    /// Opening a card's details marks it as seen. Card 12 arrives with the second answer and brings
    /// the badge back until it is opened as well.
    /// </summary>
    [Fact]
    public void Cards_are_new_until_the_player_has_seen_them()
    {
        Player(
            """
            "u_card":[{"id":1,"card_id":11}]
            """
        );
        QVConstants.App.CardAlbum.SetCardListDetailId(11);
        Assert.False(QVConstants.App.CardAlbum.IsNewBadge());
        QVConstants.App.CardAlbum.SetCardAlbumNewBadge();
        Player(
            """
            "u_card":[{"id":2,"card_id":12}]
            """
        );
        Assert.True(QVConstants.App.CardAlbum.IsNewBadge());
        int told = 0;
        // Subscribed only now, so that just the visits below are counted; the second visit changes
        // nothing and sends nothing. The subject is static, so the subscription must be disposed
        // or it would outlive the test.
        using var badge = R3.ObservableSubscribeExtensions.Subscribe(ProxyBase.OnCharacterTopBadge, _ => told++);
        QVConstants.App.CardAlbum.SetCardListDetailId(12);
        QVConstants.App.CardAlbum.SetCardListDetailId(12);
        Assert.False(QVConstants.App.CardAlbum.IsNewBadge());
        Assert.Equal(1, told);
    }

    [Fact]
    public void Exchanges_with_an_end_are_new_once()
    {
        Master(
            new DatabaseBuilder().Append([
                new ExchangeMaster
                {
                    Id = 1,
                    StartAt = Past,
                    EndAt = "NULL",
                },
                new ExchangeMaster
                {
                    Id = 2,
                    StartAt = Past,
                    EndAt = Future,
                },
                new ExchangeMaster
                {
                    Id = 3,
                    StartAt = Past,
                    EndAt = Past,
                },
            ])
        );
        Player("");
        // Exchange 2 is already running here, but the badge looks at the stored ids, and none are
        // written yet.
        Assert.False(QVConstants.Option.Exchange.GetIsExchangeBadge());
        // Of the four ids only 2 remains: 1 has no end, 3 is over, and 4 has no row.
        IdPrefs.Write(QVConstants.Home.ExchangeIdListKey, [1, 2, 3, 4]);
        Assert.Equal([2], QVConstants.Option.Exchange.GetLimitExchangeIds());
        Assert.True(QVConstants.Option.Exchange.GetIsExchangeBadge());
        IdPrefs.Write(QVConstants.Home.ExchangeAlreadyViewBadgeKey, [2]);
        Assert.False(QVConstants.Option.Exchange.GetIsExchangeBadge());
    }

    [Fact]
    public void The_movie_gallery_is_new_while_a_listed_movie_is_unwatched()
    {
        static MovieMaster Movie(int id, string close) =>
            new()
            {
                Id = id,
                ShowOpenAt = "NULL",
                ShowCloseAt = close,
            };
        // Movie 2 is unwatched too, but no longer listed, so it does not count. The second answer
        // names only movie 3, and movie 1 still counts as watched: replies add to the rows of
        // earlier ones.
        Master(new DatabaseBuilder().Append([Movie(1, "NULL"), Movie(2, Past), Movie(3, Future)]));
        Player(
            """
            "u_movie":[{"id":1,"movie_id":1}]
            """
        );
        Assert.True(QVConstants.Gallery.Movie.GetGalleryIsNew());
        Player(
            """
            "u_movie":[{"id":2,"movie_id":3}]
            """
        );
        Assert.False(QVConstants.Gallery.Movie.GetGalleryIsNew());
    }

    /// <summary>
    /// Story 99 has no master row and story 3 opens later, so neither is listed. Story 1 is missing
    /// from the second list because only the latest answer counts there, but its read mark is kept
    /// and lets story 2 pass. Story 1 passes because nothing leads to it, and 3 fails because 2 is
    /// unread. An unknown story type gives false.
    /// </summary>
    [Fact]
    public void New_episodes_are_those_of_the_last_answer()
    {
        Master(
            new DatabaseBuilder().Append([
                new StorySchoolMaster
                {
                    Id = 1,
                    OpenAt = "NULL",
                    NextStoryId = 2,
                },
                new StorySchoolMaster
                {
                    Id = 2,
                    OpenAt = "NULL",
                    NextStoryId = 3,
                },
                new StorySchoolMaster { Id = 3, OpenAt = Future },
            ])
        );
        Player(
            """
            "u_story_school":[{"id":1,"story_school_id":1,"is_read":1},{"id":9,"story_school_id":99,"is_read":0}]
            """
        );
        Assert.Equal([1], QVConstants.Story.School.GetReleaseStoryIdList());
        Player(
            """
            "u_story_school":[{"id":2,"story_school_id":2,"is_read":0},{"id":3,"story_school_id":3,"is_read":0}]
            """
        );
        Assert.Equal([2], QVConstants.Story.School.GetReleaseStoryIdList());
        Assert.True(QVConstants.Story.IsAlreadyPrevReadScenario(StoryType.School, 1));
        Assert.True(QVConstants.Story.IsAlreadyPrevReadScenario(StoryType.School, 2));
        Assert.False(QVConstants.Story.IsAlreadyPrevReadScenario(StoryType.School, 3));
        Assert.False(QVConstants.Story.IsAlreadyPrevReadScenario(0, 1));
    }

    /// <summary>
    /// A pair without a player row counts as level 1, and a pair without a master row adds nothing.
    /// The three results 3, 3 and 0 average to 2, against a condition of 250 / 100 = 2.5. One
    /// person alone has no partner and gives zeros. Empty pieces in the unread list are skipped, so
    /// "3,,4," holds two messages.
    /// </summary>
    [Fact]
    public void Chats_open_when_their_people_know_each_other()
    {
        Master(
            new DatabaseBuilder()
                .Append([new PasschatStoryMaster { Id = 5, ConditionValue = 250 }])
                .Append([new CharacterMaster { Id = 1 }, new CharacterMaster { Id = 2 }, new CharacterMaster { Id = 3 }])
                .Append([
                    new CharacterCombinationMaster
                    {
                        Id = 1,
                        CharacterId_1 = 1,
                        CharacterId_2 = 2,
                    },
                    new CharacterCombinationMaster
                    {
                        Id = 2,
                        CharacterId_1 = 3,
                        CharacterId_2 = 1,
                    },
                ])
        );
        Player(
            """
            "u_character_combination":[{"id":1,"combination_id":1,"combination_lv":6}],
            "u_passchat":[{"id":1,"unread_message_ids":"3,,4,"},{"id":2,"unread_message_ids":""}]
            """
        );
        // 1: (6 + 1) / 2, 2: 6 / 2, 3: 1 / 2, each without its fraction.
        Assert.Equal((2, 2.5f), QVConstants.Story.PassChat.CalcStoryReleaseData(5, [1, 2, 3]));
        Assert.Equal((0, 0), QVConstants.Story.PassChat.CalcStoryReleaseData(5, [1]));
        Assert.Equal(2, QVConstants.PassChat.GetUnreadPassChatMessageCount());
    }

    /// <summary>
    /// The picture need not carry the item's own number: medal 1000003 uses that of 1000001, and
    /// the event item uses number 0. An id without a master row gives an empty list, not an error.
    /// </summary>
    [Fact]
    public void Rewards_load_the_pictures_that_there_are()
    {
        Master(
            new DatabaseBuilder().Append([
                new ItemMaster { Id = 1000003, Type = (int)ItemKind.Medal },
                new ItemMaster { Id = 15001, Type = (int)ItemKind.Event },
            ])
        );
        Assert.Equal(["Image/Common/ItemIcon/item_01000001_png"], Preload(RewardType.Item, 1000003));
        Assert.Equal(["Image/Common/ItemIcon/item_00000000_png"], Preload(RewardType.Item, 15001));
        Assert.Empty(Preload(RewardType.Item, 1));
        Assert.Empty(Preload(RewardType.CostumeSd, 1));
        Assert.Empty(Preload(RewardType.Card, 1));
        static IReadOnlyList<string> Preload(RewardType type, int id) => QVConstants.Images.PreloadImage.GetPreloadImagePath(type, id);
    }

    /// <summary>
    /// Figures come from a fixed range of 29 by 4, which makes 116 names whatever characters the
    /// table holds. Events come from their table, with all patterns filled for one event before the
    /// next. A Title name keeps its placeholder as it is.
    /// </summary>
    [Fact]
    public void Patterns_stand_for_every_figure_and_event()
    {
        static CPreloadAssetbundleMaster File(int id, string category, string name) =>
            new()
            {
                Id = id,
                PreloadCategory = category,
                FileName = name,
            };
        Master(
            new DatabaseBuilder()
                .Append([
                    File(1, "Anim2D", "figure_{0}_{1}"),
                    File(2, "Event", "logo_{0}"),
                    File(3, "Event", "back_{0}"),
                    File(4, "Title", "title_{0}"),
                ])
                .Append([new CharacterMaster { Id = 3 }, new() { Id = 40 }])
                .Append([new EventMaster { Id = 7 }, new() { Id = 9 }])
        );
        string[] figures = Files(EPreloadCategory.Anim2D);
        Assert.Equal((116, "figure_1_1", "figure_29_4"), (figures.Length, figures[0], figures[^1]));
        Assert.Equal(["logo_7", "back_7", "logo_9", "back_9"], Files(EPreloadCategory.Event));
        Assert.Equal(["title_{0}"], Files(EPreloadCategory.Title));

        static string[] Files(EPreloadCategory category) =>
            [.. LoadingDownloadDialogController.GenerateCheckCPreloadAssetBundleMasters(category).Select(static row => row.FileName)];
    }
}
