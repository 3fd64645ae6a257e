using QV.Match.Lobby;

namespace QV.MatchBattleConfirm;

/// <summary>One team of the confirmation: name and starters, and below them room for its skills.</summary>
public sealed class ConfirmTeamPanel(string name, string titleKey, Color color, int starters) : SceneView
{
    public Label TeamName { get; } = Written("TeamName", Face.Number);
    public StarterRow Starters { get; } = new($"{name}Card", 126, starters);

    /// <summary>822 x 108.</summary>
    public SceneObject SkillRoom { get; } = Group("Skills");

    protected override SceneObject Build() =>
        Panel(
            name,
            Tag("Side", Text(titleKey), color).At(TopLeft, 24, 12, h: 48),
            TeamName.At(TopLeft, 168, 12, 570, 48),
            Starters.At(Top, 0, 72, h: 180),
            SkillRoom.At(Bottom, 0, 18, 822, 108)
        );
}
