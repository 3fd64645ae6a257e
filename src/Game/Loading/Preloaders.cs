using Tarnwick;

namespace QV.Loading;

/// <summary>Collects the pictures that a list will show and loads them in one go, so that scrolling never waits.</summary>
public abstract class PreloaderBase(SceneAssetManager sceneAssetManager)
{
    readonly List<string> paths = [];

    /// <summary>For screens that load them in another way.</summary>
    public IReadOnlyList<string> PreloadPaths => paths;

    protected static DatabaseManager Tables => DatabaseManager.Instance;

    protected static UCardDO? Owned(int cardId) => ProxyBase.Data?.Card.Values.FirstOrDefault(card => card.CardId == cardId);

    /// <summary>A thing without a picture has an empty path, and nothing to load.</summary>
    public void AppendImage(params IEnumerable<string> images) => paths.AddRange(images.Where(static path => path != ""));

    /// <summary>Loads all that this one and the others have collected, and empties them.</summary>
    public async Task Preload(CancellationToken token, params PreloaderBase[] others)
    {
        string[] all = [.. others.Prepend(this).SelectMany(static preloader => preloader.paths)];
        if (all.Length > 0)
            await sceneAssetManager.PreLoadAssetAsync<Sprite>(all, token);
        foreach (var preloader in others.Prepend(this))
            preloader.Clear();
    }

    public Task<Sprite?> PreloadTask(string path, CancellationToken token) => sceneAssetManager.LoadImmediatelyAsync<Sprite>(path, token);

    public void Clear() => paths.Clear();
}

/// <summary>Small cards: the frame, then the face.</summary>
public sealed class CardSmallIconPreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    /// <param name="isUseUserCard">As the player's own card looks; otherwise as <paramref name="imageType"/> says.</param>
    public void AppendIconImage(int cardId, bool isUseUserCard = true, int imageType = 0, bool isAwake = true)
    {
        if (Tables.CardMasterTable.FindById(cardId) is not { } card)
            return;
        string face =
            !isUseUserCard ? AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(imageType))
            : isAwake ? card.GetCardNameSmall(Owned(cardId))
            : card.GetCardNotAwakeNameSmall(Owned(cardId));
        AppendImage(AssetDataLoad.GetCardSmallFrameImagePath(card.CardAttribute, card.Rarity), face);
    }
}

public sealed class CardLargePreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    public void AppendImage(int cardId, bool isLargeSmall, bool isUseUserCard = true, int imageType = 0)
    {
        if (Tables.CardMasterTable.FindById(cardId) is not { } card)
            return;
        AppendImage(
            !isUseUserCard ? AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(imageType), isLargeSmall)
            : isLargeSmall ? card.GetCardNameLargeSmall(Owned(cardId))
            : card.GetCardNameLarge(Owned(cardId))
        );
    }
}

/// <summary>The whole picture of a card, with its background or without.</summary>
public sealed class CardStillPreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    public void AppendImage(int cardId, bool isShowBg)
    {
        if (Tables.CardMasterTable.FindById(cardId) is { } card)
            AppendImage(isShowBg ? card.GetCardNameStillA(Owned(cardId)) : card.GetCardNameStillB(Owned(cardId)));
    }
}

public sealed class ItemIconPreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    public void AppendIconImage(int itemId, bool isImageThumb) =>
        AppendImage(QVConstants.App.Item.GetItemIconPath(Tables.ItemMasterTable.FindById(itemId), isImageThumb));
}

/// <summary>Whatever a reward may be.</summary>
public sealed class RewardResIconPreloader(SceneAssetManager assets) : PreloaderBase(assets)
{
    public void AppendIconImage(RewardType rewardType, int resId, bool isImageThumb, bool isAwake = true) =>
        AppendImage(QVConstants.Images.PreloadImage.GetPreloadImagePath(rewardType, resId, isImageThumb, isAwake));
}
