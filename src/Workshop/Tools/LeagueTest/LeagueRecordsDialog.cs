/*
 * Shows a line of text for each kind of league record and a toggle that swaps its label for four
 * player values. Three samples are fixed objects built here; the rewards are read from
 * MatchRewardModel's JSON and regrouped by CollectRewards. Content does all of this, and also
 * connects the toggle to its label.
 */
using QV.MatchAssisitSelect;
using QV.MatchAssistSelectTest;
using QV.MatchBattleSelectTest;
using QV.MatchRewardTest;
using QV.MatchTopTest;

namespace QV.Tools;

/// <summary>A sample of each data record of the league, and a toggle that shows its numbers.</summary>
public sealed class LeagueRecordsDialog() : FrameDialog(nameof(LeagueRecordsDialog), DialogSize.Medium, buttons: 1)
{
    /// <summary>
    /// The inner types are left to the compiler because two imported namespaces define UserData. Of
    /// the two tasks, the second is shown, as its category number 5 exceeds 1.
    /// </summary>
    static readonly MatchTopParam TopSample = new(
        new(3, 120, 300, [new("試合を1回する", "daily", 1), new("3回勝つ", "event", 5)], [new(1000002, 30)])
    );
    static readonly MatchAssistSelectParam AssistSample = new(
        new([new(20001001, 42, "助っ人", 0, 0, 3, 30, 0, 1, new(900, 800, 700, 600))])
    );
    static readonly MatchBattleSelectParam RivalSample = new([new("向こう岸", 55, 20001001, 48_000, 2, [20001001], [])]);

    readonly AssistToggle toggle = new();
    readonly Label numbers = Line("Numbers", "AssistToggle", Face.Lead, Tone.Deep, TextAlign.Center);

    protected override IReadOnlyList<INode> Content()
    {
        var user = TopSample.userData;
        // Taking element 0 relies on each sample array holding at least one entry.
        var assist = AssistSample.userData.assistUnit[0];
        var rival = RivalSample.battle_targets[0];
        var stats = assist.status_params;
        var rewards = CollectRewards(MatchRewardModel.MatchTopResponce().masterData);
        string[] lines =
        [
            $"クラス {user.leageRank}　{user.nowLeagePoint} / {user.nextLeagePoint} Pt　{user.GetTaskText()}",
            $"アシスト {assist.user_name}　RANK {assist.user_rank}　OF {stats.offense}　DF {stats.defense}",
            $"対戦相手 {rival.user_name}　RANK {rival.user_rank}　総合力 {rival.power}",
            $"報酬 {rewards.rewardList.Count}件　ドロップ {rewards.matchRewardList.Count}件",
        ];
        toggle.Initialize([stats.offense, stats.defense, stats.physical, stats.mental]);
        On(
            toggle.Changes,
            (bool isOn) =>
            {
                // Switching off restores the text that the label was created with, so the two
                // literals must stay the same.
                numbers.Text = isOn ? string.Join(" / ", toggle.GetParamList()) : "AssistToggle";
            }
        );
        return
        [
            .. lines.Select(static (text, i) => Line("Record", text, Face.Lead).At(Top, 0, i * 60, 960, 54)),
            Well("AssistToggle", numbers.At(Fill)).With(new HitArea()).With(toggle).At(Top, 0, 258, 600, 78),
        ];
    }

    /// <summary>
    /// Class-up and season rows go to one list, drops to the other. The sample has 8 and 9 rows of
    /// the first two kinds and 3 drops, so the dialog counts 17 and 3. Ids start at 0 in both
    /// reward tables and therefore repeat in the list.
    /// </summary>
    static RewardData CollectRewards(MatchRewardTest.MasterData master)
    {
        var data = new RewardData();
        foreach (var row in master.classUpReward.Concat<RewardColumns>(master.seasonReward))
            data.AddRewardData(row.id, row.group_id, new Dictionary<int, int> { [row.reward_id] = row.reward_num });
        // Dividing by 100f keeps the fraction: 5 gives 0.05, where a division by the integer 100
        // would give 0.
        foreach (var row in master.matchItemReward)
            data.AddMatchRewardList(row.id, row.reward_id, row.reward_num, row.lottery_weight / 100f);
        return data;
    }
}
