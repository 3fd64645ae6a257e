/*
 * Lists one badge for each school vote among the events, painted as a flag emblem with a short
 * caption and stored in that event's own image folder.
 */
using QV.MasterData;
using QV.Rules;

namespace QV.World;

/// <summary>The badge on the league's buttons during a school vote.</summary>
static class LeaguePictures
{
    public static IEnumerable<WorldFile> List(WorldContext world) =>
        from vote in world.Rows<EventMaster>()
        where (EventKind)vote.EventType == EventKind.SchoolVote
        select WorldFile.Picture(
            $"Image/Event/{vote.Id}/event3_badge_game.png",
            new Emblem(144, "flag", 5, Form.Ball, "応援中"),
            static emblem => emblem.Paint()
        );
}
