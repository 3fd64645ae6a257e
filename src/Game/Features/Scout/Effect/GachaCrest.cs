/*
 * Plays a 2.4 second shot in which four stars land in a row and give way to the letters of rarity
 * 4. It needs no Prepare, since nothing in it depends on the card. The clip drives the nodes by
 * name and sends Strike1 to Strike4 and Burst to OnEvent, which plays the particles that belong to
 * each moment. PlaceOf gives a star, its strike and its shock the same x, so they stay in line.
 */
namespace Performances;

/// <summary>Only for an SSR: the lights go out, four stars strike one by one, and burst into the rarity's letters.</summary>
public sealed class GachaCrest : GachaShot
{
    /// <summary>
    /// Each star reaches scale 1 at .25, .5, .75 or 1, and at that same time its Strike event fires
    /// and the camera begins to shake. These three belong together when the timing changes. From
    /// 1.15 the stars drop and shrink to make room for the letters.
    /// </summary>
    static readonly KeyClip Crest = new(
        """
        Flash alpha 0 1 | .15 0 | 1.14 0 | 1.2 .8 | 1.4 0 | 2.2 0 | 2.4 1 InQuad
        Star1 scale .12 6 | .25 1 InCubic
        Star1 alpha .12 0 | .22 1
        Star2 scale .37 6 | .5 1 InCubic
        Star2 alpha .37 0 | .47 1
        Star3 scale .62 6 | .75 1 InCubic
        Star3 alpha .62 0 | .72 1
        Star4 scale .87 9 | 1 1 InCubic
        Star4 alpha .87 0 | .97 1
        Stars y 1.15 0 | 1.35 -300 OutCubic
        Stars scale 1.15 1 | 1.35 .62 OutCubic
        Camera y .25 0 | .28 -16 | .36 0 | .5 0 | .53 -20 | .61 0 | .75 0 | .78 -24 | .86 0 | 1 0 | 1.03 -34 | 1.1 10 | 1.15 0
        Camera scale 0 1.05 | 2.1 1.14 | 2.4 2.6 InCubic
        Glow scale 0 .1 | 1 .8 | 1.3 1.5 OutCubic
        Rays,Counter scale 1 0 | 1.4 1 OutCubic
        Rays turn 1 0 | 2.4 -60
        Counter turn 1 0 | 2.4 44
        Code alpha 1.14 0 | 1.2 1
        Code scale 1.14 3.2 | 1.3 .94 InCubic | 1.42 1.04 OutCubic | 2.4 1.1
        event 0 Se_Gasha_Rare4_Crest
        event .25 Strike1
        event .5 Strike2
        event .75 Strike3
        event 1 Strike4
        event 1.28 Burst
        """
    );

    static readonly ParticleKind Strike = new(SparkShape.Star, 22, 0.6f, Color.White, GachaLights.Gold)
    {
        Spread = 1700,
        Size = 110,
        LastSize = 10,
    };
    static readonly ParticleKind Shock = new(SparkShape.Ring, 1, 0.45f, GachaLights.Gold) { Size = 200, LastSize = 1300 };
    static readonly ParticleKind Burst = new(SparkShape.Star, 110, 1.2f, GachaLights.Spectrum)
    {
        Spread = 3600,
        Size = 150,
        LastSize = 30,
        Spin = 0.5f,
    };
    static readonly ParticleKind Waves = new(SparkShape.Ring, 4, 0.6f, GachaLights.Spectrum)
    {
        Duration = 0.45f,
        Size = 400,
        LastSize = 3200,
    };

    readonly CanvasParticles[] strikes = [.. Enumerable.Range(0, 4).Select(static i => Sparks("Strike", Strike, 4, PlaceOf(i)))];
    readonly CanvasParticles[] shocks = [.. Enumerable.Range(0, 4).Select(static i => Sparks("Shock", Shock, x: PlaceOf(i)))];
    /// <summary>
    /// Kept apart from the strikes because one event starts both of these together.
    /// </summary>
    readonly CanvasParticles[] bursts = [Sparks("Waves", Waves), Sparks("Burst", Burst, 2.4f)];

    protected override (string, KeyClip)[] Clips => [("Run", Crest)];

    /// <summary>Letters and stars stay whole in any window.</summary>
    protected override bool FillsWindow => false;

    /// <summary>
    /// Centres four places 330 apart around 0: stars 0 to 3 stand at -495, -165, 165 and 495.
    /// </summary>
    static float PlaceOf(int star) => (star - 1.5f) * 330;

    /// <summary>
    /// The list runs from back to front: shocks and bursts glow behind the stars and letters, while
    /// the strikes spray over them. The stars are named from 1, as in the clip, though their index
    /// starts at 0.
    /// </summary>
    protected override INode[] Scenery() =>
        [
            Image("Dark", null, Color.Parse("#0A0620")).At(Center, 0, 0, 4000, 3000),
            Light("Glow", TrainingLights.Shared.Glow, Color.Parse("#7A4BE0")).At(Center, 0, 0, 2000, 1300),
            Rays("Rays", isRainbow: true).At(Center, 0, 0, 3000, 3000),
            Rays("Counter", alpha: 0.6f).At(Center, 0, 0, 1900, 1900),
            .. shocks,
            .. bursts,
            Group(
                "Stars",
                [.. Enumerable.Range(0, 4).Select(static i => Image($"Star{i + 1}", GachaLights.Star).At(Center, PlaceOf(i), 0, 290, 290))]
            ),
            Image("Code", GachaLights.Code(4)).At(Center, 0, 70, 1200, 500),
            .. strikes,
        ];

    protected override void OnDisabled() => bursts.Foreach(static burst => burst.IsPlaying = false);

    protected override void OnEvent(string name)
    {
        base.OnEvent(name);
        if (name == "Burst")
            bursts.Foreach(static burst => burst.Play());
        if (!name.StartsWith("Strike", StringComparison.Ordinal))
            return;
        // The last character picks the star: for Strike3, '3' - '1' is 2, the third entry. A
        // Strike event must therefore end in a digit from 1 to 4.
        strikes[name[^1] - '1'].Play();
        shocks[name[^1] - '1'].Play();
    }
}
