/*
 * Builds the page of the character test: model list, stage, clip list, selection screen, buttons
 * and error dialog. It only holds and places the widgets, while the scene that gets this view
 * fills the lists and answers the taps. The figure has canvas order 1 and the selection screen and
 * the foot have 2, so that a large figure does not cover them.
 */
namespace QV.Tools;

/// <summary>A character in a costume. A figure of it may not exist.</summary>
public sealed record Anim2DChoice(int CharacterId, int CostumeId)
{
    /// <summary>
    /// Pads both numbers with zeros to a fixed width: character 12 in costume 3 gives
    /// "anim2d_0012_003". A longer number is kept in full.
    /// </summary>
    public string Name => $"anim2d_{CharacterId:D4}_{CostumeId:D3}";
}

/// <summary>
/// The button is made once with the cell, and Show changes nothing but its text, so a cell can be
/// given another row at any time.
/// </summary>
public sealed class Anim2DBinaryTestSelectViewButton : Cell<Anim2DChoice>
{
    readonly QVButton button = Button("Select", textSize: 24);

    public override QVButton MainButton => button;

    protected override SceneObject Build() => Group("Cell", button.At(Fill));

    protected override void Show(Anim2DChoice row) => button.Text = row.Name;
}

/// <summary>A row with only a button.</summary>
public sealed class Anim2DSampleSelectCell : Cell<string>
{
    readonly QVButton button = Button("Text", textSize: 24);

    public override QVButton MainButton => button;

    protected override SceneObject Build() => Group("Cell", button.At(Fill));

    protected override void Show(string row) => button.Text = row;
}

public sealed class Anim2DDebugErrorDialog() : FrameDialog(nameof(Anim2DDebugErrorDialog), buttons: 1)
{
    /// <summary>
    /// Ask gets exactly one caption, to match the single button that the constructor asks for. The
    /// caller can await the returned task until the dialog is answered.
    /// </summary>
    public Task Tell(string path, CancellationToken token) =>
        Ask("読み込み失敗", $"指定したAnim2Dがアセットバンドル化されておりません {path}", ["閉じる"], token);
}

public sealed class Anim2DTestSceneView : SceneView
{
    public readonly ListView<string> Anim2dScrollView = List("Models", static () => new Anim2DSampleSelectCell(), new(300, 66));
    public readonly ListView<string> ScrollView = List(
        "Clips",
        static () => new Anim2DSampleSelectCell(),
        new(222, 60),
        columns: 2,
        spacing: 9
    );
    /// <summary>
    /// The rows are choices and not texts, so a tap hands the scene both numbers without taking the
    /// name apart.
    /// </summary>
    public readonly ListView<Anim2DChoice> Anim2DSelectModeScrollView = List(
        "Select",
        static () => new Anim2DBinaryTestSelectViewButton(),
        new(330, 60),
        columns: 5
    );
    public readonly SceneObject Anim2dRoot = Group("Anim2dRoot").With(new Canvas { Order = 1 });
    /// <summary>
    /// The text must match the scene's auto mode flag, which starts as off.
    /// </summary>
    public readonly QVButton AutoPlayCheckButton = Button("AutoPlayCheck", "オートOFF", "auto");
    public readonly QVButton AutoAnimationStartButton = Button("AutoAnimationStart", "すべて再生", "play", Kind.Go);
    /// <summary>
    /// Left empty here, because the scene writes the text with the state of the selection mode when
    /// it starts.
    /// </summary>
    public readonly QVButton Anim2DSelectModeButton = Button("SelectMode", "", "person");
    public readonly Anim2DDebugErrorDialog ErrorDialog = new();

    /// <summary>
    /// Set while Build puts the page together and null before that, so it may be used only once the
    /// view is built. The scene shows and hides the whole selection screen through it.
    /// </summary>
    public SceneObject Anim2DSelectViewBackground { get; private set; } = null!;

    protected override SceneObject Build() =>
        Page(
            "Anim2DTestScene",
            Anim2dScrollView.At(TopLeft, 0, 0, 348, 756),
            Anim2dRoot.At(Bottom, -60, 0, 900, 756),
            ScrollView.At(TopRight, 0, 0, 504, 756),
            Anim2DSelectViewBackground = Panel("SelectBackground", Anim2DSelectModeScrollView.At(Fill, 24, 24))
                .At(Fill)
                .With(new Canvas { Order = 2 }),
            Foot(
                    Across(
                            18,
                            Anim2DSelectModeButton.WithSize(480, 84),
                            AutoPlayCheckButton.WithSize(270, 84),
                            AutoAnimationStartButton.WithSize(300, 84)
                        )
                        .Aligned(0)
                )
                .With(new Canvas { Order = 2 }),
            ErrorDialog
        );
}
