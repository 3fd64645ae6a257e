/*
 * Shows a fraction as a bar with a slanted trail and, if wanted, a ball at its end. Setting Value
 * and every step of MoveTo end in Show, which limits the number, passes it to the trail and moves
 * the ball's anchors. GaugeTrail then cuts its picture at that fraction when it paints, and
 * BallSize fits the ball to the bar's height during layout.
 */
namespace QV.UI;

/// <summary>A gauge that looks like the path of a ball: the ball marks the value, and the coloured trail behind it fills the bar.</summary>
public sealed class Gauge : SceneView
{
    readonly GaugeTrail trail = new() { TakesHits = false };
    readonly Image? ball;
    readonly Color bed;
    float value;
    Tween? motion;

    /// <param name="color">The colour of the trail; null uses the colours of the school.</param>
    public Gauge(string name, bool hasBall = true, Color? color = null, Color? bed = null)
    {
        tag = name;
        // Without a colour the sprite already has the school's colours and the white tint leaves
        // them as they are; a given colour tints the white sprite instead.
        trail.Sprite = color == null ? Parts.GaugeTrail : Parts.GaugeFill;
        trail.Color = color ?? Color.White;
        this.bed = bed ?? Tone.Ink.Fade(0.18f);
        ball = hasBall ? Image("Ball", Parts.Ball) : null;
    }

    readonly string tag;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            // A motion still running would call Show again and overwrite the new value.
            motion?.Kill();
            Show(value);
        }
    }

    /// <summary>Moves the ball to a value.</summary>
    public Tween MoveTo(float to, float seconds = 0.5f) =>
        motion = Tweens.To(() => value, Show, Math.Clamp(to, 0, 1), seconds, Ease.OutCubic, this);

    void Show(float to)
    {
        // Clamp lets NaN through, so a share such as 0/0 is caught here and shows an empty bar.
        // Infinity gives 0 too, not a full bar.
        value = float.IsFinite(to) ? Math.Clamp(to, 0, 1) : 0;
        trail.Part = value;
        Place();
    }

    void Place()
    {
        if (ball is not { } b)
            return;
        // Both anchors sit at the fraction, so the ball follows when the bar changes its width:
        // 0.25 of 400 is 100.
        b.Rect.AnchorMin = new(value, 0.5f);
        b.Rect.AnchorMax = new(value, 0.5f);
    }

    protected override SceneObject Build()
    {
        var root = Group(tag, Image("Bed", Parts.GaugeBed, bed).At(Fill), Make("Trail", trail).At(Fill));
        if (ball is { } b)
            root.AddChild(b);
        root.Add(new BallSize { Ball = ball });
        // Show may not have run yet, so the ball gets its place for the current value here.
        Place();
        return root;
    }

    sealed class BallSize : Component, ILayout
    {
        public required Image? Ball { get; init; }
        public Vector2 PreferredSize => Vector2.Zero;

        public void Arrange()
        {
            // The ball is larger than the bar and sticks out of it: a height of 30 gives 49.
            if (Ball is { } ball)
                ball.Rect.Size = new(MathF.Round(Rect.Height * 1.64f));
        }
    }
}

/// <summary>Shows the left part of a picture, with a slanted end.</summary>
public sealed class GaugeTrail : Image
{
    /// <summary>
    /// Corners 0 to 3 form the visible body, and 1, 4, 5, 2 the narrow strip that fades out at its
    /// slanted end.
    /// </summary>
    static readonly int[] Triangles = [0, 1, 2, 0, 2, 3, 1, 4, 5, 1, 5, 2];
    float part;

    public float Part
    {
        get => part;
        set => Change(ref part, value);
    }

    protected override void Paint(Painter painter)
    {
        var area = Rect.Area;
        if (part <= 0 || Sprite is not { } sprite)
            return;
        if (part >= 1)
        {
            base.Paint(painter);
            return;
        }
        // Chosen for the full area and not for the visible part, so a low value crops the picture
        // instead of squeezing it.
        sprite = sprite.For(area.Size);
        var picture = sprite.Take(painter.Scale);
        var bleed = sprite.Bleed;
        float lean = area.Height * Art.Interface.Look.Lean;
        // The lower end of the slant; the upper one lies further right by the lean. With a width
        // of 300, a lean of 20 and a part of 0.5 they are at 140 and 160 from the left.
        float foot = area.X + (area.Width - lean) * part;
        float soft = 1 / painter.Scale;
        uint tone = Color.Premultiplied();
        Span<Corner> corners =
        [
            At(area.X, area.Top, tone),
            At(foot + lean, area.Top, tone),
            At(foot, area.Y, tone),
            At(area.X, area.Y, tone),
            // One fading pixel keeps the slanting edge smooth.
            At(foot + lean + soft, area.Top, 0),
            At(foot + soft, area.Y, 0),
        ];
        painter.Draw(picture.Texture, corners, Triangles);

        Corner At(float x, float y, uint color)
        {
            // The picture includes the bleed around the area, so positions are shifted by it: with
            // a width of 300 and a bleed of 24 on each side, the left edge maps to 24/348. The
            // vertical share counts down from the top.
            float u = (x - area.X + bleed.Left) / (area.Width + bleed.Left + bleed.Right);
            float v = (area.Top - y + bleed.Top) / (area.Height + bleed.Top + bleed.Bottom);
            return new()
            {
                Position = new(x, y),
                Uv = new(picture.Uv.X + u * picture.Uv.Width, picture.Uv.Y + v * picture.Uv.Height),
                Color = color,
            };
        }
    }
}
