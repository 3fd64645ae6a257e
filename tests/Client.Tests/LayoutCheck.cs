using System.Numerics;
using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>Finds layout faults of the current screen in windows of three shapes.</summary>
static partial class LayoutCheck
{
    /// <summary>All three shapes have the same scale, so that no part has to be painted again.</summary>
    static readonly (string Name, int Width, int Height)[] Shapes = [("16:9", 1280, 720), ("4:3", 1280, 960), ("20:9", 1600, 720)];

    /// <summary>By how many canvas units a text may exceed its box.</summary>
    const float TextSlack = 4;

    /// <summary>
    /// The parts of a button that may be covered by another one, because the boxes of slanted buttons overlap, or lie outside the window.
    /// </summary>
    const float MostOverlap = 0.15f;
    const float MostOutside = 0.25f;

    /// <summary>One line for each fault, which names the window's shape, the scene, the widget and the reason.</summary>
    public static List<string> Run(App app)
    {
        var found = new List<(string Shape, SceneObject Widget, string Reason)>();
        var inReach = new HashSet<SceneObject>();
        void Look(string shape) => found.AddRange(Faults(inReach).Select(fault => (shape, fault.Widget, fault.Reason)));
        if (app.Drawing.Renderer is RecordingRenderer renderer)
        {
            var own = renderer.Size;
            foreach (var (name, width, height) in Shapes)
            {
                Resize(app, renderer, (width, height));
                Look(name);
            }
            Resize(app, renderer, own);
        }
        else
            Look($"{Screen.Width}x{Screen.Height}");
        return
        [
            .. found
                .GroupBy(static fault => (Path: PathOf(fault.Widget), fault.Reason), static fault => fault.Shape)
                .Select(static same => $"{same.Key.Path} {same.Key.Reason} ({string.Join(", ", same.Distinct())})"),
        ];
    }

    public static void Resize(App app, RecordingRenderer renderer, (int, int) size)
    {
        if (renderer.Size == size)
            return;
        renderer.Size = size;
        // Lists place their cells one frame after their own size has changed.
        app.Frame(0);
        app.Frame(0);
    }

    static string PathOf(SceneObject node) =>
        $"{node.Scene}: {string.Join('/', Sight.Ancestors(node).Take(4).Reverse().Select(static part => part.Name))}";

    /// <param name="inReach">The buttons that could be tapped in an earlier shape; those of this one are added.</param>
    static IEnumerable<(SceneObject Widget, string Reason)> Faults(HashSet<SceneObject> inReach)
    {
        // The text of an input field scrolls with the caret.
        foreach (
            var label in Sight.Labels.Where(static label =>
                !Sight.Ancestors(label.Object).Any(static part => part.Get<InputField>() != null)
            )
        )
            if (FaultOf(label) is { } reason)
                yield return (label.Object, $"\"{label.Text.ReplaceLineEndings(" ")}\" {reason}");
        if (App.Current.IsSettled)
            foreach (var image in App.Current.Scenes.FindAll<Image>())
                if (image.Sprite is { } sprite && QV.UI.Placeholders.Is(sprite) && Sight.Shows(image))
                    yield return (image.Object, "still shows the placeholder of a loading picture");

        foreach (var fault in GuideCheck.Faults())
            yield return fault;

        SceneObject[] buttons = [.. App.Current.Scenes.All().Where(IsButton)];
        SceneObject[] reached = [.. buttons.Where(IsInReach)];
        inReach.UnionWith(reached);
        foreach (var button in buttons.Where(inReach.Contains).Where(IsOutside))
            yield return (button, "lies outside the window");
        foreach (var (i, one) in reached.Index())
        foreach (var other in reached.Skip(i + 1).Where(other => Overlap(one, other)))
            yield return (one, $"overlaps the button {other.Parent?.Name}/{other.Name}");
    }

    static string? FaultOf(Label label)
    {
        if (label.HasMarkup && Unfilled().IsMatch(label.Text))
            return "is a key or an unfilled text";
        var text = label.Layout.Size;
        var box = label.Rect.Area;
        if (label.IsHung)
        {
            var line = Sight.BoxOf(label.Object, box with { X = box.X + (box.Width - text.X) * label.Align.X, Width = text.X });
            return (line.X < -1 || line.Right > Screen.Width + 1) && !Sight.MasksAround(label.Object).Any() ? "leaves the window" : null;
        }
        bool isTooWide = label.Fit != TextFit.Ellipsis && text.X > box.Width + TextSlack;
        // A line is higher than its letters, so the box need not contain the space above the first line and below the last.
        bool isTooHigh = label.Layout.Lines.Count > 1 && text.Y > box.Height + label.Size / 2;
        return isTooWide || isTooHigh ? $"takes {text.X:0}x{text.Y:0} in a box of {box.Width:0}x{box.Height:0}" : null;
    }

    [GeneratedRegex(@"^[A-Z][A-Z0-9]+(_[A-Z0-9]+)+$|\{\d+(:[^}]*)?\}")]
    private static partial Regex Unfilled();

    /// <summary>
    /// Areas that only catch taps have no picture, and overlap buttons on purpose. The notice of a new message covers any screen for a
    /// moment, so it does not count either.
    /// </summary>
    static bool IsButton(SceneObject node) =>
        TapTargets.TakesTaps(node)
        && node.Name != "ChatNotice"
        && Sight.IsDrawn(node)
        && Sight.AreaOf(Sight.BoxOf(node)) < Sight.AreaOf(Sight.Window) / 4
        && node.GetAllBelow<Graphic>().Any(static graphic => graphic.Alpha > 0);

    static bool IsInReach(SceneObject button)
    {
        var box = Sight.ShownPart(button);
        Vector2[] shares = [new(0.5f, 0.5f), new(0.1f, 0.5f), new(0.9f, 0.5f), new(0.5f, 0.1f), new(0.5f, 0.9f)];
        return Sight.AreaOf(box) > 0 && shares.Any(share => Sight.Ancestors(Screen.ObjectAt(box.Min + box.Size * share)).Contains(button));
    }

    static bool IsOutside(SceneObject button)
    {
        var box = Sight.BoxOf(button);
        return !Sight.MasksAround(button).Any() && Sight.AreaOf(box.Cut(Sight.Window)) < Sight.AreaOf(box) * (1 - MostOutside);
    }

    /// <summary>A small button on a large one, such as a mark on a card, does not count as an overlap.</summary>
    static bool Overlap(SceneObject one, SceneObject other)
    {
        var first = Sight.ShownPart(one);
        var second = Sight.ShownPart(other);
        float shared = Sight.AreaOf(first.Cut(second));
        float smaller = Math.Min(Sight.AreaOf(first), Sight.AreaOf(second));
        float larger = Math.Max(Sight.AreaOf(first), Sight.AreaOf(second));
        bool isOnTop = larger > smaller * 3 && shared > smaller * 0.95f;
        return shared > smaller * MostOverlap && !isOnTop && !Sight.Ancestors(other).Contains(one);
    }
}
