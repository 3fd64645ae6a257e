namespace QV.Chara;

/// <param name="CutType">Special and signature techniques number their kinds differently.</param>
public sealed record TechniqueItemData(int CutType, bool IsSpecial, string TechniqueName, string TechniqueDescription, bool IsMaster);

public static class TechniqueListModel
{
    /// <summary>The special techniques that the character has mastered. One without a growth board has none.</summary>
    public static IEnumerable<TechniqueItemData> GetTechniqueItemData(int characterId)
    {
        var tables = DatabaseManager.Instance;
        if (
            tables.CharacterMasterTable.FindById(characterId) is not { } character
            || tables.CharacterBoardMasterTable.Rows.All(board => board.GroupId != character.BoardGroupId)
        )
            return [];
        return from technique in tables.TechniqueSpecialMasterTable.FindByCharacterId(characterId)
            where ProxyBase.Data!.TechniqueSpecial.Values.Any(own => own.TechniqueSpecialId == technique.Id && own.VO.is_active == 1)
            orderby technique.Id
            select new TechniqueItemData(technique.CutType, true, technique.Name, technique.Description, true);
    }

    /// <summary>The player's rarest card of the character.</summary>
    public static UCardDO? BestCard(int characterId) =>
        ProxyBase.Data!.Card.Values.Where(card => card.MstCard?.CharacterId == characterId).MaxBy(static card => card.MstCard!.Rarity);
}
