namespace QV.ADV;

/// <summary>The figures and motions of the first twelve characters by their names in scripts, for tools. Empty for unknown names.</summary>
public static class AdvAnim2DCharacterConfig
{
    const int LastCharacter = 12;

    public static string GetPreafaPath(string key) => Find(key) is { } id ? AssetDataLoad.FormatAnim2dPath(id, 1) : "";

    /// <summary>Returns only the folder if the character does not have the motion.</summary>
    public static string GetMotionPath(string key, string motionName)
    {
        if (Find(key) is not { } id)
            return "";
        var motions = DatabaseManager.Instance.CAnim2dCharacterMotionMasterTable.FindByCharacterId(id);
        return string.Format(QVConstants.ADV.Anim2DCharacterMotionPath, $"{id:D4}", "001")
            + motions.FirstOrDefault(motion => motion.Name == motionName)?.AnimationPath;
    }

    static int? Find(string key) => Anim2dCharacterModel.GetCharaMasterId(key) is >= 1 and <= LastCharacter and var id ? id : null;
}
