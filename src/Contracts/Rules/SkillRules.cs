using System.Globalization;
using QV.MasterData;

namespace QV.Rules;

/// <summary>The effects of cards' skills by level, and their descriptions.</summary>
public static class SkillRules
{
    public const string ValueMark = "[effect_value]";

    extension(IMasterTables tables)
    {
        /// <summary>The effects of a skill at a level, without duplicates.</summary>
        public IReadOnlyList<CardSkillEffectMaster> SkillEffects(CardSkillMaster skill, int level) =>
            [
                .. tables
                    .CardSkillEffectGroupMasterTable.FindByGroupId(skill.EffectGroupId)
                    .Select(group => group.SkillEffectId)
                    .Distinct()
                    .SelectMany(effect => tables.CardSkillEffectMasterTable.FindByEffectId(effect))
                    .Where(effect => effect.SkillLevel == level)
                    .OrderBy(effect => effect.Id),
            ];

        /// <param name="color">The colour code for the numbers; null uses the colour of the text.</param>
        public string SkillDescription(CardSkillMaster skill, int level, string? color = null) =>
            string.Concat(
                tables
                    .SkillEffects(skill, level)
                    .Select(effect => effect.Description.Replace(ValueMark, Colored(effect.EffectValue, color), StringComparison.Ordinal))
            );

        /// <summary>The first effect of a group, whatever its level.</summary>
        public CardSkillEffectMaster? FirstSkillEffect(int effectGroup) =>
            tables.CardSkillEffectGroupMasterTable.FindByGroupId(effectGroup) is [var group, ..]
            && tables.CardSkillEffectMasterTable.FindByEffectId(group.SkillEffectId) is [var effect, ..]
                ? effect
                : null;

        /// <summary>A card's skill for an event.</summary>
        public CardSkillMaster? EventSkill(int eventId, int card) =>
            tables.EventEffectiveCardMasterTable.FindByEventId(eventId).FirstOrDefault(row => row.CardId == card) is { } row
                ? tables.CardSkillMasterTable.FindById(row.EventSkillId)
                : null;

        /// <summary>The effect of that skill. The card's limit breaks decide its level.</summary>
        public CardSkillEffectMaster? EventSkillEffect(CardSkillMaster skill, int limitBreaks) =>
            tables.CardSkillEffectGroupMasterTable.FindByGroupId(skill.EffectGroupId) is [var group, ..]
                ? tables
                    .CardSkillEffectMasterTable.FindByEffectId(group.SkillEffectId)
                    .FirstOrDefault(effect => effect.SkillLevel == limitBreaks + 1)
                : null;
    }

    static string Colored(int value, string? color)
    {
        string number = value.ToString(CultureInfo.InvariantCulture);
        return string.IsNullOrEmpty(color) ? number : $"<color={color}>{number}</color>";
    }
}
