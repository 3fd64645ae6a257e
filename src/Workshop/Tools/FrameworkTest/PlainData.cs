/*
 * Tries out the ways in which resources, server answers and tables reach the game, with a button
 * for each. OnStarted picks the crest bundles from the asset catalogue and registers them with
 * UResources; Fetch, Check, Clear and Measure then work on that array and report in the upper
 * panel. The other buttons write to the lower panel. ShowJson, ShowCsv and ShowPacked each prepare
 * a small table and read it back through the loader for its format, while the rest show a canned
 * answer, the badges and the choice of server.
 */
using QV.AssetBundle;
using QV.Master.Database;
using Tarnwick;
using MasterCatalog = Tollbeck.MasterCatalog;

namespace QV.Tools;

/// <summary>Resources from bundles, fixed answers of a server, and tables from plain files.</summary>
sealed class PlainData : SceneView
{
    /// <summary>
    /// The field names must match those of MasterCatalog, whose rows ShowJson prints as table and
    /// file.
    /// </summary>
    const string Json = """{"list":[{"table":"m_rarity","file":"1"},{"table":"m_item","file":"2"}]}""";
    /// <summary>
    /// A title comes first, then the column names, then the rows. The last three columns are empty
    /// in both rows.
    /// </summary>
    const string Csv = "レア度\nid,text_key,text_value,created_at,updated_at,deleted_at\n1,R,レア,,,\n2,SR,スーパーレア,,,";

    readonly QVButton fetch = Button("Fetch", "つぎの絵をとる", "download", Kind.Go);
    readonly QVButton check = Button("Check", "ファイルを調べる", "search");
    readonly QVButton clear = Button("Clear", "ファイルを消す", "trash");
    readonly QVButton measure = Button("Measure", "時間をはかる", "clock");
    readonly QVButton canned = Button("Canned", "定型の返事");
    readonly QVButton json = Button("Json", "JSONの表");
    readonly QVButton csv = Button("Csv", "CSVの表");
    readonly QVButton packed = Button("Packed", "組みこみの表");
    readonly QVButton badges = Button("Badges", "新着の印");
    readonly QVButton server = Button("Server", "つぎのサーバー");
    readonly Image picture = new() { IsEmptyHidden = true, KeepsRatio = true };
    readonly Label files = Label("Files", "", Face.Small, Tone.Muted);
    readonly Label result = Label("Result", "", Face.Lead);
    /// <summary>
    /// Empty until OnStarted has run, and also afterwards if the catalogue has no crests.
    /// </summary>
    AssetData[] pictures = [];
    /// <summary>
    /// Only ever counts up; Fetch brings it into range.
    /// </summary>
    int next;

    /// <summary>
    /// Used both to set up UResources and to build the download paths, which are relative to it.
    /// </summary>
    static string Server => $"{ProxyBase.Resource}Android";

    protected override SceneObject Build() =>
        Group(
            "PlainData",
            Panel(
                    "Bundles",
                    Band("Name", "バンドルの絵").At(TopLeft, -18, -27, h: 60),
                    Grid(4, new(324, 84), 15, fetch, check, clear, measure).At(TopLeft, 48, 66, 1356, 84),
                    files.At(TopLeft, 60, 192, 1320, 132),
                    SceneObject.Flat("Picture", picture).At(Right, 90, 0, 270, 270)
                )
                .At(Top, 0, 0, 1800, 378),
            Panel(
                    "Tables",
                    Band("Name", "表と返事").At(TopLeft, -18, -27, h: 60),
                    Grid(6, new(270, 84), 18, canned, json, csv, packed, badges, server).At(Top, 0, 66, 1710, 84),
                    result.At(TopLeft, 60, 192, 1680, 180)
                )
                .At(Top, 0, 426, 1800, 420)
        );

    protected override void OnStarted()
    {
        OnTap(fetch, Fetch);
        OnTap(check, Check);
        OnTap(clear, Clear);
        OnTap(measure, Measure);
        OnTap(canned, ShowCanned);
        OnTap(json, ShowJson);
        OnTap(csv, ShowCsv);
        OnTap(packed, ShowPacked);
        OnTap(badges, ShowBadges);
        OnTap(server, ShowServer);
        // A catalogue without items counts as an empty one.
        pictures = [.. (AssetManager.Instance.AllItems ?? []).Where(IsCrest).Select(ToAsset)];
        UResources.Initialize(Server);
        UResources.RegistAssetData(pictures);
    }

    /// <summary>
    /// Takes only bundles with encryption type 0 whose path contains "logo" in upper or lower case.
    /// </summary>
    static bool IsCrest(CatalogItem item) =>
        item is { IsAssetBundle: true, EncryptionType: 0 } && item.LoadPath.Contains("logo", StringComparison.OrdinalIgnoreCase);

    static AssetData ToAsset(CatalogItem item) =>
        new()
        {
            AssetType = AssetData.Type.CompressedAssetBundle,
            BundleName = item.LoadPath,
            FileName = item.FileName,
            Hash = item.Hash,
            Size = (int)item.Size,
            DownloadFileInfo = new()
            {
                Path = RuntimeUtility.GetCatalogItemUrl(Server, item.FileName, "0")[Server.Length..],
                Hash = item.Hash,
            },
            ContentsList = [new() { ResourcePath = item.LoadPath, AssetName = item.AssetPath }],
        };

    async Task Fetch()
    {
        // Also guards the remainder below against a division by zero.
        if (pictures.Length == 0)
            return;
        // Goes round: with three crests the indexes are 0, 1, 2, 0. The counter moves on even if
        // the download fails, so the next tap tries another crest.
        var asset = pictures[next++ % pictures.Length];
        var events = new DownloadAssetEvent
        {
            OnDownloadOne = (count, total) => files.Text = $"{asset.BundleName}\n{count}/{total}",
            OnError = (type, _, sizes) =>
            {
                files.Text = $"{type} {sizes}";
                return Task.FromResult(false);
            },
        };
        // A cached bundle skips the download. If the download reports failure, the picture stays
        // as it was and the text from OnError remains.
        if (UResources.CheckCachedAsset(asset, simpleCheck: true) || await UResources.DownloadAndCacheAssetList([asset], events, Lifetime))
            picture.Sprite = await UResources.LoadAsync<Sprite>(asset.BundleName, Lifetime, unloadAssetBundle: true);
    }

    async Task Check()
    {
        // Checks the whole array without the shortcut that Fetch uses. The result holds the
        // missing ones, so the text shows how many are present out of all.
        var missing = await UResources.CheckCachedAssetList(pictures, simpleCheck: false, Lifetime);
        files.Text = $"{pictures.Length - missing.Length}/{pictures.Length}";
    }

    void Clear()
    {
        UResources.ClearUnusedCache();
        files.Text = $"0/{pictures.Length}";
    }

    /// <summary>Measures the time to load all crests with the game's asset manager.</summary>
    async Task Measure()
    {
        string[] paths = [.. pictures.Select(static asset => asset.BundleName)];
        // The sprites themselves aren't needed, so the callback is empty; only the time counts.
        await AssetManager.Instance.LoadAssets<Sprite>(paths, static _ => { });
        files.Text = $"{AssetManager.Instance.Timer}";
        // Gives back each path that was loaded above, so that a measurement doesn't hold on to the
        // crests.
        foreach (string path in paths)
            AssetManager.Instance.UnloadAsset(path);
    }

    void ShowCanned()
    {
        // The converter is named by its class, and nameof keeps the two in step when the class is
        // renamed. With "と" as the parameter, it joins the two entries to "朝練と走りこみ".
        new ApiSetting { options = [new("practice/menu", true, ["朝練", "走りこみ"]) { script = nameof(CannedJoin) }] }.Enable();
        result.Text = $"practice/menu: {ApiSetting.GetData("practice/menu", "と")}";
    }

    sealed class CannedJoin : ApiSetting.IConverter
    {
        /// <summary>
        /// The parameter is the separator. Null becomes an empty text, which joins the entries
        /// directly.
        /// </summary>
        public string GetData(IReadOnlyList<string> data, object? param) => string.Join($"{param}", data);
    }

    void ShowJson()
    {
        var manager = MasterDataManager.Instance;
        // The table must be known by name before LoadTable, and the file must be in place by then
        // too. All three steps use the name "sample".
        manager.AddTable("sample", new JsonData<MasterCatalog>());
        FileAccessor.SaveBytes(MasterDataManager.GetPath("sample", ".json"), System.Text.Encoding.UTF8.GetBytes(Json));
        manager.LoadTable("sample");
        result.Text = string.Join('\n', manager.GetTableForList<MasterCatalog>("sample")!.Select(static row => $"{row.table} {row.file}"));
        // Removed after the rows are turned into text, so that the next tap can add the same name
        // again.
        manager.DeleteTable("sample");
    }

    void ShowCsv()
    {
        // The root and "/sample.csv" must lead to the file that GetPath names, because the file is
        // written through one and read through the other.
        MasterDataDB.SetLocalCsvRoot("/Master");
        string file = MasterDataManager.GetPath("sample", ".csv");
        FileAccessor.SaveBytes(file, System.Text.Encoding.UTF8.GetBytes(Csv));
        result.Text = string.Join(
            '\n',
            MasterDataDB.LoadFromCsvFile<CTextMaster>("/sample.csv").Select(static row => $"{row.TextKey} {row.TextValue}")
        );
        // Deleted only after string.Join has gone through all rows, so a lazy read would be
        // finished too.
        FileAccessor.Delete(file);
    }

    /// <summary>Packs a table into an image and opens it again.</summary>
    void ShowPacked()
    {
        // Registers a factory that packs the current rarity rows. The name must fit the
        // "/rarity.bytes" asked for below, or Load finds no image.
        UResources.Register(
            "MessagePacks/rarity",
            static () => new DatabaseBuilder().Append(DatabaseManager.Instance.RarityMasterTable.Rows).Build()
        );
        var image = new ResourcesLoader().Load("/rarity.bytes")!;
        // The rows are read from a new database over the image, so the text shows what survived
        // the packing.
        result.Text =
            $"{image.Length} bytes: {string.Join(' ', new MemoryDatabase(image).RarityMasterTable.Rows.Select(static row => row.Rarity))}";
    }

    /// <summary>Changes to the next server of a list. The choice and the accounts are kept for the next run.</summary>
    void ShowServer()
    {
        var handler = new DebugServerSettingsHandler(
            new()
            {
                debugItems =
                [
                    new() { label = "開発", serverUrl = "https://dev.example/api/" },
                    new() { label = "確認", serverUrl = "https://qa.example/api/" },
                    new() { label = "企画", serverUrl = "https://plan.example/api/" },
                ],
            }
        );
        var items = handler.GetDebugItems();
        // Gives -1 if the present address is not in the list.
        int chosen = items.Select(static item => item.serverUrl).ToList().IndexOf(handler.ServerUrl);
        // An unknown address leads to index 0 with "account-0", the first server to index 1 with
        // "account-1", and the last one back to index 0 with "account-3".
        handler.SwitchDebugServerUrl((chosen + 1) % items.Count, $"account-{chosen + 1}");
        handler.Save();
        // Read back from the handler after the switch, so the mark stands at the new server.
        result.Text = string.Join(
            '\n',
            items.Select(
                (item, i) => $"{(item.serverUrl == handler.ServerUrl ? "▶" : "　")}{item.label}　{item.serverUrl}　{handler.GetUuid(i)}"
            )
        );
    }

    /// <summary>
    /// An empty table or no open event gives 0, which is passed on like any other id or item.
    /// </summary>
    static string EventFigures()
    {
        int card = DatabaseManager.Instance.EventEffectiveCardMasterTable.Rows is [var first, ..] ? first.CardId : 0;
        int points = QVConstants.Event.GetInSessionEvents() is [var open, ..] ? open.ItemId : 0;
        return $"カード{card}のイベント {QVConstants.Event.GetCardEventId(card)}　"
            + $"2on2 {QVConstants.EventDoubles.IsEventDoublesAtEndAt()}　"
            + $"Pt {QVConstants.StoryEvent.FormatTextUserEventPt(points)}";
    }

    async Task ShowBadges()
    {
        // Stores the ids of all rows before the badge and the limited ids are asked for below.
        IdPrefs.Write(QVConstants.Home.ScoutIdListKey, DatabaseManager.Instance.GashaMasterTable.Rows.Select(static row => row.Id));
        var shop = await ShopProxy.Instance.List(Lifetime);
        result.Text =
            $"スカウト {QVConstants.Option.Scout.GetIsScoutBadge()} ({QVConstants.Option.Scout.GetLimitScoutIds().Count})\n"
            + $"お店 {shop.Value is { } list && QVConstants.Option.Shop.GetIsShopBadge(list)}\n"
            + EventFigures();
    }
}
