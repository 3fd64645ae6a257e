/*
 * Renders a throwaway stage for one frame with each of two camera settings, into a target of 16 by
 * 16 pixels. Run builds the stage and waits, while Draw adds a ribbon and a spark to the view. A
 * new kind of effect is warmed up only if it is added to the stage, the settings or Draw.
 */
namespace QV.CutScene;

/// <summary>Draws each kind of effect once into a tiny texture, so that no shader is compiled in the middle of a cut.</summary>
sealed class CutWarmUp : Visual
{
    const int Pixels = 16;

    public static async Task Run(Scene scene, CancellationToken token)
    {
        var renderer = App.Current.Drawing.Renderer;
        var target = renderer.CreateTarget(Pixels, Pixels);
        var camera = new Camera3D { Target = target };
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
                    new() { Focus = 1 },
                    new() { Bloom = 1 },
                }
            )
            {
                camera.Effects = effects;
                // The setting must last until the frame has ended, or the next one would replace
                // it undrawn.
                await Wait.EndOfFrame(token);
            }
        }
        finally
        {
            // Cancelling leads here too. The stage goes first because its camera still draws into
            // the target.
            stage.Destroy();
            renderer.Release(target);
        }
    }

    protected override void Draw(WorldView view)
    {
        view.Ribbons.Add([new(Vector3.UnitZ, 0.01f), new(Vector3.One, 0.01f)], Color.Clear);
        view.Sparks.Add(SparkShape.Glow, Vector3.UnitZ, 0.1f, Color.Clear);
    }
}
