using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner on its way to the renderer: pixels from the top left, and colours multiplied by their alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Corner
{
    public Vector2 Position;
    public Vector2 Uv;
    public uint Color;
    public uint Outline;
}

public enum Brush
{
    /// <summary>The texture times the colour. A colour whose alpha byte is 0 adds light.</summary>
    Picture,

    /// <summary>
    /// A picture of which each pixel meets one of the window. Nothing is smoothed, which takes software drawing a third of the time.
    /// </summary>
    SharpPicture,

    /// <summary>A glyph in the colour, with its outline in the other.</summary>
    Glyph,

    /// <summary>
    /// A glyph that is neither turned nor stretched: the same as <see cref="SharpPicture"/> for letters. Positions on the texture are
    /// counted in its pixels.
    /// </summary>
    SharpGlyph,

    /// <summary>The colour alone, which software drawing fills several times faster than a picture.</summary>
    Plain,

    /// <summary>A colour that lets nothing through: what it covers need not even be read.</summary>
    Solid,

    /// <summary>The colour, where the texture is darker than a threshold. The outline holds threshold, softness and direction.</summary>
    Threshold,
}

/// <summary>Corners that share one state: one call to the graphics device.</summary>
public readonly record struct DrawCommand(Brush Brush, Texture Texture, Rect? Clip, Texture? Mask, int FirstIndex, int IndexCount)
{
    /// <summary>The matrix of a <see cref="ColorFilter"/>.</summary>
    public Matrix4x4? Filter { get; init; }

    /// <summary>Only the triangles may differ.</summary>
    public bool HasSameState(in DrawCommand other) =>
        Brush == other.Brush && Texture == other.Texture && Mask == other.Mask && Clip == other.Clip && Filter == other.Filter;
}

/// <summary>
/// What a canvas looks like, as triangles. Neighbours that share texture, clip and mask become one command. The list
/// is kept while nothing on its canvas changes.
/// </summary>
public sealed partial class DrawList
{
    static readonly int[] QuadIndices = [0, 1, 2, 0, 2, 3];
    Corner[] corners = new Corner[256];
    int[] indices = new int[384];
    Series<DrawCommand> commands = new();
    int cornerCount;
    int indexCount;

    /// <summary>The size of the picture in pixels, to which positions refer.</summary>
    public (int Width, int Height) Size { get; set; }

    /// <summary>The colour filter of the corners that are added from now on.</summary>
    public Matrix4x4? Filter { get; set; }

    /// <summary>Set by a graphic that fills the whole picture and lets nothing through.</summary>
    public bool IsOpaque { get; set; }
    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, cornerCount);
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);
    public Series<DrawCommand> Commands => commands;

    public void Clear()
    {
        commands.Clear();
        cornerCount = 0;
        indexCount = 0;
        IsOpaque = false;
        hasCovers = false;
    }

    /// <summary>Becomes a list that fills a picture of this size with one texture.</summary>
    public void Cover(Texture texture, (int Width, int Height) size)
    {
        Clear();
        Size = size;
        var corners = Add(Brush.Picture, texture, null, null, 4, QuadIndices);
        for (int i = 0; i < 4; i++)
        {
            var at = new Vector2(i is 1 or 2 ? 1 : 0, i >= 2 ? 1 : 0);
            corners[i] = new()
            {
                Position = at * new Vector2(size.Width, size.Height),
                Uv = at,
                Color = uint.MaxValue,
            };
        }
    }

    /// <summary>Makes room for corners and indices; indices count from the first of the new corners' place.</summary>
    public Span<Corner> Add(Brush brush, Texture texture, Rect? clip, Texture? mask, int newCorners, ReadOnlySpan<int> newIndices)
    {
        if (cornerCount + newCorners > corners.Length)
            Array.Resize(ref corners, Math.Max(corners.Length * 2, cornerCount + newCorners));
        if (indexCount + newIndices.Length > indices.Length)
            Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + newIndices.Length));
        var command = new DrawCommand(brush, texture, clip, mask, indexCount, newIndices.Length) { Filter = Filter };
        if (!beginsCommand && commands.Count > 0 && commands[^1].HasSameState(command))
            commands[^1] = command with { FirstIndex = commands[^1].FirstIndex, IndexCount = commands[^1].IndexCount + newIndices.Length };
        else
            commands.Add(command);
        beginsCommand = false;
        for (int i = 0; i < newIndices.Length; i++)
            indices[indexCount++] = cornerCount + newIndices[i];
        var room = corners.AsSpan(cornerCount, newCorners);
        cornerCount += newCorners;
        return room;
    }
}
