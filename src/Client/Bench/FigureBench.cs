using Art.Cards;
using Art.People;

namespace Client;

/// <summary>What drawn people cost: while they move, and when the world is made.</summary>
static class FigureBench
{
    public static IEnumerable<Figure> Run()
    {
        var person = Cast.People[1];
        using var drawn = PersonPainter.Paint(person, Clothes.Uniform, 0.85f);
        var body = new FigureBody(drawn.Model);
        var pose = new FigurePose();
        float turn = 0;
        void Bend()
        {
            pose[FigureParameter.AngleX] = turn = (turn + 1) % 15;
            body.Bend(pose);
        }
        Bend();
        yield return new("a figure bends to a new pose", Bench.Median(300, Bend), "ms", 0.5);
        Bend();
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        Bend();
        yield return new("what bending allocates", GC.GetAllocatedBytesForCurrentThread() - bytes, "bytes", 1);
        yield return new(
            "a figure is painted",
            Bench.Median(9, () => PersonPainter.Paint(person, Clothes.Uniform, 0.85f).Dispose()),
            "ms",
            150
        );
        var studio = new CardStudio();
        var shot = Shot.Read("gym jersey fist day | grin | 683 455 1.15 2 | 1");
        yield return new("a card is painted", Bench.Median(9, () => studio.Paint(person, shot, false, 1).Dispose()), "ms", 300);
        yield return new(
            "an awakened card is painted",
            Bench.Median(9, () => studio.Paint(person, shot with { X = 660, Y = 560, Size = 1.55f }, true, 1).Dispose()),
            "ms",
            400
        );
    }
}
