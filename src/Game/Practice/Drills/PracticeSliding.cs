using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// A team-mate dribbles at the main player, whose sliding tackle wins the ball or misses it. With three, that team-mate first takes
/// the ball from the third player.
/// </summary>
public sealed class PracticeSliding : PracticeBase
{
    const float PassTime = .5f;
    const float DribbleOnTime = 1;
    const float PassAwayTime = .8f;
    const float StopTime = .8f;
    const float ResultShift = 2;

    static readonly Vector3 firstDuel = At(3.8f, 2.5f);
    static readonly Vector3 away = new(-13, Ball.Radius, -2);

    /// <summary>Where the main player tackles.</summary>
    Vector3 Duel => PlayerCount == 3 ? At(-3, -2.5f) : At(-.5f, -2);

    /// <summary>The dribbler arrives just after the tackler.</summary>
    float RunUpTime => LengthOf(AnimationName.SlidingPre) + .02f;

    protected override FieldLayout Lay() =>
        new("beach", MenuName.Def001)
        {
            FewestPlayers = 2,
            Formation = PlayerCount == 3 ? [Duel - At(5), firstDuel + At(4.6f), firstDuel - At(4.6f)] : [Duel - At(5), Duel + At(5, 1)],
        };

    protected override float ResultPositionX => IsSuccess ? ResultShift : -ResultShift;

    protected override void Furnish()
    {
        PutCone(At(-9.4f, 4));
        PutCone(At(8.6f, -4.4f));
    }

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall(RunTime(3));
        Sub1.Face(SkinDirection.LL);
        await CommonPassRight(Main, Cast[^1], PassTime);
        if (Level == 3)
        {
            BeTackled(Sub2, firstDuel, side: 1).Forget();
            await SlidingPre(Sub1, firstDuel + At(1));
            await SlidingO(Sub1, firstDuel - At(1.5f));
        }
        if (PlayerCount == 1)
            SetSuccessConfirm();
        (IsSuccess ? BeTackled(Sub1, Duel, side: -1) : KeepBall()).Forget();
        await SlidingPre(Main, Duel - At(1));
        if (PlayerCount > 1)
            SetSuccessConfirm();
        if (IsSuccess)
        {
            await SlidingO(Main, Duel + At(1.5f));
            await CommonDribble(Main, DribbleOnTime, Duel + At(4));
            await CommonDribbleEnd(Main);
        }
        else
        {
            await SlidingX(Main, Duel + At(1));
            Main.CommonIdle(SkinDirection.RR);
        }
        await Pause(goalNetWaitTime);
    }

    /// <summary>He dribbles until his ball is at the tackler's foot, and trips over the leg.</summary>
    /// <param name="side">1 when he dribbles to the right, -1 to the left.</param>
    async Task BeTackled(Player dribbler, Vector3 duel, int side)
    {
        await CommonDribble(dribbler, RunUpTime, duel + At(-1.3f * side, .8f));
        await Glide(dribbler, SlidingDribbleFail, duel + At(2 * side, 1.2f), .5f);
        dribbler.CommonIdle(side > 0 ? SkinDirection.LL : SkinDirection.RR);
    }

    /// <summary>A double chips the ball over the tackle; a real team-mate goes round it and passes on.</summary>
    async Task KeepBall()
    {
        if (PlayerCount == 1)
        {
            await ShootRightO(Sub1, Duel with { Y = 3.2f }, RunUpTime);
            return;
        }
        await CommonDribble(Sub1, RunUpTime, Duel + At(1.6f, 4.2f));
        await CommonDribble(Sub1, DribbleOnTime, Duel + At(-4, 4));
        await Kick(Sub1, PassRight, away, PassAwayTime).End;
        Sub1.CommonIdle(SkinDirection.RR);
    }

    async Task CommonDribbleEnd(Player player)
    {
        await Glide(player, DribbleEnd, player.Position + At(2), StopTime, Carry.Always);
        PutDown(player);
    }
}
