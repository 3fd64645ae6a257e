/*
 * Stages the reveal of one drawn card. Scenery and Overlay build the parts once, under the names
 * that the clips move, and Prepare then fills them for a card and sets what its rarity allows. The
 * Reveal clip sends named events as it plays; OnEvent turns them into the voice, star sounds and
 * bursts, using the rarity and callback kept by Prepare. So Prepare has to run after the parts are
 * built and before the clip starts.
 */
namespace Performances;

/// <summary>The card itself: its illustration over the whole screen, its name, its stars and its frame.</summary>
public sealed class GachaCard : GachaShot
{
    /// <summary>
    /// Each line names a part, a property and its keys as time, value and an optional easing. The
    /// names must match those given to the parts. The event times follow the keys: Star1 lands at
    /// 1.2 and its event comes at 1.2, while Star4 has its event at 1.72, at the peak of its scale.
    /// Move a key and its event together.
    /// </summary>
    static readonly KeyClip Reveal = new(
        """
        Flash alpha 0 1 | .08 1 | .6 0 OutQuad
        Picture scale 0 1.55 | 1.6 1 OutQuart
        Picture turn 0 -7 | 1.6 0 OutQuart
        Rays alpha 0 .8 | .75 0
        Rays turn 0 0 | .75 -20
        Plate alpha .55 0 | .7 1
        Plate x .55 -900 | .9 0 OutCubic
        NameBig alpha .75 0 | .85 1
        NameBig scale .75 2.2 | .95 1 InCubic
        Code alpha .9 0 | 1 1
        Code scale .9 3 | 1.08 .92 InCubic | 1.2 1
        Star1 scale 1.05 0 | 1.2 1 OutBack
        Star2 scale 1.22 0 | 1.37 1 OutBack
        Star3 scale 1.39 0 | 1.54 1 OutBack
        Star4 scale 1.6 0 | 1.72 1.9 OutCubic | 1.9 1
        Framed scaleX 1.1 0 | 1.5 1 OutBack
        Framed turn 1.1 14 | 1.6 -5 OutCubic
        Speech alpha 1.3 0 | 1.5 1
        event 0 Burst
        event .8 Se_Gasha_CharaNameInsert
        event 1.2 Star1
        event 1.37 Star2
        event 1.54 Star3
        event 1.72 Star4
        event 1.3 Voice
        """
    );
    /// <summary>
    /// The resting pose without the motion. It matches where Reveal ends, for example Framed at a
    /// turn of -5, except that Speech stays hidden. It has no events, so no voice, burst or star
    /// sound comes from it.
    /// </summary>
    static readonly KeyClip Static = new(
        """
        Flash,Rays,Speech alpha 0 0
        Picture turn 0 0
        Plate x 0 0
        Plate,NameBig,Code alpha 0 1
        Picture,NameBig,Code,Star1,Star2,Star3,Star4,Framed scale 0 1
        Framed turn 0 -5
        """
    );
    /// <summary>
    /// The streak crosses in the first 0.8 of 3 seconds and then waits outside. Breath ends at the
    /// scale it began with, so the loop repeats without a jump.
    /// </summary>
    static readonly KeyClip Shine = new(
        """
        Shine x 0 -1500 | .8 1500 InOutSine | 3 1500
        Shine turn 0 -18
        Breath scale 0 1 | 1.5 1.015 InOutSine | 3 1 InOutSine
        """
    );

    static readonly ParticleKind Twinkles = new(SparkShape.Star, 14, 2, Color.White)
    {
        Loops = true,
        Room = new(2000, 1100, 0),
        Speed = new(16, 60, 0),
        Size = 70,
        LastSize = 14,
        Spin = 0.15f,
    };
    static readonly ParticleKind Confetti = new(SparkShape.Paper, 70, 4.5f, GachaLights.Spectrum)
    {
        Loops = true,
        Room = new(2400, 200, 0),
        Speed = new(-50, -310, 0),
        Spread = 90,
        Size = 26,
        Spin = 0.7f,
    };
    /// <summary>
    /// A copy of Confetti, so its shape, colours and spin follow any change there. Static fields
    /// are set in the order they are written, so Confetti has to stay above this one.
    /// </summary>
    static readonly ParticleKind Cannon = Confetti with
    {
        Count = 130,
        Life = 2.6f,
        Loops = false,
        Room = default,
        Speed = new(0, 500, 0),
        Spread = 3200,
        Pull = new(0, -260, 0),
        Size = 34,
    };
    static readonly ParticleKind Burst = new(SparkShape.Star, 70, 1.6f, Color.White, GachaLights.Gold)
    {
        Spread = 3400,
        Size = 150,
        LastSize = 20,
        Spin = 0.4f,
    };
    static readonly ParticleKind Waves = new(SparkShape.Ring, 3, 0.6f, GachaLights.Gold.Fade(0.5f))
    {
        Duration = 0.2f,
        Size = 500,
        LastSize = 3200,
    };

    readonly Image card = Slot("Illustration");
    readonly Image portrait = Slot("Portrait");
    readonly Image schoolImage = Slot("Frame");
    readonly Image attributeImage = Slot("Attribute");
    readonly Image cardWind = Slot("Wind");
    readonly Image nameSmallImage = Slot("NameSmall");
    readonly Image nameBigImage = Slot("NameBig");
    readonly Image code = Slot("Code");
    readonly Image speechPlate = Image("SpeechPlate", Parts.Glass);
    readonly Image edge = Image("Edge", Parts.Plate);
    readonly Image aura = Light("Aura", GachaLights.Shared.Aura);
    readonly GachaRays rays = Rays("Rays");
    /// <summary>
    /// The names run from Star1 to Star4 to match the clips, so stars[0] is Star1.
    /// </summary>
    readonly Image[] stars = [.. Enumerable.Range(1, 4).Select(static i => Image($"Star{i}", GachaLights.Star))];
    readonly Label title = Line("Title", "", Face.Title, Tone.Lemon);
    readonly Label words = Line("Words", "", Face.Talk, Tone.Paper);
    readonly GachaFoil foil = Make("Foil", new GachaFoil());
    readonly CanvasParticles cannon = Sparks("Cannon", Cannon, 2.2f);
    readonly CanvasParticles burst = Sparks("Burst", Burst, 2.6f);
    readonly CanvasParticles waves = Sparks("Waves", Waves);
    readonly CanvasParticles confetti = Sparks("Confetti", Confetti, y: 640);

    /// <summary>For rarity 2, 3 and 4.</summary>
    readonly CanvasParticles[] cardShineParticle =
    [
        Sparks("Shine2", Twinkles),
        Sparks("Shine3", Twinkles with { Count = 30, Colors = [Color.White, GachaLights.Gold] }),
        Sparks("Shine4", Twinkles with { Count = 46, Size = 100, Colors = [Color.White, .. GachaLights.Spectrum] }),
    ];
    /// <summary>
    /// Set by Scenery through As, and null until then; Prepare moves it.
    /// </summary>
    SceneObject picture = null!;
    int rarity;
    /// <summary>
    /// Does nothing until Prepare sets it, so a Voice event before that is harmless.
    /// </summary>
    Action speak = static () => { };

    protected override (string, KeyClip)[] Clips => [("card", Reveal), ("static", Static)];
    protected override KeyClip Loop => Shine;

    /// <summary>
    /// Breath sits inside Picture so that the loop's scale and the reveal's scale act on separate
    /// objects and don't overwrite each other.
    /// </summary>
    protected override INode[] Scenery() =>
        [
            Group("Picture", Group("Breath", card.At(Fill))).As(out picture),
            rays.At(Center, 0, 0, 3000, 3000),
            Light("Shine", GachaLights.Shared.Streak, Color.White.Fade(0.3f)).At(Center, 0, 0, 420, 1500),
            .. cardShineParticle,
            waves,
            burst,
            confetti,
            cannon,
        ];

    protected override INode[] Overlay()
    {
        // Each star has a Place of its own that holds its position, so the clip can scale the star
        // about its centre. The places start at 420 and are 93 apart: 420, 513, 606 and 699.
        var plate = Group(
            "Plate",
            [
                edge.At(BottomLeft, -66, -12, 1200, 204),
                Image("Sheet", Parts.Plate, Tone.Ink).At(BottomLeft, -90, 0, 1200, 204),
                cardWind.At(BottomLeft, 54, 42, 120, 120),
                title.At(BottomLeft, 216, 132, 810, 60),
                Group("Name", nameBigImage.At(Fill)).At(BottomLeft, 192, 6, 600, 135),
                Group("Rarity", code.At(Fill)).At(BottomLeft, 30, 192, 384, 160),
                .. stars.Select((star, i) => Group("Place", star.At(Center, 0, 0, 90, 90)).At(BottomLeft, 420 + i * 93, 216, 90, 90)),
            ]
        );
        var framed = Group(
            "Framed",
            aura.At(Center, 0, 0, 450, 590),
            portrait.At(Fill, 4, 4),
            schoolImage.At(Fill),
            nameSmallImage.At(Bottom, 0, 15, 240, 53),
            attributeImage.At(TopLeft, -12, -12, 96, 48)
        );
        return
        [
            foil.At(Fill),
            plate.At(BottomLeft, 0, 114, 1200, 360),
            Group("Speech", speechPlate.At(Fill), words.At(Left, 108, 0, 1320, 57)).At(BottomLeft, -60, 27, 1490, 63),
            Group("Corner", framed).At(BottomRight, 84, 78, 280, 400),
        ];
    }

    public void Prepare(GachaPlayInfo info, Action onVoice)
    {
        // Keeps the rarity within 1 to 4: 0 becomes 1 and 5 becomes 4. The stars, lights and
        // events below all rely on this range.
        rarity = Math.Clamp(info.Rarity, 1, stars.Length);
        speak = onVoice;
        card.Sprite = info.CardSprite;
        portrait.Sprite = info.PortraitSprite;
        schoolImage.Sprite = info.SchoolNameSprite;
        attributeImage.Sprite = info.AttributeSprite;
        cardWind.Sprite = info.CardWind;
        nameSmallImage.Sprite = info.NameSmallSprite;
        nameBigImage.Sprite = info.NameBigSprite;
        title.Text = info.Title;
        // Line breaks become wide spaces because the words have a single line. Without a voice the
        // text is empty, which also hides the plate.
        words.Text = info.Voice is { } line ? $"「{line.VoiceWords.Replace('\n', '　')}」" : "";
        code.Sprite = GachaLights.Code(rarity);
        edge.Color = info.SchoolName.Colors().Main.ToColor();
        rays.IsRainbow = rarity == 4;
        aura.Sprite = rarity == 4 ? GachaLights.Shared.RainbowAura : GachaLights.Shared.Aura;
        // Rarity 4 keeps white as its rainbow brings the colours, and 3 is gold. Below 3 the next
        // line turns the rays, aura and foil off.
        rays.Color = aura.Color = rarity == 3 ? GachaLights.Gold : Color.White;
        rays.IsEnabled = aura.IsEnabled = foil.IsEnabled = rarity >= 3;
        // Shortens the plate to fit the words: a width of 800 gives an inset of 520, and words
        // wider than 1320 give 0. The text has to be set before it is measured.
        speechPlate.Rect.Insets = (0, 0, Math.Max(1320 - words.PreferredWidth, 0), 0);
        speechPlate.IsEnabled = words.Text != "";
        foil.IsRainbow = rarity == 4;
        // Stops what the last card started. The confetti loops and would otherwise go on over this
        // one.
        cannon.IsPlaying = burst.IsPlaying = waves.IsPlaying = confetti.IsPlaying = false;
        // A wide window cuts the picture below, under the name, and not the person's head.
        float shown = Rect.Height / Math.Max(Rect.Width / 1920, Rect.Height / 1080);
        // shown is the visible height in picture units. A window of 2400 by 1080 scales by 1.25,
        // so 864 of 1080 are visible and the picture moves by -108, which lines up the top edges.
        // At 1920 by 1080, or narrower, the shift is 0.
        picture.Rect.AnchoredPosition = new(0, (shown - 1080) / 2);
        for (int i = 0; i < stars.Length; i++)
            stars[i].Object.IsActive = i < rarity;
        // Index 0 belongs to rarity 2, so rarity 4 turns on index 2, and rarity 1 gives -1 and
        // turns on none.
        for (int i = 0; i < cardShineParticle.Length; i++)
            cardShineParticle[i].Object.IsActive = i == rarity - 2;
    }

    /// <summary>
    /// Reveal sends all four star events whatever the card, so the digit is checked against the
    /// rarity: for rarity 3, Star4 makes no sound. The list pattern matches only names of exactly
    /// five characters.
    /// </summary>
    protected override void OnEvent(string name)
    {
        base.OnEvent(name);
        if (name == "Voice")
            speak();
        else if (name == "Burst")
            Celebrate();
        else if (name is ['S', 't', 'a', 'r', var star] && star - '0' <= rarity)
            Cue(star == '4' ? QVConstants.Se.Gasha.SE_GASHA_STAR_PARTICLE_RARE4 : QVConstants.Se.Gasha.SE_GASHA_STAR_PARTICLE);
    }

    /// <summary>
    /// Below rarity 3 nothing happens, 3 gets the burst and waves, and 4 adds the cannon, confetti
    /// and two sounds.
    /// </summary>
    void Celebrate()
    {
        if (rarity < 3)
            return;
        burst.Play();
        waves.Play();
        if (rarity < 4)
            return;
        cannon.Play();
        confetti.Play();
        Cue("Se_Gasha_Rare4_Burst");
        Cue("Se_Gasha_Rare4_Cheers");
    }
}
