/*
 * Derives a family of easing curves from a few private shapes, each written only in its In form.
 * Out and Both build the other two variants from that shape, so editing one shape changes all
 * three. KeyClip collects the public static fields by reflection and looks them up by field name
 * in clip texts, so renaming one breaks texts that use it, and a public static field of another
 * type would fail the cast there.
 */
namespace Engine;

/// <summary>How a motion accelerates and slows down: a curve from 0 to 1. The default starts fast and ends slowly.</summary>
public readonly struct Ease(Func<float, float> curve)
{
    const float Over = 1.70158f;
    readonly Func<float, float>? curve = curve;

    /// <summary>
    /// The curve is null in default(Ease), which skips the constructor; that case matches OutQuad,
    /// so 0.5 gives 0.75.
    /// </summary>
    public float At(float t) => curve == null ? 1 - (1 - t) * (1 - t) : curve(t);

    public static implicit operator Ease(Func<float, float> curve) => new(curve);

    /// <summary>
    /// Runs the curve backwards and upside down: Quad at 0.25 becomes 1 - 0.75² = 0.4375.
    /// </summary>
    static Ease Out(Func<float, float> curve) => new(t => 1 - curve(1 - t));

    /// <summary>
    /// Squeezes the curve into the first half and its mirror image into the second: Quad gives
    /// 0.125 at 0.25 and 0.875 at 0.75.
    /// </summary>
    static Ease Both(Func<float, float> curve) => new(t => t < 0.5f ? curve(t * 2) / 2 : 1 - curve(2 - t * 2) / 2);

    static float Power(float t, int n) => MathF.Pow(t, n);

    static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    static float Quad(float t) => t * t;

    static float Cubic(float t) => t * t * t;

    static float Quart(float t) => Power(t, 4);

    static float Quint(float t) => Power(t, 5);

    /// <summary>
    /// The power alone would give about 0.001 at 0, so the start is set to exactly 0.
    /// </summary>
    static float Expo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    /// <summary>
    /// Max keeps the root from becoming NaN when t goes beyond 1.
    /// </summary>
    static float Circ(float t) => 1 - MathF.Sqrt(Math.Max(1 - t * t, 0));

    /// <summary>
    /// Falls below 0 before it rises, to about -0.088 at 0.5, so users must bear values outside 0
    /// to 1.
    /// </summary>
    static float Back(float t) => t * t * ((Over + 1) * t - Over);

    static float Elastic(float t) => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f);

    /// <summary>
    /// Mirrors t and the result around four parabolas that each touch 1 where they meet, so
    /// Out(Bounce) gives back the plain parabolas.
    /// </summary>
    static float Bounce(float t)
    {
        t = 1 - t;
        const float n = 7.5625f;
        const float d = 2.75f;
        float up =
            t < 1 / d ? n * t * t
            : t < 2 / d ? n * (t - 1.5f / d) * (t - 1.5f / d) + 0.75f
            : t < 2.5f / d ? n * (t - 2.25f / d) * (t - 2.25f / d) + 0.9375f
            : n * (t - 2.625f / d) * (t - 2.625f / d) + 0.984375f;
        return 1 - up;
    }

    public static readonly Ease Linear = new(static t => t);
    public static readonly Ease InSine = new(Sine);
    public static readonly Ease OutSine = Out(Sine);
    public static readonly Ease InOutSine = Both(Sine);
    public static readonly Ease InQuad = new(Quad);
    public static readonly Ease OutQuad = Out(Quad);
    public static readonly Ease InOutQuad = Both(Quad);
    public static readonly Ease InCubic = new(Cubic);
    public static readonly Ease OutCubic = Out(Cubic);
    public static readonly Ease InOutCubic = Both(Cubic);
    public static readonly Ease InQuart = new(Quart);
    public static readonly Ease OutQuart = Out(Quart);
    public static readonly Ease InOutQuart = Both(Quart);
    public static readonly Ease InQuint = new(Quint);
    public static readonly Ease OutQuint = Out(Quint);
    public static readonly Ease InOutQuint = Both(Quint);
    public static readonly Ease InExpo = new(Expo);
    public static readonly Ease OutExpo = Out(Expo);
    public static readonly Ease InOutExpo = Both(Expo);
    public static readonly Ease InCirc = new(Circ);
    public static readonly Ease OutCirc = Out(Circ);
    public static readonly Ease InOutCirc = Both(Circ);
    public static readonly Ease InBack = new(Back);
    public static readonly Ease OutBack = Out(Back);
    public static readonly Ease InOutBack = Both(Back);
    public static readonly Ease InElastic = new(Elastic);
    public static readonly Ease OutElastic = Out(Elastic);
    public static readonly Ease InOutElastic = Both(Elastic);
    public static readonly Ease InBounce = new(Bounce);
    public static readonly Ease OutBounce = Out(Bounce);
    public static readonly Ease InOutBounce = Both(Bounce);
}
