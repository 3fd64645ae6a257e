namespace Engine;

/// <summary>
/// The parameters that move a drawn figure. Angles are in degrees and look natural up to 18; most others range from 0 to 1.
/// </summary>
public enum FigureParameter
{
    /// <summary>The head turns: right, up, and towards its right shoulder.</summary>
    AngleX,
    AngleY,
    Tilt,

    /// <summary>The trunk sways aside and up, and leans.</summary>
    BodyX,
    BodyY,
    Lean,
    Breath,
    HairX,
    HairY,
    ShutL,
    ShutR,
    EyeSmile,
    Wide,
    LidAngle,
    EyeX,
    EyeY,
    BrowY,
    BrowAngle,
    BrowBend,
    MouthA,
    MouthI,
    MouthU,
    MouthE,
    MouthO,
    Smile,
    Frown,
    Cheek,

    /// <summary>1 by default; 0 hides the glasses.</summary>
    Glasses,

    /// <summary>0 by default; a story can set it to 1.</summary>
    Sunglasses,
    Hairband,
    ArmL,
    ArmR,

    /// <summary>Above 0.5, the raised arm is shown instead of the hanging one, rotated by <see cref="ArmUp"/>.</summary>
    Up,
    ArmUp,

    /// <summary>More arms that work like <see cref="Up"/>: a hand at the chin, on the chest, behind the neck, and an open one.</summary>
    Chin,
    Chest,
    Nape,
    Palm,

    /// <summary>The largest value of the arms above, which is calculated.</summary>
    Gesture,

    /// <summary>The same without the hand at the chin, whose elbow stays on a folded arm: above 0.5, crossed arms come apart.</summary>
    Apart,

    /// <summary>How far mouth and jaw are open, which is calculated from the vowels.</summary>
    Open,
    Jaw,
}

/// <summary>The values of all parameters at one moment.</summary>
public sealed class FigurePose
{
    public const int Count = (int)FigureParameter.Jaw + 1;
    readonly float[] values = new float[Count];

    public FigurePose() => Rest();

    public float this[FigureParameter parameter]
    {
        get => values[(int)parameter];
        set => values[(int)parameter] = value;
    }

    public Span<float> Values => values;

    public void Rest()
    {
        Array.Clear(values);
        this[FigureParameter.Glasses] = 1;
    }

    /// <summary>Updates the calculated values.</summary>
    internal void Derive()
    {
        float a = this[FigureParameter.MouthA];
        float e = this[FigureParameter.MouthE];
        float o = this[FigureParameter.MouthO];
        this[FigureParameter.Open] = Math.Min(1, a + e + o + this[FigureParameter.MouthI] + this[FigureParameter.MouthU]);
        this[FigureParameter.Jaw] = a + 0.7f * o + 0.4f * e;
        float apart = this[FigureParameter.Up];
        for (var arm = FigureParameter.Chest; arm < FigureParameter.Gesture; arm++)
            apart = Math.Max(apart, this[arm]);
        this[FigureParameter.Apart] = apart;
        this[FigureParameter.Gesture] = Math.Max(apart, this[FigureParameter.Chin]);
    }
}
