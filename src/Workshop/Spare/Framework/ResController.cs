using QV.Practice;
using Tarnwick;

namespace QV;

/// <summary>Makes built-in components by their class. The template of each class is loaded once.</summary>
public sealed class ResController : Singleton<ResController>
{
    readonly Dictionary<Type, string> paths = [];
    readonly Dictionary<string, object> resCache = [];

    public ResController()
    {
        AddView<PracticeMenuResultPresenter>("Practice/PracticeMenuResultViewer");
        AddView<PracticeChangeJoinPlayerPresenter>("Practice/PracticeChangeJoinPlayerDialog");
        AddView<DebugMenuPanelPresenter>("Debug/DebugMenuPanel");
    }

    void AddView<T>(string path)
        where T : SceneView, new()
    {
        AddTemplatePath<T>(path);
        TemplateFactories.Instance.Register(paths[typeof(T)], static _ => new T().Open());
    }

    /// <summary>If a class gets several paths, the first one is used.</summary>
    public void AddTemplatePath<T>(string path) => paths.TryAdd(typeof(T), $"Templates/{path}");

    /// <summary>Null when the class has no template, or when the template does not contain it.</summary>
    public T? Instantiate<T>(SceneObject parent)
        where T : class => Instantiate(typeof(T), parent)?.Get<T>();

    /// <summary>Ends in the next frame. Null when the class has no template.</summary>
    public async Task<SceneObject?> InstantiateAsync(Type type, SceneObject parent, CancellationToken token)
    {
        await Wait.Frames(1, token);
        return Instantiate(type, parent);
    }

    SceneObject? Instantiate(Type type, SceneObject parent)
    {
        if (!paths.TryGetValue(type, out string? path) || LoadRes<Template>(path) is not { } template)
            return null;
        var made = template.Make(parent);
        made.Name = template.Name;
        return made;
    }

    public T? LoadRes<T>(string path)
        where T : class
    {
        var found = resCache.GetValueOrDefault(path) as T ?? UResources.Load<T>(path);
        if (found != null)
            resCache[path] = found;
        return found;
    }

    public void ClearResCache() => resCache.Clear();

    public void ClearParticularResCache(string path) => resCache.Remove(path);
}
