namespace Performances;

/// <summary>One view of the staged draw, with its clips. An event of a clip whose name begins with "Se_" is a sound cue.</summary>
public abstract class GachaShot : SceneView
{
    readonly Animator animator = new Animator().Add("Wait");

    public Action<string> Cue { get; set; } = static _ => { };

    protected abstract (string Name, KeyClip Clip)[] Clips { get; }

    /// <summary>What moves for as long as the shot shows.</summary>
    protected virtual KeyClip? Loop => null;

    /// <summary>Whether the scenery is enlarged to fill the window, and may lose its edges.</summary>
    protected virtual bool FillsWindow => true;

    /// <summary>The parts, laid out for 1920 × 1080.</summary>
    protected abstract INode[] Scenery();

    /// <summary>The parts that keep to the window's edges.</summary>
    protected virtual INode[] Overlay() => [];

    protected sealed override SceneObject Build()
    {
        var cover = Group("Cover", Group("Camera", Scenery()).At(Center, 0, 0, 1920, 1080));
        if (FillsWindow)
            cover.Add(new OutCanvasScaler());
        var root = Group(GetType().Name, [cover, .. Overlay(), Image("Flash").At(Fill)]);
        foreach (var (name, clip) in Clips)
            animator.Add(name, clip, root, OnEvent);
        if (Loop != null)
            root.Add(new Animator().Add("Loop", Loop, root, OnEvent, loops: true));
        return root.With(animator);
    }

    public Task Play(string clip, CancellationToken token)
    {
        animator.Play(clip);
        return Wait.Until(() => animator.Current.Time >= 1, token);
    }

    protected virtual void OnEvent(string name)
    {
        if (name.StartsWith("Se_", StringComparison.Ordinal))
            Cue(name);
    }

    protected static Image Light(string name, Sprite sprite, Color? color = null)
    {
        var image = Image(name, sprite, color);
        image.AddsLight = true;
        return image;
    }

    private protected static GachaRays Rays(string name, bool isRainbow = false, float alpha = 1) =>
        Make(name, new GachaRays { IsRainbow = isRainbow, Alpha = alpha });

    protected static Image Slot(string name)
    {
        var image = Image(name);
        image.IsEmptyHidden = true;
        return image;
    }

    protected static CanvasParticles Sparks(string name, ParticleKind kind, float drag = 0, float x = 0, float y = 0) =>
        Make(
                name,
                new CanvasParticles(kind)
                {
                    AddsLight = kind.Shape != SparkShape.Paper,
                    IsUpright = kind.Shape == SparkShape.Ring,
                    IsPlaying = kind.Loops,
                    Drag = drag,
                }
            )
            .At(Center, x, y, 1, 1);
}
