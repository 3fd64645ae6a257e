using QV.Match.Skill;

namespace QV.Match.CheerSelect;

/// <summary>What cheering for one member starts with.</summary>
/// <param name="PlayerData">The member, if he has a skill for the selection.</param>
/// <param name="CheerGauge">The gauge at the start of the song, in percent; it may exceed 100.</param>
/// <param name="EffectValue">The plain sum of his skills' effects on the gauge.</param>
/// <param name="TotalParamSkills">Those of his skills that raise the team's statuses.</param>
public sealed record CheerSelectSkill(
    BasePlayerData? PlayerData,
    int CheerGauge,
    int EffectValue,
    IReadOnlyList<SkillActivation> TotalParamSkills
)
{
    /// <param name="beginGauge">The gauge before skills. Those that multiply work on what the earlier ones have left.</param>
    public static CheerSelectSkill Of(
        BasePlayerData member,
        float beginGauge,
        IReadOnlyList<SkillActivation> skills,
        IReadOnlyList<BasePlayerData> team
    ) =>
        new(
            skills.Count > 0 ? member : null,
            (int)skills.Aggregate(beginGauge, static (gauge, skill) => gauge + skill.GetFloatValue(SkillEffectType.CheerGauge, gauge)),
            skills
                .SelectMany(static skill => skill.CardSkill.Effects)
                .Where(static effect => effect.EffectType == SkillEffectType.CheerGauge)
                .Sum(static effect => effect.Master.EffectValue),
            [.. skills.Where(skill => skill.GetTotalStatusValue(team) != 0)]
        );
}
