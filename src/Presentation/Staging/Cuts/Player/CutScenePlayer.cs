using QV.CustomMarker;
using QV.Timeline;

namespace QV.CutScene;

/// <summary>
/// Plays the 3D cut scenes of matches and stories. For each play it builds a timeline of cut motions, back to back, and advances it
/// by hand. Add it to a scene outside any canvas and leave it at the origin.
/// </summary>
public sealed partial class CutScenePlayer : SceneView, IFrame
{
    /// <summary>The span to play, in fractions of the whole, and what happens at its end.</summary>
    public sealed record PlayOption(float Start, float End)
    {
        public Wrap WrapMode { get; set; } = Wrap.None;

        public bool IsEnd(double time, double duration) => time >= End * duration;
    }

    readonly Director director = new() { IsManual = true };
    readonly HostEventList hostEventList = new();
    readonly SkillCaption caption = new();
    Action? onComplete;
    PlayOption? playOption;
    bool isPlaying;

    /// <summary>Counts plays and stops, so that a play which is still loading notices that it was replaced.</summary>
    int playNumber;

    public CutSceneTransitionController TransitionController { get; } = new();
    public CutSceneGeneratorManager GeneratorManager { get; } = new();

    /// <summary>The simulated play that is being shown, if any.</summary>
    public ICutScenePlay? ShownPlay { get; private set; }

    public Camera3D? GetCurrentCutCamera() => CurrentCutMotionController.Alive()?.TimelineCamera;

    public Director GetDirector() => director;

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

    /// <summary>The form of matches. The task ends when the cut scene has started; its end is reported by the callback.</summary>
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
        if (PracticeSceneFadeManager.Instance.IsFading)
            PracticeSceneFadeManager.Instance.FadeIn().Forget();
        Take(holder, dataSource, new(0, 1) { WrapMode = wrapMode }, onPlayComplete, isAdjustHeightCamera);
        Begin();
        onPlayStart?.Invoke();
    }

    /// <summary>The form of stories and viewers: it plays a span, and can draw into a texture.</summary>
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

    /// <summary>Null when another play or a stop came in the meantime. What is playing goes on until then.</summary>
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
        director.Play();
        director.Evaluate();
    }

    public void Pause() => isPlaying = false;

    public void Resume() => isPlaying = true;

    /// <summary>Ends the play, and one that is still loading, without calling its completion.</summary>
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
        // While the window is minimised the sound stands still, and the cut waits for it.
        if (!isPlaying || !director.IsPlaying || App.Current.Audio.IsPaused)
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

    /// <summary>The callback comes last, so that it may start the next play.</summary>
    void Complete()
    {
        var completed = onComplete;
        isPlaying = false;
        IsAdjustHeightCamera = false;
        onComplete = null;
        playOption = null;
        ResetBallLocalPosition();
        if (director.Wrap != Wrap.Hold)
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

    /// <summary>Adds a dip to black around a time to a track that is bound to a <see cref="Flash"/>.</summary>
    public void AddTransitionClip(Track track, double time) => track.Add(new ScreenFadeClip { Name = Name }, time - 0.1, 0.2);

    /// <summary>Waits, shows the name, and hides it after the same time again.</summary>
    public Task ShowSpecialSkillNameTextAsync(string specialSkillName, float delaySeconds) => caption.Show(specialSkillName, delaySeconds);

    public void HideSpecialSkillNameText() => caption.Hide();

    /// <summary>Ends the wait. A name that is already shown stays.</summary>
    public void CancellSpecialSkillNameText() => caption.Cancel();
}
