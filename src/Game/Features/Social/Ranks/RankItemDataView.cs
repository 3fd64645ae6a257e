/*
 * Draws one rank of the reward strip: its number, three limits, the reward's icon and a check
 * mark. Build lays the parts out once with empty texts, and Show passes each row to Init, which
 * sets them. The tap on the icon is only offered as an observable; the screen's presenter turns it
 * into a dialog.
 */
using QV.Common.ItemIcon;
using R3;

namespace QV.Social;

/// <summary>One rank: its limits and its reward.</summary>
public sealed class RankItemDataView : Cell<RankRow>
{
    /// <summary>
    /// The width is 12 less than the pitch, which leaves a gap between rows. The scroll index is
    /// counted in whole pitches, so the two must change together.
    /// </summary>
    public static readonly Vector2 Size = new(ManagerRankRewardModel.RowPitch - 12, 498);

    readonly Label myRank = Line("Rank", "", Face.Count, Tone.Deep, TextAlign.Center);
    readonly Label apLimit = Amount("ApLimit");
    readonly Label followLimit = Amount("FollowLimit");
    readonly Label followerLimit = Amount("FollowerLimit");
    readonly ItemIconView itemIcon = new();
    readonly SceneObject done = Ground("Done", Parts.Dot, Tone.Good, Icon("Check", "check", Tone.Paper, Tone.Paper).At(Fill, 12, 12));
    readonly Image nowRank = Image("NowRank", Parts.Panel(21, 0), Tone.Lemon);

    public Observable<Unit> ItemIconButtonOnClickAsObservable() => itemIcon.IconButtonOnClickAsObservable();

    static Label Amount(string name) => Line(name, "", Face.Number, align: TextAlign.Right);

    /// <summary>
    /// The wells are 48 high and their callers place them 54 apart, at 147, 201 and 255, which
    /// leaves 6 between them.
    /// </summary>
    static SceneObject Limit(string key, Label value, float y) =>
        Well("Limit", Line("Caption", Text(key), Face.Note, Tone.Muted).At(Left, 15, 0, 135, 36), value.At(Right, 15, 0, 75, 45))
            .At(Top, 0, y, 237, 48);

    protected override SceneObject Build() =>
        Ground(
            "RankItem",
            Parts.Panel(24, 1),
            Tone.Paper,
            nowRank.At(Top, 0, 12, 237, 126),
            Line("Header", Text("PLAYER_RANK_REWARD_ITEM_HEADER"), Face.Tag, align: TextAlign.Center).At(Top, 0, 18, 210, 33),
            myRank.At(Top, 0, 42, 210, 96),
            Limit("PLAYER_RANK_REWARD_AP", apLimit, 147),
            Limit("PLAYER_RANK_REWARD_FOLLOW", followLimit, 201),
            Limit("PLAYER_RANK_REWARD_FOLLOWER", followerLimit, 255),
            itemIcon.At(Bottom, 0, 18, 126, 159),
            done.At(Bottom, 69, 132, 57, 57)
        );

    protected override void Show(RankRow row) => Init(row);

    /// <summary>
    /// Sets each part anew, hidden or not, so that nothing of an earlier row stays visible.
    /// </summary>
    public void Init(RankRow row)
    {
        var rank = row.Master;
        myRank.Text = $"{rank.Id}";
        apLimit.Text = $"{rank.ApLimit}";
        followLimit.Text = $"{rank.FollowLimit}";
        followerLimit.Text = $"{rank.FollowerLimit}";
        nowRank.Object.IsActive = rank.Id == row.UserRank;
        itemIcon.Object.IsActive = row.Reward != null;
        // Reached ranks count as done, the current one included: at rank 5 the rewards of ranks 1
        // to 5 have the mark, and rank 6 does not. A rank without a reward has no mark at all.
        done.IsActive = row.Reward != null && row.UserRank >= rank.Id;
        if (row.Reward is { } reward)
            itemIcon.InitializeView(reward.RewardId, reward.RewardNum);
    }
}
