/*
 * Plays a 2.4 second walk through a tunnel towards a flare of light, dressed by what may be
 * revealed about the card. Prepare comes first and turns the card's data and the prediction into
 * colours and into nodes that are on or off. The clip moves the same nodes whatever was chosen, so
 * a hidden mascot still gets its track and its Bounce events, and OnEvent has to check for it.
 */
namespace Performances;

/// <summary>
/// The walk towards the light. The flags show the card's school; a golden door, the mascot and a rainbow hint at a rare card.
/// </summary>
public sealed class GachaCorridor : GachaShot
{
    /// <summary>
    /// The mascot's y track touches its low points at .4, .8, 1.2 and 1.6, just when the Bounce
    /// events fire. Move both together, or the sound leaves the landing.
    /// </summary>
    static readonly KeyClip Walk = new(
        """
        Flash alpha 0 1 | .3 0 | 2.05 0 | 2.4 1
        Camera y 0 0 | .25 12 OutSine | .5 -8 InSine | .7 12 OutSine | .9 -8 InSine | 1.1 12 OutSine | 1.3 -8 InSine | 1.5 12 OutSine | 1.7 -8 InSine | 2 0
        Camera turn 0 -2 | 2.4 2 InOutSine
        Flare scale 0 .45 | 1.6 1 InQuad | 2.4 3.4 InCubic
        FlareRays turn 0 0 | 2.4 -50
        Halation alpha .7 0 | 1.6 1
        Mascot y 0 -330 | .2 -140 OutQuad | .4 -330 InQuad | .6 -110 OutQuad | .8 -290 InQuad | 1 -80 OutQuad | 1.2 -240 InQuad | 1.4 -50 OutQuad | 1.6 -180 InQuad | 1.9 0 OutQuad
        Mascot x 0 520 | .4 220 | .8 -160 | 1.2 120 | 1.6 -40 | 1.9 0
        Mascot scale 0 1.2 | 1.6 .55 | 2.1 .1
        Mascot turn 0 -14 | .4 12 | .8 -12 | 1.2 12 | 1.6 -8
        event .4 Bounce
        event .8 Bounce
        event 1.2 Bounce
        event 1.6 Bounce
        event .5 Se_Gasha_FootStep_FrontView
        """
    );

    /// <summary>
    /// Takes its time from the clip, so a change to the last key also reaches the tunnel.
    /// </summary>
    readonly GachaTunnel tunnel = Make("Tunnel", new GachaTunnel { Seconds = Walk.Length });
    readonly Image pomboKunBounceRoot = Image("Mascot", Parts.Mascot(winks: true));
    readonly Image halation = Light("Halation", TrainingLights.Shared.Glow, GachaLights.Gold.Fade(0.6f));
    readonly GachaRays flareRays = Rays("FlareRays");

    protected override (string, KeyClip)[] Clips => [("corridor_walk", Walk)];

    protected override INode[] Scenery() =>
        [
            tunnel.At(Fill),
            halation.At(Center, 0, 0, 1500, 1200),
            Group(
                "Flare",
                flareRays.At(Center, 0, 0, 1300, 1300),
                Light("Glow", TrainingLights.Shared.Glow).At(Center, 0, 0, 700, 700),
                Light("Streak", TrainingLights.Shared.Glow, GachaLights.Ice).At(Center, 0, 0, 2600, 50)
            ),
            pomboKunBounceRoot.At(Center, 0, 0, 360, 360),
        ];

    public void Prepare(GachaPlayInfo info, Prediction prediction)
    {
        bool isRainbow = prediction == Prediction.Rarity4;
        tunnel.Enter(info.BannerTexture, info.SchoolName.Colors().Main.ToColor(), isRainbow);
        pomboKunBounceRoot.Object.IsActive = prediction == Prediction.Rarity3Or4;
        // This follows the card's real rarity and not the prediction: a card of rarity 3 with a
        // Normal prediction still gets the golden halation, but no mascot.
        halation.Object.IsActive = info.Rarity > 2;
        flareRays.IsRainbow = isRainbow;
        flareRays.Alpha = isRainbow ? 1 : 0.35f;
        // Both cases set the colour, so a pink flash does not stay for the next card. An object
        // named Flash with an Image must exist by now.
        Object.Find("Flash")!.Get<Image>()!.Color = isRainbow ? Color.Parse("#FFE3FA") : Color.White;
    }

    protected override void OnEvent(string name)
    {
        base.OnEvent(name);
        if (name == "Bounce" && pomboKunBounceRoot.Object.IsActive)
            Cue(QVConstants.Se.Gasha.SE_GASHA_POMBO_KUN_BOUNCE);
    }
}
