namespace QV.Home;

static class FullPicture
{
    /// <summary>A picture of 1920 x 1080 that fills a window of any shape.</summary>
    public static SceneObject Of(INode picture) =>
        Placement.Group("Backdrop", picture.At(Edge.Center, 0, 0, 1920, 1080)).With(new OutCanvasScaler());
}
