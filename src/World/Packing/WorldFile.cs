using QV.AssetBundle;
using Tarnwick;

namespace QV.World;

public enum WorldStage
{
    /// <summary>Files for launch and title, which must be ready a few seconds after the very first start.</summary>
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

    /// <summary>Everything that the content depends on besides code and sources. The file is made again when this changes.</summary>
    public string Recipe { get; init; } = "";

    /// <summary>True for a file that is served at its own path and is not in the catalogue.</summary>
    public bool IsLoose { get; init; }

    /// <summary>True for a file that is only shipped with the game, and not in the server's catalogue.</summary>
    public bool IsShippedOnly { get; init; }

    /// <summary>The load paths of the files that must be loaded with it.</summary>
    public string[] Dependencies { get; init; } = [];

    /// <summary>0 = none, 1 = masked, 2 = encrypted.</summary>
    public int EncryptionType { get; init; }

    /// <summary>A file of several entries. Its load path returns the entry that is named like the asset path.</summary>
    public static WorldFile Bundle(string assetPath, Func<BundleWriter> make) => new(assetPath, () => make().ToBytes());

    public static WorldFile Picture(string assetPath, Func<PictureContent> paint) =>
        Bundle(assetPath, () => new BundleWriter().Picture(assetPath, paint()));

    /// <param name="recipe">Everything that the painter needs: a text, a tuple or a record of plain values.</param>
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

    /// <summary>A movie, which the game downloads by its name.</summary>
    public static WorldFile Movie(string name, Func<byte[]> make) => new($"movie/{name}.usm", make) { IsLoose = true };

    static string LoadPathOf(string assetPath) => AssetTargetFactoryBase.GetLoadPath(assetPath, "Assets");
}
