namespace Performances;

/// <summary>Starts a motion from its beginning whenever the figure is shown again.</summary>
public sealed class ResetSkeletonOnEnable(string animationName) : Component
{
    /// <summary>Left out, the figure of the same object.</summary>
    public SkeletonFigure? SkeletonAnimation { get; init; }

    protected override void OnEnabled() => (SkeletonAnimation ?? Object.Get<SkeletonFigure>())?.Play(animationName, loops: false, mix: 0);
}

/// <summary>Keeps a figure tinted in a colour that an animation may move.</summary>
public sealed class SetSkeletonColor(SkeletonFigure skeletonAnimation) : Component, IFrame
{
    public Color Color { get; set; } = Color.White;

    void IFrame.Frame() => skeletonAnimation.Color = Color;
}

/// <summary>Makes dust each time its object comes down through a height.</summary>
public sealed class ShoesDust(CanvasParticles? particleSystem) : Component, IFrame
{
    float lastY = float.NegativeInfinity;

    public bool Emit { get; set; } = true;

    /// <summary>In world coordinates.</summary>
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
