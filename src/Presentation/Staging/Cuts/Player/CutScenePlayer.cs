using QV.Chara;
using QV.CustomMarker;
using QV.Sound;
using QV.Timeline;
using R3;

namespace QV.CutScene;

/// <summary>
/// Plays the 3D cut scenes of matches and stories. For each play it builds a timeline of cut motions, back to back, and advances it
/// by hand. Add it to a scene outside any canvas and leave it at the origin.
/// </summary>
public sealed partial class CutScenePlayer : SceneView, IFrame, ISoundTrackCallback
{
    public const string BALL_MODEL_NAME = "qv_ball_50";

    /// <summary>The part to play, as fractions of the whole length, and what happens at its end.</summary>
    public sealed record PlayOption(float Start, float End)
    {
        public Wrap WrapMode { get; set; } = Wrap.None;

        public bool IsEnd(double time, double duration) => time >= End * duration;
    }

    readonly Director director = new() { IsManual = true };
    readonly HostEventList hostEventList = new();
    readonly SkillCaption caption = new();
    readonly List<ICutSceneMember> cacheBindCharaList = [];
    readonly Subject<Unit> readyCutBind = new();
    Action? onComplete;
    PlayOption? playOption;
    bool isPlaying;
    bool isHeld;

    /// <summary>Counts plays and stops, so that a play can notice after loading that it was replaced.</summary>
    int playNumber;

    public CutSceneTransitionController TransitionController { get; } = new();
    public CutSceneGeneratorManager GeneratorManager { get; } = new();

    /// <summary>The simulated play that is being shown, if any.</summary>
    public ICutScenePlay? ShownPlay { get; private set; }

    public Camera3D? GetCurrentCutCamera() => CurrentCutMotionController.Alive()?.TimelineCamera;

    public Director GetDirector() => director;

    /// <summary>People go on with what they did last while a cut is held at its end. Otherwise its last picture stands still.</summary>
    public bool GoesOnWhenHeld { get; set; }

    protected override SceneObject Build()
    {
        director.Started += () => isPlaying = true;
        director.Marked += static marker => ((CutMarker)marker.Data!).Deliver();
        hostEventList.AddEvent(CutTemplate.CrowdEvent, joy => GeneratorManager.Stadium?.Crowd.Joy = SectionText.Number(joy));
        return new SceneObject("CutScenePlayer", hostEventList, Lips)
            .AddChild(new SceneObject("Timeline", director))
            .AddChild(CutSceneObjectPool = new("Pool", GeneratorManager) { IsActive = false })
            .AddChild(caption.Open())
            .AddChild(TransitionController.Open());
    }

    /// <summary>For matches. The task ends when the cut scene has started; <paramref name="onPlayComplete"/> is called at its end.</summary>
    public async Task Play(
        ICutSceneDataSource dataSource,
        Wrap wrapMode,
        Action? onPlayComplete,
        bool isAdjustHeightCamera = false,
        Action? onPlayStart = null
    )
    {
        using var load = TransitionController.AwaitCut();
        if (await Prepare(dataSource) is not { } holder)
            return;
        // When the screen is covered while a cut is shown, the player is leaving.
        if (!director.IsPlaying && PracticeSceneFadeManager.Instance.IsFading)
            PracticeSceneFadeManager.Instance.FadeIn().Forget();
        Take(holder, dataSource, new(0, 1) { WrapMode = wrapMode }, onPlayComplete, isAdjustHeightCamera);
        Begin();
        onPlayStart?.Invoke();
    }

    /// <summary>For stories and viewers, which can play a part of a cut scene and draw it into a texture.</summary>
    /// <param name="cameraDepth">The cameras' order among the canvases. Below 0 their order and target stay as they are.</param>
    public async Task Play(
        ICutSceneDataSource dataSource,
        PlayOption option,
        Action? onPlayComplete,
        float cameraDepth = -1,
        bool isAdjustHeightCamera = false,
        Texture? renderTexture = null,
        Action? onPlayStart = null
    )
    {
        using var load = TransitionController.AwaitCut();
        if (await Prepare(dataSource) is not { } holder)
            return;
        Take(holder, dataSource, option, onPlayComplete, isAdjustHeightCamera);
        if (cameraDepth >= 0)
            foreach (var camera in Cameras)
            {
                camera.Order = (int)cameraDepth;
                camera.Target = renderTexture;
            }
        onPlayStart?.Invoke();
        Begin();
    }

    /// <summary>Loads a play while the current one continues. Null if another play or a stop was requested in the meantime.</summary>
    async Task<TimelineAssetHolder?> Prepare(ICutSceneDataSource dataSource)
    {
        int number = ++playNumber;
        var holder = await GetTimelineHolder(dataSource);
        await LoadMarkerAsset(dataSource, holder);
        Lifetime.ThrowIfCancellationRequested();
        return number == playNumber ? holder : null;
    }

    void Take(
        TimelineAssetHolder holder,
        ICutSceneDataSource dataSource,
        PlayOption option,
        Action? onPlayComplete,
        bool isAdjustHeightCamera
    )
    {
        director.Timeline = holder.TimelineAsset;
        director.Wrap = option.WrapMode;
        director.Time = holder.TimelineAsset.Length * option.Start;
        ShownPlay = dataSource.GetCutSceneData().ShownPlay;
        playOption = option;
        onComplete = onPlayComplete;
        IsAdjustHeightCamera = isAdjustHeightCamera;
        cacheBindCharaList.Clear();
        Loader.ReleaseUncached(keep: holder.GetCutMotionController());
    }

    void Begin()
    {
        isHeld = false;
        director.Play();
        director.Evaluate();
    }

    public void Pause() => isPlaying = false;

    public void Resume() => isPlaying = true;

    /// <summary>Ends the current play and one that is loading, without calling their completion.</summary>
    public void Stop()
    {
        playNumber++;
        director.Stop();
    }

    /// <summary>Shows the last frame. Unless the player is paused, the play completes in the next frame.</summary>
    public void SetLastFrame()
    {
        if (!director.IsPlaying)
            return;
        director.Time = director.Timeline.Length;
        director.Evaluate();
    }

    public void Frame()
    {
        // The sound is paused while the window is minimised, so the cut waits too.
        if (!director.IsPlaying || App.Current.Audio.IsPaused)
            return;
        if (isHeld && GoesOnWhenHeld)
            CurrentCutMotionController.Alive()?.GoOn(Time.Delta);
        if (!isPlaying)
            return;
        var timeline = director.Timeline;
        double duration = timeline.Length;
        director.Time = Math.Min(director.Time + Time.Delta, duration);
        director.Evaluate();
        // A cue may have stopped this play or started another.
        if (
            director.Timeline != timeline
            || !director.IsPlaying
            || (director.Time < duration && playOption?.IsEnd(director.Time, duration) != true)
        )
            return;
        if (director.Wrap != Wrap.Loop)
            Complete();
        else
        {
            director.Rewind();
            director.Evaluate();
        }
    }

    /// <summary>Calls the callback last, because it may start the next play.</summary>
    void Complete()
    {
        var completed = onComplete;
        isPlaying = false;
        IsAdjustHeightCamera = false;
        onComplete = null;
        playOption = null;
        ResetBallLocalPosition();
        isHeld = director.Wrap == Wrap.Hold;
        if (!isHeld)
            director.Stop();
        completed?.Invoke();
    }

    IEnumerable<Camera3D> Cameras => director.Object.GetAllBelow<Camera3D>(includeInactive: true);

    public void ReleaseRenderTexture()
    {
        foreach (var camera in Cameras)
            camera.Target = null;
    }

    public void AddEventForHostEventList(string eventName, Action<string>? action) => hostEventList.AddEvent(eventName, action);

    /// <summary>Adds a short fade to black and back around a time. The track has to be bound to a <see cref="Flash"/>.</summary>
    public void AddTransitionClip(Track track, double time) => track.Add(new ScreenFadeClip { Name = Name }, time - 0.1, 0.2);

    /// <summary>Shows the name after a delay, and hides it after the same delay again.</summary>
    public Task ShowSpecialSkillNameTextAsync(string specialSkillName, float delaySeconds) => caption.Show(specialSkillName, delaySeconds);

    public void HideSpecialSkillNameText() => caption.Hide();

    /// <summary>Cancels the delay. A name that is already shown stays.</summary>
    public void CancellSpecialSkillNameText() => caption.Cancel();

    // ---- loading

    public CutMotionLoader Loader => field ??= new(GeneratorManager, director);

    /// <inheritdoc cref="CutMotionLoader.IsCaching"/>
    public bool isCache
    {
        get => Loader.IsCaching;
        set => Loader.IsCaching = value;
    }
    public CutMotionCache CutCache
    {
        get => Loader.Cache;
        set => Loader.Cache = value;
    }

    /// <summary>Destroys the cached cut motions without references. The visible one may be among them, so cover the screen first.</summary>
    public void ClearCache() => CutCache.DeleteCacheData();

    public async Task<TimelineAssetHolder> GetTimelineHolder(ICutSceneDataSource dataSource)
    {
        var info = dataSource.GetCutSceneInfo();
        if (info == null)
            App.Current.Log.Warn($"The cut scene of highlight {dataSource.GetCutSceneData().UniqueId} has no cut motions");
        var holder = await CreateTimelineHolderAsync(dataSource, info ?? new());
        holder.Bind(dataSource, this);
        return holder;
    }

    /// <summary>Cut motions that cannot be loaded are left out.</summary>
    public async Task<TimelineAssetHolder> CreateTimelineHolderAsync(ICutSceneDataSource dataSource, CutSceneInfo cutSceneInfo)
    {
        var holder = new TimelineAssetHolder();
        foreach (var motion in cutSceneInfo.CutMotionList.ToArray())
        {
            if (await LoadCutMotion(motion, addRefCountFlag: false) is not (_, { } controller))
                continue;
            foreach (
                var clip in controller
                    .Director.Timeline.Find(CutMotionController.SPECIAL_SKILL_TRACK_BINDING_NAME)
                    ?.Clips.OfType<SpecialSkillClip>()
                    ?? []
            )
                clip.CharacterId = dataSource.GetMainChara()?.CharacterId ?? 0;
            holder.AddCutClip(motion, controller, this, CutMotionLoader.RowOf(motion)?.CutExitRate ?? 100);
        }
        return holder;
    }

    /// <inheritdoc cref="CutMotionLoader.Load"/>
    public Task<(string AssetName, CutMotionController? Controller)> LoadCutMotion(CutMotionInfo cutMotionInfo, bool addRefCountFlag) =>
        Loader.Load(cutMotionInfo, addRefCountFlag, Lifetime);

    /// <summary>Chooses and loads the lines of the voice markers, and loads the sheets of the sound clips.</summary>
    public async Task LoadMarkerAsset(ICutSceneDataSource dataSource, TimelineAssetHolder? assetHolder = null)
    {
        assetHolder ??= await GetTimelineHolder(dataSource);
        foreach (var controller in assetHolder.GetCutMotionController())
        foreach (var clip in controller.Director.Timeline.Tracks.SelectMany(static track => track.Clips).OfType<SoundClip>())
            SoundPlayer?.LoadSe(clip.CueSheet).Forget();
        await Voices.Load(assetHolder);
    }

    // ---- what cut motions, tracks and markers read from the player while they play, and what they call back

    /// <summary>The hidden parent of the characters and objects that no cut uses at the moment.</summary>
    public SceneObject? CutSceneObjectPool { get; private set; }

    /// <summary>The members of the cut motions that have started in this play.</summary>
    public IReadOnlyList<ICutSceneMember> CacheBindCharaList => cacheBindCharaList;
    public CutMotionController? CurrentCutMotionController { get; private set; }
    public bool IsAdjustHeightCamera { get; private set; }

    /// <summary>Whether the teams of a match have changed sides.</summary>
    public bool IsSecondHalf { get; set; }

    /// <summary>Fires each time a cut motion has been bound.</summary>
    public Observable<Unit> OnReadyCutBind => readyCutBind;

    public void ResetPoolObject() => CutSceneObjectPool = null;

    public void SetCutMotionCharaData(CutMotionController controller)
    {
        CurrentCutMotionController = controller;
        readyCutBind.OnNext(Unit.Default);
        if (CutMotionLoader.RowOf(controller.CutPlayMotionInfo) != null)
            cacheBindCharaList.AddRange(controller.CutPlayMemberDic.Values);
    }

    public void CharacterHeightAdjust(bool isAdjust)
    {
        foreach (var member in CurrentCutMotionController?.CutPlayMemberDic.Values ?? [])
            GeneratorManager.GetCharaInstance(member)?.Get<CharaBody>()?.AdjustHeight(isAdjust);
    }

    // ---- sounds and voices

    /// <summary>
    /// The scene that plays the cuts. Its sound player plays their sounds, and an <see cref="IUIDirector"/> on its object gets their cues.
    /// </summary>
    public IPlayingScene? PlayingScene
    {
        get;
        set => TransitionController.SetSoundPlayer((field = value)?.SoundPlayer);
    }

    public ISoundPlayer? SoundPlayer => PlayingScene is { IsDestroyed: false } scene ? scene.SoundPlayer : null;
    public bool IsSoundPlay { get; set; } = true;

    public void OnPlaySound(string cutSheet, string cutName, IReadOnlyDictionary<string, string>? selector)
    {
        if (!IsSoundPlay || SoundPlayer is not { } sound)
            return;
        sound.LoadSe(cutSheet).Forget();
        sound.PlaySe(cutSheet, cutName, selector);
    }

    public SpeakerLips Lips { get; } = new();
    public CutVoices Voices => field ??= new(this);

    /// <inheritdoc cref="CutVoices.IsInUse"/>
    public bool IsUseVoiceMaker
    {
        get => Voices.IsInUse;
        set => Voices.IsInUse = value;
    }

    /// <inheritdoc cref="CutVoices.IsSilent"/>
    public bool IsStopPlayMarkerVoice
    {
        get => Voices.IsSilent;
        set => Voices.IsSilent = value;
    }

    /// <inheritdoc cref="CutVoices.Reached"/>
    public Observable<MatchVoiceMarker> OnMatchVoiceMarker => Voices.Reached;

    /// <summary>In a match, the member who speaks the voice clips of a special technique.</summary>
    public ICutSceneMember? CheerMember { get; set; }
    public bool IsStopPlaySpecialSkillVoice { get; set; }

    // ---- the ball, which goalkeepers take in their hands

    CutBall Ball => field ??= new(GeneratorManager);

    public void OnGoleiroCutSceneEntered(int goleiroCharacterId) => Ball.Catch(goleiroCharacterId);

    public void OnSideHandThrowCutSceneEnter(int goleiroCharacterId) => Ball.TakeInOneHand(goleiroCharacterId);

    public void OnSlidingSaveCutSceneEnter(int goleiroCharacterId) => Ball.TakeInOneHand(goleiroCharacterId);

    public void SetBallLocalPosition(float x, float y, float z) => Ball.Place(new(x, y, z));

    public void ResetBallLocalPosition() => Ball.Place(Vector3.Zero);

    public Transform? TryGetBallTransform() => Ball.Transform;

    protected override void OnDestroyed()
    {
        ResetPoolObject();
        readyCutBind.Dispose();
        Voices.Dispose();
    }
}
