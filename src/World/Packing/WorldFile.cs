using QV.AssetBundle;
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

    /// <summary>All that the maker was told: the file is made anew when this changes.</summary>
    public string Recipe { get; init; } = "";

    /// <summary>Lies at its path below the resource address, outside the catalogue.</summary>
    public bool IsLoose { get; init; }

    /// <summary>Lies only in the store that is shipped with the game; the server's catalogue does not name it.</summary>
    public bool IsShippedOnly { get; init; }

    /// <summary>Load paths of what must be loaded with it.</summary>
    public string[] Dependencies { get; init; } = [];

    /// <summary>0 none, 1 masked, 2 enciphered.</summary>
    public int EncryptionType { get; init; }

    /// <summary>A file of several entries; the one named like the asset path is what its load path gives.</summary>
    public static WorldFile Bundle(string assetPath, Func<BundleWriter> make) => new(assetPath, () => make().ToBytes());

    public static WorldFile Picture(string assetPath, Func<PictureContent> paint) =>
        Bundle(assetPath, () => new BundleWriter().Picture(assetPath, paint()));

    /// <param name="recipe">All that the painter needs: a text, a tuple or a record of plain values.</param>
    public static WorldFile Picture<T>(string assetPath, T recipe, Func<T, PictureContent> paint)
        where T : notnull => Picture(assetPath, () => paint(recipe)) with { Recipe = recipe.ToString()! };

    public static WorldFile Text(string assetPath, Func<string> write) =>
        Bundle(assetPath, () => new BundleWriter().Text(assetPath, write()));

    public static WorldFile Template(string assetPath, string factory, string data = "") =>
        Bundle(assetPath, () => new BundleWriter().Template(assetPath, factory, data)) with
        {
            Recipe = $"{factory} {data}",
        };

    /// <summary>A file that is stored as it is, such as a sound archive.</summary>
    public static WorldFile Raw(string loadPath, Func<byte[]> make) => new(loadPath, make) { LoadPath = loadPath, IsBundle = false };

    /// <summary>A movie, as the game fetches it by name.</summary>
    public static WorldFile Movie(string name, Func<byte[]> make) => new($"movie/{name}.usm", make) { IsLoose = true };

    static string LoadPathOf(string assetPath) => AssetTargetFactoryBase.GetLoadPath(assetPath, "Assets");
}
