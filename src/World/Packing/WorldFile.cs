using Tarnwick;

namespace QV.World;

public enum WorldStage
{
    /// <summary>Launch and title load it, so it must be ready a few seconds after the very first start.</summary>
    Title,
    Everything,
}

/// <summary>
/// One downloadable file. The game asks for "Image/Banner/new_png" when <see cref="AssetPath"/> is
/// "Image/Banner/new.png".
/// </summary>
public sealed record WorldFile(string AssetPath, Func<byte[]> Make)
{
    public string LoadPath { get; init; } = LoadPathOf(AssetPath);
    public bool IsBundle { get; init; } = true;
    public WorldStage Stage { get; init; } = WorldStage.Everything;

    /// <summary>Load paths of what must be loaded with it.</summary>
    public string[] Dependencies { get; init; } = [];

    /// <summary>A file of several entries; the one named like the asset path is what its load path gives.</summary>
    public static WorldFile Bundle(string assetPath, Func<BundleWriter> make) => new(assetPath, () => make().ToBytes());

    public static WorldFile Picture(string assetPath, Func<PictureContent> paint) =>
        Bundle(assetPath, () => new BundleWriter().Picture(assetPath, paint()));

    public static WorldFile Text(string assetPath, Func<string> write) =>
        Bundle(assetPath, () => new BundleWriter().Text(assetPath, write()));

    public static WorldFile Data(string assetPath, Func<byte[]> make) =>
        Bundle(assetPath, () => new BundleWriter().Data(assetPath, make()));

    public static WorldFile Template(string assetPath, string factory, string data = "") =>
        Bundle(assetPath, () => new BundleWriter().Template(assetPath, factory, data));

    /// <summary>A file that is stored as it is, such as a sound archive.</summary>
    public static WorldFile Raw(string loadPath, Func<byte[]> make) =>
        new(loadPath, make) { LoadPath = loadPath, IsBundle = false };

    static string LoadPathOf(string assetPath)
    {
        var extension = Path.GetExtension(assetPath);
        return extension == "" ? assetPath : assetPath[..^extension.Length] + "_" + extension[1..].ToLowerInvariant();
    }
}
