using QV.CutScene;
using QV.Match.Team;

namespace QV.EventDoublesCutScene;

/// <summary>A cut scene of two against two. Its sides have no goalkeeper to put last, and filling adds to what they hold.</summary>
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
