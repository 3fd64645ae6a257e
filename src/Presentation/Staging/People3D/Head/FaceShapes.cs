namespace QV.Chara;

/// <summary>The weights of named shapes of one part of a head, in percent. <see cref="FaceView"/> turns them into pictures.</summary>
public sealed class FaceShapes(string name, IEnumerable<string> shapes)
{
    readonly string[] names = [.. shapes];

    public string Name => name;
    public float[] Weights => field ??= new float[names.Length];

    /// <summary>The blush, from 0 to 1.</summary>
    public float CheekWeight { get; set; }

    /// <summary>The weight of a shape; 0 when there is none of this name.</summary>
    public float this[string shape] => IndexOf(shape) is >= 0 and var index ? Weights[index] : 0;

    public int IndexOf(string shape) => Array.IndexOf(names, shape);
}
