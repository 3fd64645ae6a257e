using QV.PassChat;

namespace QV.Home;

/// <summary>Turns the chat window's content a quarter turn and back, and keeps it fitted when the window's size changes.</summary>
public sealed class ChangeUIScreenDirection : Component, ILateFrame
{
    const float Margin = 96;
    const float BorderRatio = 2.08f;
    const float PortraitTurn = -90;

    Vector2 fittedTo;
    Tween? motion;

    /// <summary>It is turned and fills the window, less the margins of a very wide one.</summary>
    public required RectTransform Content { get; init; }

    /// <summary>It is turned and covers the window.</summary>
    public required BackgroundImageToTargetSize Background { get; init; }
    public required ExpandRectTransformOffsetUnit ExpandUnit { get; init; }

    public bool IsPortrait { get; private set; }
    public float Turn => IsPortrait ? PortraitTurn : 0;

    /// <summary>Turns the content; the sign that the game waits turns with it.</summary>
    public Tween PlayAnimation(bool isPortrait, float duration)
    {
        IsPortrait = isPortrait;
        fittedTo = Rect.Size;
        SetNowLoadingTurn(Turn);
        ExpandUnit.ExpandValue = fittedTo.X / fittedTo.Y < BorderRatio ? 0 : Margin;
        var size = fittedTo with { X = fittedTo.X - 2 * ExpandUnit.ExpandValue };
        motion?.Kill();
        return motion = Tween
            .Sequence()
            .Append(Content.Object.TurnTo(Turn, duration))
            .Join(Content.Object.SizeTo(isPortrait ? new(size.Y, size.X) : size, duration))
            .Join(Background.TurnTo(Turn, duration))
            .Join(Background.ToTargetSizeAnimation(fittedTo, isPortrait, duration))
            .Join(ExpandUnit.PlayAnimation(isPortrait, duration));
    }

    public void SetAtOnce(bool isPortrait) => PlayAnimation(isPortrait, PassChatModel.LandscapePortraitChangeDuration).Start().Complete();

    public void LateFrame()
    {
        if (Rect.Size != fittedTo && motion is not { IsPlaying: true })
            SetAtOnce(IsPortrait);
    }

    protected override void OnDisabled() => SetNowLoadingTurn(0);

    static void SetNowLoadingTurn(float turn) => App.Current.Scenes.Find<NowLoadingCanvas>()?.Object.Children[0].Transform.Turn = turn;
}
