/*
 * Covers the screen with four strips around a rectangular gap, so that touches outside the gap
 * land on a strip. The setters only store targets, arrow offset and angle; LateFrame measures the
 * live objects and places strips, frame, message and arrow anew. Darken shows the shutter without
 * a target, SetTarget and SetUnmasks open it, and Close empties both and hides it. SetTarget
 * leaves the unmasked objects alone, so they stay open until SetUnmasks or Close replaces them.
 */
using Art.Interface;
using R3;

namespace QV.Tutorial;

/// <summary>
/// Darkens the screen and takes all touches but those on what the tutorial points at. It measures its targets every
/// frame, so the opening follows whatever moves.
/// </summary>
public sealed class TouchShutter : SceneView, ILateFrame
{
    const float Margin = 9,
        ArrowRoom = 75;
    readonly Image left = Strip("Left"),
        right = Strip("Right"),
        top = Strip("Top"),
        bottom = Strip("Bottom"),
        frame = Kit.Image(
            "Frame",
            Parts.Whole("focus", static (pen, r) => pen.Line(Art.Interface.Shape.Round(r.Grow(-3), 3), Art.Interface.Look.Colors.Lemon, 6))
        );
    readonly MarkImage arrow = Kit.Icon("Arrow", "down", Tone.Lemon, Tone.Lemon);
    readonly QVButton tapPlane = Kit.Area("TapPlane");
    readonly TutorialMessage message = new();
    SceneObject arrowRoot = null!;
    readonly List<SceneObject> holes = [];
    SceneObject? arrowTarget;
    Vector2 arrowOffset;
    bool isFocused = true;

    public SceneObject? CurrentTarget { get; private set; }
    public bool IsDark => Tree.IsActive;
    public Observable<Unit> OnTapAsObservable => tapPlane.OnClickAsObservable();

    static Image Strip(string name)
    {
        var strip = Kit.Image(name, null, Tone.Veil);
        strip.TakesHits = true;
        return strip;
    }

    protected override SceneObject Build()
    {
        arrowRoot = Group("ArrowRoot", arrow.At(Center, 0, 0, 96, 96));
        var tree = Group("TouchShutter", left, right, top, bottom, frame, arrowRoot, tapPlane.At(Fill), message.At(Center));
        tree.IsActive = false;
        return tree;
    }

    /// <summary>
    /// The arrow bobs inside arrowRoot, because PlaceArrow writes the root's position in each frame
    /// and would overwrite a movement there.
    /// </summary>
    protected override void OnStarted() => arrow.MoveBy(new(0, 18), 0.6f, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).RealTime().Start();

    public void Darken()
    {
        SetTarget(null, Vector2.Zero, 0, isFocused: true);
        Tree.IsActive = true;
    }

    public void Close()
    {
        (CurrentTarget, arrowTarget) = (null, null);
        holes.Clear();
        SetTapPlaneActive(false);
        message.Hide(0);
        Tree.IsActive = false;
    }

    public void SetTarget(SceneObject? target, Vector2 arrowAt, float angle, bool isFocused)
    {
        this.isFocused = isFocused;
        // The same target again changes only isFocused, which is why the flag is stored first;
        // arrow target, offset and angle stay. Null always passes, so Darken can clear a target.
        if (target != null && target == CurrentTarget)
            return;
        (CurrentTarget, arrowTarget) = (target, null);
        SetArrow(arrowAt, angle);
    }

    public void SetArrowTarget(SceneObject? target, Vector2 arrowAt, float angle)
    {
        // Lets the arrow point at something other than the opening. With null, PlaceArrow falls
        // back to CurrentTarget.
        arrowTarget = target;
        SetArrow(arrowAt, angle);
    }

    void SetArrow(Vector2 offset, float angle)
    {
        arrowOffset = offset;
        arrowRoot.Transform.Turn = angle;
    }

    /// <summary>Further things that stay bright and can be touched.</summary>
    public void SetUnmasks(IReadOnlyList<SceneObject> targets)
    {
        holes.Clear();
        holes.AddRange(targets);
    }

    public void SetTapPlaneActive(bool isActive) => tapPlane.Object.IsActive = isActive;

    /// <summary>Without a place of its own the message keeps clear of the target.</summary>
    public void ShowMessage(string text, Vector2 position, Vector2 size, float seconds) => message.Show(text, position, size, seconds);

    public void HideMessage(float seconds) => message.Hide(seconds);

    /// <summary>Pages of pictures to leaf through; told when the last one is closed.</summary>
    public void ShowPictures(string folder, string key, Action closed)
    {
        var story = new TutorialPictureStory(folder, key);
        Tree.AddChild(story.Open());
        story.Closed += () =>
        {
            story.Object.Destroy();
            closed();
        };
    }

    public void LateFrame()
    {
        // For an opening of x 100 to 300 and y 50 to 150, the left strip ends at 100, the right
        // one starts at 300, and top and bottom fill only the width between them, from 150 up and
        // from 50 down. The strips never overlap, so the veil is equally dark all over. An empty
        // opening lets left and right meet at 0 and covers everything.
        var opening = Opening();
        Place(left, -3000, opening.X, -3000, 3000);
        Place(right, opening.Right, 3000, -3000, 3000);
        Place(top, opening.X, opening.Right, opening.Top, 3000);
        Place(bottom, opening.X, opening.Right, -3000, opening.Y);
        // The strips go away only for a living target without focus, which leaves arrow and
        // message. Without a target the screen stays covered whatever isFocused says.
        foreach (var strip in (Image[])[left, right, top, bottom])
            strip.Object.IsActive = isFocused || CurrentTarget.Alive() == null;
        bool isShown = CurrentTarget.Alive() != null && isFocused;
        frame.Object.IsActive = isShown;
        if (isShown)
            Place(frame, opening.X, opening.Right, opening.Y, opening.Top);
        message.KeepClearOf(isShown ? opening : null, Tree.Rect.Area);
        PlaceArrow();
    }

    /// <summary>What all targets cover together, in the shutter's own units.</summary>
    Rect Opening()
    {
        Rect? all = null;
        // The result is one box around all targets, so the space between them is open too: x 0 to
        // 100 and 300 to 400 give 0 to 400, and the margin makes it -9 to 409. Dead or inactive
        // targets do not count.
        foreach (var target in holes.Prepend(CurrentTarget))
            if (target.Alive() is { IsActiveInTree: true } live)
            {
                var area = Measure(live);
                all = all is { } a ? Engine.Rect.Between(Vector2.Min(a.Min, area.Min), Vector2.Max(a.Max, area.Max)) : area;
            }
        return all is { } found ? found.Shrink(-Margin, -Margin, -Margin, -Margin) : default;
    }

    Rect Measure(SceneObject target)
    {
        var area = target.Rect.Area;
        // A corner goes from the target's own space through the world and the screen into the
        // shutter's, since the two need not share a parent or a scale.
        Vector2 At(Vector2 corner) => Screen.ToLocal(Screen.FromWorld(target.Transform.ToWorld(new(corner, 0)), target), Tree);
        Vector2 a = At(area.Min),
            b = At(area.Max);
        return Engine.Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    static void Place(Image part, float x0, float x1, float y0, float y1)
    {
        // An opening that reaches past 3000 would give a strip a negative size; it becomes 0
        // instead.
        part.Rect.Size = new(Math.Max(x1 - x0, 0), Math.Max(y1 - y0, 0));
        part.Rect.AnchoredPosition = new((x0 + x1) / 2, (y0 + y1) / 2);
    }

    void PlaceArrow()
    {
        var target = arrowTarget.Alive() ?? CurrentTarget.Alive();
        // A target that is itself a dialog gets no arrow.
        bool isShown = target is { IsActiveInTree: true } && target.Get<DialogBase>() == null;
        arrowRoot.IsActive = isShown;
        if (!isShown)
            return;
        var area = Measure(target!);
        // A zero offset means the default place: a target 100 high has the arrow 50 + 75 = 125
        // above its centre. The offset turns with the arrow, so at 90 degrees it lies 125 to the
        // left.
        var above = arrowOffset == Vector2.Zero ? new Vector2(0, area.Height / 2 + ArrowRoom) : arrowOffset;
        arrowRoot.Rect.AnchoredPosition =
            area.Center + Vector2.Transform(above, Matrix3x2.CreateRotation(arrowRoot.Transform.Turn * MathF.PI / 180));
    }
}
