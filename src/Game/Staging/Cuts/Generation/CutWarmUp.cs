namespace QV.CutScene;

/// <summary>Draws each kind of effect once in a tiny view outside the window, so that no shader is compiled in the middle of a cut.</summary>
sealed class CutWarmUp : Visual
{
    /// <summary>No power of two: a software renderer compiles other code for textures of such sizes.</summary>
    const int Pixels = 46;

    public static async Task Run(Scene scene, CancellationToken token)
    {
        var camera = new Camera3D { Order = int.MaxValue, Viewport = new(2, 2, Pixels / Screen.Size.X, Pixels / Screen.Size.Y) };
        var stage = scene.Add(
            new SceneObject(
                "WarmUp",
                camera,
                new CutWarmUp(),
                new Backdrop(BackdropPattern.Rays),
                new RushLines { Strength = 0.02f },
                new Flash { Color = Color.White.Fade(0.001f) }
            )
        );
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
        }
    }

    protected override void Draw(WorldView view)
    {
        view.Ribbons.Add([new(Vector3.UnitZ, 0.01f), new(Vector3.One, 0.01f)], Color.Clear);
        view.Sparks.Add(SparkShape.Glow, Vector3.UnitZ, 0.1f, Color.Clear);
    }
}
