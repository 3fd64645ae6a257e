using Art.Interface;
using SkiaSharp;
using static QV.QVConstants.Practice;

namespace QV.Practice;

/// <summary>A face for each rank of motivation, from gloomy to beaming.</summary>
public static class MotivationIcons
{
    /// <summary>By the result that the rank stands for; eyes and mouth in a square of 48.</summary>
    static readonly (string Color, string Lines)[] Faces =
    [
        ("#8FA6D8", "M14 20L20 22M34 20L28 22M17 34Q24 28 31 34"),
        ("#8FD694", "M17 18V22M31 18V22M17 31Q24 34 31 31"),
        ("#FFD23F", "M17 17V22M31 17V22M15 29Q24 38 33 29"),
        ("#FF8A5C", "M13 21Q17 14 21 21M27 21Q31 14 35 21M15 28H33Q24 43 15 28Z"),
    ];

    /// <summary>Null for a motivation that lies in no rank.</summary>
    public static Sprite? Of(int motivation) =>
        DatabaseManager.Instance.MotivationRank(motivation) is { } rank
            ? Of(PracticeDefine.GetUseArtMotivationByMotivationId(rank.Id))
            : null;

    public static Sprite Of(ResultType result) =>
        Parts.Whole(
            $"motivation {result}",
            (pen, r) =>
                pen.At(
                    r.Left,
                    r.Top,
                    r.Width / 48,
                    () =>
                    {
                        using SKPath rim = Shape.Circle(24, 24, 24);
                        using SKPath disc = Shape.Circle(24, 24, 21);
                        using SKPath lines = Shape.Svg(Faces[(int)result].Lines);
                        pen.Fill(rim, Look.Colors.Paper);
                        pen.Fill(disc, SKColor.Parse(Faces[(int)result].Color));
                        pen.Line(lines, Look.Colors.Ink, 3);
                    }
                ),
            new(48)
        );
}
