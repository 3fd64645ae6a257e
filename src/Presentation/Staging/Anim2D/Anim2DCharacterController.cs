using System.Globalization;
using QV.AssetBundle;
using QV.Sound;
using R3;
using Tarnwick;

namespace QV.Anim2D;

/// <summary>
/// Somebody beside the content of a menu screen: loaded by character and clothes, with the face, the gesture and the mouth
/// of the line being spoken. Place it like a widget; the head begins at its upper edge.
/// </summary>
/// <param name="order">Of the figure's own canvas, since it never stands still.</param>
public sealed class Anim2DCharacterController(int order = 1) : SceneView, IFrame
{
    /// <summary>From the neck to the top of the highest hair.</summary>
    const float Crown = 310;

    /// <summary>Taller people reach higher, by this much for a centimetre.</summary>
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

    /// <summary>Counts the changes of person, so that a load knows when it has been overtaken.</summary>
    int turn;
    float gain = 1;
    float zoom = 0.85f;

    public int Anim2DdCharaId { get; private set; }
    public int Anim2dCostumeId { get; private set; }

    /// <summary>The colour of the hour, which falls on people too. For the next person.</summary>
    public Color Light { get; set; } = Color.White;

    /// <summary>Follows the pointer with the eyes.</summary>
    public bool LooksAtPointer { get; set; }

    /// <summary>Fires at the first person that shows, and for whoever asks later.</summary>
    public Observable<Unit> OnInitializedAsObservable() => initialized.Take(1);

    public Observable<Unit> IsFailedAsyncLoadAsObservable() => failed;

    /// <summary>Fires when the first person goes, and for whoever asks later.</summary>
    public Observable<Unit> OnDestroyAsObservable() => destroyed.Take(1);

    /// <summary>Called after every load that shows somebody.</summary>
    public void SetInitializedCallback(Action callback) => onInitializedCallback = callback;

    /// <summary>Called each time a person goes.</summary>
    public void SetDestroyCallback(Action callback) => onDestroyCallback = callback;

    /// <summary>Taps that come quickly one after another count once, so that a line is not cut off at its first word.</summary>
    public Observable<Unit> OnPointerDownAsObservable() =>
        touch.OnClickAsObservable().ThrottleFirst(TimeSpan.FromSeconds(QVConstants.Anim2D.OUTGAME_TAP_DELAY_DURATION));

    protected override SceneObject Build() => Group("Anim2D", stage, touch.At(Fill)).With(assets);

    /// <summary>Shows somebody. It ends when he stands there or cannot be had, which can be asked for again.</summary>
    /// <param name="isLocal">Painted here, without the asset bundles.</param>
    public Task OnInitializedAsync(int anim2dCharaId, int anim2dCostumeId, bool isLocal = false)
    {
        if ((anim2dCharaId, anim2dCostumeId) == (Anim2DdCharaId, Anim2dCostumeId))
            return loading;
        OnDestroyAnim2DModel();
        Anim2DdCharaId = anim2dCharaId;
        Anim2dCostumeId = anim2dCostumeId;
        return loading = Load(anim2dCharaId, anim2dCostumeId, isLocal);
    }

    /// <summary>Shows somebody, or the first character when his figure cannot be had.</summary>
    public async Task ShowOrFirst(int anim2dCharaId, int anim2dCostumeId)
    {
        var load = OnInitializedAsync(anim2dCharaId, anim2dCostumeId);
        int ownTurn = turn;
        await load;
        // A character that was removed while it loaded needs no placeholder.
        if (!IsDestroyed && turn == ownTurn && Anim2DdCharaId == 0)
            await OnInitializedAsync(1, 1);
    }

    /// <summary>The guide.</summary>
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

    /// <summary>Canvas units for one unit of the figure, whose head is 270 units high. For the next person.</summary>
    public void SetSize(float scaleValue) => zoom = scaleValue;

    public void SetLocalPosition(Vector2 position) => stage.Rect.AnchoredPosition = position;

    public void SetLocalPositionX(float posX) => stage.Rect.AnchoredPosition = stage.Rect.AnchoredPosition with { X = posX };

    public void SetRawImage(bool isActive) => stage.IsActive = isActive;

    /// <summary>Takes the face and the motion of a line.</summary>
    public void Act(CharacterVoiceMaster? line)
    {
        if (line == null)
            return;
        OnFace(line.PlayFacial);
        OnPlayAnimation(line.PlayMotion);
    }

    /// <param name="faceName">A name or the number of a face; the first expression whose name contains it shows.</param>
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
        actor.ShowFace(faceName);
    }

    public void OnPlayAnimation(string animationNamePath)
    {
        if (animationNamePath == "" || figure.Alive() is not { } actor)
            return;
        var row = DatabaseManager.Instance.CAnim2dCharacterMotionMasterTable.All.FirstOrDefault(motion =>
            motion.CharacterId == Anim2DdCharaId && motion.Name == animationNamePath
        );
        if (row != null)
            actor.PlayAnimationClip(row.AnimationPath);
    }

    /// <summary>How far the playing voice opens a mouth; -1 while nobody is shown.</summary>
    public float GetLipSyncHeight() => figure.Alive() == null ? -1 : A2DLipSync.GetMouthInfo();

    public void SetMouthOpening(float mouthValue) => figure.Alive()?.Mouth.Open(mouthValue);

    /// <summary>Lets the mouth follow whatever voice plays.</summary>
    public void SetLipSyncParameter(bool isPlayer, string characterID = "")
    {
        followsVoice = isPlayer;
        // Under maintenance somebody speaks before any table is there.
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
