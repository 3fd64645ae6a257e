/*
 * Places the 3D stage on the left and the wardrobe panel with its two buttons on the right, over
 * the school backdrop. UniformChangePresenter fills the title and list and directs the stage.
 */
using QV.Chara;

namespace QV.Costume3d;

public sealed class UniformChangeView : SceneView
{
    public readonly ListView<WardrobeRow> Uniforms = WardrobeCell.MakeList(CostumeIconType.Costume3D);
    public readonly QVButton Confirm = Button("Confirm", Text("WARDROBE_CONFIRM"), "check", Kind.Go);
    /// <summary>
    /// The text here is provisional; SetButton replaces it once the character's position is known.
    /// </summary>
    public readonly QVButton Goleiro = Button("Goleiro", Text("UNIFORM_CHANGE_FIELD"), "swap");
    public readonly TextPlate Title = Band("Title");
    public readonly SchoolBackdrop Backdrop = new();
    public readonly UniformStage Stage = new();

    protected override SceneObject Build() =>
        Backdrop.Behind(
            Page(
                "UniformChange",
                Stage.At(Left, -60, -30, 780, 1080),
                WardrobeCell.MakePanel(Title, Uniforms, Goleiro.At(BottomLeft, 39, 27, 450, 96), Confirm.At(BottomRight, 39, 27, 390, 96))
            )
        );

    /// <summary>The button names what it changes to.</summary>
    public void SetButton(bool isGoleiro) => Goleiro.Text = Text(isGoleiro ? "UNIFORM_CHANGE_FIELD" : "UNIFORM_CHANGE_GOLEIRO");
}
