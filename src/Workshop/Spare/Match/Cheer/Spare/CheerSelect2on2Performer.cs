/*
 * Shows two members side by side over the blurred match and reports the index of the tapped one.
 * Initialize fills both offers and connects the taps, ShowCheerSelect slows the match and plays
 * the opening, and HideCheerSelect marks the choice and restores the speed. In between,
 * isAnimationComplete decides whether a tap on a member counts. The caller has to call
 * HideCheerSelect after a choice, since Pick only passes on the index.
 */
using QV.Sound;

namespace QV.Match.CheerSelect;

/// <summary>Lets the player choose between two members. It describes their skills and has no countdown; the first tap decides.</summary>
public sealed class CheerSelect2on2Performer() : ClipPerformer("CheerSelect2on2Performer", MatchLayers.CheerSelect)
{
    const float BlurTime = 0.5f;
    static readonly KeyClip Opening = new(
        """
        Page alpha 0 0 | .3 1
        Page y 0 -200 | .5 0 OutCubic
        """
    );
    /// <summary>
    /// Read as pairs of time and value: the page stays at alpha 1 until 0.4 and reaches 0 at 0.6.
    /// </summary>
    static readonly KeyClip Closing = new("Page alpha 0 1 | .4 1 | .6 0");

    readonly Offer[] offers = [new("Member0"), new("Member1")];
    readonly UIBlur blur = Make("Blur", new UIBlur());
    /// <summary>
    /// True from the end of the opening until HideCheerSelect starts.
    /// </summary>
    bool isAnimationComplete;

    sealed class Offer(string name) : SceneView
    {
        public readonly CheerSelectItemView Item = new(name);
        public readonly Label CharaName = Line("Name", "", Face.Title);
        public readonly Label SkillName = Line("Skill", "", Face.Lead, Tone.Deep);
        public readonly Label Description = Label("Description", "", Face.Body, align: TextAlign.TopLeft, fit: TextFit.Shrink);
        public readonly ImageLoader CaptainMark = Picture("Captain");

        protected override SceneObject Build() =>
            Panel(
                "Offer",
                Item.At(Left, 30),
                CharaName.At(TopRight, 30, 42, 426, 60),
                CaptainMark.At(TopRight, 396, 126, 60, 60),
                SkillName.At(TopRight, 30, 126, 354, 60),
                Description.At(TopRight, 30, 204, 426, 360)
            );
    }

    public QVButton BackButton { get; } = Button("Back", Text("DIALOG_CLOSE"), "back", Kind.Glass);
    public bool BackButtonUseable => BackButton.CanReact;
    public bool IsShowCheerSelectView => IsShown;
    public int CheerButtonCount => offers.Length;

    protected override bool TakesHits => true;
    protected override Phase[] Phases => [new("Open", Opening), new("Close", Closing, Hidden)];

    protected override SceneObject Stage()
    {
        // ShowCheerSelect halves Time.Scale, which must not slow the clips of the selection
        // itself.
        Anim.IsRealTime = true;
        return Group(
            "Selection",
            blur.At(Fill),
            Group("Page", offers[0].At(Center, -432, 0, 810, 612), offers[1].At(Center, 432, 0, 810, 612), BackButton.At(TopLeft, 30, 27))
        );
    }

    public void Initialize(
        bool isTutorial,
        IReadOnlyList<BasePlayerData> playerData,
        ISoundPlayer? soundPlayer,
        IReadOnlyList<string> charaNames,
        IReadOnlyList<string> charaSkillNames,
        IReadOnlyList<string> charaSkillDescriptions,
        Action<int> select,
        Action back
    )
    {
        Initialize(soundPlayer);
        foreach (var (i, offer) in offers.Index())
        {
            // The player data may hold fewer than two entries, and a missing one is passed as
            // null. The three lists of texts below are indexed directly and need an entry for each
            // offer, or this throws.
            InitializeSelectItemView(i, playerData.ElementAtOrDefault(i));
            offer.CharaName.Text = charaNames[i];
            offer.SkillName.Text = charaSkillNames[i];
            offer.Description.Text = charaSkillDescriptions[i];
            offer.CaptainMark.LoadImage(AssetDataLoad.GetSkillIconPath(QVConstants.App.Skill.SkillType.CAPTAIN)).Forget();
            // In the tutorial only the first member can be chosen, and the back button below is
            // off too, so the player can't leave the guided path.
            if (isTutorial && i > 0)
                offer.Item.DisableCheerSelectButton();
            // The loop variable is new in each round, so each handler keeps the index of its own
            // offer.
            On(offer.Item.OnCharaClickAsObservable(), () => Pick(i, select));
        }
        BackButton.IsInteractable = !isTutorial;
        OnTap(BackButton, back);
    }

    public void InitializeSelectItemView(int index, BasePlayerData? data) =>
        offers[index].Item.InitializeItemView(data, SoundPlayer, false, 0, 0);

    /// <summary>
    /// A tap during the opening or after the start of the closing is dropped, not kept for later.
    /// </summary>
    void Pick(int index, Action<int> select)
    {
        if (isAnimationComplete)
            select(index);
    }

    public async Task ShowCheerSelect()
    {
        Array.ForEach(offers, static offer => offer.Item.ResetImageColor());
        Time.Scale = 0.5f;
        SoundPlayer.PlayMatchSe(QVConstants.Se.Match.SE_UI_MATCH_SUPPORT_PLAYER_SELECTION);
        // The clip is started here but awaited only after the blur has started, so that both run
        // at the same time.
        var opening = Play("Open", NearlyDone);
        blur.Show(BlurTime, Lifetime).Forget();
        await opening;
        isAnimationComplete = true;
        // The tutorial advances only after the flag is set, when a tap on the member already
        // counts.
        if (UserProxy.IsTutorial)
            QVSystemScene.GetInstance()?.NextTutorial();
    }

    public Task HideCheerSelect(int index)
    {
        // The match returns to full speed at once, while the closing still plays. The flag is
        // cleared in the same step, so no second choice gets through during the closing.
        Time.Scale = 1;
        isAnimationComplete = false;
        CheerSelectItemView.Select([.. offers.Select(static offer => offer.Item)], index, BlurTime);
        blur.Hide(BlurTime, Lifetime).Forget();
        return Close("Close");
    }
}
