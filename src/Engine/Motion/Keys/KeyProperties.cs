/*
 * Turns a property name from a clip into a function that writes a key's value to one object.
 * KeyClip.Bind calls this once per row and target, so lookups and errors come at binding and not
 * on each frame.
 */
namespace Engine;

/// <summary>What a <see cref="KeyClip"/> can animate. x and y are offsets from the place that the layout gave the object.</summary>
static class KeyProperties
{
    /// <summary>
    /// For x and y the resting place is read here, so binding while the object is displaced makes
    /// that its new origin.
    /// </summary>
    public static Action<Vector4> Writer(SceneObject target, string property)
    {
        var transform = target.Transform;
        // A missing rect, graphic or image falls through to the exception, while alpha adds a
        // CanvasGroup if there is none. Only color uses all four components. Active needs a full
        // 1, so a linear ramp from 0 switches the object on only at its end.
        return property switch
        {
            "x" when target.Rect is { AnchoredPosition.X: var rest } rect => value =>
                rect.AnchoredPosition = rect.AnchoredPosition with { X = rest + value.X },
            "y" when target.Rect is { AnchoredPosition.Y: var rest } rect => value =>
                rect.AnchoredPosition = rect.AnchoredPosition with { Y = rest + value.X },
            "width" => value => target.Rect.Width = value.X,
            "height" => value => target.Rect.Height = value.X,
            "scale" => value => transform.LocalScale = new(value.X, value.X, 1),
            "scaleX" => value => transform.LocalScale = transform.LocalScale with { X = value.X },
            "scaleY" => value => transform.LocalScale = transform.LocalScale with { Y = value.X },
            "turn" => value => transform.Turn = value.X,
            "active" => value => target.IsActive = value.X >= 1,
            "alpha" when (target.Get<CanvasGroup>() ?? target.Add(new CanvasGroup())) is var group => value => group.Alpha = value.X,
            "color" when target.Get<Graphic>() is { } graphic => value => graphic.Color = new(value.X, value.Y, value.Z, value.W),
            "fill" when target.Get<Image>() is { } image => value => image.FillAmount = value.X,
            _ => throw new InvalidOperationException($"'{target.Name}' has no property '{property}' to animate"),
        };
    }
}
