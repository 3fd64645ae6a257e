using Art.Interface;
using R3;

namespace QV.Tutorial;

/// <summary>
/// Darkens the screen and blocks all touches except those on the tutorial's targets, which are shown once more above the dark cover. So
/// nothing around them is bright. It measures the targets every frame, so the frames and the holes for touches follow moving objects.
/// </summary>
public sealed class TouchShutter : SceneView, ILateFrame
{
    public const float Margin = 7;
    const float ArrowRoom = 75;
    readonly ShutterCover cover = Make("Cover", new ShutterCover { Color = Tone.Veil });
    readonly Image frame = FocusFrame("Frame");
    readonly Image unmaskFrame = FocusFrame("UnmaskFrame");
    readonly Replica lit = Make("Lit", new Replica());
    readonly SceneObject front = Group("Front");
    readonly MarkImage arrow = Kit.Icon("Arrow", "down", Tone.Lemon, Tone.Lemon);
    readonly QVButton tapPlane = Kit.Area("TapPlane");
    readonly TutorialMessage message = new();
    readonly QVButton leave = Kit.Round("LeaveGuide", "close");
    readonly CanvasGroup leaveGroup = new();
    SceneObject arrowRoot = null!;
    readonly List<(SceneObject Target, Vector2 Offset)> unmasks = [];
    readonly List<ShutterCover.Hole> holes = [];
    readonly List<Replica.Part> seen = [];
    SceneObject? arrowTarget;
    SceneObject? copyTarget;
    TutorialPictureStory? pictures;
    Vector2 arrowOffset;
    float arrowAngle;
    bool isFocused = true;
    bool isUnmaskFocused;
    bool isUnmaskTouchable;

    public SceneObject? CurrentTarget { get; private set; }
    public bool IsDark => Tree.IsActive;

    /// <summary>Closes the script. It stands in the corner of the message or of the pages, while the script can be left.</summary>
    public QVButton LeaveButton => leave;
    public bool CanLeave { get; set; }

    /// <summary>The close mark stood beside a message, and not on pages, when the last frame ended.</summary>
    public bool OffersSkip { get; private set; }

    /// <summary>Whether pages of pictures are open.</summary>
    public bool ShowsPictures => pictures.Alive() != null;

    /// <summary>The message leads to its target instead of going on, and so shows no sign that more follows.</summary>
    public bool IsInviting { get; set; }

    /// <summary>Hides the cover while a dialog asks the player something; the screen below still counts as covered.</summary>
    public bool IsAside { get; set; }
    public Observable<Unit> OnTapAsObservable => tapPlane.OnClickAsObservable();

    static Image FocusFrame(string name) => Kit.Image(name, ShutterForm.Box.Frame);

    protected override SceneObject Build()
    {
        arrowRoot = Group("ArrowRoot", arrow.At(Center, 0, 0, 96, 96));
        front.ReplaceChildren([arrowRoot, message.At(Center)]);
        leave.Object.IsActive = false;
        var tree = Group(
            "TouchShutter",
            cover.At(Fill),
            frame,
            unmaskFrame,
            lit,
            tapPlane.At(Fill),
            front,
            leave.At(Center, 0, 0, 60, 60).With(leaveGroup)
        );
        tree.IsActive = tapPlane.Object.IsActive = false;
        return tree;
    }

    protected override void OnStarted() => arrow.MoveBy(new(0, 10), 0.8f, Ease.InOutExpo).Loop(-1, Repeat.BackAndForth).RealTime().Start();

    public bool IsOverTarget(Vector2 point) =>
        CurrentTarget.Alive() is { IsActiveInTree: true } target && Reach.BoxOf(target).Contains(point);

    public void Darken()
    {
        SetTarget(null, Vector2.Zero, 0, isFocused: true);
        Tree.IsActive = true;
    }

    public void Close()
    {
        CurrentTarget = null;
        arrowTarget = null;
        copyTarget = null;
        unmasks.Clear();
        // Pages that stay open would appear again with the next script, and continue that one when they are closed.
        pictures.Alive()?.Object.Destroy();
        SetTapPlaneActive(false);
        message.Hide(0);
        Tree.IsActive = false;
    }

    /// <param name="isFocused">If false, the screen is neither darkened nor blocked.</param>
    public void SetTarget(SceneObject? target, Vector2 arrowAt, float angle, bool isFocused)
    {
        this.isFocused = isFocused;
        if (target != null && target == CurrentTarget)
            return;
        CurrentTarget = target;
        arrowTarget = null;
        // A dialog that is shown whole would cover the frame around its own button.
        bool isInside = target != null && copyTarget.Alive() is { } whole && Reach.IsWithin(target, whole);
        frame.Object.Place = isInside ? tapPlane.Object.Place - 1 : cover.Object.Place + 1;
        SetArrow(arrowAt, angle);
    }

    public void SetArrowTarget(SceneObject? target, Vector2 arrowAt, float angle)
    {
        arrowTarget = target;
        SetArrow(arrowAt, angle);
    }

    void SetArrow(Vector2 offset, float angle)
    {
        arrowOffset = offset;
        arrowAngle = angle;
    }

    /// <summary>One more object that stays bright, but cannot be touched.</summary>
    public void SetCopyTarget(SceneObject? target) => copyTarget = target;

    /// <summary>Further objects that stay bright, each in a hole of its own. Objects that already had a hole keep its offset.</summary>
    /// <param name="isTouchable">The player can touch them.</param>
    /// <param name="isFocused">A single hole gets a frame.</param>
    public void SetUnmasks(IReadOnlyList<SceneObject> targets, bool isTouchable, bool isFocused)
    {
        isUnmaskTouchable = isTouchable;
        isUnmaskFocused = isFocused;
        unmasks.RemoveAll(hole => !targets.Contains(hole.Target));
        foreach (var target in targets)
            if (!unmasks.Exists(hole => hole.Target == target))
                unmasks.Add((target, Vector2.Zero));
    }

    /// <summary>Moves the holes away from their targets, in the order of the holes.</summary>
    public void SetUnmaskOffsets(IReadOnlyList<Vector2> offsets)
    {
        for (int i = 0; i < Math.Min(unmasks.Count, offsets.Count); i++)
            unmasks[i] = unmasks[i] with { Offset = offsets[i] };
    }

    public void RemoveUnmaskAll() => unmasks.Clear();

    /// <summary>Puts the message below the arrow and the picture story, or above them.</summary>
    public void SetMessageBelow(bool isBelow) => message.Object.Place = isBelow ? 0 : front.Children.Count - 1;

    public void SetTapPlaneActive(bool isActive) => tapPlane.Object.IsActive = isActive;

    /// <summary>If no position is given, the message is placed beside the target.</summary>
    public void ShowMessage(string text, Vector2 position, Vector2 size, float seconds) => message.Show(text, position, size, seconds);

    public void HideMessage(float seconds) => message.Hide(seconds);

    /// <summary>Closes the pages, as their last button does.</summary>
    public void ClosePictures() => pictures.Alive()?.Close();

    /// <summary>Shows pages of pictures.</summary>
    public void ShowPictures(string folder, string key, Action closed)
    {
        var story = pictures = new TutorialPictureStory(folder, key);
        front.AddChild(story.Open());
        story.Closed += () =>
        {
            story.Object.Destroy();
            closed();
        };
    }

    public void LateFrame()
    {
        front.IsActive = !IsAside;
        if (IsAside)
        {
            foreach (var part in (SceneObject[])[cover.Object, frame.Object, unmaskFrame.Object, lit.Object, tapPlane.Object, leave.Object])
                part.IsActive = false;
            return;
        }
        holes.Clear();
        seen.Clear();
        var opening = Opening(CurrentTarget, Vector2.Zero, takesTouches: true);
        var form = opening == null ? ShutterForm.Box : holes[0].Form;
        var copied = Opening(copyTarget, Vector2.Zero, takesTouches: false);
        Rect? last = null;
        foreach (var (target, offset) in unmasks)
            last = Opening(target, offset, isUnmaskTouchable);
        cover.Cut(holes);
        lit.Show(seen);
        cover.Object.IsActive = lit.Object.IsActive = isFocused;
        Place(frame, isFocused && opening != null && ShutterForm.HasEdge(CurrentTarget!) ? opening : null, form);
        var framed = isUnmaskFocused && unmasks.Count == 1 && unmasks[0].Target.Alive()?.Get<DialogBase>() == null ? last : null;
        Place(unmaskFrame, framed, framed == null ? ShutterForm.Box : holes[^1].Form);
        // A price or tag that sticks out of the target belongs to it.
        var pointed = copied is { } tag && opening?.Meets(tag) == true ? opening.Value.Join(tag) : opening;
        message.KeepClearOf(CurrentTarget.Alive()?.Get<DialogBase>() == null ? pointed ?? framed : null, Tree.Rect.Area);
        message.ShowsMore = tapPlane.Object.IsActive && !IsInviting;
        PlaceArrow();
        PlaceLeave();
    }

    void PlaceLeave()
    {
        const float inset = 48;
        var pages = pictures.Alive();
        leave.Object.IsActive = CanLeave && (pages != null || message.IsShown);
        OffersSkip = leave.Object.IsActive && pages == null;
        leaveGroup.Alpha = pages != null ? 1 : message.Alpha;
        Vector2 corner = pages != null ? TutorialPictureStory.Size / 2 : message.Rect.AnchoredPosition + message.Rect.Size / 2;
        leave.Rect.AnchoredPosition = corner - new Vector2(inset);
    }

    /// <summary>Adds the hole for a target that is on the screen, and returns its area in the shutter's own units.</summary>
    Rect? Opening(SceneObject? target, Vector2 offset, bool takesTouches)
    {
        if (target.Alive() is not { IsActiveInTree: true } live)
            return null;
        var whole = ShutterForm.WholeOf(live);
        var form = ShutterForm.Of(whole);
        var area = Measure(whole);
        if (live.Get<QVButton>()?.Body is { IsRound: false })
            area = WithSole(area);
        var hole = Engine.Rect.Between(area.Min + offset - new Vector2(Margin), area.Max + offset + new Vector2(Margin));
        bool isMoved = offset != Vector2.Zero;
        holes.Add(new(hole, takesTouches, isMoved ? null : live, form));
        if (!isMoved)
        {
            seen.AddRange(SeenOf(whole));
            if (live.Get<FigureOnTop>()?.Figure.Alive() is { } figure)
                seen.Add(new(figure));
        }
        return hole;
    }

    /// <summary>What the player sees of a target: the figure inside an empty area, or what lies below an invisible button.</summary>
    static IEnumerable<Replica.Part> SeenOf(SceneObject target) =>
        target.Get<RoundArea>()?.Figure.Alive() is { } figure ? [new(figure)]
        : target.GetAllBelow<Graphic>().Any(static part => part is not HitArea) ? [new(target, ShutterForm.GroundBehind(target))]
        : target.Parent is { } whole && ShutterForm.IsAsLarge(target, whole) ? [new(whole)]
        : ShutterForm.Below(target).Select(static part => new Replica.Part(part));

    Rect Measure(SceneObject target)
    {
        var area = target.Rect.Area;
        Vector2 At(Vector2 corner) => Screen.ToLocal(Screen.FromWorld(target.Transform.ToWorld(new(corner, 0)), target), Tree);
        Vector2 a = At(area.Min);
        Vector2 b = At(area.Max);
        return Engine.Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    /// <summary>Adds the sole of a button to the area of its face. The sole is visible below the face and, because it leans, to the left.</summary>
    static Rect WithSole(Rect face)
    {
        float sole = Buttons.Sole(face.Height);
        return Engine.Rect.Between(face.Min - new Vector2(sole * Look.Lean, sole), face.Max);
    }

    static void Place(Image part, Rect? around, ShutterForm form)
    {
        part.Object.IsActive = around != null;
        if (around is { } area)
        {
            part.Sprite = form.Frame;
            part.Rect.Size = area.Size;
            part.Rect.AnchoredPosition = area.Center;
        }
    }

    void PlaceArrow()
    {
        var target = arrowTarget.Alive() ?? CurrentTarget.Alive();
        bool isShown = target is { IsActiveInTree: true } && target.Get<DialogBase>() == null;
        arrowRoot.IsActive = isShown;
        if (!isShown)
            return;
        var area = Measure(target!);
        float angle = arrowAngle;
        // At the edge of the window the arrow points from the other side.
        if (arrowOffset == Vector2.Zero && !Tree.Rect.Area.Contains(ArrowAt(area, angle)))
            angle += 180;
        arrowRoot.Transform.Turn = angle;
        arrowRoot.Rect.AnchoredPosition = ArrowAt(area, angle);
    }

    Vector2 ArrowAt(Rect area, float angle)
    {
        var turn = Matrix3x2.CreateRotation(angle * MathF.PI / 180);
        bool isSideways = Math.Abs(turn.M12) > 0.7f;
        var above = arrowOffset == Vector2.Zero ? new Vector2(0, (isSideways ? area.Width : area.Height) / 2 + ArrowRoom) : arrowOffset;
        return area.Center + Vector2.Transform(above, turn);
    }
}
