namespace Tollbeck;

/// <summary>
/// Opens scenes by name, and keeps the way back with the arguments of each scene. The caller has to cover and uncover the screen. Use <see
/// cref="QV.UI.Navigation"/> for scenes with arguments.
/// </summary>
public sealed class SceneTransitioner
{
    SceneChain chain = new();
    bool isSceneLoading;

    public static SceneTransitioner Instance => App.Current.Single<SceneTransitioner>();

    public static SceneTransitioner GetHandler() => Instance;

    public SceneTransitioner() => Scenes.SceneLoaded += OnSceneLoaded;

    static Scenes Scenes => App.Current.Scenes;

    /// <summary>The arguments of the main scene. Its factory reads them here, before the scene has a root.</summary>
    public SceneArgs? Args => chain.Args;

    /// <summary>The root of the scene that was opened last, including overlays.</summary>
    public IScene? CurrentScene { get; set; }

    /// <summary>The root of the main scene.</summary>
    public IScene? CurrentMainScene { get; private set; }

    /// <summary>The scene to open for a step back when there is no previous one.</summary>
    public string DefaultSceneName { get; set; } = "";
    public string PrevSceneName => chain.Prev?.SceneName ?? "";
    public bool IsPrevScene => chain.IsPrevious;
    public bool IsLoading => isSceneLoading;
    public IReadOnlyList<string> SubSceneNames => [.. chain.SubScenes.Select(static entry => entry.SceneName)];

    /// <summary>Fires when a scene could not be opened. The code that covered the screen has to uncover it.</summary>
    public event Action<string, Exception>? LoadFailed;

    /// <summary>Tells the player that a screen is not part of the game.</summary>
    public Action TellMissing { get; set; } = static () => { };

    // Reset the flag before the scene's own set-up, because that may start the next transition at once.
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

    /// <summary>Replaces the current screen by the next one.</summary>
    /// <param name="backScene">The scene to which the way back from the next one leads, instead of the current one.</param>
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

    /// <summary>
    /// Returns to the previous scene, or to an earlier one by its name. Does nothing while a scene is loading or when there is no way back.
    /// </summary>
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

    /// <param name="args">If null, the earlier scene gets the arguments of the scene that is left, unlike in a single step.</param>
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

    /// <summary>Closes all screens, clears the way back, and opens this scene.</summary>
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

    /// <summary>Builds the current screen again with its old arguments. If that fails, the old one stays.</summary>
    public async Task Reopen()
    {
        var old = Scenes.Find(chain.SceneName) ?? Scenes.Active;
        await LoadScene(old.Name, LoadMode.Additive);
        await Scenes.Unload(old);
    }

    /// <summary>Sets the arguments of the first scene, before that is made.</summary>
    internal void StartWith(SceneArgs args) => chain.Args = args;

    // ---- overlays

    /// <summary>Opens a scene above the current one. Does nothing if it is already open.</summary>
    /// <param name="deactivate">Switches the scene below off until the overlay closes.</param>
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

    /// <summary>Called by the menu in every frame, so it must not allocate.</summary>
    public bool IsSubScene(string sceneName)
    {
        foreach (var overlay in chain.SubScenes)
            if (overlay.SceneName == sceneName)
                return true;
        return false;
    }

    // ---- the way back

    /// <summary>Loads the scene that stays below all others, in addition to the first scene.</summary>
    public Task FirstLoad(string sceneName)
    {
        Unload(SubSceneNames.Prepend(chain.SceneName).Where(static name => name != Scenes.Active.Name));
        chain = new(Scenes.Active.Name, LoadMode.Additive, chain.Prev) { Args = chain.Args };
        return LoadScene(sceneName, LoadMode.Additive);
    }

    /// <summary>The scene's entry. A scene that was opened without the transitioner gets a new one, which is not on the way back.</summary>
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

    /// <summary>Removes the last entry of the way back.</summary>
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
