/*
 * Flies an icon with a glow along a cubic curve whose two inner control points are random. Build
 * leaves the item hidden at its destination. Run draws a new duration and curve, moves the item to
 * the start and shows it, and its task ends with the whole sequence.
 */
namespace Performances;

/// <summary>One item that flies along a random curve, grows on its way and disappears at the end.</summary>
public sealed class SpecialTrainingEvolutionItemPerformer(Sprite sprite, Vector2 beginVec, Vector2 endVec) : SceneView
{
    /// <summary>The range of the curve's random control points, in canvas units.</summary>
    const float Scatter = 800;

    protected override SceneObject Build()
    {
        var glow = Image("Glow", TrainingLights.Shared.Glow);
        glow.AddsLight = true;
        var item = Group("Item", glow.At(Fill, -90, -90), Image("Icon", sprite).At(Fill)).At(Center, endVec.X, endVec.Y, 200, 200);
        item.IsActive = false;
        return item;
    }

    public Task Run()
    {
        var dice = App.Current.Random;
        // Between 0.5 and 1 second, so the items of a group arrive one after another.
        float seconds = dice.NextSingle() * 0.5f + 0.5f;
        // The first control point lies up to 1200 units from the start, the second up to 400 from
        // the end, so paths spread widely and then draw together.
        Vector2 first = beginVec + InCircle(dice) * 1.5f * Scatter;
        Vector2 second = endVec + InCircle(dice) * 0.5f * Scatter;
        Object.IsActive = true;
        Rect.AnchoredPosition = beginVec;
        Rect.LocalScale = new(0.5f, 0.5f, 1);
        // Growth ends at half the time. Shrinking runs from 0.75 to 1.05 of it, so the item
        // vanishes just after it arrives.
        return Tween
            .Sequence()
            .Append(Tweens.Value(0, 1, seconds, u => Rect.AnchoredPosition = Bezier(beginVec, first, second, endVec, u), Ease.Linear))
            .Insert(0, this.ScaleTo(1, seconds * 0.5f, Ease.InOutExpo))
            .Insert(seconds * 0.75f, this.ScaleTo(0, seconds * 0.3f, Ease.InBack))
            .Play(Lifetime);
    }

    static Vector2 InCircle(Random dice)
    {
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        // The root spreads the points evenly over the disc; without it they would crowd at the
        // centre.
        return new Vector2(cos, sin) * MathF.Sqrt(dice.NextSingle());
    }

    static Vector2 Bezier(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float u)
    {
        float v = 1 - u;
        return v * v * v * p0 + 3 * v * v * u * p1 + 3 * v * u * u * p2 + u * u * u * p3;
    }
}
