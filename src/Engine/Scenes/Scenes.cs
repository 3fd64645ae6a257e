namespace Engine;

/// <summary>
/// The loaded scenes. Scenes are loaded and unloaded at the start of a frame, in the order of the requests, so that a leaving scene
/// releases its resources before the next one needs them.
/// </summary>
public sealed class Scenes
{
    readonly Dictionary<string, Func<INode>> makers = [];
    readonly List<Scene> loaded = [];
    readonly Queue<Action> asked = [];
    Scene? active;
    Scene? building;

    internal Scenes() => Persistent.Wake();

    /// <summary>The scene of objects that are kept when others are unloaded.</summary>
    public Scene Persistent { get; } = new("Persistent") { IsLoaded = true };

    /// <summary>The loaded scenes in loading order.</summary>
    public IReadOnlyList<Scene> Loaded => loaded;
    public bool IsSettled => asked.Count == 0;
    public event Action<Scene, LoadMode>? SceneLoaded;
    public event Action<Scene>? SceneUnloaded;

    /// <summary>The scene to which new objects without a parent are added.</summary>
    public Scene Active
    {
        get => building ?? active ?? Persistent;
        set => active = value;
    }

    /// <summary>Registers the function that creates a scene's root object.</summary>
    public void Register(string name, Func<INode> make) => makers[name] = make;

    public IEnumerable<string> Names => makers.Keys;

    public bool Has(string name) => makers.ContainsKey(name);

    /// <summary>Does not allocate, because it is called in every frame.</summary>
    public Scene? Find(string name)
    {
        for (int i = loaded.Count - 1; i >= 0; i--)
            if (loaded[i].Name == name)
                return loaded[i];
        return null;
    }

    /// <summary>Ends when the scene's objects have started; fails when there is no such scene or it cannot be made.</summary>
    public Task<Scene> Load(string name, LoadMode mode = LoadMode.Additive) => Ask(() => CarryOutLoad(name, mode));

    /// <summary>Ends when the scene is unloaded, or at once if it is not loaded.</summary>
    public Task<Scene?> Unload(string name) => Ask(() => Find(name) is { } scene ? CarryOutUnload(scene) : null);

    public Task<Scene?> Unload(Scene scene) => Ask(() => scene.IsLoaded ? CarryOutUnload(scene) : null);

    Task<T> Ask<T>(Func<T> operation)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        asked.Enqueue(() =>
        {
            try
            {
                done.SetResult(operation());
            }
            catch (Exception fault)
            {
                done.SetException(fault);
            }
        });
        App.Current.Posts.Wake();
        return done.Task;
    }

    internal void CarryOut()
    {
        for (int count = asked.Count; count > 0; count--)
            asked.Dequeue()();
    }

    Scene CarryOutLoad(string name, LoadMode mode)
    {
        if (!makers.TryGetValue(name, out var make))
            throw new SceneException($"There is no scene '{name}'");
        if (mode == LoadMode.Single)
            foreach (var old in loaded.ToArray())
                CarryOutUnload(old);
        var scene = new Scene(name);
        building = scene;
        try
        {
            var root = make();
            if (root.Object.Scene != scene)
                scene.Add(root);
        }
        catch
        {
            building = null;
            scene.Clear();
            throw;
        }
        scene.IsLoaded = true;
        loaded.Add(scene);
        if (mode == LoadMode.Single)
            active = scene;
        scene.Wake();
        building = null;
        SceneLoaded?.Invoke(scene, mode);
        App.Current.Hooks.RunStarts();
        return scene;
    }

    Scene CarryOutUnload(Scene scene)
    {
        loaded.Remove(scene);
        scene.Clear();
        if (active == scene)
            active = loaded.LastOrDefault();
        SceneUnloaded?.Invoke(scene);
        return scene;
    }

    // ---- searches over everything loaded

    IEnumerable<SceneObject> Roots => loaded.ToArray().Append(Persistent).SelectMany(scene => scene.Roots.ToArray());

    public IEnumerable<SceneObject> All(bool includeInactive = false) => Roots.SelectMany(root => root.Tree(includeInactive));

    /// <summary>The first component of this type or interface in the loaded scenes, or none.</summary>
    public T? Find<T>(bool includeInactive = false)
        where T : class => FindAll<T>(includeInactive).FirstOrDefault();

    public IEnumerable<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        foreach (var node in All(includeInactive))
            for (int i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is T found)
                    yield return found;
    }

    public SceneObject? FindObject(string name, bool includeInactive = false) => All(includeInactive).FirstOrDefault(o => o.Name == name);

    internal void Close()
    {
        foreach (var scene in loaded.ToArray())
            scene.Clear();
        loaded.Clear();
        Persistent.Clear();
    }
}

public sealed class SceneException(string message) : Exception(message);

public static class SceneExtensions
{
    /// <summary>Adds a new tree to the active scene.</summary>
    public static T Show<T>(this T node)
        where T : INode => App.Current.Scenes.Active.Add(node);

    /// <summary>Keeps an object when its scene goes.</summary>
    public static T Keep<T>(this T node)
        where T : INode => App.Current.Scenes.Persistent.Add(node);
}
