using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The ball goes round, and each keeps it up with small touches. The main player comes last, and pins it or loses it.</summary>
public sealed class PracticeBalltouch : PracticeBase
{
    const float PassTime = .7f;

    protected override FieldLayout Lay() =>
        new("gym", MenuName.Phy008)
        {
            Formation = PlayerCount switch
            {
                1 => [At(4, -2)],
                2 => [At(4.5f, -2), At(-1, -1)],
                _ => [At(6, -2.5f), At(2, 3.5f), At(-2.2f, -2.5f)],
            },
            FormationPositionX = 2.5f,
        };

    protected override void Furnish() => Put("balls", At(10.5f, 4.5f), shadow: 1);

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        if (Level > 1)
            await CommonDribblePass(Main, Aim.Meet(Cast[^1], BalltouchSuccess), PassTime);
        for (int role = Level - 1; role > 0; role--)
        {
            var player = Cast[role];
            await Loop(player, BalltouchSuccess, 1, hasBall: true);
            await Kick(player, BalltouchPass, Aim.Meet(Cast[role - 1], BalltouchSuccess), PassTime).Then(() => player.CommonIdle()).Arrival;
        }
        SetSuccessConfirm();
        if (!IsSuccess)
        {
            await Kick(Main, BalltouchFail, Main.Position + At(Main.Side * 2.5f, -1.5f), PassTime).End;
            return;
        }
        await Loop(Main, BalltouchSuccess, 2, hasBall: true);
        await Play(Main, BalltouchSuccessEnd, Carry.Always);
        PutDown(Main);
    }
}
