/*
 * Stages a song whose length is set by the singer: SingInKaraoke is awaited, while the listeners
 * are started by After and run beside it. Furnish sets up lights, mirrors and an invisible gray
 * sheet, and keeps hold of them in fields so that DullBackground can stop, slow and show them
 * after a failure. Drawing order matters throughout, as the sheet must dim the stage but not the
 * players.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The main player sings under a mirror ball, and the others are his audience. On failure they stop their ears, and the party is over.</summary>
public sealed class PracticeKaraoke : PracticeBase
{
    const float TrioDelay = .6f;
    const float MusicDelay = 1.4f;
    const float DullTime = 1;

    static readonly ParticleKind lights = new(SparkShape.Glow, 26, 1.8f, [.. "#FF7FB0 #FFE36B #7FD4FF".Split(' ').Select(Color.Parse)])
    {
        Loops = true,
        Room = new(2300, 760, 0),
        Speed = new(170, 0, 0),
        Size = 130,
        LastSize = 170,
    };

    readonly CanvasParticles bgEffect = Kit.Make("Lights", new CanvasParticles(lights));
    readonly Image bgGrayGradation = Kit.Image("Gray", color: Color.Parse("#3C3C4C").Fade(0));
    /// <summary>
    /// Filled by Furnish, so that the mirrors can be slowed later.
    /// </summary>
    readonly List<TweenRotation> mirrorBallRotations = [];

    protected override FieldLayout Lay() =>
        new("gym", MenuName.Men003)
        {
            Zoom = 1.05f,
            Spacing = 4.9f,
            FacingLeft = [1, 2],
        };

    protected override void Furnish()
    {
        const int stageOrder = -2;
        // One speaker on each side, moving outwards with the level: 2.65 from the middle at level
        // 1 and 7.55 at level 3.
        foreach (int side in (int[])[-1, 1])
            Put("karaoke.speaker", At(side * (Level * 2.45f + .2f), 3), shadow: .9f).Order = stageOrder;
        var ballPoint = new Vector3(0, 4.8f, 2);
        Put("karaoke.ball", ballPoint).Order = stageOrder - 1;
        // Two flat rings of mirrors at right angles look like a turning sphere.
        foreach (int angle in (int[])[0, 90])
        {
            var mirrors = Put("karaoke.mirrors", ballPoint);
            mirrors.Order = stageOrder;
            mirrors.Graphic.Transform.LocalAngles = new(0, angle, 0);
            mirrorBallRotations.Add(mirrors.Graphic.Object.Add(new TweenRotation { Speed = 2 }));
        }
        var glow = Ground.Put(bgEffect, default, hasShadow: false);
        glow.Position = new(0, 3, 2);
        glow.Order = stageOrder;
        // Order -1 puts the sheet over the ball at -3 and the mirrors and lights at -2, yet under
        // the players, who start at 1. Its colour begins fully transparent.
        Ground.Put(bgGrayGradation.At(Edge.Center, 0, 0, 9000, 4000), Ground.SpotOf(At(0)), hasShadow: false).Order = stageOrder + 1;
    }

    protected override void Prepare() => PrepareMusic(QVConstants.Me.Practice.ME_PRACTICE_KARAOKE);

    protected override async Task PlayPracticeAnimation()
    {
        // The main player gets 1 and the others higher numbers.
        foreach (var (role, player) in Cast.Index())
            player.SetOrderInLayer(role + 1);
        if (Level == 3)
            await Pause(TrioDelay);
        // Slot 1 is laid out facing left, which would turn that listener's back on a singer in
        // slot 2.
        if (SlotOf(Main) == 2)
            Players[1].Face(SkinDirection.RR);
        SetSuccessConfirm();
        // Each listener starts a tenth of a second after the one before, the first without delay.
        foreach (var (i, listener) in Cast.Skip(1).Index())
            After(i * .1f, () => CheerInKaraoke(listener));
        PlayMusic(QVConstants.Me.Practice.ME_PRACTICE_KARAOKE, MusicDelay);
        await SingInKaraoke();
        if (!IsSuccess)
            DullBackground();
    }

    async Task SingInKaraoke()
    {
        await Play(Main, KaraokePre);
        // Emitted after the opening motion and stopped before the closing one, so notes come only
        // while he sings. Side puts them in front of him and gives their direction.
        var song = Emit(
            IsSuccess ? ParticleType.MusicNoteEffect : ParticleType.MusicNoiseEffect,
            Main.Position + new Vector3(Main.Side, 2.6f, 0),
            Main.Side
        );
        song.Transform.LocalScale = new(1.3f);
        await Loop(Main, Karaoke, 1);
        song.Stop();
        await Play(Main, KaraokeEnd);
    }

    async Task CheerInKaraoke(Player player)
    {
        await Play(player, KaraokeaudiencePre);
        // A failed song gets two of these loops and then two of the other kind, in place of five.
        await Loop(player, KaraokeaudienceSuccessLoop, IsSuccess ? 5 : 2);
        if (!IsSuccess)
            await Loop(player, KaraokeaudienceFailLoop, 2);
        await Play(player, IsSuccess ? KaraokeaudienceSuccessEnd : KaraokeaudienceFailEnd);
    }

    void DullBackground()
    {
        bgEffect.Stop();
        // The tween reads and writes Speed itself, so the mirrors slow from 2 to a standstill over
        // DullTime instead of stopping dead.
        foreach (var rotation in mirrorBallRotations)
            Tweens.To(() => rotation.Speed, speed => rotation.Speed = speed, 0, DullTime, default, rotation).Start();
        // Half opacity leaves the stage visible. The fade is started, not awaited.
        bgGrayGradation.FadeTo(.5f, DullTime).Start();
    }
}
