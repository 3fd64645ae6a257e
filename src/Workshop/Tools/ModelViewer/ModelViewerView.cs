/*
 * Declares the viewer's controls and arranges them in a settings panel on the right and a bar at
 * the bottom left, around a drag area that fills the window. It holds no behaviour of its own: the
 * presenter fills the menus, subscribes to the controls and reads their state. The order of the
 * operation toggles is part of that agreement, since the presenter turns their index into a mode.
 */
namespace QV.PreviewTool;

/// <summary>The controls around the model, which is in the world behind them.</summary>
public sealed class ModelViewerView : SceneView
{
    public readonly DropDown Character = DropDown("Character");
    public readonly DropDown LayerNameDropMenu = DropDown("LayerName");
    public readonly DropDown StateDropMenu = DropDown("State");
    public readonly DropDown LightNames = DropDown("LightSet");
    public readonly QVButton AnimationPlay = Button("AnimationPlay", "動かす");
    public readonly QVButton CameraFront = Button("CameraFront", "前");
    public readonly QVButton CameraBack = Button("CameraBack", "後ろ");
    public readonly QVButton CameraSideL = Button("CameraSideL", "左");
    public readonly QVButton CameraSideR = Button("CameraSideR", "右");
    public readonly QVButton ResetButton = Button("Reset", "もどす", kind: Kind.Go);
    public readonly QVButton Save = Button("Save", "保存");
    public readonly QVButton Load = Button("Load", "読み込み");
    /// <summary>
    /// The presenter maps these by position to camera, light and character, so a new order here
    /// needs the same change in its Operation enum.
    /// </summary>
    static readonly string[] Operations = ["カメラ", "光", "モデル"];
    /// <summary>
    /// All toggles may be off, which is the idle state that the reset button restores.
    /// </summary>
    readonly ToggleGroup operations = new() { AllowsNone = true };

    /// <summary>Choose what a drag moves: camera, light or model.</summary>
    public readonly Toggle[] OperationToggles;
    /// <summary>
    /// Starts at 50 and runs from 10 to 90. The presenter uses the value as the camera's field of
    /// view.
    /// </summary>
    public readonly Slider FieldObView = Slider("FieldOfView", 50, 10, 90);
    public readonly Label FieldObViewValue = Line("FieldOfViewValue");
    public readonly Toggle LightSwitch = Switch("LightSwitch", isOn: true);
    public readonly Toggle BackSwitch = Switch("BackSwitch", isOn: true);
    public readonly Toggle MarkSwitch = Switch("MarkSwitch");
    public readonly InputField FileName = Input("FileName", "ファイル名", maxLength: 40);

    /// <summary>The area for drags.</summary>
    public readonly SceneObject Stage = SceneObject.Flat("Stage", new HitArea());

    /// <summary>
    /// The toggles are made in the constructor because they need the group, an instance field that
    /// a field initializer cannot use.
    /// </summary>
    public ModelViewerView() => OperationToggles = [.. Operations.Select((name, i) => Choice($"Operation{i + 1}", name, operations))];

    /// <summary>
    /// Positions are fixed by hand. Settings are 99 high and start 108 apart, as from 321 to 429,
    /// which leaves a gap of 9. In the lower bar the widths are 4 × 120, 3 × 150 and 168, with 7
    /// gaps of 12: 1182 in all, within the panel's 1236. A further control needs these sums checked
    /// again.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
            "ModelViewer",
            Stage.At(Fill),
            Band("Title", "モデルビューアー", indent: 90).At(TopLeft, -51, 21, h: 90),
            Panel(
                    "Panel",
                    Named("モデル", 24, Character.At(Fill)),
                    Named("動きと表情", 132, LayerNameDropMenu.At(Left, 0, 0, 210, 66), StateDropMenu.At(Right, 0, 0, 312, 66)),
                    AnimationPlay.At(Top, 0, 243, 270, 72),
                    Named("光", 321, LightNames.At(Left, 0, 0, 396, 66), LightSwitch.At(Right)),
                    Named("背景", 429, BackSwitch.At(Left)),
                    Named("画角", 537, FieldObView.At(Left, 0, 0, 438, 60), FieldObViewValue.At(Right, 0, 0, 66, 48)),
                    Named("揺れものの値、先端のしるし", 645, FileName.At(Left, 0, 0, 396, 66), MarkSwitch.At(Right)),
                    Across(18, Save.WithSize(258, 72), Load.WithSize(258, 72)).At(Top, 0, 756, 534, 72)
                )
                .At(Right, 48, -30, 600, 855),
            Panel(
                    "Cameras",
                    Across(
                        12,
                        [
                            .. new[] { CameraFront, CameraBack, CameraSideL, CameraSideR }.Select(static button =>
                                button.WithSize(120, 72)
                            ),
                            .. OperationToggles.Select(static toggle => toggle.WithSize(150, 72)),
                            ResetButton.WithSize(168, 78),
                        ]
                    )
                )
                .At(BottomLeft, 24, 24, 1236, 114)
        );

    /// <summary>
    /// Builds one row of the panel: a caption of 30 at the top and the controls in a strip of 66 at
    /// the bottom, which together leave 3 of the row's 99 free. Controls taller than 66 would reach
    /// into the caption.
    /// </summary>
    static SceneObject Named(string name, float y, params ReadOnlySpan<INode> parts) =>
        Group(
                "Setting",
                Line("Name", name, Face.Small, Tone.Muted).At(TopLeft, 0, 0, 330, 30),
                Group("Parts", parts).At(Bottom, 0, 0, 0, 66)
            )
            .At(Top, 0, y, 534, 99);
}
