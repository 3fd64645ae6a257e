/*
 * Shows one character and lets the tester play its faces and motions singly or in a row. A tap in
 * the model list leads to Paint, a tap on the selection screen to LoadAnim2DObject; both end in
 * SetAnim2DModel, which replaces the model and refills the clip list. Play then decides by name
 * whether a clip is a face or a motion. The auto mode flag must be on before the run through all
 * clips starts.
 */
using QV.ADV;
using QV.Anim2D;
using DebugCostumeType = QV.QVConstants.Anim2D.DebugCostumeType;

namespace QV.Tools;

/// <summary>
/// Shows one drawn character at a time with all faces and motions. It is painted here if it was chosen in the list at the left, or loaded
/// from the asset bundles if it was chosen on the selection screen.
/// </summary>
public sealed class Anim2DTestScene(Anim2DTestSceneView view) : ToolScene("2Dキャラクター"), ILipsyncInfoter
{
    const float PosY = -0.2f;
    const float Scale = 1;
    /// <summary>
    /// Seconds that each clip gets in the automatic run, however long it is itself.
    /// </summary>
    const float IsWaitAnimation = 5;
    const float FaceHeight = 150;
    const float NaturalTimeScale = 10;
    const int FirstGuest = QVConstants.Anim2D.CHINAMI;

    /// <summary>Characters and clothes that are painted here.</summary>
    static readonly (string Name, int Character, int Costume)[] anim2dModelList =
    [
        .. Art
            .People.Cast.People.Values.OrderBy(static person => person.Id)
            .Select(static person => (person.Name, person.Id, person.Id % 3 + 1)),
    ];

    /// <summary>Everything that the selection screen offers.</summary>
    public static readonly Anim2DChoice[] Choices =
    [
        .. from character in Enumerable.Range(1, QVConstants.Anim2D.GUEST_IDS[^1])
        from costume in character >= FirstGuest ? [1] : new[] { 1, 2, 3, 4 }.Concat(Enum.GetValues<DebugCostumeType>().Cast<int>())
        select new Anim2DChoice(character, costume),
    ];

    /// <summary>
    /// The face names of the present figure. Play looks a clip up here, so a motion with the same
    /// name as a face would show the face.
    /// </summary>
    string[] faces = [];
    string[] animationClips = [];
    A2DModelCore? a2DModelCore;
    bool isAutoPlay;
    bool isAnim2DSelectMode;

    /// <summary>
    /// The scene passes itself to the model as the source for lip sync. No voice is played here, so
    /// it reports silence and a height of 0.
    /// </summary>
    bool ILipsyncInfoter.IsPlayingVoice => false;
    float ILipsyncInfoter.LipSyncValue => 0;

    float ILipsyncInfoter.GetLipSyncHeight(string id) => 0;

    protected override async Task Initialize()
    {
        await base.Initialize();
        view.Anim2dScrollView.Show(anim2dModelList.Select(static model => model.Name));
        SetAnim2DSelectMode();
        OnTap(view.Anim2dScrollView.Tapped, Paint);
        OnTap(view.ScrollView.Tapped, Play);
        OnTap(view.Anim2DSelectModeScrollView.Tapped, LoadAnim2DObject);
        OnTap(view.AutoPlayCheckButton, () => OnAutoMode(isAutoPlay));
        OnTap(view.AutoAnimationStartButton, OnAutoAnimation);
        OnTap(view.Anim2DSelectModeButton, FlipSelectMode);
        // Comes last, so that the lists and buttons already work while the first figure is
        // painted.
        await Paint(anim2dModelList[0].Name);
    }

    /// <summary>Filling the list takes a moment. Further taps are ignored until then.</summary>
    Task FlipSelectMode()
    {
        isAnim2DSelectMode = !isAnim2DSelectMode;
        SetAnim2DSelectMode();
        return Wait.Seconds(1, Lifetime);
    }

    public override void Frame()
    {
        base.Frame();
        // Skips frames in which there is no living, running model, such as those before the first
        // painting is done.
        if (a2DModelCore.Alive() is { IsRunning: true } model)
            LookAtPointer(model.A2DDeformModel);
    }

    static void LookAtPointer(Figure figure)
    {
        var face = Screen.FromWorld(figure.Transform.Position, figure.Object) + new Vector2(0, FaceHeight);
        // The offset of the pointer from the face, in units of 0.6 screen heights. On a screen
        // 1000 high, a pointer 300 to the right of the face gives 0.5. The face is taken to be 150
        // above the figure's position.
        figure.Gaze.Target = (App.Current.Input.Position - face) / (Screen.Height * 0.6f);
    }

    void SetAnim2DSelectMode()
    {
        view.Anim2DSelectViewBackground.IsActive = isAnim2DSelectMode;
        view.Anim2DSelectModeButton.Text = isAnim2DSelectMode ? "Anim2D選択画面-ON" : "Anim2D選択画面-OFF";
        view.Anim2DSelectModeScrollView.Show(isAnim2DSelectMode ? Choices : []);
    }

    async Task Paint(string name)
    {
        var (_, character, costume) = Array.Find(anim2dModelList, model => model.Name == name);
        // The old figure stays on the stage until the new one is painted.
        var source = await PaintedFigure.Make(character, costume, Lifetime);
        SetAnim2DModel(character, source);
        // Must follow SetAnim2DModel, which makes the model that carries the owner. A figure from
        // the asset bundles gets no owner here.
        a2DModelCore!.Object.Add(new PaintedFigure.Owner(source));
    }

    async Task LoadAnim2DObject(Anim2DChoice choice)
    {
        string path = AssetDataLoad.FormatAnim2dPath(choice.CharacterId, choice.CostumeId);
        // Null stands for a figure that is missing as well as for one that failed to load; the
        // dialog names the path in both cases.
        if (await Load(path) is { } source)
            SetAnim2DModel(choice.CharacterId, source);
        else
            await view.ErrorDialog.Tell(path, Lifetime);
    }

    async Task<FigureSource?> Load(string path)
    {
        var assets = SceneAssetManager!;
        try
        {
            // Many choices have no figure, so the catalog is asked first, and a missing one gives
            // null without a warning in the log.
            return assets.ExistsInCatalog(path) ? await assets.LoadImmediatelyAsync<FigureSource>(path, Lifetime) : null;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            // Cancelling does not come here but passes on to the caller, so leaving the scene is
            // not reported as a failed load.
            App.Current.Log.Warn($"The figure '{path}' cannot be loaded: {fault.Message}");
            return null;
        }
    }

    void SetAnim2DModel(int character, FigureSource source)
    {
        view.Anim2dRoot.DestroyChildObject();
        a2DModelCore = new($"{character}", character, source, this) { IsCheckLipSync = true, AutoMouthTimeScale = NaturalTimeScale };
        view.Anim2dRoot.AddChild(a2DModelCore.Open());
        a2DModelCore.Position = new(0, PosY);
        a2DModelCore.Transform.LocalScale = new(Scale, Scale, 1);
        faces = [.. source.Moves.Expressions.Select(static face => face.Name)];
        // Faces come first, then motions. The list on the screen and the automatic run both follow
        // this order.
        animationClips = [.. faces, .. source.Moves.Motions.Select(static motion => motion.Name)];
        view.ScrollView.Show(animationClips);
    }

    /// <summary>Shows a face, or plays a motion.</summary>
    void Play(string clip)
    {
        if (faces.Contains(clip))
            OnFace(clip);
        else
            OnAnimation(clip);
    }

    /// <summary>In auto mode, every motion begins with the first face.</summary>
    void OnAnimation(string clip)
    {
        // Clears the face that an earlier clip left behind. The figure must have at least one
        // face.
        if (isAutoPlay)
            OnFace(faces[0]);
        // Played once and not awaited, so the handler ends at once and the next tap can start
        // another motion.
        a2DModelCore?.Motioncontroller.Play(clip, FigurePriority.Force, loops: false).Forget();
    }

    void OnFace(string face) => a2DModelCore?.FaceExpressionController.Show(face);

    async Task OnAutoAnimation()
    {
        if (!isAutoPlay)
            return;
        // Hides the model list and both auto buttons, so that the run cannot be started twice or
        // its mode changed on the way.
        ShowControls(false);
        foreach (string clip in animationClips)
        {
            Play(clip);
            // Sets the pace, since Play does not wait for the clip: 12 clips take about a minute.
            await Wait.Seconds(IsWaitAnimation, Lifetime);
        }
        ShowControls(true);
    }

    void ShowControls(bool isShown) =>
        view.Anim2dScrollView.Object.IsActive =
            view.AutoPlayCheckButton.Object.IsActive =
            view.AutoAnimationStartButton.Object.IsActive =
                isShown;

    /// <summary>
    /// Takes the state before the tap and stores its opposite: false turns the mode on.
    /// </summary>
    void OnAutoMode(bool isAuto)
    {
        isAutoPlay = !isAuto;
        view.AutoPlayCheckButton.Text = isAutoPlay ? "オートON" : "オートOFF";
    }
}
