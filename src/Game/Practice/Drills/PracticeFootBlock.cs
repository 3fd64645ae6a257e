/*
 * Brings the ball to Sub1, then lets his shot overlap the main player's slide tackle. Shoot, Slide
 * and Block run side by side with no signal between them, so they meet only because their waits
 * and durations agree; changing one means checking the others. On success Shoot also sends the
 * rebound off.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The main player throws a leg into a team-mate's shot. On failure he goes down too soon, and the ball flies over him.</summary>
public sealed class PracticeFootBlock : PracticeBase
{
    const int GlideLoops = 2;
    const float DribblePassTime = .7f;
    const float RelayTime = 1;
    const float ReboundTime = 1;

    static readonly Vector3 duel = At(3, -1);
    static readonly Vector3 shootingSpot = At(-3.6f, -1.5f);
    static readonly Vector3 rebound = new(-1, 1.5f, -5.5f);
    static readonly Vector3 overHim = new(0, 2.7f, 0);

    /// <summary>
    /// Sub1 waits further behind the shooting spot as players are added: 1.2 for one, 2.6 for two
    /// and 4 for three, the last putting him at x = -7.6.
    /// </summary>
    protected override FieldLayout Lay() =>
        new("ground", MenuName.Def006)
        {
            FewestPlayers = 2,
            Formation = [At(4.8f, -1), shootingSpot - At(PlayerCount * 1.4f - .2f), At(-.6f, 4)],
            FormationPositionX = 1,
            ResultPositionX = 2,
        };

    protected override void Furnish() => PutGoal(At(8.6f, -.5f));

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        CommonIdleTrap(Sub1);
        await CommonDribblePass(Main, Cast[^1], DribblePassTime);
        if (Level == 3)
        {
            RunToSpot().Forget();
            await Pause(.1f);
            // Aimed at the spot, not at Sub1, who is still on his way there.
            await CommonPassRight(Sub2, Aim.Meet(static () => BeforeFeet(shootingSpot)), RelayTime);
        }
        Shoot().Forget();
        // Matches what Shoot adds before the ball arrives. Two players have a dribble first, and
        // the .7 for one is the common .2 plus the .5 by which that shot is slower.
        await Pause(
            PlayerCount switch
            {
                1 => .7f,
                2 => LengthOf(Dribble) + .2f,
                _ => .2f,
            }
        );
        SetSuccessConfirm();
        var slide = Slide();
        var block = Block();
        slide.Forget();
        block.Forget();
        // Goes on when the first of the two is done; the other keeps running.
        await Task.WhenAny(slide, block);
    }

    async Task RunToSpot()
    {
        await CommonRun(Sub1, RunTime(2), shootingSpot);
        CommonIdleTrap(Sub1);
    }

    async Task Shoot()
    {
        await Trap(Sub1);
        if (PlayerCount == 2)
            await CommonDribble(Sub1, LengthOf(Dribble), shootingSpot);
        // The success aim is a function because the main player's ball point moves as he slides.
        // The miss is a fixed point 2.7 above the duel.
        await ShootRightO(Sub1, IsSuccess ? Aim.Meet(() => Main.BallPoint) : duel + overHim, RunTime() + (PlayerCount == 1 ? .5f : 0));
        if (!IsSuccess)
            return;
        PlaySound("Punch");
        await Launch(Main, rebound, ReboundTime);
    }

    async Task Slide()
    {
        float lead = LengthOf(LegblockPre, GlideLoops);
        await Pause(IsSuccess ? lead : 0);
        // Both outcomes end at the same moment. With a lead of .4 and a slide of .6, success waits
        // .4 and moves for .6, while failure sets off at once and takes the full 1.
        await Main.MoveTo(duel, LengthOf(LegblockSuccsess, GlideLoops) + (IsSuccess ? 0 : lead), Ease.OutQuint);
    }

    async Task Block()
    {
        await Play(Main, LegblockPre);
        await Play(Main, IsSuccess ? LegblockSuccsess : LegblockFail);
        await Play(Main, LegblockEnd);
    }
}
