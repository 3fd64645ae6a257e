/*
 * Draws a panel with the rewards for one band of places: a title plate and below it one line for
 * each reward. The rewards and their icons are created with the object, so Height can be read for
 * stacking the bands before anything is built. Build places the lines, and OnCreated then gives
 * the icons their data.
 */
using QV.Common.ResIcon;
using R3;

namespace QV.EventDoublesReward;

/// <summary>The rewards for one place or a range of places.</summary>
public sealed class EventDoublesRewardRankingItem(EventRankingRewardMaster band) : SceneView
{
    public const float Width = 1056;
    const float Head = 75;
    const float RowHeight = 126;

    /// <summary>
    /// Each reward is paired with its icon for good, so the layout, the taps and the loading of
    /// icons all agree on the index.
    /// </summary>
    readonly (EventRewardRow Reward, RewardResIcon Icon)[] rows =
    [
        .. EventRewardRow.OfGroup(band.RewardGroupId).Select(static reward => (reward, new RewardResIcon())),
    ];

    /// <summary>
    /// The head, the lines and a margin of 9: two rewards give 75 + 2 * 126 + 9 = 336.
    /// </summary>
    public float Height => Head + rows.Length * RowHeight + 9;

    /// <summary>
    /// Turns each icon's click into the reward it stands for and joins them, so a listener need not
    /// know which icon was tapped.
    /// </summary>
    public Observable<EventRewardRow> IconTaps =>
        rows.Select(static row => row.Icon.IconButtonOnClickAsObservable().Select(_ => row.Reward)).Merge();

    bool IsSingle => band.RankFrom == band.RankTo;

    static string GetRewardName(EventRewardRow reward) =>
        (RewardType)reward.Type == RewardType.UserTitle ? Text("EVENT_DOUBLES_REWARD_USER_TITLE", reward.Name) : reward.Name;

    protected override SceneObject Build()
    {
        // The number picks the title text. Places 1 to 1 give form 3, a single place; 101 to 0
        // gives form 2, a range without an end; 11 to 50 gives form 1. The single place is tested
        // first.
        int form =
            IsSingle ? 3
            : band.RankTo < 1 ? 2
            : 1;
        var crownColor = band.RankFrom == 1 ? Tone.Lemon : Tone.Paper;
        var crown = Icon("Crown", "trophy", crownColor, crownColor);
        // Only a single place has a crown. A band from 1 to 10 gets the lemon colour too, but its
        // crown is hidden and its title moves left into the space.
        crown.Object.IsActive = IsSingle;
        string title = Text($"EVENT_DOUBLES_REWARD_RANKING_ITEM_TITLE_{form}", band.RankFrom, band.RankTo);
        return Ground(
            $"Band{band.RankFrom}",
            Parts.Panel(24, 1),
            Tone.Paper,
            [
                Image("Plate", Parts.Band).At(TopLeft, 12, 12, 480, 60),
                crown.At(TopLeft, 42, 21, 42, 42),
                Line("Title", title, Face.Number, Tone.Paper).At(TopLeft, IsSingle ? 96 : 45, 18, 360, 48),
                .. rows.Select((_, i) => RewardLine(i).At(Top, 0, Head + i * RowHeight, h: RowHeight)),
            ]
        );
    }

    SceneObject RewardLine(int index)
    {
        var (reward, icon) = rows[index];
        var rule = Image("Rule", Parts.Bar, Tone.Line);
        // The rule parts a line from the next one, so the last line has none.
        rule.Object.IsActive = index < rows.Length - 1;
        return Group(
            $"Reward{index}",
            Group("Icon", icon.At(Fill)).At(Left, 48, -12, 90, 111),
            Line("Name", GetRewardName(reward), Face.Lead).At(Left, 168, 0, 600, 48),
            Line("Amount", Text("EVENT_DOUBLES_REWARD_ITEM_AMOUNT", reward.Amount), Face.Number, Tone.Deep, TextAlign.Right)
                .At(Right, 48, 0, 210, 48),
            rule.At(Bottom, 0, 0, 984, 3)
        );
    }

    protected override void OnCreated()
    {
        foreach (var (reward, icon) in rows)
            icon.SetData(reward.Icon);
    }
}
