using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The keeper fists the shot high and away, or punches the air and spins round.</summary>
public sealed class PracticePunching : KeeperDrill
{
    const float ShotTime = .35f;
    const float PunchTime = .6f;

    static readonly Vector3 clearingMark = new(0, 6, 2);

    protected override FieldLayout Lay() => Lay("night", MenuName.Def004);

    protected override async Task PlayPracticeAnimation()
    {
        await FaceShot(PassLeft, PunchingPre, PunchingSuccess, miss: new(0, 1.5f, -1), ShotTime);
        await (IsSuccess ? Kick(Main, PunchingSuccess, clearingMark, PunchTime).End : Play(Main, PunchingFail).End);
        Main.CommonIdle(SkinDirection.LL);
    }
}
