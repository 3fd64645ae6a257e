/*
 * Plays a 2.6 second shot that types out a card's comment in front of a backdrop in its school's
 * colours. Prepare has to run before the clip: it puts colours, texts and sprites on the nodes
 * held in fields, which Scenery and Overlay lay out under the names that the clip's tracks use.
 * The clip then moves those nodes by name, and its Type event arrives in OnEvent, which starts the
 * tween that reveals the message. The flash covers both the start and the end of the shot.
 */
namespace Performances;

/// <summary>The card's line in the colours of its school, before the card shows. A rare card's person stands there as a shadow.</summary>
public sealed class GachaComment : GachaShot
{
    /// <summary>
    /// Typing starts at the clip's .35 event, so the whole line stands from 1.35 until the closing
    /// flash begins at 2.35. A longer time here eats into that pause for reading.
    /// </summary>
    const float TypingSeconds = 1;

    static readonly KeyClip Comment = new(
        """
        Flash alpha 0 1 | .4 0 OutQuad | 2.35 0 | 2.6 1 InQuad
        Rays turn 0 0 | 2.6 -24
        School x 0 260 | 2.6 -260
        Figure scale 0 1.25 | .6 1.08 OutCubic | 2.2 1.04 | 2.6 1.2 InCubic
        Rim alpha 0 .3 | .8 1 | 1.2 .6 | 2.3 1
        Pennant scale 0 2 | .45 1 OutBack | 2.6 1.08
        Line alpha .15 0 | .3 1
        Line x .15 -700 | .5 0 OutCubic | 2.6 24
        event 0 Se_Gasha_CharaComment
        event .35 Type
        """
    );

    static readonly ParticleKind Embers = new(SparkShape.Star, 44, 1.8f, Color.White)
    {
        Loops = true,
        Room = new(2200, 1200, 0),
        Speed = new(120, 220, 0),
        Size = 56,
        LastSize = 12,
    };

    /// <summary>The shadow's bright edge is the same figure, added a few units up and to each side.</summary>
    static readonly Vector2[] RimShifts = [new(-9, 7), new(9, 7)];

    readonly Image ground = Image("Ground");
    readonly Image halo = Light("Halo", TrainingLights.Shared.Glow);
    readonly Image pennant = Image("Pennant", Parts.Pennant(1));
    readonly Image shadow = Make("Shadow", new GachaSilhouette());
    /// <summary>
    /// Lies under the ink plate of the same size but 21 units to the left and 12 down, so only a
    /// strip of the school's colour shows.
    /// </summary>
    readonly Image edge = Image("Edge", Parts.Plate);
    readonly GachaRays rays = Rays("Rays");
    /// <summary>
    /// One copy for each entry of RimShifts, so that Scenery can use one index for both.
    /// </summary>
    readonly Image[] rims = [.. RimShifts.Select(static _ => Make("Copy", new GachaSilhouette { AddsLight = true }))];
    readonly Label school = Label("School", "", new Face(330, FontWeight.Black, Leans: true), Color.White.Fade(0.1f), TextAlign.Center);
    readonly Label txtMessage = Label(
        "Message",
        "",
        new Face(66, FontWeight.Black, Leans: true),
        Tone.Paper,
        TextAlign.Center,
        TextFit.Shrink
    );
    readonly CanvasParticles embers = Sparks("Embers", Embers);

    protected override (string, KeyClip)[] Clips => [("Run", Comment)];

    protected override INode[] Scenery()
    {
        school.Wraps = false;
        shadow.Color = new(0, 0, 0.03f);
        return
        [
            ground.At(Fill),
            school.At(Center, 0, 150, 2600, 480),
            rays.At(Center, 0, 120, 2600, 2600),
            halo.At(Center, 0, 120, 1900, 1500),
            pennant.At(Center, 0, 150, 465, 420),
            Group(
                "Figure",
                Group("Rim", [.. rims.Select((rim, i) => rim.At(Center, RimShifts[i].X, RimShifts[i].Y, 1920, 1080))]),
                shadow.At(Fill)
            ),
            embers,
        ];
    }

    protected override INode[] Overlay() =>
        [
            Group("Line", edge.At(Center, -21, -12, 1500, 234), Image("Plate", Parts.Plate, Tone.Ink).At(Fill), txtMessage.At(Fill, 90, 15))
                .At(Bottom, 0, 84, 1500, 234),
        ];

    public void Prepare(GachaPlayInfo info)
    {
        var colors = info.SchoolName.Colors();
        var main = colors.Main.ToColor();
        ground.Color = Color.Mix(colors.Deep.ToColor(), Tone.Ink, 0.6f);
        rays.Color = main;
        edge.Color = main;
        halo.Color = embers.Color = info.Rarity >= 3 ? GachaLights.Gold : main;
        school.Text = colors.Name;
        pennant.Sprite = Parts.Pennant(colors.Id);
        // The pennant fills the figure's place only when the card has no figure sprite.
        pennant.Object.IsActive = info.FigureSprite == null;
        foreach (var image in rims.Append(shadow))
            image.Sprite = info.FigureSprite;
        txtMessage.Text = info.CharaComment;
        // Hides the text until the Type event. Without this, a shot prepared again would at once
        // show as many letters as the last message had.
        txtMessage.MaxVisible = 0;
    }

    protected override void OnEvent(string name)
    {
        base.OnEvent(name);
        // The tween runs evenly from 0 to the text's length and the cast drops the fraction: for
        // 20 letters, 52% of the way gives 10.4, so 10 show.
        if (name == "Type")
            Tweens
                .To(static () => 0, shown => txtMessage.MaxVisible = (int)shown, txtMessage.Text.Length, TypingSeconds, Ease.Linear, this)
                .Start();
    }
}
