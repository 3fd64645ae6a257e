/*
 * Drives a small skeleton figure: its direction, main motions, held items and blinking. Initialize
 * has to come first, because it binds the character's data, starts the first motion and builds the
 * anchors. Main motions run on track 0 through SetAnimation, which renews the subscriptions in
 * SkeletonEvents so that flip events of the running motion can turn the figure. Blinking and the
 * failed sitting pose have tracks of their own and leave those subscriptions alone.
 * NowSkinDirection holds the current direction, from which the mirroring and head flags are set.
 */
using R3;

namespace Performances;

/// <summary>The first letter is the direction of the body, the second that of the head.</summary>
public enum SkinDirection
{
    RR,
    LL,
    LR,
    RL,
}

public enum CurrentCharacterDirection
{
    Left,
    Right,
}

public enum PoseType
{
    Appeal,
    AppealShy,
    Fail,
    Success,
    GreatSuccess,
    Handshake,
    Hightouch,
    HandOnHip,
    Picking,
}

/// <summary>A small figure on the practice screens. It turns, takes poses that suit its personality, holds things and blinks.</summary>
public partial class Character : SkeletonViewBase
{
    const int Slots = 3;
    const int BlinkTrack = 1;
    const int SitTrack = 2;
    const float RunTime = 1;

    /// <summary>
    /// Holds one file name for each slot, "" for an empty hand. Its length has to match Slots.
    /// </summary>
    readonly string[] itemSlots = ["", "", ""];
    CancellationTokenSource? blinking;
    CharacterSkeletonData? data;
    bool isBlink = true;

    /// <summary>Disposed when the main motion changes.</summary>
    protected CompositeDisposable SkeletonEvents { get; private set; } = new();

    /// <summary>The mean time between two blinks in seconds.</summary>
    public float BlinkMean { get; init; } = 3;
    public float BlinkMaximumDeviation { get; init; } = 1;

    /// <summary>
    /// Throws until Initialize has run, and so do the properties below that read from it.
    /// </summary>
    protected CharacterSkeletonData Data => data ?? throw new InvalidOperationException($"{this} is nobody yet");
    public int CharaId => Data.CharaId;
    public int Personality => Data.Personality;
    public DominantType DominantHand => Data.DominantHand;
    public DominantType DominantFoot => Data.DominantFoot;
    public DanceLevel DanceLevel => Data.DanceLevel;

    public string GetId() => Data.Id;

    /// <summary>This character if it shows that data, else null.</summary>
    public Character? GetCharacter(CharacterSkeletonData skeletonData) => skeletonData.Id == Data.Id ? this : null;

    public SkinDirection NowSkinDirection { get; private set; } = SkinDirection.LL;

    /// <summary>
    /// Only the body counts: RL is Right and LR is Left, wherever the head looks.
    /// </summary>
    public CurrentCharacterDirection GetCurrentCharacterDirection() =>
        NowSkinDirection is SkinDirection.RR or SkinDirection.RL ? CurrentCharacterDirection.Right : CurrentCharacterDirection.Left;

    protected bool FacesRight => GetCurrentCharacterDirection() == CurrentCharacterDirection.Right;

    public void Initialize(CharacterSkeletonData skeletonData, MenuName menu, AnimationName animation, SkinDirection direction, bool blinks)
    {
        data = skeletonData;
        // Counts this figure as a user of the files until its Lifetime ends, so they stay loaded
        // even if the owner unloads them first.
        skeletonData.KeepUntil(Lifetime);
        SetSkeletonDataAsset(skeletonData.SkeletonDataAsset, menu, animation);
        SetSkeletonFlip(direction);
        AddAnchors();
        // The file names outlast a new Initialize, so items already held are put on the figure
        // again.
        for (int slot = 1; slot <= Slots; slot++)
            ShowItem(slot);
        if (blinks)
            SetBlink();
    }

    public void SetSkeletonFlip(SkinDirection direction)
    {
        // Checked before anything is stored, so a bad value leaves the direction as it was.
        if (!Enum.IsDefined(direction))
            throw new ArgumentOutOfRangeException(nameof(direction), direction, null);
        NowSkinDirection = direction;
        var figure = GetSkeletonAnimation();
        // The figure is mirrored for both left directions. LR, for example, gives IsFlipped and
        // TurnsHead both true: the body looks left, the head right.
        figure.IsFlipped = !FacesRight;
        figure.TurnsHead = direction is SkinDirection.LR or SkinDirection.RL;
        figure.SwapsSides = false;
    }

    /// <summary>Shows the pictures of one direction. The mirroring does not change.</summary>
    public void SetSkeletonSkin(SkinDirection skinDirection)
    {
        if (skinDirection is not (SkinDirection.RR or SkinDirection.LL))
            throw new ArgumentOutOfRangeException(nameof(skinDirection), skinDirection, null);
        NowSkinDirection = skinDirection;
        var figure = GetSkeletonAnimation();
        figure.TurnsHead = false;
        // Sides are swapped when the mirroring does not match the wanted direction. A figure
        // mirrored to the left that is given RR has IsFlipped and FacesRight both true, so it
        // swaps. FacesRight reads NowSkinDirection, which therefore has to be set before.
        figure.SwapsSides = figure.IsFlipped == FacesRight;
    }

    // ---- things in hand

    public void AddItem(int itemSlotId, string itemFileName)
    {
        // Slot ids run from 1 to 3, array indexes from 0 to 2; another id throws.
        itemSlots[itemSlotId - 1] = itemFileName;
        ShowItem(itemSlotId);
    }

    public void RemoveItem(int itemSlotId) => AddItem(itemSlotId, "");

    public void RemoveAllItems()
    {
        for (int slot = 1; slot <= Slots; slot++)
            RemoveItem(slot);
    }

    public bool IsHavingItem(int itemSlotId) => itemSlots[itemSlotId - 1] != "";

    /// <summary>Shows the item of a slot: a cached picture or a part of the figure's skin. An empty slot is left to the motions.</summary>
    void ShowItem(int slot)
    {
        string name = $"item_{slot:D2}";
        var figure = GetSkeletonAnimation();
        if (!IsHavingItem(slot))
            figure.Hold(name, null);
        else if (CharacterSkeletonDataFactory.GetItemSprite(itemSlots[slot - 1]) is { } sprite)
            figure.Put(name, SkeletonPart.Of(sprite));
        else
            figure.Hold(name, itemSlots[slot - 1]);
    }

    // ---- motions

    protected void ClearEvents()
    {
        // A disposed CompositeDisposable disposes whatever is added to it at once, so the next
        // motion needs a new one.
        SkeletonEvents.Dispose();
        SkeletonEvents = new();
    }

    /// <summary>Starts a main motion, which may turn the character round.</summary>
    public void SetAnimation(MenuName menu, string animationName, bool loop)
    {
        // The old subscriptions end first, and the new one is in place before the motion starts,
        // so an early flip event is heard. The fresh subscription also forgets the last event, so
        // a restarted motion can turn the character again.
        ClearEvents();
        FollowFlips();
        SetSkeletonAnimation(0, menu, animationName, loop);
    }

    /// <summary>Turns the character when the motion says so. A loop that says so once turns him once, not in every pass.</summary>
    protected void FollowFlips() =>
        OnSkeletonFlipEvent()
            .DistinctUntilChanged(ReferenceEqualityComparer.Instance)
            .Subscribe(what => Turn(what.Text))
            .AddTo(SkeletonEvents);

    void Turn(string how)
    {
        // Each pair holds the result for a body that now faces right and for one that faces left.
        // From LL, "flipAll" gives RR, and "flipHead" gives LR, which keeps the body and turns the
        // head. An unknown text keeps the direction.
        var (right, left) = how switch
        {
            "default" => (SkinDirection.RR, SkinDirection.LL),
            "flipAll" => (SkinDirection.LL, SkinDirection.RR),
            "flipHead" => (SkinDirection.RL, SkinDirection.LR),
            _ => (NowSkinDirection, NowSkinDirection),
        };
        SetSkeletonFlip(FacesRight ? right : left);
    }

    public SkeletonEntry SetSkeletonAnimation(int trackIndex, MenuName menu, string animationName, bool loop)
    {
        // The clap belongs to the motion's name, so PoseAnimation gets it too, while
        // SetAnimationTrack plays without it.
        if (animationName == nameof(PoseType.Hightouch))
            PlayClapParticle();
        return GetSkeletonAnimation().Play(NameOf(menu, animationName), loop, trackIndex);
    }

    /// <summary>Starts a motion on any track without a cross-fade.</summary>
    public void SetAnimationTrack(MenuName menu, string animationName, int trackId, bool loop) =>
        GetSkeletonAnimation().Play(NameOf(menu, animationName), loop, trackId, mix: 0);

    /// <summary>The motion to another depth of the ground, towards or away from the viewer. The tween is not started.</summary>
    public Tween RunMotion(float endValue)
    {
        // The run loop starts at once and goes on after the tween has ended, until another main
        // motion replaces it. The way takes RunTime, one second, whatever its distance.
        SetAnimation(MenuName.Common, nameof(AnimationName.Run), loop: true);
        var stand = Standing;
        return Tweens.To(() => stand.Position.Z, z => stand.Position = stand.Position with { Z = z }, endValue, RunTime, Ease.Linear, this);
    }

    public void IdleAnimation(bool loop) => SetAnimation(MenuName.Common, nameof(AnimationName.Idle), loop);

    /// <summary>
    /// Some poses exist once for all, the others once per personality: Appeal with personality 3
    /// plays "Appeal03", Handshake plays "Handshake".
    /// </summary>
    public virtual void PoseAnimation(PoseType poseType, bool loop) =>
        SetAnimation(
            MenuName.Pose,
            poseType switch
            {
                PoseType.HandOnHip => "Success01",
                PoseType.Handshake or PoseType.Hightouch or PoseType.Picking => $"{poseType}",
                _ when Enum.IsDefined(poseType) => $"{poseType}{Personality:D2}",
                _ => throw new ArgumentOutOfRangeException(nameof(poseType), poseType, null),
            },
            loop
        );

    public void RandomPoseAnimation(bool loop)
    {
        var pose = App.Current.Random.GetItems(Enum.GetValues<PoseType>(), 1)[0];
        // Picking is replaced by Appeal, which therefore comes up for two of the nine values.
        PoseAnimation(pose == PoseType.Picking ? PoseType.Appeal : pose, loop);
    }

    public virtual void FailSitPoseAnimation() => SetAnimationTrack(MenuName.Pose, nameof(AnimationName.FailSit), SitTrack, loop: true);

    public float GetAnimationTime(MenuName menu, AnimationName animation, int loop) =>
        GetSkeletonAnimation().LengthOf(NameOf(menu, $"{animation}")) * loop;

    // ---- eyes

    public void SetBlink()
    {
        // Bound to Lifetime and not to SkeletonEvents, because blinking has to outlast a change of
        // the main motion.
        OnSkeletonEnableBlinkEvent().Subscribe(_ => SetBlinking(true)).RegisterTo(Lifetime);
        OnSkeletonDisableBlinkEvent().Subscribe(_ => SetBlinking(false)).RegisterTo(Lifetime);
        // The field starts as true though no loop is running, and SetBlinking ignores an unchanged
        // value. Without this reset the first blink loop would not start.
        isBlink = false;
        SetBlinking(true);
    }

    void SetBlinking(bool blinks)
    {
        // A repeated enable event must not restart the loop, which would blink at once.
        if (isBlink == blinks)
            return;
        isBlink = blinks;
        if (blinks)
            Blink(Flows.Restart(ref blinking, Lifetime)).Forget();
        else
            Flows.Stop(ref blinking);
    }

    async Task Blink(CancellationToken token)
    {
        // Has no exit of its own; cancelling the token ends it during the wait.
        while (true)
        {
            SetAnimationWithTrackIndex(MenuName.Common, AnimationName.EyeBlink, BlinkTrack);
            // The random factor lies between -1 and 1. With a mean of 3 and a deviation of 1, a
            // draw of 0.75 becomes 0.5 and waits 3.5 seconds; the range is 2 to 4.
            await Engine.Wait.Seconds(BlinkMean + (App.Current.Random.NextSingle() * 2 - 1) * BlinkMaximumDeviation, token);
        }
    }
}
