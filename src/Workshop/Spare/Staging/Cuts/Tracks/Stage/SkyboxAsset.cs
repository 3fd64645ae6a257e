namespace QV.Timeline;

/// <summary>Gives the sky another painting. It stays after the clip's end.</summary>
/// <param name="paint">Makes the painting, which then belongs to the sky.</param>
public sealed class SkyboxAsset(Scenery? skybox, Func<Surface> paint) : TimelineClip
{
    protected override void OnStart(Director director)
    {
        if (skybox.Alive() is not { } sky)
            return;
        sky.Surface?.Dispose();
        sky.Surface = paint();
    }
}
