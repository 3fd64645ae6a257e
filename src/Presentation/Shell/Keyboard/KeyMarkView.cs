using QV.Tutorial;

namespace QV;

/// <summary>Draws the frame around what the keyboard has marked.</summary>
sealed class KeyMarkView
{
    const float Margin = 12;
    readonly Canvas canvas = new() { Order = CanvasOrder.Touches, TakesHits = false };
    readonly Image frame = Kit.Image("Frame");

    /// <summary>Shows the red badge of what is marked once more, above the frame that crosses it.</summary>
    readonly BadgeView badge = Kit.Badge("Badge");

    /// <summary>Shows the tags on the edge of what is marked once more, above the frame.</summary>
    readonly Replica tags = new();

    public KeyMarkView()
    {
        Object = SceneObject.Flat("KeyMark", canvas).AddChild(frame).AddChild(Kit.Make("Tags", tags)).AddChild(badge);
        frame.Object.IsActive = false;
    }

    public SceneObject Object { get; }

    /// <summary>Takes the shape of the marked object.</summary>
    public void Fit(SceneObject marked)
    {
        ShowTags(marked);
        frame.Sprite = ShutterForm.Of(ShutterForm.WholeOf(marked)).Mark;
    }

    public void ShowTags(SceneObject marked) => tags.Show([.. TagsOf(marked)]);

    /// <summary>Lays the frame around the marked object. Returns the object's box in pixels.</summary>
    public Rect Follow(SceneObject marked)
    {
        int order = OrderAbove(marked.Canvas!.Order);
        if (canvas.Order != order)
            canvas.Order = order;
        var shown = ShutterForm.WholeOf(marked);
        // The frame is painted for the object's unscaled size, and scaled with the object.
        var box = Lay(frame, shown, Margin);
        frame.Object.IsActive = true;
        var own = marked.GetAllBelow<BadgeView>().FirstOrDefault();
        badge.Count = own?.Count ?? 0;
        if (own != null)
            Lay(badge, own.Object, 0);
        return box;
    }

    Rect Lay(INode part, SceneObject over, float margin)
    {
        var box = Reach.BoxOf(over);
        var low = Screen.ToLocal(box.Min, Object);
        var high = Screen.ToLocal(box.Max, Object);
        var size = over.Rect.Size;
        part.Object.Rect.Size = size + new Vector2(2 * margin);
        part.Object.Rect.LocalScale = new((high - low) / Vector2.Max(size, Vector2.One), 1);
        part.Object.Rect.AnchoredPosition = (low + high) / 2;
        return box;
    }

    /// <summary>The mark lies below what covers the marked object between two cuts or screens.</summary>
    static int OrderAbove(int marked) =>
        marked >= CanvasOrder.Cover ? CanvasOrder.Touches
        : marked >= CanvasOrder.CutTransition || QVSystemScene.GetInstance() is { IsTutorialRunning: true } ? CanvasOrder.Cover - 1
        : CanvasOrder.CutTransition - 1;

    public void Hide()
    {
        frame.Object.IsActive = false;
        badge.Count = 0;
        tags.Show([]);
    }

    static IEnumerable<Replica.Part> TagsOf(SceneObject marked) =>
        TagsOn(marked.Parent is { } card && ShutterForm.IsAsLarge(marked, card) ? card : marked, Reach.BoxOf(marked));

    static IEnumerable<Replica.Part> TagsOn(SceneObject node, Rect whole)
    {
        foreach (var part in node.Children.Where(static part => part.IsActiveInTree))
        {
            var box = Reach.BoxOf(part);
            if (box.Width * box.Height > whole.Width * whole.Height / 3)
                foreach (var tag in TagsOn(part, whole))
                    yield return tag;
            else if (box.Meets(whole) && (box.X < whole.X || box.Y < whole.Y || box.Right > whole.Right || box.Top > whole.Top))
                yield return new(part);
        }
    }
}
