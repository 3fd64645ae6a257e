namespace Engine;

/// <summary>What a figure is made from: the common skeleton, how its body stretches it, and its pictures.</summary>
public sealed record SkeletonSource(SkeletonRig Rig, SkeletonBuild Build, SkeletonSkin Skin);

/// <summary>
/// A figure of pictures on a skeleton. Its feet stand on the object's pivot. Give whole groups of figures a canvas of
/// their own: it is painted anew while one of them moves.
/// </summary>
public sealed class SkeletonFigure : Graphic, IStep
{
    /// <summary>What lies behind is a little darker. The tint is warm, because a cool one turns skin grey.</summary>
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
        tracks = new((entry, what) => Told?.Invoke(entry, what), entry => Completed?.Invoke(entry));
    }

    /// <summary>An event of a clip has come.</summary>
    public event Action<SkeletonEntry, SkeletonEvent>? Told;

    /// <summary>A clip has come to its end; for those that loop, each time.</summary>
    public event Action<SkeletonEntry>? Completed;

    /// <summary>Another body or other clothes; what it does goes on.</summary>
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

    /// <summary>0 stands still, 2 is twice as fast.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Canvas units for one unit of the figure, which is about 450 high.</summary>
    public float Zoom
    {
        get => zoom;
        set => Change(ref zoom, value);
    }

    /// <summary>Faces left.</summary>
    public bool IsFlipped
    {
        get => isFlipped;
        set => Change(ref isFlipped, value);
    }

    /// <summary>Looks to the other side than the body.</summary>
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

    /// <param name="loops">As the clip is made, when left out.</param>
    /// <param name="mix">Seconds in which it takes over from the clip before it.</param>
    public SkeletonEntry Play(string name, bool? loops = null, int track = 0, float mix = .12f)
    {
        var entry = Make(name, loops, track, mix, leaves: false);
        tracks.Play(entry);
        Settle(0);
        return entry;
    }

    /// <summary>Plays a clip once over the others and gives the track free.</summary>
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

    /// <summary>Seconds that a motion takes; 0 when there is none.</summary>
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

    /// <summary>Keeps a picture in a slot, whatever the clips show there. "none" hides it, nothing gives it back to the clips.</summary>
    public void Hold(string slot, string? part)
    {
        looks.Hold(slot, part, null);
        Settle(0);
    }

    /// <summary>Puts a picture from elsewhere into a slot.</summary>
    public void Put(string slot, SkeletonPart part)
    {
        looks.Hold(slot, "", part);
        Settle(0);
    }

    /// <summary>Keeps a face, whatever the clips show; nothing gives it back to them.</summary>
    public void HoldFace(string? face) => Hold(SkeletonRig.Face, face);

    /// <summary>Where a bone is, in the object's coordinates, and how it is turned.</summary>
    public SkeletonJoint PlaceOf(string bone) => PlaceOf(bone, pose);

    /// <summary>Where a bone would be at a moment of a motion, whatever the figure does now.</summary>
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

    /// <summary>Draws all that lies behind this slot on another object, so that things can stand between the two halves.</summary>
    public SkeletonBack Split(string slot)
    {
        split = source.Rig.SlotAt(slot);
        MarkRedraw();
        return new(this);
    }

    /// <summary>Draws the figure whole again.</summary>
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

/// <summary>The back half of a figure that is split. It stands where the figure stands, below what comes between.</summary>
public sealed class SkeletonBack(SkeletonFigure figure) : Graphic
{
    public override bool TakesHits => false;

    protected override void Paint(Painter painter)
    {
        if (figure.IsRunning)
            figure.PaintBack(painter);
    }
}
