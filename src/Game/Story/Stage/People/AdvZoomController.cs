/*
 * Zooms the stage by moving the cameras of all layers and the background in one timed run.
 * UpdateZoomIn records the character's and the background's state, and UpdateZoomOut uses those
 * records to find its way back. Both compute their goals and leave the motion to Move. The
 * characters themselves aren't moved; their layers' cameras do that.
 */
namespace QV.ADV;

/// <summary>Closes in on a character: the cameras move, and the background grows and shifts behind them.</summary>
public sealed class AdvZoomController(GraphicObjectPresenter graphics, Anim2dCharacterPresenter characters, AdvCameraController cameras)
    : Component
{
    /// <summary>For one unit of zoom: the camera's rise in stage units, and the background's shift in canvas units.</summary>
    const float DEFAULT_VALUE = 0.3f;
    /// <summary>
    /// The x value is also multiplied by the character's position, and with the opposite sign, so
    /// the background slides away from his side.
    /// </summary>
    const float DEFAULT_BG_X_VALUE = 800;
    const float DEFAULT_BG_Y_VALUE = -300;

    readonly record struct ZoomBackgroundData(Vector2 Position, Vector3 Scale)
    {
        public static ZoomBackgroundData Of(SpritePresenter background) =>
            new(background.Rect.AnchoredPosition, background.Rect.LocalScale);
    }

    /// <summary>How a character stood when the cameras closed in.</summary>
    public sealed record ZoomParameter(Vector2 Position, Vector3 Scale, EAdvAnim2DLayer Layer);

    /// <summary>
    /// Zooming out leaves the entry in place, and a later zoom in on the same id replaces it.
    /// </summary>
    readonly Dictionary<string, ZoomParameter> anim2dZoomParameters = [];
    /// <summary>
    /// One record serves all characters: zooming out returns to the background as it was before the
    /// latest zoom in.
    /// </summary>
    ZoomBackgroundData beforeZoom;

    public void Set(string modelId, ZoomParameter parameter) => anim2dZoomParameters[modelId] = parameter;

    /// <summary>
    /// An id that was never set gives the origin, scale 1 and the enum's zero layer instead of
    /// null.
    /// </summary>
    public ZoomParameter Get(string modelId) => anim2dZoomParameters.GetValueOrDefault(modelId) ?? new(Vector2.Zero, Vector3.One, default);

    public Task UpdateZoomIn(ZoomModel model)
    {
        if (characters.GetA2DModel(model.ID) is not { Position.X: var x } core || graphics.GetZoomBackGround() is not { } background)
            return Task.CompletedTask;
        // Both records must be taken before Move starts, since it changes the background.
        Set(model.ID, new(core.Position, core.Transform.LocalScale, core.Anim2DLayer));
        beforeZoom = ZoomBackgroundData.Of(background);
        float zoom = model.Scale;
        // The shift stops where the picture's edge would come into view.
        var spare = Vector2.Max((background.Rect.Size * (zoom + 1) - Object.Canvas!.Reference) / 2, Vector2.Zero);
        // At zoom 0.5 a character at x = 0.2 asks for a shift of (-80, -150). If picture and
        // canvas are both 1920 wide, the spare is (1920 * 1.5 - 1920) / 2 = 480, so x = 2 would
        // ask for -800 and get -480.
        var shift = Vector2.Clamp(new Vector2(-x * DEFAULT_BG_X_VALUE, DEFAULT_BG_Y_VALUE) * zoom, -spare, spare);
        // Without a duration the background's goal is the state just recorded, so only the cameras
        // close in.
        return Move(
            model,
            background,
            model.Duration > 0 ? new(shift, new(zoom + 1)) : beforeZoom,
            new(x, zoom * DEFAULT_VALUE),
            (AdvConfig.DEFAULT_ANIM2D_CAMERA_SIZE, AdvConfig.DEFAULT_ANIM2D_CAMERA_SIZE - zoom)
        );
    }

    /// <summary>
    /// Does nothing for a character without a recorded zoom. The size starts from what the cameras
    /// have now, so leaving a zoom that was cut short doesn't jump.
    /// </summary>
    public Task UpdateZoomOut(ZoomModel model) =>
        anim2dZoomParameters.ContainsKey(model.ID) && graphics.GetZoomBackGround() is { } background
            ? Move(model, background, beforeZoom, Vector2.Zero, (cameras.Size, AdvConfig.DEFAULT_ANIM2D_CAMERA_SIZE))
            : Task.CompletedTask;

    Task Move(ZoomModel model, SpritePresenter background, ZoomBackgroundData to, Vector2 cameraTo, (float From, float To) size)
    {
        // The start is taken from the present state, so a move can begin from wherever the last
        // one stopped.
        var from = ZoomBackgroundData.Of(background);
        var cameraFrom = cameras.Position;
        return Timed.Run(
            () => model.Duration,
            t =>
            {
                cameras.Look(Vector2.Lerp(cameraFrom, cameraTo, t), float.Lerp(size.From, size.To, t));
                background.Rect.AnchoredPosition = Vector2.Lerp(from.Position, to.Position, t);
                background.Rect.LocalScale = Vector3.Lerp(from.Scale, to.Scale, t);
            },
            Lifetime
        );
    }
}
