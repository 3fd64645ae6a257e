/*
 * Joins a skeleton figure with one person's data and steers how he stands, moves, holds things and
 * blinks. Initialize comes first, because the data properties throw until it has run. SetAnimation
 * starts a main motion on track 0 after ending the event subscriptions of the one before; its flip
 * events then reach Turn and SetSkeletonFlip, the one method that changes NowSkinDirection.
 * Blinking runs beside this as a loop on its own track, which skeleton events switch off and on.
 */
using R3;

namespace Performances;

/// <summary>The first letter is the side that the body faces, the second that of the head.</summary>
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

/// <summary>A small person of the practice screens: turns, poses by his personality, holds things and blinks.</summary>
public class Character : SkeletonViewBase
{
    const int Slots = 3,
        BlinkTrack = 1,
        SitTrack = 2;
    const float ClapDelay = .25f;

    readonly string[] itemSlots = ["", "", ""];
    CancellationTokenSource? blinking;
    CharacterSkeletonData? data;
    /// <summary>
    /// Starts as true though nothing blinks yet, so SetBlink has to clear it before the first
    /// SetBlinking(true) can take effect.
    /// </summary>
    bool isBlink = true;

    /// <summary>Ends with the current main motion.</summary>
    protected CompositeDisposable SkeletonEvents { get; private set; } = new();

    /// <summary>Sparks around him, and where his hands meet another's.</summary>
    public Action? GlowParticle { get; init; }
    public Action? ClapParticle { get; init; }

    /// <summary>Seconds between two blinks, and by how much they differ.</summary>
    public float BlinkMean { get; init; } = 3;
    public float BlinkMaximumDeviation { get; init; } = 1;

    protected CharacterSkeletonData Data => data ?? throw new InvalidOperationException($"{this} is nobody yet");
    public int CharaId => Data.CharaId;
    public int Personality => Data.Personality;
    public DominantType DominantHand => Data.DominantHand;
    public DominantType DominantFoot => Data.DominantFoot;
    public DanceLevel DanceLevel => Data.DanceLevel;

    public string GetId() => Data.Id;

    public SkinDirection NowSkinDirection { get; private set; } = SkinDirection.LL;

    public CurrentCharacterDirection GetCurrentCharacterDirection() =>
        NowSkinDirection is SkinDirection.RR or SkinDirection.RL ? CurrentCharacterDirection.Right : CurrentCharacterDirection.Left;

    bool FacesRight => GetCurrentCharacterDirection() == CurrentCharacterDirection.Right;

    public void Initialize(CharacterSkeletonData skeletonData, MenuName menu, AnimationName animation, SkinDirection direction, bool blinks)
    {
        data = skeletonData;
        // Raises the count of users, so the files are released only after both the owner's Unload
        // and the end of this Lifetime.
        skeletonData.KeepUntil(Lifetime);
        SetSkeletonDataAsset(skeletonData.SkeletonDataAsset, menu, animation);
        SetSkeletonFlip(direction);
        // What he holds lives in itemSlots and not in the figure, so it is shown again on whatever
        // skeleton was just set.
        for (int slot = 1; slot <= Slots; slot++)
            ShowItem(slot);
        if (blinks)
            SetBlink();
    }

    public void SetSkeletonFlip(SkinDirection direction)
    {
        // Checked before anything is written, so a bad value leaves the old direction and figure
        // as they were.
        if (!Enum.IsDefined(direction))
            throw new ArgumentOutOfRangeException(nameof(direction), direction, null);
        NowSkinDirection = direction;
        var figure = GetSkeletonAnimation();
        figure.IsFlipped = !FacesRight;
        figure.TurnsHead = direction is SkinDirection.LR or SkinDirection.RL;
    }

    // ---- things in hand

    public void AddItem(int itemSlotId, string itemFileName)
    {
        // Slots count from 1 to 3; any other number throws here. The name is kept even if no
        // picture is found for it, so IsHavingItem can be true while nothing is drawn.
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

    /// <summary>An empty slot belongs to the motions.</summary>
    void ShowItem(int slot)
    {
        string name = $"item_{slot:D2}";
        if (IsHavingItem(slot) && CharacterSkeletonDataFactory.GetItemSprite(itemSlots[slot - 1]) is { } sprite)
            GetSkeletonAnimation().Put(name, SkeletonPart.Of(sprite));
        else
            GetSkeletonAnimation().Hold(name, null);
    }

    // ---- motions

    protected void ClearEvents()
    {
        SkeletonEvents.Dispose();
        // A disposed CompositeDisposable disposes at once whatever is added to it, so the next
        // motion needs a fresh one.
        SkeletonEvents = new();
    }

    /// <summary>Starts a main motion, which may turn him.</summary>
    public void SetAnimation(MenuName menu, string animationName, bool loop)
    {
        ClearEvents();
        // Subscribes before the motion starts, so that a flip at its very beginning is not missed.
        // The new subscription also forgets the last event, so starting the same motion again can
        // turn him again.
        FollowFlips();
        SetSkeletonAnimation(0, menu, animationName, loop);
    }

    /// <summary>A loop that tells one turn turns him once, not in every pass.</summary>
    protected void FollowFlips() =>
        OnSkeletonFlipEvent()
            .DistinctUntilChanged(ReferenceEqualityComparer.Instance)
            .Subscribe(what => Turn(what.Text))
            .AddTo(SkeletonEvents);

    void Turn(string how)
    {
        // Each pair holds the result for a body that faces right, then left. From LL, "flipAll"
        // gives RR and "flipHead" gives LR; from RL, "default" keeps the body and straightens the
        // head to RR. Unknown words change nothing.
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
        // Goes by the motion's name alone, so the clap comes with every menu and track, also by
        // way of PoseAnimation.
        if (animationName == nameof(PoseType.Hightouch))
            PlayClapParticle();
        return GetSkeletonAnimation().Play(NameOf(menu, animationName), loop, trackIndex);
    }

    public void IdleAnimation(bool loop) => SetAnimation(MenuName.Common, nameof(AnimationName.Idle), loop);

    /// <summary>
    /// Most poses have a variant for each personality: Success with personality 2 plays
    /// "Success02". HandOnHip borrows "Success01" for everybody, and the three in the middle go by
    /// their bare names.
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
        // Picking is replaced by Appeal, which therefore comes up in 2 of 9 draws and the other
        // poses in 1 of 9.
        var pose = App.Current.Random.GetItems(Enum.GetValues<PoseType>(), 1)[0];
        PoseAnimation(pose == PoseType.Picking ? PoseType.Appeal : pose, loop);
    }

    /// <summary>
    /// Loops on its own track over the main motion and leaves SkeletonEvents alone; with a mix of 0
    /// there is no blending in.
    /// </summary>
    public virtual void FailSitPoseAnimation() =>
        GetSkeletonAnimation().Play(NameOf(MenuName.Pose, nameof(AnimationName.FailSit)), true, SitTrack, mix: 0);

    public float GetAnimationTime(MenuName menu, AnimationName animation, int loop) =>
        GetSkeletonAnimation().LengthOf(NameOf(menu, $"{animation}")) * loop;

    public void PlayGlowParticle() => GlowParticle?.Invoke();

    public void PlayClapParticle()
    {
        if (ClapParticle is { } clap)
            Run(async token =>
            {
                await Wait.Seconds(ClapDelay, token);
                clap();
            });
    }

    // ---- eyes

    public void SetBlink()
    {
        OnSkeletonEnableBlinkEvent().Subscribe(_ => SetBlinking(true)).RegisterTo(Lifetime);
        OnSkeletonDisableBlinkEvent().Subscribe(_ => SetBlinking(false)).RegisterTo(Lifetime);
        isBlink = false;
        SetBlinking(true);
    }

    void SetBlinking(bool blinks)
    {
        // Repeated events of one kind stop here, so a running loop is not started afresh with an
        // extra blink.
        if (isBlink == blinks)
            return;
        isBlink = blinks;
        blinking?.Cancel();
        if (!blinks)
            return;
        // Linked to Lifetime, so the loop ends with the figure even if no event switches it off.
        blinking = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        Blink(blinking.Token).Forget();
    }

    async Task Blink(CancellationToken token)
    {
        while (true)
        {
            SetAnimationWithTrackIndex(MenuName.Common, AnimationName.EyeBlink, BlinkTrack);
            // The random factor runs from -1 to just under 1, so the defaults wait from 2 to just
            // under 4 seconds; a draw of .75 gives 3.5. The loop has no exit of its own and ends
            // when the token cancels this wait.
            await Wait.Seconds(BlinkMean + (App.Current.Random.NextSingle() * 2 - 1) * BlinkMaximumDeviation, token);
        }
    }
}
