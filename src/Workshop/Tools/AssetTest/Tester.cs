using QV.Master.Database;

namespace QV.AssetBundle.Test;

/// <summary>For developers: shows widgets that need tables and assets as soon as those are loaded, and loads a picture at each tap.</summary>
public sealed class Tester : SceneView, IBusy
{
    static readonly string[] pictures = [.. Schools.All.Select(static school => AssetDataLoad.GetCommonTeamlogoLargeImagePath(school.Id))];
    readonly QVButton load = Button("Load", "読みこむ", "download", Kind.Go);
    int next;

    public bool IsReady => load.IsInteractable;
    bool IBusy.IsBusy => !IsReady;

    /// <summary>Shows the loaded picture.</summary>
    public Image CardImage { get; } = new() { IsEmptyHidden = true };

    protected override SceneObject Build() =>
        Group(
            "AssetTest",
            Image("Ground", Parts.Ground).At(Fill),
            SceneObject.Flat("Picture", CardImage).At(BottomRight, 540, 60, 330, 330),
            load.At(BottomRight, 90, 165, 390, 108)
        );

    protected override void OnStarted()
    {
        OnTap(load, () => TestAssetManager(Lifetime));
        load.IsInteractable = false;
        Run(Preload);
    }

    /// <summary>Requests the server's version and updates the tables to it.</summary>
    async Task Preload(CancellationToken token)
    {
        ProxyBase.ShowLoading(true);
        try
        {
            (await LoginProxy.Instance.VersionCheck(Environments.AppVersion, token)).Demand();
            await MasterDataDB.Reload();
            await Wait.Until(static () => AssetManager.Instance.Initialized && MasterDataDB.IsMasterDataLoaded, token);
            // The first call does nothing while the game is still starting.
            await MasterDataDB.Reload();
        }
        finally
        {
            ProxyBase.ShowLoading(false);
        }
        Tree.AddChild(new DataParts().At(Left, 60, -15, 936, 1026));
        Tree.AddChild(new SharedDialogs().At(TopRight, 48, 42, 840, 594));
        load.IsInteractable = true;
    }

    public async Task TestAssetManager(CancellationToken token) =>
        CardImage.Sprite = await AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>(pictures[next++ % pictures.Length], token);
}
