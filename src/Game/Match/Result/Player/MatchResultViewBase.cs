/*
 * Builds the frame that both kinds of player's page share: speaker, rank, rewards and the rank-up
 * display. Derived classes add their panels through Points and may extend Performers; ResultPage
 * puts it all together and handles the slide and the closing tap. The reward row stays empty until
 * CreateItemIcon, whose icons send their taps through ItemTaps to the presenter.
 */
using Performances;
using QV.Anim2D;
using QV.Common.ItemIcon;
using R3;

namespace QV.MatchResult;

/// <summary>The player's page of a result: rank, rewards and the team's leader, around the points of the kind of match.</summary>
public abstract class MatchResultViewBase(string name, float rankWidth) : ResultPage(name)
{
    protected const float Margin = 60;
    protected const float Width = 1430;
    protected const float RankTop = 240;
    protected const float RankHeight = 230;
    protected const float PointsTop = 520;
    protected const float PointsHeight = 230;
    const float PopSeconds = 0.4f;

    public readonly RankPanel RankPanel = new();
    public readonly ManagerRankUp ManagerRankUp = new();
    /// <summary>
    /// Drawn one order above the scene; the figures take + 2 and the foot with the button + 4, so
    /// both lie over the speaker.
    /// </summary>
    public readonly ResultSpeaker Speaker = new(MatchResultSceneView.Order + 1);

    readonly SceneObject itemRoot = Across(18).Aligned(0);
    readonly Label noItems = Line("NoItems", "", Face.Body, Tone.Muted, TextAlign.Center);
    /// <summary>
    /// Lets the presenter subscribe once, before the icons are created.
    /// </summary>
    readonly Subject<ItemMaster> itemTaps = new();

    public Observable<ItemMaster> ItemTaps => itemTaps;

    protected abstract IReadOnlyList<INode> Points();

    protected override IReadOnlyList<INode> Panels() =>
        [
            Speaker.At(TopRight, 21, 200, 390, 880),
            // Above the speaker: somebody with his arms akimbo would hide the numbers beside him.
            Group(
                    "Figures",
                    [
                        RankPanel.At(TopLeft, Margin, RankTop, rankWidth, RankHeight),
                        .. Points(),
                        Titled("Rewards", "MATCH_RESULT_REWARDS", itemRoot.At(Bottom, 0, 21, Width - 90, 150), noItems.At(Fill))
                            .At(TopLeft, Margin, 800, Width, 235),
                    ]
                )
                .With(new Canvas { Order = MatchResultSceneView.Order + 2 }),
        ];

    protected override IReadOnlyList<INode> Performers() => [ManagerRankUp];

    protected static SceneObject Titled(string name, string key, params ReadOnlySpan<INode> parts) =>
        Panel(name, [Band("Heading", Text(key)).At(TopLeft, -12, -21, h: 54), .. parts]);

    /// <summary>Ends when the icons have appeared.</summary>
    public Task CreateItemIcon(IReadOnlyList<MatchResultItemVO> items)
    {
        noItems.Text = items.Count == 0 ? Text("MATCH_RESULT_NO_REWARDS") : "";
        // The row is 1430 - 90 = 1340 wide and each icon gives up 18 for the gap. Nine items get
        // 1340 / 9 - 18 = 130, capped to 120; ten get 134 - 18 = 116. Max keeps the divisor at 1
        // for an empty list.
        float width = Math.Min(120, (Width - 90) / Math.Max(items.Count, 1) - 18);
        var all = Tween.Sequence();
        foreach (var item in items)
        {
            var icon = new ItemIconView();
            var slot = Group("Reward", icon.At(Fill), new MatchResultRewardItemBonusIcon(item.bonus_type).At(Top, 0, -24, 132, 44));
            // At the full width of 120 the height is 150, just that of the row.
            itemRoot.AddChild(slot.WithSize(width, width * 1.25f));
            icon.InitializeView(item.item_id, item.num);
            icon.SetEventIconActive(false);
            // An icon without a master row is shown but reports no taps, as there would be no item
            // to describe.
            if (icon.ItemMaster is { } master)
                On(icon.IconButtonOnClickAsObservable(), () => itemTaps.OnNext(master));
            // Starts at nothing, so the icon is not visible at full size before its tween begins.
            slot.Transform.LocalScale = new(0, 0, 1);
            // Inserted at 0, so all icons grow together and the sequence lasts 0.4 seconds however
            // many there are.
            all.Insert(0, slot.ScaleTo(1, PopSeconds, Ease.OutCubic));
        }
        return all.Play(Lifetime);
    }

    /// <summary>The label that tells why a reward was added. An ordinary reward has none.</summary>
    sealed class MatchResultRewardItemBonusIcon(int bonusType) : SceneView
    {
        const int Ordinary = 1;

        /// <summary>
        /// Types up to 1 give an empty group, so the slot has the same structure with or without a
        /// label.
        /// </summary>
        protected override SceneObject Build() =>
            bonusType > Ordinary ? Group("Bonus", Image("Label", AssetDataLoad.GetBonusIconPath(bonusType)).At(Fill)) : Group("Bonus");
    }
}
