namespace Performances.Drills;

/// <summary>A line through points of the field: a rope, a streak of air. Its width is in the units of the figures.</summary>
public sealed class FieldLine(TrainingGround ground, float width) : Graphic, ILateFrame
{
    bool hadPoints;

    public List<Vector3> Points { get; } = [];

    /// <summary>Grows from nothing at its first point.</summary>
    public bool Tapers { get; init; }
    public override bool TakesHits => false;

    /// <summary>Makes a line that is drawn with the things of this depth.</summary>
    public static FieldLine Put(TrainingGround ground, float z, float width, Color color, bool tapers = false)
    {
        var line = new FieldLine(ground, width) { Color = color, Tapers = tapers };
        ground.Put(SceneObject.Flat("Line", line), ground.SpotOf(new(0, 0, z)), hasShadow: false);
        return line;
    }

    /// <summary>Its depth and order say what hides it.</summary>
    public Standing Standing => Object.GetAbove<Standing>()!;

    void ILateFrame.LateFrame()
    {
        if (hadPoints || Points.Count > 0)
            MarkRedraw();
        hadPoints = Points.Count > 0;
    }

    protected override void Paint(Painter painter)
    {
        var white = painter.Pages.White;
        var corner = new Corner { Uv = white.Uv.Min + white.Uv.Size / 2, Color = Color.Premultiplied() };
        Span<Corner> corners = stackalloc Corner[4];
        for (int i = 0; i < Points.Count; i++)
        {
            Vector2 at = Local(Points[i]);
            Vector2 way = Local(Points[Math.Min(i + 1, Points.Count - 1)]) - Local(Points[Math.Max(i - 1, 0)]);
            float half = (Tapers ? width * i / Points.Count : width) / 2;
            var side = new Vector2(-way.Y, way.X) * half / Math.Max(way.Length(), .001f);
            corners[0] = corners[3];
            corners[1] = corners[2];
            corners[2] = corner with { Position = at + side };
            corners[3] = corner with { Position = at - side };
            if (i > 0)
                painter.Draw(white.Texture, corners, [0, 1, 2, 0, 2, 3]);
        }
    }

    Vector2 Local(Vector3 point) => Transform.ToLocal(ground.ToCanvas(point)).AsVector2();
}
