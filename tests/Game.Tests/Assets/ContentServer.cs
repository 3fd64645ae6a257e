/*
 * Answers HTTP requests from a dictionary of addresses, so that asset tests need no network. The
 * Add methods store a file and note its catalogue item, and Publish puts a catalogue of the items
 * noted so far under a version. SendAsync records each address, lets Trouble interfere, and then
 * looks the address up.
 */
using System.Net;
using QV.AssetBundle;
using QV.Contracts;
using Tarnwick;

namespace Game.Tests.Assets;

/// <summary>Serves a small catalogue from memory, and fails as the test says.</summary>
sealed class ContentServer : HttpMessageHandler
{
    public const string Root = "http://127.0.0.1/Android";
    readonly Dictionary<string, byte[]> files = [];
    readonly List<CatalogItem> items = [];
    public readonly List<string> Asked = [];

    /// <summary>Called with each address. It can throw, or return another body.</summary>
    public Func<string, HttpContent?> Trouble = static _ => null;

    /// <summary>
    /// Size and Hash are taken from the bytes as served. Without a fileName the MD5 of the content
    /// is the name, so two items with equal content share one address.
    /// </summary>
    public ContentServer Add(
        string loadPath,
        byte[] bytes,
        int cipher = 0,
        bool isBundle = true,
        string? fileName = null,
        string? assetPath = null,
        params string[] needs
    )
    {
        var item = new CatalogItem
        {
            LoadPath = loadPath,
            AssetPath = assetPath ?? loadPath,
            FileName = fileName ?? RuntimeUtility.BytesToMd5(bytes),
            IsAssetBundle = isBundle,
            Size = bytes.Length,
            Hash = RuntimeUtility.BytesToMd5(bytes),
            EncryptionType = cipher,
            Dependencies = needs,
        };
        items.Add(item);
        files[$"{Root}/Asset/{item.FileName}"] = bytes;
        return this;
    }

    public ContentServer AddText(string loadPath, string text, params string[] needs) =>
        Add(loadPath, new BundleWriter().Text(loadPath, text).ToBytes(), needs: needs);

    /// <summary>
    /// The text is enciphered before it is added, so size and hash describe the enciphered bytes.
    /// The cipher number goes into the item, from which a reader can pick the matching encryptor.
    /// </summary>
    public ContentServer AddEnciphered(string loadPath, string text, int cipher, SharedSecrets secrets) =>
        Add(
            loadPath,
            new AssetTargetFactory.EncryptorResolver(secrets)
                .GetEncryptor(cipher)
                .Encrypt(new BundleWriter().Text(loadPath, text).ToBytes()),
            cipher
        );

    /// <summary>Publishes the added files as the catalogue of this version.</summary>
    public ContentServer Publish(string version)
    {
        // The items are copied here. One added later is served at once but is listed only after
        // another Publish, which also repeats the earlier items.
        files[$"{Root}/{version}/{RuntimeConst.EncryptedCatalogFileName}"] = new Catalog { Items = [.. items] }.ToBytes();
        return this;
    }

    public void PublishRaw(string version, string json) =>
        files[$"{Root}/{version}/{RuntimeConst.EncryptedCatalogFileName}"] = System.Text.Encoding.UTF8.GetBytes(json);

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        // The query is cut off, because files are stored under the bare address.
        var address = request.RequestUri!.ToString().Split('?')[0];
        // Downloads can run side by side, so the list is locked while it grows.
        lock (Asked)
            Asked.Add(address);
        // A body from Trouble wins over the stored file and is sent with status 200. If neither
        // has one, the answer is 404.
        var content = Trouble(address) ?? (files.TryGetValue(address, out var bytes) ? new ByteArrayContent(bytes) : null);
        return Task.FromResult(
            new HttpResponseMessage(content == null ? HttpStatusCode.NotFound : HttpStatusCode.OK) { Content = content }
        );
    }

    /// <summary>A body that ends too early.</summary>
    public static StreamContent Cut() => new(new Broken());

    sealed class Broken : MemoryStream
    {
        public Broken()
            : base(new byte[100]) { }

        /// <summary>
        /// After 100 bytes a MemoryStream would return 0, which means a regular end. Throwing
        /// instead makes the reader see a lost connection.
        /// </summary>
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken token = default) =>
            Position < 100 ? base.ReadAsync(buffer, token) : throw new IOException("The connection was cut");
    }
}
