using QV.CutScene;

namespace QV.Tools;

/// <summary>Contains the parts of a cut scene for inspection in a debugger: the player, its generator, ball, stadium and two sides.</summary>
public sealed class TestCutSceneManger : QVSceneBase
{
    public required CutScenePlayer Player { get; init; }
    public CutSceneGeneratorManager Generator => Player.GeneratorManager;
    public int BallId { get; set; } = 50;
    public int StadiumId { get; set; } = 2;
    public List<SimpleCutSceneMember> MainTeam { get; } = [];
    public List<SimpleCutSceneMember> BlockTeam { get; } = [];
    public bool IsUserSideAction { get; set; }

    protected override Task Initialize() => Task.CompletedTask;

    /// <summary>Uses the first card of each character. Characters without a card are left out.</summary>
    public void SetTeams(IEnumerable<ICutSceneMember> main, IEnumerable<ICutSceneMember> block)
    {
        foreach (
            var (team, members) in ((List<SimpleCutSceneMember>, IEnumerable<ICutSceneMember>)[])[(MainTeam, main), (BlockTeam, block)]
        )
        {
            team.Clear();
            team.AddRange(
                from member in members
                let card = DatabaseManager.Instance.CardMasterTable.All.FirstOrDefault(card => card.CharacterId == member.CharacterId)
                where card != null
                select new SimpleCutSceneMember(card, member.IsGoleiro, member.IsCaptain)
            );
        }
    }
}
