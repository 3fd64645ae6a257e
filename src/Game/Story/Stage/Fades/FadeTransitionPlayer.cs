namespace QV.ADV;

/// <summary>Wipes a black cover off the stage or onto it.</summary>
public sealed class FadeTransitionPlayer : SceneView
{
    public Wipe Cover { get; } = Make("Wipe", new Wipe { Offset = Vector2.UnitX });

    protected override SceneObject Build() => Cover.Object;

    /// <summary>Without a duration the stage stays covered.</summary>
    public Task TransitionFadeIn(FadeModel.ETransitionType transitionType, float duration) =>
        Sweep(Vector2.Zero, Way(transitionType), duration);

    /// <summary>Without a duration the stage stays uncovered.</summary>
    public Task TransitionFadeOut(FadeModel.ETransitionType transitionType, float duration) =>
        Sweep(-Way(transitionType), Vector2.Zero, duration);

    static Vector2 Way(FadeModel.ETransitionType type) =>
        type switch
        {
            FadeModel.ETransitionType.right => Vector2.UnitX,
            FadeModel.ETransitionType.up => Vector2.UnitY,
            FadeModel.ETransitionType.down => -Vector2.UnitY,
            _ => -Vector2.UnitX,
        };

    Task Sweep(Vector2 from, Vector2 to, float duration)
    {
        Cover.Offset = from;
        return duration > 0 ? Timed.Run(duration, t => Cover.Offset = Vector2.Lerp(from, to, t), Lifetime) : Task.CompletedTask;
    }
}
