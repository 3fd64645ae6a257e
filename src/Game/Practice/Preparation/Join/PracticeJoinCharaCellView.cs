/*
 * Shows one join position, with a figure, position pictures and a motivation icon while it is
 * taken. SetViewContents is called again on each change, and the figure may come later than the
 * data: the dialog first draws the names and draws again once the skeletons are loaded. The list
 * view turns taps on the button into Idx, while a drop finds this cell by its type, upwards from
 * the object under the pointer.
 */
using Performances;
using PositionType = QV.QVConstants.App.Chara.PositionType;

namespace QV.Practice;

/// <summary>One join position: who stands there, with his field position. Characters are dropped on it, and a tap frees it.</summary>
/// <param name="idx">From 0 to 2.</param>
sealed class PracticeJoinCharaCellView(int idx) : SceneView
{
    readonly ImageLoader btnImg = Picture("PositionButton");
    readonly ImageLoader labelImg = Picture("PositionLabel");
    readonly Image emoticonImg = Image("Motivation");
    readonly Label charaName = Line("Name", "", Face.Lead, align: TextAlign.Center);
    readonly UiCharacterPresenter skeletonPresenter = Make(
        "Figure",
        new UiCharacterPresenter { Settings = [new("Joined", Vector2.Zero, 0.66f, SkinDirection.RR)] }
    );
    /// <summary>
    /// Holds what is hidden while the position is empty. Build creates it, so SetViewContents must
    /// not run earlier.
    /// </summary>
    SceneObject taken = null!;
    CharacterSkeletonData? shown;

    public int Idx => idx;
    public QVButton DeselectBtn { get; } = Area($"JoinPosition{idx + 1}");

    protected override SceneObject Build()
    {
        DeselectBtn.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
        var rug = Image("Rug", Parts.Dot, Tone.Main.Fade(0.3f)).At(Center, 0, -138, 240, 240);
        // Flattens the round dot from 240 to about 53 in height, so that it looks like a floor
        // under the figure.
        rug.Rect.LocalScale = new(1, 0.22f, 1);
        taken = Group(
            "Taken",
            skeletonPresenter.At(Bottom, 0, 75, 1, 1),
            btnImg.At(TopRight, 15, 12, 72, 72),
            labelImg.At(TopRight, 3, 87, 100, 30),
            emoticonImg.At(Left, 27, 45, 72, 72)
        );
        return Sized(
            "Position",
            new(408, 432),
            Ground("Plate", Parts.Panel(30, 0), Tone.Pale).At(Fill),
            Label("Number", $"{idx + 1}", Face.Hero, Tone.Deep).At(TopLeft, 27, 9),
            rug,
            taken,
            charaName.At(Bottom, 0, 6, 372, 45),
            DeselectBtn.At(Fill)
        );
    }

    public void SetViewContents(PracticeOrgPlayerCellData? data, CharacterSkeletonData? figure)
    {
        taken.IsActive = data != null;
        (charaName.Text, charaName.Color) = data == null ? (Text("PRACTICE_EMPTY_SLOT"), Tone.Muted) : (data.Character.FullName, Tone.Ink);
        if (data != null)
        {
            var position = (PositionType)data.Character.Position;
            // The pictures are not waited for, so the name can appear before them.
            btnImg.LoadImage(AssetDataLoad.GetPracticeChangeButtonImagePath(position)).Forget();
            labelImg.LoadImage(AssetDataLoad.GetPracticeChangeLabelImagePath(position)).Forget();
            emoticonImg.Sprite = data.MotivationIcon;
            emoticonImg.IsEnabled = data.MotivationIcon != null;
        }
        // The same reference means that this figure already stands here, so a redraw after a tap
        // elsewhere does not rebuild it.
        if (figure == shown)
            return;
        skeletonPresenter.DeleteAllCharacters();
        // Remembers the figure while passing it on; a null is remembered too, after the old figure
        // has been removed.
        skeletonPresenter.Initialize([shown = figure]);
    }
}
