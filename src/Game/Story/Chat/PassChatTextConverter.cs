using QV.AssetBundle;
using QV.PassChat;
using Tarnwick;

namespace QV;

/// <summary>Loads chat scripts with the macro files that they import, and keeps the bubbles of the last one.</summary>
public sealed class PassChatTextConverter : Singleton<PassChatTextConverter>
{
    const string IMPORT_DEFINE = "import path=";
    const string DEFINE_START = "[define]";
    const string DEFINE_END = "[defineEnd]";
    const string DefinePath = "ADV/Text/Defines/";

    readonly Dictionary<string, string> defineDictionary = [];
    IReadOnlyList<PassChatAdvCellData> passChatAdvCellDatas = [];
    SceneAssetManager? assetManager;

    /// <summary>Paths name files on the disk, not assets. For writers who try a script.</summary>
    public bool IsLocal { get; set; }

    /// <summary>A scripted chat is opening or open; a second one is refused.</summary>
    public bool IsStartPassChat { get; set; }

    /// <summary>Scripts are loaded through this scene's assets for as long as it lives.</summary>
    public void SetAssetManager(SceneAssetManager? manager) => assetManager = manager;

    public IReadOnlyList<PassChatAdvCellData> GetPassChatDataList() => passChatAdvCellDatas;

    public void ClearCashData() => passChatAdvCellDatas = [];

    /// <summary>False, with no lines left, when the script is missing or malformed.</summary>
    public async Task<bool> SetReadTextFile(string readTextPath, CancellationToken token)
    {
        ClearCashData();
        await AssetManager.Instance.WaitForInitialize();
        return await GetTextAsset(AssetDataLoad.GetStoryPassChatTextAssetPath(readTextPath), token) is { } script
            && await TryReadTextFile(script, token);
    }

    /// <summary>False, with no lines left, when the script is malformed.</summary>
    public async Task<bool> TryReadTextFile(TextAsset script, CancellationToken token)
    {
        try
        {
            await ReadTextFile(script, token);
            return true;
        }
        catch (Exception fault) when (fault is FormatException or OverflowException or KeyNotFoundException)
        {
            App.Current.Log.WarnOnce($"The chat script '{script.Name}' is malformed: {fault.Message}");
            return false;
        }
    }

    public async Task ReadTextFile(TextAsset script, CancellationToken token)
    {
        ClearCashData();
        var reader = new ChatScriptReader(defineDictionary, GetCharaId);
        string[] lines = LinesOf(script);
        for (int i = 0; i < lines.Length; i++)
        {
            if (!ChatScriptReader.IsCheckComment(lines[i]) && ChatScriptReader.IsSerachCommand(lines[i], IMPORT_DEFINE))
                await ReadDefineFIle(
                    DefinePath + lines[i].Replace(IMPORT_DEFINE, "").Replace("[", "").Replace("]", "").Replace(" ", ""),
                    token
                );
            reader.Read(lines[i], i + 1 < lines.Length ? lines[i + 1] : null);
        }
        passChatAdvCellDatas = reader.Finish();
    }

    /// <summary>Null when the text cannot be loaded.</summary>
    public async Task<TextAsset?> GetTextAsset(string readTextPath, CancellationToken token)
    {
        if (IsLocal)
        {
            string file = readTextPath.EndsWith("_txt", StringComparison.Ordinal) ? readTextPath[..^4] + ".txt" : readTextPath;
            return File.Exists(file) ? new(readTextPath, File.ReadAllBytes(file)) : null;
        }
        var assets = (IAssetManager?)assetManager.Alive() ?? AssetManager.Instance.AssetBundleManager!;
        try
        {
            if (!assets.ExistsInCatalog(readTextPath) || await assets.LoadImmediatelyAsync<TextAsset>(readTextPath, token) is not { } text)
                return null;
            var copy = new TextAsset(text.Name, text.Bytes.ToArray());
            assets.Unload(readTextPath);
            return copy;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.WarnOnce($"The text '{readTextPath}' cannot be loaded: {fault.Message}");
            return null;
        }
    }

    /// <summary>A macro is the first line of its first definition.</summary>
    async Task ReadDefineFIle(string readTextPath, CancellationToken token)
    {
        if ((await GetTextAsset(readTextPath, token) ?? await GetTextAsset(readTextPath + "_txt", token)) is not { } file)
            return;
        string key = "";
        foreach (string line in LinesOf(file).Where(static line => !ChatScriptReader.IsSerachCommand(line, DEFINE_END)))
            if (ChatScriptReader.IsSerachCommand(line, DEFINE_START))
                key = line.Replace(DEFINE_START, "");
            else if (line != "" && !ChatScriptReader.IsCheckComment(line))
                defineDictionary.TryAdd(key, line);
    }

    static string[] LinesOf(TextAsset text) => text.Text.Split(["\r\n", "\r", "\n"], StringSplitOptions.None);

    static int GetCharaId(string charaName) =>
        DatabaseManager
            .Instance.CharacterMasterTable.Rows.FirstOrDefault(row =>
                charaName.Equals(row.FirstNameRoma.ToLowerInvariant(), StringComparison.Ordinal)
            )
            ?.Id
        ?? 0;
}
