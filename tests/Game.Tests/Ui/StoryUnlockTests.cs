/*
 * Tests which school and card stories are unlocked. The server's answer supplies the user's points
 * and cards, the tables built here supply the conditions, and StoryUnlockElementData.Of joins the
 * two. It gives null for a story that is locked or does not exist.
 */
using Game.Tests.Net;
using QV.MasterData;
using QV.Proxy;
using QV.UI;
using static QV.UI.StoryUnlockElementData.StoryType;

namespace Game.Tests.Ui;

public sealed class StoryUnlockTests : NetTest
{
    [Fact]
    public void Only_stories_whose_condition_is_met_are_listed_and_a_chain_is_read_in_order()
    {
        Server.On(
            "maintenance",
            """
            {"common":{"server_time":"2026-04-01 12:00:00","user":{
            "u_school":[{"id":1,"school_id":1,"story_point":20}],
            "u_card":[{"id":1,"card_id":7,"card_reliability":50,"is_awake":0}]}}}
            """
        );
        // Has to succeed first, because this answer brings the user data that the conditions are
        // checked against.
        Assert.True(RunUntil(MaintenanceProxy.Instance.CheckMaintenance(default)).IsOk);
        static StorySchoolMaster School(int id, int points) =>
            new()
            {
                Id = id,
                SchoolId = 1,
                ReleasePoint = points,
                NextStoryId = id + 1,
                OpenAt = "NULL",
            };
        static StoryCardMaster Card(int id, int trust, int awake) =>
            new()
            {
                Id = id,
                CardId = 7,
                ReleaseCardReliability = trust,
                IsAwake = awake,
                OpenAt = "2026-03-01 0:00:00",
            };
        var tables = new DatabaseBuilder()
            .Append([School(1, 0), School(2, 20), School(3, 21)])
            .Append([Card(1, 50, 0), Card(2, 51, 0), Card(3, 0, 1)])
            .Open();
        DatabaseManager.Instance.PreloadCommon(tables);
        DatabaseManager.Instance.Preload(tables);

        bool?[] Readable(StoryUnlockElementData.StoryType type) =>
            [.. Enumerable.Range(1, 4).Select(id => StoryUnlockElementData.Of(type, id)?.IsRead)];
        // With 20 points, story 3 lacks one and id 4 has no row. Story 2 meets its condition but
        // gives false, since it follows story 1 and no story is recorded as read.
        Assert.Equal([true, false, null, null], Readable(SCHOOL));
        // Card 7 has a reliability of 50 and is not awake, so 51 and the awakened story both stay
        // locked.
        Assert.Equal([true, null, null, null], Readable(CARD));
    }
}
