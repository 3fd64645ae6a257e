/*
 * Draws an arrow that reaches from the middle of the starter to the pointer. Show makes it visible
 * with no length, PointAlong turns and stretches it on each drag, and Hide removes it. AngleOf
 * also serves the starter, which uses it to decide which side a flick means.
 */
namespace QV.Practice;

/// <summary>The arrow that the player drags from the starter to a character.</summary>
sealed class PracticeOprationArrowView : SceneView
{
    const float CORRECTION_ROT = 90;
    const float Width = 30;

    public static Sprite Head =>
        Parts.Whole(
            "starter arrow",
            static (pen, r) =>
            {
                using var head = Art.Interface.Shape.Lines(true, r.MidX, r.Top + 6, r.Right - 6, r.Bottom - 6, r.Left + 6, r.Bottom - 6);
                pen.Line(head, Art.Interface.Look.Colors.Ink, 8);
                pen.Fill(head, Art.Interface.Look.Colors.Lemon);
            }
        );

    public bool IsShown => Object.IsActive;

    protected override SceneObject Build()
    {
        var arrow = Group(
                "Arrow",
                Image("Edge", Parts.Bar, Tone.Ink).At(Fill, -4),
                Image("Shaft", Parts.Bar, Tone.Lemon).At(Fill),
                Image("Head", Head).At(Top, 0, -42, 96, 72)
            )
            .At(Center, 0, 0, Width, 1);
        // With the pivot at the middle of the lower edge, the arrow turns about the starter and
        // grows away from it.
        arrow.Rect.Pivot = new(0.5f, 0);
        arrow.IsActive = false;
        return arrow;
    }

    /// <summary>Degrees from the right, to the left.</summary>
    public static float AngleOf(Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));

    public void Show()
    {
        Object.IsActive = true;
        // Clears the length of the last drag, which would otherwise show until the pointer moves.
        Rect.Height = 0;
    }

    public void Hide() => Object.IsActive = false;

    /// <param name="way">From the starter's middle to the arrow's tip.</param>
    public void PointAlong(Vector2 way)
    {
        // The arrow is drawn pointing up, so a way straight up (90 degrees) needs a turn of 0 and
        // one to the right (0 degrees) a turn of -90.
        Transform.Turn = AngleOf(way) - CORRECTION_ROT;
        Rect.Height = way.Length();
    }
}
