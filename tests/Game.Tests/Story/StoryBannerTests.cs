/*
 * Checks when story banners and school tabs are marked as new. The read flags come from a canned
 * server answer that CheckMaintenance takes in, and the stories, cards and characters from small
 * master tables built here. Both must be loaded before the episode models are asked, because the
 * models join the two. The helpers at the end build one table row each.
 */
using Game.Tests.Net;
using QV.MasterData;
using QV.Proxy;
using QV.Story;

namespace Game.Tests.Story;

public sealed class StoryBannerTests : NetTest
{
    /// <summary>
    /// Used as the opening time of each story here, so that the marks depend on the read flags and
    /// not on the server's clock.
    /// </summary>
    const string AnyTime = "NULL";

    [Fact]
    public void A_banner_is_new_while_any_story_behind_it_is_unread()
    {
        // Card 11 is owned but has no row in u_story_card, which counts as unread. Cards 12 and 21
        // are read. Of the pairs the first is unread and the second read.
        Server.On(
            "maintenance",
            """
            {"common":{"server_time":"2026-04-01 12:00:00","user":{
            "u_card":[
                {"id":1,"card_id":11,"card_reliability":0,"is_awake":0},
                {"id":2,"card_id":12,"card_reliability":0,"is_awake":0},
                {"id":3,"card_id":21,"card_reliability":0,"is_awake":0}
            ],
            "u_story_card":[{"id":1,"story_card_id":12,"is_read":1},{"id":2,"story_card_id":21,"is_read":1}],
            "u_story_combination":[{"id":1,"story_combination_id":1,"is_read":0},{"id":2,"story_combination_id":2,"is_read":1}],
            "u_story_other":[
                {"id":1,"story_other_id":1,"is_read":1},
                {"id":2,"story_other_id":2,"is_read":0},
                {"id":3,"story_other_id":3,"is_read":1}
            ]}}}
            """
        );
        Assert.True(RunUntil(MaintenanceProxy.Instance.CheckMaintenance(default)).IsOk);
        // Characters 1 and 2 belong to school 1, character 3 to school 2. Cards 11 and 12 belong
        // to character 1, card 21 to character 2. Pair 1 joins characters 1 and 2, pair 2 joins 1
        // and 3.
        var tables = new DatabaseBuilder()
            .Append([Character(1, 1), Character(2, 1), Character(3, 2)])
            .Append([Card(11, 1), Card(12, 1), Card(21, 2)])
            .Append([CardStory(11), CardStory(12), CardStory(21)])
            .Append([Pair(1, 1, 2), Pair(2, 1, 3)])
            .Append([PairStory(1), PairStory(2)])
            .Append([OtherStory(1, 1), OtherStory(2, 1), OtherStory(3, 2)])
            .Open();
        DatabaseManager.Instance.PreloadCommon(tables);
        DatabaseManager.Instance.Preload(tables);

        // The first has an unread card story before a read one.
        Assert.Equal([true, false], New(new StoryCardEpisodeModel { SchoolId = 1 }.GetStoryEpisodeCellDataList()));
        // Category 1 holds story 1, read, and story 2, unread, so it is new. Category 2 holds just
        // story 3, which is read.
        Assert.Equal([true, false], New(StoryOtherEpisodeModel.GetEpisodeViewCellDataList()));

        // Characters 1 and 2 share the unread pair, so both banners are new. The tab of school 2
        // isn't, because character 3 appears only in the pair that was read.
        var pairs = new StoryCrossEpisodeModel(new(SchoolId: 1));
        Assert.Equal([true, true], New(pairs.GetStoryCrossEpisodeCellDataList()));
        Assert.Equal([true, false], Tabs(pairs));
        // With the third character in the other slot, nobody has an unread story with him.
        Assert.Equal([false, false], Tabs(new(new(SchoolId: 1, First: 3, Slot: 1))));

        static bool[] New(List<StoryEpisodeCellData> banners) => [.. banners.Select(static banner => banner.IsNew)];
        static bool[] Tabs(StoryCrossEpisodeModel model) =>
            [model.IsUnreadCrossStoryInSchoolCharaIds(1), model.IsUnreadCrossStoryInSchoolCharaIds(2)];
    }

    static CharacterMaster Character(int id, int school) =>
        new()
        {
            Id = id,
            SchoolId = school,
            IsShow = 1,
        };

    static CardMaster Card(int id, int character) => new() { Id = id, CharacterId = character };

    /// <summary>
    /// The story takes the id of its card, so story_card_id in the server's answer can be read as a
    /// card id.
    /// </summary>
    static StoryCardMaster CardStory(int card) =>
        new()
        {
            Id = card,
            CardId = card,
            OpenAt = AnyTime,
        };

    static CharacterCombinationMaster Pair(int id, int first, int second) =>
        new()
        {
            Id = id,
            CharacterId_1 = first,
            CharacterId_2 = second,
        };

    /// <summary>
    /// Story and pair share one id as well, which ties story_combination_id to the pairs above.
    /// </summary>
    static StoryCombinationMaster PairStory(int pair) =>
        new()
        {
            Id = pair,
            CombinationId = pair,
            OpenAt = AnyTime,
        };

    static StoryOtherMaster OtherStory(int id, int category) =>
        new()
        {
            Id = id,
            StoryOtherType = category,
            OpenAt = AnyTime,
        };
}
