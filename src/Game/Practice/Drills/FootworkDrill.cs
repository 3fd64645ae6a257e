namespace Performances.Drills;

/// <summary>One after another they run to the start mark, do their steps and run off. The main player comes last, and only he can fail.</summary>
public abstract class FootworkDrill : PracticeBase
{
    const float StartDelay = 1;

    protected static readonly Vector3 StartPos = At(-3.8f, -2);
    static readonly Vector3[] endPos = [At(2.9f, -4), At(5, 3.6f), At(7.5f, -1)];
    static readonly Vector3 missEndPos = At(1.4f, -3.6f);

    /// <summary>Seconds from one player's turn to the next one's.</summary>
    protected abstract float Interval { get; }

    protected FieldLayout Lay(string place, MenuName menu) =>
        new(place, menu)
        {
            StartPositionX = -2.5f,
            Formation = PlayerCount switch
            {
                1 => [At(-6.4f, -2)],
                2 => [At(-7.8f, -3), At(-5.8f, 2)],
                _ => [At(-8.4f, -3), At(-6.5f, 3.8f), At(-5.4f, -3.4f)],
            },
        };

    /// <summary>The steps from the start mark on, with their ending.</summary>
    protected abstract Task Steps(Player player, bool isSuccess);

    protected override async Task PlayPracticeAnimation()
    {
        await Pause(StartDelay);
        var formation = MoveToFormation(RunTime(2), AnimationName.Run, AnimationName.Run);
        // An eased pan takes the place of the formation's even one.
        Camera.PanTo(Layout.FormationPositionX, RunTime(2));
        await formation;
        Main.CommonIdle();
        for (int role = Level - 1; role > 0; role--)
        {
            TakeTurn(role, isSuccess: true).Forget();
            await Pause(Interval);
        }
        SetSuccessConfirm();
        await TakeTurn(0, IsSuccess);
    }

    async Task TakeTurn(int role, bool isSuccess)
    {
        await CommonRun(Cast[role], RunTime(), StartPos);
        await Steps(Cast[role], isSuccess);
        await CommonRun(Cast[role], isSuccess ? endPos[role] : missEndPos, 1, SkinDirection.RR);
    }
}
