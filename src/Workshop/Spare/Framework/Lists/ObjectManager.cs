namespace Tollbeck;

/// <summary>
/// Makes objects from templates and takes them back. If the template has an <see cref="ObjectPool"/>, its objects are hidden and reused in
/// the order in which they were returned.
/// </summary>
public static class ObjectManager
{
    const string RootName = "ObjectPool";

    sealed class Store
    {
        public readonly Dictionary<Template, Queue<ObjectPool>> Parked = [];
        public SceneObject? Root;
    }

    static Store Held => App.Current.Single<Store>();

    public static SceneObject? Instantiate(Template? template, SceneObject? parent = null, Vector3 localPosOffset = default)
    {
        if (template == null)
            return null;
        var copy = TakeParked(template) ?? Make(template);
        if (parent != null)
            copy.SetParent(parent);
        else if (copy.Scene == null || copy.Parent != null)
            copy.Show();
        var transform = copy.Transform;
        if (copy.Get<ObjectPool>() is { } pool)
            (transform.LocalPosition, transform.LocalRotation, transform.LocalScale) = pool.Start;
        transform.LocalPosition += localPosOffset;
        if (transform is RectTransform rect)
            rect.AnchoredPosition = Vector2.Zero;
        if (parent is { Layer: not 0 })
            copy.SetLayer(parent.Layer);
        copy.IsActive = true;
        return copy;
    }

    static SceneObject? TakeParked(Template template)
    {
        if (!Held.Parked.TryGetValue(template, out var queue))
            return null;
        while (queue.TryDequeue(out var parked))
            if (!parked.IsDestroyed)
                return parked.Object;
        return null;
    }

    static SceneObject Make(Template template)
    {
        var copy = template.Make();
        copy.Name = template.Name;
        if (copy.Get<ObjectPool>() is { } pool)
        {
            pool.Template = template;
            pool.Start = (copy.Transform.LocalPosition, copy.Transform.LocalRotation, copy.Transform.LocalScale);
        }
        return copy;
    }

    public static void Destroy(SceneObject? sceneObject)
    {
        if (sceneObject.Alive() is not { } alive)
            return;
        if (alive.Get<ObjectPool>() is not { Template: { } template } pool)
        {
            alive.Destroy();
            return;
        }
        if (!Held.Parked.TryGetValue(template, out var queue))
            Held.Parked[template] = queue = [];
        if (queue.Contains(pool))
            return;
        alive.IsActive = false;
        alive.SetParent(Held.Root = Held.Root.Alive() ?? new SceneObject(RootName).Show());
        queue.Enqueue(pool);
    }

    /// <summary>Removes the returned objects of a template from the pool, but does not destroy them.</summary>
    public static void ClearPool(Template template) => Held.Parked.Remove(template);

    /// <summary>Makes an empty object in its parent's layer. Below a part of a canvas it has a rectangle.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null)
    {
        if (parent == null)
            return new SceneObject(name).Show();
        var made = parent.Transform is RectTransform ? SceneObject.Flat(name) : new SceneObject(name);
        made.Layer = parent.Layer;
        parent.AddChild(made);
        return made;
    }
}

/// <summary>Marks the objects of a template that are reused instead of destroyed.</summary>
public sealed class ObjectPool : Component
{
    /// <summary>The template of the object.</summary>
    public Template? Template { get; internal set; }

    /// <summary>The initial position, rotation and scale of the object.</summary>
    internal (Vector3 Position, Quaternion Rotation, Vector3 Scale) Start { get; set; }

    protected override void OnDestroyed()
    {
        if (Template != null)
            ObjectManager.ClearPool(Template);
    }
}
