using QV.Common.ResIcon;

namespace QV.Home;

/// <summary>One reward of the board with its name. It has no size until it pops up.</summary>
sealed class ItemShowBoardCell(ResIconData reward) : SceneView
{
    readonly RewardResIcon icon = new();

    protected override SceneObject Build()
    {
        string name = QVConstants.App.Reward.GetName((RewardType)reward.RewardType, reward.ResId) ?? "";
        var cell = Panel(
            "Reward",
            icon.At(Top, 0, 30, 204, 255),
            Label("Name", name, Face.Body, align: TextAlign.Center, fit: TextFit.Shrink).At(Bottom, 0, 15, 264, 78)
        );
        icon.SetData(reward);
        cell.Transform.LocalScale = new(0, 0, 1);
        return cell;
    }
}
