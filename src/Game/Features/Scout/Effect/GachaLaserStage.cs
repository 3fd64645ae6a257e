/*
 * Plays a 3.7 second shot in which a card rises and spins while lasers light up behind it. Prepare
 * takes the chosen LaserPerform, looks up its row in Shows and sets the first lights; StepUp,
 * which the caller times, switches to the second lights if the row has any. Both go through
 * SetLights, the one place that decides which lasers are on and how everything is coloured. The
 * clip moves only the nodes that Scenery names, and it knows nothing of the lights.
 */
using Performances.DataAssets;

namespace Performances;

/// <summary>The court in the dark. A card rises face down while the lasers hint at its rarity: white, gold or rainbow.</summary>
public sealed class GachaLaserStage : GachaShot
{
    public const string Backdrop = "Image/Scout/gacha_arena_inside_png";

    /// <summary>
    /// These three assets must stay above Shows: static fields are set in the order of the text,
    /// and the table would otherwise store nulls.
    /// </summary>
    static readonly TweenColorAsset White = new(GachaLights.Ice, GachaLights.Ice, 1);
    static readonly TweenColorAsset Gold = new(GachaLights.Gold, GachaLights.Gold, 1);
    static readonly TweenColorAsset Rainbow = new TweenGradientAsset(GachaLights.Rainbow, 1.4f);

    /// <summary>The lights at the start and after the step-up: the rarity whose set of lasers is on, and their colour.</summary>
    static readonly Dictionary<LaserPerform, ((int Set, TweenColorAsset Color) Start, (int Set, TweenColorAsset Color)? StepUp)> Shows =
        new()
        {
            [LaserPerform.Normal] = ((2, White), null),
            [LaserPerform.NormalTo3] = ((2, White), (3, Gold)),
            [LaserPerform.NormalTo4] = ((2, White), (4, Gold)),
            [LaserPerform.Rarity3] = ((3, Gold), null),
            [LaserPerform.Rarity3To4] = ((3, Gold), (4, Rainbow)),
            [LaserPerform.Rarity4] = ((4, Rainbow), null),
        };

    /// <summary>
    /// Squeezing scaleX to .03 and back looks like a card turning edge-on. The turns come faster,
    /// from .7 seconds for the first to .12 for the last, and the flash hides the final rush to
    /// scale 4.
    /// </summary>
    static readonly KeyClip Enter = new(
        """
        Flash alpha 0 1 | .45 0 OutQuad | 3.45 0 | 3.7 1
        Camera scale 0 1.35 | 1.2 1.02 OutCubic | 3 1.1 | 3.7 1.7 InCubic
        Camera turn 0 3 | 1.2 0 OutCubic
        Rise y 0 -230 | .6 -230 | 2 30 InOutSine | 3.2 50 | 3.7 0
        Rise scale .6 0 | 1.3 .8 OutBack | 3.1 1 | 3.25 .9 | 3.7 4 InCubic
        Back scaleX 1 1 | 1.35 .03 InSine | 1.7 1 OutSine | 2.1 1 | 2.3 .03 InSine | 2.5 1 OutSine | 2.63 .03 InSine | 2.76 1 OutSine | 2.85 .03 | 2.94 1 | 3.01 .03 | 3.08 1 | 3.14 .03 | 3.2 1
        Rays turn 0 0 | 3.7 -120 InQuad
        Pull1 scale 2.3 4 | 2.9 .4 InCubic
        Pull1 alpha 2.3 0 | 2.7 1 | 2.9 0
        Pull2 scale 2.7 4 | 3.25 .4 InCubic
        Pull2 alpha 2.7 0 | 3.05 1 | 3.25 0
        Runner x .9 -1250 | 2.2 1250
        Runner y .9 0 | 1.05 60 | 1.2 0 | 1.35 60 | 1.5 0 | 1.65 60 | 1.8 0 | 1.95 60 | 2.1 0
        Runner turn .9 -18
        event .3 Se_Practice_Ball_Bounce_Normal
        event 1 Se_Gasha_CharaAppearance
        event 1.2 Run
        """
    );

    static readonly ParticleKind Penlights = new(SparkShape.Glow, 150, 0.9f, Color.White)
    {
        Loops = true,
        Room = new(2000, 300, 0),
        Speed = new(0, 24, 0),
        Size = 30,
        LastSize = 14,
    };
    static readonly ParticleKind Lift = new(SparkShape.Star, 36, 1.3f, Color.White)
    {
        Loops = true,
        Room = new(620, 60, 0),
        Speed = new(0, 480, 0),
        Size = 60,
        LastSize = 12,
    };
    static readonly ParticleKind Wave = new(SparkShape.Ring, 2, 0.55f, Color.White.Fade(0.5f))
    {
        Duration = 0.2f,
        Size = 200,
        LastSize = 3000,
    };
    static readonly ParticleKind Burst = new(SparkShape.Star, 70, 1.2f, GachaLights.Spectrum)
    {
        Spread = 3000,
        Size = 130,
        LastSize = 20,
    };

    /// <summary>Each laser with the lowest set that it belongs to, from the back to the front.</summary>
    readonly (int Set, LaserRoot Laser)[] laserRoots =
    [
        (
            4,
            Place(
                "laser_face_high",
                0,
                -130,
                new LaserFace
                {
                    Degree = 170,
                    Length = 1500,
                    Strength = 0.7f,
                    Swing = 6,
                }
            )
        ),
        .. Pair(
            4,
            "laser_face_low",
            900,
            -330,
            static side => new LaserFace
            {
                Heading = -50 * side,
                Degree = 50,
                Swing = 12,
                Rate = 0.7f * side,
                Strength = 0.5f,
            }
        ),
        .. Pair(2, "spot_light", 620, 560, static side => Spot(180 + 34 * side, side)),
        .. Pair(2, "spot_light", 220, 560, static side => Spot(180 + 14 * side, -side)),
        .. Pair(
            2,
            "finger_laser_high",
            760,
            -130,
            static side => new LaserRoot
            {
                Beams = 5,
                Heading = -18 * side,
                Spread = 11,
                Swing = 20,
                Rate = 0.45f * side,
            }
        ),
        .. Pair(
            3,
            "tri_laser",
            380,
            -150,
            static side => new LaserRoot
            {
                Beams = 3,
                Heading = 24 * side,
                Spread = 22,
                Swing = 34,
                Rate = -0.8f * side,
                Widths = new(26, 70),
            }
        ),
    ];

    readonly Image pomboKunRunRoot = Image("Runner", Parts.Mascot());
    readonly Image wash = Light("Wash", TrainingLights.Shared.Glow);
    readonly Image aura = Light("Aura", GachaLights.Shared.Aura);
    readonly GachaRays rays = Rays("Rays");
    readonly CanvasParticles penlights = Sparks("Penlights", Penlights, y: 70);
    readonly CanvasParticles lift = Sparks("Lift", Lift, y: -290);
    readonly CanvasParticles wave = Sparks("Wave", Wave);
    readonly CanvasParticles burst = Sparks("Burst", Burst, drag: 2.6f);
    /// <summary>
    /// Starts as Normal, whose row has no second lights, so StepUp does nothing before the first
    /// Prepare.
    /// </summary>
    LaserPerform perform;

    protected override (string, KeyClip)[] Clips => [("main_enter", Enter)];

    /// <summary>
    /// The box is only 1 by 1, so x and y set a point and not an area.
    /// </summary>
    static LaserRoot Place(string name, float x, float y, LaserRoot laser) => Make(name, laser).At(Center, x, y, 1, 1);

    /// <summary>
    /// Builds a mirrored pair: make gets -1 for the left one and 1 for the right one, and
    /// multiplies headings and rates by it. The outer spots thus head 146 and 214, both 34 away
    /// from 180.
    /// </summary>
    static (int, LaserRoot)[] Pair(int set, string name, float x, float y, Func<int, LaserRoot> make) =>
        [(set, Place(name, -x, y, make(-1))), (set, Place(name, x, y, make(1)))];

    /// <summary>
    /// The side sets only the direction of the rate. The inner pair passes -side, so each inner
    /// spot swings against the outer one next to it.
    /// </summary>
    static LaserRoot Spot(float heading, int side) =>
        new()
        {
            Heading = heading,
            Swing = 7,
            Rate = 0.35f * side,
            Ground = 880,
            Widths = new(40, 380),
            Strength = 0.45f,
            HasCore = false,
        };

    /// <summary>
    /// The clip finds its targets by these names. Aura and card share the Back group, so they are
    /// squeezed together when the card turns, while the rays outside it keep their width.
    /// </summary>
    protected override INode[] Scenery() =>
        [
            Image("Arena", Backdrop).At(Fill),
            penlights,
            wash.At(Center, 0, -290, 1700, 380),
            .. laserRoots.Select(static row => row.Laser),
            lift,
            Group(
                "Rise",
                rays.At(Center, 0, 0, 1100, 1100),
                Group("Back", aura.At(Center, 0, 0, 450, 590), Image("Card", GachaLights.CardBack).At(Center, 0, 0, 280, 400))
            ),
            Image("Pull1", Parts.Ring).At(Center, 0, 40, 500, 500),
            Image("Pull2", Parts.Ring).At(Center, 0, 40, 500, 500),
            wave,
            burst,
            pomboKunRunRoot.At(Center, 0, -330, 330, 330),
        ];

    public void Prepare(LaserPerform laserPerform)
    {
        perform = laserPerform;
        // The mascot runs only in the two shows that later step up to set 4; a step from 2 to 3
        // gets no such hint.
        pomboKunRunRoot.Object.IsActive = perform is LaserPerform.NormalTo4 or LaserPerform.Rarity3To4;
        // Both belong to the step-up, so they must be still when a new run starts.
        wave.IsPlaying = burst.IsPlaying = false;
        // Every laser goes off first, so that those in the new set are switched on afresh even if
        // the last run left them on.
        foreach (var (_, laser) in laserRoots)
            laser.Object.IsActive = false;
        SetLights(Shows[perform].Start);
    }

    public void StepUp()
    {
        // Shows with one set of lights end here, so the caller may call this without knowing which
        // show is on.
        if (Shows[perform].StepUp is not { } lights)
            return;
        // The lights change before the wave plays, because SetLights also gives the wave its
        // colour. The burst is kept for set 4, and that includes NormalTo4, which stays gold.
        SetLights(lights);
        Cue(QVConstants.Se.Practice.BALL_BOUNCE_NORMAL);
        wave.Play();
        if (lights.Set == 4)
            burst.Play();
    }

    void SetLights((int Set, TweenColorAsset Color) lights)
    {
        // A higher set includes the lower ones: set 2 lights 6 lasers, set 3 lights 8 and set 4
        // lights all 11.
        foreach (var (set, laser) in laserRoots)
        {
            // The colour goes in before the laser is switched on, so it does not start in the old
            // one.
            laser.TweenAsset = lights.Color;
            laser.Object.IsActive = set <= lights.Set;
        }
        // Asks for the colour and not for set 4, since NormalTo4 ends with set 4 in gold. The
        // plain sprites are put back in the other case, so the stage can be used again after a
        // rainbow.
        bool isRainbow = lights.Color == Rainbow;
        penlights.Color = lift.Color = wave.Color = wash.Color = aura.Color = rays.Color = lights.Color.End;
        rays.IsRainbow = isRainbow;
        (aura.Sprite, wash.Sprite) = isRainbow
            ? (GachaLights.Shared.RainbowAura, GachaLights.Shared.RainbowGlow)
            : (GachaLights.Shared.Aura, TrainingLights.Shared.Glow);
    }

    protected override void OnEvent(string name)
    {
        base.OnEvent(name);
        // The event fires in every show, so the sound must wait for a visible mascot.
        if (name == "Run" && pomboKunRunRoot.Object.IsActive)
            Cue(QVConstants.Se.Gasha.SE_GASHA_POMBO_KUN_RUN);
    }
}
