using QV.Common.ItemIcon;
using R3;

namespace QV.MatchReward;

/// <summary>Makes the item icons of the reward screen and reports those that are held.</summary>
public sealed class RewardItemIcons
{
    readonly Subject<int> held = new();

    /// <summary>The id of each item whose icon is held.</summary>
    public Observable<int> Held => held;

    public ItemIconView Make(int itemId, int count)
    {
        var icon = new ItemIconView();
        icon.Open();
        icon.InitializeView(itemId, count);
        icon.IconButtonOnLongPressAsObservable().Subscribe(_ => held.OnNext(itemId));
        return icon;
    }
}
