using QV.Shaders;

namespace QV.Timeline;

/// <summary>Blows out the shirt of the bound character, from the clip's start to the end of the cut.</summary>
public sealed class VTFClipAsset : TimelineClip
{
    VTFController? started;

    protected override void OnFrame(Director director, double time, float weight)
    {
        if (started == null)
            (started = this.Bound<VTFController>())?.StartSimulation();
    }

    protected override void OnGraphStop(Director director)
    {
        started.Alive()?.ResetSimulation();
        started = null;
    }
}
