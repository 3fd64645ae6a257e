/*
 * Shows three buttons at a point on the screen and takes them away after a set time. ShowView
 * places the group and starts Appear, which plays the opening and then waits; HideView plays the
 * same movement backwards. Both go through Restart, so a new show or hide ends the animation or
 * wait that was still running. The owner handles the taps on the buttons.
 */
namespace QV.Practice;

/// <summary>Three buttons that pop up above a tapped character, and go again when none is used for a while.</summary>
public sealed class PracticeCharaBtnListView : SceneView
{
    const float DURATION_SHOW_ANIM_TIME = 0.5f;
    const float DURATION_HIDE_ANIM_TIME = 0.3f;
    static readonly Vector2 MoveEndPos = new(0, 40);
    static readonly Vector2 Size = new(624, 240);

    public readonly QVButton SelectPlayerBtn = Tile("SelectSet", "friends", Text("PRACTICE_CHARA_BUTTON_SET"));
    public readonly QVButton ChangePlayerClothesBtn = Tile("ChangeCostume", "team", Text("PRACTICE_CHARA_BUTTON_COSTUME"));
    public readonly QVButton ShowCharaInfoBtn = Tile("CharaInfo", "info", Text("PRACTICE_CHARA_BUTTON_INFO"));
    readonly CanvasGroup listViewRoot = new() { Alpha = 0, TakesHits = false };
    CancellationTokenSource? showing;

    public bool IsShow { get; private set; }

    /// <summary>True while the keyboard's mark is on one of the buttons.</summary>
    bool IsMarked => KeyMark.Instance.Target?.GetAbove<PracticeCharaBtnListView>() == this;

    protected override SceneObject Build()
    {
        var root = Group(
                "CharaButtons",
                SelectPlayerBtn.At(TopLeft, 0, 36, 198, 138),
                ChangePlayerClothesBtn.At(Top, 0, 0, 198, 138),
                ShowCharaInfoBtn.At(TopRight, 0, 36, 198, 138)
            )
            .At(Center, 0, 0, Size.X, Size.Y);
        // The pivot at the bottom centre makes the group grow upwards from the point when it is
        // scaled.
        root.Rect.Pivot = new(0.5f, 0);
        return root.With(listViewRoot);
    }

    /// <param name="screenPos">The buttons grow out of this point, as far as the screen has room for them.</param>
    public void ShowView(Vector2 screenPos)
    {
        var room = Object.Parent!;
        var at = Screen.ToLocal(screenPos, room);
        // The farthest the centre may go sideways with a margin of 24: a room 1920 wide gives
        // (1920 - 624) / 2 - 24 = 624. The room must be at least 672 wide, because Math.Clamp
        // throws when its lower bound is above the upper one.
        float side = (room.Rect.Width - Size.X) / 2 - 24;
        // The height limit leaves room for the group and its rise of 40: in a room 1080 high, y
        // stops at 540 - 240 - 170 = 130.
        Rect.AnchoredPosition = new(Math.Clamp(at.X, -side, side), Math.Min(at.Y, room.Rect.Height / 2 - Size.Y - 170));
        Rect.LocalScale = Vector3.Zero;
        listViewRoot.Alpha = 0;
        Appear(Restart(isShown: true)).Forget();
    }

    public void HideView()
    {
        // A second call does nothing; it would otherwise move the group down by another 40.
        if (IsShow)
            Move(0, -MoveEndPos, DURATION_HIDE_ANIM_TIME).Play(Restart(isShown: false)).Forget();
    }

    CancellationToken Restart(bool isShown)
    {
        var token = Flows.Restart(ref showing, Lifetime);
        // Changes at once and not after the animation, so buttons that are fading out no longer
        // take taps.
        IsShow = listViewRoot.TakesHits = isShown;
        return token;
    }

    async Task Appear(CancellationToken token)
    {
        await Move(1, MoveEndPos, DURATION_SHOW_ANIM_TIME).Play(token);
        int waitTime = DatabaseManager.Instance.Setting("PRACTICE_CHARA_MENU_TIME", -1);
        // With a negative setting, which is also the default, or during the tutorial, the buttons
        // stay until HideView is called from outside.
        if (waitTime < 0 || PracticeTutorialController.Instance.IsTutorial)
            return;
        // While the keyboard's mark is on a button, another full waiting time begins.
        do
        {
            await Wait.RealSeconds(waitTime, token);
        } while (IsMarked);
        HideView();
    }

    Sequence Move(float to, Vector2 way, float seconds) =>
        Tween
            .Sequence()
            .Append(this.ScaleTo(to, seconds, Ease.OutCubic))
            .Join(this.MoveBy(way, seconds, Ease.OutCubic))
            .Join(listViewRoot.FadeTo(to, seconds, Ease.OutCubic));
}
