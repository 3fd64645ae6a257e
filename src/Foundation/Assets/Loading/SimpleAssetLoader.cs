namespace Tarnwick;

/// <summary>
/// Reads stored files, compares size and digest with the catalogue, deciphers and opens them. Damaged files are deleted, so that the next
/// request downloads them again.
/// </summary>
/// <param name="isShipped">The store is a part of the program. A damaged file is kept, because nothing could replace it.</param>
public sealed class SimpleAssetLoader(IEncryptorResolver resolver, bool isShipped = false)
{
    const int Attempts = 3;

    /// <summary>Starts to read the files. Returns a task for the deciphered bytes of each, in order.</summary>
    public Task<byte[]>[] LoadBytesAsync(IReadOnlyList<AssetLoadData> files) => LoadEach(files, static (_, bytes) => bytes);

    /// <summary>Like <see cref="LoadBytesAsync"/>, for bundles.</summary>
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
            throw new AssetFileBrokenException(item, fault.Message, isUnopened: true);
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

    /// <summary>Reads a file. It is tried again, because another program may lock the file for a moment.</summary>
    static async Task<byte[]> ReadFile(AssetLoadData file)
    {
        for (int attempt = 1; ; attempt++)
            try
            {
                using var stream = new FileStream(file.StorePath, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
                // Compare the size before allocating memory, because a catalogue may contain any number.
                if (stream.Length != file.CatalogItem.Size)
                    throw new AssetFileBrokenException(file.CatalogItem, "アセットのファイルサイズがカタログと一致しませんでした。");
                var bytes = new byte[stream.Length];
                await stream.ReadExactlyAsync(bytes).ConfigureAwait(false);
                return bytes;
            }
            catch (IOException) when (attempt < Attempts)
            {
                App.Current.Log.Warn($"ファイルのwriteとreadが競合したのでリトライします。 StorePath:{file.StorePath}");
                await Task.Delay(20 * attempt).ConfigureAwait(false);
            }
    }
}

/// <summary>A stored file and its entry in the catalogue.</summary>
public readonly record struct AssetLoadData(string StorePath, CatalogItem CatalogItem);
