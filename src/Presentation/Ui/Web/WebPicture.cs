using SkiaSharp;

namespace QV.UI;

/// <summary>Loads pictures of web pages, which are in no bundle. Each of the few is downloaded once in a run.</summary>
public static class WebPicture
{
    sealed class Cache : Dictionary<string, Sprite>;

    /// <summary>Null if the server has no such picture or does not answer.</summary>
    public static async Task<Sprite?> Load(string address, CancellationToken token)
    {
        var cache = App.Current.Single<Cache>();
        if (cache.TryGetValue(address, out var known))
            return known;
        var answer = await App.Current.Jobs.Track(Transport.Instance.Send(new() { Url = address }, null, token));
        var bitmap = answer is { IsSuccess: true, Body: { } body } ? await App.Current.Jobs.Run(() => SKBitmap.Decode(body), token) : null;
        return bitmap == null ? null : cache[address] = new PictureSprite(bitmap);
    }
}
