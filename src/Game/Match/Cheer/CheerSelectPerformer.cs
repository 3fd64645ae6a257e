/*
 * Runs the choice of a member from the opening call to the confirmed answer. Initialize fills the
 * items, builds their skill offers and, outside the tutorial, starts the countdown;
 * ShowCheerSelect plays the opening and then sets isAnimationComplete, without which taps and
 * confirmations have no effect. A tap goes through Pick, which stores selectedIndex and enables
 * the start button; Confirm stops the countdown and hands the index to the caller. Items, offers
 * and callbacks share one index. The caller closes the panel with HideCheerSelect.
 */
using QV.Match.Skill;
using QV.Sound;
using static QV.Match.HudKit;

namespace QV.Match.CheerSelect;

/// <summary>Asks, under a countdown, which member to cheer for. It reports the answer and never closes by itself.</summary>
public sealed class CheerSelectPerformer() : ClipPerformer("CheerSelectPerformer", MatchLayers.CheerSelect)
{
    const string OpenState = "Open";
    const float ShowScoreAnimationTime = 0.5f;
    const float ShowCheerSelectAnimationTime = 0.9f;
    const int DefaultTimeLimit = 30;
    const int UrgentSeconds = 5;

    /// <summary>
    /// The names are those of the objects built in Stage. The slots start .07 apart and take .4
    /// each: Slot0 lands at 1.85, Slot4 at 2.13.
    /// </summary>
    static readonly KeyClip Opening = new(
        """
        Veil alpha 0 0 | .3 1
        Sheet scaleY .1 0 | .35 1 OutCubic | 1.35 1 | 1.55 0 InCubic
        Call x .15 -2500 | .45 -20 OutCubic | 1.3 20 | 1.55 2500 InCubic
        Call alpha .15 0 | .2 1 | 1.5 1 | 1.55 0
        Standing x 1.3 555 | 1.65 0 InOutCubic
        Standing y 1.3 -510 | 1.65 0 InOutCubic
        Standing scale .35 0 | .6 1.5 OutBack | 1.3 1.5 | 1.65 1 InOutCubic
        Question,Foot alpha 1.6 0 | 1.9 1
        Question x 1.6 -150 | 1.9 0 OutCubic
        Slot0 y 1.45 -1200 | 1.85 0 OutCubic
        Slot1 y 1.52 -1200 | 1.92 0 OutCubic
        Slot2 y 1.59 -1200 | 1.99 0 OutCubic
        Slot3 y 1.66 -1200 | 2.06 0 OutCubic
        Slot4 y 1.73 -1200 | 2.13 0 OutCubic | 2.4 0
        """
    );

    readonly CheerSelectItemView[] cheerSelectItems =
    [
        .. Enumerable.Range(0, QVConstants.Match.InGame.TEAM_MEMBER_MAX).Select(static i => new CheerSelectItemView($"Member{i}")),
    ];
    readonly QVButton cheerStartButton = Button("CheerStart", Text("MATCH_CHEER_START"), "music", Kind.Go);
    readonly QVButton skipButton = Button("Skip", Text("MATCH_HUD_SKIP"), "skip", Kind.Glass);
    readonly SpeedUpButtonController speedUpButton = new("Speed");
    readonly Label cheerSelectRemainTime = Line("Seconds", "", Face.Hero, Tone.Lemon, TextAlign.Center);
    readonly Label scoreText = Line("Score", "", Face.Count, Tone.Paper, TextAlign.Center);
    readonly Label remainTimeText = Line("Remain", "", Face.Number, Tone.Lemon, TextAlign.Center);
    readonly Label hint = Label("Hint", Text("MATCH_CHEER_SELECT_HINT"), Face.Body, Tone.Paper);
    readonly SkillShelf skillShelf = new(2, 2);
    /// <summary>
    /// Holds the offers in the order of the items, so that selectedIndex fits both; BeginCheerRate
    /// and the skill shelf rely on this.
    /// </summary>
    readonly List<CheerSelectSkill> cheerSelectSkillList = [];
    CancellationTokenSource? countdown;
    /// <summary>
    /// The gate for all input: true from the end of the opening until a confirmation or the closing
    /// of the panel.
    /// </summary>
    bool isAnimationComplete;
    /// <summary>
    /// Null until the first pick. Pick also reads this to tell the first choice in the tutorial
    /// from later ones.
    /// </summary>
    int? selectedIndex;

    public QVButton MenuButton { get; } = Button("Menu", Text("MATCH_HUD_MENU"), "menu", Kind.Glass);
    public bool MenuButtonUseable => MenuButton.CanReact;
    public bool IsShowCheerSelectView => IsShown;
    public int CheerButtonCount => cheerSelectItems.Length;

    /// <summary>The chosen member's starting gauge, where 1 is a full one.</summary>
    public float BeginCheerRate => selectedIndex is { } index ? cheerSelectSkillList[index].CheerGauge / 100f : 0;

    protected override bool TakesHits => true;
    protected override Phase[] Phases => [new(OpenState, Opening)];

    protected override SceneObject Stage()
    {
        // The opening keeps its pace when the game's time scale changes.
        Anim.IsRealTime = true;
        // Confirm plays a sound of its own, so the button's would come on top of it.
        cheerStartButton.ButtonSeType = QVConstants.App.Se.SystemSeType.None;
        // The buttons of the cheer's header lie above the panel and serve in place of its own.
        var ownButtons = Across(12, speedUpButton, skipButton, MenuButton).At(TopRight, 30, 24, 660, 72);
        ownButtons.IsActive = false;
        // The score moves from the middle of the call to the window's upper edge, so both keep their distance to it.
        var call = Group(
            "Announcement",
            Ribbon("Sheet", Tone.Deep.Fade(0.92f), 420, 45),
            Headline("Call", Text("MATCH_CHEER_TIME"), 144, Color.White, Gold).Shifted(0, 138),
            Ground("Standing", Parts.Toast, Color.White, scoreText.At(Left, 36, 0, 228, 102), remainTimeText.At(Right, 36, 0, 432, 60))
                .At(Center, -555, 456, 750, 102)
        );
        var members = Group(
            "Members",
            [
                Headline("Question", Text("MATCH_CHEER_SELECT_TITLE"), 60).Shifted(0, 348),
                .. cheerSelectItems.Select(static (item, i) => Group($"Slot{i}", item.At(Center))),
            ]
        );
        LineUp(cheerSelectItems.Length, 42);
        return Group(
            "Selection",
            Image("Veil", color: Tone.Ink.Fade(0.45f)).At(Fill),
            call.At(Top, 0, 0, 1920, 1080),
            members.At(Center, 0, 0, 1920, 1080),
            Foot(),
            ownButtons
        );
    }

    SceneObject Foot() =>
        Group(
                "Foot",
                Ribbon("Boards", Tone.Ink.Fade(0.8f), 186),
                hint.At(Left, 120, 0, 1020, 150),
                skillShelf.At(Left, 102, -4),
                Icon("Clock", "clock", Tone.Paper, Tone.Lemon).At(Right, 699, 0, 60, 60),
                cheerSelectRemainTime.At(Center, 342, 0, 156, 90),
                cheerStartButton.At(Right, 102, 0, 420, 114)
            )
            .At(Bottom, 0, 30, 1920, 186);

    /// <summary>
    /// Centres the first count items around 0 and hides the rest. Five items with a spacing of 42
    /// stand 336 apart, at -672, -336, 0, 336 and 672; two with 100 stand at -197 and 197.
    /// </summary>
    void LineUp(int count, float spacing)
    {
        for (int i = 0; i < cheerSelectItems.Length; i++)
            cheerSelectItems[i].Shifted((i - (count - 1) / 2f) * (CheerSelectItemView.Size.X + spacing), -9).Object.IsActive = i < count;
    }

    /// <param name="playerSkillDic">Each member's skills for the selection.</param>
    /// <param name="select">Gets the place of the chosen member.</param>
    public void Initialize(
        bool isTutorial,
        bool isSpeedUp,
        IReadOnlyList<BasePlayerData> playerData,
        IReadOnlyDictionary<BasePlayerData, List<SkillActivation>> playerSkillDic,
        ISoundPlayer? soundPlayer,
        Action<int> select,
        Action skip,
        Action menu,
        Action<bool> speedChange,
        Action timeOver
    )
    {
        Initialize(soundPlayer);
        // Zip ends with the shorter list, so items without a player stay unfilled and get no tap
        // handler.
        foreach (var (index, (item, member)) in cheerSelectItems.Zip(playerData).Index())
        {
            // Each member needs an entry in playerSkillDic, even if its list is empty. The gauge
            // passed in is a hundredth of the setting times the mental status: 20 and 150 give 30.
            // Without an own card it is 0.
            var offer = CheerSelectSkill.Of(member, CalcCheerBeginGauge(member), playerSkillDic[member], playerData);
            cheerSelectSkillList.Add(offer);
            item.InitializeItemView(member, soundPlayer, offer.PlayerData != null, offer.CheerGauge, offer.EffectValue);
            // In the tutorial only the first member can be chosen.
            if (isTutorial && index > 0)
                item.DisableCheerSelectButton();
            On(item.OnCharaClickAsObservable(), () => Tap(index, isTutorial, select));
        }
        // Stays off until Pick has a member to confirm.
        cheerStartButton.IsInteractable = false;
        OnTap(cheerStartButton, () => Confirm(select));
        cheerSelectRemainTime.Text = "00s";
        // The tutorial waits for as long as the player likes.
        if (isTutorial)
            return;
        OnTap(skipButton, skip);
        OnTap(MenuButton, menu);
        speedUpButton.Initialize(isSpeedUp);
        On(speedUpButton.OnChangedButtonAsObservable(), speedChange);
        // Runs unawaited; the source kept in countdown is how Confirm and HideCheerSelect stop it.
        CountDown(timeOver, Flows.Restart(ref countdown, Lifetime)).Forget();
    }

    /// <summary>The part of the starting gauge that comes from the mental status of the player's own card.</summary>
    public static float CalcCheerBeginGauge(BasePlayerData player) =>
        DatabaseManager.Instance.LeagueSetting("cheer_gauge_mental_base", 0)
        / 100f
        * (CardMaster.GetUserCardDO(player.CardId)?.StatusMental ?? 0);

    public void InitializeScore(int playerScore, int enemyScore, int remainTime, bool isFirstHalf)
    {
        scoreText.Text = $"{playerScore} - {enemyScore}";
        remainTimeText.Text = RemainName(isFirstHalf) + Minutes(remainTime);
    }

    /// <summary>
    /// Only rearranges and hides items; the members are filled in separately.
    /// </summary>
    public void Initialize_2on2() => LineUp(QVConstants.Match.InGame.EVENT_TEAM_MEMBER_MAX, 100);

    /// <summary>
    /// Shows a member without skill mark and with an empty gauge. It adds no offer to
    /// cheerSelectSkillList and connects no tap.
    /// </summary>
    public void InitializeSelectItemView(int index, BasePlayerData data) =>
        cheerSelectItems[index].InitializeItemView(data, SoundPlayer, false, 0, 0);

    async Task CountDown(Action timeOver, CancellationToken token)
    {
        int left = DatabaseManager.Instance.LeagueSetting(QVConstants.Cheer.CHEER_SELECT_TIME_LIMIT, DefaultTimeLimit);
        ShowSeconds(left);
        do
        {
            // Waits in real time, so a higher game speed does not shorten the time to choose.
            // Whether the second counts is decided at its end: a menu closed just before the tick
            // costs the whole second.
            await Wait.RealSeconds(1, token);
            // The time stands also while the window is minimised, and until the tap after it.
            if (!IsHeldByMenu && Time.Scale > 0)
                ShowSeconds(--left);
        } while (left > 0);
        // Reached only when the count has run down to 0; a confirmation stops the countdown first.
        timeOver();
    }

    /// <summary>
    /// A dialog that does not exist counts as not shown.
    /// </summary>
    static bool IsHeldByMenu =>
        DialogManager.Instance.GetDialog<MatchPauseDialog>() is { IsShow: true }
        || DialogManager.Instance.GetDialog<MatchCancelConfirmDialog>() is { IsShow: true };

    void ShowSeconds(int left)
    {
        // Two digits at least: 7 reads "07s". From 5 downwards each new number turns coral and
        // shrinks from 1.4 to its normal size.
        cheerSelectRemainTime.Text = $"{left:D2}s";
        if (left > UrgentSeconds)
            return;
        cheerSelectRemainTime.Color = Tone.Coral;
        cheerSelectRemainTime.Transform.LocalScale = new(1.4f, 1.4f, 1);
        cheerSelectRemainTime.ScaleTo(1, 0.3f).RealTime().Start();
    }

    /// <summary>Opens the panel. Ends when members can be picked.</summary>
    public async Task ShowCheerSelect()
    {
        SoundPlayer.PlayMatchSe(QVConstants.Se.Match.SE_UI_MATCH_SUPPORT_PLAYER_SELECTION);
        // Started here but awaited only further down, so that the tutorial can halt it midway.
        var opening = Play(OpenState, ShowCheerSelectAnimationTime);
        if (UserProxy.IsTutorial)
        {
            await Wait.Until(() => HasPlayed(OpenState, ShowScoreAnimationTime), Lifetime);
            // Freezes the opening while the tutorial speaks about the score. It must be enabled
            // again before the await below, or the opening would not go on.
            Anim.IsEnabled = false;
            if (QVSystemScene.GetInstance() is { } system)
                await system.TellTutorial(Lifetime);
            Anim.IsEnabled = true;
        }
        await opening;
        // The panel may have been hidden during the opening; then input stays locked.
        isAnimationComplete = IsShown;
        KeyMark.Instance.StartAnew();
        if (UserProxy.IsTutorial)
            NextTutorial();
    }

    public void HideCheerSelect()
    {
        // The countdown stops first, so a closed panel cannot report that time is over.
        Flows.Stop(ref countdown);
        isAnimationComplete = false;
        Anim.Play(Hidden);
    }

    /// <summary>Picks a member. The keyboard's mark stays on him, so a second Enter starts the cheer.</summary>
    void Tap(int index, bool isTutorial, Action<int> select)
    {
        // Without the keyboard's mark, a repeated tap on the same member only picks him again, and
        // the start button has to confirm.
        if (index == selectedIndex && KeyMark.Instance.IsShown)
            Confirm(select);
        else
            Pick(index, isTutorial);
    }

    void Pick(int index, bool isTutorial)
    {
        if (!isAnimationComplete)
            return;
        // A repeated pick keeps the shelf as it is instead of showing the same skills anew.
        if (index != selectedIndex)
            PlayMatchSkillViewListAnimation(index);
        // Must come before the assignment below, which ends the state of having no choice.
        // Changing to another member therefore does not move the tutorial on again.
        if (selectedIndex == null && isTutorial)
            Run(NextTutorialSoon);
        selectedIndex = index;
        cheerStartButton.IsInteractable = true;
        SelectCheerCharacter(index);
    }

    /// <summary>
    /// Changes only the look of the items; selectedIndex and the start button stay as they are.
    /// </summary>
    public void SelectCheerCharacter(int index) => CheerSelectItemView.Select(cheerSelectItems, index, 0.2f);

    public void PlayMatchSkillViewListAnimation(int index)
    {
        var skills = cheerSelectSkillList[index].TotalParamSkills;
        // The hint and the shelf share the same space in the foot, so the hint shows only for a
        // member without skills.
        hint.Object.IsActive = skills.Count == 0;
        // Offers without PlayerData are left out of the members passed to the shelf.
        skillShelf.Show(skills, [.. cheerSelectSkillList.Select(static offer => offer.PlayerData).OfType<BasePlayerData>()]).Forget();
    }

    void Confirm(Action<int> select)
    {
        if (!isAnimationComplete || selectedIndex is not { } index)
            return;
        // Locks the input before the callback runs, so a second tap or Enter cannot report the
        // choice twice.
        isAnimationComplete = false;
        SoundPlayer.PlayMatchSe(QVConstants.Se.Match.SE_UI_MATCH_SUPPORT_PLAYER_SELECTION_CONFIRM);
        // Stopped before the answer is given, so that timeOver cannot follow a choice already
        // made.
        Flows.Stop(ref countdown);
        // A quick player confirms while the tutorial still waits for his choice of a member.
        if (UserProxy.IsTutorial)
            QVSystemScene.GetInstance()?.JumpTutorial("cheer_confirmed");
        select(index);
        // Comes after select, so the tutorial's next step finds the caller's reaction to the
        // choice already begun.
        if (UserProxy.IsTutorial)
            NextTutorial();
    }

    /// <summary>
    /// Puts the tutorial's step a few frames after the first pick. If Confirm comes in between, it
    /// clears isAnimationComplete, and the step is not taken twice.
    /// </summary>
    async Task NextTutorialSoon(CancellationToken token)
    {
        await Wait.Frames(5, token);
        // After a confirmation the tutorial has gone on already.
        if (isAnimationComplete)
            NextTutorial();
    }

    /// <summary>
    /// Does nothing when there is no system scene.
    /// </summary>
    static void NextTutorial() => QVSystemScene.GetInstance()?.NextTutorial();
}
