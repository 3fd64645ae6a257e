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

/// <summary>One input of a shader: where it lies among the bytes of a corner, and whether those are written anew each frame.</summary>
public readonly record struct VertexPart(int Input, int Count, NumberKind Kind, int Offset, bool Moves = false);

/// <summary>How the corners of a mesh lie in memory: a part that stays, and one that may be written each frame.</summary>
public sealed record VertexLayout(int StillSize, int MovingSize, params VertexPart[] Parts)
{
    /// <summary>One entry counts for a whole copy of the shape, not for a corner.</summary>
    public bool IsPerCopy { get; init; }
}

/// <summary>Corners that the renderer keeps for views of the world.</summary>
public sealed class Mesh(int id, VertexLayout layout)
{
    public int Id { get; } = id;
    public VertexLayout Layout { get; } = layout;
    public bool IsReleased { get; set; }
}

/// <summary>
/// How a surface is drawn. Those without a text of their own are part of the renderer, known by name. Flags switch parts
/// of the text on.
/// </summary>
public sealed record Shader(string Name, string Text = "", params string[] Flags);
