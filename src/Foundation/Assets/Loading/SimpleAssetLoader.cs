namespace Tarnwick;

/// <summary>
/// Reads stored files, proves each against the catalogue by size and digest, deciphers it and opens it. Damaged files are
/// deleted, so that the next request fetches them again.
/// </summary>
/// <param name="isShipped">The store belongs to the program: nothing could replace a damaged file, so it stays.</param>
public sealed class SimpleAssetLoader(IEncryptorResolver resolver, bool isShipped = false)
{
    const int Attempts = 3;

    /// <summary>The plain bytes of each file, in the order of the items.</summary>
    public Task<byte[][]> LoadBytesAsync(IReadOnlyList<AssetLoadData> files, CancellationToken token) =>
        LoadAll(files, static (_, bytes) => bytes, token);

    public Task<AssetBundle[]> LoadAssetBundleAsync(IReadOnlyList<AssetLoadData> files, CancellationToken token)
    {
        var readers = AssetReaders.Instance;
        return LoadAll(files, (item, bytes) => new AssetBundle(Open(item, bytes), readers), token);
    }

    static Bundle Open(CatalogItem item, byte[] bytes)
    {
        try
        {
            return Bundle.Open(bytes);
        }
        catch (InvalidDataException fault)
        {
            throw new AssetFileBrokenException(item, fault.Message);
        }
    }

    async Task<T[]> LoadAll<T>(IReadOnlyList<AssetLoadData> files, Func<CatalogItem, byte[], T> open, CancellationToken token)
    {
        var loaded = new T[files.Count];
        var broken = new AssetFileBrokenException?[files.Count];
        var work = Parallel.ForAsync(
            0,
            files.Count,
            token,
            async (i, stop) =>
            {
                try
                {
                    loaded[i] = open(files[i].CatalogItem, await LoadOne(files[i], stop).ConfigureAwait(false));
                }
                catch (AssetFileBrokenException fault)
                {
                    broken[i] = fault;
                    if (!isShipped)
                        File.Delete(files[i].StorePath);
                }
            }
        );
        await App.Current.Jobs.Track(work);
        var faults = broken.OfType<AssetFileBrokenException>().ToArray();
        foreach (var fault in faults)
            App.Current.Log.Warn(fault.Message);
        return faults.Length == 0 ? loaded : throw new AggregateFileBrokenException(faults);
    }

    async Task<byte[]> LoadOne(AssetLoadData file, CancellationToken token)
    {
        var item = file.CatalogItem;
        var bytes = await ReadFile(file, token).ConfigureAwait(false);
        if (RuntimeUtility.BytesToMd5(bytes) != item.Hash)
            throw new AssetFileBrokenException(item, "アセットのハッシュがカタログと一致しませんでした。");
        return resolver.GetEncryptor(item.EncryptionType).Decrypt(bytes);
    }

    /// <summary>Other programs may hold a file for a moment, so it is tried again.</summary>
    static async Task<byte[]> ReadFile(AssetLoadData file, CancellationToken token)
    {
        for (int attempt = 1; ; attempt++)
            try
            {
                using var stream = new FileStream(file.StorePath, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
                // Compared before room is made: a catalogue may name any size.
                if (stream.Length != file.CatalogItem.Size)
                    throw new AssetFileBrokenException(file.CatalogItem, "アセットのファイルサイズがカタログと一致しませんでした。");
                var bytes = new byte[stream.Length];
                await stream.ReadExactlyAsync(bytes, token).ConfigureAwait(false);
                return bytes;
            }
            catch (IOException fault) when (attempt < Attempts && fault is not FileNotFoundException)
            {
                await Task.Delay(20 * attempt, token).ConfigureAwait(false);
            }
    }
}

/// <summary>A stored file and what the catalogue says of it.</summary>
public readonly record struct AssetLoadData(string StorePath, CatalogItem CatalogItem);
