/*
 * Runs the download scene, and tells beforehand which files are missing and how large they are.
 * Initialize starts the tips, which turn on their own beside the download, waits for Download, and
 * then leaves for the next scene. Download brings the master data up to date before it lists
 * files, because the list is partly made from master tables.
 */
using QV.AssetBundle;
using QV.Master.Database;
using QV.Shell;
using R3;
using Tarnwick;

namespace QV.Loading;

/// <summary>
/// Downloads what the next part of the game needs, while tips are shown, and goes on to the scene that was asked for. Its
/// arguments: the next scene, whether everything is to be fetched, and whether any assets are.
/// </summary>
public sealed class LongLoading(LoadingView view) : QVSceneBase
{
    const int FilesAtOnce = 10;
    const double TipSeconds = 5;
    TipsMaster[] tips = [];
    int tip;
    double turnedAt;

    static AssetManager Assets => AssetManager.Instance;

    // ---- what there is to download; the title shows the sizes before

    /// <summary>What the title screen and the first menus show.</summary>
    static IEnumerable<string> TitleCalls() =>
        DatabaseManager.Instance.CharacterMasterTable.Rows.ToArray().Where(static c => c.IsShow > 0).Select(static c => QVConstants.App.TitleCall.CreateVoiceId(c.Id));

    /// <summary>
    /// Nothing is listed while the user is in the Prologue step. Union drops files named by both
    /// sources, so their size is counted once.
    /// </summary>
    public static CatalogItem[] GetDownloadAsset() =>
        ProxyBase.User is { TutorialStep: (int)TutorialStep.Prologue }
            ? []
            : [.. LoadingDownloadDialogController.GetMissing(SceneConstants.TITLE).Union(Assets.GetDownloadAssets(TitleCalls()))];

    public static long GetDownloadSize() => GetDownloadAsset().Sum(static item => item.Size);

    public static long GetDownloadAllSize() => Assets.GetAllDownloadSize([.. QVConstants.App.AssetBundle.IgnoreDounloadAssets]);

    // ---- the scene

    protected override async Task Initialize()
    {
        // Missing arguments give HOME, not full, with assets. Only an explicit false turns the
        // assets off, and only an explicit true asks for everything.
        var (next, isFull, hasAssets) = (Args?.ElementAtOrDefault(0) as string ?? SceneConstants.HOME, Args?.ElementAtOrDefault(1) is true, Args?.ElementAtOrDefault(2) is not false);
        // The spread makes a new array, so shuffling it leaves the table's own order alone.
        tips = [.. DatabaseManager.Instance.TipsMasterTable.Rows];
        Shuffle(tips);
        view.Prev.OnClickAsObservable().Subscribe(_ => Turn(-1)).RegisterTo(Lifetime);
        view.Next.OnClickAsObservable().Subscribe(_ => Turn(1)).RegisterTo(Lifetime);
        // Shows the first tip and sets turnedAt before the loop starts; otherwise the loop would
        // measure its first wait from zero.
        Turn(0);
        Run(TurnTips);
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        await Trouble.UntilDone(() => Download(isFull, hasAssets), Lifetime);
        LocalPrefs.Instance.Set("FIRST_DOWNLOADED", true);
        await view.Leave();
        await PracticeSceneFadeManager.Instance.FadeOut();
        Args = [];
        await SceneTransitioner.GetHandler().NextScene(next);
    }

    async Task Download(bool isFull, bool hasAssets)
    {
        if (MasterDataDB.GetDownloadDataCount() > 0 || !MasterDataDB.IsMasterDataLoaded)
            await MasterDataDB.InitializeDataBase();
        var files =
            !hasAssets ? []
            : isFull ? Assets.GetDownloadAllAssets([.. QVConstants.App.AssetBundle.IgnoreDounloadAssets])
            : GetDownloadAsset();
        // At least 1, so that files whose sizes add up to zero do not lead to a division by zero.
        long size = Math.Max(files.Sum(static file => file.Size), 1),
            before = 0;
        int done = 0;
        foreach (var chunk in files.Chunk(FilesAtOnce))
        {
            // The count rises with each callback, but the share only after a whole chunk. With 25
            // files of equal size it goes 0.4, 0.8, 1.
            await Assets.DownloadAssets(chunk, () => view.ShowProgress((float)before / size, ++done, files.Length));
            before += chunk.Sum(static file => file.Size);
            view.ShowProgress((float)before / size, done, files.Length);
        }
        view.ShowProgress(1, files.Length, files.Length);
    }

    // ---- tips

    static void Shuffle(TipsMaster[] all) => App.Current.Random.Shuffle(all);

    async Task TurnTips(CancellationToken token)
    {
        while (true)
        {
            // Turn sets turnedAt anew, so a tap on a button also restarts the five seconds. The
            // loop ends only through the token.
            await Wait.Until(() => Time.RealNow > turnedAt + TipSeconds, token);
            Turn(1);
        }
    }

    void Turn(int by)
    {
        turnedAt = Time.RealNow;
        if (tips.Length == 0)
            return;
        // Adding the length keeps a step back from going negative: with 8 tips, 0 - 1 + 8 gives 7.
        tip = (tip + by + tips.Length) % tips.Length;
        Run(ShowTip);
    }

    async Task ShowTip(CancellationToken token)
    {
        // The tip may be turned while its picture loads. The index is kept here and compared
        // afterwards, so a late picture never replaces a newer tip.
        var (shown, row) = (tip, tips[tip]);
        string path = AssetDataLoad.GetTipsSpritePath(row.Id);
        var sprite = Assets.ExistsInCatalog(path) ? await Assets.LoadAssetImmediatelyAsync<Sprite>(path, token) : null;
        if (shown == tip)
            view.ShowTip(sprite, row.Title, row.Description);
    }
}
