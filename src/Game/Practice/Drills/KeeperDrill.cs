namespace Performances.Drills;

/// <summary>The main player keeps goal: he throws the ball out, and it is worked to a shooter who fires at him.</summary>
public abstract class KeeperDrill : PracticeBase
{
    const float ThrowTime = 1.2f;
    const float DribbleTime = .5f;

    static readonly Vector3 shootingSpot = At(-2, -2);

    protected FieldLayout Lay(string place, MenuName menu) =>
        new(place, menu)
        {
            FewestPlayers = 2,
            Formation = [At(6), PlayerCount == 1 ? shootingSpot - At(1) : shootingSpot - At(2.7f, .6f), At(-7.2f, 3)],
            FormationPositionX = 1,
            ResultPositionX = PlayerCount == 3 ? .5f : 2.5f,
        };

    protected override void Furnish() => PutGoal(At(7.9f));

    /// <summary>
    /// Plays up to the shot. On success the task ends when the ball reaches the keeper's hands, on failure a little before it
    /// passes him.
    /// </summary>
    /// <param name="save">The keeper's motion that begins with the ball in his hands.</param>
    /// <param name="miss">Where the ball passes on failure, counted from his feet.</param>
    protected async Task FaceShot(AnimationName pass, AnimationName ready, AnimationName save, Vector3 miss, float shotTime)
    {
        await OpenWithBall();
        await Throw(Main, Cast[^1], ThrowTime);
        if (Level == 3)
        {
            Kick(Sub2, pass, Aim.Rest(BeforeFeet(shootingSpot)), RunTime()).Then(() => Sub2.CommonIdle());
            await CommonRun(Sub1, shootingSpot, 1);
        }
        else if (PlayerCount > 1)
            await CommonDribble(Sub1, DribbleTime, shootingSpot);
        SetSuccessConfirm();
        Play(Main, ready).Forget();
        await ShootRightO(Sub1, IsSuccess ? Aim.Meet(Main, save) : Main.Position + miss, shotTime, direct: Level == 3);
    }
}
