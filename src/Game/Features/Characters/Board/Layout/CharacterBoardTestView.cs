/*
 * Lays the board field out, with the controls of the test scene on a canvas of their own. The
 * scene fills these parts and listens to them; here they only get their place and look.
 */
namespace QV.Chara.Board;

public sealed class CharacterBoardTestView : SceneView
{
    public readonly BoardField Field = new();
    public readonly ChildChangeButton Play = new();
    public readonly Label Cell = Line("Cell", "", Face.Small, Tone.Paper);
    public readonly ListView<TechniqueItemData> Techniques = TechniqueDisplayItem.MakeList();

    protected override SceneObject Build()
    {
        var play = Ground("Play", Parts.Band, Color.White, Line("Text", "COMPLETE", Face.Title, align: TextAlign.Center).At(Fill));
        // Scaled to 0.6, so its 1140 by 480 take up 684 by 288.
        Techniques.At(Left, 30, 0, 1140, 480).Transform.LocalScale = new(0.6f, 0.6f, 1);
        return Group(
            "CharacterBoardTest",
            Image("Ground", BoardLook.Court).At(Fill),
            Field,
            Group("Controls", Techniques, play.With(Play).At(TopLeft, 60, 150, 390, 96), Cell.At(BottomLeft, 60, 60, 1800, 42))
                .With(new Canvas { Order = 2 })
        );
    }
}
