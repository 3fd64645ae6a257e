using Performances;
using QV.Match.CheerSelect;
using QV.Match.Lobby;

namespace QV.Match;

/// <summary>Everything that lies over the cuts of a match. Each part has a canvas of its own and is hidden until it is run.</summary>
public sealed class MatchView(MatchResourceAccesor resources) : SceneView
{
    public readonly MatchUI Hud = new();
    public readonly BeforeMatchView Versus = Made<BeforeMatchView>(resources.BeforeMatchView);
    public readonly ShootUIPerformer Shoot = Made<ShootUIPerformer>(resources.ShootUiPerformer);
    public readonly GoalPerformer Goal = Made<GoalPerformer>(resources.GoalPerformer);
    public readonly CheerSelectPerformer CheerSelect = Made<CheerSelectPerformer>(resources.CheerSelectPerformer);
    public readonly AppearStarPlayerPerformer StarPlayer = new();
    public readonly MatchPauseDialog Pause = new();
    public readonly MatchSkipDialog Skip = new();
    public readonly MatchCancelConfirmDialog Cancel = new();

    /// <summary>Stands in for the stadium, which a skipped match does not load.</summary>
    public readonly Image Ground = Image("Ground", Parts.Ground);

    /// <summary>The user's captain, who takes the result of a skipped match.</summary>
    public readonly CaptainFigure Captain = new("Captain", 1);

    /// <summary>Lies over everything else that can be pressed. A tap on the clear view only brings the menu back.</summary>
    public readonly SceneObject TouchCatcher = Group("TouchCatcher", Make("Area", new HitArea()).At(Fill));

    static T Made<T>(Template? template)
        where T : class => template?.Make<T>() ?? throw new InvalidDataException($"The world has no template of {typeof(T).Name}");

    protected override SceneObject Build()
    {
        TouchCatcher.Add(new Canvas { Order = MatchLayers.TouchCatcher });
        TouchCatcher.IsActive = false;
        return Group(
            "MatchView",
            Ground.At(Fill),
            Captain.At(Bottom, 0, -300, 480, 1200),
            Hud,
            Versus,
            Shoot,
            Goal,
            CheerSelect,
            StarPlayer,
            TouchCatcher,
            DialogLayer(Pause, Skip, Cancel)
        );
    }
}
