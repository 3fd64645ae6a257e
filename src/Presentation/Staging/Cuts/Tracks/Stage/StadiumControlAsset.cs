/*
 * Passes the listed names with false to the stadium's emitter at the clip's start, and with true
 * at its end.
 */
using QV.CutScene;

namespace QV.Timeline;

/// <summary>Hides parts of the stadium while it is active.</summary>
public sealed class StadiumControlAsset(IReadOnlyList<string> targetObjects) : TimelineClip
{
    IStadiumControlEmit? emitter;

    protected override void OnStart(Director director) =>
        (emitter = this.Bound<CutSceneGeneratorManager>()?.StadiumObject.Alive()?.Get<IStadiumControlEmit>())?.OnChangeStadiumObject(
            targetObjects,
            false
        );

    /// <summary>
    /// Skipped if the start found no emitter or it has since died.
    /// </summary>
    protected override void OnEnd(Director director) => emitter.Alive()?.OnChangeStadiumObject(targetObjects, true);
}
