namespace Engine;

public enum NumberKind
{
    Float,

    /// <summary>A byte that stands for 0 to 1.</summary>
    Part,

    /// <summary>A byte that stands for -1 to 1.</summary>
    SignedPart,

    /// <summary>Two bytes that stand for 0 to 1.</summary>
    FinePart,
}

/// <summary>One input of a shader: its position among the bytes of a vertex, and whether it is written anew each frame.</summary>
public readonly record struct VertexPart(int Input, int Count, NumberKind Kind, int Offset, bool Moves = false);

/// <summary>The memory layout of a mesh's vertices: a part that stays, and one that may be written each frame.</summary>
public sealed record VertexLayout(int StillSize, int MovingSize, params VertexPart[] Parts)
{
    /// <summary>True if each entry belongs to a whole copy of the shape instead of a vertex.</summary>
    public bool IsPerCopy { get; init; }
}

/// <summary>Vertices that the renderer stores for views of the world.</summary>
public sealed class Mesh(int id, VertexLayout layout)
{
    public int Id { get; } = id;
    public VertexLayout Layout { get; } = layout;
    public bool IsReleased { get; set; }
}

/// <summary>
/// Determines how a surface is drawn. Shaders without a text are built into the renderer and found by name. Flags enable parts of the text.
/// </summary>
public sealed record Shader(string Name, string Text = "", params string[] Flags);
