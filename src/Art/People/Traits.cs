using Engine;

namespace Art.People;

/// <summary>The facial features of a person. Jaws, eyes, brows, noses and lips are named drawings of faces.txt.</summary>
public sealed record Traits(string Jaw, string Eye, string Brow, string Nose, string Lips)
{
    /// <summary>The vertical scale of the face below the eyes; 1 leaves it as drawn.</summary>
    public float Length { get; private init; }
    public float EyeSize { get; private init; }

    /// <summary>The height of the eye in relation to its width.</summary>
    public float EyeOpen { get; private init; }

    /// <summary>Degrees by which the outer corner rises.</summary>
    public float EyeTilt { get; private init; }
    public float Iris { get; private init; }

    /// <summary>The distance from the middle of the face to the middle of an eye.</summary>
    public float EyeApart { get; private init; }

    /// <summary>The thickness of the upper lashes; 1 leaves them as drawn.</summary>
    public float LashWeight { get; private init; }
    public float BrowTilt { get; private init; }
    public float BrowWeight { get; private init; }
    public float BrowRise { get; private init; }
    public float MouthWidth { get; private init; }

    /// <summary>How far the corners of the resting mouth rise, and how much higher the right one is.</summary>
    public float MouthCurve { get; private init; }
    public float MouthSlant { get; private init; }

    /// <summary>How far the chin, the middle of the mouth and that of the brows lie below the eyes.</summary>
    public float Chin => Curve.Points(Drawings["jaws"][Jaw][1])[^1].P.Y * Length;
    public float MouthHeight => Chin * 0.645f;
    public float BrowHeight => Sources.Numbers(Drawings["eyes"][Eye][1])[3] * EyeSize * EyeOpen - 20 - BrowRise;

    internal static readonly Dictionary<string, Dictionary<string, string[]>> Drawings = Sources
        .Sections("faces")
        .ToDictionary(static kind => kind.Key, static kind => kind.Value.ToDictionary(static row => row[0]));

    /// <summary>
    /// Reads the cells "jaw length nose", "shape size openness tilt iris apart lash", "shape tilt weight rise" and "lips width curve slant".
    /// </summary>
    internal static Traits Read(string face, string eye, string brow, string mouth)
    {
        static float At(string cell, int word) => SectionText.Number(cell.Split(' ')[word]);
        return new(face.Split(' ')[0], eye.Split(' ')[0], brow.Split(' ')[0], face.Split(' ')[2], mouth.Split(' ')[0])
        {
            Length = At(face, 1),
            EyeSize = At(eye, 1),
            EyeOpen = At(eye, 2),
            EyeTilt = At(eye, 3),
            Iris = At(eye, 4),
            EyeApart = At(eye, 5),
            LashWeight = At(eye, 6),
            BrowTilt = At(brow, 1),
            BrowWeight = At(brow, 2),
            BrowRise = At(brow, 3),
            MouthWidth = At(mouth, 1),
            MouthCurve = At(mouth, 2),
            MouthSlant = At(mouth, 3),
        };
    }
}
