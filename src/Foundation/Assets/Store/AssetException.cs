namespace Tarnwick;

/// <summary>The load path is not in the catalogue.</summary>
public sealed class NullAssetException(string loadPath) : Exception("存在しないアセットバンドルが指定されました。" + loadPath)
{
    public string LoadPath => loadPath;
}

/// <summary>A stored file does not match the catalogue, or cannot be opened.</summary>
public sealed class AssetFileBrokenException(CatalogItem item, string reason, bool isUnopened = false)
    : Exception($"Message:{reason}, CatalogItem:{item}")
{
    public bool IsUnopened => isUnopened;
    public CatalogItem CatalogItem => item;
}

/// <summary>Every damaged file of one request. They were deleted, so the next request fetches them again.</summary>
public sealed class AggregateFileBrokenException(IReadOnlyList<AssetFileBrokenException> files)
    : Exception(
        (
            files.All(static f => f.IsUnopened)
                ? "アセットバンドルのLoadに失敗しました。該当ファイルは削除しました。"
                : "アセットファイルが壊れていました。該当ファイルは削除しました。"
        ) + string.Concat(files.Select(static f => "\n" + f.Message))
    )
{
    public IReadOnlyList<AssetFileBrokenException> AssetFileBrokenExceptions => files;
}

public sealed class DownloadFailedException(string url, int attempt, string reason, bool isStorageFull = false, bool isServerSilent = false)
    : Exception(
        $"ファイルのダウンロードでエラーが発生しました。リトライ上限に達したためダウンロードを中断します。 Url:{url}, リトライ上限{attempt},　ErrorMessage:{reason}"
    )
{
    public string Url => url;
    public bool IsStorageFull => isStorageFull;

    /// <summary>The server has sent nothing until the timeout.</summary>
    public bool IsServerSilent => isServerSilent;
}

/// <summary>The files that could not be downloaded. The others were stored.</summary>
public sealed class AggregateDownloadFailedException(IReadOnlyList<DownloadFailedException> files)
    : Exception("ダウンロードに失敗しました。" + string.Concat(files.Select(static f => "\n" + f.Message)))
{
    public IReadOnlyList<DownloadFailedException> Files => files;
}
