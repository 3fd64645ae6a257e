namespace Engine;

/// <summary>A named set of objects that come and go together.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;
    public bool IsLoaded { get; internal set; }
    internal List<SceneObject> Roots { get; } = [];
    internal bool IsAwake { get; private set; }

    public IReadOnlyList<SceneObject> RootObjects => Roots;

    /// <summary>Adds a complete tree to the scene, where its components are created.</summary>
    public T Add<T>(T node)
        where T : INode
    {
        node.Object.MoveTo(this);
        return node;
    }

    internal void Take(SceneObject root) => Roots.Add(root);

    internal void Wake()
    {
        IsAwake = true;
        foreach (var root in Roots.ToArray())
            root.Wake();
    }

    internal void Clear()
    {
        foreach (var root in Roots.ToArray())
            root.Destroy();
        IsAwake = false;
        IsLoaded = false;
    }

    public override string ToString() => Name;
}

public enum LoadMode
{
    /// <summary>Replaces all loaded scenes.</summary>
    Single,

    /// <summary>Keeps the loaded scenes.</summary>
    Additive,
}
