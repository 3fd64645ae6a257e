namespace QV.Chara;

/// <summary>The weights, in percent, of the shapes of one part of a head. <see cref="FaceView"/> chooses the pictures that show them.</summary>
public sealed class FaceShapes(string name, IEnumerable<string> shapes)
{
    readonly string[] names = [.. shapes];

    public string Name => name;
    public float[] Weights => field ??= new float[names.Length];

    /// <summary>The strength of the blush, from 0 to 1.</summary>
    public float CheekWeight { get; set; }

    /// <summary>The weight of a shape; 0 for an unknown name.</summary>
    public float this[string shape] => IndexOf(shape) is >= 0 and var index ? Weights[index] : 0;

    public int IndexOf(string shape) => Array.IndexOf(names, shape);
}
