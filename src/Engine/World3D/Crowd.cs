using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How a spectator moves.</summary>
public enum CrowdMotion
{
    Still,
    Sway,
    Cheer,
}

/// <summary>A person in the <see cref="Crowd"/> above it, at the position of its object. It does nothing in a frame.</summary>
public sealed class Spectator : Component
{
    /// <summary>The column of the crowd's sheet.</summary>
    public int Kind { get; init; }
    public CrowdMotion Motion { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>"_DT", "_Hue", "_Sat" and "_Val": the time offset of the motion and the colour of the clothes.</summary>
    public float TimeOffset { get; set; }
    public float Hue { get; set; }
    public float Saturation { get; set; } = 1;
    public float Value { get; set; } = 1;

    /// <summary>The hue of the megaphone; null if the spectator has none.</summary>
    public float? MegaphoneHue { get; set; }

    // Components beside this one set its looks when they start, in the same frame and before it is drawn.
    protected override void OnStarted() => Object.GetAbove<Crowd>()?.MarkStale();

    protected override void OnDestroyed() => Object.GetAbove<Crowd>()?.MarkStale();
}

/// <summary>
/// Draws all spectators below its object in one call, one small picture each. They hop, sway and change pose in the shader. The sheet has a
/// column for each kind and four rows: two poses, then the megaphone in both. Grey parts are coloured.
/// </summary>
public sealed class Crowd(Surface sheet, int kinds) : Visual, ILateFrame
{
    /// <param name="Colors">Hue, saturation and value for the grey parts, then 1 for a megaphone.</param>
    [StructLayout(LayoutKind.Sequential)]
    record struct Seat(Vector3 Place, float Kind, Vector4 Colors, Vector3 Motion);

    static readonly VertexLayout Layout = new(
        44,
        0,
        new(0, 4, NumberKind.Float, 0),
        new(1, 4, NumberKind.Float, 16),
        new(2, 3, NumberKind.Float, 32)
    )
    {
        IsPerCopy = true,
    };
    static readonly Shader Cheering = new("crowd");
    Mesh? mesh;
    int count;

    /// <summary>How excited the crowd is: 0 sits and watches, 1 jumps.</summary>
    public float Joy { get; set; }

    /// <summary>The colour into which the crowd fades, so that the players stand out; its alpha is the strength.</summary>
    public Color Haze { get; init; }

    internal void MarkStale()
    {
        if (mesh != null)
            App.Current.Drawing.Renderer.Release(mesh);
        Change(ref mesh, null);
    }

    public void LateFrame()
    {
        if (Time.Delta > 0)
            World.MarkChanged();
    }

    protected internal override void Draw(WorldView view)
    {
        if (sheet.Take() is not { } picture)
            return;
        mesh ??= Gather();
        if (count > 0)
            view.Add(
                Phase.Scenery,
                Cheering,
                mesh,
                picture,
                0,
                4,
                count,
                [new(Joy, kinds, 0, 0), new(Haze.R, Haze.G, Haze.B, Haze.A)],
                Transform
            );
    }

    Mesh Gather()
    {
        Seat[] seats = [.. Object.GetAllBelow<Spectator>().SelectMany(PicturesOf)];
        count = seats.Length;
        return App.Current.Drawing.Renderer.CreateMesh(Layout, MemoryMarshal.AsBytes<Seat>(seats), default);
    }

    /// <summary>The pictures of a spectator. A megaphone is a separate one, so that no pixel has to read the sheet twice.</summary>
    IEnumerable<Seat> PicturesOf(Spectator one)
    {
        var seat = new Seat(
            Transform.ToLocal(one.Transform.Position),
            one.Kind,
            new(0.58f + one.Hue, 0.42f * one.Saturation, 0.9f * one.Value, 0),
            new((int)one.Motion, one.Speed, one.TimeOffset)
        );
        if (one.MegaphoneHue is { } hue)
            yield return seat with
            {
                Colors = new(0.12f + hue, 0.7f, 1, 1),
            };
        yield return seat;
    }

    protected override void OnDestroyed()
    {
        sheet.Dispose();
        MarkStale();
    }
}
