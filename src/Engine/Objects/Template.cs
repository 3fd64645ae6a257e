namespace Engine;

/// <summary>
/// Builds copies of an object, such as list cells; each copy is built by the same code. Copies have the name of the template followed by
/// "(Clone)", so that they can be told apart from it.
/// </summary>
/// <param name="holds">Resources that all copies share; they are disposed with the template.</param>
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
