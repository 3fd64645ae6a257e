using QV.Sound;

namespace QV.Match;

/// <summary>
/// A display that is hidden until one of its clips plays. Each operation starts a clip and returns a task that ends with it, and
/// also when a later clip takes over or the display is switched off, so that no caller waits for ever.
/// </summary>
/// <param name="order">The order of its own canvas; 0 draws it on that of its parent.</param>
public abstract class ClipPerformer(string name, int order = 0) : SceneView
{
    protected const string Hidden = "Hidden";

    /// <summary>The part of a clip after which callers that overlap its last motion go on.</summary>
    protected const float NearlyDone = 0.9f;

    /// <param name="Then">The state that follows by itself; without one the last pose is held.</param>
    protected sealed record Phase(string State, KeyClip Clip, string? Then = null, bool Loops = false);

    int runs;

    protected Animator Anim { get; } = new();
    protected ISoundPlayer? SoundPlayer { get; private set; }
    protected virtual string CueSheet => MatchSounds.Sheet;
    protected virtual bool TakesHits => false;
    protected abstract Phase[] Phases { get; }

    public bool IsShown => IsRunning && !Anim.IsPlaying(Hidden);

    /// <summary>What the clips move.</summary>
    protected abstract SceneObject Stage();

    /// <summary>Further displays that show and hide by themselves.</summary>
    protected virtual INode[] Beside() => [];

    protected virtual void OnClipEvent(string name) { }

    public virtual void Initialize(ISoundPlayer? soundPlayer)
    {
        SoundPlayer = soundPlayer;
        soundPlayer?.LoadSe(CueSheet).Forget();
    }

    protected override SceneObject Build()
    {
        var stage = Stage();
        if (order != 0)
            stage.Add(new Canvas { Order = order, TakesHits = TakesHits });
        Anim.Add(Hidden);
        foreach (var phase in Phases)
        {
            Anim.Add(phase.State, phase.Clip, stage, OnClipEvent, phase.Loops);
            if (phase.Then is { } next)
                Anim.Then(next);
        }
        Anim.Entered += state => stage.IsActive = state.Name != Hidden;
        return Group(name, [stage, .. Beside()]).With(Anim);
    }

    /// <param name="until">The part of the clip at which the task ends.</param>
    protected Task Play(string state, float until = 1)
    {
        int run = ++runs;
        Anim.Play(state);
        return Wait.Until(() => run != runs || !IsRunning || !Anim.IsPlaying(state) || Anim.Current.Time >= until, Lifetime);
    }

    /// <summary>Plays a closing clip, unless there is nothing to close.</summary>
    protected Task Close(string state, float until = 1) => IsShown ? Play(state, until) : Task.CompletedTask;

    /// <summary>Takes the display away at once, as when its scene is skipped.</summary>
    public virtual void Hide() => Anim.Play(Hidden);

    protected bool HasPlayed(string state, float part) => Anim.IsPlaying(state) && Anim.Current.Time >= part;
}
