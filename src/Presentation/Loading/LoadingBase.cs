using QV.AssetBundle;
using QV.Master.Database;
using Tarnwick;

namespace QV.Loading;

/// <summary>Base of the loading screens: downloads tables and assets, and shows the progress.</summary>
public abstract class LoadingBase(LoadingGauge gauge) : QVSceneBase, ILoadingEventTarget
{
    const int FilesAtOnce = 10;

    /// <summary>The messages shown during a download, in order of progress.</summary>
    static readonly string[] Messages =
    [
        "体育館のカギを開けています…",
        "ボールに空気を入れています…",
        "ユニフォームをたたんでいます…",
        "白線を引きなおしています…",
        "おにぎりをにぎっています…",
        "フェリーの時刻をたしかめています…",
        "もうすぐ着きます…",
    ];

    readonly List<int> dummyList = [];

    protected static AssetManager Assets => AssetManager.Instance;

    public void SetProgress(int dataMax, int fileMax, int data, int file) => gauge.SetProgress(dataMax, fileMax, data, file);

    /// <summary>Downloads the tables that changed, and opens the table database.</summary>
    protected async Task DownloadMaster()
    {
        if (MasterDataDB.IsMasterDataLoaded && !MasterDataDB.IsDownLoadData())
            return;
        gauge.Message = "選手名簿を読んでいます…";
        int all = MasterDataDB.GetDownloadDataCount();
        var work = MasterDataDB.InitializeDataBase();
        while (!work.IsCompleted)
        {
            int done = all - MasterDataDB.GetDownloadDataCount();
            gauge.SetProgress(all, all, done, done);
            await Wait.Frame(Lifetime);
        }
        await work;
    }

    /// <summary>Downloads assets, a few at a time. Finished files are kept when a later one fails.</summary>
    protected async Task DownloadAssets(IReadOnlyCollection<CatalogItem> items)
    {
        long size = items.Sum(static item => item.Size);
        long before = 0;
        int done = 0;
        foreach (var chunk in items.Chunk(FilesAtOnce))
        {
            long part = chunk.Sum(static item => item.Size);
            var work = Assets.DownloadAssets(chunk);
            while (!work.IsCompleted)
            {
                var now = SimpleDownloadProgressReceiver.Instance;
                Show(before + (long)(part * (double)now.Progress), done + Math.Min(now.DownloadedCount, chunk.Length));
                await Wait.Frame(Lifetime);
            }
            await work;
            before += part;
            done += chunk.Length;
            Show(before, done);
        }

        void Show(long data, int file)
        {
            gauge.SetProgress(size, items.Count, data, file);
            gauge.Message = Messages[(int)(gauge.Value * (Messages.Length - 1))];
        }
    }

    /// <summary>Loads pictures one by one, so that they are in memory when the next scene asks for them.</summary>
    /// <param name="step">After each <paramref name="step"/> + 1 pictures, wait until all running loads have ended.</param>
    protected async Task LoadAssetAndProgress(IReadOnlyList<string> paths, int step)
    {
        for (int i = 0; i < paths.Count; i++)
        {
            await Assets.LoadAssetImmediatelyAsync<Sprite>(paths[i], Lifetime);
            SetProgress(paths.Count, paths.Count, i, i);
            if ((i + 1) % (Math.Max(step, 0) + 1) == 0 || i == paths.Count - 1)
                await Assets.WaitForLoads();
        }
        SetProgress(paths.Count, paths.Count, paths.Count, paths.Count);
    }

    /// <summary>Adds fifty files of random size to the simulated download.</summary>
    protected void SetDummyLoad()
    {
        dummyList.AddRange(Enumerable.Range(0, 50).Select(static _ => App.Current.Random.Next(100, 10_000)));
        SetProgress(dummyList.Sum(), dummyList.Count, 0, 0);
    }

    protected async Task DummyLoad()
    {
        const double bytesPerSecond = 300_000;
        int all = dummyList.Sum();
        int data = 0;
        int file = 0;
        foreach (int size in dummyList.ToArray())
        {
            await Wait.Seconds(size / bytesPerSecond, Lifetime);
            SetProgress(all, dummyList.Count, data += size, ++file);
        }
    }
}
