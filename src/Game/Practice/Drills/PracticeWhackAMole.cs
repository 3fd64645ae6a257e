/*
 * Runs the cast to a machine, starts the music and the cheering, and then plays the hammering in
 * two parts: a common beginning and an ending chosen by IsSuccess. Machine is the anchor of the
 * scene, since both the prop and the formation are placed from it. PlayWhackAMole keeps the player
 * and the machine on the same motion.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The main player hammers the moles of a machine while the others cheer. On failure the moles are quicker.</summary>
public sealed class PracticeWhackAMole : PracticeBase
{
    const float MusicDelay = 2;
    const float SoloDelay = .2f;

    /// <summary>For the second and the third player.</summary>
    static readonly float[] cheerDelays = [.5f, .1f];

    Prop whackAMoleMachine = null!;

    /// <summary>
    /// Formation is measured from Machine, so it moves along when the depth changes from .5 for one
    /// player to 3 for more. FormationPositionX comes to -1.1, 0 or 1.1 for one, two or three
    /// players.
    /// </summary>
    protected override FieldLayout Lay() =>
        new("night", MenuName.Men001)
        {
            Zoom = 1.2f,
            Start = PlayerCount switch
            {
                1 => [At(-4, -1)],
                2 => [At(-3.5f, -1), At(3.5f, -1)],
                _ => [At(-5.6f, -1.5f), At(-2.8f, -1.5f), At(3.5f, -1.5f)],
            },
            Formation = [Machine + At(-2.1f, -.2f), Machine + At(3, -1.3f), Machine + At(5.7f, -2.9f)],
            FormationPositionX = (PlayerCount - 2) * 1.1f,
        };

    /// <summary>Several players cross before it on their way.</summary>
    Vector3 Machine => At(0, PlayerCount == 1 ? .5f : 3);

    protected override void Furnish() => whackAMoleMachine = Put("mole.machine", Machine, shadow: 1.7f);

    protected override void Prepare() => PrepareMusic(QVConstants.Me.Practice.ME_PRACTICE_WHAC_A_MOLE);

    protected override async Task PlayPracticeAnimation()
    {
        await MoveToFormation(RunTime(Level == 1 ? 1 : 2), AnimationName.Run, AnimationName.Run);
        PlayMusic(QVConstants.Me.Practice.ME_PRACTICE_WHAC_A_MOLE, MusicDelay);
        // Zip stops at the shorter sequence: a lone player yields no pair, two players use only
        // the .5 delay, three use both.
        foreach (var (player, delay) in Cast.Skip(1).Zip(cheerDelays))
        {
            player.CommonIdle(SkinDirection.LL);
            After(delay, () => Play(player, WhackamoleCheering).End);
        }
        if (Level == 1)
        {
            Main.CommonIdle();
            await Pause(SoloDelay);
        }
        SetSuccessConfirm();
        await PlayWhackAMole(WhackamolePre);
        await PlayWhackAMole(IsSuccess ? WhackamoleSuccessEnd : WhackamoleFailEnd);
    }

    /// <summary>
    /// Starts the same motion on both, but returns only the player's, so awaiting it waits for him
    /// and not for the machine.
    /// </summary>
    PlayerMotion PlayWhackAMole(AnimationName animation)
    {
        whackAMoleMachine.Play(animation);
        return Play(Main, animation);
    }
}
