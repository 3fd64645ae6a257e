namespace Engine;

/// <summary>The properties of a particle effect. Its picture depends on the time only.</summary>
public sealed record ParticleKind(SparkShape Shape, int Count, float Life, params Color[] Colors)
{
    /// <summary>The seconds over which particles appear; 0 for all at once.</summary>
    public float Duration { get; init; }
    public float Delay { get; init; }

    /// <summary>True if each particle appears again when its life is over.</summary>
    public bool Loops { get; init; }

    /// <summary>The space around the object in which particles appear.</summary>
    public Vector3 Room { get; init; }
    public Vector3 Speed { get; init; }

    /// <summary>The variation of the speed, in every direction.</summary>
    public float Spread { get; init; }
    public Vector3 Pull { get; init; }
    public float Size { get; init; } = 0.1f;
    public float LastSize { get; init; }

    /// <summary>Turns a second; paper also tumbles.</summary>
    public float Spin { get; init; }

    /// <summary>The seconds until the last particle has gone, unless the effect loops.</summary>
    public float Total => Delay + Duration + Life;
}

/// <summary>An effect that can be shown at any age, so that a timeline can drive it.</summary>
public interface IParticleSystem
{
    void Simulate(float seconds);
}

/// <summary>
/// Particles such as dust, confetti and sparks. Each is calculated from its age, so the effect can be shown at any time, forwards and
/// backwards.
/// </summary>
public sealed class Particles(ParticleKind kind) : Visual, ILateFrame, IParticleSystem
{
    /// <summary>Seconds since the start. It runs by itself unless <see cref="IsHeld"/>.</summary>
    public float Age { get; set; }
    public bool IsHeld { get; set; }
    public bool IsOver => !kind.Loops && Age > kind.Total;

    public void Restart() => Age = 0;

    /// <summary>Shows the effect at an age and holds it there.</summary>
    public void Simulate(float seconds)
    {
        Age = seconds;
        IsHeld = true;
        World.MarkChanged();
    }

    public void LateFrame()
    {
        if (IsHeld || IsOver || Time.Delta == 0)
            return;
        Age += Time.Delta;
        World.MarkChanged();
    }

    /// <summary>A random number from 0 to 1 that is fixed for a particle and one of its properties.</summary>
    internal static float Dice(int particle, int trait)
    {
        uint n = (uint)(particle * 73856093 ^ trait * 19349663);
        n = (n ^ n >> 15) * 2246822519;
        n = (n ^ n >> 13) * 3266489917;
        return (n ^ n >> 16) / (float)uint.MaxValue;
    }

    static Vector3 Dice3(int particle, int trait) =>
        new(Dice(particle, trait) - 0.5f, Dice(particle, trait + 1) - 0.5f, Dice(particle, trait + 2) - 0.5f);

    protected internal override void Draw(WorldView view)
    {
        var place = Transform.World;
        for (int i = 0; i < kind.Count; i++)
        {
            float age = Age - kind.Delay - kind.Duration * i / kind.Count;
            if (kind.Loops && age > 0)
                age = (age + kind.Life * Dice(i, 0)) % kind.Life;
            if (age < 0 || age > kind.Life)
                continue;
            float part = age / kind.Life;
            float turn = (Dice(i, 7) + age * kind.Spin * (0.6f + 0.8f * Dice(i, 8))) * MathF.Tau;
            var at = Dice3(i, 1) * kind.Room + (kind.Speed + Dice3(i, 4) * 2 * kind.Spread) * age + kind.Pull * (age * age / 2);
            bool isPaper = kind.Shape == SparkShape.Paper;
            if (isPaper)
                at.X += MathF.Sin(turn * 0.5f) * 0.15f;
            // Born and gone softly: nothing pops up or vanishes.
            float shows = Math.Min(1, Math.Min(part * 8, (1 - part) * 4));
            var spot = Vector3.Transform(at, place);
            // A piece of paper right before the lens would cover the picture for a frame.
            if (isPaper)
                shows *= Math.Clamp(Vector3.Distance(spot, view.Eye) * 2 - 0.5f, 0, 1);
            view.Sparks.Add(
                kind.Shape,
                spot,
                float.Lerp(kind.Size, kind.LastSize, isPaper ? 0 : part),
                kind.Colors[i % kind.Colors.Length].Fade(shows),
                turn,
                isPaper ? 0.25f + 0.6f * MathF.Abs(MathF.Sin(turn)) : 1
            );
        }
    }
}

/// <summary>A band of light along the latest path of an object, which thins out behind it.</summary>
public sealed class Trail(Color color, float width, float seconds = 0.25f) : Visual, ILateFrame
{
    const int Steps = 48;
    readonly List<(Vector3 Place, double Time)> way = [];

    /// <summary>Fixed points for the band to follow, instead of the object's path.</summary>
    public IReadOnlyList<Vector3>? Line { get; set; }

    public void LateFrame()
    {
        if (Line != null || Time.Delta == 0)
            return;
        int old = 0;
        while (old < way.Count && way[old].Time < Time.Now - seconds)
            old++;
        way.RemoveRange(0, old);
        way.Add((Transform.Position, Time.Now));
        World.MarkChanged();
    }

    Vector3 PointAt(float part)
    {
        int count = Line?.Count ?? way.Count;
        float at = part * (count - 1);
        int i = Math.Min((int)at, count - 2);
        return Line != null ? Vector3.Lerp(Line[i], Line[i + 1], at - i) : Vector3.Lerp(way[i].Place, way[i + 1].Place, at - i);
    }

    protected internal override void Draw(WorldView view)
    {
        if ((Line?.Count ?? way.Count) < 2)
            return;
        for (int i = 0; i < Steps; i++)
        {
            float part = (i + 1f) / Steps;
            float size = Line != null ? 1 : part;
            var at = PointAt(part);
            view.Sparks.Add(SparkShape.Puff, at, width * (0.1f + size), color.Fade(0.05f + 0.22f * size));
            view.Sparks.Add(SparkShape.Puff, at, width * (0.05f + 0.55f * size), Color.White.Fade(0.08f + 0.25f * size));
        }
    }
}

/// <summary>Lines that rush towards the middle of the picture and leave a clear circle there.</summary>
public sealed class RushLines : Visual
{
    static readonly Shader Rush = new("rush");
    float strength = 1;

    public float Strength
    {
        get => strength;
        set => Change(ref strength, value);
    }

    protected internal override void Draw(WorldView view)
    {
        if (strength > 0.01f)
            // The lines change their places twelve times a second, as in a drawn animation.
            view.Add(Phase.Front, Rush, null, null, 0, 4, 1, [new(strength, MathF.Floor((float)Time.Now * 12) % 100, 0, 0)]);
    }
}
