namespace Performances;

public static class Confetti
{
    static readonly ParticleKind Paper = new(
        SparkShape.Paper,
        90,
        4.5f,
        Color.Parse("#FFD21E"),
        Color.Parse("#FF5A7A"),
        Color.Parse("#3CC8F0"),
        Color.Parse("#5AD68C")
    )
    {
        Duration = 1.6f,
        Room = new(2400, 200, 0),
        Speed = new(-50, -330, 0),
        Spread = 110,
        Size = 26,
        Spin = 0.8f,
    };

    /// <summary>Paper in the school's colours that flies up from the middle of its parent at each call of <c>Play</c>.</summary>
    public static CanvasParticles Burst()
    {
        var kind = new ParticleKind(SparkShape.Paper, 110, 2.2f, Tone.Lemon, Color.White, Tone.Main, Tone.Second, Tone.Coral)
        {
            Room = new(900, 100, 0),
            Speed = new(0, 600, 0),
            Spread = 2200,
            Pull = new(0, -300, 0),
            Size = 26,
            Spin = 1.4f,
        };
        return Make("Confetti", new CanvasParticles(kind) { Drag = 2.6f, IsPlaying = false }).At(Edge.Center, 0, 0, 1, 1);
    }

    /// <summary>Paper that falls once from the upper edge of its parent at each call of <c>Play</c>.</summary>
    public static CanvasParticles Rain() => Make("Confetti", new CanvasParticles(Paper) { IsPlaying = false }).At(Edge.Top, 0, -60, 1, 1);
}
