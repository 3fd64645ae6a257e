using QV.Sound;
using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Performances.Drills;

/// <summary>
/// The frame of every drill. A drill says where it takes place (<see cref="Lay"/>), what stands there (<see cref="Furnish"/>) and
/// what happens (<see cref="PlayPracticeAnimation"/>); the frame brings players, ball, camera, sound and result. See docs/drills.md.
/// </summary>
public abstract partial class PracticeBase : PerformerBase, IPractice
{
    /// <summary>A drill that has not ended after this many seconds is ended, so that the course goes on.</summary>
    public const float TimeLimit = 40;

    readonly Subject<Unit> completeSubject = new();
    Player[] players = [];
    bool isRun;
    bool isComplete;

    /// <summary>How many characters have joined.</summary>
    public int PlayerCount { get; private set; }

    /// <summary>From left to right, as they wait for the start.</summary>
    public IReadOnlyList<Player> Players => players;

    /// <summary>The main player first, then the others from left to right. Known from the start of the run.</summary>
    public IReadOnlyList<Player> Cast { get; private set; } = [];
    public Player Main => Cast[0];
    protected Player Sub1 => Cast[1];
    protected Player Sub2 => Cast[2];

    /// <summary>How many players the drill shows. Not to be read in <see cref="Lay"/>, which has <see cref="PlayerCount"/>.</summary>
    protected int Level => Math.Max(PlayerCount, Layout.FewestPlayers);
    protected FieldLayout Layout { get; private set; } = null!;
    public ResultType ResultType { get; private set; }
    public bool IsSuccess => ResultType != ResultType.Fail;
    protected DrillSound Sound { get; } = new();

    public Observable<Unit> OnCompletedAsObservable => completeSubject;
    public Observable<int> OnClearItemAsObservable => ClearItems.OnClearItemAsObservable;

    protected abstract FieldLayout Lay();

    /// <summary>Puts up the props. There are no players yet, and a backdrop never gets any.</summary>
    protected virtual void Furnish() { }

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
        players =
        [
            .. Enumerable
                .Range(0, Level)
                .Select(slot => InstantiatePlayer(people[slot < people.Count ? slot : 0], slot, slot >= people.Count)),
        ];
        Cast = players;
        if (characterMotivationList != null)
            result.InitializeResult(characterMotivationList, players[..Math.Min(people.Count, players.Length)]);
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
        figure.Source = figure.Source with { Skin = new(common.Items, own.Items) { Below = figure.Source.Skin } };
        figure.Color = Ground.Light;
        figure.TakesHits = false;
        if (isDouble)
            player.AddItem(3, "item.bib");
        // A row that breathes in step looks like one machine.
        figure.Playing()!.Speed = 1 + slot * .07f;
        player.SetBallActive(false);
        player.SetRayCollider(true);
        player.Object.Add(new EmoticonPerformer(player));
        On(player.OnSkeletonSoundEvent(), what => PlaySound(what.Text));
        On(
            player.OnSkeletonVoiceEvent().Select(static what => what.Text).DistinctUntilChanged(),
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
        var main = players[MainSlot(startType, PlayerCount)];
        Cast = [main, .. players.Where(player => player != main)];
        ClearItems.DisableOperation();
        foreach (var player in players)
        {
            player.SetRayCollider(false);
            CommonIdleTrap(player);
        }
        result.DisableMotivation();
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

    /// <summary>The character under the pointer, or 0. Nobody can be picked once the drill runs.</summary>
    public int GetRayCastCharacterId() =>
        players.Where(static player => player.IsUnder(App.Current.Input.Position)).MinBy(static player => player.Position.Z)?.CharaId ?? 0;

    /// <summary>
    /// The side of the character under the pointer; null when nobody is there. Rows need not be centred, so
    /// <paramref name="aimed"/> only chooses among figures that overlap, and for a double, who has no side of his own.
    /// </summary>
    public StartType? SideUnderPointer(StartType aimed)
    {
        StartType[] sides = [aimed, StartType.Left, StartType.Right, StartType.Center];
        return sides
                .Where(side => players[MainSlot(side, PlayerCount)].IsUnder(App.Current.Input.Position))
                .Cast<StartType?>()
                .FirstOrDefault()
            ?? (GetRayCastCharacterId() > 0 ? aimed : null);
    }

    /// <inheritdoc cref="DrillSound.PlaySound"/>
    public void PlaySound(string queueName) => Sound.PlaySound(queueName);

    /// <inheritdoc cref="DrillSound.PlayMusic"/>
    protected void PlayMusic(string sheet, float delay = 0) => Sound.PlayMusic(sheet, delay);
}
