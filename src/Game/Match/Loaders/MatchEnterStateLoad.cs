/*
 * Prepares two cuts for the entry of the teams: a fixed one for the versus view and an intro made
 * up of several cut ids. Cuts draws a random starting member as the main character, and
 * GetIntroCutIds picks an intro by the team's cooperation level and turns each of its rows into a
 * cut id. GetIntroCutId answers 0 where the main character's own id is to be used.
 */
using QV.CutScene;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>The cut behind the versus view, and the intro of the user's team.</summary>
public sealed class MatchEnterStateLoad(MatchResourceAccesor resources) : MatchStateLoadBase(resources)
{
    public const int Versus = 1;
    public const int Intro = 2;
    const int VersusCut = 8015;
    const int OwnCutGroup = 1;
    const int SchoolIntroGroup = 4;
    const int SchoolCutBase = 300;

    public override MatchState MatchState => MatchState.MatchEnter;

    protected override IEnumerable<Cut> Cuts(UserTeamBase userTeam, IMatchTeam rivalTeam)
    {
        yield return new(Versus, new(), new SimpleCutSceneInfo(VersusCut, CutMotionType.Motion));
        var cast = new CutSceneData { IsUserSide = true };
        // Must come before the intro is built, which reads the main character from the cast.
        cast.FillActionMember(userTeam, userTeam.StartingMembers.RandomElementAt(Dice));
        yield return new(
            Intro,
            cast,
            new SimpleCutSceneInfo(GetIntroCutIds(Context, userTeam, cast.ActionMainChara.CharacterId), CutMotionType.Motion)
        );
    }

    /// <summary>The better the team plays together, the more of it is introduced.</summary>
    /// <param name="own">The main character, whose own intro has his id.</param>
    public static int[] GetIntroCutIds(MatchContext context, UserTeamBase team, int own)
    {
        // The last fitting row wins, so the table has to be in rising order: with rows for 0, 10
        // and 20, a level of 15 takes the row for 10. Negative levels are passed over.
        var intro = context.Tables.CLeagueBeforematchIntroMasterTable.Rows.LastOrDefault(row =>
            row.AverageCooperationLv >= 0 && row.AverageCooperationLv <= team.AverageCooperationLevel && context.Suits(row.UseType)
        );
        if (intro == null)
            return [own];
        return
        [
            .. context
                .Tables.CLeagueBeforematchIntroGroupMasterTable.Rows.Where(row => row.IntroGroupId == intro.IntroGroupId)
                .OrderBy(static row => row.Order)
                .Select(row => GetIntroCutId(context, row, team) is not 0 and var id ? id : own),
        ];
    }

    /// <summary>0 stands for the main character's own intro.</summary>
    static int GetIntroCutId(MatchContext context, CLeagueBeforematchIntroGroupMaster group, IMatchTeam team)
    {
        if (group.IntroCutGroupId == OwnCutGroup)
            return 0;
        // A school found for the starting members gives the id directly, such as 300 + 2 = 302.
        // Without one, the group is drawn from like any other.
        if (group.IntroGroupId == SchoolIntroGroup && context.Tables.SchoolOf(team.StartingMembers) is { } school)
            return SchoolCutBase + school;
        // Picks one cut of the group at random; if there is none, the 0 leads back to the main
        // character's own intro.
        return context
                .Tables.CLeagueBeforematchIntroCutGroupMasterTable.Rows.Where(row => row.IntroCutGroupId == group.IntroCutGroupId)
                .ToArray()
                .RandomElementAt(context.Dice.Staging)
                ?.CutId
            ?? 0;
    }
}
