namespace Engine;

/// <summary>The data of a figure: the common skeleton, the proportions of its body, and its pictures.</summary>
public sealed record SkeletonSource(SkeletonRig Rig, SkeletonBuild Build, SkeletonSkin Skin);

/// <summary>
/// A figure of pictures on a skeleton. Its feet stand on the object's pivot. Give whole groups of figures a canvas of
/// their own: it is painted anew while one of them moves.
/// </summary>
public sealed class SkeletonFigure : Graphic, IStep
{
    /// <summary>Tints the limbs on the far side a little darker. The tint is warm, because a cool one turns skin grey.</summary>
    static readonly Color far = new(.97f, .89f, .88f);

    readonly SkeletonTracks tracks;
    SkeletonSource source;
    SkeletonPose pose;
    SkeletonPainter looks;
    float zoom = 1;
    int split;
    bool isFlipped;
    bool turnsHead;
    bool swapsSides;

    public SkeletonFigure(SkeletonSource source)
    {
        this.source = source;
        pose = new(source.Rig, source.Build);
        looks = new(source);
        tracks = new((entry, what) => EventReached?.Invoke(entry, what), entry => Completed?.Invoke(entry));
    }

    /// <summary>Raised at each event of a clip.</summary>
    public event Action<SkeletonEntry, SkeletonEvent>? EventReached;

    /// <summary>Raised at the end of a clip, and at the end of each pass if it loops.</summary>
    public event Action<SkeletonEntry>? Completed;

    /// <summary>The figure's data. Changing it gives another body or other clothes; the motion continues.</summary>
    public SkeletonSource Source
    {
        get => source;
        set
        {
            if (source == value)
                return;
            if (source.Rig != value.Rig)
                throw new ArgumentException("The figure needs the same skeleton", nameof(value));
            source = value;
            pose = new(value.Rig, value.Build);
            looks = new(value, looks);
            Settle(0);
        }
    }

    /// <summary>The speed: 0 is stopped, 2 is twice as fast.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Canvas units for one unit of the figure, which is about 450 high.</summary>
    public float Zoom
    {
        get => zoom;
        set => Change(ref zoom, value);
    }

    /// <summary>True if the figure faces left.</summary>
    public bool IsFlipped
    {
        get => isFlipped;
        set => Change(ref isFlipped, value);
    }

    /// <summary>True if the head faces the opposite way to the body.</summary>
    public bool TurnsHead
    {
        get => turnsHead;
        set => Change(ref turnsHead, value);
    }

    /// <summary>Shows the pictures that are made for the other direction.</summary>
    public bool SwapsSides
    {
        get => swapsSides;
        set => Change(ref swapsSides, value);
    }

    public override Vector2 PreferredSize => new Vector2(240, 460) * zoom;

    // ---- motions

    /// <param name="loops">Null uses the clip's own setting.</param>
    /// <param name="mix">The seconds of the transition from the previous clip.</param>
    public SkeletonEntry Play(string name, bool? loops = null, int track = 0, float mix = .12f)
    {
        var entry = Make(name, loops, track, mix, leaves: false);
        tracks.Play(entry);
        Settle(0);
        return entry;
    }

    /// <summary>Plays a clip once over the others and then clears the track.</summary>
    public SkeletonEntry PlayOver(string name, int track)
    {
        var entry = Make(name, false, track, 0, leaves: true);
        tracks.Play(entry);
        return entry;
    }

    SkeletonEntry Make(string name, bool? loops, int track, float mix, bool leaves)
    {
        var clip = source.Rig.Find(name);
        if (clip == null)
            App.Current.Log.WarnOnce($"No small figure knows the motion '{name}'");
        return new(track, clip, clip != null && (loops ?? clip.Loops)) { Mix = mix, Leaves = leaves };
    }

    public SkeletonEntry? Playing(int track = 0) => tracks[track];

    /// <summary>The length of a motion in seconds; 0 when there is none of this name.</summary>
    public float LengthOf(string name) => source.Rig.Find(name)?.Length ?? 0;

    protected override void OnEnabled()
    {
        App.Current.Animators.Add(this);
        Settle(0);
    }

    protected override void OnDisabled() => App.Current.Animators.Remove(this);

    void IStep.Step()
    {
        float seconds = Time.Delta * TimeScale;
        if (seconds <= 0)
            return;
        tracks.Step(seconds);
        Settle(seconds);
    }

    void Settle(float seconds)
    {
        Array.Copy(source.Rig.Controls.Rest, pose.Numbers, pose.Numbers.Length);
        tracks.Apply(pose.Numbers);
        pose.Solve(seconds);
        looks.Choose(tracks);
        MarkRedraw();
    }

    // ---- looks

    /// <summary>Shows a picture in a slot regardless of the clips. "none" hides the slot; null leaves it to the clips again.</summary>
    public void Hold(string slot, string? part)
    {
        looks.Hold(slot, part, null);
        Settle(0);
    }

    /// <summary>Shows a picture from outside the skin in a slot.</summary>
    public void Put(string slot, SkeletonPart part)
    {
        looks.Hold(slot, "", part);
        Settle(0);
    }

    /// <summary>Shows a face regardless of the clips; null leaves it to the clips again.</summary>
    public void HoldFace(string? face) => Hold(SkeletonRig.Face, face);

    /// <summary>The position and rotation of a bone in the object's coordinates.</summary>
    public SkeletonJoint PlaceOf(string bone) => PlaceOf(bone, pose);

    /// <summary>The position of a bone at a time of a motion, regardless of the current pose.</summary>
    public SkeletonJoint PlaceIn(SkeletonClip clip, float time, string bone)
    {
        var trial = new SkeletonPose(source.Rig, source.Build);
        clip.Apply(time, trial.Numbers, 1, isWhole: true);
        trial.Solve(0);
        return PlaceOf(bone, trial);
    }

    SkeletonJoint PlaceOf(string bone, SkeletonPose pose)
    {
        int at = source.Rig.BoneAt(bone);
        if (at < 0)
            throw new KeyNotFoundException($"The figure has no bone '{bone}'");
        var joint = pose.Joints[at];
        float side = isFlipped ? -zoom : zoom;
        return new(joint.X * side / pose.Squash, joint.Y * zoom * pose.Squash, isFlipped ? -joint.Turn : joint.Turn);
    }

    /// <summary>
    /// Draws everything behind this slot on a separate object, so that other objects can be placed between the two halves.
    /// </summary>
    public SkeletonBack Split(string slot)
    {
        split = source.Rig.SlotAt(slot);
        MarkRedraw();
        return new(this);
    }

    /// <summary>Draws the figure as one object again.</summary>
    public void Join()
    {
        split = 0;
        MarkRedraw();
    }

    protected override void Paint(Painter painter) => Paint(painter, (split, source.Rig.Slots.Count));

    internal void PaintBack(Painter painter) => Paint(painter, (0, split));

    void Paint(Painter painter, (int, int) part)
    {
        var size = new Vector2((isFlipped ? -zoom : zoom) / pose.Squash, zoom * pose.Squash);
        looks.Paint(
            painter,
            part,
            pose.Joints,
            size,
            isFlipped != swapsSides,
            turnsHead,
            Color.Premultiplied(),
            (Color * far).Premultiplied()
        );
    }

    public override bool IsHit(Vector2 local) => MathF.Abs(local.X) < 110 * zoom && local.Y > 0 && local.Y < 460 * zoom;
}

/// <summary>
/// The back half of a split figure. It follows the position of the figure and is drawn below the objects between the halves.
/// </summary>
public sealed class SkeletonBack(SkeletonFigure figure) : Graphic
{
    public override bool TakesHits => false;

    protected override void Paint(Painter painter)
    {
        if (figure.IsRunning)
            figure.PaintBack(painter);
    }
}
