namespace Engine;

// Paints objects of lower canvases once more, for a canvas that lies above a dark cover.
public sealed partial class Canvas
{
    readonly List<(Canvas Canvas, int Painted)> copied = [];
    int painted;

    /// <summary>True if a canvas from which this one shows copies has been painted again since.</summary>
    bool HasOldCopies()
    {
        foreach (var (canvas, then) in copied)
            if (canvas.painted != then)
                return true;
        return false;
    }

    /// <summary>Paints an object and everything in it, inner canvases included, where it stands on the screen.</summary>
    internal void Copy(SceneObject part, Painter painter)
    {
        if (part.Canvas is not { } own)
            return;
        Copy(own, part, painter);
        foreach (var inner in part.GetAllBelow<Canvas>().Where(canvas => canvas != own && canvas.IsRunning).OrderBy(static c => c.Order))
            Copy(inner, inner.Object, painter);
    }

    /// <summary>Paints the panel on which an object lies once more, a little larger than the object.</summary>
    internal void CopyBehind(SceneObject front, Image ground, Painter painter)
    {
        if (front.Canvas is not { } own || ground.Sprite is not { IsDisposed: false } sprite)
            return;
        const float Edge = 12;
        var place = painter.Place;
        float scale = painter.Scale;
        float alpha = painter.Alpha;
        painter.Place = PlaceOf(front, own.ToPixels);
        painter.Scale = own.Scale;
        painter.Alpha = alpha * AlphaAbove(front);
        var area = front.Rect.Area;
        painter.Draw(sprite, Engine.Rect.Between(area.Min - new Vector2(Edge), area.Max + new Vector2(Edge)), ground.Color);
        painter.Place = place;
        painter.Scale = scale;
        painter.Alpha = alpha;
    }

    void Copy(Canvas from, SceneObject part, Painter painter)
    {
        copied.Add((from, from.painted));
        var place = painter.Place;
        float scale = painter.Scale;
        float alpha = painter.Alpha;
        var filter = painter.List.Filter;
        painter.Scale = from.Scale;
        painter.List.Filter = ColorFilter.Above(part);
        int cuts = 0;
        for (var above = part; above != from.Object && above.Parent is { } outer; above = outer)
            if (outer.Get<RectMask>() is { IsRunning: true })
            {
                painter.Place = PlaceOf(outer, from.ToPixels);
                painter.Cut(outer.Rect.Area);
                cuts++;
            }
        Paint(painter, part, part, alpha * AlphaAbove(part), from.ToPixels);
        for (; cuts > 0; cuts--)
            painter.Uncut();
        painter.Place = place;
        painter.Scale = scale;
        painter.Alpha = alpha;
        painter.List.Filter = filter;
    }
}
