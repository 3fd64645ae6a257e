namespace QV.PassChat;

/// <summary>The motions of the chat window: opening, closing, and the change between the list and a conversation.</summary>
/// <param name="top">The list of conversations and its controls; the list comes first.</param>
/// <param name="chat">The messages and their controls.</param>
public sealed class PassChatAnimationPlayer(SceneObject root, CanvasGroup[] top, CanvasGroup[] chat)
{
    const float DurationFade = 0.1f;
    const float Way = 1300;

    /// <summary>Where the window shrinks to, counted from its middle.</summary>
    public Vector2 ClosePos { get; set; }

    public void SetTopCanvasGroupsOn() => Switch(top, chat);

    public void SetChatWindowCanvasGroupsOn() => Switch(chat, top);

    public Tween PlayEnterChatMove() => Slide(top, chat, -Way);

    public Tween PlayExitChatMove() => Slide(chat, top, Way);

    public Tween PlayEnterChatFade() => CrossFade(top, chat);

    public Tween PlayExitChatFade() => CrossFade(chat, top);

    /// <summary>Fades what is laid out anew when the window turns.</summary>
    public Tween PlayFade(bool isTop, float alpha) => Fade(isTop ? top[..1] : chat, alpha);

    public Tween PlayPassChatOpenAnimation(float duration)
    {
        root.Rect.AnchoredPosition = Vector2.Zero;
        return root.ScaleTo(1, duration);
    }

    public Tween PlayPassChatCloseAnimation(float duration) =>
        Tween.Sequence().Append(root.MoveTo(ClosePos, duration)).Join(root.ScaleTo(new Vector3(0, 0.01f, 1), duration));

    static void Switch(CanvasGroup[] shown, CanvasGroup[] hidden)
    {
        foreach (var group in shown)
            CanvasGroupUse(group, 0);
        foreach (var group in hidden)
            group.Object.IsActive = false;
    }

    static void CanvasGroupUse(CanvasGroup group, float x)
    {
        group.Object.IsActive = true;
        group.Alpha = 1;
        group.Rect.AnchoredPosition = new(x, 0);
    }

    static Tween Slide(CanvasGroup[] leaving, CanvasGroup[] coming, float way)
    {
        var slide = Tween.Sequence();
        foreach (var group in leaving)
            slide.Insert(0, group.MoveXTo(way, DurationFade));
        foreach (var group in coming)
        {
            CanvasGroupUse(group, -way);
            slide.Insert(0, group.MoveXTo(0, DurationFade));
        }
        return slide.OnComplete(() => Switch(coming, leaving));
    }

    static Tween CrossFade(CanvasGroup[] leaving, CanvasGroup[] coming)
    {
        foreach (var group in coming)
        {
            CanvasGroupUse(group, 0);
            group.Alpha = 0;
        }
        return Tween.Sequence().Append(Fade(leaving, 0)).Append(Fade(coming, 1)).OnComplete(() => Switch(coming, leaving));
    }

    static Sequence Fade(CanvasGroup[] groups, float alpha) =>
        groups.Aggregate(Tween.Sequence(), (fade, group) => fade.Insert(0, group.FadeTo(alpha, DurationFade)));
}
