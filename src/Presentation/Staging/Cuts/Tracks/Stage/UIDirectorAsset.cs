namespace QV.Timeline;

public enum DirectorType
{
    TransitionSituation = 1,
    TransitionWhiteOut,
    ShootStart,
    ShootResult,
    ShootEnd,
    Goal,
}

/// <summary>Implemented by a component on the playing scene's object.</summary>
public interface IUIDirector
{
    void OnPlayUiDirector(DirectorType type, string actionArgs);
}

/// <summary>Sends a cue to the interface of the scene that plays the cut.</summary>
public sealed class UIDirectorAsset(DirectorType type, string actionArgs = "") : TimelineClip
{
    protected override void OnStart(Director director) => this.Bound<IUIDirector>()?.OnPlayUiDirector(type, actionArgs);
}
