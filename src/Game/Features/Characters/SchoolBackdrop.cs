/*
 * Draws a slanted field with stripes for a school, and lays a faded crest and the uniform number
 * over it. Build only places empty parts, and Show fills them for a character. Behind opens the
 * backdrop and puts it into a page, so that a view can wrap its whole page in one call.
 */
using Art.Interface;

namespace QV.Chara;

/// <summary>A leaning field in the colours of a character's school, with its crest and his number. It lies behind him at the left.</summary>
public sealed class SchoolBackdrop : SceneView
{
    const float Width = 1500;
    readonly Image field = Image("Field");
    readonly ImageLoader crest = Picture("Crest");
    readonly Label number = Label("Number", "", new Face(168, FontWeight.Black, Leans: true), Tone.Paper.Fade(0.3f), TextAlign.Center);

    protected override SceneObject Build()
    {
        // The field has no sprite until Show has found a school.
        field.IsEmptyHidden = true;
        number.Wraps = false;
        crest.Image!.Color = Color.White.Fade(0.35f);
        return Group(
            "Backdrop",
            field.At(Center, -870, 0, Width),
            number.At(Center, -378, 270, 270, 240),
            crest.At(Center, -810, 240, 240, 240)
        );
    }

    /// <summary>Puts the backdrop between the ground of a page and its parts.</summary>
    public SceneObject Behind(SceneObject page) => page.AddChild(Open(), 1);

    public void Show(int characterId)
    {
        var character = DatabaseManager.Instance.CharacterMasterTable.FindById(characterId);
        // An unknown character has a null school id, which matches no school, so past this check
        // the character is not null. On a return the backdrop keeps what it showed before.
        if (Look.Schools.FirstOrDefault(school => school.Id == character?.SchoolId) is not { } school)
            return;
        field.Sprite = Field(school);
        number.Text = $"{character!.UniformNumber}";
        crest.LoadImage(AssetDataLoad.GetCommonTeamlogoMediumWhiteImagePath(school.Id)).Forget();
    }

    static Sprite Field(School school) =>
        Parts.Whole(
            $"school field {school.Id}",
            (pen, r) =>
            {
                float lean = r.Height * Look.Lean;
                // Starts further left by the lean, so that a positive lean leaves no bare wedge at
                // the left edge. In a width of 1500 the stripes end at 1404, 1464 and 1500 along
                // the top, with gaps of 18.
                Stripe(r.Left - lean, r.Right - 96, (school.Main.Mix(school.Pale, 0.45f), school.Deep));
                Stripe(r.Right - 78, r.Right - 36, school.Second);
                Stripe(r.Right - 18, r.Right, school.Main);

                void Stripe(float left, float right, Coat coat)
                {
                    using var stripe = Shape.Lines(true, [left, r.Top, right, r.Top, right - lean, r.Bottom, left - lean, r.Bottom]);
                    pen.Fill(stripe, coat);
                }
            }
        );
}
