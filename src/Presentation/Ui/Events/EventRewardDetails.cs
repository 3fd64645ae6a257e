using QV.Common.ResIcon;
using static QV.QVConstants.App.CardDetail;

namespace QV.UI;

/// <summary>Opens the details of an event reward: the screen of a card or the dialog of an item. Other rewards have none.</summary>
public static class EventRewardDetails
{
    public static Task Open(ResIconData reward, PracticeItemDetailDialog itemDialog, bool isEventDoubles)
    {
        if ((RewardType)reward.RewardType == RewardType.Card)
            return Go(
                SceneConstants.PLAYER_CARD_DETAILS_OTHER,
                new CardDetailsOtherArgs(reward.ResId, Type: CardDetailOtherType.Exchange, IsEventDoubles: isEventDoubles)
            );
        if ((RewardType)reward.RewardType == RewardType.Item)
            itemDialog.ShowDialog(reward);
        return Task.CompletedTask;
    }
}
