namespace QV.Chara;

/// <summary>For tools: the rules for the names of costume assets. Fields that end in P are the positions of parts between "_".</summary>
public sealed record CharaCosData
{
    public IReadOnlyList<string> SkinTexs { get; init; } = [];
    public IReadOnlyList<string> SkinNormals { get; init; } = [];
    public string MeshPath { get; init; } = "";
    public int SkinColorCodeP { get; init; }
    public int SizeCodeP { get; init; }
    public int ShapeCodeP { get; init; }
    public int PositionCodeP { get; init; }
    public int CosColorCodeP { get; init; }
    public int CharaIdP { get; init; }

    /// <summary>Rules for <see cref="NameByRule"/>.</summary>
    public string OtherMeshRule { get; init; } = "";
    public string CosMeshRule { get; init; } = "";
    public string NumMeshRule { get; init; } = "";
    public string SkinMeshRule { get; init; } = "";

    static Log Log => App.Current.Log;

    public static string? GetTextAt(string text, int p)
    {
        string? part = text.Split('_').ElementAtOrDefault(p);
        if (part == null)
            Log.Info("name is unavailable");
        return part;
    }

    /// <summary>Creates a name from a code such as "x1+2+0". Digits stand for parts of the old name; longer words are copied.</summary>
    public static string NameByRule(string oldName, string code)
    {
        string[] parts = oldName.Trim().Split('_');
        string Word(string word)
        {
            if (word is not [>= '0' and <= '9' and var digit])
                return word.Length > 1 ? word : "";
            if (digit - '0' < parts.Length)
                return parts[digit - '0'];
            Log.Info("Wrong Code");
            return "";
        }
        return string.Join('_', code.Trim().Split('+').Select(Word));
    }

    public string GetOtherMeshName(string templateName) => MeshPath + NameByRule(templateName, OtherMeshRule);

    public string GetCosMeshName(string templateName) => MeshPath + NameByRule(templateName, CosMeshRule);

    public string GetNumMeshName(string templateName) => MeshPath + NameByRule(templateName, NumMeshRule);

    public string GetSkinMeshName(string templateName) => MeshPath + NameByRule(templateName, SkinMeshRule);

    public string? GetSizeCode(string templateName) => GetTextAt(templateName, SizeCodeP);

    public string? GetShapeCode(string templateName) => GetTextAt(templateName, ShapeCodeP);

    public string? GetPositionCode(string templateName) => GetTextAt(templateName, PositionCodeP);

    public string? GetCosColorCode(string mtlName) => GetTextAt(mtlName, CosColorCodeP);

    public string? GetCharaId(string texName) => GetTextAt(texName, CharaIdP);

    public static string GetCosColorShortCode(string code) => code[..Math.Min(2, code.Length)];

    public List<string> GetSkinColors(string sizeCode) =>
        [.. SkinTexs.Where(name => GetSizeCode(name) == sizeCode).Select(name => GetTextAt(name, SkinColorCodeP)).OfType<string>()];

    /// <summary>Writes the names of the skin's two textures into a set of properties.</summary>
    public void SetTextureOn(string sizeCode, string colorCode, IDictionary<string, string?> block)
    {
        block["_MainTex"] = SkinTexs.First(name => name.Contains($"{sizeCode}_{colorCode}"));
        block["_BumpMap"] = SkinNormals.FirstOrDefault(name => name.Contains(sizeCode));
    }

    /// <summary>Replaces a colour that does not exist in this size by the size's first one.</summary>
    public void CheckSkinColorCode(string sizeCode, ref string skinColorCode)
    {
        var colors = GetSkinColors(sizeCode);
        if (colors.Count == 0)
            Log.Error("Lose tex for size " + sizeCode);
        else if (!SkinNormals.Any(name => GetSizeCode(name) == sizeCode))
            Log.Error("Lose normal for size " + sizeCode);
        else if (!colors.Contains(skinColorCode))
        {
            Log.Warn($"{sizeCode} has no {skinColorCode} color's texture,return a default tex {colors[0]}");
            skinColorCode = colors[0];
        }
    }
}
