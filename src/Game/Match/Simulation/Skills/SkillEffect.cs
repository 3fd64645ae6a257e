/*
 * Picks the effect rows that fit a skill's level and turns each into a number. CardSkill calls
 * Create once when it is built, and SkillActivation later sums GetValue over the result.
 */
namespace QV.Match.Skill;

/// <summary>What a skill adds at one level.</summary>
public readonly record struct SkillEffect(CardSkillEffectMaster Master)
{
    public SkillEffectType EffectType => (SkillEffectType)Master.EffectType;

    /// <summary>The first effect of this level from each row of the skill's group.</summary>
    public static List<SkillEffect> Create(IMasterTables tables, CardSkillMaster skill, int skillLevel) =>
        [
            .. from row in tables.CardSkillEffectGroupMasterTable.FindByGroupId(skill.EffectGroupId)
            let effect = tables
                .CardSkillEffectMasterTable.FindByEffectId(row.SkillEffectId)
                .FirstOrDefault(found => found.SkillLevel == skillLevel)
            where skill.EffectGroupId > 0 && effect != null
            select new SkillEffect(effect),
        ];

    /// <summary>
    /// Gives 0 for a type this effect does not serve, so callers can sum over all effects without
    /// filtering.
    /// </summary>
    public float GetValue(SkillEffectType type, float baseValue)
    {
        bool isStatus = type is >= SkillEffectType.Physical and <= SkillEffectType.Defense;
        // AllStatus answers for each of the four statuses, but not for other types such as
        // CheerGauge.
        if (type != EffectType && !(isStatus && EffectType == SkillEffectType.AllStatus))
            return 0;
        // With EffectValue 25 and a base of 2000, Mul gives 25 / 100 * 2000 = 500, while any other
        // calculation code gives a flat 25.
        return (SkillEffectCalcType)Master.EffectValueType == SkillEffectCalcType.Mul
            ? Master.EffectValue / 100f * baseValue
            : Master.EffectValue;
    }
}
