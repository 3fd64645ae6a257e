namespace QV.Anim2D;

/// <summary>The names in story scripts for the moving parts of a drawn figure.</summary>
public static class Anim2DParameters
{
    /// <summary>Names that differ from the figure's. All others are "Param" and the figure's own name.</summary>
    static readonly Dictionary<string, FigureParameter> others = new(StringComparer.OrdinalIgnoreCase)
    {
        ["ParamAngleZ"] = FigureParameter.Tilt,
        ["ParamEyeBallX"] = FigureParameter.EyeX,
        ["ParamEyeBallY"] = FigureParameter.EyeY,
        ["ParamBodyAngleX"] = FigureParameter.BodyX,
        ["ParamBodyAngleY"] = FigureParameter.BodyY,
        ["ParamBodyAngleZ"] = FigureParameter.Lean,
        ["ParamMouthOpenY"] = FigureParameter.MouthA,
        ["Param_sunglasses"] = FigureParameter.Sunglasses,
        [QVConstants.Anim2D.PARAM_HAT] = FigureParameter.Hairband,
    };

    /// <summary>Null for an unknown name.</summary>
    public static FigureParameter? Find(string name)
    {
        const string start = "Param";
        if (others.TryGetValue(name, out var found))
            return found;
        return name.StartsWith(start, StringComparison.Ordinal) && Enum.TryParse(name[start.Length..], ignoreCase: true, out found)
            ? found
            : null;
    }
}
