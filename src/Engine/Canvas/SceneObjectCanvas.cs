namespace Engine;

public sealed partial class SceneObject
{
    Canvas? canvas;
    bool knowsCanvas;

    /// <summary>The canvas that draws this object, if any.</summary>
    public Canvas? Canvas
    {
        get
        {
            if (knowsCanvas)
                return canvas;
            knowsCanvas = true;
            return canvas = Get<Canvas>() ?? Parent?.Canvas;
        }
    }

    /// <summary>Redraws the canvas, because the look of this object has changed.</summary>
    internal void MarkRedraw()
    {
        if (!IsActiveInTree && Parent is not { IsActiveInTree: true })
            return;
        if (Canvas is { } canvas)
            canvas.MarkChanged();
        else
            App.Current.Drawing.World.MarkChanged();
    }

    internal void ClearCanvas()
    {
        knowsCanvas = false;
        foreach (var child in children)
            child.ClearCanvas();
    }
}
