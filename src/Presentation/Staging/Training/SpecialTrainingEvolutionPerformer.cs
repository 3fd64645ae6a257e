/*
 * Stages a card's awakening in two parts: the used items fly in first, then a timed clip shakes
 * the card, bursts it and shows the new picture. Initialize supplies the school, message, items
 * and pictures, and InitializeVoice the sound; both belong before Run. Run waits for the opening
 * to settle, plays the items and then hands over to the base performer. Events written in the
 * Awakening clip come back by name through OnEvent, which starts sounds, petals and the voice. The
 * clips address objects by name too, so names in Scenery and in the clips must change together.
 */
using QV.Sound;

namespace Performances;

/// <summary>The awakening of a card: the used items fly into its picture, which lights up and changes to the new one.</summary>
public sealed class SpecialTrainingEvolutionPerformer() : SchoolMessagePerformer("SpecialTrainingEvolution")
{
    const string Sheet = PanelStatusMessagePerformer.CUE_SHEET_NAME_SPECIAL_TRAINING_BOARD;
    static readonly Vector2 CardSize = new(960, 540);

    /// <summary>
    /// Ends on the values with which Awakening begins (Card turn 3 and scale 1, Rays and Halo scale
    /// .7), so the change of clip causes no jump. The last track keeps everything that belongs to
    /// the later show invisible until then.
    /// </summary>
    static readonly KeyClip Arrival = new(
        """
        Stage alpha 0 0 | .35 1
        Card y 0 -260 | .7 0 OutCubic
        Card scale 0 .5 | .7 1 OutBack
        Card turn 0 -14 | .7 3 OutCubic
        Rays scale 0 .3 | .7 .7 OutCubic
        Halo scale 0 .2 | .7 .7 OutCubic
        After,Title,MessagePlate,Shine,Pull1,Pull2,Pull3 alpha 0 0
        """
    );
    /// <summary>
    /// The pictures are swapped under the flash: Flash is at full alpha from 1.42 to 1.55, while
    /// Card goes inactive and After reaches alpha 1 at 1.46. Move these keys together, or the swap
    /// becomes visible. The three Pull rings shrink in overlapping turns, the last ending at 1.2,
    /// just before the card swells.
    /// </summary>
    static readonly KeyClip Awakening = new(
        """
        event 0 OnGather
        Card turn 0 3 | .2 -2 | .35 2 | .5 -2.5 | .6 2.5 | .7 -3 | .78 3 | .86 -3.5 | .93 3.5 | 1 -4 | 1.06 4 | 1.12 0
        Card scale 0 1 | .1 1.07 OutCubic | 1.15 .78 InOutSine | 1.25 .74 | 1.45 2.8 InCubic
        Card active 0 1 | 1.46 0 Step
        Shine alpha 0 0 | .08 .6 | .35 .1 | 1.2 1 InQuad
        Rays scale 0 .7 | 1.2 1.25 InQuad
        Halo scale 0 .7 | 1.2 1.3 InQuad
        Pull1 scale 0 3.4 | .55 .5 InCubic
        Pull1 alpha 0 0 | .35 1 | .55 0
        Pull2 scale .4 3.4 | .88 .5 InCubic
        Pull2 alpha .4 0 | .7 1 | .88 0
        Pull3 scale .8 3.4 | 1.2 .5 InCubic
        Pull3 alpha .8 0 | 1.05 1 | 1.2 0
        Flash alpha 1.25 0 | 1.42 1 | 1.55 1 | 2.2 0 OutQuad
        event 1.42 OnBurst
        event 1.55 OnCircleParticle
        event 1.55 OnTwinkleParticle
        After alpha 1.44 0 | 1.46 1
        After scale 1.46 1.45 | 3.4 1 OutQuart
        After turn 1.46 -5 | 3.4 0 OutQuart
        Title alpha 2.05 0 | 2.15 1
        TitleText scale 2.05 3.4 | 2.3 .94 InCubic | 2.42 1.05 OutCubic | 2.55 1
        TitleBand x 2.1 -1100 | 2.4 0 OutCubic
        event 2.3 OnSchoolParticle
        MessagePlate alpha 2.7 0 | 2.9 1
        MessagePlate x 2.7 -400 | 3.1 0 OutCubic
        event 2.9 OnPlayVoice
        """
    );

    /// <summary>
    /// Both petal emitters use this kind, so a change here alters the school's petals and the gold
    /// ones alike.
    /// </summary>
    static readonly ParticleKind Petals = new(SparkShape.Paper, 46, 5, Color.White)
    {
        Loops = true,
        Room = new(2600, 300, 0),
        Speed = new(-70, -290, 0),
        Spread = 70,
        Size = 26,
        Spin = 0.6f,
    };

    readonly SpecialTrainingEvolutionItemGroupPerformer items = new();
    readonly Image imageBefore = Image("ImageBefore");
    readonly Image imageAfter = Image("ImageAfter");
    readonly Image titleBand = Image("Band", Parts.Plate);
    readonly CanvasParticles schoolParticle = Make("SchoolPetals", new CanvasParticles(Petals) { IsPlaying = false });
    readonly CanvasParticles goldParticle = Make(
        "GoldPetals",
        new CanvasParticles(Petals)
        {
            Seed = 1,
            Color = Gold,
            IsPlaying = false,
        }
    );

    /// <summary>
    /// Null leaves the show silent but otherwise unchanged, since each use is null-conditional.
    /// </summary>
    ISoundPlayer? soundPlayer;
    (string FileName, string CueName, string Selector, string Label) voice = ("", "", "", "");

    protected override KeyClip Opening => Arrival;
    protected override KeyClip Main => Awakening;

    protected override IReadOnlyList<INode> Scenery()
    {
        // Initialize accepts null for either picture, so an image without a sprite has to stay
        // hidden.
        imageBefore.IsEmptyHidden = imageAfter.IsEmptyHidden = true;
        // The parts fill the group, so they follow when Initialize changes its width. The frame
        // reaches 15 units beyond the picture on each side.
        var card = Group("Card", Image("Frame", Parts.Panel(18, 2)).At(Fill, -15, -15), imageBefore.At(Fill), Image("Shine").At(Fill));
        var words = Shout("TitleText", Text("CARD_BOARD_AWAKENING_TITLE"), new Face(132, FontWeight.Black, Leans: true));
        words.LowerColor = Gold;
        words.Align = TextAlign.Center;
        words.Wraps = false;
        var band = Group(
            "TitleBand",
            Image("Under", Parts.Plate, Gold).At(Center, 24, -18, 900, 132),
            titleBand.At(Center, 0, 0, 900, 132)
        );
        var title = Group("Title", band.At(Center, -190, -14, 900, 132), words.At(Center, 0, 0, 480, 190));
        title.Transform.Turn = 6;
        // Later entries lie over earlier ones: the rings over the old card, the new picture over
        // both, and the petals and title on top.
        return
        [
            card.At(Center, 0, 30, CardSize.X, CardSize.Y),
            .. Enumerable.Range(1, 3).Select(static i => Image($"Pull{i}", Parts.Ring, Gold).At(Center, 0, 30, 600, 600)),
            items,
            Group("After", imageAfter.At(Center, 0, 0, 1920, 1080)).With(new CanvasBackgroundImageSizeAdjuster(imageAfter)),
            schoolParticle.At(Top, 0, -150, 1, 1),
            goldParticle.At(Top, 0, -150, 1, 1),
            title.At(BottomLeft, 50, 312, 480, 190),
        ];
    }

    public override void SetSchool(SchoolName schoolName)
    {
        base.SetSchool(schoolName);
        // Only the upper band and one set of petals take the school's colour; the band beneath and
        // the other petals stay gold.
        titleBand.Color = schoolParticle.Color = schoolName.Colors().Main.ToColor();
    }

    /// <summary>
    /// Loading is started here and not awaited, so call this well ahead of Run, which plays from
    /// the sheet as soon as the opening is ready.
    /// </summary>
    public void InitializeVoice(ISoundPlayer? player, string fileName, string cueName, string cueSelector, string cueSelectorName)
    {
        soundPlayer = player;
        voice = (fileName, cueName, cueSelector, cueSelectorName);
        player?.LoadSe(Sheet).Forget();
        if (fileName != "")
            player?.LoadVoice(fileName);
    }

    public void Initialize(
        SchoolName schoolName,
        IEnumerable<Sprite> listItemSprites,
        string message,
        Sprite? spriteBefore,
        Sprite? spriteAfter
    )
    {
        Prepare(schoolName, message);
        items.Initialize(listItemSprites);
        imageBefore.Sprite = spriteBefore;
        imageAfter.Sprite = spriteAfter;
        // Keeps the height at 540 and fits the card's width to the picture's proportions: a
        // picture of 1200 by 600 gives 540 * 1200 / 600 = 1080. Without a picture the width stays
        // as it was.
        if (spriteBefore != null)
            imageBefore.Object.Parent!.Rect.Width = CardSize.Y * spriteBefore.Size.X / spriteBefore.Size.Y;
    }

    public override async Task Run()
    {
        // The items must not start while the card is still arriving. Lifetime ends the wait if the
        // performer goes away first.
        await Wait.Until(() => Animator.IsPlaying("Ready"), Lifetime);
        soundPlayer?.PlaySe(Sheet, $"{Sheet}_Items");
        await items.Run();
        await base.Run();
    }

    protected override void OnEvent(string name)
    {
        base.OnEvent(name);
        switch (name)
        {
            case "OnGather" or "OnBurst":
                // The cue is the event's name without "On": OnBurst plays the sheet's name
                // followed by "_Burst". Renaming the event in the clip therefore also changes the
                // cue that is asked for.
                soundPlayer?.PlaySe(Sheet, $"{Sheet}_{name[2..]}");
                break;
            case "OnSchoolParticle":
                soundPlayer?.PlaySe(Sheet, $"{Sheet}_Title");
                schoolParticle.Play();
                goldParticle.Play();
                break;
            // Needs both a file and a cue name; if either is empty, the event passes without a
            // voice.
            case "OnPlayVoice" when voice is { FileName: not "", CueName: not "" }:
                soundPlayer?.PlayVoice(voice.FileName, voice.CueName, voice.Selector, voice.Label);
                break;
        }
    }
}
