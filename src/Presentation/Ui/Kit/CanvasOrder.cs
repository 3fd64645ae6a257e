namespace QV.UI;

/// <summary>What lies above what, from the moving figures of a page up. A screen's own canvases take the orders below <see cref="Bars"/>.</summary>
public static class CanvasOrder
{
    public const int Figures = 1,
        Bars = 100,
        Panels = 600,
        ShortLoading = 650,
        SceneDialogs = 680,
        SystemDialogs = 690,
        Messenger = 695,
        CommonDialogs = 700,
        Questions = 710,
        Tutorial = 720,
        Cover = 800,
        Errors = 880,
        Toasts = 900,
        WaitingSign = 950,
        Touches = 10002;
}
