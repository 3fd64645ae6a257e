namespace QV.CutScene;

/// <summary>One cut motion on the player's timeline: it is bound and shown while the clip is active, and follows the clip's time.</summary>
/// <param name="id">The clip's index on its track, and that of its entry in <paramref name="bindDatas"/>.</param>
public sealed class CutClipAsset(int id, CutMotionController controller, CutScenePlayer player, IReadOnlyList<CutBindData> bindDatas)
    : TimelineClip
{
    /// <summary>The longest step of one frame; anything longer is a jump.</summary>
    const double LongestStep = 0.5;

    /// <summary>
    /// The cut motion runs ahead by this. A frame that falls on the start of a shot would otherwise be in it or not depending
    /// on rounding, and show the new camera without its focus and backdrop.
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
