namespace Engine;

/// <summary>What happens to a camera's picture after it is drawn.</summary>
public readonly record struct Effects()
{
    public static readonly Effects None = new();

    /// <summary>How much of the soft picture shows everywhere: 0 none, 1 nothing else.</summary>
    public float Blur { get; init; }

    /// <summary>Things at this distance are sharp, others soften; 0 leaves all sharp.</summary>
    public float Focus { get; init; }

    /// <summary>How far from there the softness is full.</summary>
    public float FocusDepth { get; init; } = 6;

    /// <summary>Bright parts shine over their edges.</summary>
    public float Bloom { get; init; }
    public Color Tint { get; init; } = Color.White;

    /// <summary>0 is grey, 1 as drawn.</summary>
    public float Saturation { get; init; } = 1;

    internal bool NeedsSoft => Blur > 0 || Focus > 0 || Bloom > 0;
}

/// <summary>Makes a soft copy of half the size and mixes it with the sharp picture.</summary>
sealed class PostEffects
{
    static readonly Shader Soften = new("soften"),
        Mix = new("mix"),
        MixInDepth = new("mix", "", "DEPTH");
    readonly WorldView pass = new();
    Texture? across,
        soft,
        result;

    public Texture Apply(IRenderer renderer, Texture scene, Effects effects, (float Near, float Far) reach)
    {
        if (effects == Effects.None)
            return scene;
        int width = Math.Max(scene.Width / 2, 1),
            height = Math.Max(scene.Height / 2, 1);
        Fit(renderer, ref result, scene.Width, scene.Height);
        if (effects.NeedsSoft)
        {
            Fit(renderer, ref across, width, height);
            Fit(renderer, ref soft, width, height);
            Step(renderer, across!, Soften, scene, new Vector4(1f / width, 0, 0, 0));
            Step(renderer, soft!, Soften, across!, new Vector4(0, 1f / height, 0, 0));
        }
        var tint = effects.Tint;
        // From the stored depth back to metres.
        float scale = reach.Far / (reach.Near - reach.Far);
        Step(
            renderer,
            result!,
            effects.Focus > 0 ? MixInDepth : Mix,
            scene,
            new(effects.Blur, effects.Bloom, effects.Saturation, 0),
            new(tint.R, tint.G, tint.B, 0),
            new(effects.Focus, effects.FocusDepth, scale, scale * reach.Near)
        );
        return result!;
    }

    void Step(IRenderer renderer, Texture target, Shader shader, Texture from, params ReadOnlySpan<Vector4> own)
    {
        pass.Clear();
        pass.Soft = soft;
        pass.Add(Phase.Front, shader, null, from, 0, 4, 1, own);
        renderer.Begin(target, Color.Clear);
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
        foreach (var texture in (ReadOnlySpan<Texture?>)[across, soft, result])
            if (texture != null)
                renderer.Release(texture);
        (across, soft, result) = (null, null, null);
    }
}
