namespace Engine;

/// <summary>The data of a figure: its model, its page of pictures, and its motions.</summary>
public sealed record FigureSource(FigureModel Model, Sprite Page, FigureMoves Moves) : IDisposable
{
    public void Dispose() => Page.Dispose();
}

/// <summary>
/// A drawn person who stands, breathes, blinks, looks, speaks and moves. The pit of the neck lies on the object's pivot.
/// It is painted anew in each frame, so give it a canvas of its own: <see cref="Open"/> makes one.
/// </summary>
public sealed class Figure : Graphic, IStep
{
    /// <summary>The delay in seconds with which hair follows the head.</summary>
    const float HairLag = 0.12f;

    readonly FigureBody body;
    readonly FigureSource source;
    readonly float[] old = new float[FigurePose.Count];
    readonly FlatPicture whole = new();
    Corner[] corners = [];
    float time;
    float zoom = 1;
    bool hasMoved;

    public Figure(FigureSource source)
    {
        this.source = source;
        body = new(source.Model);
        Face = new(source.Moves);
        Motions = new(source.Moves);
    }

    public FigureFace Face { get; }
    public FigurePlayer Motions { get; }
    public FigureBlink Blink { get; } = new();
    public FigureMouth Mouth { get; } = new();
    public FigureGaze Gaze { get; } = new();

    /// <summary>The pose of this frame. Changes made in a late frame override the motions.</summary>
    public FigurePose Pose { get; } = new();
    public float Speed { get; set; } = 1;

    /// <summary>True if the figure breathes and sways a little when no motion plays.</summary>
    public bool IsAlive { get; set; } = true;

    /// <summary>Canvas units for one unit of the figure, whose head is 270 units high.</summary>
    public float Zoom
    {
        get => zoom;
        set => Change(ref zoom, value);
    }

    /// <summary>Creates a figure on a canvas of its own, so that the objects around it are not repainted with it.</summary>
    /// <param name="order">The drawing order, between those of the canvases below and above.</param>
    public static SceneObject Open(FigureSource source, out Figure figure, int order = 0, float zoom = 1)
    {
        figure = new(source) { Zoom = zoom };
        var stage = SceneObject.Flat("Figure", new Canvas { Order = order });
        stage.Add(figure);
        return stage;
    }

    protected override void OnEnabled() => App.Current.Animators.Add(this);

    protected override void OnDisabled()
    {
        App.Current.Animators.Remove(this);
        whole.Release();
    }

    void IStep.Step()
    {
        float seconds = Time.Delta * Speed;
        time += seconds;
        Pose.Rest();
        Face.Step(seconds, Pose);
        if (IsAlive)
            Breathe();
        Motions.Step(seconds, Pose);
        Gaze.Step(seconds, Pose);
        Blink.Step(seconds, Pose);
        Mouth.Step(seconds, Pose);
        Trail(seconds);
        MarkRedraw();
    }

    void Breathe()
    {
        Pose[FigureParameter.Breath] += 0.5f - 0.5f * MathF.Cos(time * 1.75f);
        Pose[FigureParameter.BodyX] += 0.22f * MathF.Sin(time * 0.87f);
        Pose[FigureParameter.AngleX] += 1.6f * MathF.Sin(time * 0.61f);
        Pose[FigureParameter.AngleY] += 0.9f * MathF.Sin(time * 0.93f + 1);
        Pose[FigureParameter.ArmL] += 0.9f * MathF.Sin(time * 0.87f);
        Pose[FigureParameter.ArmR] += 0.9f * MathF.Sin(time * 0.87f + 0.4f);
    }

    void Trail(float seconds)
    {
        float share = hasMoved ? 1 - MathF.Exp(-seconds / HairLag) : 1;
        hasMoved = true;
        Pose[FigureParameter.HairX] +=
            Behind(FigureParameter.AngleX, 0.16f) + Behind(FigureParameter.Tilt, 0.16f) + Behind(FigureParameter.BodyX, 1);
        Pose[FigureParameter.HairY] += Behind(FigureParameter.AngleY, 0.12f) + Behind(FigureParameter.BodyY, 1.6f);

        float Behind(FigureParameter parameter, float weight)
        {
            ref float was = ref old[(int)parameter];
            was += (Pose[parameter] - was) * share;
            return (was - Pose[parameter]) * weight;
        }
    }

    protected override void Paint(Painter painter)
    {
        if (source.Page.IsDisposed)
            return;
        body.Bend(Pose);
        if (painter.Alpha >= 1)
        {
            whole.Release();
            PaintLayers(painter);
            return;
        }
        // While the figure fades, the hair behind the head would show through the face.
        var place = painter.Place;
        float alpha = painter.Alpha;
        whole.Begin(painter);
        painter.Alpha = 1;
        PaintLayers(painter);
        whole.End(painter, alpha);
        painter.Place = place;
        painter.Alpha = alpha;
    }

    void PaintLayers(Painter painter)
    {
        var page = source.Page.Take(painter.Scale * zoom);
        foreach (var mesh in body.Meshes)
            Paint(painter, page, mesh, mesh.Alpha);
        foreach (var mesh in body.Meshes)
            if (mesh.Layer.Ghost > 0)
                Paint(painter, page, mesh, mesh.Alpha * mesh.Layer.Ghost);
    }

    void Paint(Painter painter, Picture page, FigureMesh mesh, float alpha)
    {
        if (alpha <= 0)
            return;
        int count = mesh.Places.Length;
        if (corners.Length < count)
            corners = new Corner[count];
        var origin = page.Uv.Min;
        var texel = page.Uv.Size / new Vector2(page.Width, page.Height);
        uint tone = Color.Premultiplied(alpha);
        for (int i = 0; i < count; i++)
            corners[i] = new()
            {
                Position = mesh.Places[i] * new Vector2(zoom, -zoom),
                Uv = origin + mesh.Texels[i] * texel,
                Color = mesh.Strengths is { } strengths ? Painter.Fade(tone, strengths[i]) : tone,
            };
        painter.Draw(page.Texture, corners.AsSpan(0, count), mesh.Indices);
    }

    /// <summary>True for points within the box of a large layer of the head or the trunk.</summary>
    public override bool IsHit(Vector2 local)
    {
        var point = local / new Vector2(zoom, -zoom);
        foreach (var mesh in body.Meshes)
            if (
                mesh.Layer.On is FigurePart.Head or FigurePart.Body
                && mesh.Layer.Columns * mesh.Layer.Rows > 60
                && Contains(mesh.Places, point)
            )
                return true;
        return false;
    }

    static bool Contains(Vector2[] places, Vector2 point)
    {
        Vector2 min = places[0];
        Vector2 max = places[0];
        foreach (var place in places)
        {
            min = Vector2.Min(min, place);
            max = Vector2.Max(max, place);
        }
        return point.X >= min.X && point.Y >= min.Y && point.X <= max.X && point.Y <= max.Y;
    }
}
