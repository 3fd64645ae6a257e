using Performances;
using QV.Match.CheerSelect;

namespace QV.Match;

/// <summary>Everything that lies over the cuts of a match. Each part has a canvas of its own and is hidden until it is run.</summary>
public sealed class MatchView : SceneView
{
    public readonly MatchUI Hud = new();
    public readonly BeforeMatchView Versus = new();
    public readonly ShootUIPerformer Shoot = new();
    public readonly GoalPerformer Goal = new();
    public readonly CheerSelectPerformer CheerSelect = new();
    public readonly AppearStarPlayerPerformer StarPlayer = new();
    public readonly MatchPauseDialog Pause = new();
    public readonly MatchSkipDialog Skip = new();
    public readonly MatchCancelConfirmDialog Cancel = new();

    /// <summary>Stands in for the stadium, which a skipped match does not load.</summary>
    public readonly Image Ground = Image("Ground", Parts.Ground);

    protected override SceneObject Build() =>
        Group("MatchView", Ground.At(Fill), Hud, Versus, Shoot, Goal, CheerSelect, StarPlayer, DialogLayer(Pause, Skip, Cancel));
}
