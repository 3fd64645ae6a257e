/*
 * Builds two sets, the arena from outside and the wall within, and moves them by key clips that
 * address the parts by the names given in Scenery and Overlay. GachaPerformer calls SetBanner,
 * then plays "camera_enter", "tap_screen_enter" and, after a tap, "tap_screen_exit". Each clip
 * takes over the values the one before has left, so end and start keys have to agree.
 */
namespace Performances;

/// <summary>The arena at night. After the tap the camera goes through its gate, and follows a ball along the wall inside.</summary>
public sealed class GachaOpening : GachaShot
{
    public const string Backdrop = "Image/Scout/gacha_arena_outside_png";
    /// <summary>
    /// Odd, so that one bay stands in the middle. Nine bays of 480 reach 2160 to each side; with
    /// the wall shifted by 900, the shorter side still has 1260, more than the 960 that the layout
    /// shows.
    /// </summary>
    const int Flags = 9;

    static readonly KeyClip Enter = new(
        """
        Flash,Inside,Prompt alpha 0 0
        Outside scale 0 1.3 | 1.1 1 OutCubic
        Outside y 0 -140 | 1.1 0 OutCubic
        """
    );
    static readonly KeyClip Prompt = new("Prompt alpha 0 0 | .2 1");
    /// <summary>
    /// The sets change places at 1.5 s, under a Flash of full alpha, so these keys have to move
    /// together. By then Outside is scaled by 7 and shifted by 1500, which brings the gate from
    /// -215 to about -5, the middle of the view (-215 × 7 + 1500).
    /// </summary>
    static readonly KeyClip Exit = new(
        """
        Prompt alpha 0 1 | .15 0
        Outside scale 0 1 | .25 .98 OutQuad | 1.5 7 InCubic
        Outside y 0 0 | .25 0 | 1.5 1500 InCubic
        Outside active 0 1 | 1.5 0 Step
        Gate scale 0 1 | .2 1.8 OutCubic | 1.5 2.4
        Flash alpha 1.1 0 | 1.5 1 InQuad | 1.9 0 | 3.2 0 | 3.4 1
        Inside alpha 1.49 0 | 1.5 1
        Wall x 1.5 900 | 3.4 -900
        Roller x 1.5 -700 | 3.4 420 OutSine
        Ball turn 1.5 0 | 3.4 -1100
        event 2.5 Se_Gasha_FootStep_SideView
        """
    );

    static readonly ParticleKind Motes = new(SparkShape.Glow, 40, 4, GachaLights.Ice, GachaLights.Gold)
    {
        Loops = true,
        Room = new(2000, 900, 0),
        Speed = new(8, 36, 0),
        Size = 30,
        LastSize = 10,
    };

    readonly Image[] flags = [.. Enumerable.Range(0, Flags).Select(static _ => Slot("Flag"))];

    protected override (string, KeyClip)[] Clips => [("camera_enter", Enter), ("tap_screen_enter", Prompt), ("tap_screen_exit", Exit)];

    protected override INode[] Scenery() =>
        [
            Group(
                "Outside",
                [
                    Image("Arena", Backdrop).At(Fill),
                    .. new[] { -560, -260, 260, 560 }.Select(Searchlight),
                    Light("Gate", TrainingLights.Shared.Glow, GachaLights.Gold).At(Center, 0, -215, 560, 460),
                    Sparks("Motes", Motes),
                ]
            ),
            Group(
                "Inside",
                Image("Back", null, Color.Parse("#16224E")).At(Fill),
                Image("Floor", null, Color.Parse("#0A1130")).At(Bottom, h: 280),
                Light("Rail", GachaLights.Shared.Streak, GachaLights.Ice).At(Bottom, 0, 276, 3400, 9),
                Group("Wall", [.. flags.Select((flag, i) => Bay(flag).At(Center, (i - Flags / 2) * 480, 0, 480, 1080))]),
                Group(
                    "Roller",
                    Light("Trail", TrainingLights.Shared.Glow, GachaLights.Gold).At(Center, -190, -290, 900, 260),
                    Image("Ball", Parts.Ball).At(Center, 0, -290, 220, 220)
                )
            ),
        ];

    /// <summary>
    /// x must not be zero, since Rate divides by it. Its sign turns the beam outwards and mirrors
    /// the swing: 560 gives 14 degrees and about 0.11 swings a second, -560 the same to the other
    /// side.
    /// </summary>
    static LaserRoot Searchlight(int x) =>
        Make(
                "Searchlight",
                new LaserRoot
                {
                    TweenAsset = new(GachaLights.Ice, GachaLights.Ice, 1),
                    Heading = x / 40f,
                    Swing = 16,
                    Rate = 60f / x,
                    Length = 900,
                    Widths = new(24, 300),
                    Strength = 0.55f,
                    HasCore = false,
                }
            )
            .At(Center, x, Math.Abs(x) > 400 ? 10 : 96, 1, 1);

    static SceneObject Bay(Image flag) =>
        Group(
            "Bay",
            Image("Pillar", null, Color.Parse("#0E173C")).At(TopLeft, -30, 0, 60, 800),
            Light("Lamp", TrainingLights.Shared.Glow, GachaLights.Ice.Fade(0.5f)).At(Center, 0, 330, 560, 760),
            flag.At(Center, 0, 150, 240, 480),
            Light("Pool", TrainingLights.Shared.Glow, GachaLights.Ice.Fade(0.35f)).At(Center, 0, -380, 520, 130)
        );

    /// <summary>
    /// Prompt lies outside the camera group, so the zoom through the gate leaves it in place.
    /// </summary>
    protected override INode[] Overlay()
    {
        var words = Shout("Words", Text("SCOUT_TAP_SCREEN"), Face.Hero);
        words.Align = TextAlign.Center;
        words.Spacing = 8;
        return [Group("Prompt", Group("Blink", words.At(Bottom, 0, 72, 900, 90)).With(new TapScreenAnimation { Target = words.Object }))];
    }

    public void SetBanner(Sprite? banner) => flags.Foreach(flag => flag.Sprite = banner);
}
