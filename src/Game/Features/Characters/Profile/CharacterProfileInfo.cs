/*
 * Builds a sheet with a fixed set of captioned cells, which InitializeValues fills afterwards.
 * Captions, value labels and texts are three lists that are matched by position alone, in the
 * order of ProfileItemType. A new item therefore needs a change in the enum, the caption keys and
 * the texts together.
 */
using static QV.QVConstants.App.Chara;

namespace QV.Chara;

/// <summary>The data sheet of a character.</summary>
public sealed class CharacterProfileInfo : SceneView
{
    /// <summary>The items from here on are sentences, and get wider cells.</summary>
    const int FirstWide = (int)ProfileItemType.FavoriteThings;
    readonly Label catchphrase = Line("Catchphrase", "", Face.Number, Tone.Deep);
    readonly Label fullName = Line("Name", "", Face.Hero);
    readonly Label romanName = Line("RomanName", "", Face.Tag, Tone.Muted, TextAlign.Right);
    readonly Label description = Label("Description", "", align: TextAlign.TopLeft, fit: TextFit.Shrink);
    /// <summary>
    /// Enum.GetValues sorts by value, so a label's index equals its item's number as long as the
    /// enum counts up from zero without gaps. The split at FirstWide relies on that.
    /// </summary>
    readonly Label[] values = [.. Enum.GetValues<ProfileItemType>().Select(static item => Line($"{item}", "", Face.Lead))];

    protected override SceneObject Build()
    {
        INode[] items = [.. values.Select(static (value, index) => Item(Text(CHARA_DETAIL_TEXT_KEY[index]), value))];
        description.LineSpacing = 9;
        // Both grids fill the same 1056: four cells of 255 with three gaps of 12, or two of 522
        // with one gap. Two rows of 90 and a gap make the height of 192.
        return Panel(
            "Profile",
            catchphrase.At(TopLeft, 42, 21, 1040, 48),
            fullName.At(TopLeft, 42, 69, 600, 84),
            romanName.At(TopRight, 42, 105, 420, 36),
            Image("Rule", Parts.Bar, Tone.Main).At(Top, 0, 159, 1056, 8),
            Grid(4, new(255, 90), 12, items.AsSpan(0, FirstWide)).At(Top, 0, 183, 1056, 192),
            Grid(2, new(522, 90), 12, items.AsSpan(FirstWide)).At(Top, 0, 387, 1056, 192),
            description.At(Top, 0, 597, 1044, 141)
        );
    }

    static SceneObject Item(string caption, Label value) =>
        Well(
            "Item",
            Line("Caption", caption, Face.Note, Tone.Muted).At(TopLeft, 18, 6, 220, 33),
            Group("Value", value.At(Fill, 18)).Below(36, 6)
        );

    public void InitializeValues(CharacterMaster character)
    {
        catchphrase.Text = character.Catchphrase;
        fullName.Text = character.FullName;
        description.Text = character.Description;
        romanName.Text = character.LastNameRoma + character.FirstNameRoma;
        // The order must be that of ProfileItemType. Zip stops at the shorter list, so a missing
        // text raises no error but leaves the last label empty, and one left out in the middle
        // moves all later texts to the wrong caption.
        string[] texts =
        [
            character.VoiceActorName,
            $"{character.SchoolYear}{Text("COMMON_UNIT_YEAR")}",
            $"{character.UniformNumber}",
            $"{character.Height}{Text("COMMON_HEIGHT_SIZE")}",
            $"{character.BodyWeight}{Text("COMMON_WEIGHT_SIZE")}",
            $"{character.BirthMonth}{Text("COMMON_UNIT_MONTH")}{character.BirthDay}{Text("COMMON_UNIT_DAY")}",
            character.Constellation,
            character.BloodTypeName + Text("COMMON_BLOOD_TYPE"),
            character.FavoriteThings,
            character.HateThings,
            character.Hobby,
            character.GoodAtThings,
        ];
        foreach (var (label, text) in values.Zip(texts))
            label.Text = text;
    }
}
