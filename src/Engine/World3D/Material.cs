namespace Engine;

/// <summary>Named values and switches of one visual. Properties go by the numbers of <see cref="IdOf"/>.</summary>
public sealed class Material
{
    readonly Dictionary<int, Vector4> values = [];

    /// <summary>Replaces the visual's usual shader.</summary>
    public Shader? Shader { get; set; }
    public HashSet<string> Keywords { get; } = [];

    /// <summary>Rises with each change of a value.</summary>
    public long Version { get; private set; }

    /// <summary>The value of a property; zero if it was never set.</summary>
    public Vector4 this[int property]
    {
        get => values.GetValueOrDefault(property);
        set
        {
            if (this[property] == value)
                return;
            values[property] = value;
            Version++;
            App.Current.Drawing.World.MarkChanged();
        }
    }

    /// <summary>The offset of the visual's picture, as a fraction of its size.</summary>
    public Vector2 MainTextureOffset
    {
        get => this[ShaderHashes.MainTextureOffset].AsVector2();
        set => this[ShaderHashes.MainTextureOffset] = new(value, 0, 0);
    }

    /// <summary>The visible part of the picture; all of it by default.</summary>
    public Vector2 MainTextureScale
    {
        get => values.GetValueOrDefault(ShaderHashes.MainTextureScale, Vector4.One).AsVector2();
        set => this[ShaderHashes.MainTextureScale] = new(value, 0, 0);
    }

    /// <summary>The number of a name, which is the same in every run.</summary>
    public static int IdOf(string name) => (int)name.Aggregate(2166136261, static (hash, letter) => (hash ^ letter) * 16777619);
}

/// <summary>The material properties that the engine's own visuals read.</summary>
public static class ShaderHashes
{
    public static readonly int MainTextureOffset = Material.IdOf("_MainTexOffset");
    public static readonly int MainTextureScale = Material.IdOf("_MainTexScale");

    /// <summary>Three regions of a model at rest, each as middle and radius.</summary>
    public static readonly int VTFTexMain = Material.IdOf("_Tex2Dlod");
    public static readonly int VTFTexL = Material.IdOf("_Tex2DlodL");
    public static readonly int VTFTexR = Material.IdOf("_Tex2DlodR");

    /// <summary>The displacement of each region's centre.</summary>
    public static readonly int VTFPositionMain = Material.IdOf("_VtfOffset");
    public static readonly int VTFPositionL = Material.IdOf("_VtfOffsetL");
    public static readonly int VTFPositionR = Material.IdOf("_VtfOffsetR");

    internal static readonly (int Region, int Offset)[] Displacements =
    [
        (VTFTexMain, VTFPositionMain),
        (VTFTexL, VTFPositionL),
        (VTFTexR, VTFPositionR),
    ];
}
