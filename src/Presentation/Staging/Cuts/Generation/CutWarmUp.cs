namespace QV.CutScene;

/// <summary>
/// Draws the cast and each kind of effect once in a tiny view outside the window, so that no shader is compiled and no texture
/// uploaded during a cut.
/// </summary>
sealed class CutWarmUp : Visual
{
    /// <summary>Not a power of two, because a software renderer compiles other code for textures of such sizes.</summary>
    const int Pixels = 46;

    /// <param name="pool">The hidden parent of the characters.</param>
    public static async Task Run(SceneObject pool, CancellationToken token)
    {
        var camera = new Camera3D { Order = int.MaxValue, Viewport = new(2, 2, Pixels / Screen.Size.X, Pixels / Screen.Size.Y) };
        var stage = pool.Scene!.Add(
            new SceneObject(
                "WarmUp",
                camera,
                new CutWarmUp(),
                new Backdrop(BackdropPattern.Rays),
                new RushLines { Strength = 0.02f },
                new Flash { Color = Color.White.Fade(0.001f) }
            )
        );
        camera.Transform.Look(new(0, 1, -4), new(0, 1, 0));
        pool.IsActive = true;
        try
        {
            foreach (
                var effects in new Effects[]
                {
                    Effects.None,
                    new() { Focus = 1 },
                    new() { Bloom = 1 },
                }
            )
            {
                camera.Effects = effects;
                await Wait.EndOfFrame(token);
            }
        }
        finally
        {
            stage.Destroy();
            pool.IsActive = false;
        }
    }

    protected override void Draw(WorldView view)
    {
        view.Ribbons.Add([new(Vector3.UnitZ, 0.01f), new(Vector3.One, 0.01f)], Color.Clear);
        view.Sparks.Add(SparkShape.Glow, Vector3.UnitZ, 0.1f, Color.Clear);
    }
}
