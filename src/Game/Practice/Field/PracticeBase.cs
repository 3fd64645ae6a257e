using QV.Sound;
using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Performances.Drills;

/// <summary>
/// The frame of every drill. A drill says where it takes place (<see cref="Lay"/>), what stands there (<see cref="DrillField.Furnish"/>) and
/// what happens (<see cref="PlayPracticeAnimation"/>); the frame brings players, ball, camera, sound and result. See docs/drills.md.
/// </summary>
public abstract class PracticeBase : DrillSteps, IPractice
{
    /// <summary>A drill that has not ended after this many seconds is ended, so that the course goes on.</summary>
    public const float TimeLimit = 40;

    /// <summary>The camera sees this far to each side.</summary>
    const float HalfView = 10.4f;

    /// <summary>A figure with its sign needs this much room beside its middle.</summary>
    const float HalfFigure = 2.1f;

    const float ResultTime = .8f;
    const float ResultZoom = 1.2f;

    readonly Subject<Unit> completeSubject = new();
    bool isRun;
    bool isComplete;

    public ResultType ResultType { get; private set; }
    public bool IsSuccess => ResultType != ResultType.Fail;

    public Observable<Unit> OnCompletedAsObservable => completeSubject;
    public Observable<int> OnClearItemAsObservable => ClearItems.OnClearItemAsObservable;

    protected abstract FieldLayout Lay();

    /// <summary>The players have come and wait for the start.</summary>
    protected virtual void Prepare() { }

    /// <summary>The drill itself. When the task ends, the result follows.</summary>
    protected abstract Task PlayPracticeAnimation();

    internal FieldLayout Choose(int playerCount)
    {
        PlayerCount = playerCount;
        return Layout = Lay();
    }

    public void Initialize(
        IReadOnlyList<CharacterSkeletonData> characterSkeletonDataList,
        IReadOnlyList<ResultType>? characterMotivationList,
        int itemNum,
        ISoundPlayer soundPlayer
    )
    {
        Sound.SoundPlayer = soundPlayer;
        var people = characterSkeletonDataList;
        Player[] players =
        [
            .. Enumerable
                .Range(0, Level)
                .Select(slot => InstantiatePlayer(people[slot < people.Count ? slot : 0], slot, slot >= people.Count)),
        ];
        Players = players;
        Cast = players;
        if (characterMotivationList != null)
            ResultSigns.InitializeResult(characterMotivationList, players[..Math.Min(people.Count, players.Length)]);
        ClearItems.Initialize(itemNum, Layout.StartPositionX);
        Sound.LoadVoices(people.Select(static data => data.CharaId));
        Prepare();
    }

    Player InstantiatePlayer(CharacterSkeletonData data, int slot, bool isDouble)
    {
        var player = Kit.Make($"{data.CharaId}", new Player());
        Ground.Put(player, Ground.SpotOf(Layout.StartOf(slot, Level)));
        var direction = Layout.FacingLeft.Contains(slot) ? SkinDirection.LL : SkinDirection.RR;
        player.Initialize(data, MenuName.Common, AnimationName.IdleTrap, direction, blinks: true);
        var figure = player.GetSkeletonAnimation();
        figure.Source = figure.Source with { Skin = WithItems(figure.Source.Skin) };
        figure.Color = Ground.Light;
        figure.TakesHits = false;
        if (isDouble)
            player.AddItem(3, "item.bib");
        // Different speeds, so that the players do not breathe in step.
        figure.Playing()!.Speed = 1 + slot * .07f;
        player.SetBallActive(false);
        player.SetRayCollider(true);
        player.Object.Add(new EmoticonPerformer(player));
        On(player.OnSkeletonSoundEvent(), what => PlaySound(what.Text));
        On(
            player
                .OnSkeletonVoiceEvent()
                .Select(static what => what.Text)
                .Where(_ => !Sound.IsSpeaking(player.CharaId))
                .DistinctUntilChanged(),
            key => Sound.PlayVoice(player.CharaId, key)
        );
        On(player.OnSkeletonVisibleItemEvent(), item => player.AddItem(item.ItemSlot, item.AnimationFileName));
        On(player.OnSkeletonHiddenItemEvent(), item => player.RemoveItem(item.ItemSlot));
        return player;
    }

    public void Run(StartType startType, ResultType resultType)
    {
        if (isRun)
            return;
        isRun = true;
        ResultType = resultType;
        var main = Players[MainSlot(startType, PlayerCount)];
        Cast = [main, .. Players.Where(player => player != main)];
        ClearItems.DisableOperation();
        foreach (var player in Players)
        {
            player.SetRayCollider(false);
            CommonIdleTrap(player);
        }
        ResultSigns.DisableMotivation();
        Perform().Forget();
        After(TimeLimit, Abort);
    }

    static int MainSlot(StartType startType, int count) =>
        startType switch
        {
            StartType.Left => 0,
            StartType.Right => count - 1,
            _ => (count - 1) / 2,
        };

    async Task Perform()
    {
        try
        {
            await Sound.MusicReady();
            await PlayPracticeAnimation();
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Report(fault);
        }
        Complete();
    }

    void Abort()
    {
        if (!isComplete)
            App.Current.Log.WarnOnce($"The drill {GetType().Name} did not end by itself");
        Complete();
    }

    void Complete()
    {
        if (isComplete || !IsRunning)
            return;
        isComplete = true;
        Sound.End();
        completeSubject.OnNext(Unit.Default);
        if (IsRunning)
            Result().Forget();
    }

    // ---- poses and the result

    /// <summary>True from the start of the result until <see cref="ResultEnd"/>.</summary>
    public bool IsShowResultAnimation { get; private set; }

    /// <summary>What the camera looks at in the result.</summary>
    protected virtual float ResultPositionX => Layout.ResultPositionX ?? MiddleOfPlayers();

    public void ResultEnd() => IsShowResultAnimation = false;

    public void ChangeMotivation(IReadOnlyList<ResultType> motivationResultTypes) => ResultSigns.ChangeMotivation(motivationResultTypes);

    public void CommonAnimation(AnimationName animationName, bool loop) =>
        Players.Foreach(player => player.SetAnimation(MenuName.Common, $"{animationName}", loop));

    public void IdleAnimation() => Players.Foreach(CommonIdleTrap);

    public void PoseAnimation(PoseType poseType) => Players.Foreach(player => Pose(player, poseType));

    public void PoseAnimation(int position, PoseType poseType) => Pose(Players.ElementAtOrDefault(position), poseType);

    public void PoseAnimation(CharacterSkeletonData characterSkeletonData, PoseType poseType) =>
        Pose(PlayerOf(characterSkeletonData), poseType);

    public void RandomPoseAnimation(bool loop) => Players.Foreach(player => player.RandomPoseAnimation(loop));

    public void PlayGlowParticle(CharacterSkeletonData characterSkeletonData)
    {
        if (PlayerOf(characterSkeletonData) is not { } player)
            return;
        player.PlayGlowParticle();
        ResultSigns.PlayIconParticle(SlotOf(player));
    }

    public void PlayIconParticle() => ResultSigns.PlayIconParticle();

    Player? PlayerOf(CharacterSkeletonData data) => Players.FirstOrDefault(player => player.GetCharacter(data) != null);

    /// <summary>A pose that another motion has replaced does not lead to the idle.</summary>
    void Pose(Player? player, PoseType poseType)
    {
        if (player == null)
            return;
        player.PoseAnimation(poseType, loop: false);
        var pose = player.GetSkeletonAnimation().Playing();
        On(player.OnSkeletonComplete(0).Take(1).Where(entry => entry == pose), () => CommonIdleTrap(player));
    }

    /// <summary>Announces a great result before it is seen.</summary>
    protected void SetSuccessConfirm()
    {
        if (ResultType == ResultType.GreatSuccess)
            SuccessConfirm.RunGreatSuccess();
        else if (ResultType == ResultType.SuperGreatSuccess)
            SuccessConfirm.RunSuperGreatSuccess();
    }

    async Task Result()
    {
        IsShowResultAnimation = true;
        SuccessConfirm.Stop();
        Sound.PlayResultVoice(Main.CharaId, ResultType);
        ResultSigns.Result(ResultType, Sound.SoundPlayer);
        Camera.PanTo(ResultPositionX, ResultTime, Ease.OutExpo);
        Camera.ZoomTo(ZoomOfResult(), ResultTime, Ease.OutExpo);
        // The idle motion that plays before the pose smiles, which does not suit a failure.
        Main.GetSkeletonAnimation().HoldFace(IsSuccess ? null : "sad");
        await Pause(ResultTime);
        foreach (var player in Players)
        {
            // The pose would take a ball at his feet away with it.
            if (player.HasBall)
                AddBall().Drop(player.BallPoint);
            if (!IsSuccess && Layout.IsSitting && player == Main)
                player.FailSitPoseAnimation();
            else
                Pose(
                    player,
                    ResultType switch
                    {
                        ResultType.Fail => PoseType.Fail,
                        ResultType.Success => PoseType.Success,
                        _ => PoseType.GreatSuccess,
                    }
                );
        }
    }

    /// <summary>The camera comes closer as long as nobody leaves the picture.</summary>
    float ZoomOfResult()
    {
        float farthest = Players.Max(player => MathF.Abs(player.Position.X - ResultPositionX)) + HalfFigure;
        return Math.Clamp(HalfView / farthest, Layout.Zoom, Layout.Zoom * ResultZoom);
    }

    /// <summary>Between the outermost players, but never far from the main one.</summary>
    float MiddleOfPlayers()
    {
        const float farthest = 5;
        float middle = (Players.Min(static player => player.Position.X) + Players.Max(static player => player.Position.X)) / 2;
        return Math.Clamp(middle, Main.Position.X - farthest, Main.Position.X + farthest);
    }

    public void SetOrderInLayerOfAllCharacters(int orderInLayer) => Players.Foreach(player => player.SetOrderInLayer(orderInLayer));

    // ---- the pointer

    /// <summary>Where the characters' chests are on the screen.</summary>
    public IEnumerable<Vector2> PlayerPoints
    {
        get
        {
            foreach (var player in Players)
                yield return Camera.ToScreen(player.Position + new Vector3(0, 1.6f, 0));
        }
    }

    /// <summary>The character under the pointer, or 0. Nobody can be picked once the drill runs.</summary>
    public int GetRayCastCharacterId() =>
        Players.Where(static player => player.IsUnder(App.Current.Input.Position)).MinBy(static player => player.Position.Z)?.CharaId ?? 0;

    /// <summary>
    /// The side of the character under the pointer; null when nobody is there. Rows need not be centred, so
    /// <paramref name="aimed"/> only chooses among figures that overlap, and for a double, who has no side of his own.
    /// </summary>
    public StartType? SideUnderPointer(StartType aimed)
    {
        StartType[] sides = [aimed, StartType.Left, StartType.Right, StartType.Center];
        return sides
                .Where(side => Players[MainSlot(side, PlayerCount)].IsUnder(App.Current.Input.Position))
                .Cast<StartType?>()
                .FirstOrDefault()
            ?? (GetRayCastCharacterId() > 0 ? aimed : null);
    }

    /// <inheritdoc cref="DrillSound.PlaySound"/>
    public void PlaySound(string queueName) => Sound.PlaySound(queueName);

    /// <inheritdoc cref="DrillSound.PrepareMusic"/>
    protected void PrepareMusic(string sheet) => Sound.PrepareMusic(sheet);

    /// <inheritdoc cref="DrillSound.PlayMusic"/>
    protected void PlayMusic(string sheet, float delay = 0) => Sound.PlayMusic(sheet, delay);
}
