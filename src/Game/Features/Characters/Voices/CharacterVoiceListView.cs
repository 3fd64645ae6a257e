/*
 * Sets the character's figure beside a two-column list of voice lines over the school backdrop,
 * for CharacterVoiceListPresenter to fill.
 */
using QV.Anim2D;

namespace QV.Chara;

public sealed class CharacterVoiceListView : SceneView
{
    public readonly ListView<VoiceListCellData> Lines = List("Lines", static () => new VoiceListInfinityCell(), new(534, 108), columns: 2);
    public readonly Anim2DCharacterController Figure = new() { LooksAtPointer = true };
    public readonly SchoolBackdrop Backdrop = new();

    protected override SceneObject Build() => Backdrop.Behind(Page("CharacterVoiceList", Figure.StandAt(15), Lines.At(Right, 0, 0, 1140)));
}
