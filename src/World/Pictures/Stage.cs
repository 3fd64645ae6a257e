using Art.People;
using Engine;

namespace QV.World;

/// <summary>Puts people into pictures.</summary>
static class Stage
{
    static readonly FigureMoves moves = FigureMoves.Read(Moves.Text);

    /// <param name="neck">Where the pit of the neck lies.</param>
    /// <param name="size">Canvas units for one unit of a figure, whose head is 270 units high.</param>
    /// <param name="mood">The person's own when empty.</param>
    public static void Stand(SKCanvas canvas, Person who, Clothes clothes, SKPoint neck, float size, string mood = "", string? stance = null, bool hasHead = true)
    {
        float scale = size * canvas.TotalMatrix.ScaleY,
            floor = (canvas.DeviceClipBounds.Bottom / canvas.TotalMatrix.ScaleY - neck.Y) / size + 20;
        using var whole = PersonPainter.Paint(who, clothes, scale, stance, moves: false, floor);
        using var figure = hasHead ? whole : whole with { Model = whole.Model with { Layers = [.. whole.Model.Layers.Where(static layer => layer.On != FigurePart.Head)] } };
        var pose = new FigurePose();
        moves.Expression(mood == "" ? who.Mood : mood)?.AddTo(pose);
        whole.Bear(pose);
        canvas.Save();
        canvas.Translate(neck);
        canvas.Scale(size);
        figure.Draw(canvas, pose);
        canvas.Restore();
    }
}
