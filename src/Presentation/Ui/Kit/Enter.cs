namespace QV.UI;

/// <summary>
/// The motions with which objects enter and leave a screen: from the lower left and to the upper right, along the slant of all shapes.
/// </summary>
public static class Enter
{
    const float InSeconds = 0.24f;
    static readonly Vector2 Way = new(120, 24);

    /// <summary>Moves an object in; the motion ends at its current place.</summary>
    public static Tween In(SceneObject node, float delay = 0, float seconds = InSeconds) => Along(Way, node, delay, seconds);

    /// <summary>Moves a list's cell in, straight up, because the list would cut off what comes from the side.</summary>
    public static Tween Up(SceneObject node, float delay = 0) => Along(Way with { X = 0 }, node, delay, InSeconds);

    static Tween Along(Vector2 way, SceneObject node, float delay, float seconds)
    {
        var rest = Rest(node);
        var group = GroupOf(node);
        node.Rect.AnchoredPosition = rest - way;
        group.Alpha = 0;
        return Tween.Sequence().Append(node.MoveTo(rest, seconds, Ease.OutCubic)).Join(group.FadeTo(1, seconds * 0.7f)).Delay(delay);
    }

    public static Tween Out(SceneObject node, float delay = 0, float seconds = 0.18f)
    {
        var rest = Rest(node);
        return Tween.Sequence().Append(node.MoveTo(rest + Way, seconds, Ease.InCubic)).Join(GroupOf(node).FadeTo(0, seconds)).Delay(delay);
    }

    /// <summary>Moves rows in one after another.</summary>
    public static Task Rows(IReadOnlyList<SceneObject> rows, CancellationToken token, float gap = 0.05f)
    {
        var all = Tween.Sequence();
        for (int i = 0; i < rows.Count; i++)
            all.Insert(0, In(rows[i], i * gap));
        return all.Play(token);
    }

    /// <summary>A stamp appears at twice its size, drops and settles.</summary>
    public static Tween Stamp(SceneObject node, float seconds, Action? onLanded = null)
    {
        var group = GroupOf(node);
        node.Transform.LocalScale = new(2);
        group.Alpha = 0;
        return Tween
            .Sequence()
            .Append(group.FadeTo(1, seconds * 0.5f))
            .Append(node.ScaleTo(0.9f, seconds * 0.5f, Ease.InCubic))
            .Call(() => onLanded?.Invoke())
            .Append(node.ScaleTo(1, seconds * 0.2f, Ease.OutSine));
    }

    static CanvasGroup GroupOf(SceneObject node) => node.Get<CanvasGroup>() ?? node.Add(new CanvasGroup());

    /// <summary>The object's place without its motions, even if the last one was interrupted.</summary>
    static Vector2 Rest(SceneObject node) => (node.Get<Home>() ?? node.Add(new Home { Place = node.Rect.AnchoredPosition })).Place;

    sealed class Home : Component
    {
        public Vector2 Place { get; init; }
    }
}
