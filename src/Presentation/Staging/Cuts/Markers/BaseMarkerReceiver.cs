/*
 * Routes the markers of a cut motion to the scene that is playing it. UpdateMarker climbs to the
 * CutScenePlayer above, takes its playing scene and looks for a TNotify on that scene's object;
 * Tell then turns the marker into one call. A marker goes to all enabled receivers beside the
 * motion, so each Tell has to ignore types it does not handle.
 */
using QV.CutScene;

namespace QV.CustomMarker;

/// <summary>Passes markers on to the scene that plays the cut. In a scene that does not listen they have no effect.</summary>
public abstract class BaseMarkerReceiver<TNotify> : Component, IMarkerReceiver
    where TNotify : class
{
    public void UpdateMarker(object? marker)
    {
        // Looked up anew for each marker, so nothing is kept from a scene that has ended.
        if (Object.GetAbove<CutScenePlayer>()?.PlayingScene.Alive()?.Object.Get<TNotify>() is { } notify)
            Tell(notify, marker);
    }

    protected abstract void Tell(TNotify notify, object? marker);
}

public sealed class CharacterHeightAdjustReceiver : BaseMarkerReceiver<ICharacterHeightAdjustNotify>
{
    protected override void Tell(ICharacterHeightAdjustNotify notify, object? marker)
    {
        if (marker is CharacterHeightAdjustMarker height)
            notify.AdjustCameraCharacter(height.AdjustCharacterTarget);
    }
}

public sealed class GoalObjectMarkerReceiver : BaseMarkerReceiver<IGoalObjectNotify>
{
    protected override void Tell(IGoalObjectNotify notify, object? marker)
    {
        if (marker is GoalObjectMarker goal)
            notify.SetGoalObject(goal.IsShowGoalObject);
    }
}

public sealed class GoleiroCutSceneMarkerReceiver : BaseMarkerReceiver<IGoleiroCutSceneNotify>
{
    protected override void Tell(IGoleiroCutSceneNotify notify, object? marker)
    {
        // The type alone picks the call. The three entries share one exit, which does not say
        // which hold ends.
        if (marker is GoleiroCutSceneEnterMarker)
            notify.OnGoleiroCutSceneEnter();
        else if (marker is SlidingSaveCutSceneEnterMarker)
            notify.OnSlidingSaveCutSceneEnter();
        else if (marker is SideHandThrowCutSceneEnterMarker)
            notify.OnSideHandThrowCutSceneEnter();
        else if (marker is GoleiroCutSceneExitMarker)
            notify.OnGoleiroCutSceneExit();
    }
}
