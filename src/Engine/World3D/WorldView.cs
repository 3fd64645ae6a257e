using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The order in which a view is drawn. Solid objects come first, so that hidden pixels are not drawn; translucent ones come last.
/// </summary>
public enum Phase
{
    Solid,

    /// <summary>The dark outline of solid objects: their back faces, slightly enlarged.</summary>
    Outline,

    /// <summary>Pictures on solid things, such as eyes and numbers.</summary>
    Decal,
    Ground,
    Scenery,

    /// <summary>Blended with the pixels below.</summary>
    Glass,

    /// <summary>Sets the depth of its pixels to the nearest value, which keeps the next phase off them.</summary>
    Mask,

    /// <summary>Blended with the pixels below, except under a mask.</summary>
    Masked,

    /// <summary>Restores the depth of the masked pixels.</summary>
    ClearMask,

    /// <summary>Drawn over everything, regardless of depth.</summary>
    Front,

    /// <summary>Replaces what is there: a pass over a whole picture.</summary>
    Copy,
}

/// <summary>One draw call. Without a mesh the shader calculates the vertices.</summary>
public readonly record struct WorldDraw(
    Shader Shader,
    Mesh? Mesh,
    Texture? Picture,
    int First,
    int Count,
    int Copies,
    int FirstValue,
    int ValueCount,
    Transform? Place
);

/// <summary>What one camera sees in one frame, ready for the renderer. Its lists are kept from frame to frame.</summary>
public sealed class WorldView
{
    static readonly int PhaseCount = Enum.GetValues<Phase>().Length;
    readonly List<WorldDraw>[] draws = [.. Enumerable.Range(0, PhaseCount).Select(static _ => new List<WorldDraw>())];
    readonly List<Vector4> values = [];
    readonly Vector4[] sides = new Vector4[5];

    /// <summary>The matrix from the world to the picture.</summary>
    public Matrix4x4 ToPicture { get; private set; } = Matrix4x4.Identity;
    public Vector3 Eye { get; private set; }
    public Vector3 Ahead { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }

    /// <summary>Half the picture's height at a distance of 1.</summary>
    public float Spread { get; private set; }
    public Light Light { get; private set; } = Light.Studio;
    public Sparks Sparks { get; } = new();
    public Spots Spots { get; } = new();
    public Ribbons Ribbons => field ??= new(this);

    /// <summary>The picture's width divided by its height.</summary>
    public float Aspect => 1 / (Spread * new Vector3(ToPicture.M11, ToPicture.M21, ToPicture.M31).Length());

    /// <summary>True if the ground and scenery have already been drawn.</summary>
    public bool HasGround { get; set; }

    /// <summary>A second picture, for shaders that mix two.</summary>
    public Texture? Soft { get; set; }

    /// <summary>The values for all shaders: the eye and time, directions, line width, light.</summary>
    public Vector4[] Scene { get; } = new Vector4[8];

    public ReadOnlySpan<WorldDraw> In(Phase phase) => CollectionsMarshal.AsSpan(draws[(int)phase]);

    public ReadOnlySpan<Vector4> ValuesOf(in WorldDraw draw) => CollectionsMarshal.AsSpan(values).Slice(draw.FirstValue, draw.ValueCount);

    /// <param name="thinnestLine">The smallest width of outlines, as a fraction of the picture's height.</param>
    internal void Begin(Matrix4x4 place, Matrix4x4 toPicture, float fieldOfView, Light light, float time, float outline, float thinnestLine)
    {
        Clear();
        ToPicture = toPicture;
        Light = light;
        Eye = place.Translation;
        Ahead = Vector3.Normalize(new(place.M31, place.M32, place.M33));
        Up = Vector3.Normalize(new(place.M21, place.M22, place.M23));
        Right = Vector3.Cross(Ahead, Up);
        Spread = MathF.Tan(fieldOfView * MathF.PI / 360);
        FindSides();
        Scene[0] = new(Eye, time);
        Scene[1] = new(Right, outline * MathF.Max(0.0030f, 2 * thinnestLine) * Spread);
        Scene[2] = new(Up, 0);
        var overShoulder = Vector3.Normalize(Vector3.UnitY * 0.6f - Right * 0.56f - Ahead * 0.7f);
        Scene[3] = new(Vector3.Normalize(Vector3.Lerp(Vector3.Normalize(light.Sun), overShoulder, light.Follow)), 0);
        Scene[4] = new(light.SunTint, 0);
        Scene[5] = new(light.ShadeTint, 0);
        Scene[6] = new(light.RimTint, 0);
        Scene[7] = new(light.ShadowTint, 0);
    }

    internal void Clear()
    {
        foreach (var list in draws)
            list.Clear();
        values.Clear();
        HasGround = false;
    }

    void FindSides()
    {
        var m = ToPicture;
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41);
        Vector4 y = new(m.M12, m.M22, m.M32, m.M42);
        Vector4 w = new(m.M14, m.M24, m.M34, m.M44);
        sides[0] = w + x;
        sides[1] = w - x;
        sides[2] = w + y;
        sides[3] = w - y;
        sides[4] = w;
        for (int i = 0; i < sides.Length; i++)
            sides[i] /= new Vector3(sides[i].X, sides[i].Y, sides[i].Z).Length();
    }

    /// <summary>True if any part of a sphere may be in the picture.</summary>
    public bool Sees(Vector3 middle, float radius)
    {
        foreach (var side in sides)
            if (Vector4.Dot(side, new(middle, 1)) < -radius)
                return false;
        return true;
    }

    /// <summary>The fraction of the picture's height that an object of this height takes.</summary>
    public float ShareOf(Vector3 middle, float height) => height / (2 * Spread * MathF.Max(Vector3.Dot(middle - Eye, Ahead), 0.1f));

    /// <param name="place">The object's matrix, for shaders whose vertices are in its own coordinates.</param>
    public void Add(
        Phase phase,
        Shader shader,
        Mesh? mesh,
        Texture? picture,
        int first,
        int count,
        int copies = 1,
        ReadOnlySpan<Vector4> own = default,
        Transform? place = null
    )
    {
        draws[(int)phase].Add(new(shader, mesh, picture, first, count, copies, values.Count, own.Length, place));
        values.AddRange(own);
    }
}

/// <summary>
/// The light of a place. Objects have two colours, one in the light and one in the shade; the tints are multiplied by them.
/// </summary>
public sealed record Light(Vector3 Sun, Vector3 SunTint, Vector3 ShadeTint, Vector3 RimTint)
{
    public static readonly Light Studio = new(new(0.45f, 0.75f, 0.6f), Vector3.One, Vector3.One, new(0.30f, 0.28f, 0.26f));

    /// <summary>How far the sun is moved behind the camera, from 0 to 1, so that nobody is seen against the light.</summary>
    public float Follow { get; init; } = 0.75f;

    /// <summary>The colour of the soft shadows on the ground.</summary>
    public Vector3 ShadowTint { get; init; } = new(0.16f, 0.15f, 0.38f);
}
