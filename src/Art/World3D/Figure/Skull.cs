using Art.People;

namespace Art.World3D;

/// <summary>
/// The shape of one head and neck. From the front it has the outline of the drawn face. Its coordinates are the drawing's: the origin lies
/// between the eyes, y points down, and z to the front.
/// </summary>
public sealed class Skull
{
    /// <summary>One unit of the drawing in metres.</summary>
    const float Unit = 0.00098f;

    /// <summary>The height of the eyes, for a head at rest.</summary>
    const float EyeLine = 1.580f;

    /// <summary>The height at which the face begins, below the brow.</summary>
    const float Top = -60;

    /// <summary>How far the face reaches to the front, at even steps from <see cref="Top"/> to the chin.</summary>
    static readonly float[] Front = [89, 92, 89, 88, 84, 79, 70];

    /// <summary>The depth at which the face is widest, at the same steps.</summary>
    static readonly float[] Widest = [-10, -10, -8, -2, 8, 26, 48];

    /// <summary>The depth at which the face ends at the back, at the same steps.</summary>
    static readonly float[] Behind = [-80, -70, -48, -28, -10, 16, 40];

    const int Steps = 96;

    static readonly Field Neck = Clay.Loft(
        new(0, 1.34f, -0.026f),
        new(0, 1.56f, -0.012f),
        0.1f,
        0.01f,
        new(0, 0.062f, 0.050f, 0.060f),
        new(0.06f, 0.049f, 0.043f, 0.050f),
        new(0.11f, 0.0425f, 0.039f, 0.045f),
        new(0.20f, 0.041f, 0.037f, 0.045f)
    );

    static readonly Field Hollow = Clay.Mirror(Clay.Egg(new(98, 8, -8), new(8, 18, 10)));

    readonly float[] widths = new float[Steps + 2];
    readonly float chin;

    public Skull(Traits look)
    {
        chin = look.Chin;
        var jaw = Curve.Trace(
            [
                .. Curve
                    .Points(Traits.Drawings["jaws"][look.Jaw][1])
                    .Select(q => (new SKPoint(q.P.X, q.P.Y * (q.P.Y > 0 ? look.Length : 1)), q.Corner)),
            ],
            false
        );
        for (int i = 0, k = 0; i < widths.Length; i++)
        {
            float y = Top + (chin - Top) * i / Steps;
            while (k < jaw.Length - 2 && jaw[k + 1].Y < y)
                k++;
            float t = Math.Clamp((y - jaw[k].Y) / MathF.Max(jaw[k + 1].Y - jaw[k].Y, 0.01f), 0, 1);
            // A chin that ends in a point would look pinched from below.
            widths[i] = MathF.Max(jaw[k].X + (jaw[k + 1].X - jaw[k].X) * t, 12);
        }
        var nose = Sources.Numbers(Traits.Drawings["noses"][look.Nose][1]);
        Field skull = Clay.Egg(new(0, -48, -12), new(83, 87, 92));
        Field bridge = Clay.Join(
            3,
            Clay.Cone(new(0, MathF.Min(nose[0], nose[1] - 18) - 4, 83), new(0, nose[1] - 1, 88 + 6 * nose[2]), 5, 2.6f),
            Clay.Cone(new(0, nose[1] - 1, 88 + 6 * nose[2]), new(0, nose[1] + 12, 80), 2.6f, 5)
        );
        Field ear = Clay.Mirror(Clay.Cut(Clay.Egg(new(86, 13, -13), new(9, 27, 17)), Hollow, 3));
        // Lips and chin show when the head is seen from the side.
        Field lips = Clay.Join(
            7,
            Clay.Egg(new(0, look.MouthHeight - 3, 78), new(15, 6, 9)),
            Clay.Egg(new(0, look.MouthHeight + 5, 77), new(11, 5, 8)),
            Clay.Egg(new(0, chin - 10, 68), new(15, 10, 13))
        );
        Field head = p =>
            Clay.SoftMin(Clay.SoftMin(Clay.SoftMin(Clay.SoftMin(skull(p), Face(p), 22), lips(p), 7), bridge(p), 12), ear(p), 6);
        Shape = p => Clay.SoftMin(head(Drawn(p)) * Unit, Neck(p), 0.012f);
    }

    public Field Shape { get; }

    /// <summary>The distance of a point of the drawing from the skin; positive outside.</summary>
    public float Distance(Vector3 drawn) => Shape(Place(drawn.X, drawn.Y, drawn.Z)) / Unit;

    /// <summary>Converts a point of the drawing to the head at rest.</summary>
    public static Vector3 Place(float x, float y, float z) => new(x * Unit, EyeLine - y * Unit, z * Unit);

    public static Vector3 Drawn(Vector3 p) => new(p.X / Unit, (EyeLine - p.Y) / Unit, p.Z / Unit);

    /// <summary>0 on the neck, 1 on the head.</summary>
    public static float HeadShare(Vector3 p) => Clay.Smooth((Neck(p) - 0.001f) / 0.009f);

    /// <summary>
    /// Negative in the shadow of the chin, under the jaw and on the neck. It is visible at every distance and never flickers.
    /// </summary>
    public float Shadow(Vector3 place)
    {
        var p = Drawn(place);
        float underside = MathF.Max(52 - p.Y, p.Z + 3 - Curve.Through(Widest, (p.Y - Top) / (chin - Top)));
        float neck = Neck(place) / Unit - 5;
        float end = chin + 32 - MathF.Abs(p.X) * 0.3f - MathF.Max(0, 20 - p.Z) * 1.1f;
        return MathF.Max(MathF.Min(underside, neck), p.Y - end);
    }

    /// <summary>Negative in the hollow of an ear.</summary>
    public static float Ear(Vector3 place) => Hollow(Drawn(place));

    float Face(Vector3 p)
    {
        float at = Math.Clamp((p.Y - Top) / (chin - Top), 0, 1);
        float step = at * Steps;
        float wide = widths[(int)step] + (widths[(int)step + 1] - widths[(int)step]) * (step - (int)step);
        float middle = Curve.Through(Widest, at);
        float deep = p.Z > middle ? Curve.Through(Front, at) - middle : middle - Curve.Through(Behind, at);
        float x = p.X / wide;
        float z = (p.Z - middle) / deep;
        float round = MathF.Sqrt(x * x + z * z);
        float square = MathF.Sqrt(MathF.Sqrt(x * x * x * x + z * z * z * z));
        // Squarer than an ellipse: a drawn face is flat, and shows both eyes when it turns.
        float body = (round + (square - round) * 0.55f - 1) * MathF.Min(wide, deep);
        return Clay.SoftMax(body, MathF.Max(Top - p.Y, p.Y - chin), 5);
    }
}
