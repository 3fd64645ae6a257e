using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// A high ball is played towards the goal, and the main player heads it back or jumps too soon. With three, a rival goes for the
/// same ball and has the other outcome.
/// </summary>
public sealed class PracticeCutHeading : PracticeBase
{
    const float DribblePassTime = .9f;
    const float ShotTime = .8667f;
    const float GlideLead = .2f;

    static readonly Vector3 duel = At(3, -1.5f);
    static readonly Vector3 cutSpot = duel - At(2);
    static readonly Vector3 cut = new(-3.5f, 1, -4);
    static readonly Vector3 goal = new(9, 1.5f, 0);

    /// <summary>Who jumps lower is nearer to the viewer, so that both are seen where their ways cross.</summary>
    Vector3 RivalLane => duel + At(0, IsSuccess ? -3 : 3.5f);

    protected override FieldLayout Lay() =>
        new("gym", MenuName.Def002)
        {
            FewestPlayers = 2,
            Formation = PlayerCount == 3 ? [At(5, -1.5f), At(-2.4f, 3.5f), At(-6, -1.5f)] : [At(5, -1.5f), At(-5.5f, -1)],
            FormationPositionX = 1.5f,
            ResultPositionX = 1.5f,
        };

    protected override void Furnish() => PutGoal(At(8.8f));

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        var shooter = Cast[^1];
        await CommonDribblePass(Main, shooter, DribblePassTime);
        SetSuccessConfirm();
        var brow = Brow(Main, duel, cutSpot);
        if (Level == 3)
        {
            Vector3 from = RivalLane - At(IsSuccess ? 2 : 1);
            Vector3 to = RivalLane + At(1);
            if (!IsSuccess)
                brow = Brow(Sub1, from, to);
            Head(Sub1, from, to, IsSuccess ? null : goal).Forget();
        }
        ShootRightO(shooter, IsSuccess || Level == 3 ? Aim.Meet(() => brow) : brow, ShotTime).Forget();
        await Head(Main, IsSuccess ? duel : duel + At(1), cutSpot, IsSuccess ? cut : null);
    }

    /// <summary>Where a header that glides between these spots meets the ball.</summary>
    Vector3 Brow(Player player, Vector3 from, Vector3 to) =>
        Vector3.Lerp(from, to, player.BallEventTime(CutheadingSuccess) / (LengthOf(CutheadingSuccess) - GlideLead))
        + player.BallPointIn(CutheadingSuccess, atEvent: true)
        - player.Position;

    /// <param name="mark">Where he heads the ball; without one he misses it.</param>
    async Task Head(Player player, Vector3 from, Vector3 to, Vector3? mark)
    {
        var (runUp, header) = mark == null ? (CutheadingFailPre, CutheadingFail) : (CutheadingSuccessPre, CutheadingSuccess);
        Play(player, runUp).Forget();
        await player.MoveTo(from, LengthOf(runUp));
        var motion = Glide(player, header, to, LengthOf(header) - GlideLead);
        if (mark is { } aim)
            Kick(player, motion, aim, LengthOf(header));
        await motion;
        player.CommonIdle();
    }
}
