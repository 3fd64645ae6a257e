using SkiaSharp;

namespace QV.UI;

/// <summary>Pictures that lie beside web pages and in no bundle.</summary>
public static class WebPicture
{
    /// <summary>None when the server has no such picture or does not answer.</summary>
    public static async Task<Sprite?> Load(string address, CancellationToken token)
    {
        var answer = await App.Current.Jobs.Track(Transport.Instance.Send(new() { Url = address }, null, token));
        var bitmap = answer is { IsSuccess: true, Body: { } body } ? await App.Current.Jobs.Run(() => SKBitmap.Decode(body), token) : null;
        return bitmap == null ? null : new PictureSprite(bitmap);
    }
}
