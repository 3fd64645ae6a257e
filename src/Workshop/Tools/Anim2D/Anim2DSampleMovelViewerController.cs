/*
 * Puts the figure of the tapped model on a stage and passes faces, motions, speed and zoom from
 * the controls to it. OnInit fills the model list and opens the first model, so Anim2DTemplates
 * must hold at least one source by then. SelectModelView replaces the figure and connects it to
 * the parameter sliders and the clip controller. ViewModel is the figure on the stage and is null
 * after OnHide; the handlers for face, speed and zoom then leave the figure out.
 */
namespace QV.Tools;

/// <summary>Shows one figure at a time, with its motions, faces, size and single parameters.</summary>
public sealed class Anim2DSampleMovelViewerController : SceneView
{
    const float Smallest = 0.6f;
    const float Largest = 2;
    const float Neck = 110;
    const string FaceMark = " : ";

    /// <summary>The distance from the neck to the middle of the face at a zoom of 1.</summary>
    const float FaceHeight = 135;

    readonly ListView<string> modelScrollView = List("Models", static () => new Anim2DSampleSelectCell(), new(282, 60));
    readonly ListView<string> facialExpressionScrollView = List("Faces", static () => new Anim2DSampleSelectCell(), new(282, 60));
    readonly ListView<string> motionScrollView = List("Motions", static () => new Anim2DSampleSelectCell(), new(234, 60), columns: 2);
    readonly SceneObject stage = Group("Stage");
    readonly Slider scaleSlider = Slider("Scale", Smallest, Smallest, Largest);
    readonly Slider speedSlider = Slider("Speed", 1, 0, 2);
    readonly Label viewScaleText = Label("ScaleText", "", Small, align: TextAlign.Right);
    readonly Label speedText = Label("SpeedText", "1.0", Small, align: TextAlign.Right);
    readonly QVButton enLargeButton = Button("EnLarge", "顔を大きく", "search");
    bool isEnLarge;

    static Face Small => Face.Small;

    public Anim2DSampleParameterController ModelParameterController { get; } = new();
    public Anim2DSampleAnimationClipController AnimationClipController { get; } = new();

    /// <summary>The sources of the models, in the order of the list.</summary>
    public IReadOnlyList<FigureSource> Anim2DTemplates { get; set; } = [];

    public Figure? ViewModel { get; private set; }

    protected override SceneObject Build() =>
        Group(
            "Viewer",
            stage.At(TopLeft, 348, 0, 510, 756),
            Group(
                    "Controls",
                    modelScrollView.At(TopLeft, 0, 0, 330, 222),
                    facialExpressionScrollView.At(TopLeft, 0, 240, 330, 516),
                    ModelParameterController.At(TopLeft, 876, 0, 372, 756),
                    motionScrollView.At(TopRight, 0, 0, 534, 294),
                    AnimationClipController.At(TopRight, 0, 312, 534, 198),
                    Panel(
                            "Size",
                            Label("ScaleName", "大きさ", Small).At(TopLeft, 24, 12, 90, 60),
                            scaleSlider.At(TopLeft, 147, 12, 273),
                            viewScaleText.At(TopRight, 24, 12, 72, 60),
                            Label("SpeedName", "速さ", Small).At(TopLeft, 24, 72, 90, 60),
                            speedSlider.At(TopLeft, 147, 72, 273),
                            speedText.At(TopRight, 24, 72, 72, 60),
                            enLargeButton.At(Bottom, 0, 18, 300, 66)
                        )
                        .At(TopRight, 0, 528, 534, 228)
                )
                .With(new Canvas { Order = 2 })
        );

    protected override void OnStarted()
    {
        // The position of the tapped text is the index of the model, so no two rows may have the
        // same text. The numbers in the rows see to that.
        OnTap(modelScrollView.Tapped, row => SelectModelView(modelScrollView.Rows.ToList().IndexOf(row)));
        OnTap(motionScrollView.Tapped, OnSelectMotion);
        // The rows carry the mark before the name, and the slice takes its three characters off
        // again: " : smile" becomes "smile".
        OnTap(facialExpressionScrollView.Tapped, face => ViewModel?.Face.Show(face[FaceMark.Length..]));
        // Both arguments are worked out from the old state before SetScale changes it: from the
        // whole figure to zoom 2 with the face in the middle, and from there back to 0.6.
        OnTap(enLargeButton, () => SetScale(isEnLarge ? Smallest : Largest, !isEnLarge));
        // Dragging changes the zoom but keeps the present framing, on the face or on the whole
        // figure.
        On(scaleSlider.Changes, scale => SetScale(scale, isEnLarge));
        On(speedSlider.Changes, OnSetAnimationFrameRate);
    }

    public void OnInit()
    {
        modelScrollView.Show(Anim2DTemplates.Select(static (_, i) => $"ModelName : {i}"));
        SelectModelView(0);
        // The names come from the figure that SelectModelView has just opened, so this must follow
        // that call.
        facialExpressionScrollView.Show(ViewModel!.Face.All.Select(static face => FaceMark + face.Name));
    }

    public void SelectModelView(int modelId)
    {
        // Clears the stage first, so that it never holds two figures.
        OnHide();
        stage.AddChild(Figure.Open(Anim2DTemplates[modelId], out var figure, order: 1));
        ViewModel = figure;
        // The component sits on the figure's own object and is bound to this figure, so every
        // newly opened figure needs a new one. The sliders are shared by all of them.
        figure.Object.Add(new Anim2DSampleParameterLateUpdate(figure, ModelParameterController.Sliders));
        // ViewModel must be set by now, since without it SetScale returns before it places the
        // figure.
        SetScale(Smallest, false);
        // The speed slider keeps its value when the model changes, so the new figure has to be
        // given it here.
        OnSetAnimationFrameRate(speedSlider.Value);
        motionScrollView.Show(figure.Motions.All.Select(static motion => motion.Name));
        AnimationClipController.SetAnimator(figure);
    }

    public void OnHide()
    {
        stage.DestroyChildObject();
        ViewModel = null;
    }

    void OnSelectMotion(string animationName) => AnimationClipController.SetCurrentAnimationName(animationName);

    void OnSetAnimationFrameRate(float frameRate)
    {
        speedText.Text = $"{frameRate:0.0}";
        ViewModel?.Speed = frameRate;
    }

    /// <summary>Changes the zoom. In the close-up the face is in the middle.</summary>
    void SetScale(float scale, bool isFace)
    {
        isEnLarge = isFace;
        // Set silently because a change of this slider calls this method.
        scaleSlider.SetSilently(scale);
        viewScaleText.Text = $"{scale:0.0}";
        // Without a figure, the slider, the text and the framing flag are still up to date.
        if (ViewModel is not { } figure)
            return;
        figure.Zoom = scale;
        // The face lies further from the neck the larger the figure is, so the shift grows with
        // the zoom: at 2 it is -135 * 2 = -270. Outside the close-up the position is 110 at any
        // zoom.
        figure.Rect.AnchoredPosition = new(0, isFace ? -FaceHeight * scale : Neck);
    }
}
