using Art.World3D;
using QV.Chara;
using QV.Shaders;
using QV.Timeline;

namespace QV.CutScene;

/// <summary>The root of one cut motion. It puts characters and the ball into the template's slots and binds the timeline's tracks by name.</summary>
public sealed class CutMotionController : Component, ILateFrame
{
    public const string UI_DIRECTOR_BINDING_NAME = "UI Director Track";
    public const string SOUND_TRACK_BINDING_NAME = "Sound Track";
    public const string SPECIAL_SKILL_TRACK_BINDING_NAME = "Special Skill Track";
    public const string CHARACTER_HEIGHT_ADJUST_BINDING_NAME = "Character Height Adjust Track";
    public const string STADIUM_CONTROL_BINDING_NAME = "Stadium Control Track";
    const string Offset = "offset_";

    readonly OrderedDictionary<string, SceneObject> fixedOffsets = [];
    readonly OrderedDictionary<string, SceneObject> slots = [];
    readonly List<SceneObject> placed = [];
    readonly HashSet<Track> bindingSources = [];
    readonly HeightCorrection height = new();
    SceneObject? stadiumRoot;
    CutScenePlayer? player;
    CutBindData? assigned;
    CutBindData? bound;

    public Director Director { get; private set; } = null!;
    public Camera3D? TimelineCamera { get; private set; }
    public Transform? Camera { get; private set; }
    public Transform? Ball { get; private set; }

    /// <summary>One entry for each clip on the player's timeline, by the clip's index.</summary>
    public IReadOnlyList<CutBindData> BindDatas { get; set; } = [];
    public CutMotionInfo? CutPlayMotionInfo { get; private set; }
    public bool IsAdjustHeightCamera { get; set; } = true;

    /// <summary>The members by slot name: those on show while the cut motion plays, otherwise those assigned last.</summary>
    public IReadOnlyDictionary<string, ICutSceneMember> CutPlayMemberDic =>
        new OrderedDictionary<string, ICutSceneMember>(
            (bound ?? assigned)?.Cast.Select(static slot => KeyValuePair.Create(slot.Key, slot.Value.Member)) ?? []
        );

    /// <summary>The slots whose members take part in the play. The others only fill the pitch.</summary>
    public IEnumerable<string> SlotsInPlay => Object.Get<CutPerformance>()?.SlotsInPlay ?? slots.Keys;

    /// <summary>Finds the template's named parts. A cut motion that is playing is left as it is.</summary>
    /// <param name="isSetActive">Hides the template, as a freshly loaded one must be.</param>
    public void Initialize(bool isSetActive)
    {
        if (bound != null)
            return;
        Director = Object.Get<Director>() ?? throw new InvalidDataException($"The cut motion '{Name}' has no director");
        Director.Wrap = Wrap.Hold;
        Director.IsManual = true;
        Director.Time = 0;
        assigned = null;
        fixedOffsets.Clear();
        slots.Clear();
        foreach (var part in Object.Tree(includeInactive: true))
            if (part.Name == "qv_camera_ctrl")
                Camera = part.GetBelow<Camera3D>(includeInactive: true)?.Transform;
            else if (part.Name == "qv_camera")
                TimelineCamera = part.Get<Camera3D>();
            else if (part.Name == "qv_ball_translate")
                Ball = part.Transform;
            else if (part.Name.StartsWith(Offset, StringComparison.Ordinal))
                (part.Name.StartsWith(QVTimelineUtil.CHARA_OFFSET_TRANSFORM, StringComparison.Ordinal) ? slots : fixedOffsets).Add(
                    part.Name,
                    part
                );
        stadiumRoot = QVTimelineUtil.FindPath(Object, "qv_stadium_ctrl");
        if (isSetActive)
            HideObject();
    }

    /// <summary>Fits the camera to this body in place of the main character's.</summary>
    public void AdjustHeightTo(CharaBody? body) => height.Follow(body);

    public void HideObject() => Object.IsActive = false;

    public void SetCameraInstanceInCameraController(Transform cameraTrans) => Camera?.Object.SetParentKeepingPlace(cameraTrans.Object);

    public void SetMotionCharacter(CutBindData bindData)
    {
        CutCasting.Assign(assigned = bindData, slots.Keys);
        if (slots.ContainsKey(QVConstants.CutBind.ACTION_MAIN_STREAM) && !bindData.Cast.ContainsKey(QVConstants.CutBind.ACTION_MAIN_STREAM))
            App.Current.Log.WarnOnce($"The cut '{Name}' plays without its main character");
    }

    public void Bind(int id, CutScenePlayer cutScenePlayer)
    {
        Unbind();
        var data = bound = BindDatas[id];
        player = cutScenePlayer;
        IsAdjustHeightCamera = cutScenePlayer.IsAdjustHeightCamera;
        CutPlayMotionInfo = data.MotionInfo;
        if (data.CameraTrans is { } cameraParent)
            SetCameraInstanceInCameraController(cameraParent);
        foreach (var (name, thing) in data.MatchObjectInstanceDic)
            if (fixedOffsets.TryGetValue(name, out var offset) && !thing.IsDestroyed)
                Place(thing, offset);
        // A member who is assigned to two slots is placed in the later one.
        foreach (var (slot, entry) in data.Cast.Reverse().DistinctBy(static slot => slot.Value.MemberObjectInstance))
            if (entry.MemberObjectInstance.Alive() is { } character)
                BindCharacter(slot, character);
        SetCameraTrackMute(data.IsUserSideAction != data.IsOpponent);
        BindTrack(data.HostEventList, static name => name == "Event");
        BindTrack(data.HostEventList, static name => name == "SE");
        BindTrack(player, static name => name is SOUND_TRACK_BINDING_NAME or SPECIAL_SKILL_TRACK_BINDING_NAME);
        BindTrack(player, static name => name == CHARACTER_HEIGHT_ADJUST_BINDING_NAME);
        BindTrack(player.GeneratorManager, static name => name == STADIUM_CONTROL_BINDING_NAME);
        BindTrack(player.PlayingScene?.Object, static name => name == UI_DIRECTOR_BINDING_NAME);
        TurnStadium(player);
        ShowGoals(slot => !slots.ContainsKey(slot) || data.Cast.ContainsKey(slot));
        TimelineHelper.CreateAllEffectInstance(Director);
        player.SetCutMotionCharaData(this);
    }

    /// <summary>The sides change ends at half time. The stadium is in another scene, so it copies the rotation of the cut's root.</summary>
    void TurnStadium(CutScenePlayer by)
    {
        if (stadiumRoot == null)
            return;
        // A cached cut motion may have been bound in the other half.
        stadiumRoot.Transform.LocalAngles = new(0, by.IsSecondHalf ? 180 : 0, 0);
        by.GeneratorManager.StadiumObject.Alive()?.Transform.LocalRotation = stadiumRoot.Transform.LocalRotation;
    }

    /// <summary>In a team of two, both members may be needed as field players. A goal without a keeper is hidden.</summary>
    void ShowGoals(Predicate<string> isGuarded)
    {
        if (player.Alive()?.GeneratorManager.Stadium is not { } stadium)
            return;
        stadium.ShowGoal(-1, isGuarded(QVConstants.CutBind.MAIN_GOLEIRO_OFFSET));
        stadium.ShowGoal(1, isGuarded(QVConstants.CutBind.BLOCK_GOLEIRO_OFFSET));
    }

    void BindTrack(Component? to, Predicate<string> fits) => to?.BindTrack(Director, fits, bindingSources);

    void BindTrack(SceneObject? to, Predicate<string> fits)
    {
        if (Director.Timeline.Tracks.Find(track => fits(track.Name)) is not { } track)
            return;
        track.Binding = to;
        bindingSources.Add(track);
    }

    void Place(SceneObject thing, SceneObject offset)
    {
        thing.Transform.LocalPosition = Vector3.Zero;
        thing.Transform.LocalRotation = Quaternion.Identity;
        thing.Transform.LocalScale = Vector3.One;
        thing.SetParent(offset);
        placed.Add(thing);
    }

    void BindCharacter(string slot, SceneObject character)
    {
        Place(character, slots[slot]);
        var body = character.Get<CharaBody>();
        body?.Bind();
        if (slot == QVConstants.CutBind.ACTION_MAIN_STREAM)
            height.Follow(body);
        if (
            slot.Split('_') is not [_, var trackName]
            || character.Get<BodyAnimator>() is not { } animator
            || !Director.Timeline.Tracks.Exists(track => Fits(track.Name))
        )
            return;
        BindTrack(animator, Fits);
        string suffix = trackName.Replace("chara", "");
        character.GetBelow<CharaHead>(includeInactive: true)?.Bind(Director, suffix, bindingSources);
        character.GetBelow<CharaCosCtrl>(includeInactive: true)?.Bind(Director, suffix, bindingSources);
        character.GetBelow<VTFController>(includeInactive: true)?.Bind(Director, bindingSources);
        character.Get<BoneColliderContainer>()?.Bind(Director, suffix, bindingSources);

        bool Fits(string name) => name.StartsWith(trackName, StringComparison.Ordinal);
    }

    void SetCameraTrackMute(bool usesFirst)
    {
        if (Named("camera1") is { } first && Named("camera2") is { } second)
        {
            first.IsMuted = !usesFirst;
            second.IsMuted = usesFirst;
        }

        Track? Named(string start) => Director.Timeline.Tracks.Find(track => track.Name.StartsWith(start, StringComparison.Ordinal));
    }

    /// <summary>
    /// Shows what follows the cut's end, slower and slower, or the runners would leave the pitch: at once if one is before the camera, and
    /// otherwise before the first in the background gets to the boards.
    /// </summary>
    public void GoOn(float seconds)
    {
        const double BackgroundSeconds = 8;
        const double SlowDownSeconds = 0.25;
        if (!IsRunning)
            return;
        double free = Object.Get<CutPerformance>()?.EndsWithRunner == true ? 0 : BackgroundSeconds;
        double beyond = Director.Time - Director.Timeline.Length - free;
        Director.Time += seconds * Math.Exp(-Math.Max(beyond, 0) / SlowDownSeconds);
        Director.Evaluate();
    }

    /// <summary>Ends the active clips, clears the bindings, and returns the placed objects to the player's pool.</summary>
    public void Unbind()
    {
        if (bound == null)
            return;
        bound = null;
        Director.Stop();
        TimelineHelper.DeleteAllEffectInstance(Director);
        foreach (var track in bindingSources)
            track.Binding = null;
        bindingSources.Clear();
        ShowGoals(static _ => true);
        if (player?.CutSceneObjectPool.Alive() is { } pool)
            foreach (var thing in placed.Where(static thing => !thing.IsDestroyed))
                thing.SetParent(pool);
        placed.Clear();
        height.Follow(null);
    }

    // OnDisabled is called before the children are destroyed, so the characters can be removed in time.
    protected override void OnDisabled() => Unbind();

    public void LateFrame()
    {
        // The camera and ball of a directed cut are worked out from the bound bodies and need no correction.
        if (IsAdjustHeightCamera && Camera != null && Object.Get<CutPerformance>() == null)
            height.Apply(Camera, Ball);
    }
}
