using QV.Master.Database;

namespace QV.AssetBundle.Test;

/// <summary>For developers: does the part of the game's start that assets need, then loads a picture at each tap.</summary>
public sealed class Tester : SceneView
{
    static readonly string[] pictures = [.. Schools.All.Select(static school => AssetDataLoad.GetCommonTeamlogoLargeImagePath(school.Id))];
    readonly QVButton load = Button("Load", "読みこむ", "download", Kind.Go);
    int next;

    public bool IsReady => load.IsInteractable;

    /// <summary>Shows what was loaded.</summary>
    public Image CardImage { get; } = new();

    protected override SceneObject Build() =>
        Group("AssetTest", SceneObject.Flat("Picture", CardImage).At(Center, 0, 60, 480, 480), load.At(Bottom, 0, 90, 390, 108));

    protected override void OnStarted()
    {
        load.Clicked.Add(() => Run(TestAssetManager));
        load.IsInteractable = false;
        Run(Preload);
    }

    async Task Preload(CancellationToken token)
    {
        ProxyBase.ShowLoading(true);
        try
        {
            // A refusal was shown to the player; there is nothing to load then.
            if (!(await LoginProxy.Instance.VersionCheck(Environments.AppVersion, token)).IsOk)
                return;
            await MasterDataDB.Initialize();
            await MasterDataDB.InitializeDataBase();
            await AssetManager.Instance.Initialize();
            load.IsInteractable = true;
        }
        finally
        {
            ProxyBase.ShowLoading(false);
        }
    }

    public async Task TestAssetManager(CancellationToken token) =>
        CardImage.Sprite = await AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>(pictures[next++ % pictures.Length], token);
}
