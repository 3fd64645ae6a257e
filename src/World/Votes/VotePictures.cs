/*
 * Lists two pictures for each vote target, one for the open vote and one for its results. List
 * finds the person and the school in the master tables, Tile wraps them with the path into a
 * WorldFile, and Paint draws the scene. List is an iterator, so the tables are read only while its
 * result is enumerated.
 */
using Art.Backgrounds;
using Art.People;
using QV.MasterData;
using QV.Rules;

namespace QV.World;

/// <summary>
/// The tiles of a vote's targets: a person in front of his school, at day while the vote is open and at dusk for its results.
/// </summary>
static class VotePictures
{
    const int Width = 324;
    const int Height = 402;

    /// <summary>The people who represent the schools, in the schools' order.</summary>
    static readonly int[] Captains = [3, 7, 13, 19, 24];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        foreach (var target in world.Rows<EventVoteMaster>())
        {
            bool isSchool = (EventKind)world.Rows<EventMaster>().First(row => row.Id == target.EventId).EventType == EventKind.SchoolVote;
            // In a school vote the target is a school counted from 1, so target 2 is shown by
            // Captains[1], person 7. In other votes the target is the person.
            int person = isSchool ? Captains[target.TargetId - 1] : target.TargetId;
            int school = world.Rows<CharacterMaster>().First(row => row.Id == person).SchoolId;
            string path = $"Image/Event/{target.EventId}/event_{target.EventId}_button_{target.TargetId}";
            yield return Tile($"{path}.png", person, school, isResult: false);
            yield return Tile($"{path}_sns.png", person, school, isResult: true);
        }
    }

    /// <summary>
    /// The static lambda can capture nothing, so whatever changes the drawing has to travel in the
    /// tuple.
    /// </summary>
    static WorldFile Tile(string path, int person, int school, bool isResult) =>
        WorldFile.Picture(
            path,
            (person, school, isResult),
            static tile => Canvas.Paint(Width, Height, tile.school, (pen, r) => Paint(pen, r, tile.person, tile.isResult), scale: 1.5f)
        );

    static void Paint(Pen pen, SKRect r, int person, bool isResult)
    {
        using var sheet = Shape.Round(r, 24);
        // The ground is laid out at 16:9 from the tile's height and centred. At a height of 402 it
        // is about 715 wide, and the rounded sheet cuts off the sides.
        float wide = r.Height * 16 / 9;
        pen.Inside(
            sheet,
            () =>
            {
                pen.SchoolGround(SKRect.Create(r.MidX - wide / 2, r.Top, wide, r.Height), isResult ? Hour.Dusk : Hour.Day);
                var who = Cast.People[person];
                string mood = isResult ? "laugh" : "";
                Stage.Stand(pen.Canvas, who, Clothes.Uniform, new(r.MidX, r.Height * 0.66f), 0.7f, mood, Stage.Without(who, "offer"));
            }
        );
    }
}
