using QV.Anim2D;

namespace QV.Chara;

public sealed class TechniqueListView : SceneView
{
    public readonly ListView<TechniqueItemData> Techniques = TechniqueDisplayItem.MakeList();
    public readonly Anim2DCharacterController Figure = new() { LooksAtPointer = true };
    public readonly SchoolBackdrop Backdrop = new();

    protected override SceneObject Build() =>
        Backdrop.Behind(
            Page("TechniqueList", Figure.StandAt(15), Techniques.At(Right, 0, 0, 1140))
                .OnPicture(Image("Court", AssetDataLoad.GetCardAnim2DBackgroundImagePath("gym")))
        );
}
