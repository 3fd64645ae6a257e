namespace QV.CutScene;

/// <summary>One cut motion on the player's timeline. While the clip is active, the cut motion is bound and shown at the clip's time.</summary>
/// <param name="id">The clip's index on its track, and that of its entry in <paramref name="bindDatas"/>.</param>
public sealed class CutClipAsset(int id, CutMotionController controller, CutScenePlayer player, IReadOnlyList<CutBindData> bindDatas)
    : TimelineClip
{
    /// <summary>The longest time that one frame may advance; more is a jump.</summary>
    const double LongestStep = 0.5;

    /// <summary>
    /// The cut motion is evaluated this much later than the clip. Without it, rounding could show the first frame of a shot with the new
    /// camera, but without its focus and backdrop.
    /// </summary>
    const double Rounding = 1e-4;

    protected override void OnStart(Director director)
    {
        if (controller.IsDestroyed)
            return;
        controller.Object.IsActive = true;
        controller.BindDatas = bindDatas;
        controller.Bind(id, player);
    }

    protected override void OnFrame(Director director, double time, float weight) => Show(time);

    void Show(double time)
    {
        if (!controller.IsRunning)
            return;
        controller.Director.Time = Math.Min(time + Rounding, controller.Director.Timeline.Length);
        controller.Director.Evaluate();
    }

    protected override void OnEnd(Director director)
    {
        if (controller.IsDestroyed)
            return;
        // Cues between the last frame and the clip's end would be lost when the next cut takes over.
        if (director.HasGraph && director.Time - End is >= 0 and <= LongestStep)
            Show(Length);
        controller.Unbind();
        controller.HideObject();
    }
}
