namespace Engine;

/// <summary>
/// What list cells and repeated parts are made from: every copy is built anew by the same code. Copies are named
/// after the template with "(Clone)" behind, so that they can be told from it.
/// </summary>
/// <param name="holds">What all copies are made of; it goes with the template.</param>
public sealed class Template(string name, Func<SceneObject> build, IDisposable? holds = null) : IDisposable
{
    public const string Suffix = "(Clone)";

    public string Name { get; } = name;

    public SceneObject Make(SceneObject? parent = null)
    {
        var copy = build();
        copy.Name = Name + Suffix;
        if (parent != null)
            parent.AddChild(copy);
        return copy;
    }

    public T Make<T>(SceneObject? parent = null)
        where T : class =>
        Make(parent).GetBelow<T>(includeInactive: true)
        ?? throw new InvalidOperationException($"Template '{Name}' has no {typeof(T).Name}");

    public void Dispose() => holds?.Dispose();
}
