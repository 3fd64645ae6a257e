namespace QV.Chara;

public enum HeighAdjustType
{
    None,
    One,
    Two,
    Three,
    Four,
}

/// <summary>The naming rules of heads and bodies.</summary>
public static class CharaUtils
{
    public static readonly IReadOnlyList<string> eyeBlinkPrefix = ["_R", "_L"];
    static readonly string[] ExpressionNames = ["01_normal", "02_smile", "03_happy", "04_sad", "05_seriously", "50_special"];

    public static T[] EnumValues<T>()
        where T : struct, Enum => Enum.GetValues<T>();

    public static string GetExpressionNameByType(ExpressionType type) => ExpressionNames.ElementAtOrDefault((int)type) ?? "";

    public static string? GetBlendShapeName(ExpressionType type, string prefix) =>
        GetExpressionNameByType(type) is { Length: > 0 } name ? $"{prefix}face_{name[..2]}_01{name[2..]}" : null;

    /// <summary>True if the shape is one of the eyes that the expression itself defines.</summary>
    public static bool IsUniqueEyeBlinkBlendShape(ExpressionType type, string blendShapeName) =>
        eyeBlinkPrefix.Any(side => blendShapeName.Contains(GetExpressionNameByType(type) + side));

    /// <summary>True if the expression smiles, and therefore speaks with the smiling mouth.</summary>
    public static bool IsBringUpLipExpression(ExpressionType type) =>
        type is ExpressionType.Smile or ExpressionType.Happy or ExpressionType.Special;

    public static HeighAdjustType ConvertHeightAdjustType(string inName) =>
        inName.Replace("qv_cos_", "") is [>= '1' and <= '4' and var digit, ..] ? (HeighAdjustType)(digit - '0') : HeighAdjustType.None;
}
