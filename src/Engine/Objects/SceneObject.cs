namespace Engine;

/// <summary>
/// A named node of a scene's tree. It is built detached, with all its parts, and its components are created when it is added to a scene, so
/// that none of them meets an incomplete tree.
/// </summary>
public sealed partial class SceneObject : INode
{
    readonly List<Component> components = [];
    readonly List<SceneObject> children = [];
    bool isActive = true;

    public SceneObject(string name, params ReadOnlySpan<Component> components)
        : this(name, new Transform(), components) { }

    SceneObject(string name, Transform transform, ReadOnlySpan<Component> components)
    {
        Name = name;
        Id = App.Current.NextId();
        Transform = transform;
        transform.Attach(this);
        foreach (var component in components)
            Add(component);
    }

    /// <summary>Creates an object of the canvas, which has a rectangle as its transform.</summary>
    public static SceneObject Flat(string name, params ReadOnlySpan<Component> components) => new(name, new RectTransform(), components);

    public string Name { get; set; }
    public int Id { get; }
    public int Layer { get; set; }
    public string Tag { get; set; } = "";
    public Transform Transform { get; }

    /// <summary>The transform as a rectangle; only objects of the canvas have one.</summary>
    public RectTransform Rect => Transform as RectTransform ?? throw new InvalidOperationException($"'{Name}' is not part of a canvas");

    public SceneObject? Parent { get; private set; }
    public Scene? Scene { get; private set; }
    public bool IsDestroyed { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    SceneObject INode.Object => this;

    /// <summary>The object's own switch. It is only active in the scene if all its parents are switched on too.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value || IsDestroyed)
                return;
            isActive = value;
            Transform.Invalidate();
            Settle();
        }
    }

    /// <summary>True while the object is in a scene, switched on, and all its parents are too.</summary>
    public bool IsActiveInTree { get; private set; }

    // ---- components

    public T Add<T>(T component)
        where T : Component
    {
        component.Attach(this);
        components.Add(component);
        if (IsActiveInTree)
        {
            component.Create();
            component.Refresh();
        }
        return component;
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>The first component of this type or interface, or none.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    public IEnumerable<T> GetAll<T>()
        where T : class => components.OfType<T>();

    /// <summary>The first component of this type on the object or, depth first, below it.</summary>
    public T? GetBelow<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !IsActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.GetBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public IEnumerable<T> GetAllBelow<T>(bool includeInactive = false)
        where T : class => Tree(includeInactive).SelectMany(o => o.components).OfType<T>();

    /// <summary>The first component of this type on the object or above it.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } found)
                return found;
        return null;
    }

    internal void Drop(Component component) => components.Remove(component);

    // ---- the tree

    /// <summary>The object and all below it, depth first, in drawing order.</summary>
    public IEnumerable<SceneObject> Tree(bool includeInactive = false)
    {
        if (!includeInactive && !IsActiveInTree)
            yield break;
        yield return this;
        if (children.Count == 0)
            yield break;
        // An iterator for each level would pass every object through all those above it.
        var way = new Stack<(SceneObject Parent, int Next)>([(this, 0)]);
        while (way.TryPop(out var place))
        {
            if (place.Next >= place.Parent.children.Count)
                continue;
            way.Push((place.Parent, place.Next + 1));
            var below = place.Parent.children[place.Next];
            if (!includeInactive && !below.IsActiveInTree)
                continue;
            yield return below;
            if (below.children.Count > 0)
                way.Push((below, 0));
        }
    }

    /// <summary>The first object below this one with this name, inactive ones included.</summary>
    public SceneObject? Find(string name) => Tree(includeInactive: true).Skip(1).FirstOrDefault(o => o.Name == name);

    /// <summary>Adds a child, last in drawing order unless a place is given.</summary>
    public SceneObject AddChild(INode child, int place = -1)
    {
        child.Object.SetParent(this, place);
        return this;
    }

    /// <summary>Moves the object to another parent and keeps its local position. Null makes it a root of its scene.</summary>
    /// <exception cref="OperationCanceledException">One of them was destroyed: a flow that still builds there ends.</exception>
    public void SetParent(SceneObject? parent, int place = -1)
    {
        if (IsDestroyed || parent is { IsDestroyed: true })
            throw new OperationCanceledException($"'{Name}' or its new parent was destroyed");
        for (var above = parent; above != null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"'{Name}' cannot stand under itself");
        var scene = parent != null ? parent.Scene : Scene;
        Leave();
        Parent = parent;
        if (parent != null)
            parent.children.Insert(place < 0 ? parent.children.Count : Math.Min(place, parent.children.Count), this);
        else
            scene?.Take(this);
        Enter(scene);
    }

    /// <summary>Moves the object and keeps where it stands in the world.</summary>
    public void SetParentKeepingPlace(SceneObject? parent, int place = -1)
    {
        var world = Transform.World;
        SetParent(parent, place);
        Transform.Place(world);
    }

    internal void MoveTo(Scene scene)
    {
        Leave();
        Parent = null;
        scene.Take(this);
        Enter(scene);
    }

    /// <summary>The place among the siblings; later ones are drawn on top.</summary>
    public int Place
    {
        get => Parent?.children.IndexOf(this) ?? Scene?.Roots.IndexOf(this) ?? 0;
        set
        {
            var siblings = Parent?.children ?? Scene?.Roots;
            if (siblings == null)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Transform.Invalidate();
        }
    }

    void Leave()
    {
        Transform.Invalidate();
        if (Parent != null)
            Parent.children.Remove(this);
        else
            Scene?.Roots.Remove(this);
    }

    void Enter(Scene? scene)
    {
        if (Scene != scene)
            foreach (var below in Tree(includeInactive: true))
                below.Scene = scene;
        ClearCanvas();
        Transform.Invalidate();
        Settle();
    }

    /// <summary>Activates or deactivates the tree below after a switch here or above has changed.</summary>
    void Settle()
    {
        bool active = isActive && Scene is { IsAwake: true } && (Parent?.IsActiveInTree ?? true);
        if (active == IsActiveInTree)
            return;
        if (active)
        {
            Create();
            Enable();
        }
        else
            Disable();
    }

    internal void Wake() => Settle();

    // Hooks may add parts while these loops run, so they count anew at each step.
    void Create()
    {
        for (int i = 0; i < components.Count; i++)
            components[i].Create();
        for (int i = 0; i < children.Count; i++)
            if (children[i].isActive)
                children[i].Create();
    }

    void Enable()
    {
        if (IsDestroyed || !isActive)
            return;
        IsActiveInTree = true;
        for (int i = 0; i < components.Count; i++)
        {
            components[i].Create();
            components[i].Refresh();
        }
        for (int i = 0; i < children.Count; i++)
            if (!children[i].IsActiveInTree)
                children[i].Enable();
    }

    void Disable()
    {
        IsActiveInTree = false;
        for (int i = 0; i < components.Count; i++)
            components[i].Refresh();
        for (int i = 0; i < children.Count; i++)
            if (children[i].IsActiveInTree)
                children[i].Disable();
    }

    /// <summary>
    /// Removes the object and everything below it at once. Its flows are cancelled, and <see cref="NodeExtensions.Alive"/> no longer
    /// returns it.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        Leave();
        if (IsActiveInTree)
            Disable();
        Bury();
    }

    void Bury()
    {
        IsDestroyed = true;
        foreach (var child in children.ToArray())
            child.Bury();
        foreach (var component in components.ToArray())
            component.Bury();
        Scene = null;
    }

    public override string ToString() => $"{Name} #{Id}";
}
