/*
 * Turns the paths in scripts into sprites and particle effects. Picture loads from the story's
 * assets and is awaited, while Mask and Particles look a built-in name up through Find and return
 * at once. Masks and comic icons are painted through Drawn, which keeps one sprite for each name
 * in a cache held by the app; effects are built anew at each request.
 */
using Art.Stories;

namespace QV.ADV;

/// <summary>What scripts name by path: pictures from the story's assets, and the masks and particle effects that are built in.</summary>
static class StageResources
{
    const string MaskFolder = "Image/ADV/Mask/";
    const string ParticleFolder = "Particle/ADV/";

    /// <summary>
    /// Holds factories rather than effects, so each request gets a CanvasParticles with an Age of
    /// its own. The keys are the paths without ParticleFolder.
    /// </summary>
    static readonly Dictionary<string, Func<CanvasParticles>> Effects = new()
    {
        ["manpu_01_surprise"] = static () => Icon(ComicIcon.Surprise, Pop),
        ["manpu_02_question"] = static () => Icon(ComicIcon.Question, Pop),
        ["manpu_03_sweat"] = static () => Icon(ComicIcon.Sweat, Drift(0, -60)),
        ["manpu_04_feel_sad"] = static () => Icon(ComicIcon.Gloom, Drift(0, -20)),
        ["manpu_05_anger"] = static () => Icon(ComicIcon.Anger, Pop with { Loops = true, Life = 0.6f }),
        ["manpu_06_note"] = static () => Icon(ComicIcon.Note, Drift(40, 70)),
        ["petals"] = static () => Falling(SparkShape.Paper, 110, 24, Color.Parse("#FFD6E2"), Color.Parse("#FFB7CE")),
        ["confetti"] = static () => Falling(SparkShape.Paper, 180, 27, Tone.Lemon, Tone.Coral, Tone.Main, Tone.Paper),
        ["snow"] = static () => Falling(SparkShape.Puff, 200, 18, Color.White),
        ["sparkle"] = static () =>
            new(
                new(SparkShape.Star, 14, 1.1f, Tone.Paper, Tone.Lemon)
                {
                    Loops = true,
                    Room = new(600, 600, 0),
                    Size = 96,
                    LastSize = 24,
                }
            )
            {
                AddsLight = true,
            },
    };

    /// <summary>
    /// A single icon that grows by a fifth, since LastSize is 1.2 times Size.
    /// </summary>
    static ParticleKind Pop => new(SparkShape.Paper, 1, 1.2f, Color.White) { Size = ComicIcons.Size, LastSize = ComicIcons.Size * 1.2f };

    /// <summary>
    /// Keeps Pop's count and start size but sets LastSize back to that size, so the icon moves
    /// without growing.
    /// </summary>
    static ParticleKind Drift(float x, float y) => Pop with { Loops = true, Speed = new(x, y, 0), LastSize = ComicIcons.Size };

    /// <summary>Weather starts at the end of its first round, so that the air is full at once.</summary>
    static CanvasParticles Falling(SparkShape shape, int count, float size, params Color[] colors)
    {
        var kind = new ParticleKind(shape, count, 5, colors)
        {
            Loops = true,
            Room = new(2400, 1500, 0),
            Speed = new(-50, -150, 0),
            Spread = 50,
            Size = size,
            LastSize = size,
            Spin = 0.6f,
        };
        // An Age of 0 would show the round from its beginning, before the air has filled.
        return new(kind) { Age = kind.Life };
    }

    /// <summary>
    /// The icon's name is the cache key, so effects with the same icon share one sprite.
    /// </summary>
    static CanvasParticles Icon(ComicIcon icon, ParticleKind kind) =>
        new(kind) { IsUpright = true, Sprite = Drawn($"{icon}", new(ComicIcons.Size), canvas => ComicIcons.Paint(canvas, icon)) };

    static Sprite Drawn(string name, Vector2 size, Action<SkiaSharp.SKCanvas> paint)
    {
        var sprites = App.Current.Single<DrawnSprites>();
        // The name alone decides: once a sprite is stored, later calls get it back and their size
        // and painter are ignored. Two different drawings must therefore never use the same name.
        return sprites.TryGetValue(name, out var known) ? known : sprites[name] = new DrawnSprite(size, paint);
    }

    /// <summary>
    /// A type of its own, because Single finds the cache by type.
    /// </summary>
    sealed class DrawnSprites : Dictionary<string, Sprite>;

    /// <summary>Null for an empty path and for a picture that fails to load.</summary>
    public static async Task<Sprite?> Picture(string path, CancellationToken lifetime) =>
        path == ""
            ? null
            : await AdvSceneController.Instance!.LoadAssetAsyncLoadAssetAsync<Sprite>(AssetDataLoad.GetAdvSpritePath(path), lifetime);

    /// <summary>
    /// The whole path is the cache key, and its folder prefix keeps masks apart from icons, which
    /// are stored under bare names.
    /// </summary>
    public static Sprite? Mask(string path) => Find(MaskArt.All, MaskFolder, path) is { } paint ? Drawn(path, MaskArt.Size, paint) : null;

    /// <summary>A new effect on an object of its own.</summary>
    public static CanvasParticles? Particles(string path) => Find(Effects, ParticleFolder, path) is { } make ? Make(path, make()) : null;

    static T? Find<T>(IReadOnlyDictionary<string, T> table, string folder, string path)
        where T : class
    {
        // "Particle/ADV/snow" is looked up as "snow"; a bare "snow" lacks the folder and is not
        // found. The folder must match in case.
        if (path.StartsWith(folder, StringComparison.Ordinal) && table.TryGetValue(path[folder.Length..], out var found))
            return found;
        // An empty path means that nothing was asked for, so it gives null without a warning.
        if (path != "")
            App.Current.Log.WarnOnce($"The story stage has no built-in resource '{path}'");
        return null;
    }
}
