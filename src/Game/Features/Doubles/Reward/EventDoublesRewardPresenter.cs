using QV.Match.Lobby;
using QV.Temporary;
using static QV.QVConstants.App.CardDetail;

namespace QV.EventDoublesReward;

/// <summary>What the event gives for points and for places.</summary>
public sealed class EventDoublesRewardPresenter(EventDoublesRewardView view) : LobbySceneBase
{
    protected override async Task Initialize()
    {
        DoublesEvent.Watch(this, showsResults: true);
        var own = TemporaryVariable.EventDoubles;
        view.SetMyDataText(own.Ranking, own.Point);
        view.Points.Show(DoublesEvent.Id, own.Point);
        view.UpdateRankingView(DoublesEvent.Master is { IsRanking: > 0 });
        OnTap(view.SetRankingRewardList(Tables.EventRankingRewardMasterTable.FindByEventId(DoublesEvent.Id)), ShowBandReward);
        OnTap(view.Points.IconTaps, ShowReward);
        On(view.Kinds.Chosen, tab => view.ShowList(isScore: tab == 0));
        await view.ShowList(isScore: true);
        await view.Speaker.Show(DoublesEvent.Master, static id => new EventDoublesVoiceDataReader(id), SoundPlayer);
    }

    Task ShowReward(EventRewardRow reward)
    {
        TemporaryVariable.EventDoublesPlayerCardDetail.isPrevSceneEventDoubles |= reward.IsCard;
        return EventRewardDetails.Open(reward.Icon, view.ItemDialog, GetSceneName);
    }

    /// <summary>A card opens above this screen, which keeps its tab and its place in the list.</summary>
    async Task ShowBandReward(EventRewardRow reward)
    {
        if (!reward.IsCard)
        {
            await ShowReward(reward);
            return;
        }
        await PracticeSceneFadeManager.Instance.FadeOut();
        TemporaryVariable.EventDoublesPlayerCardDetail.isPrevSceneEventDoubles = true;
        var args = new CardDetailsOtherArgs(reward.Id, IsSubScene: true, Type: CardDetailOtherType.Exchange);
        await SceneTransitioner.Instance.AddSubScene(SceneConstants.PLAYER_CARD_DETAILS_OTHER, deactivate: true, args.Pack());
    }

    protected override Task GoBack() => Go(SceneConstants.EVENT_DOUBLES_TOP);
}
