namespace Tollbeck;

/// <summary>
/// Moves between scenes by name, and keeps the way back with the arguments of each scene. It neither covers nor uncovers the
/// screen: callers do. A scene with arguments is opened through <see cref="QV.UI.Navigation"/>.
/// </summary>
public sealed class SceneTransitioner
{
    SceneChain chain = new();
    bool isSceneLoading;

    public static SceneTransitioner Instance => App.Current.Single<SceneTransitioner>();

    public static SceneTransitioner GetHandler() => Instance;

    public SceneTransitioner() => Scenes.SceneLoaded += OnSceneLoaded;

    static Scenes Scenes => App.Current.Scenes;

    /// <summary>What the screen itself was given. Its factory reads them here, before the scene has a root.</summary>
    public SceneArgs? Args => chain.Args;

    /// <summary>The scene root that came last, overlays included.</summary>
    public IScene? CurrentScene { get; set; }

    /// <summary>The root of the screen itself.</summary>
    public IScene? CurrentMainScene { get; private set; }

    /// <summary>Where a step back leads when nothing lies behind.</summary>
    public string DefaultSceneName { get; set; } = "";
    public string PrevSceneName => chain.Prev?.SceneName ?? "";
    public bool IsPrevScene => chain.IsPrevious;
    public bool IsLoading => isSceneLoading;
    public IReadOnlyList<string> SubSceneNames => [.. chain.SubScenes.Select(static entry => entry.SceneName)];

    /// <summary>A scene could not be opened. Whoever covers the screen must uncover it.</summary>
    public event Action<string, Exception>? LoadFailed;

    /// <summary>Tells the player that a screen is not part of the game.</summary>
    public Action TellMissing { get; set; } = static () => { };

    // The flag goes before the scene's own set-up runs: that may ask for the next transition at once.
    void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        if (mode == LoadMode.Additive && isSceneLoading)
            Scenes.Active = scene;
        isSceneLoading = false;
    }

    async Task LoadScene(string name, LoadMode mode)
    {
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

    static void UnloadWithOverlays(SceneChain entry) =>
        Unload([.. entry.SubScenes.Select(static overlay => overlay.SceneName), entry.SceneName]);

    static void Unload(IEnumerable<string> names)
    {
        foreach (var name in names)
            Scenes.Unload(name).Forget();
    }

    /// <summary>Opens the next screen in place of this one.</summary>
    /// <param name="backScene">The scene to which a step back from the next one leads, in place of this one.</param>
    public Task NextScene(string next, LoadMode mode = LoadMode.Additive, string? backScene = null) =>
        NextScene(next, null, mode, backScene);

    internal Task NextScene(string next, SceneArgs? args, LoadMode mode = LoadMode.Additive, string? backScene = null)
    {
        isSceneLoading = true;
        (CurrentMainScene.Alive() ?? CurrentScene.Alive())?.BeforeTransition();
        var old = chain;
        chain = new(next, mode, old) { Args = args };
        // This also cancels a scene that is still loading when the next transition begins.
        Unload([old.SceneName]);
        if (backScene != null)
            for (var entry = old; entry != null; entry = entry.Prev)
                if (entry.SceneName == backScene)
                {
                    chain.Prev = entry;
                    break;
                }
        return LoadScene(next, mode);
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
        UnloadWithOverlays(left);
        if (left.Prev != null)
            (chain = left.Prev).IsPrevious = true;
        else
            chain = new(DefaultSceneName, LoadMode.Additive, left);
        return LoadScene(chain.SceneName, chain.Mode);
    }

    /// <param name="args">Without any, the scene that is left hands on its own, unlike in a single step.</param>
    internal Task JumpBack(string to, SceneArgs? args = null)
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
        UnloadWithOverlays(left);
        target.Args = args ?? left.Args;
        (chain = target).IsPrevious = true;
        return LoadScene(target.SceneName, target.Mode);
    }

    /// <summary>Drops every screen and the way back, and opens this one on a new way.</summary>
    public Task ReplaceScene(string sceneName, params string[] prevSceneNames)
    {
        if (isSceneLoading)
            return Task.CompletedTask;
        isSceneLoading = true;
        var args = chain.Args;
        chain = new();
        Unload(Scenes.FindAll<IScene>().Where(static s => s.IsReplace).Select(static s => s.GetSceneName).ToArray());
        foreach (var name in prevSceneNames)
            chain = new(name, LoadMode.Additive, chain);
        chain = new(sceneName, LoadMode.Additive, chain) { Args = args };
        return LoadScene(sceneName, LoadMode.Additive);
    }

    /// <summary>Builds the current screen anew, with its old arguments. When that fails, the old one stays.</summary>
    public async Task Reopen()
    {
        var old = Scenes.Find(chain.SceneName) ?? Scenes.Active;
        await LoadScene(old.Name, LoadMode.Additive);
        await Scenes.Unload(old);
    }

    /// <summary>Gives the scene that the game starts with its arguments, before it is made.</summary>
    internal void StartWith(SceneArgs args) => chain.Args = args;

    // ---- overlays

    /// <summary>Opens a scene on top of this one. An overlay that is open already stays as it is.</summary>
    /// <param name="deactivate">Switches the screen below off until the overlay goes.</param>
    public Task AddSubScene(string sceneName, bool deactivate = false) => AddSubScene(sceneName, deactivate, null);

    internal Task AddSubScene(string sceneName, bool deactivate, SceneArgs? args)
    {
        if (IsSubScene(sceneName))
            return Task.CompletedTask;
        chain.SubScenes.Add(new(sceneName, LoadMode.Additive) { Args = args });
        if (deactivate)
            SetRootsActive(false);
        return LoadScene(sceneName, LoadMode.Additive);
    }

    public async Task RemoveSubScene(string sceneName)
    {
        if (chain.SubScenes.RemoveAll(entry => entry.SceneName == sceneName) == 0)
            return;
        await Scenes.Unload(sceneName);
        SetRootsActive(true);
    }

    public void RemoveSubSceneAll()
    {
        for (var entry = chain; entry != null; entry = entry.Prev)
        {
            Unload([.. entry.SubScenes.Select(static overlay => overlay.SceneName)]);
            entry.SubScenes.Clear();
        }
    }

    static void SetRootsActive(bool isActive)
    {
        foreach (var root in Scenes.Active.RootObjects.ToArray())
            root.IsActive = isActive;
    }

    /// <summary>The menu asks in every frame, so this allocates nothing.</summary>
    public bool IsSubScene(string sceneName)
    {
        foreach (var overlay in chain.SubScenes)
            if (overlay.SceneName == sceneName)
                return true;
        return false;
    }

    // ---- the way back

    /// <summary>Loads the scene that stays below all others, beside the one that the game started with.</summary>
    public Task FirstLoad(string sceneName)
    {
        Unload(SubSceneNames.Prepend(chain.SceneName).Where(static name => name != Scenes.Active.Name));
        chain = new(Scenes.Active.Name, LoadMode.Additive, chain.Prev) { Args = chain.Args };
        return LoadScene(sceneName, LoadMode.Additive);
    }

    /// <summary>The scene's entry. A scene that was opened past the transitioner gets one to which nothing leads back.</summary>
    internal SceneChain Register(IScene scene)
    {
        string name = scene.GetSceneName;
        CurrentScene = scene;
        if (chain.SceneName == "")
            chain = new(name) { Args = chain.Args };
        else if (chain.SceneName == name)
            CurrentMainScene = scene;
        return chain.SubScenes.Find(entry => entry.SceneName == name) ?? (chain.SceneName == name ? chain : new(name));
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
