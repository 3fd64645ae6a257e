using System.Globalization;
using QV.AssetBundle;
using QV.Sound;
using R3;
using Tarnwick;

namespace QV.Anim2D;

/// <summary>
/// A drawn character on a menu screen. It loads the figure and shows the face, gesture and lip movement of the line being spoken. Place it
/// like a widget; the head begins at its upper edge.
/// </summary>
/// <param name="order">The order of the figure's own canvas. It has one because it moves in every frame.</param>
public sealed class Anim2DCharacterController(int order = 1) : SceneView, IFrame
{
    /// <summary>The distance from the neck to the top of the highest hair.</summary>
    const float Crown = 310;

    /// <summary>How much higher a figure reaches for each centimetre of the person's height.</summary>
    const float PerCentimetre = 2.6f;
    const int Tallest = 190;
    const float FadeSeconds = 0.2f;

    readonly ReplaySubject<Unit> initialized = new(1);
    readonly ReplaySubject<Unit> destroyed = new(1);
    readonly Subject<Unit> failed = new();
    readonly SceneObject stage = Group("Stage");
    readonly QVButton touch = Area("Touch");
    readonly SceneAssetManager assets = new();
    readonly float[] vowels = new float[5];
    Task loading = Task.CompletedTask;
    Action? onInitializedCallback;
    Action? onDestroyCallback;
    Figure? figure;
    FigureSource? painted;
    bool followsVoice;

    /// <summary>The screen reacts to taps on the figure. Otherwise the keyboard must not mark it.</summary>
    bool isTouchable;

    /// <summary>Counts the changes of character, so that an outdated load can be recognised.</summary>
    int turn;
    float gain = 1;
    float zoom = 0.85f;

    public int Anim2DdCharaId { get; private set; }
    public int Anim2dCostumeId { get; private set; }

    /// <summary>Tints the next figure in the light of the time of day.</summary>
    public Color Light { get; set; } = Color.White;

    /// <summary>Whether the eyes follow the pointer.</summary>
    public bool LooksAtPointer { get; set; }

    /// <summary>Fires when the first figure is shown; late subscribers get it too.</summary>
    public Observable<Unit> OnInitializedAsObservable() => initialized.Take(1);

    public Observable<Unit> IsFailedAsyncLoadAsObservable() => failed;

    /// <summary>Fires when the first figure is removed; late subscribers get it too.</summary>
    public Observable<Unit> OnDestroyAsObservable() => destroyed.Take(1);

    /// <summary>Called whenever a figure is shown.</summary>
    public void SetInitializedCallback(Action callback) => onInitializedCallback = callback;

    /// <summary>Called whenever a figure is removed.</summary>
    public void SetDestroyCallback(Action callback) => onDestroyCallback = callback;

    /// <summary>Fires at a tap on the figure. Quick repeated taps count once, so that they do not cut the spoken line off.</summary>
    public Observable<Unit> OnPointerDownAsObservable()
    {
        touch.IsInteractable = isTouchable = true;
        return touch.OnClickAsObservable().ThrottleFirst(TimeSpan.FromSeconds(QVConstants.Anim2D.OUTGAME_TAP_DELAY_DURATION));
    }

    protected override SceneObject Build()
    {
        touch.IsInteractable = isTouchable;
        return Group("Anim2D", stage, touch.At(Fill)).With(assets);
    }

    /// <summary>Shows a character. Ends when the figure is shown or cannot be loaded; then the same call may try again.</summary>
    /// <param name="isLocal">Paints the figure here, without the asset bundles.</param>
    public Task OnInitializedAsync(int anim2dCharaId, int anim2dCostumeId, bool isLocal = false)
    {
        if ((anim2dCharaId, anim2dCostumeId) == (Anim2DdCharaId, Anim2dCostumeId))
            return loading;
        OnDestroyAnim2DModel();
        Anim2DdCharaId = anim2dCharaId;
        Anim2dCostumeId = anim2dCostumeId;
        return loading = Load(anim2dCharaId, anim2dCostumeId, isLocal);
    }

    /// <summary>Shows a character, or the first one if the figure cannot be loaded.</summary>
    public async Task ShowOrFirst(int anim2dCharaId, int anim2dCostumeId)
    {
        var load = OnInitializedAsync(anim2dCharaId, anim2dCostumeId);
        int ownTurn = turn;
        await load;
        // A character that was removed while it loaded needs no placeholder.
        if (!IsDestroyed && turn == ownTurn && Anim2DdCharaId == 0)
            await OnInitializedAsync(1, 1);
    }

    /// <summary>Shows the guide.</summary>
    public Task OnInitializedAsyncOrlin(bool isLocal = false) => OnInitializedAsync(QVConstants.Anim2D.CHINAMI, 1, isLocal);

    async Task Load(int character, int costume, bool isLocal)
    {
        int ownTurn = turn;
        FigureSource? source = null;
        try
        {
            source = isLocal
                ? await PaintedFigure.Make(character, costume, Lifetime)
                : await Fetch(AssetDataLoad.FormatAnim2dPath(character, costume));
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.WarnOnce($"The figure {character} in {costume} cannot be had: {fault.Message}");
        }
        if (IsDestroyed || turn != ownTurn)
        {
            if (isLocal)
                source?.Dispose();
            return;
        }
        if (source == null)
        {
            Anim2DdCharaId = 0;
            Anim2dCostumeId = 0;
            failed.OnNext(Unit.Default);
            return;
        }
        painted = isLocal ? source : null;
        var actor = Figure.Open(source, out figure, order, zoom);
        figure.TakesHits = false;
        figure.Color = Light;
        actor.Add(new CanvasGroup { Alpha = 0 }).FadeTo(1, FadeSeconds).Start();
        stage.AddChild(actor.At(Top, 0, (Crown + (Tallest - Height(character)) * PerCentimetre) * zoom));
        initialized.OnNext(Unit.Default);
        onInitializedCallback?.Invoke();
    }

    async Task<FigureSource?> Fetch(string path)
    {
        await AssetManager.Instance.WaitForInitialize();
        assets.Initialize(AssetManager.Instance.AssetBundleManager!);
        return await assets.LoadImmediatelyAsync<FigureSource>(path, Lifetime);
    }

    static int Height(int character) => Art.People.Cast.People.TryGetValue(character, out var person) ? (int)person.Cm : Tallest;

    public void OnDestroyAnim2DModel()
    {
        bool wasShown = figure != null;
        turn++;
        Anim2DdCharaId = 0;
        Anim2dCostumeId = 0;
        figure = null;
        foreach (var old in stage.Children.ToArray())
            old.Destroy();
        painted?.Dispose();
        painted = null;
        if (!wasShown || IsDestroyed)
            return;
        destroyed.OnNext(Unit.Default);
        onDestroyCallback?.Invoke();
    }

    /// <summary>Sets the canvas units for one unit of the next figure, whose head is 270 units high.</summary>
    public void SetSize(float scaleValue) => zoom = scaleValue;

    public void SetLocalPosition(Vector2 position) => stage.Rect.AnchoredPosition = position;

    public void SetLocalPositionX(float posX) => stage.Rect.AnchoredPosition = stage.Rect.AnchoredPosition with { X = posX };

    public void SetRawImage(bool isActive) => stage.IsActive = isActive;

    /// <summary>Shows the face and the motion that belong to a line.</summary>
    public void Act(CharacterVoiceMaster? line)
    {
        if (line == null)
            return;
        OnFace(line.PlayFacial);
        OnPlayAnimation(line.PlayMotion);
    }

    /// <param name="faceName">The name of a face or its number in the table. The first expression whose name contains it is shown.</param>
    public void OnFace(string faceName)
    {
        if (figure.Alive() is not { } actor)
            return;
        if (
            int.TryParse(faceName, NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            && DatabaseManager.Instance is { IsLoaded: true } tables
            && tables.CAnim2dCharacterFaceMasterTable.FindById(id) is { } row
        )
            faceName = row.Name;
        if (faceName is "" or QVConstants.Anim2D.FACE_IDLE)
            faceName = QVConstants.Anim2D.FACE_NOMARL;
        if (!actor.ShowFace(faceName))
            App.Current.Log.WarnOnce($"The character {Anim2DdCharaId} has no face '{faceName}'");
    }

    public void OnPlayAnimation(string animationNamePath)
    {
        if (animationNamePath == "" || figure.Alive() is not { } actor)
            return;
        var row = DatabaseManager.Instance.CAnim2dCharacterMotionMasterTable.All.FirstOrDefault(motion =>
            motion.CharacterId == Anim2DdCharaId && motion.Name == animationNamePath
        );
        if (row == null || !actor.PlayAnimationClip(row.AnimationPath, fade: 0))
            App.Current.Log.WarnOnce($"The character {Anim2DdCharaId} has no motion '{animationNamePath}'");
    }

    /// <summary>How far the playing voice opens the mouth; -1 while no figure is shown.</summary>
    public float GetLipSyncHeight() => figure.Alive() == null ? -1 : A2DLipSync.GetMouthInfo();

    public void SetMouthOpening(float mouthValue) => figure.Alive()?.Mouth.Open(mouthValue);

    /// <summary>Starts or stops the lip movement, which follows any voice that plays.</summary>
    public void SetLipSyncParameter(bool isPlayer, string characterID = "")
    {
        followsVoice = isPlayer;
        // During maintenance a character speaks before any table is loaded.
        var tables = DatabaseManager.Instance;
        const float usual = QVConstants.Anim2D.OUTGAME_LIPSYNC_VALUE;
        gain = tables.IsCommonLoaded ? tables.Setting(QVConstants.Anim2D.OUTGAME_LIVE_LIPSYNC_VALUE_KEY, usual) / usual : 1;
        if (!isPlayer)
            figure.Alive()?.Mouth.Close();
    }

    public void Frame()
    {
        if (figure.Alive() is not { } actor)
            return;
        if (LooksAtPointer)
            LookAt(actor, App.Current.Input.Position);
        if (!followsVoice || RIVudadAroduvo.Instance is not { } sound)
            return;
        var shares = sound.GetMorphTargetBlendAmount();
        for (int i = 0; i < vowels.Length; i++)
            vowels[i] = i < shares.Count ? Math.Min(shares[i] * gain, 1) : 0;
        actor.Mouth.Open(vowels);
    }

    static void LookAt(Figure actor, Vector2 point)
    {
        const float eyes = 130;
        var head = Screen.FromWorld(actor.Transform.Position + new Vector3(0, eyes * actor.Zoom, 0), actor.Object);
        actor.Gaze.Target = (point - head) / (Screen.Height * 0.6f);
    }

    protected override void OnDestroyed()
    {
        painted?.Dispose();
        initialized.Dispose();
        destroyed.Dispose();
        failed.Dispose();
    }
}
