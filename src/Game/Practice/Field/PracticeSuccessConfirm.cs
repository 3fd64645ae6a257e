/*
 * Runs looping star streams in both lower corners until Stop ends them. All streams hang below one
 * canvas group, so a single fade hides them together. The Run methods belong before Stop, because
 * nothing here raises the group's alpha again.
 */
namespace Performances.Drills;

/// <summary>Stars that rise at both sides of the window when a drill is about to end in a great success.</summary>
public sealed class PracticeSuccessConfirm : SceneView
{
    static readonly ParticleKind great = new(SparkShape.Star, 22, 1.5f, Color.Parse("#FFD93A"), Color.Parse("#FFF3B0"))
    {
        Loops = true,
        Room = new(320, 60, 0),
        Speed = new(0, 620, 0),
        Spread = 140,
        Size = 110,
        LastSize = 40,
    };
    /// <summary>
    /// Copies the kind above, so a change to its speed, spread or room applies here too; the count
    /// doubles from 22 to 44.
    /// </summary>
    static readonly ParticleKind superGreat = great with
    {
        Count = 44,
        Size = 130,
        Colors = [.. "#FF6F91 #FFD93A #6FE88F #5FCBFF #C08BFF".Split(' ').Select(Color.Parse)],
    };

    readonly CanvasGroup particleGroup = new();

    protected override SceneObject Build() => Group("SuccessConfirm").With(particleGroup);

    public void RunGreatSuccess() => Play(great);

    public void RunSuperGreatSuccess() => Play(superGreat);

    void Play(ParticleKind kind)
    {
        // The edge doubles as the seed, which gives each side its own pattern.
        foreach (var edge in (Edge[])[BottomLeft, BottomRight])
            Object.AddChild(Make("Stars", new CanvasParticles(kind) { Seed = (int)edge, IsUpright = true }).At(edge, 170, 0, 1, 1));
    }

    public void Stop()
    {
        particleGroup.FadeTo(0, .2f).Start();
        foreach (var particles in Object.GetAllBelow<CanvasParticles>())
            particles.Stop();
    }
}
