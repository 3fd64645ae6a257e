/*
 * Turns a direction word, or the places of two characters, into target head angles, which
 * Anim2dCharacterPresenter blends towards from the present ones.
 */
namespace QV.ADV;

/// <summary>The angles of a head that looks somewhere.</summary>
public static class Anim2dLookAtGenerator
{
    const float LookAtMaxValue = 15;

    /// <summary>An unknown direction centres only the horizontal angle.</summary>
    public static (FigureParameter Parameter, float Value)[] GetLookAtParameter(string lookAtType) =>
        lookAtType switch
        {
            "" => [],
            "left" => [(FigureParameter.AngleX, -LookAtMaxValue)],
            "right" => [(FigureParameter.AngleX, LookAtMaxValue)],
            "up" => [(FigureParameter.AngleY, LookAtMaxValue)],
            "down" => [(FigureParameter.AngleY, -LookAtMaxValue)],
            "neutral" => [(FigureParameter.AngleX, 0), (FigureParameter.AngleY, 0)],
            _ => [(FigureParameter.AngleX, 0)],
        };

    /// <summary>
    /// Only the horizontal side counts, not distance or height: a target at X 2 seen from X 5 gives
    /// -15, while equal X counts as right.
    /// </summary>
    public static (FigureParameter Parameter, float Value)[] GetLookAtCharaIdParameter(A2DModelCore core, A2DModelCore target) =>
        target == core ? [(FigureParameter.AngleX, 0)] : GetLookAtParameter(target.Position.X < core.Position.X ? "left" : "right");
}
