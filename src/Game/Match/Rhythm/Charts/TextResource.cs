using Art.Sound;

namespace QV.DorAzuv;

/// <summary>A chart or a mix description that is shipped with the game.</summary>
public sealed record TextResource(string Name, string Text)
{
    public static TextResource? Load(string path) =>
        App.Current.Single<CheerFiles>().Text(path) is { } text ? new(Path.GetFileName(path), text) : null;
}
