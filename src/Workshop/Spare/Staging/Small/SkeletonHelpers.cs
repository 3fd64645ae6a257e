namespace Performances;

/// <summary>Restarts a motion whenever the figure is shown again.</summary>
public sealed class ResetSkeletonOnEnable(string animationName) : Component
{
    /// <summary>By default the figure on the same object.</summary>
    public SkeletonFigure? SkeletonAnimation { get; init; }

    protected override void OnEnabled() => (SkeletonAnimation ?? Object.Get<SkeletonFigure>())?.Play(animationName, loops: false, mix: 0);
}

/// <summary>Tints a figure in a colour that an animation can change.</summary>
public sealed class SetSkeletonColor(SkeletonFigure skeletonAnimation) : Component, IFrame
{
    public Color Color { get; set; } = Color.White;

    void IFrame.Frame() => skeletonAnimation.Color = Color;
}

/// <summary>Emits dust each time its object falls below a height.</summary>
public sealed class ShoesDust(CanvasParticles? particleSystem) : Component, IFrame
{
    float lastY = float.NegativeInfinity;

    public bool Emit { get; set; } = true;

    /// <summary>The height in world coordinates.</summary>
    public float EmittY { get; set; }
    public Action? OnEmit { get; set; }

    void IFrame.Frame()
    {
        float y = Transform.Position.Y;
        if (lastY > EmittY && y < EmittY)
        {
            if (Emit)
                particleSystem?.Play();
            OnEmit?.Invoke();
        }
        lastY = y;
    }
}
