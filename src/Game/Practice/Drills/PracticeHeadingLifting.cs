using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Each keeps the ball up with his head and nods it on. The main player ends by balancing it, or it rolls off behind him.</summary>
public sealed class PracticeHeadingLifting : JugglingRelay
{
    const int Headers = 2;
    const float DropTime = 1;

    protected override float PassTime => .9f;

    protected override FieldLayout Lay() =>
        new("night", MenuName.Tec002)
        {
            Formation = PlayerCount switch
            {
                1 => [At(2.5f, -2.5f)],
                2 => [At(2.5f, -2.5f), At(-2, -2)],
                _ => [At(4.4f, -3), At(1.2f, .5f), At(-3.6f, -3)],
            },
            FormationPositionX = 1.2f,
        };

    protected override void Furnish() => Put("balls", At(-7, 4), shadow: 1);

    protected override Aim FirstAim(Player taker) => taker;

    protected override Task Juggle(Player player)
    {
        if (Level == 3 && player == Sub2)
            Sub1.Face(SkinDirection.LL);
        return HeadingLiftingO(player);
    }

    protected override Task PassOn(Player player, Player taker) => HeadingLiftingPass(player, taker);

    protected override async Task Finish()
    {
        if (!IsSuccess)
        {
            await TakeUp(Main);
            await Kick(Main, HeadingliftingFail, Main.Position + At(-2.6f * Main.Side, -1), DropTime).End;
            return;
        }
        await HeadingLiftingO(Main);
        await Play(Main, HeadingliftingSuccessEnd, Carry.Always);
        PutDown(Main);
    }

    /// <summary>The first player flicks the ball up from the floor; the others take it out of the air.</summary>
    Task TakeUp(Player player) => Play(player, player == Cast[^1] ? HeadingliftingPre : HeadingliftingCatch, Carry.Always).End;

    async Task HeadingLiftingO(Player player)
    {
        await TakeUp(player);
        await Loop(player, HeadingliftingSuccess, Headers - 1, hasBall: true);
    }

    /// <summary>The player in the middle has to turn round for it.</summary>
    Task HeadingLiftingPass(Player player, Player taker)
    {
        Play(taker, HeadingliftingIdle).Forget();
        var header = player == Cast[^1] ? HeadingliftingPass : HeadingliftingFlipPass;
        return Kick(player, header, Aim.Meet(taker, HeadingliftingCatch), PassTime).Then(() => player.CommonIdle(SkinDirection.RR)).Arrival;
    }
}
