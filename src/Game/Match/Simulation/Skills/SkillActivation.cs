namespace QV.Match.Skill;

/// <summary>A skill that is in force.</summary>
public sealed record SkillActivation(CardSkill CardSkill)
{
    static readonly SkillEffectType[] Statuses =
    [
        SkillEffectType.Physical,
        SkillEffectType.Mental,
        SkillEffectType.Offense,
        SkillEffectType.Defense,
    ];

    /// <summary>What it adds to one status of a player. Each effect is cut to a whole number by itself.</summary>
    public int GetStatusValue(SkillEffectType effectType, BasePlayerData target)
    {
        int? plain = effectType switch
        {
            SkillEffectType.Physical => target.Physical,
            SkillEffectType.Mental => target.Mental,
            SkillEffectType.Offense => target.Offense,
            SkillEffectType.Defense => target.Defense,
            _ => null,
        };
        return plain is { } value && CardSkill.CheckTarget(target)
            ? CardSkill.Effects.Sum(effect => (int)effect.GetValue(effectType, value))
            : 0;
    }

    public int GetTotalStatusValue(IReadOnlyList<BasePlayerData> memberList) =>
        memberList.Sum(member => Statuses.Sum(status => GetStatusValue(status, member)));

    /// <summary>What it adds to a value of its owner that is no status, such as the cheer's gauge.</summary>
    public float GetFloatValue(SkillEffectType effectType, float baseValue) =>
        CardSkill.CheckTarget(CardSkill.BasePlayerData)
            ? CardSkill.Effects.Aggregate(0f, (sum, effect) => sum + effect.GetValue(effectType, baseValue))
            : 0;
}
