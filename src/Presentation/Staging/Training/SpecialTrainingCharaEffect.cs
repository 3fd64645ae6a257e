/*
 * Plays three particle bursts, a ring, stars and paper scraps, in a school's colours. Build makes
 * only an empty group because the colours are not known before Initialize, which creates the
 * particles and puts them in place of any earlier ones. Run plays what Initialize made last, and
 * does nothing before that.
 */
namespace Performances;

/// <summary>A burst in a school's two colours at the feet of a small figure.</summary>
public sealed class SpecialTrainingCharaEffect : SceneView
{
    CanvasParticles[] particles = [];

    protected override SceneObject Build() => Group("CharaEffect");

    public void Initialize(SchoolName schoolName, bool isAutoPlay)
    {
        Color[] colors = [Color.Mix(schoolName.Colors().Main.ToColor(), Color.White, 0.25f), schoolName.Colors().Second.ToColor()];
        ParticleKind flash = new(SparkShape.Ring, 2, 0.5f, colors)
        {
            Duration = 0.2f,
            Size = 60,
            LastSize = 300,
        };
        ParticleKind main = new(SparkShape.Star, 16, 0.9f, colors)
        {
            Speed = new(0, 260, 0),
            Spread = 520,
            Size = 60,
            Spin = 0.6f,
        };
        // The pull is opposite to the speed and so works against the scraps' first motion.
        ParticleKind tips = new(SparkShape.Paper, 22, 0.95f, colors)
        {
            Speed = new(0, 520, 0),
            Spread = 520,
            Pull = new(0, -260, 0),
            Size = 14,
            Spin = 1.5f,
        };
        // The particles are made stopped, so without isAutoPlay nothing shows until Run is called.
        particles =
        [
            .. new[] { flash, main, tips }.Select(static kind =>
                Make("Particles", new CanvasParticles(kind) { Drag = 3.5f, IsPlaying = false })
            ),
        ];
        Open().ReplaceChildren(particles.Select(static part => part.At(Center, 0, 0, 1, 1)));
        if (isAutoPlay)
            Run();
    }

    public void Run() => particles.Foreach(static part => part.Play());
}
