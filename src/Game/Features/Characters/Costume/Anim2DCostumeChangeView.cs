/*
 * Sets the figure at the left and the wardrobe panel with title, list and button beside it, all in
 * front of the school backdrop. The presenter fills these parts and listens to their taps.
 */
using QV.Anim2D;
using QV.Chara;

namespace QV.PlayerList;

public sealed class Anim2DCostumeChangeView : SceneView
{
    public readonly ListView<WardrobeRow> Costumes = WardrobeCell.MakeList(CostumeIconType.CostumeAnim2D);
    public readonly QVButton Done = Button("Done", Text("WARDROBE_CONFIRM"), "check", Kind.Go);
    public readonly TextPlate Title = Band("Title");
    public readonly Anim2DCharacterController Figure = new() { LooksAtPointer = true };
    public readonly SchoolBackdrop Backdrop = new();

    protected override SceneObject Build() =>
        Backdrop.Behind(
            Page("Anim2DCostume", Figure.StandAt(45), WardrobeCell.MakePanel(Title, Costumes, Done.At(BottomRight, 39, 27, 390, 96)))
        );
}
