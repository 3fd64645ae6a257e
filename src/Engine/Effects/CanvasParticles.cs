namespace Engine;

/// <summary>
/// Shows a <see cref="ParticleKind"/> on a canvas, in canvas units around the object's pivot. <see cref="Graphic.Color"/> tints all
/// particles. While it plays, its canvas is repainted in every frame.
/// </summary>
public sealed class CanvasParticles(ParticleKind kind) : Graphic, ILateFrame
{
    const int BandCorners = 32;
    static readonly int[] Quad = [0, 1, 2, 0, 2, 3];
    static readonly Vector2[] Square = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    /// <summary>
    /// The vertices of a ring, inner and outer ones alternating. Its centre is not drawn, because it is transparent and may be as large as
    /// the screen.
    /// </summary>
    static readonly Vector2[] Band =
    [
        .. from i in Enumerable.Range(0, BandCorners)
        let angle = i * MathF.Tau / BandCorners
        select new Vector2(0.5f) + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (i % 2 == 0 ? 0.335f : 0.49f),
    ];
    static readonly int[] BandTriangles = [.. Enumerable.Range(0, 3 * BandCorners).Select(static i => (i / 3 + i % 3) % BandCorners)];
    float age;
    float stoppedAt = float.PositiveInfinity;

    /// <summary>Shown in place of the kind's shape; the kind's size is its width.</summary>
    public Sprite? Sprite { get; init; }
    public bool AddsLight { get; init; }

    /// <summary>Particles start upright instead of at a random angle.</summary>
    public bool IsUpright { get; init; }

    /// <summary>The rate at which particles lose speed, per second. With 3, a burst slows down quickly.</summary>
    public float Drag { get; init; }

    /// <summary>Scales the area in which particles appear, but not the particles.</summary>
    public Vector2 RoomScale { get; set; } = Vector2.One;

    /// <summary>Effects of the same kind with different seeds look different.</summary>
    public int Seed { get; init; }

    /// <summary>On by default: set it to false for an effect that waits for <see cref="Play"/>.</summary>
    public bool IsPlaying { get; set; } = true;
    public override bool TakesHits { get; set; }

    /// <summary>Seconds since the start.</summary>
    public float Age
    {
        get => age;
        set => Change(ref age, value);
    }

    /// <summary>Raised when the last particle has disappeared.</summary>
    public event Action? Ended;

    float LastBirth => Math.Min(kind.Loops ? float.PositiveInfinity : kind.Delay + kind.Duration, stoppedAt);

    /// <summary>Starts from the beginning.</summary>
    public void Play()
    {
        Age = 0;
        stoppedAt = float.PositiveInfinity;
        IsPlaying = true;
    }

    /// <summary>Emits no more particles; the existing ones live to their end.</summary>
    public void Stop() => stoppedAt = Math.Min(stoppedAt, age);

    public void LateFrame()
    {
        if (!IsPlaying)
            return;
        Age += Time.Delta;
        if (age <= LastBirth + kind.Life)
            return;
        IsPlaying = false;
        Ended?.Invoke();
    }

    protected override void Paint(Painter painter)
    {
        if (!IsPlaying || Sprite is { IsDisposed: true })
            return;
        var sprite = Sprite ?? App.Current.Single<SparkSprites>()[kind.Shape];
        var picture = sprite.Take(painter.Scale);
        for (int i = 0; i < kind.Count; i++)
        {
            float lived = age - kind.Delay - (kind.Loops ? kind.Life : kind.Duration) * i / kind.Count;
            int round = kind.Loops && lived > 0 ? (int)(lived / kind.Life) : 0;
            lived -= round * kind.Life;
            if (lived >= 0 && lived <= kind.Life && age - lived <= stoppedAt)
                Paint(painter, picture, sprite.Size.Y / sprite.Size.X, i + (round + Seed * 97) * kind.Count, lived);
        }
    }

    void Paint(Painter painter, Picture picture, float ratio, int particle, float lived)
    {
        float Dice(int trait) => Particles.Dice(particle, trait);
        bool isPaper = Sprite == null && kind.Shape == SparkShape.Paper;
        float part = lived / kind.Life;
        float turn = ((IsUpright ? 0 : Dice(7)) + lived * kind.Spin * (0.6f + 0.8f * Dice(8))) * MathF.Tau;
        float travel = Drag > 0 ? (1 - MathF.Exp(-Drag * lived)) / Drag : lived;
        float size = float.Lerp(kind.Size, kind.LastSize, isPaper ? 0 : part) * (IsUpright ? 1 : 0.7f + 0.6f * Dice(9));
        var (sin, cos) = MathF.SinCos(Dice(4) * MathF.Tau);
        var at =
            new Vector2(Dice(1) - 0.5f, Dice(2) - 0.5f) * kind.Room.AsVector2() * RoomScale
            + (kind.Speed.AsVector2() + new Vector2(cos, sin) * kind.Spread * MathF.Sqrt(Dice(5))) * travel
            + kind.Pull.AsVector2() * (lived * lived / 2);
        if (isPaper)
        {
            at.X += MathF.Sin(turn / 2) * size;
            ratio *= 0.25f + 0.6f * MathF.Abs(MathF.Sin(turn * 1.3f));
        }
        float shows = Math.Min(1, Math.Min(part * 8, (1 - part) * 4));
        uint tone = (kind.Colors[(uint)particle % kind.Colors.Length] * Color).Premultiplied(shows);
        var place = Matrix3x2.CreateScale(size, size * ratio) * Matrix3x2.CreateRotation(turn) * Matrix3x2.CreateTranslation(at);
        var (outline, indices) = Sprite == null && kind.Shape == SparkShape.Ring ? (Band, BandTriangles) : (Square, Quad);
        Span<Corner> corners = stackalloc Corner[outline.Length];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = new()
            {
                Position = Vector2.Transform(new(outline[i].X - 0.5f, 0.5f - outline[i].Y), place),
                Uv = picture.Uv.Min + outline[i] * picture.Uv.Size,
                Color = AddsLight ? tone & 0xFFFFFF : tone,
            };
        painter.Draw(picture.Texture, corners, indices);
    }
}
