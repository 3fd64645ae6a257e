using QV.AssetBundle;

namespace QV.Home;

/// <summary>
/// The picture with which home opens. It is read while the player still looks at the title, so that home's curtain opens
/// sooner; home gives it back as soon as its first card holds it.
/// </summary>
public sealed class FirstHomeCard
{
    string? path;
    Task loading = Task.CompletedTask;

    public static FirstHomeCard Instance => App.Current.Single<FirstHomeCard>();

    public Task Load()
    {
        if (path != null || HomeModel.IsAnim2D || HomePlace.All.FirstOrDefault() is not { } place)
            return loading;
        string picture = place.Card.GetCardNameStillA(CardMaster.GetUserCardDO(place.Card.Id));
        if (!AssetManager.Instance.HasDownloaded(picture))
            return loading;
        path = picture;
        return loading = AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>(picture, CancellationToken.None);
    }

    public async Task Release()
    {
        if (path is not { } held)
            return;
        path = null;
        await loading;
        AssetManager.Instance.UnloadAsset(held);
    }
}
