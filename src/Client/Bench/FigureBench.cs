using Art.Cards;
using Art.People;

namespace Client;

/// <summary>Measures the drawn figures: their frames, and their painting when the content is built.</summary>
static class FigureBench
{
    public static IEnumerable<Figure> Run()
    {
        var person = Cast.People[1];
        using var drawn = PersonPainter.Paint(person, Clothes.Uniform, 1.05f);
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
        // The count is read in a statement of its own: the runtime may allocate the result before it evaluates the arguments.
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        yield return new("what bending allocates", bytes, "bytes", 1);
        yield return new(
            "a figure is painted",
            Bench.Median(9, () => PersonPainter.Paint(person, Clothes.Uniform, 1.05f).Dispose()),
            "ms",
            150
        );
        var studio = new CardStudio();
        // The rarest cards take longest.
        var card = new CardRecipe(1, 4, false, 1, "sky jersey dash dusk | determined | 683 455 1.15 14 | 1 back | 250 560 120");
        yield return new("a card is painted", Bench.Median(9, () => studio.Paint(card).Dispose()), "ms", 300);
        yield return new(
            "an awakened card is painted",
            Bench.Median(9, () => studio.Paint(card with { IsAwakened = true }).Dispose()),
            "ms",
            400
        );
    }
}
