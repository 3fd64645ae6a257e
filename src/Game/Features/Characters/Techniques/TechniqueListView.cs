/*
 * Lays the technique list and a photo panel beside the character's figure, over a school backdrop.
 * Build creates the photo panel inactive, and ShowCutIn turns it on, so ShowCutIn needs a view
 * that has already been built.
 */
using QV.Anim2D;

namespace QV.Chara;

public sealed class TechniqueListView : SceneView
{
    public readonly ListView<TechniqueItemData> Techniques = TechniqueDisplayItem.MakeList();
    public readonly Anim2DCharacterController Figure = new() { LooksAtPointer = true };
    public readonly SchoolBackdrop Backdrop = new();

    readonly ImageLoader cutIn = Picture("CutIn");
    SceneObject photo = null!;

    protected override SceneObject Build()
    {
        photo = Ground(
            "Photo",
            Parts.Panel(24, 0),
            Tone.Paper,
            Group("Opening", cutIn.At(Center, 0, 0, 1056, 594)).With(new RectMask()).At(Fill, 12, 12)
        );
        photo.IsActive = false;
        Techniques.EmptyText!.OverPicture();
        return Backdrop.Behind(
            Page("TechniqueList", Figure.StandAt(15), Techniques.At(Right, 0, 0, 1140), photo.At(TopRight, 54, 240, 1080, 516))
                .OnPicture(Image("Court", AssetDataLoad.GetCardAnim2DBackgroundImagePath("gym")))
        );
    }

    /// <summary>Fills the room below a single technique with the picture that opens it in a match.</summary>
    public void ShowCutIn(UCardDO card)
    {
        // The panel turns on before the picture has arrived, because the load below is not
        // awaited.
        photo.IsActive = true;
        cutIn.LoadImage(AssetDataLoad.GetCardStillAImagePath(card.MstCard!.GetResourceName(card.ImageType))).Forget();
    }
}
