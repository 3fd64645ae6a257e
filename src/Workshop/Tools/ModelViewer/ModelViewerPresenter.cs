/*
 * Connects the controls of the view to the viewer's model and applies the model's values to a
 * camera, a light and a character in the world. A tap or a finished drag changes the model, whose
 * reactive values then move the objects through the subscriptions made in BindValues. LoadModel
 * replaces the character, and LateFrame combines the chosen colours with the turned light.
 * Initialize keeps a strict order: stage, starting camera, subscriptions, choices, reset, first
 * character.
 */
using Art.World3D;
using QV.AssetBundle;
using QV.Chara;
using QV.Contracts;
using QV.Match.Loader;
using R3;
using Operation = QV.PreviewTool.ModelViewerModel.Operation;

namespace QV.PreviewTool;

/// <summary>For developers: shows a 3D character from all sides and in any light, and saves and loads the settings of its swinging parts.</summary>
public sealed class ModelViewerPresenter(ModelViewerView view) : QVSceneBase, ILateFrame
{
    const int Goalkeeper = 4;
    const string ActBody = "からだ";
    const string ActFace = "表情";

    /// <summary>The remaining light when the sun is switched off.</summary>
    static readonly Vector3 Dark = new(0.42f, 0.45f, 0.6f);

    /// <summary>
    /// Each row gives a light, its name in the menu and its background, so all three share one
    /// index. The first picture also serves any light without its own.
    /// </summary>
    static readonly (string Name, string Place, Light Light)[] Lights =
    [
        ("昼", "beach", Light.Studio),
        ("夕方", "beach_dusk", new(Vector3.UnitY, new(1.12f, 0.9f, 0.74f), new(0.86f, 0.74f, 0.86f), new(0.5f, 0.3f, 0.15f))),
        ("夜", "beach_night", new(Vector3.UnitY, new(0.72f, 0.8f, 1), new(0.5f, 0.56f, 0.85f), new(0.2f, 0.3f, 0.5f))),
    ];

    readonly ModelViewerModel viewerModel = new();
    readonly RuntimeModelResourceLoader loader = new();
    readonly SceneObject charaModel = new("CharaModel");
    readonly SceneObject viewLight = new("ViewLight");
    /// <summary>
    /// The background is transparent, so the picture on the canvas one order below shows through.
    /// </summary>
    readonly Camera3D viewCamera = new() { Background = Color.White.Fade(0) };
    /// <summary>
    /// The positions of the drag in progress, filled and emptied by DragInput.
    /// </summary>
    readonly List<Vector2> positions = [];
    readonly List<SceneObject> marks = [];
    CharacterMaster[] characters = [];
    LightSetView lights = null!;
    /// <summary>
    /// Made at the first mark and then shared by all of them.
    /// </summary>
    Model? mark;

    public CharaBody? Body { get; private set; }
    Transform CameraTrans => viewCamera.Transform;

    /// <summary>The folder for the files of this tool.</summary>
    static string Folder => Directory.CreateDirectory(Path.Combine(GameFiles.Folder.Player, "springs")).FullName;

    protected override async Task Initialize()
    {
        await AssetManager.Instance.WaitForInitialize();
        loader.Initialize(SceneAssetManager!);
        MakeStage();
        // The camera must already have been aimed by MakeStage, because this pose is the one to
        // which every direction button returns first.
        viewerModel.CameraInitialize(CameraTrans.Position, CameraTrans.LocalRotation);
        BindValues();
        BindButtons();
        view.Stage.Add(new DragInput(this));
        // The menu gets its names from this array in the same order, so a chosen index can be used
        // on the array directly. Rows without an entry in Players.All are left out.
        characters = [.. DatabaseManager.Instance.CharacterMasterTable.All.Where(static row => Players.All.ContainsKey(row.Id))];
        view.Character.Offer([.. characters.Select(static character => character.FullName)]);
        view.LayerNameDropMenu.Offer([ActBody, ActFace]);
        view.LightNames.Offer(lights.GetLightNames());
        // This comes after BindValues, as the values only reach the camera and the light once
        // something is subscribed.
        viewerModel.Reset();
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        await LoadModel();
        On(view.Character.Changes, _ => LoadModel().Forget());
    }

    /// <summary>The model's origin is moved to its middle, at which the camera looks.</summary>
    void MakeStage()
    {
        // The holder is raised by 1 and LoadModel lowers the character by 1 inside it. The feet
        // therefore stay at height 0, while turning and looking use the middle of the body. Both
        // numbers must change together.
        charaModel.Transform.LocalPosition = Vector3.UnitY;
        var picture = Picture("BackImage");
        var behind = SceneObject.Flat("Behind", new Canvas { Order = viewCamera.Order - 1, TakesHits = false });
        behind.AddChild(picture.At(Edge.Fill));
        lights = new()
        {
            backImage = picture,
            lightTrans = [.. Lights.Select(static set => new SceneObject(set.Name, new LightSet(set.Light)))],
            backImages = [.. Lights.Select(static set => AssetDataLoad.GetCardAnim2DBackgroundImagePath(set.Place))],
        };
        var root = new SceneObject("World", lights);
        foreach (var part in lights.lightTrans.Append(charaModel).Append(viewLight).Append(new("Camera", viewCamera)))
            root.AddChild(part);
        Object.Scene!.Add(behind);
        Object.Scene.Add(root);
        CameraTrans.Look(new(0, 1.1f, 3.2f), new(0, 1, 0));
    }

    /// <summary>
    /// A ReactiveProperty sends its current value on subscription. Skip(1) drops that, since the
    /// initial position of zero would otherwise move the camera away from the pose set by
    /// MakeStage.
    /// </summary>
    void BindValues()
    {
        On(viewerModel.CameraAngle.Skip(1), TurnCamera);
        On(viewerModel.CameraPosition.Skip(1), position => CameraTrans.Look(position, charaModel.Transform.Position));
        On(viewerModel.CameraQuaternion.Skip(1), rotation => CameraTrans.LocalRotation = rotation);
        On(viewerModel.CharacterAngle.Skip(1), angle => charaModel.Transform.LocalAngles = new(0, angle, 0));
        // Each value is the turn of one drag and not a total. Multiplying it from the left turns
        // the light about the world's axes, whatever its present rotation, and normalizing keeps
        // rounding errors from building up over many drags.
        On(
            viewerModel.LightRotate.Skip(1),
            angles => viewLight.Transform.Rotation = Quaternion.Normalize(Angles.ToRotation(angles) * viewLight.Transform.Rotation)
        );
        On(viewerModel.LightQuaternion.Skip(1), rotation => viewLight.Transform.LocalRotation = rotation);
        On(
            view.FieldObView.Values,
            angle =>
            {
                viewCamera.FieldOfView = angle;
                view.FieldObViewValue.Text = $"{(int)angle}";
            }
        );
        On(view.LightSwitch.Values, isOn => viewLight.IsActive = isOn);
        On(view.BackSwitch.Values, lights.SwitchBackImage);
        On(view.LightNames.Changes, lights.SetLight);
    }

    /// <summary>Turns the camera about the model's vertical axis.</summary>
    void TurnCamera(float angle)
    {
        // The angle is added to the camera's present pose, so the model sends the starting pose
        // before it. For 90 degrees, the start at (0, 1.1, 3.2) around the middle (0, 1, 0)
        // becomes (3.2, 1.1, 0), and the rotation turns along to keep the character in view.
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(angle));
        var middle = charaModel.Transform.Position;
        CameraTrans.Position = middle + Vector3.Transform(CameraTrans.Position - middle, turn);
        CameraTrans.Rotation = Quaternion.Normalize(turn * CameraTrans.Rotation);
    }

    void BindButtons()
    {
        // The order must match CameraDirection, because the index is cast to it.
        QVButton[] directions = [view.CameraFront, view.CameraBack, view.CameraSideL, view.CameraSideR];
        foreach (var (i, button) in directions.Index())
            OnTap(button, () => viewerModel.SetCameraPosition((ModelViewerModel.CameraDirection)i));
        // The toggles follow the order of Operation after Idle: index 0 gives Camera, 1 gives
        // Light and 2 gives Chara. Switching a toggle off leaves drags without effect.
        foreach (var (i, toggle) in view.OperationToggles.Index())
            On(toggle.Changes, isOn => viewerModel.OperationMode = isOn ? Operation.Camera + i : Operation.Idle);
        OnTap(
            view.ResetButton,
            () =>
            {
                // The toggles do not follow the model's mode, so they are cleared here along with
                // it.
                Array.ForEach(view.OperationToggles, static toggle => toggle.IsOn = false);
                viewerModel.Reset();
            }
        );
        // Layer 0 is the body with its motions, and the other is the face, in the order offered by
        // Initialize. PlayAnimation relies on the same numbers.
        On(
            view.LayerNameDropMenu.Changes,
            layer => view.StateDropMenu.Offer([.. layer == 0 ? Motions.All.Keys : Faces.All.Select(static look => look.Name)])
        );
        OnTap(view.AnimationPlay, PlayAnimation);
        OnTap(view.Save, () => WithFile((springs, file) => springs.saveSpringBones(file), "保存しました"));
        OnTap(view.Load, () => WithFile((springs, file) => springs.loadSpringBones(file), "読み込みました"));
        On(view.MarkSwitch.Changes, MarkTips);
    }

    /// <summary>
    /// Loads the chosen character and swaps it in only when it is ready, so the old one stays
    /// visible meanwhile.
    /// </summary>
    async Task LoadModel()
    {
        var character = characters[view.Character.Chosen];
        var made = await CharacterUtilities.GenerateCharacterModel(
            charaModel,
            character.Id,
            character.DefaultCostume_3dId,
            character.Position == Goalkeeper,
            isCaptain: false,
            loader
        );
        // The choice may have changed during the wait. The newer call shows its own character, so
        // this late result is destroyed and the current body is left alone.
        if (characters[view.Character.Chosen] != character)
        {
            made?.Destroy();
            return;
        }
        Body?.Object.Destroy();
        // The marks hang below the bones of the old body and go with it, so the list only has to
        // forget them.
        marks.Clear();
        Body = made!.Get<CharaBody>()!;
        made.Transform.LocalPosition = -Vector3.UnitY;
        // WithFile looks for this component on the head when settings are saved or loaded.
        Body.Head!.Object.Add(new springReaderWritter());
        Body.Animator.Play("idle");
        MarkTips(view.MarkSwitch.IsOn);
    }

    void PlayAnimation()
    {
        string state = view.StateDropMenu.Choices[view.StateDropMenu.Chosen];
        if (view.LayerNameDropMenu.Chosen == 0)
            Body?.Animator.Play(state);
        else
            Body?.Head?.SetTimelineFaceWeight(Faces.Of(state));
    }

    // ---- springs

    void WithFile(Action<springReaderWritter, string> act, string done)
    {
        // Only ASCII letters, digits, '_' and '-' are accepted, after trimming. So "hair_01" leads
        // to hair_01.txt in the tool's folder, while an empty name or "a/b" only shows a message.
        // Without a loaded head nothing happens.
        string name = view.FileName.Text.Trim();
        if (name == "" || !name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-'))
            Toasts.Show("ファイル名は英数字で入力してください", "info");
        else if (SafeFile.Below(Folder, $"{name}.txt") is not { } file)
            Toasts.Show("リンクは使えません", "info");
        else if (Body?.Head?.Object.Get<springReaderWritter>() is { } springs)
            try
            {
                act(springs, file);
                // The balls are placed anew, as loaded values can move the tips.
                MarkTips(view.MarkSwitch.IsOn);
                Toasts.Show(done, "info");
            }
            catch (Exception fault) when (fault is IOException or InvalidDataException or FormatException or OverflowException)
            {
                Toasts.Show(fault.Message, "info");
            }
    }

    /// <summary>Shows a ball at each marked tip of a spring.</summary>
    void MarkTips(bool isOn)
    {
        // Marks are always rebuilt from nothing, so repeated calls do not pile up balls.
        marks.ForEach(static old => old.Destroy());
        marks.Clear();
        // The array is taken before the loop, which adds children below the very bones being
        // searched. Without a body it is empty.
        foreach (var bone in Body?.Head?.Object.GetAllBelow<SpringBone>(includeInactive: true).ToArray() ?? [])
        {
            bone.IsMarked = isOn;
            if (!isOn)
                continue;
            var ball = new SceneObject("Mark", new ModelView(mark ??= Solids.Ball()));
            bone.Object.AddChild(ball);
            // The tip is where the child bone sits, or the bone's own reach if it has no child.
            // Both are relative to the bone, as is the ball.
            ball.Transform.LocalPosition = bone.Child?.LocalPosition ?? bone.Reach;
            ball.Transform.LocalScale = new(0.35f);
            marks.Add(ball);
        }
    }

    // ---- light

    /// <summary>The colours come from the light set, the direction from the turned light.</summary>
    public void LateFrame()
    {
        // Frames can pass while Initialize still waits for the asset manager, before MakeStage has
        // made the lights.
        if (lights == null)
            return;
        // With the switch on, the sun's direction is the reverse of the light's forward axis: an
        // unturned light gives (0, 0, -1). With it off, the set's own direction stays and only the
        // tints are darkened.
        var colours = lights.Light ?? Light.Studio;
        var light = viewLight.IsActive
            ? colours with
            {
                Sun = -Vector3.Transform(Vector3.UnitZ, viewLight.Transform.Rotation),
                Follow = 0,
            }
            : colours with
            {
                SunTint = Dark,
                ShadeTint = Dark,
                RimTint = Vector3.Zero,
            };
        // The camera's light is assigned only when it differs from the one in use.
        if (viewCamera.Light != light)
            viewCamera.Light = light;
    }

    /// <summary>Reports each drag as a whole after its end.</summary>
    sealed class DragInput(ModelViewerPresenter presenter) : Component, IDrag
    {
        public void DragStart(PointerEvent e) => Drag(e);

        public void Drag(PointerEvent e) => presenter.positions.Add(e.Position);

        public void DragEnd(PointerEvent e)
        {
            presenter.viewerModel.Drag(presenter.positions);
            // The list is reused. Without this, the next drag would be measured from the start of
            // this one.
            presenter.positions.Clear();
        }
    }
}
