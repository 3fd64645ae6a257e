using System.Text.Json;
using System.Text.Json.Serialization;

namespace Art.Interface;

/// <summary>The measures and colours of the interface, read from Data/tokens.json.</summary>
public static partial class Look
{
    static readonly Tokens All = Load();

    /// <summary>The horizontal shift of slanted edges for each unit of height.</summary>
    public static float Lean => All.Lean;

    /// <summary>The radius of the two sharp corners.</summary>
    public static float Tip => All.Tip;
    public static Palette Colors => All.Colors;
    public static IReadOnlyList<School> Schools => All.Schools;

    /// <summary>The colours for all events. They do not use their school's, because several events may run at the same time.</summary>
    public static School Event => Schools[3];

    /// <summary>From the most common to the rarest.</summary>
    public static IReadOnlyList<Rarity> Rarities => All.Rarities;
    public static IReadOnlyList<Position> Positions => All.Positions;

    /// <summary>For buttons and cards, for panels, for dialogs.</summary>
    public static IReadOnlyList<Shadow> Shadows => All.Shadows;
    public static IReadOnlyList<DialogFrame> Dialogs => All.Dialogs;

    internal static Stream Open(string name) =>
        typeof(Look).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException($"No data '{name}' in the program");

    static Tokens Load()
    {
        using var stream = Open("tokens.json");
        return JsonSerializer.Deserialize(stream, TokensJson.Default.Tokens)!;
    }

    public static SKColor Fade(this SKColor c, float alpha) => c.WithAlpha((byte)(c.Alpha * alpha));

    public static SKColor Mix(this SKColor a, SKColor b, float t) =>
        new(
            (byte)(a.Red + (b.Red - a.Red) * t),
            (byte)(a.Green + (b.Green - a.Green) * t),
            (byte)(a.Blue + (b.Blue - a.Blue) * t),
            (byte)(a.Alpha + (b.Alpha - a.Alpha) * t)
        );

    sealed class HexColor : JsonConverter<SKColor>
    {
        public override SKColor Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var text = reader.GetString()!;
            // The file has the alpha behind, the parser wants it in front.
            return SKColor.Parse(text.Length == 9 ? "#" + text[7..] + text[1..7] : text);
        }

        public override void Write(Utf8JsonWriter writer, SKColor value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }

    sealed record Tokens(
        float Lean,
        float Tip,
        DialogFrame[] Dialogs,
        Shadow[] Shadows,
        Palette Colors,
        School[] Schools,
        Rarity[] Rarities,
        Position[] Positions
    );

    [JsonSourceGenerationOptions(
        JsonSerializerDefaults.Web,
        Converters = [typeof(HexColor)],
        GenerationMode = JsonSourceGenerationMode.Metadata
    )]
    [JsonSerializable(typeof(Tokens))]
    sealed partial class TokensJson : JsonSerializerContext;
}

public sealed record DialogFrame(string Name, float Width, float Height);

public sealed record Shadow(float Blur, float Down, float Alpha);

public sealed record Palette(
    SKColor Ink,
    SKColor Muted,
    SKColor Line,
    SKColor Mist,
    SKColor Paper,
    SKColor Lemon,
    SKColor LemonEdge,
    SKColor LemonPale,
    SKColor Aqua,
    SKColor AquaDeep,
    SKColor Coral,
    SKColor Good,
    SKColor Off,
    SKColor OffText,
    SKColor Veil
);

/// <summary>A school's colours: main, deep (dark enough under white text), pale and second.</summary>
public sealed record School(int Id, string Name, SKColor Main, SKColor Deep, SKColor Pale, SKColor Second, string Motto);

/// <summary>A rarity. Its colours are those of the sky over the bay, from morning mist to the glowing night sea.</summary>
public sealed record Rarity(string Code, string Name, SKColor[] Foil, SKColor Edge);

public sealed record Position(int Id, string Code, string Name, SKColor Color);
