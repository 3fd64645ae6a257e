using QV.AssetBundle;
using Tarnwick;

namespace QV.UI;

/// <summary>
/// Loads pictures from the asset bundles into an image, and releases them with its object. During the load, an empty image shows a
/// placeholder. Only the picture that was requested last is shown, in whatever order the loads end.
/// </summary>
public sealed class ImageLoader : SceneAssetManager, IBusy
{
    /// <summary>The placeholders by a part of the path; the first match counts.</summary>
    static readonly (string Part, string Placeholder)[] LOADING_IMAGE_PATHS =
    [
        ("card_s_", "card_s"),
        ("card_m_", "card_m"),
        ("card_l_", "card_l"),
        ("item_", "item"),
        ("itemnf_", "item"),
        ("player_", "ADV_select"),
        ("label_", "label"),
    ];

    Image? image;
    bool useLoadingImage;
    bool isInitialized;
    bool hasPicture;
    CancellationTokenSource? cancellation;
    Task current = Task.CompletedTask;
    string loadingPath = "";

    /// <summary>The image that shows the pictures; by default the one on the same object.</summary>
    public Image? Image
    {
        get => image.Alive();
        init => image = value;
    }

    /// <summary>The picture that is loaded when the image is first shown.</summary>
    public string FirstPath { get; init; } = "";

    /// <summary>True when the load of the current path has ended, with a picture or without.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Whether the last finished load has failed.</summary>
    public bool LoadFail { get; set; }

    /// <summary>True during a load, but not while no one has started the asset manager: nothing would end the load then.</summary>
    public bool IsBusy => !current.IsCompleted && (isInitialized || AssetManager.Instance.Initializing);

    protected override void OnCreated()
    {
        base.OnCreated();
        image ??= Object.Get<Image>();
        useLoadingImage = image is { Sprite: null };
        if (FirstPath != "")
            LoadImage(FirstPath).Forget();
    }

    /// <summary>Ends when the picture is shown, cannot be loaded, or another one was requested.</summary>
    public Task LoadImage(string? path)
    {
        if (loadingPath != "" && loadingPath == path)
            return current;
        Begin(path);
        SetLoadingImage(path);
        LoadCancel();
        return current = LoadCancellable(path);
    }

    async Task LoadCancellable(string? path)
    {
        // Dispose the source at the end of the load, or each picture of a long list would leave a registration with the lifetime.
        using var source = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        cancellation = source;
        try
        {
            await Load(path, isNative: false, source.Token);
        }
        finally
        {
            if (cancellation == source)
                cancellation = null;
        }
    }

    /// <summary>Like <see cref="LoadImage"/>, but without a placeholder; the image takes the size of the picture.</summary>
    public Task LoadImageNative(string? path)
    {
        if (loadingPath != "" && loadingPath == path)
            return current;
        Begin(path);
        return current = Load(path, isNative: true, Lifetime);
    }

    void Begin(string? path)
    {
        IsLoaded = false;
        loadingPath = path ?? "";
        latest++;
    }

    int latest;

    async Task Load(string? path, bool isNative, CancellationToken token)
    {
        int own = latest;
        Sprite? sprite = null;
        bool hasFailed = false;
        try
        {
            await WaitForInitialize();
            sprite = await LoadImmediatelyAsync<Sprite>(path!, token);
        }
        catch (OperationCanceledException) { }
        catch (Exception fault)
        {
            App.Current.Log.WarnOnce($"The picture '{path}' cannot be loaded: {fault.Message}");
            hasFailed = true;
        }
        if (own != latest || Image is not { } target)
            return;
        LoadFail = hasFailed;
        hasPicture = sprite != null;
        IsLoaded = true;
        target.Sprite = sprite;
        if (isNative && sprite != null)
            target.SetNativeSize();
    }

    public async Task WaitForInitialize()
    {
        if (isInitialized)
            return;
        await AssetManager.Instance.WaitForInitialize();
        Initialize(AssetManager.Instance.AssetBundleManager!);
        isInitialized = true;
    }

    public void SetLoadingImage(string? path)
    {
        if (path == null || !useLoadingImage || Image is not { } target)
            return;
        var (part, placeholder) = Array.Find(LOADING_IMAGE_PATHS, row => path.Contains(row.Part, StringComparison.Ordinal));
        if (part != null)
            target.Sprite = Placeholders.For(placeholder);
    }

    /// <summary>Shows a picture that the caller has loaded.</summary>
    public void SetSpriteDirectly(Sprite? sprite)
    {
        if (Image is { } target)
            target.Sprite = sprite;
        // A load that is still running must not replace the picture.
        Begin(null);
        IsLoaded = true;
    }

    public void LoadCancel() => cancellation?.Cancel();

    /// <summary>Releases the current picture.</summary>
    public void Release()
    {
        if (!IsLoaded)
            return;
        if (hasPicture && loadingPath != "")
            Unload(loadingPath);
        IsLoaded = false;
        loadingPath = "";
    }

    protected override void OnDestroyed()
    {
        LoadCancel();
        base.OnDestroyed();
    }
}
