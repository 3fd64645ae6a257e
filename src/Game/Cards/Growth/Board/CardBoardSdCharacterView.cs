/*
 * Draws the small figure and moves it from panel to panel along a queued route. Move fills the
 * queue and starts AdvanceRoute, which updates StandPanel step by step and sets isMoving for the
 * length of the run. Meanwhile the loop behind PlayAppealPose plays a pose at random intervals and
 * checks isMoving, so as not to replace the running animation. The line car methods switch
 * isLineCarMode, which decides which animation a run uses and how it ends. Preload must supply the
 * skeleton before Initialize, which already starts the idle animation.
 */
using Performances;
using QV.Sound;
using R3;
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard;

/// <summary>The small figure on the board. It runs over open panels, and pushes the line car to those that are released.</summary>
public sealed class CardBoardSdCharacterView : SceneView
{
    const float SdCharacterScale = 0.29f;
    const float ShortestAppealDelay = 3;
    const float LongestAppealDelay = 10;

    /// <summary>The figure stands at the left of its panel, so that its head lies between the signs of the panels above.</summary>
    static readonly Vector2 Foothold = new(-50, -14);

    readonly Character sdCharacter = Make("Figure", new Character());
    readonly Image lineCar = Image("LineCar", LineCar.Sprite);
    readonly ReactiveProperty<bool> isMoving = new();
    CardBoardSdCharacterEffect[] effects = [];
    SceneObject carRoot = null!;
    CancellationTokenSource? appealPose;
    Queue<CardBoardPanelView> moveRoute = [];
    float moveDuration;
    bool isLineCarMode;
    int schoolId;
    int useEffectIndex;

    /// <summary>The panel on which the figure stands, or to which it runs.</summary>
    public CardBoardPanelView StandPanel { get; private set; } = null!;
    public ReadOnlyReactiveProperty<bool> IsMoving => isMoving;

    protected override SceneObject Build()
    {
        carRoot = Group("Car", lineCar.At(BottomLeft, 0, 0, LineCar.Size.X, LineCar.Size.Y));
        carRoot.IsActive = false;
        var body = Group(
            "Body",
            Image("Shadow", Parts.Dot, Tone.Ink.Fade(0.25f)).At(Center, 0, 0, 170, 170),
            carRoot,
            sdCharacter.At(Center, 0, 0, 1, 1)
        );
        // The shadow must stay the first child, since it is found by index. Its dot of 170 by 170
        // is flattened to a height of about 48, before the scale of the body applies.
        body.Children[0].Rect.LocalScale = new(1, 0.28f, 1);
        body.Rect.AnchoredPosition = Foothold;
        body.Rect.LocalScale = new(SdCharacterScale, SdCharacterScale, 1);
        // Without hits the figure does not catch taps meant for the panels beneath it.
        return Group("SdCharacter", body).At(BottomLeft, 0, 0, 1, 1).With(new CanvasGroup { TakesHits = false });
    }

    public async Task Preload(int characterId)
    {
        var data =
            await PracticeSkeletonDataManager.Instance.GetSkeletonDataByCahaId(characterId).WaitAsync(Lifetime)
            ?? throw new InvalidDataException($"Character {characterId} has no small figure");
        sdCharacter.Initialize(data, MenuName.Common, AnimationName.Idle, SkinDirection.RR, blinks: true);
    }

    public void Initialize(int school, CardBoardPanelView firstPanel, ISoundPlayer soundPlayer)
    {
        schoolId = school;
        StandPanel = firstPanel;
        Rect.AnchoredPosition = firstPanel.GetCenterLocalPosition();
        // The effects are siblings of the figure, so that they stay behind when it moves on.
        effects = [new(), new(), new()];
        foreach (var effect in effects)
        {
            // The figure must already have a parent here, so Initialize can run only once it is
            // part of the board.
            Object.Parent!.AddChild(effect.Open());
            effect.SetSound(soundPlayer);
        }
        PlayAppealPose();
    }

    public void PlayAppealPose() => Appeal(Flows.Restart(ref appealPose, Lifetime)).Forget();

    public void StopAppealPose() => Flows.Stop(ref appealPose);

    async Task Appeal(CancellationToken token)
    {
        // The loop has no exit of its own; it ends when the token cancels one of its waits.
        while (true)
        {
            if (!isMoving.Value)
                sdCharacter.IdleAnimation(loop: true);
            // A random value of 0 gives 3 seconds, 0.5 gives 6.5, and the longest wait stays just
            // under 10.
            await Wait.Seconds(float.Lerp(ShortestAppealDelay, LongestAppealDelay, App.Current.Random.NextSingle()), token);
            // This is checked again because a run may have begun during the wait.
            if (!isMoving.Value)
                await Pose(PoseType.Appeal, token);
        }
    }

    async Task Pose(PoseType pose, CancellationToken token)
    {
        bool isComplete = false;
        // The subscription comes before the animation starts, so its end cannot be missed, and it
        // is dropped when the wait ends or is cancelled.
        using var end = sdCharacter.OnSkeletonComplete(0).Subscribe(_ => isComplete = true);
        sdCharacter.PoseAnimation(pose, loop: false);
        await Wait.Until(() => isComplete, token);
    }

    /// <summary>A step that is under way is finished before the new route begins.</summary>
    /// <param name="duration">Seconds for each panel.</param>
    public void Move(IEnumerable<CardBoardPanelView> route, float duration)
    {
        // The queue is replaced, not extended. AdvanceRoute reads the field at each step, so a run
        // under way takes up the new route and no second run is started beside it.
        moveRoute = new(route);
        moveDuration = duration;
        // A run with the line car ends with the animation frozen at 0, so time must flow again
        // before the next one.
        sdCharacter.GetSkeletonAnimation().TimeScale = 1;
        if (!isMoving.Value && moveRoute.Count > 0)
            Run(AdvanceRoute);
    }

    async Task AdvanceRoute(CancellationToken token)
    {
        isMoving.Value = true;
        sdCharacter.SetAnimation(
            MenuName.Common,
            isLineCarMode ? nameof(AnimationName.LinecarLoop) : nameof(AnimationName.Run),
            loop: true
        );
        // From X 2 with a route over X 2, 2, 1 the figure turns left on the very first step. If no
        // panel in the queue differs in X, it keeps its direction.
        while (moveRoute.Count > 0)
        {
            // On a step up or down the figure already faces the way of its next step sideways.
            if (moveRoute.FirstOrDefault(panel => panel.PanelData.X != StandPanel.PanelData.X) is { } beside)
                Turn(isLeft: beside.PanelData.X < StandPanel.PanelData.X);
            // StandPanel changes before the movement, so a route worked out during a step begins
            // where that step will end.
            StandPanel = moveRoute.Dequeue();
            await this.MoveTo(StandPanel.GetCenterLocalPosition(), moveDuration, Ease.Linear).Play(token);
        }
        // With the car the figure stays frozen in its pushing pose, facing as it went; without it,
        // the figure turns to the right and idles.
        if (isLineCarMode)
            sdCharacter.GetSkeletonAnimation().TimeScale = 0;
        else
        {
            Turn(isLeft: false);
            sdCharacter.IdleAnimation(loop: true);
        }
        isMoving.Value = false;
    }

    void Turn(bool isLeft)
    {
        sdCharacter.SetSkeletonFlip(isLeft ? SkinDirection.LL : SkinDirection.RR);
        // The car is an image beside the skeleton and does not follow its flip, so it is mirrored
        // by its scale.
        carRoot.Rect.LocalScale = new(isLeft ? -1 : 1, 1, 1);
    }

    Task PlayOnce(AnimationName animation)
    {
        sdCharacter.SetAnimation(MenuName.Common, $"{animation}", loop: false);
        return Wait.Seconds(sdCharacter.GetAnimationTime(MenuName.Common, animation, 1), Lifetime);
    }

    public Task PlayAnimationLineCarPre()
    {
        // The mode is set before the animation is awaited, so a run started from now on already
        // pushes the car.
        isLineCarMode = true;
        carRoot.IsActive = true;
        lineCar.Alpha = 0;
        lineCar.FadeTo(1, 0.2f).Delay(0.1f).Start();
        return PlayOnce(AnimationName.LinecarPre);
    }

    public async Task PlayAnimationLineCarEnd()
    {
        isLineCarMode = false;
        sdCharacter.GetSkeletonAnimation().TimeScale = 1;
        lineCar.FadeTo(0, 0.3f).Start();
        await PlayOnce(AnimationName.LinecarEnd);
        // The car stays active until the closing animation is over, which leaves time for its fade
        // to be seen.
        carRoot.IsActive = false;
    }

    public async Task PlayAnimationSuccess(bool isGreat)
    {
        await Pose(isGreat ? PoseType.GreatSuccess : PoseType.Success, Lifetime);
        sdCharacter.IdleAnimation(loop: true);
    }

    public void PlayReleasePanelEffect(IconType iconType)
    {
        // The effects take turns as 0, 1, 2, 0, so a new release leaves the effects of the two
        // before it untouched.
        var effect = effects[useEffectIndex++ % effects.Length];
        effect.PlayTextEffect(Rect.AnchoredPosition, iconType);
        effect.PlayFootEffect(schoolId, Rect.AnchoredPosition);
    }
}
