/*
 * Presents the user's active cheering skills on a sheet at the foot of the screen. The
 * parameterless Run gathers the skills from the match managers and hands them to the other Run,
 * which opens the sheet, fills the shelf, waits and closes in reverse order. Selection is a static
 * method that takes its inputs as arguments, so it can be used without this view.
 */
using QV.Match.Skill;
using QV.Match.Team;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>Lists the user's cheering skills that have taken effect, holds them for a second and closes.</summary>
public sealed class MatchSkillListPerformer() : ClipPerformer("SkillList", MatchLayers.SkillList)
{
    static readonly KeyClip Opening = new(
        """
        Sheet scaleY 0 0 | .2 1 OutCubic
        Heading x 0 -300 | .3 0 OutCubic
        . alpha 0 0 | .15 1
        """
    );
    static readonly KeyClip Closing = new(
        """
        Sheet scaleY 0 1 | .18 0 InCubic
        Heading x 0 0 | .18 200 InCubic
        . alpha 0 1 | .18 0
        """
    );

    /// <summary>
    /// Three columns by two lines hold six badges; the shelf takes no more than that, so a seventh
    /// skill is not shown.
    /// </summary>
    readonly SkillShelf shelf = new(3, 2);
    readonly Label none = Label("None", Text("MATCH_CHEER_SKILL_NONE"), Face.Lead, Tone.Line, TextAlign.Center);

    protected override Phase[] Phases => [new("Begin", Opening), new("End", Closing, Hidden)];

    protected override SceneObject Stage() =>
        Group(
            "List",
            Group(
                    "Foot",
                    Ribbon("Sheet", Tone.Ink.Fade(0.82f), 216),
                    Band("Heading", Text("MATCH_CHEER_SKILL_TITLE")).At(TopLeft, 0, -36),
                    shelf.At(Center, 0, -12),
                    none.At(Fill)
                )
                .At(Bottom, 0, 36, 1560, 216)
        );

    /// <summary>The user's skills whose conditions hold, in team order. An assist card is no member, so its skills are not listed.</summary>
    public static List<SkillActivation> GetActiveSkills(IEnumerable<CardSkill> cheering, IMatchTeam team, bool isTutorial) =>
        [
            .. from member in team.StartingMembers
            from skill in cheering
            where skill.BasePlayerData is { TeamId: BasePlayerData.UserTeamId } owner && owner.CardId == member.CardId
            where skill.CheckCondition(team, isTutorial)
            select new SkillActivation(skill),
        ];

    /// <summary>Lists the skills of the match that is being played.</summary>
    public Task Run()
    {
        var team = MatchTeamManager.Instance.GetUserTeam();
        // Without a resource accessor the list is empty, and Run then shows the "none" label
        // instead of failing.
        var cheering = MatchResourceAccesor.Instance?.CardSkillManager.GetLotterySkillList(SkillConditionCategory.Cheering) ?? [];
        return Run(GetActiveSkills(cheering, team, UserProxy.IsTutorial), team.StartingMembers);
    }

    public async Task Run(IReadOnlyList<SkillActivation> skills, IReadOnlyList<BasePlayerData> members)
    {
        // Decided before the sheet opens, so the label and the badges are not seen together.
        none.Object.IsActive = skills.Count == 0;
        // The sheet and the badges start together, and the second of holding begins only when both
        // have arrived.
        await Task.WhenAll(Play("Begin"), shelf.Show(skills, members));
        await Wait.Seconds(1, Lifetime);
        // Badges leave before the sheet folds up, because they lie on it and would otherwise be
        // squeezed by its scaleY.
        await shelf.Close();
        await Close("End");
    }
}
