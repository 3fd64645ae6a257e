/*
 * Heads the costume screen with a character's name and, beside a shirt icon, the name of his
 * costume.
 */
namespace QV.Practice;

/// <summary>Who is being dressed, and what he has on.</summary>
public sealed class PracticeChangeCostumeCharaInfoView : SceneView
{
    readonly Label charaNameText = Line("CharaName", "", Face.Head, Tone.Deep);
    readonly Label costumeNameText = Line("CostumeName", "", Face.Lead);

    protected override SceneObject Build() =>
        Sized(
            "CharaInfo",
            new(738, 168),
            charaNameText.At(TopLeft, 42, 24, 640, 75),
            Icon("Shirt", "team").At(TopLeft, 42, 105, 42, 42),
            costumeNameText.At(TopLeft, 96, 105, 590, 42)
        );

    /// <summary>
    /// The scene passes an empty text for an id missing from its table, which leaves that line
    /// blank.
    /// </summary>
    public void SetViewContents(string charaName, string costumeName)
    {
        charaNameText.Text = charaName;
        costumeNameText.Text = costumeName;
    }
}
