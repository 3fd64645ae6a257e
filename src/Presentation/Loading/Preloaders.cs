using Tarnwick;

namespace QV.Loading;

/// <summary>Collects the pictures that a list will show and loads them in one go, so that scrolling never waits.</summary>
public abstract class PreloaderBase(SceneAssetManager sceneAssetManager)
{
    readonly List<string> paths = [];

    /// <summary>The collected paths, for screens that load them in another way.</summary>
    public IReadOnlyList<string> PreloadPaths => paths;

    protected static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>Empty paths are left out: they belong to things without a picture.</summary>
    public void AppendImage(params IEnumerable<string> images) => paths.AddRange(images.Where(static path => path != ""));

    /// <summary>Loads the pictures that this preloader and the others have collected, and clears their lists.</summary>
    public async Task Preload(CancellationToken token, params PreloaderBase[] others)
    {
        string[] all = [.. others.Prepend(this).SelectMany(static preloader => preloader.paths)];
        if (all.Length > 0)
            await sceneAssetManager.PreLoadAssetAsync<Sprite>(all, token);
        foreach (var preloader in others.Prepend(this))
            preloader.Clear();
    }

    /// <summary>Loads one picture without waiting for the others; null for an empty path.</summary>
    public async Task<Sprite?> PreloadTask(string path, CancellationToken token) =>
        path == "" ? null : await sceneAssetManager.LoadImmediatelyAsync<Sprite>(path, token);

    protected Task<Sprite?>[] PreloadTasks(IEnumerable<string> images, CancellationToken token) =>
        [.. images.Where(static path => path != "").Select(path => PreloadTask(path, token))];

    public void Clear() => paths.Clear();
}

/// <summary>Loads small cards: the frame, then the face. A card that the tables lack has neither.</summary>
public sealed class CardSmallIconPreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    /// <param name="isUseUserCard">
    /// Loads the picture that the player's own card shows; otherwise the one that <paramref name="imageType"/> names.
    /// </param>
    public void AppendIconImage(int cardId, bool isUseUserCard = true, int imageType = 0, bool isAwake = true) =>
        AppendImage(PathsOf(cardId, isUseUserCard, imageType, isAwake));

    public Task<Sprite?>[] IconPreloadTasks(int cardId, bool isUseUserCard, int imageType, bool isAwake, CancellationToken token) =>
        PreloadTasks(PathsOf(cardId, isUseUserCard, imageType, isAwake), token);

    /// <summary>Loads both pictures of the card as the player owns it.</summary>
    public Task IconPreloadImmediately(int cardId, CancellationToken token) => Task.WhenAll(IconPreloadTasks(cardId, true, 0, true, token));

    internal static string[] PathsOf(int cardId, bool isUseUserCard, int imageType, bool isAwake)
    {
        if (Tables.CardMasterTable.FindById(cardId) is not { } card)
            return [];
        string face =
            !isUseUserCard ? AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(imageType))
            : isAwake ? card.GetCardNameSmall(ProxyBase.Data?.CardOf(cardId))
            : card.GetCardNotAwakeNameSmall(ProxyBase.Data?.CardOf(cardId));
        return [AssetDataLoad.GetCardSmallFrameImagePath(card.CardAttribute, card.Rarity), face];
    }
}

public sealed class CardLargePreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    public void AppendImage(int cardId, bool isLargeSmall, bool isUseUserCard = true, int imageType = 0) =>
        AppendImage(PathOf(cardId, isLargeSmall, isUseUserCard, imageType));

    public Task<Sprite?> ImagePreloadTask(int cardId, bool isLargeSmall, bool isUseUserCard, int imageType, CancellationToken token) =>
        PreloadTask(PathOf(cardId, isLargeSmall, isUseUserCard, imageType), token);

    static string PathOf(int cardId, bool isLargeSmall, bool isUseUserCard, int imageType) =>
        Tables.CardMasterTable.FindById(cardId) is not { } card ? ""
        : !isUseUserCard ? AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(imageType), isLargeSmall)
        : isLargeSmall ? card.GetCardNameLargeSmall(ProxyBase.Data?.CardOf(cardId))
        : card.GetCardNameLarge(ProxyBase.Data?.CardOf(cardId));
}

/// <summary>The whole picture of a card, with its background or without.</summary>
public sealed class CardStillPreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    public void AppendImage(int cardId, bool isShowBg) => AppendImage(PathOf(cardId, isShowBg));

    public Task<Sprite?> ImagePreloadTask(int cardId, bool isShowBg, CancellationToken token) =>
        PreloadTask(PathOf(cardId, isShowBg), token);

    static string PathOf(int cardId, bool isShowBg) =>
        Tables.CardMasterTable.FindById(cardId) is not { } card ? ""
        : isShowBg ? card.GetCardNameStillA(ProxyBase.Data?.CardOf(cardId))
        : card.GetCardNameStillB(ProxyBase.Data?.CardOf(cardId));
}

public sealed class ItemIconPreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    public void AppendIconImage(int itemId, bool isImageThumb) => AppendImage(PathOf(itemId, isImageThumb));

    public Task<Sprite?> IconImageTask(int itemId, bool isImageThumb, CancellationToken token) =>
        PreloadTask(PathOf(itemId, isImageThumb), token);

    internal static string PathOf(int itemId, bool isImageThumb) =>
        QVConstants.App.Item.GetItemIconPath(Tables.ItemMasterTable.FindById(itemId), isImageThumb);
}

/// <summary>Loads the icons of rewards of any kind.</summary>
public sealed class RewardResIconPreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    /// <summary>For a card this is the picture that the player's own one shows.</summary>
    public void AppendIconImage(RewardType rewardType, int resId, bool isImageThumb = false, bool isAwake = false) =>
        AppendImage(PathsOf(rewardType, resId, isImageThumb, isUseUserCard: true, isAwake));

    /// <summary>For a card this is the picture before its awakening, even if the player owns an awakened one.</summary>
    public Task<Sprite?>[] IconPreloadTasks(RewardType rewardType, int resId, bool isImageThumb, CancellationToken token) =>
        PreloadTasks(PathsOf(rewardType, resId, isImageThumb, isUseUserCard: false, isAwake: false), token);

    static IReadOnlyList<string> PathsOf(RewardType rewardType, int resId, bool isImageThumb, bool isUseUserCard, bool isAwake) =>
        rewardType switch
        {
            RewardType.Item => [ItemIconPreloader.PathOf(resId, isImageThumb)],
            RewardType.Card => CardSmallIconPreloader.PathsOf(resId, isUseUserCard, imageType: 0, isAwake),
            _ => QVConstants.Images.PreloadImage.GetPreloadImagePath(rewardType, resId, isImageThumb),
        };
}
