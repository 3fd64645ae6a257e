/*
 * Shows one technique as a list row with its icon, kind, name and description. The kind number is
 * first turned into a text key, and that key then gives both the label and the icon. Show sets or
 * hides each part on every call, so nothing of an earlier row remains.
 */
using static QV.QVConstants.App.TechniqueList;

namespace QV.Chara;

public sealed class TechniqueDisplayItem : Cell<TechniqueItemData>
{
    readonly ImageLoader icon = Picture("Icon");
    readonly TextPlate title = Tag("Title", "", Tone.Deep);
    readonly Label kind = Line("Kind", "", Face.Tag, Tone.Deep, TextAlign.Center);
    readonly Label techniqueName = Line("Name", "", Face.Title);
    readonly Label description = Label("Description", "", align: TextAlign.TopLeft, fit: TextFit.Shrink);
    readonly Image grayOut = Image("GrayOut", Parts.Panel(24, 0), Tone.Muted.Fade(0.55f));

    public static ListView<TechniqueItemData> MakeList() =>
        List("Techniques", static () => new TechniqueDisplayItem(), new(1080, 210), whenEmpty: Text("TECHNIQUE_LIST_EMPTY"));

    protected override SceneObject Build() =>
        Kit.Row(
            "Technique",
            Tone.Main,
            icon.At(TopLeft, 78, 24, 126, 126),
            kind.At(BottomLeft, 60, 18, 162, 36),
            title.At(TopLeft, 240, 33),
            techniqueName.At(TopLeft, 372, 21, 672, 60),
            description.At(TopLeft, 243, 99, 801, 93),
            grayOut.At(Fill)
        );

    protected override void Show(TechniqueItemData row)
    {
        // The two sorts of technique number their kinds differently, so each has its own table. A
        // number that is in neither gives null, which hides the icon and empties the label.
        string? key = row.IsSpecial
            ? CutTypeJapaneseNameSimple.GetValueOrDefault((CutSceneImageType)row.CutType)
            : CutTypeJapaneseName.GetValueOrDefault(row.CutType);
        icon.Object.IsActive = key != null;
        kind.Text = key == null ? "" : Text(key);
        // Icons are filed by the numbers of the simple table, so the key is searched there
        // backwards. A signature technique's key must occur in that table too, because First
        // throws when nothing matches.
        if (key != null)
            icon.LoadImage(
                    AssetDataLoad.GetSpecialSkillIconPath((int)CutTypeJapaneseNameSimple.First(image => image.Value == key).Key, true)
                )
                .Forget();
        title.Text = Text(row.IsSpecial ? "TECHNIQUE_LIST_SPECIAL_TITLE" : "TECHNIQUE_LIST_SIGNATURE_TITLE");
        techniqueName.Text = row.TechniqueName;
        description.Text = row.TechniqueDescription;
        grayOut.Object.IsActive = !row.IsMaster;
    }
}
