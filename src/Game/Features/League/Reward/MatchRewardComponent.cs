namespace QV.MatchReward;

/// <summary>An item that a match can drop, with its name and, if it is rare, the mark for that.</summary>
public sealed class MatchRewardComponent(LeagueResultItemLotteryMaster drop, RewardItemIcons icons) : SceneView
{
    public static readonly Vector2 Size = new(198, 180);

    protected override SceneObject Build()
    {
        var icon = icons.Make(drop.RewardId, drop.RewardNum);
        icon.ShowTextView(false);
        icon.SetRareIconActive(MatchRewardModel.IsRare(drop));
        var name = Label("Name", icon.ItemMaster?.Name ?? "", Face.Note, align: TextAlign.Top, fit: TextFit.Shrink);
        return Group("Drop", icon.At(Top, 0, 12, 111, 111), name.At(Bottom, 0, 0, 195, 54));
    }
}
