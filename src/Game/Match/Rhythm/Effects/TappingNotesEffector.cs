/*
 * Shows one side of a hold as a bar between two note marks, with looping sparks as a child of the
 * bar. Initialize resets both marks and hides the sparks, PlayJudgedEffect shows them, and the
 * success and miss effects both build on Fade, success adding a swell of the two marks.
 * StretchLine reads the marks' places at the moment of the call, so it must run again after either
 * mark moves.
 */
namespace QV.DorAzuv;

/// <summary>One side of a hold: the line from tail to head, the sparks along it while it is held, and its end.</summary>
public sealed class TappingNotesEffector : NotesEffectorBase
{
    const float Seconds = 0.2f;
    const float MaxScale = 1.7f;
    const float LineHeight = 42;
    readonly NoteMark head;
    readonly NoteMark tail;
    readonly CanvasParticles sparks = Make(
        "Sparks",
        new CanvasParticles(
            new(SparkShape.Star, 18, 0.4f, Tone.Paper, Tone.Lemon)
            {
                Loops = true,
                Room = new(1, LineHeight, 0),
                Spread = 90,
                Size = 48,
            }
        )
    );

    public TappingNotesEffector(NoteMark head, NoteMark tail)
        : base(head)
    {
        this.head = head;
        this.tail = tail;
        Line.Object.AddChild(sparks);
    }

    public Image Line { get; } = Image("Line", Parts.Bar);

    public override void Initialize()
    {
        base.Initialize();
        tail.Reset();
        Line.Color = RhythmParts.HoldColor.ToColor().Fade(0.85f);
        sparks.Object.IsActive = false;
    }

    public void StretchLine()
    {
        // With the tail at (0, 0) and the head at (30, 40), the bar sits at (15, 20), is 50 long
        // and turns by about 53 degrees.
        var way = head.Place - tail.Place;
        Line.Rect.AnchoredPosition = tail.Place + way / 2;
        Line.Rect.Size = new(way.Length(), LineHeight);
        Line.Transform.Turn = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        // The sparks' room is 1 wide, so scaling it by the length spreads them along the bar.
        sparks.RoomScale = new(way.Length(), 1);
    }

    /// <summary>The hold has begun; this effect has no end of its own.</summary>
    public override void PlayJudgedEffect(Action? onComplete)
    {
        Head.Alpha = 1;
        sparks.Object.IsActive = true;
    }

    public override void PlaySuccessEffect(Action? onComplete) =>
        Play(Fade().Join(Head.ScaleTo(MaxScale, Seconds)).Join(tail.Picture.ScaleTo(MaxScale, Seconds)), onComplete);

    public override void PlayMissEffect(Action? onComplete) => Play(Fade(), onComplete);

    Sequence Fade()
    {
        sparks.Object.IsActive = false;
        return Tween.Sequence().Append(Head.FadeTo(0, Seconds)).Join(tail.Picture.FadeTo(0, Seconds)).Join(Line.FadeTo(0, Seconds));
    }
}
