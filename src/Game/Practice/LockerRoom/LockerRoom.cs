/*
 * Holds the locker room's characters and moves them through their runs, wandering and poses. Load
 * must finish before anybody is put in, because the figures are placed on the ground it makes.
 * InitializeCharacter sets people far in front and RunAll brings them in together; when the run
 * completes, the action in arrive decides what each does next. Members wander by themselves,
 * calling back for poses and for the stops of the others, while the shared LockerRoomTouch handles
 * tapping and carrying. Listeners hear of a change after a line-up or a completed run.
 */
using QV.AssetBundle;
using R3;
using Tarnwick;

namespace Performances;

/// <summary>The room in which up to five characters run in, wander, pose, and can be tapped or carried. It reads no tables.</summary>
public sealed class LockerRoom : Component, IChangePlayer, IBusy, ILateFrame
{
    const int MostCharacters = 5;
    /// <summary>
    /// Slots lie at depth -10, so a run in starts at -50, the depth at which a run out ends. There
    /// LockerFloor gives a spot of 210 + 19240 / 13 = 1690, below the picture's height of 1080.
    /// </summary>
    const float StartBehind = 40;
    const float EnteredDepth = -4;
    const float LeftDepth = -50;
    const float FigureScale = 1.1f;

    /// <summary>The size of the room's picture on the canvas; a larger window magnifies it.</summary>
    static readonly Vector2 PictureSize = new(2200, 1080);

    readonly List<LockerRoomMember> members = [];
    readonly LockerRoomTouch touch = new();
    readonly Subject<Unit> characterChangedSubject = new();
    TrainingGround? ground;
    Tween? sequence;

    /// <summary>What everybody does after the last run. Those who have left the room do not wander back into it.</summary>
    Action<LockerRoomMember> arrive = TestFreeAction;

    /// <summary>Ends when the room's pictures are there; people can come in from then on.</summary>
    public Task Loading { get; private set; } = Task.CompletedTask;
    /// <summary>
    /// A load that fails or is cancelled also counts as completed, so the room does not stay busy
    /// then.
    /// </summary>
    bool IBusy.IsBusy => !Loading.IsCompleted;
    public bool IsRun { get; private set; }

    /// <summary>Off, the characters stand and idle.</summary>
    public bool IsFreeAction
    {
        get;
        set
        {
            // During a run only the value changes: the completion calls arrive for everybody, and
            // TestFreeAction reads the value then. Otherwise each member is restarted at once, to
            // begin or end his wandering.
            field = value;
            if (sequence is not { IsPlaying: true })
                members.ForEach(arrive);
        }
    } = true;
    public IReadOnlyList<Character> Characters => members.ConvertAll(static member => member.Character);
    public Observable<Unit> OnCharacterChangedAsObservable => characterChangedSubject;

    /// <summary>The root of the scene "SceneLockerRoom".</summary>
    public static SceneObject MakeScene() => Placement.Group("LockerRoom").With(new Canvas()).With(new LockerRoom());

    protected override void OnCreated() => (Loading = Load()).Forget();

    async Task Load()
    {
        // The bundle manager is read just below, so the wait for its initialisation has to come
        // first.
        await AssetManager.Instance.WaitForInitialize().WaitAsync(Lifetime);
        var assets = Object.Add(new SceneAssetManager());
        assets.Initialize(AssetManager.Instance.AssetBundleManager!);
        var place =
            await assets.LoadImmediatelyAsync<TrainingPlace>(AssetDataLoad.GetTrainingPlacePath("locker"), Lifetime)
            ?? throw new InvalidDataException("The locker room has no pictures");
        // The light is drawn behind the figures: in front of them it would be blended over the whole screen in every frame.
        PlaceLayer[] layers = [.. place.Content.Layers.Select(static layer => layer with { Depth = Math.Min(layer.Depth, 1) })];
        ground = new(place with { Content = place.Content with { Layers = layers } });
        Object.AddChild(ground.Open());
        touch.Ground = ground;
    }

    /// <summary>
    /// Keeps the picture covering the window by taking the larger of the two ratios, and never less
    /// than 1. A window of 2750 by 1080 gives 1.25 and 1, so the scale is 1.25; one of 1920 by 1080
    /// stays at 1. The scale is written only when it differs.
    /// </summary>
    public void LateFrame()
    {
        var share = Rect.Size / PictureSize;
        float scale = Math.Max(Math.Max(share.X, share.Y), 1);
        if (ground != null && ground.Rect.LocalScale.X != scale)
            ground.Rect.LocalScale = new(scale, scale, 1);
    }

    /// <summary>
    /// Only sets the flag; the run in itself is started by InitializeCharacter.
    /// </summary>
    public void Run() => IsRun = true;

    /// <summary>The point of the screen this high above a character's feet; a character is four units tall.</summary>
    public Vector2 ScreenPointOf(Character character, float height) => MemberOf(character)!.ScreenPoint(height);

    // ---- who is there

    public void InitializeCharacter(IReadOnlyList<CharacterSkeletonData> people)
    {
        // People after the fifth are ignored. The capped count also goes to Slot, so the line is
        // centred on those who do come: two stand at -1.6 and 1.6 across. Whoever is already in
        // the room stays; ReloadAllCharacters empties it first.
        int count = Math.Min(people.Count, MostCharacters);
        for (int i = 0; i < count; i++)
            InstantiateCharacter(people[i]).Position = LockerFloor.Slot(i, count) - new Vector2(0, StartBehind);
        EnterCharacterMotion();
    }

    /// <summary>An empty list changes nothing.</summary>
    public void ReloadAllCharacters(IReadOnlyList<CharacterSkeletonData> people)
    {
        if (people.Count == 0)
            return;
        DeleteAllCharacters();
        InitializeCharacter(people);
    }

    public void DeleteAllCharacters()
    {
        // Remove takes members out of the list, so the loop walks over a copy.
        foreach (var member in members.ToArray())
            Remove(member);
    }

    public void EnterCharacter(CharacterSkeletonData data)
    {
        // A full room ignores the newcomer, and no change is reported.
        if (members.Count >= MostCharacters)
            return;
        InstantiateCharacter(data);
        LineUp();
    }

    public void LeaveCharacter(CharacterSkeletonData data)
    {
        if (MemberOf(data) is not { } member)
            return;
        Remove(member);
        LineUp();
    }

    /// <summary>
    /// Needs the ground, so Loading must have ended. The figure starts at the floor's point (0, 0)
    /// only for the moment: the caller has to set Position, directly or through LineUp.
    /// </summary>
    LockerRoomMember InstantiateCharacter(CharacterSkeletonData data)
    {
        var character = Make("Figure", new Character());
        var body = Placement.Group(data.Id, character.At(Edge.Bottom, 0, 0, 1, 1)).At(Edge.Center, 0, 0, 240, 460).With(new HitArea());
        // The pivot is at the feet, so the scale enlarges the figure upwards and leaves the feet
        // on their spot.
        body.Rect.Pivot = new(0.5f, 0);
        body.Rect.LocalScale = new(FigureScale, FigureScale, 1);
        var standing = ground!.Put(body, LockerFloor.SpotOf(Vector2.Zero));
        character.Initialize(data, MenuName.Common, AnimationName.Idle, SkinDirection.LL, blinks: true);
        // The hit area on the body, which also carries the member with the pointer handlers, takes
        // the touches instead of the skeleton.
        character.GetSkeletonAnimation().TakesHits = false;
        var member = body.Add(new LockerRoomMember(this, touch, character, standing));
        members.Add(member);
        return member;
    }

    void Remove(LockerRoomMember member)
    {
        members.Remove(member);
        member.Object.Parent!.Destroy();
    }

    /// <summary>
    /// Moves everybody at once, without a run, since each slot depends on the number of people:
    /// three stand at -3.2, 0 and 3.2 across. Listeners are told after all have their places.
    /// </summary>
    void LineUp()
    {
        for (int i = 0; i < members.Count; i++)
            members[i].Position = LockerFloor.Slot(i, members.Count);
        characterChangedSubject.OnNext(Unit.Default);
    }

    /// <summary>Where the others stand or are running to.</summary>
    internal IReadOnlyList<Vector2> StopsBeside(LockerRoomMember member) =>
        [.. members.Where(other => other != member).Select(static other => other.Stop)];

    /// <summary>
    /// Null finds nobody, so callers may pass on a character that was not found.
    /// </summary>
    LockerRoomMember? MemberOf(Character? character) => members.Find(member => member.Character == character);

    /// <summary>
    /// Compares ids, not references; if two members share an id, the first to come in is found.
    /// </summary>
    LockerRoomMember? MemberOf(CharacterSkeletonData data) => members.Find(member => member.Character.GetId() == data.Id);

    // ---- motions

    public void EnterCharacterMotion() => RunAll(EnteredDepth, TestFreeAction);

    public void LeaveCharacterMotion() => RunAll(LeftDepth, static member => member.Character.IdleAnimation(loop: true));

    static void TestFreeAction(LockerRoomMember member) => member.TestFreeAction(beforeIdle: true);

    /// <summary>
    /// Sends everybody to one depth, each keeping his place across. The previous run is killed
    /// first, so that two runs do not move the same member, and touch lets go, so that a finger
    /// still down cannot carry a runner.
    /// </summary>
    void RunAll(float depth, Action<LockerRoomMember> whenArrived)
    {
        arrive = whenArrived;
        sequence?.Kill();
        touch.Forget();
        var all = Tween.Sequence();
        foreach (var member in members)
        {
            // Has to come before RunTo: it clears the goal that RunTo sets and that StopsBeside
            // reads through Stop.
            member.KillFreeActionAndMove();
            // All moves are inserted at time 0 and last equally long, so everybody arrives
            // together whatever the distance.
            all.Insert(0, member.RunTo(member.Position with { Y = depth }, Ease.Linear));
        }
        sequence = all.OnComplete(() =>
            {
                members.ForEach(arrive);
                characterChangedSubject.OnNext(Unit.Default);
            })
            .Start();
    }

    public void PoseAnimation(CharacterSkeletonData data, PoseType pose, bool loop, bool toIdle) =>
        PoseAnimation(MemberOf(data)?.Character, pose, loop, toIdle);

    /// <summary>
    /// An unknown character is passed over. The return to idle is for poses that end, so a looping
    /// pose ignores toIdle; it is requested after the pose has begun, because it waits for the next
    /// completion.
    /// </summary>
    public void PoseAnimation(Character? character, PoseType pose, bool loop, bool toIdle)
    {
        character?.PoseAnimation(pose, loop);
        if (toIdle && !loop)
            MemberOf(character)?.IdleAfterPose();
    }

    public void PoseAnimation(PoseType pose, bool loop) => members.ForEach(member => member.Character.PoseAnimation(pose, loop));

    public void RandomPoseAnimation(Character? character, bool loop, bool toIdle)
    {
        character?.RandomPoseAnimation(loop);
        if (toIdle && !loop)
            MemberOf(character)?.IdleAfterPose();
    }

    /// <summary>
    /// Turns a character who faces left to the right, and in any other case to the left.
    /// </summary>
    public void FlipCharacter(Character character) =>
        MemberOf(character)?.Face(isRight: character.GetCurrentCharacterDirection() == CurrentCharacterDirection.Left);

    public void RandomPoseAnimation(bool loop) => members.ForEach(member => member.Character.RandomPoseAnimation(loop));

    // ---- touches

    /// <inheritdoc cref="LockerRoomTouch.IsOn"/>
    public bool IsUpdateDragDetect
    {
        get => touch.IsOn;
        set => touch.IsOn = value;
    }

    /// <inheritdoc cref="LockerRoomTouch.CanCarry"/>
    public bool IsPickingMoved
    {
        get => touch.CanCarry;
        set => touch.CanCarry = value;
    }

    public Observable<(int CharaId, Vector2 ScreenPoint)> OnSelectCharacterAsObservable => touch.Selected;
    public Observable<Unit> OnUnSelectCharacterAsObservable => touch.Unselected;
    public Observable<Unit> OnStartPickingState => touch.PickedUp;

    /// <inheritdoc cref="LockerRoomTouch.Touchable"/>
    public void AddDragDetectCharaId(int charaId) => touch.Touchable.Add(charaId);

    /// <summary>
    /// An empty list lets every character be touched again; it does not lock the room.
    /// </summary>
    public void ClearDragDetectCharaIdList() => touch.Touchable.Clear();

    public bool IsDragDetectByCharaId(int charaId) => touch.CanTouch(charaId);

    protected override void OnDestroyed() => sequence?.Kill();
}
