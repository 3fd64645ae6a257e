namespace QV.Loading;

/// <summary>Arranges the layers of a loading screen with a page of a comic.</summary>
public sealed class ShortLoadingUiCamera : Component
{
    public required Camera3D UiCamera { get; init; }
    public required Canvas UiCanvas { get; init; }
    public required Canvas ComicCanvas { get; init; }

    public void SetUiCameraDepth(int depth) => UiCamera.Order = depth;

    public void SetUiCameraZPos(float posZ) => UiCamera.Transform.Position = new(0, 0, posZ);

    public void SetCanvasOrder(int uiCanvasOrder, int comicCanvasOrder)
    {
        UiCanvas.Order = uiCanvasOrder;
        ComicCanvas.Order = comicCanvasOrder;
    }
}
