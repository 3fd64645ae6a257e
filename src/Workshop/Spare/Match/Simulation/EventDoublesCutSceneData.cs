using QV.CutScene;
using QV.Match.Team;

namespace QV.EventDoublesCutScene;

/// <summary>
/// The members of a cut scene in a two-on-two match. The sides have no goalkeeper at the end, and filling them keeps the existing members.
/// </summary>
public sealed class EventDoublesCutSceneData : CutSceneData
{
    public const int GOLEIRO_INDEX = 4;

    public EventDoublesCutSceneData FillActionMember(IMatchTeam team, ICutSceneMember main) => Fill(ActionMembers, team, main);

    public EventDoublesCutSceneData FillBlockMember(IMatchTeam team, ICutSceneMember main) => Fill(BlockMembers, team, main);

    EventDoublesCutSceneData Fill(List<ICutSceneMember> side, IMatchTeam team, ICutSceneMember main)
    {
        side.Add(main);
        side.AddRange(team.StartingMembers.Where(member => member.CardId != side[MAIN_INDEX].CardId));
        return this;
    }
}
