/*
 * Builds a row of the reward screen from the values given to the constructor: class emblem, league
 * tag, name, state tags and reward icons. Those values are read once, in Build, so a change of the
 * player's class needs a new component. RewardLadderView makes the rows and places them beside its
 * gauge.
 */
using QV.Common;

namespace QV.MatchReward;

/// <summary>One class of a reward list, with its rewards.</summary>
/// <param name="isClassUp">Class-up rewards are given once, and are marked in the classes that the player has reached.</param>
public sealed class RankRewardComponent(ClassRewards row, int playerClassId, bool isClassUp, RewardItemIcons icons) : SceneView
{
    const int TopLeague = 1;

    protected override SceneObject Build()
    {
        var emblem = new LeagueIconDataView();
        bool isTop = row.Class.Type == TopLeague;
        bool isOwn = row.Class.Id == playerClassId;
        var belong = Tag("Belong", Text("MATCH_REWARD_BELONG"), Tone.Coral);
        var got = Tag("Got", Text("MATCH_REWARD_GOT"), Tone.Good);
        belong.Object.IsActive = isOwn;
        // Compares ids, which must therefore rise with the classes: for a player in class 5,
        // classes 1 to 5 are marked in the class-up list and none in the season list.
        got.Object.IsActive = isClassUp && playerClassId >= row.Class.Id;
        // The shared maker reports a long press through its own Held stream, so this row handles
        // no input.
        var items = Across(15, [.. row.Rewards.Select(reward => icons.Make(reward.RewardId, reward.RewardNum).WithSize(102, 128))]);
        var root = Ground(
            $"Class{row.Class.Id}",
            Parts.Panel(24, 0),
            isOwn ? Color.Mix(Tone.Paper, Tone.Lemon, 0.35f) : Tone.Mist,
            emblem.At(Left, 21, 0, 126, 126),
            Tag("League", isTop ? "TOP" : "MIDDLE", isTop ? Tone.Ink : Tone.Deep).At(TopLeft, 165, 27),
            Line("ClassText", $"CLASS{row.Class.DisplayId}", Face.Tag, Tone.Muted).At(TopLeft, 303, 27, 135, 36),
            Line("Name", row.Class.Name, Face.Title).At(BottomLeft, 165, 18, 270, 60),
            belong.At(Left, 453, 21),
            got.At(Left, 453, -24),
            items.Aligned(1).At(Right, 27, 0, 480, 132)
        );
        emblem.Init(row.Class.Id);
        return root;
    }
}
