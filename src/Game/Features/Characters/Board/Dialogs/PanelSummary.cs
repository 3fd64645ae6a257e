/*
 * Draws the head that the lock, confirm and result dialogs share; each owns an instance, places it
 * in Content and fills it through Show before it opens.
 */
namespace QV.Chara.Board.Dialog;

/// <summary>A panel's picture, title and effect at the top of a dialog.</summary>
sealed class PanelSummary : SceneView
{
    readonly Image ground = Image("Hexagon", BoardLook.Hexagon);
    readonly ImageLoader picture = Picture("Picture");
    readonly Label title = Line("Title", "", Face.Number, Tone.Deep);
    readonly Label description = Label("Effect", "", align: TextAlign.Left, fit: TextFit.Shrink);

    protected override SceneObject Build() =>
        Group(
            "Summary",
            ground.At(Left, 0, 0, 150, 128),
            picture.At(Left, 27, 0, 96, 96),
            title.At(TopLeft, 180, 6, 540, 51),
            description.At(BottomLeft, 180, 6, 540, 66)
        );

    public PanelSummary Placed() => this.At(Top, 0, 0, 720, 132);

    public void Show(BoardPanel panel)
    {
        // The panel must have an effect. The start panel has none and cannot be shown here.
        var effect = panel.PanelEffectMaster!;
        title.Text = effect.Title;
        description.Text = effect.Description;
        // A frame colour that cannot be parsed makes the hexagon transparent instead of failing.
        ground.Color = Color.TryParse(effect.FrameColor, out var color) ? color : Color.Clear;
        picture.LoadImage(BoardPanelView.PicturePath(panel)).Forget();
    }
}
