namespace QV.UI;

/// <summary>The drawing order of the canvases above a page. A screen's own canvases have orders below <see cref="Bars"/>.</summary>
public static class CanvasOrder
{
    public const int Figures = 1;
    public const int Bars = 100;
    public const int CutTransition = 500;
    public const int Panels = 600;
    public const int ShortLoading = 650;
    public const int SceneDialogs = 680;
    public const int SystemDialogs = 690;
    public const int Messenger = 695;
    public const int CommonDialogs = 700;
    public const int Questions = 710;
    public const int Tutorial = 720;
    public const int Cover = 800;
    public const int Errors = 880;
    public const int Toasts = 900;
    public const int WaitingSign = 950;
    public const int Touches = 10002;
}
