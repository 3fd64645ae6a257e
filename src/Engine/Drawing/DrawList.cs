using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex for the renderer: position in pixels from the top left, colours multiplied by their alpha.</summary>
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
    /// A picture whose pixels match those of the window. It is not smoothed, which takes software drawing a third of the time.
    /// </summary>
    SharpPicture,

    /// <summary>A glyph in the main colour with an outline in the second one.</summary>
    Glyph,

    /// <summary>
    /// A glyph that is neither rotated nor scaled, drawn without smoothing like <see cref="SharpPicture"/>. Texture positions are in
    /// pixels.
    /// </summary>
    SharpGlyph,

    /// <summary>The colour without a texture. Software drawing fills it several times faster than a picture.</summary>
    Plain,

    /// <summary>An opaque colour without a texture. It is drawn without blending, so the pixels below need not be read.</summary>
    Solid,

    /// <summary>
    /// The colour, where the texture is darker than a threshold. The outline colour has threshold, softness and direction.
    /// </summary>
    Threshold,
}

/// <summary>Triangles that share one state, drawn in one call.</summary>
public readonly record struct DrawCommand(Brush Brush, Texture Texture, Rect? Clip, Texture? Mask, int FirstIndex, int IndexCount)
{
    /// <summary>The matrix of a <see cref="ColorFilter"/>.</summary>
    public Matrix4x4? Filter { get; init; }

    /// <summary>True if the commands differ only in their triangles.</summary>
    public bool HasSameState(in DrawCommand other) =>
        Brush == other.Brush && Texture == other.Texture && Mask == other.Mask && Clip == other.Clip && Filter == other.Filter;
}

/// <summary>
/// The picture of a canvas as triangles. Consecutive triangles with the same texture, clip and mask form one command. The list is reused
/// while the canvas does not change.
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

    /// <summary>True if a graphic fills the whole picture and is opaque.</summary>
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

    /// <summary>Replaces the list by one texture that fills a picture of this size.</summary>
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

    /// <summary>
    /// Adds a number of corners, which the caller fills, and their indices. Indices are relative to the first new corner.
    /// </summary>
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
