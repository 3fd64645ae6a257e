/*
 * Shows one character of the picker with his picture, his name and a badge when one of his
 * missions can be claimed. Build hangs all parts on the button, so the whole square is one target,
 * and Show refills them for another character.
 */
namespace QV.Home.Mission;

/// <param name="HasComplete">One of his missions can be claimed.</param>
public sealed record MissionCharacter(CharacterMaster Master, bool HasComplete);

/// <summary>One character of the picker.</summary>
sealed class MissionCharaCell : Cell<MissionCharacter>
{
    readonly QVButton button = Area("Character", Parts.Panel(24, 1));
    readonly ImageLoader picture = Picture("Picture");
    readonly Label name = Line("Name", "", Face.Small, align: TextAlign.Center);
    readonly BadgeView notification = Badge("Badge");

    public override QVButton MainButton => button;

    protected override SceneObject Build()
    {
        // Added before the picture and at the same place, so it lies behind it and still fills the
        // square while the picture loads.
        button.Object.AddChild(Image("Well", Parts.Panel(18, 0), Tone.Pale).At(Top, 0, 9, 162, 162));
        button.Object.AddChild(picture.At(Top, 0, 9, 162, 162));
        button.Object.AddChild(name.At(Bottom, 0, 3, 168, 39));
        button.Object.AddChild(notification.At(TopRight, -3, -3, 45, 45));
        return Group("CharaCell", button.At(Fill));
    }

    protected override void Show(MissionCharacter row)
    {
        // Not awaited, so the name and the badge change at once and the picture follows.
        picture.LoadImage(AssetDataLoad.GetMissionCharacterTaskImagePath(row.Master.Id)).Forget();
        name.Text = row.Master.FullName;
        notification.SetActive(row.HasComplete, 0);
    }
}
