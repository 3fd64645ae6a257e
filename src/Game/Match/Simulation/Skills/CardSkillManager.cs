using QV.Match.Team;

namespace QV.Match.Skill;

/// <summary>The skills of both teams: which of them trigger in this match, and which are in force by now.</summary>
public sealed class CardSkillManager(MatchContext context, UserTeamBase userTeam, IMatchTeam enemyTeam)
{
    readonly CardSkill[] skills =
    [
        .. userTeam.StartingMembers.SelectMany(member => CardSkill.GetSkills(context, member)),
        .. CardSkill.GetAssistSkills(context, userTeam.AssistCard),
        .. enemyTeam.StartingMembers.SelectMany(member => CardSkill.GetSkills(context, member)),
    ];
    readonly List<CardSkill> lotterySkills = [];
    readonly List<SkillActivation> activationSkills = [];

    /// <summary>One draw for each skill. In the tutorial all trigger without a draw.</summary>
    public void LotterySkills(bool isTutorial) =>
        lotterySkills.AddRange(skills.Where(skill => isTutorial || context.Dice.Range(0, 100) < skill.Master.TriggerRate));

    /// <summary>Adds the triggered skills whose conditions hold now. None is added twice, and none is ever removed.</summary>
    /// <returns>The live list of all that are in force.</returns>
    public IReadOnlyList<SkillActivation> Activate(bool isTutorial)
    {
        foreach (var skill in lotterySkills)
        {
            var owner = skill.BasePlayerData;
            bool isActive = activationSkills.Exists(active =>
                active.CardSkill.Master.Id == skill.Master.Id && active.CardSkill.BasePlayerData == owner
            );
            if (!isActive && skill.CheckCondition(owner.TeamId == BasePlayerData.UserTeamId ? userTeam : enemyTeam, isTutorial))
                activationSkills.Add(new(skill));
        }
        return activationSkills;
    }

    public List<CardSkill> GetLotterySkillList(SkillConditionCategory category) =>
        lotterySkills.FindAll(skill => skill.IsSkillConditionCategory(category));

    /// <summary>A copy, which later activations leave alone.</summary>
    public List<SkillActivation> GetActivationSkillList() => [.. activationSkills];
}
