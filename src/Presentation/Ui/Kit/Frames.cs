/*
 * Assembles the larger pieces that screens share: dialog frames, scrolling views, lists, toasts
 * and drop-downs. List and the plain Scroll both go through the generic Scroll, so viewport, mask
 * and bar are built in one place. Frame and Toast return the object to place, while the others
 * return the component that drives it, attached to the outer object. Children are drawn in their
 * order, so backgrounds come first or are inserted at index 0.
 */
using Art.Interface;

namespace QV.UI;

/// <summary>
/// The numeric value is the index into Look.Dialogs, so the order here has to match the order of
/// the measures there.
/// </summary>
public enum DialogSize
{
    Small,
    Medium,
    Large,
}

public static partial class Kit
{
    /// <summary>The frame of a dialog in one of three sizes, with its title on the upper edge.</summary>
    public static SceneObject Frame(string name, DialogSize size, TextPlate? title, QVButton? close, params ReadOnlySpan<INode> content)
    {
        var measure = Look.Dialogs[(int)size];
        var frame = Sized(name, new(measure.Width, measure.Height), content);
        frame.AddChild(Image("Wake", Parts.Wake).At(Edge.Fill), 0);
        // Also goes in at index 0 and so pushes the wake to 1. From back to front this gives
        // sheet, wake, content, title, close button.
        var sheet = Image("Sheet", Parts.Dialog).At(Edge.Fill);
        // Image makes pictures that ignore hits; the sheet takes them, so that a tap on an empty
        // spot of the dialog lands on it.
        sheet.TakesHits = true;
        frame.AddChild(sheet, 0);
        if (title != null)
            frame.AddChild(title.At(Edge.TopLeft, -27, -27, h: 81));
        if (close != null)
            frame.AddChild(close.At(Edge.TopRight, -15, -15, 78, 78));
        return frame;
    }

    /// <summary>A scrolling view of larger content, with a bar that shows the position.</summary>
    public static ScrollView Scroll(string name, SceneObject content, bool isHorizontal = false, bool hasBar = true) =>
        Scroll(
            name,
            new ScrollView
            {
                Content = content.Rect,
                IsHorizontal = isHorizontal,
                IsVertical = !isHorizontal,
            },
            hasBar
        );

    /// <summary>
    /// Nests the content in a viewport and the viewport in a root that carries the view. The view's
    /// Content must be set before the call, because it is read first.
    /// </summary>
    public static T Scroll<T>(string name, T view, bool hasBar = true)
        where T : ScrollView
    {
        var window = Placement.Group("Viewport", view.Content.Object);
        window.Add(new RectMask());
        window.Add(new ContentFit { View = view });
        var root = Placement.Group(name, window);
        root.Add(new HitArea());
        root.Add(view);
        if (!hasBar)
            return view;
        // A view that scrolls both ways counts as vertical here and gets only the bar on the
        // right.
        bool isAcross = view.IsHorizontal && !view.IsVertical;
        // Insets run left, bottom, right, top. The bar is 36 thick, so 42 leaves a gap of 6 beside
        // the viewport.
        window.Rect.Insets = isAcross ? (0, 42, 0, 0) : (0, 0, 42, 0);
        var path = Image("Path", Parts.Bar, Tone.Ink.Fade(0.2f));
        var handle = Image("Handle", Parts.Bar, Tone.Main);
        var bar = Placement.Group("Bar", isAcross ? path.At(Edge.Left, h: 9) : path.At(Edge.Top, w: 9), handle);
        bar.Add(new HitArea());
        bar.Add(
            new ScrollBar
            {
                View = view,
                Path = path,
                Handle = handle,
            }
        );
        root.AddChild(isAcross ? bar.At(Edge.Bottom, h: 36) : bar.At(Edge.Right, w: 36));
        // The -36 on the inner side keeps the thickness, measured back from the edge, and 18
        // shortens the bar at both ends.
        bar.Rect.Insets = isAcross ? (18, 0, 18, -36) : (-36, 18, 0, 18);
        return view;
    }

    /// <summary>A list of any length, as wide as its lines; <paramref name="cell"/> makes one cell.</summary>
    /// <param name="columns">Cells in a line; 0 takes as many as fit.</param>
    public static InfinityScrollView List(
        string name,
        Func<SceneObject> cell,
        Vector2 cellSize,
        int columns = 1,
        Vector2 spacing = default,
        Padding padding = default,
        string emptyText = ""
    )
    {
        var empty = emptyText == "" ? null : Label("Empty", emptyText, null, Tone.Muted);
        var view = Scroll(
            name,
            new InfinityScrollView
            {
                Content = Placement.Group("Content").Rect,
                CellModel = new("Cell", cell),
                ItemSize = cellSize,
                ConstraintCount = columns,
                Spacing = spacing,
                Padding = padding,
                EmptyText = empty,
            }
        );
        // The notice hangs on the root and not in the content, so it neither scrolls nor is
        // clipped by the viewport.
        if (empty != null)
            view.Object.AddChild(empty.At(Edge.Center));
        return view;
    }

    /// <summary>A short notice with an icon; <see cref="Toasts"/> shows and removes it.</summary>
    public static SceneObject Toast(string name, string text, string icon)
    {
        var label = Label("Text", text, new Face(28), Tone.Paper);
        // Turned off before the width is measured below, so the plate fits the text exactly as it
        // is shown.
        label.HasMarkup = false;
        var echo = Image("Echo", Parts.Echo(3), Tone.Lemon);
        return Sized(
            name,
            new(label.PreferredWidth + 150, 78),
            echo.At(Edge.Left, -44, 0, 54, 78),
            Image("Plate", Parts.Toast).At(Edge.Fill),
            Image("Ball", Parts.Dot, Tone.Lemon).At(Edge.Left, 36, 0, 48, 48),
            Icon("Icon", icon, Tone.Ink, Tone.Ink).At(Edge.Left, 45, 0, 30, 30),
            label.At(Edge.Left, 100)
        );
    }

    /// <summary>A list that opens below its button.</summary>
    public static DropDown DropDown(string name, params string[] choices)
    {
        var button = Button("Open", choices.Length > 0 ? choices[0] : "", "down");
        var drop = new DropDown { Opener = button, Choices = choices };
        Sized(name, new(330, 72), button.At(Edge.Fill)).Add(drop);
        return drop;
    }
}
