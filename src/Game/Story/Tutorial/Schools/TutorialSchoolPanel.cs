/*
 * Lays out one school's page for the carousel of the school selection. The constructor makes the
 * texts and the hidden veil from the School, and Build places them over a sheet that PaintSheet
 * paints in the school's colours. What depends on the player or on loaded assets comes from
 * outside: TutorialSchoolSelect sets Plays and People, then calls SetBlockRt to mark a visit. It
 * reads Selected back to decide whether the school can still be chosen.
 */
using Art.Interface;
using SkiaSharp;

namespace QV.Tutorial;

/// <summary>One school that a new manager can visit: its colours, motto, people and way to play.</summary>
public sealed class TutorialSchoolPanel : SceneView
{
    public const float Width = 1290;
    public const float Height = 690;
    readonly School school;
    readonly Label name;
    readonly Label plays = Kit.Label("Plays", "", new(30), Tone.Paper);
    readonly Label motto;
    readonly Image people = Kit.Image("People");
    readonly SceneObject seen;

    public TutorialSchoolPanel(School school)
    {
        this.school = school;
        name = Kit.Label("Name", school.Name, new(108, FontWeight.Black, Leans: true), Tone.Paper);
        // Bright is used for the motto too, so that it stays legible on the main colour that
        // PaintSheet puts under it.
        motto = Kit.Label("Motto", $"「{school.Motto}」", new(42, FontWeight.Black, Leans: true), Bright(school).ToColor());
        seen = Kit.Ground("Seen", Parts.Panel(60, 0), Tone.Veil, Kit.New("SeenTag", "訪問済み").At(Center, 0, 0, h: 84));
        seen.IsActive = false;
    }

    public int SchoolId => school.Id;

    /// <summary>The school has been visited already.</summary>
    public bool Selected { get; private set; }
    public Sprite? People
    {
        set => people.Sprite = value;
    }

    /// <summary>How the team plays, in one line.</summary>
    public string Plays
    {
        set => plays.Text = value;
    }

    /// <summary>
    /// One assignment sets both the veil and Selected, so what the player sees and what the
    /// selection checks cannot differ.
    /// </summary>
    public void SetBlockRt(bool isBlock) => seen.IsActive = Selected = isBlock;

    protected override SceneObject Build()
    {
        // The name has to stay on one line within its 480 units, so a long one gets smaller
        // instead of breaking into the flag or the motto.
        name.Fit = TextFit.Shrink;
        name.Wraps = false;
        motto.Fit = TextFit.Shrink;
        motto.Wraps = false;
        plays.Align = TextAlign.TopLeft;
        people.IsEmptyHidden = true;
        var sheet = Kit.Image("Sheet", Parts.Whole($"school panel {school.Id}", PaintSheet, room: 0.12f)).At(Fill);
        sheet.TakesHits = true;
        return Kit.Sized(
            $"School{school.Id}",
            new(Width, Height),
            sheet,
            people.At(BottomRight, 20, 0, 820, 780),
            Kit.Image("Flag", Parts.Pennant(school.Id)).At(TopLeft, 66, 60, 133, 120),
            name.At(TopLeft, 60, 210, 480, 132),
            motto.At(TopLeft, 54, 363, 480, 60),
            plays.At(TopLeft, 63, 450, 414, 130),
            seen.At(Fill)
        );
    }

    void PaintSheet(Pen pen, SKRect r)
    {
        // Bright adds up the three channels and takes Pale below 300: a second colour of (90, 90,
        // 90) gives 270 and is replaced, while (100, 100, 100) gives 300 and stays.
        var bright = Bright(school);
        using var sheet = Shape.Sheet(r, 60);
        using var rim = Shape.Sheet(r.Grow(9), 66);
        pen.Shadow(sheet, 3);
        // The rim goes on before the sheet, which then covers all but its margin and leaves a
        // border.
        pen.Fill(rim, Look.Colors.Paper);
        pen.Fill(sheet, (school.Main, school.Deep));
        pen.Inside(
            sheet,
            () =>
            {
                // Each slanted edge moves right by this amount at the top and left by it at the
                // bottom, so the numbers below hold at half height. With a lean of 50, the edge at
                // 690 runs from 740 down to 640.
                float lean = r.Height * Look.Lean;
                // The light side, on which the people stand.
                pen.Fill(
                    Shape.Lines(true, r.Left + 690 + lean, r.Top, r.Right, r.Top, r.Right, r.Bottom, r.Left + 690 - lean, r.Bottom),
                    (bright.Mix(Look.Colors.Paper, 0.4f), school.Pale)
                );
                // Three stripes that thin out to the left of the light side. At half height they
                // cover 642 to 666, 606 to 630 and 582 to 594, which leaves gaps of 24, 12 and 12.
                foreach (var (from, width) in ((float, float)[])[(642, 24), (606, 12), (582, 6)])
                    pen.Fill(
                        Shape.Lines(
                            true,
                            r.Left + from + lean,
                            r.Top,
                            r.Left + from + width + lean,
                            r.Top,
                            r.Left + from + width - lean,
                            r.Bottom,
                            r.Left + from - lean,
                            r.Bottom
                        ),
                        bright
                    );
                pen.Crest(school, r.Left + 250, r.Bottom - 110, 420, Look.Colors.Paper.Fade(0.1f), Look.Colors.Paper.Fade(0.1f));
            }
        );
    }

    /// <summary>The school's second colour, where it reads well on the main one.</summary>
    public static SKColor Bright(School school) =>
        school.Second.Red + school.Second.Green + school.Second.Blue < 300 ? school.Pale : school.Second;
}
