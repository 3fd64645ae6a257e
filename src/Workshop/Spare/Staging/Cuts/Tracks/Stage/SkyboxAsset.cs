namespace QV.Timeline;

/// <summary>Changes the picture of the sky, which stays after the clip's end.</summary>
/// <param name="paint">Makes the picture, which the sky then owns.</param>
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
