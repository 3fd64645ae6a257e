namespace Engine;

/// <summary>Effects on the whole picture of a camera.</summary>
public readonly record struct Effects()
{
    public static readonly Effects None = new();

    /// <summary>The share of the blurred picture: 0 is sharp, 1 fully blurred.</summary>
    public float Blur { get; init; }

    /// <summary>The distance at which objects are sharp; 0 keeps everything sharp.</summary>
    public float Focus { get; init; }

    /// <summary>The distance from the focus at which the blur is complete.</summary>
    public float FocusDepth { get; init; } = 6;

    /// <summary>How much bright parts glow.</summary>
    public float Bloom { get; init; }
    public Color Tint { get; init; } = Color.White;

    /// <summary>0 is grey, 1 as drawn.</summary>
    public float Saturation { get; init; } = 1;

    internal bool NeedsSoft => Blur > 0 || Focus > 0 || Bloom > 0;
}

/// <summary>
/// Copies a camera's picture to its target in one pass, which also smooths edges and adds a blurred copy of half the size.
/// </summary>
sealed class PostEffects
{
    static readonly Shader Soften = new("soften");
    static readonly string[][] Softness =
    [
        [],
        ["SOFT"],
        ["SOFT", "DEPTH"],
    ];
    static readonly string[][] Smoothing =
    [
        [],
        ["EDGES"],
        ["EDGES", "SCALED"],
    ];

    /// <summary>
    /// The shaders by blur, then by smoothing. Each combination has its own, because software runs both sides of every branch.
    /// </summary>
    static readonly Shader[][] Mix =
    [
        .. Softness.Select(static soft => Smoothing.Select(edges => new Shader("mix", "", [.. soft, .. edges])).ToArray()),
    ];

    readonly WorldView pass = new();
    Texture? across;
    Texture? soft;

    /// <summary>Makes the blurred copy and prepares the last pass.</summary>
    /// <param name="effects">The effects to apply, which may differ from the camera's own.</param>
    /// <param name="smoothsEdges">True for a scene that was drawn with one sample for each pixel.</param>
    /// <param name="isScaled">True if the scene has another size than the area that it fills.</param>
    public void Prepare(IRenderer renderer, Texture scene, Camera3D camera, Effects effects, bool smoothsEdges, bool isScaled)
    {
        if (effects.NeedsSoft)
        {
            int width = Math.Max(scene.Width / 2, 1);
            int height = Math.Max(scene.Height / 2, 1);
            Fit(renderer, ref across, width, height);
            Fit(renderer, ref soft, width, height);
            Blur(renderer, scene, across!, new(1f / width, 0, 0, 0));
            Blur(renderer, across!, soft!, new(0, 1f / height, 0, 0));
        }
        var tint = effects.Tint;
        var area = camera.Viewport;
        int softness =
            effects.Focus > 0 ? 2
            : effects.NeedsSoft ? 1
            : 0;
        int smoothing =
            !smoothsEdges ? 0
            : isScaled ? 2
            : 1;
        // From the stored depth back to metres.
        float scale = camera.Far / (camera.Near - camera.Far);
        pass.Clear();
        pass.Soft = effects.NeedsSoft ? soft : null;
        pass.Add(
            camera.Background.A < 1 ? Phase.Front : Phase.Copy,
            Mix[softness][smoothing],
            null,
            scene,
            0,
            4,
            1,
            [
                new(effects.Blur, effects.Bloom, 0, 0),
                new Vector4(tint.R, tint.G, tint.B, 0) * effects.Saturation,
                new(effects.Focus, effects.FocusDepth, scale, scale * camera.Near),
                new(area.X, 1 - area.Top, area.Width, area.Height),
                new(scene.Width, scene.Height, 0, 0),
                new Vector4(tint.R, tint.G, tint.B, 0) * (1 - effects.Saturation),
            ]
        );
    }

    /// <summary>Draws the prepared picture into the current target.</summary>
    public void Draw(IRenderer renderer) => renderer.Draw(pass);

    void Blur(IRenderer renderer, Texture from, Texture target, Vector4 step)
    {
        pass.Clear();
        pass.Soft = null;
        pass.Add(Phase.Copy, Soften, null, from, 0, 4, 1, [step]);
        renderer.Begin(target, null);
        renderer.Draw(pass);
    }

    static void Fit(IRenderer renderer, ref Texture? texture, int width, int height)
    {
        if (texture is { } old && (old.Width, old.Height) == (width, height))
            return;
        if (texture != null)
            renderer.Release(texture);
        texture = renderer.CreateTarget(width, height);
    }

    public void Release(IRenderer renderer)
    {
        foreach (var texture in (ReadOnlySpan<Texture?>)[across, soft])
            if (texture != null)
                renderer.Release(texture);
        across = null;
        soft = null;
    }
}
