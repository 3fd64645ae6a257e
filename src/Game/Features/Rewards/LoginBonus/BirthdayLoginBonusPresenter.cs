/*
 * Presents the birthday bonus as a single large day between two mascots, with rays and falling
 * confetti behind. It supplies only scenery and layout and leaves preparing and playing to the
 * base class.
 */
namespace QV.Home.LoginBonus;

/// <summary>
/// The one slot of 312 x 372 plus a margin of 30 on each side gives the 372 x 432 used in Content.
/// </summary>
public sealed class BirthdayLoginBonusPresenter() : LoginBonusPresenterBase(new(1, 1, new(312, 372)))
{
    protected override INode[] Scenery()
    {
        var confetti = new CanvasParticles(
            new(SparkShape.Paper, 90, 5, Tone.Lemon, Color.White, Tone.Coral, Tone.Second)
            {
                Loops = true,
                Room = new(1920, 1200, 0),
                Speed = new(0, -150, 0),
                Size = 27,
                Spin = 0.8f,
            }
        );
        return
        [
            Rays.Around("Rays", Tone.Lemon.Fade(0.6f), 1200),
            Make("Confetti", confetti).At(Center, 0, 300, 1, 1).With(new BoxParticleSizeAdjuster(confetti, new(1920, 1080))),
        ];
    }

    protected override INode[] Content() =>
        [
            Logo().At(Top, 0, 90, 1008, 288),
            Image("Mascot", Parts.Mascot(winks: true)).At(Center, -420, -210, 330, 330),
            Image("Mascot", Parts.Mascot()).At(Center, 420, -210, 330, 330),
            Days.At(Center, 0, -138, 372, 432),
        ];
}
