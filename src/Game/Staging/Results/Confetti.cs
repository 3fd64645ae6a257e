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

    /// <summary>One shower from the upper edge of its parent, for each call of <c>Play</c>.</summary>
    public static CanvasParticles Rain() => Make("Confetti", new CanvasParticles(Paper) { IsPlaying = false }).At(Edge.Top, 0, -60, 1, 1);
}
