/*
 * Gives SpotKickDrill its goal, its keeper and its targets. TargetOf picks a corner by role, or
 * sends Main's ball over the bar on failure, and OnArrival startles the keeper when the ball was
 * aimed at a corner.
 */
namespace Performances.Drills;

/// <summary>Penalties against the gull in goal. On failure the main player's ball goes over the bar.</summary>
public sealed class PracticePenaltyKick : SpotKickDrill
{
    static readonly Vector3 goal = At(8.4f, -1.5f);
    static readonly Vector3 overTheBar = new(0, 5.2f, 0);
    static readonly Vector3[] corners = [new(0, 2.2f, -1), new(0, 1.2f, 1.2f), new(0, 2, 1)];

    Prop keeper = null!;

    protected override float Haste => .5f;

    protected override FieldLayout Lay() => Lay("ground", MenuName.Tec003);

    protected override void Furnish()
    {
        base.Furnish();
        PutGoal(goal);
        keeper = Put("mascot", goal - At(.5f), shadow: .5f, isMirrored: true);
        keeper.Play("Sway", loop: true);
    }

    protected override Vector3 TargetOf(int role) => goal + (role == 0 && !IsSuccess ? overTheBar : corners[role]);

    /// <summary>
    /// This is the reverse of the test for a miss in TargetOf, so the two have to change together.
    /// </summary>
    protected override void OnArrival(int role, Ball ball)
    {
        if (role > 0 || IsSuccess)
            keeper.Play("Startle");
    }
}
