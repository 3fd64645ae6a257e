using Art.World3D;
using QV.CutScene;

namespace QV.Chara;

/// <summary>A mix of the five expressions, and the pictures for it.</summary>
public sealed record FaceLook(string Name, FaceExpressionSettingData Weights, Eye Eye, Brow Brow, Mouth Mouth)
{
    public bool Winks => Weights.EyeClosure.Left > Weights.EyeClosure.Right;
}

/// <summary>
/// The faces that can be shown. A mix of expressions gets the pictures of the most similar one, and <see cref="FaceView"/> fades between
/// them.
/// </summary>
public static class Faces
{
    static readonly FaceLook[] Looks =
    [
        new("calm", new(), Eye.Open, Brow.Calm, Mouth.Calm),
        new("smile", new(Smile: 0.9f), Eye.Open, Brow.Up, Mouth.Smile),
        new("happy", new(Happy: 1), Eye.Joy, Brow.Up, Mouth.Laugh),
        new("grin", new(Smile: 0.6f, Happy: 0.5f), Eye.Open, Brow.Up, Mouth.Laugh),
        new("sad", new(Sad: 1), Eye.Half, Brow.Sad, Mouth.Sad),
        new("shy", new(Smile: 0.3f, Sad: 0.4f), Eye.Open, Brow.Sad, Mouth.Smile),
        new("firm", new(Seriously: 1), Eye.Sharp, Brow.Firm, Mouth.Calm),
        new("sly", new(Smile: 0.4f, Seriously: 0.5f), Eye.Sharp, Brow.Firm, Mouth.Smile),
        new("grit", new(Sad: 0.4f, Seriously: 1), Eye.Sharp, Brow.Firm, Mouth.Grit),
        new("shout", new(Happy: 0.5f, Seriously: 1), Eye.Open, Brow.Firm, Mouth.A),
        new("shock", new(Sad: 0.6f, Special: 1), Eye.Wide, Brow.Sad, Mouth.O),
        new("surprised", new(Special: 1), Eye.Wide, Brow.Up, Mouth.O),
        new("wink", new(Smile: 0.7f, Special: 1) { EyeClosure = (0, 1) }, Eye.Open, Brow.Up, Mouth.Smile),
        new("shut", new() { EyeClosure = (1, 1) }, Eye.Open, Brow.Calm, Mouth.Calm),
    ];

    public static IReadOnlyList<FaceLook> All => Looks;

    /// <summary>The weights of a face by its name. An unknown name is logged once and gives the calm face.</summary>
    public static FaceExpressionSettingData Of(string name)
    {
        foreach (var look in Looks)
            if (look.Name == name)
                return look.Weights;
        App.Current.Log.WarnOnce($"There is no face '{name}'");
        return Looks[0].Weights;
    }

    /// <param name="weights">The weights from <see cref="ExpressionType.Smile"/> to <see cref="ExpressionType.Special"/>.</param>
    public static FaceLook Nearest(ReadOnlySpan<float> weights)
    {
        var nearest = Looks[0];
        float least = float.MaxValue;
        foreach (var look in Looks)
        {
            float distance = 0;
            for (int i = 0; i < weights.Length; i++)
                distance += MathF.Pow(weights[i] - look.Weights.GetWeight(ExpressionType.Smile + i), 2);
            if (distance < least)
            {
                nearest = look;
                least = distance;
            }
        }
        return nearest;
    }
}
