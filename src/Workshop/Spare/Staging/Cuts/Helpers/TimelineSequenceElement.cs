/*
 * Runs one timeline from loading to disposal. Load must come first, since binding and playback act
 * on the director it finds and do nothing without one. BindStadium and BindBall move outside
 * objects under the timeline's offsets, and Dispose detaches them again before it destroys the
 * timeline.
 */
using QV.CutScene;

namespace QV.Timeline;

public interface ITimelineLoader
{
    /// <summary>Makes a new object with a director.</summary>
    SceneObject Load(string timelineAssetName);
}

/// <summary>Loads timelines from the built-in resources.</summary>
public sealed class ResourceTimelineLoader : ITimelineLoader
{
    public const string FILE_ROOT = "Match/CutScene";

    public SceneObject Load(string timelineAssetName) =>
        ResourceLoader.Load<Template>($"{FILE_ROOT}/{timelineAssetName}")?.Make().Show()
        ?? throw new FileNotFoundException($"There is no timeline '{timelineAssetName}'");
}

/// <summary>Loads the model that a timeline names.</summary>
public interface IModelLoader
{
    void Load(string modelName);
}

/// <summary>For built-in resources, which need no loading.</summary>
public sealed class ResourceModelLoader : IModelLoader
{
    public void Load(string modelName) { }
}

/// <summary>Plays a single timeline without characters, with a stadium and a ball that it does not own.</summary>
public sealed class TimelineSequenceElement(ITimelineLoader loader) : IDisposable
{
    readonly List<SceneObject> borrowed = [];
    Director? director;
    bool isPause;

    /// <summary>
    /// Also true before Load, after Dispose and whenever the director has no graph, so a caller
    /// that waits for the end is not held up by a missing timeline.
    /// </summary>
    public bool IsTimelineDone => director.Alive() is not { HasGraph: true } playing || playing.Time >= playing.Timeline.Length;

    public void Load(string assetName, bool immediatelyShow)
    {
        var root = loader.Load(assetName);
        director = root.Get<Director>();
        root.IsActive = immediatelyShow;
    }

    public void BindStadium(SceneObject stadium) => Borrow(stadium, "offset_background");

    public void BindBall(SceneObject ball) => Borrow(ball, "offset_ball");

    void Borrow(SceneObject thing, string output)
    {
        // Without a matching track the object keeps its parent and is not listed, so Dispose will
        // not move it.
        if (director?.Timeline.Find(output)?.Binding is not SceneObject offset)
            return;
        thing.SetParent(offset);
        borrowed.Add(thing);
    }

    public void Play()
    {
        director?.Object.IsActive = true;
        director?.Play();
    }

    public void Stop()
    {
        if (director is { IsPlaying: true })
            director.Stop();
    }

    public void Pause()
    {
        // The flag is set only if playback was really interrupted; otherwise Resume would start a
        // timeline that was not playing.
        if (director is not { IsPlaying: true })
            return;
        director.Pause();
        isPause = true;
    }

    public void Resume()
    {
        if (isPause)
            director?.Play();
        isPause = false;
    }

    public void Dispose()
    {
        // Borrowed objects must leave the offsets before the director's object is destroyed. Those
        // destroyed elsewhere in the meantime are skipped.
        foreach (var thing in borrowed.Where(static thing => !thing.IsDestroyed))
        {
            thing.SetParentKeepingPlace(null);
            // With no parent, these local values put the object at the world origin, unrotated;
            // its scale is not reset.
            thing.Transform.LocalPosition = Vector3.Zero;
            thing.Transform.LocalRotation = Quaternion.Identity;
        }
        borrowed.Clear();
        director?.Object.Destroy();
        // A second Dispose then finds an empty list and no director, and does nothing.
        director = null;
    }
}
