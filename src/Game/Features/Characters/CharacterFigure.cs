using QV.Anim2D;

namespace QV.Chara;

/// <summary>What the character screens do with the figure beside their content.</summary>
public static class CharacterFigure
{
    const int DefaultCostumeType = 1;

    /// <summary>The costume row that the character wears; his first one when he has none.</summary>
    public static CostumeAnim2dMaster? WornCostume(int characterId) =>
        CostumeOrFirst(characterId, CharacterBoardProxy.CharacterFindById(characterId)?.Anim2dCostumeId ?? 0);

    public static CostumeAnim2dMaster? CostumeOrFirst(int characterId, int costumeId)
    {
        var costumes = DatabaseManager.Instance.CostumeAnim2dMasterTable;
        return costumes.FindById(costumeId) ?? costumes.Rows.FirstOrDefault(row => row.CharacterId == characterId);
    }

    /// <summary>Places the figure in the area of a page. It reaches the window's lower edge, and takes taps only above the buttons there.</summary>
    public static Anim2DCharacterController StandAt(this Anim2DCharacterController figure, float x) =>
        figure.At(Edge.BottomLeft, x, 96, 600, 672);

    /// <summary>Shows a character in the costume that he wears. One who cannot be loaded is replaced by the first character.</summary>
    public static async Task ShowAnim2D(this Anim2DCharacterController figure, int characterId)
    {
        await figure.ShowOrFirst(characterId, WornCostume(characterId)?.CostumeType ?? DefaultCostumeType);
        figure.SetLipSyncParameter(true);
    }
}
