using QV.CutScene;

namespace QV.MatchResult;

/// <summary>Chooses the members of a group's high touch and their positions.</summary>
public static class HighTouchGroup
{
    const float ReliabilityWeight = 0.45f;
    const float Spacing = 0.6f;

    /// <summary>A teammate joins if a random number from 0 to 99 is not higher than this.</summary>
    public static int Threshold(int appearanceRate, int reliability, int max) =>
        appearanceRate + (int)(reliability / (float)Math.Max(max, 1) * 100 * ReliabilityWeight);

    /// <summary>The cheered member or, without one, the captain, and then the teammates who are drawn.</summary>
    public static List<HighTouchCutMember> LotteryHighTouch(
        IMasterTables tables,
        UserGetDO data,
        IReadOnlyList<ICutSceneMember> starters,
        ICutSceneMember? cheered,
        Random dice
    )
    {
        var main = cheered ?? starters.First(static member => member.IsCaptain);
        return [.. starters.Where(member => member.CardId != main.CardId).Select(Cast).Where(Joins).Prepend(Cast(main))];

        HighTouchCutMember Cast(ICutSceneMember member) => new(tables.CardMasterTable.FindById(member.CardId)!, member);

        bool Joins(HighTouchCutMember member) =>
            tables.Pair(main.CharacterId, member.CharacterId) is { } pair
            && data.CharacterCombination.Values.FirstOrDefault(row => row.CombinationId == pair.Id) is { } together
            && dice.Next(100)
                <= Threshold(
                    tables.CharacterCombinationLvMasterTable.FindById(together.CombinationLv)?.MatchAppearanceRate ?? 0,
                    data.CardOf(member.CardId)?.CardReliability ?? 0,
                    member.CardMaster.ReliabilityMax
                );
    }

    /// <summary>The number of members in the first area. The others are in a second one beside it.</summary>
    public static int LeftAreaSize(int count) => Math.Min(count, count % 2 == 1 ? 3 : 2);

    /// <returns>The x coordinate of a member.</returns>
    public static float CalcCharacterPosition(int member, int count, float areaOffsetX)
    {
        bool isLeftArea = member < LeftAreaSize(count);
        int index = isLeftArea ? member : member - LeftAreaSize(count);
        float x =
            count % 2 == 0 || !isLeftArea ? Spacing / 2 - Spacing * index
            : index % 2 == 1 ? Spacing * index
            : -Spacing / 2 * index;
        return x + (isLeftArea ? 0 : areaOffsetX);
    }
}
