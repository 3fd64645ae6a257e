/*
 * Leaves a trail of copies that replay the object's recent poses. OnStarted makes the copies,
 * FixedStep records poses at intervals, and Frame places each copy at an older record. The
 * subclasses only supply how alpha is read and written for their kind of component.
 */
namespace Performances;

/// <summary>Shows fading copies behind a moving object. Each one follows the previous one with a delay of a few fixed steps.</summary>
/// <param name="makeCopy">Makes a copy of the object's visible part, without the after-image.</param>
public abstract class AfterImageGenericBase<TComponent>(Func<TComponent> makeCopy) : Component, IFixedStep, IFrame
    where TComponent : Component
{
    readonly List<Transform> copies = [];
    /// <summary>
    /// Newest first: entry 0 is the object's own latest record, and entry i belongs to copies[i -
    /// 1].
    /// </summary>
    readonly List<(Vector3 Position, Quaternion Rotation)> history = [];
    int steps;

    /// <summary>The number of images, including the object itself.</summary>
    public int Count { get; init; } = 4;

    /// <summary>The fixed steps between two images.</summary>
    public int Inter { get; init; } = 3;
    public float AlphaDiff { get; init; } = 0.25f;

    protected abstract float GetAlpha(TComponent component);

    protected abstract void ApplyAlpha(float alpha, TComponent component);

    protected override void OnStarted()
    {
        float alpha = GetAlpha(Object.Get<TComponent>()!);
        // Starts at 1 because Count includes the object itself. With an alpha of 1 and the default
        // values, the three copies get 0.75, 0.5 and 0.25.
        for (int i = 1; i < Count; i++)
        {
            var copy = makeCopy();
            Object.AddChild(copy);
            copy.Transform.LocalScale = Vector3.One;
            ApplyAlpha(alpha - i * AlphaDiff, copy);
            copies.Add(copy.Transform);
        }
        // Gather can only place copies that already exist, so it is needed here as well as in
        // OnEnabled.
        Gather();
    }

    protected override void OnEnabled() => Gather();

    /// <summary>
    /// Dropping the old records keeps the copies from trailing back to where the object was before
    /// it was switched off.
    /// </summary>
    void Gather()
    {
        history.Clear();
        foreach (var copy in copies)
        {
            copy.Position = Transform.Position;
            copy.Rotation = Transform.Rotation;
        }
    }

    public void FixedStep()
    {
        // With an Inter of 3, steps 0, 3 and 6 are recorded. Max prevents a division by zero.
        if (steps++ % Math.Max(Inter, 1) != 0)
            return;
        history.Insert(0, (Transform.Position, Transform.Rotation));
        if (history.Count > Count)
            history.RemoveAt(history.Count - 1);
    }

    public void Frame()
    {
        // The copies are children and move with the object, so their world poses are set again in
        // every frame. With an Inter of 3, the first copy shows a pose 3 to 5 steps old. Copies
        // without a record yet are left alone.
        for (int i = 1; i < history.Count && i <= copies.Count; i++)
            (copies[i - 1].Position, copies[i - 1].Rotation) = history[i];
    }
}

public sealed class SpriteRendererAfterImage(Func<Image> makeCopy) : AfterImageGenericBase<Image>(makeCopy)
{
    protected override float GetAlpha(Image component) => component.Alpha;

    protected override void ApplyAlpha(float alpha, Image component) => component.Alpha = alpha;
}

public sealed class CanvasGroupAfterImage(Func<CanvasGroup> makeCopy) : AfterImageGenericBase<CanvasGroup>(makeCopy)
{
    protected override float GetAlpha(CanvasGroup component) => component.Alpha;

    protected override void ApplyAlpha(float alpha, CanvasGroup component) => component.Alpha = alpha;
}

/// <param name="propertyName">The colour property of the material whose alpha changes.</param>
public sealed class MeshRendererAfterImage(Func<Visual> makeCopy, string propertyName) : AfterImageGenericBase<Visual>(makeCopy)
{
    readonly int propertyId = Material.IdOf(propertyName);

    protected override float GetAlpha(Visual component) => component.Material?[propertyId].W ?? 0;

    protected override void ApplyAlpha(float alpha, Visual component)
    {
        var material = component.Material ??= new();
        // Only W, the alpha, is replaced, so the copy keeps its colour.
        material[propertyId] = material[propertyId] with { W = alpha };
    }
}
