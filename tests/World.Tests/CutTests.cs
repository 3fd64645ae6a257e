/*
 * Checks the delivered cuts: they must play without unexpected faults for short and tall casts, a
 * cut that continues another must take over the ball, the players and the effects where the first
 * leaves them, and moves may only name existing motions. The text files are parsed once into
 * static tables that the tests share, and Cast gives a parsed cut its body heights. The first two
 * tests collect their findings and assert at the end, so one failure message can list many faults.
 */
using System.Numerics;
using Art.Cuts;
using Art.World3D;
using QV.World;

namespace World.Tests;

public sealed class CutTests
{
    static readonly CutLibrary Library = new(Directory.GetFiles(Path.Combine(Content.Delivered, "cuts"), "*.txt").Select(File.ReadAllText));
    /// <summary>
    /// Has to stay below Library, because static fields are initialised in textual order. A
    /// repeated id makes ToDictionary throw, which fails the whole class.
    /// </summary>
    static readonly Dictionary<string, Cut> Cuts = Library.Cuts.ToDictionary(
        static block => block.Id,
        static block => Cut.Parse(Library.Pack(block))
    );

    /// <summary>
    /// Exceptions that are intended: the nutmeg is seen through the defender's legs, and the sprinter of technique 22 is too fast on
    /// purpose.
    /// </summary>
    static readonly string[] Meant = ["5403: 11 hides", "5404: 11 hides", "qv_skill_0022: 01 jumps", "qv_skill_0022: the ball jumps"];

    /// <summary>
    /// The first character of a slot decides: "01" gets the height own, "11" the height other.
    /// </summary>
    static CutAction Cast(Cut cut, float own, float other) => new(cut, slot => slot[0] is '0' or '2' ? own : other);

    [Theory]
    [
        InlineData(175, 175, false),
        InlineData(163, 190, false),
        InlineData(190, 163, false),
        InlineData(163, 163, true),
        InlineData(190, 190, true)
    ]
    public void Every_cut_suits_short_and_tall_casts_from_both_cameras(float own, float other, bool isSecondCamera)
    {
        // A fault is excused if it starts with an entry of Meant, whatever text follows.
        var faults = Cuts
            .Values.SelectMany(cut => new CutCheck(Cast(cut, own, other), isSecondCamera).Faults)
            .Where(static fault => !Meant.Any(fault.StartsWith));
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    [Theory]
    [InlineData(163, 190), InlineData(190, 163)]
    public void A_cut_begins_where_the_one_that_it_continues_ends(float own, float other)
    {
        // A play with the cuts a, b, c gives the pairs (a, b) and (b, c); a play with one cut
        // gives none.
        var pairs = new WorldContext(Content.Delivered)
            .Lines("match/plays")
            .SelectMany(static play => play.Words("cuts").Zip(play.Words("cuts").Skip(1)));
        List<string> pops = [];
        foreach (
            var (first, second) in pairs
                .Select(static pair => (Cuts[pair.First], Cuts[pair.Second]))
                .Where(static pair => pair.Item2.Block.Start > 0)
        )
        {
            var before = Cast(first, own, other);
            var after = Cast(second, own, other);
            // Both cuts are asked for the same moment, so the first must end exactly when the
            // second starts.
            float time = second.Block.Start;
            Assert.Equal(first.Block.End, time);
            Compare("the ball", before.Ball(time), after.Ball(time));
            foreach (string slot in first.Slots)
            foreach (var part in new[] { BodyPart.Head, BodyPart.Foot })
                Compare(slot, before.Actors[slot].Part(part, time), after.Actors[slot].Part(part, time));
            // Each cut counts effects from its own beginning: one that begins at 1.5 in a cut of
            // length 2 must begin at -0.5 in the next.
            foreach (var (old, continued) in first.Effects.Zip(second.Effects))
                Assert.Equal(old.Begin - first.Clock.Length, continued.Begin, 0.001f);

            void Compare(string what, Vector3 from, Vector3 to)
            {
                // Up to 5 cm pass as unnoticed.
                if (Vector3.Distance(from, to) > 0.05f)
                    pops.Add($"{first.Block.Id} to {second.Block.Id}: {what} by {Vector3.Distance(from, to):0.00} m");
            }
        }
        Assert.True(pops.Count == 0, string.Join('\n', pops));
    }

    [Fact]
    public void Cuts_name_only_motions_that_exist() =>
        Assert.Empty(
            Cuts.Values.SelectMany(static cut => cut.Moves.Values)
                .SelectMany(static moves => moves)
                .Select(static move => move.Motion)
                .Except(Motions.All.Keys)
        );
}
