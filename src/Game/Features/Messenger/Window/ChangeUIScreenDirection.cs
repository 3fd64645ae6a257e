using QV.PassChat;

namespace QV.Home;

/// <summary>Changes the chat window's content between a wide sheet and a tall one, and keeps it fitted when the window's size changes.</summary>
public sealed class ChangeUIScreenDirection : Component, ILateFrame
{
    const float Margin = 96;
    const float BorderRatio = 2.08f;

    /// <summary>The tall layout is made for this size. It is scaled to the window's height.</summary>
    static readonly Vector2 Tall = new(1080, 1440);

    Vector2 fittedTo;
    Tween? motion;

    /// <summary>It fills the window, less the margins of a very wide one, or stands upright in its middle.</summary>
    public required RectTransform Content { get; init; }

    /// <summary>What keeps its place in the window in both layouts.</summary>
    public required RectTransform Border { get; init; }

    /// <summary>It covers the window.</summary>
    public required BackgroundImageToTargetSize Background { get; init; }
    public required ExpandRectTransformOffsetUnit ExpandUnit { get; init; }

    public bool IsPortrait { get; private set; }

    public Tween PlayAnimation(bool isPortrait, float duration)
    {
        IsPortrait = isPortrait;
        fittedTo = Rect.Size;
        float margin = fittedTo.X / fittedTo.Y < BorderRatio ? 0 : Margin;
        ExpandUnit.ExpandValue = margin;
        var wide = fittedTo with { X = fittedTo.X - 2 * margin };
        float scale = isPortrait ? Math.Min(fittedTo.X / Tall.X, fittedTo.Y / Tall.Y) : 1;
        Border.Size = wide;
        motion?.Kill();
        return motion = Tween
            .Sequence()
            .Append(Content.Object.SizeTo(isPortrait ? Tall with { Y = fittedTo.Y / scale } : wide, duration))
            .Join(Content.Object.ScaleTo(scale, duration))
            .Join(Background.ToTargetSizeAnimation(fittedTo, duration))
            .Join(ExpandUnit.PlayAnimation(isPortrait, duration));
    }

    public void SetAtOnce(bool isPortrait) => PlayAnimation(isPortrait, PassChatModel.LandscapePortraitChangeDuration).Start().Complete();

    public void LateFrame()
    {
        if (Rect.Size != fittedTo && motion is not { IsPlaying: true })
            SetAtOnce(IsPortrait);
    }
}
