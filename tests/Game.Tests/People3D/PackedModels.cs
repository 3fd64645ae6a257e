/*
 * Serves the model loader interface from the world's "Models" part. The catalogue maps load paths
 * to files and is shared by all instances, as are the packed bytes. The typed load methods go
 * through Load, which packs a file on first use and reads the asset with this instance's readers.
 */
using System.Collections.Concurrent;
using QV.Costume;
using QV.Match.Loader;
using QV.World;
using Tarnwick;

namespace Game.Tests.People3D;

/// <summary>Loads models directly from the parts of the world, without a server.</summary>
sealed class PackedModels : IModelResourceLoader
{
    /// <summary>
    /// World must stay above Files, because static fields are initialised in the order of the text
    /// and Files is built from it.
    /// </summary>
    public static readonly WorldContext World = new(Content.Delivered);
    static readonly Dictionary<string, WorldFile> Files = WorldParts
        .All.Single(static part => part.Name == "Models")
        .Files(World)
        .ToDictionary(static file => file.LoadPath);
    /// <summary>
    /// Packed files are kept for later tests, and the dictionary allows use from several threads.
    /// Two threads may pack the same file at once, but only one result is kept.
    /// </summary>
    static readonly ConcurrentDictionary<string, byte[]> Made = new();
    readonly AssetReaders readers = new();

    public PackedModels() => ModelReader.Register(readers);

    /// <summary>The start of paths that are missing in the catalogue.</summary>
    public string Lost { get; set; } = "nothing";

    public static bool Has(string path) => Files.ContainsKey(path);

    public void Initialize(SceneAssetManager assetManager) { }

    public Task<Template?> LoadBallModelAsync(string path) => Load<Template>(path);

    public Task<Template?> LoadBodyModelAsync(string path) => Load<Template>(path);

    public Task<Template?> LoadHeadModelAsync(string path) => Load<Template>(path);

    public Task<Template?> LoadCutMotion(string path) => Load<Template>(path);

    public Task<Template?> LoadTechniqueSpecialMotion(string path) => Load<Template>(path);

    public Task<CharacterCostumeData?> LoadCharacterCostumeData(string path) => Load<CharacterCostumeData>(path);

    public Task<Template?> LoadAdvCut(string assetFileName) => Load<Template>(assetFileName);

    /// <summary>
    /// Nothing needs preloading, since Load makes files when they are asked for.
    /// </summary>
    public Task Preload<T>(IEnumerable<string> paths)
        where T : class => Task.CompletedTask;

    /// <summary>
    /// A lost or unknown path gives a failed task, neither null nor an immediate throw, so the
    /// caller meets NullAssetException when it awaits. Lost is compared with the start of the path,
    /// so "CosData" takes away a whole folder.
    /// </summary>
    Task<T?> Load<T>(string path)
        where T : class =>
        path.StartsWith(Lost, StringComparison.Ordinal) || !Files.TryGetValue(path, out var file)
            ? Task.FromException<T?>(new NullAssetException(path))
            : Task.FromResult((T?)readers.Read(Bundle.Open(Made.GetOrAdd(path, _ => file.Make())), file.AssetPath, typeof(T)));
}
