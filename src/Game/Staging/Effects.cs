namespace Performances;

/// <summary>Lets a picture glow and fade for as long as it runs.</summary>
public sealed class TweenAlpha(Graphic sprite) : PerformerBase
{
    public Do<float> FadeIn { get; init; } = new(1, 0.6f, Ease: Ease.Linear);
    public Do<float> FadeOut { get; init; } = new(0.5f, 0.6f, Ease: Ease.Linear);

    public void Run()
    {
        KillSequence();
        MainSequence = Tween
            .Sequence()
            .Append(GoSpriteFade(sprite, FadeIn))
            .Append(GoSpriteFade(sprite, FadeOut))
            .Loop(-1, Repeat.BackAndForth)
            .Start();
    }
}

/// <summary>Turns its object about the upright axis.</summary>
public sealed class TweenRotation : PerformerBase, IFrame
{
    const float FramesPerSecond = 60;

    /// <summary>Degrees in a sixtieth of a second.</summary>
    public float Speed { get; set; } = 1;

    void IFrame.Frame() => Transform.LocalAngles -= new Vector3(0, Speed * FramesPerSecond * Time.Delta, 0);
}
