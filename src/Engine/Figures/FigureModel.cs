using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>The part of the body that a layer moves with.</summary>
public enum FigurePart
{
    Head,
    Body,
    ArmL,
    ArmR,
    ArmUp,
}

/// <summary>Limits the values of a parameter for which a layer is shown.</summary>
public sealed record FigureSpan(FigureParameter Parameter, float From, float To);

/// <summary>The displacement of each grid point (x, y, x, y, …) when a parameter is 1. A second parameter may weaken it.</summary>
public sealed record FigureShift(FigureParameter Parameter, float[] By)
{
    public FigureParameter? Times { get; init; }
}

/// <summary>
/// One picture of a figure: its place on the page and in the figure, the grid that deforms it, and the parameters that move it.
/// </summary>
/// <param name="Box">Left, top, right and bottom in the figure.</param>
/// <param name="Page">Where the picture's top left lies on the page, in pixels.</param>
public sealed record FigureLayer(string Name, FigurePart On, float[] Box, float[] Page, int Columns, int Rows)
{
    /// <summary>How far the layer lies in front of the ears, and how much it follows the curve of the face.</summary>
    public float Depth { get; init; }
    public float Round { get; init; }

    /// <summary>How far the lowest point of hair swings.</summary>
    public float Swing { get; init; }

    /// <summary>
    /// The opacity with which the layer is drawn a second time above everything else, for brows that show through the hair.
    /// </summary>
    public float Ghost { get; init; }

    /// <summary>The parameter that sets the opacity of the layer.</summary>
    public FigureParameter? Fade { get; init; }
    public FigureSpan? Show { get; init; }

    /// <summary>The grid in the picture and at rest, if it is not an even one over the box.</summary>
    public float[]? Drawn { get; init; }
    public float[]? Rest { get; init; }
    public FigureShift[] Shifts { get; init; } = [];

    /// <summary>
    /// The opacity of each row of the grid, which makes it a window with soft edges. The picture behind it does not move with the grid, as
    /// an iris does not move with the lids.
    /// </summary>
    public float[]? Window { get; init; }

    /// <summary>The triangles of the grid that hold nothing and are not drawn: two for each cell, row by row, the upper left one first.</summary>
    public int[]? Blank { get; init; }

    /// <summary>Moves the picture behind its window; each shift has a single point.</summary>
    public FigureShift[] Slides { get; init; } = [];
}

/// <summary>The model of a drawn figure. Its pictures lie on one page. The origin is the pit of the neck, and y points down.</summary>
/// <param name="Scale">Pixels of the page for one unit of the figure, whose head is 270 units high.</param>
/// <param name="Head">The middle between the eyes.</param>
/// <param name="Shoulders">Left x and y, right x and y, as seen.</param>
public sealed record FigureModel(float Scale, float[] Head, float[] Shoulders, float Hips, FigureLayer[] Layers)
{
    /// <summary>The version of the format. Increase it when stored figures must be generated again.</summary>
    public const int Form = 2;

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this, FigureJson.Default.FigureModel);

    /// <summary>Throws <see cref="JsonException"/> when the bytes are not a valid figure.</summary>
    public static FigureModel Read(ReadOnlySpan<byte> bytes)
    {
        var model = JsonSerializer.Deserialize(bytes, FigureJson.Default.FigureModel) ?? throw new JsonException("The figure is empty");
        foreach (var layer in model.Layers)
            Check(layer);
        return model;
    }

    /// <summary>Rejects damaged layers here, because the points are later read without further checks.</summary>
    static void Check(FigureLayer layer)
    {
        int numbers = (layer.Columns + 1) * (layer.Rows + 1) * 2;
        bool fits =
            layer is { Columns: > 0, Rows: > 0, Box.Length: 4, Page.Length: 2 }
            && (layer.Drawn?.Length ?? numbers) == numbers
            && (layer.Rest?.Length ?? numbers) == numbers
            && (layer.Window?.Length ?? layer.Rows + 1) == layer.Rows + 1
            && layer.Shifts.All(shift => shift.By.Length == numbers)
            && layer.Slides.All(static slide => slide.By.Length == 2);
        if (!fits)
            throw new JsonException($"The layer '{layer.Name}' is damaged");
    }
}

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
    UseStringEnumConverter = true
)]
[JsonSerializable(typeof(FigureModel))]
sealed partial class FigureJson : JsonSerializerContext;
