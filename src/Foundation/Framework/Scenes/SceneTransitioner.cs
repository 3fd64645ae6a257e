namespace Tollbeck;

/// <summary>
/// Moves between scenes by name, keeps the way back, and hands one set of arguments from the scene that leaves to the one
/// that comes. It neither covers nor uncovers the screen: callers do.
/// </summary>
public sealed class SceneTransitioner
{
    readonly Dictionary<string, object[]?> sceneArgs = [];
    SceneChain chain = new();
    bool isSceneLoading;

    public static SceneTransitioner Instance => App.Current.Single<SceneTransitioner>();

    public static SceneTransitioner GetHandler() => Instance;

    public SceneTransitioner() => Scenes.SceneLoaded += OnSceneLoaded;

    static Scenes Scenes => App.Current.Scenes;

    /// <summary>The one set of arguments that scenes pass on.</summary>
    public object[]? Args { get; set; }

    /// <summary>The scene root that came last, overlays included.</summary>
    public IScene? CurrentScene { get; set; }

    /// <summary>The root of the screen itself.</summary>
    public IScene? CurrentMainScene { get; private set; }

    /// <summary>Where a step back leads when nothing lies behind.</summary>
    public string DefaultSceneName { get; set; } = "";
    public string PrevSceneName => chain.Prev?.SceneName ?? "";
    public bool IsPrevScene => chain.IsPrevious;
    public bool IsLoading => isSceneLoading;
    public IReadOnlyList<string> SubSceneNames => [.. chain.SubSceneNames];

    /// <summary>A scene could not be opened. Whoever covers the screen must uncover it.</summary>
    public event Action<string, Exception>? LoadFailed;

    // The flag goes before the scene's own set-up runs: that may ask for the next transition at once.
    void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        if (mode == LoadMode.Additive && isSceneLoading)
            Scenes.Active = scene;
        isSceneLoading = false;
    }

    async Task LoadScene(string name, LoadMode mode, object[]? args)
    {
        if (args != null)
            Args = args;
        try
        {
            await Scenes.Load(name, mode);
        }
        catch (Exception fault)
        {
            isSceneLoading = false;
            LoadFailed?.Invoke(name, fault);
            throw;
        }
    }

    static void Unload(IEnumerable<string> names)
    {
        foreach (var name in names)
            Scenes.Unload(name).Forget();
    }

    /// <summary>Opens the next screen in place of this one.</summary>
    /// <param name="backScene">The scene to which a step back from the next one leads, in place of this one.</param>
    public Task NextScene(string next, LoadMode mode = LoadMode.Additive, string? backScene = null)
    {
        isSceneLoading = true;
        (CurrentMainScene.Alive() ?? CurrentScene.Alive())?.BeforeTransition();
        sceneArgs[next] = Args;
        var old = chain;
        chain = new(next, mode, old);
        // Also one that is still to come: the way may go on before it is there.
        Unload([old.SceneName]);
        if (backScene != null)
            for (var entry = old; entry != null; entry = entry.Prev)
                if (entry.SceneName == backScene)
                {
                    chain.Prev = entry;
                    break;
                }
        return LoadScene(next, mode, Args);
    }

    /// <summary>One step back, or back to a named scene. Does nothing while a scene is loading or when there is no way back.</summary>
    public Task PrevScene(string prevSceneName = "") => string.IsNullOrEmpty(prevSceneName) ? StepBack() : JumpBack(prevSceneName);

    Task StepBack()
    {
        bool isAtDefault = DefaultSceneName == "" || CurrentScene?.GetSceneName == DefaultSceneName;
        if (isSceneLoading || (chain.Prev == null && isAtDefault))
            return Task.CompletedTask;
        isSceneLoading = true;
        var left = chain;
        Unload([.. left.SubSceneNames, left.SceneName]);
        if (left.Prev != null)
            (chain = left.Prev).IsPrevious = true;
        else
            chain = new(DefaultSceneName, LoadMode.Additive, left);
        if (sceneArgs.TryGetValue(chain.SceneName, out var args))
            Args = args;
        return LoadScene(chain.SceneName, chain.Mode, Args);
    }

    Task JumpBack(string to)
    {
        if (isSceneLoading)
            return Task.CompletedTask;
        var target = chain.Prev;
        while (target != null && target.SceneName != to)
            target = target.Prev;
        if (target == null)
            return Task.CompletedTask;
        isSceneLoading = true;
        var left = chain;
        Unload([.. left.SubSceneNames, left.SceneName]);
        // The scene that is left tells the arguments here, unlike in a single step: callers rely on it.
        if (sceneArgs.TryGetValue(left.SceneName, out var args))
            Args = args;
        (chain = target).IsPrevious = true;
        return LoadScene(target.SceneName, target.Mode, Args);
    }

    /// <summary>Drops every screen and the way back, and opens this one on a new way.</summary>
    public Task ReplaceScene(string sceneName, params string[] prevSceneNames)
    {
        if (isSceneLoading)
            return Task.CompletedTask;
        isSceneLoading = true;
        chain = new();
        Unload(Scenes.FindAll<IScene>().Where(static s => s.IsReplace).Select(static s => s.GetSceneName).ToArray());
        foreach (var name in prevSceneNames)
            chain = new(name, LoadMode.Additive, chain);
        chain = new(sceneName, LoadMode.Additive, chain);
        return LoadScene(sceneName, LoadMode.Additive, Args);
    }

    /// <summary>Builds the current screen anew, with its old arguments. When that fails, the old one stays.</summary>
    public async Task Reopen()
    {
        var old = Scenes.Find(chain.SceneName) ?? Scenes.Active;
        await LoadScene(old.Name, LoadMode.Additive, Args);
        await Scenes.Unload(old);
    }

    /// <summary>Replaces the arguments with which a step back opens a scene again, such as the page that it shows now.</summary>
    public void KeepArgs(string sceneName, object[] args) => sceneArgs[sceneName] = args;

    // ---- overlays

    /// <summary>Opens a scene on top of this one. An overlay that is open already stays as it is.</summary>
    /// <param name="deactivate">Switches the screen below off until the overlay goes.</param>
    public Task AddSubScene(string sceneName, bool deactivate = false, object[]? args = null)
    {
        if (chain.SubSceneNames.Contains(sceneName))
            return Task.CompletedTask;
        chain.SubSceneNames.Add(sceneName);
        if (deactivate)
            SetRootsActive(false);
        return LoadScene(sceneName, LoadMode.Additive, args);
    }

    public async Task RemoveSubScene(string sceneName)
    {
        if (!chain.SubSceneNames.Remove(sceneName))
            return;
        await Scenes.Unload(sceneName);
        SetRootsActive(true);
    }

    public void RemoveSubSceneAll()
    {
        for (var entry = chain; entry != null; entry = entry.Prev)
        {
            Unload([.. entry.SubSceneNames]);
            entry.SubSceneNames.Clear();
        }
    }

    static void SetRootsActive(bool isActive)
    {
        foreach (var root in Scenes.Active.RootObjects.ToArray())
            root.IsActive = isActive;
    }

    public bool IsSubScene(string sceneName) => chain.SubSceneNames.Contains(sceneName);

    // ---- the way back

    /// <summary>Loads the scene that stays below all others, beside the one that the game started with.</summary>
    public Task FirstLoad(string sceneName, object[]? args = null)
    {
        Unload(chain.SubSceneNames.Prepend(chain.SceneName).Where(static name => name != Scenes.Active.Name));
        chain = new(Scenes.Active.Name, LoadMode.Additive, chain.Prev);
        return LoadScene(sceneName, LoadMode.Additive, args);
    }

    internal void Register(IScene scene)
    {
        CurrentScene = scene;
        if (chain.SceneName == "")
            chain = new(scene.GetSceneName);
        else if (chain.SceneName == scene.GetSceneName)
            CurrentMainScene = scene;
    }

    public void RegisterSceneChain(string nextSceneName, LoadMode mode = LoadMode.Additive) => chain = new(nextSceneName, mode, chain);

    /// <summary>Forgets the newest step of the way back.</summary>
    public void TrashChain() => chain = chain.Prev ?? chain;

    public void ResetSceneChain() => chain = new();

    public bool HasPrev(string sceneName)
    {
        for (var entry = chain.Prev; entry != null; entry = entry.Prev)
            if (entry.SceneName == sceneName)
                return true;
        return false;
    }
}
