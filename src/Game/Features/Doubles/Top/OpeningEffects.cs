/*
 * Pairs three effect names with factories that all build their particles through Drift; a scene
 * object comes into being only when a Make is called, and each call gives a new one.
 */
namespace QV.EventDoublesTop;

/// <summary>The particle effects over the opening of an event, by the names that its template uses.</summary>
public static class OpeningEffects
{
    public static IEnumerable<(string Name, Func<SceneObject> Make)> All =>
        [
            ("effect_bokeh", static () => Drift(new(SparkShape.Glow, 14, 5, Color.Parse("#FFF2B8").Fade(0.45f)), size: 170, rise: 24)),
            ("effect_bubble", static () => Drift(new(SparkShape.Ring, 22, 4, Color.White.Fade(0.7f)), size: 48, rise: 130)),
            ("effect_star", static () => Drift(new(SparkShape.Star, 26, 1.6f, Color.White, Color.Parse("#FFD21E")), size: 42, rise: 10)),
        ];

    /// <summary>
    /// Size and LastSize get the same value, so a particle keeps its size for its whole life.
    /// </summary>
    static SceneObject Drift(ParticleKind kind, float size, float rise) =>
        SceneObject
            .Flat(
                $"{kind.Shape}",
                new CanvasParticles(
                    kind with
                    {
                        Loops = true,
                        Room = new(2200, 1200, 0),
                        Speed = new(12, rise, 0),
                        Size = size,
                        LastSize = size,
                    }
                )
                {
                    // Taken from the shape, so an effect gets the same seed each time it is made.
                    Seed = (int)kind.Shape,
                }
            )
            .At(Edge.Center, 0, 0, 1, 1);
}
