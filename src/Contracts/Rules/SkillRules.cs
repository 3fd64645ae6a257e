using System.Globalization;
using QV.MasterData;

namespace QV.Rules;

/// <summary>What skills of cards do, by their level, and how that is told.</summary>
public static class SkillRules
{
    public const string ValueMark = "[effect_value]";

    extension(IMasterTables tables)
    {
        /// <summary>The effects of a skill at a level, each of them once.</summary>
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

        /// <param name="color">Code in which numbers are written; without one they look like the rest.</param>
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

        /// <summary>The skill that a card has during an event.</summary>
        public CardSkillMaster? EventSkill(int eventId, int card) =>
            tables.EventEffectiveCardMasterTable.FindByEventId(eventId).FirstOrDefault(row => row.CardId == card) is { } row
                ? tables.CardSkillMasterTable.FindById(row.EventSkillId)
                : null;

        /// <summary>What that skill does. Its level follows the card's limit breaks.</summary>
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
