namespace Tarnwick;

/// <summary>
/// Reads stored files, proves each against the catalogue by size and digest, deciphers it and opens it. Damaged files are
/// deleted, so that the next request fetches them again.
/// </summary>
/// <param name="isShipped">The store belongs to the program: nothing could replace a damaged file, so it stays.</param>
public sealed class SimpleAssetLoader(IEncryptorResolver resolver, bool isShipped = false)
{
    const int Attempts = 3;

    /// <summary>Starts to read the files, and returns a task for the plain bytes of each, in their order.</summary>
    public Task<byte[]>[] LoadBytesAsync(IReadOnlyList<AssetLoadData> files) => LoadEach(files, static (_, bytes) => bytes);

    /// <summary>The same for bundles.</summary>
    public Task<AssetBundle>[] LoadAssetBundleAsync(IReadOnlyList<AssetLoadData> files)
    {
        var readers = AssetReaders.Instance;
        return LoadEach(files, (item, bytes) => new AssetBundle(Open(item, bytes), readers));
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

    Task<T>[] LoadEach<T>(IReadOnlyList<AssetLoadData> files, Func<CatalogItem, byte[], T> open)
    {
        var loads = files.Select(static _ => new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously)).ToArray();
        var work = Parallel.ForAsync(
            0,
            files.Count,
            async (i, _) =>
            {
                try
                {
                    loads[i].SetResult(await LoadOne(files[i], open).ConfigureAwait(false));
                }
                catch (Exception fault)
                {
                    loads[i].SetException(fault);
                }
            }
        );
        App.Current.Jobs.Track(work).Forget();
        return [.. loads.Select(static load => load.Task)];
    }

    async Task<T> LoadOne<T>(AssetLoadData file, Func<CatalogItem, byte[], T> open)
    {
        var item = file.CatalogItem;
        try
        {
            var bytes = await ReadFile(file).ConfigureAwait(false);
            if (RuntimeUtility.BytesToMd5(bytes) != item.Hash)
                throw new AssetFileBrokenException(item, "アセットのハッシュがカタログと一致しませんでした。");
            return open(item, resolver.GetEncryptor(item.EncryptionType).Decrypt(bytes));
        }
        catch (AssetFileBrokenException) when (!isShipped)
        {
            File.Delete(file.StorePath);
            throw;
        }
    }

    /// <summary>Other programs may hold a file for a moment, so it is tried again.</summary>
    static async Task<byte[]> ReadFile(AssetLoadData file)
    {
        for (int attempt = 1; ; attempt++)
            try
            {
                using var stream = new FileStream(file.StorePath, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
                // Compared before room is made: a catalogue may name any size.
                if (stream.Length != file.CatalogItem.Size)
                    throw new AssetFileBrokenException(file.CatalogItem, "アセットのファイルサイズがカタログと一致しませんでした。");
                var bytes = new byte[stream.Length];
                await stream.ReadExactlyAsync(bytes).ConfigureAwait(false);
                return bytes;
            }
            catch (IOException fault) when (attempt < Attempts && fault is not FileNotFoundException)
            {
                await Task.Delay(20 * attempt).ConfigureAwait(false);
            }
    }
}

/// <summary>A stored file and what the catalogue says of it.</summary>
public readonly record struct AssetLoadData(string StorePath, CatalogItem CatalogItem);
