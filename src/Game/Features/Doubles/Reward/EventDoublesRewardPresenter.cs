/*
 * Runs the event's reward screen. Initialize takes the player's place and points from the scene
 * arguments, fills both reward lists, wires the taps and tabs, and then opens the list for points
 * before the speaker begins. Taps on either list end in the same details dialog, except that a
 * card in a place band opens the card screen instead.
 */
using QV.Match.Lobby;
using static QV.QVConstants.App.CardDetail;

namespace QV.EventDoublesReward;

/// <summary>What the event gives for points and for places.</summary>
public sealed class EventDoublesRewardPresenter(EventDoublesRewardView view) : LobbySceneBase
{
    protected override async Task Initialize()
    {
        DoublesEvent.Watch(this, showsResults: true);
        var (rank, points) = ArgsAs<EventDoublesRewardArgs>();
        view.SetMyDataText(rank, points);
        view.Points.Show(DoublesEvent.Id, points);
        // False also when there is no event master, so the places are then hidden as well.
        view.UpdateRankingView(DoublesEvent.Master is { IsRanking: > 0 });
        // This call builds the bands as well as returning their taps, so it is needed even though
        // the list is hidden at first.
        OnTap(view.SetRankingRewardList(Tables.EventRankingRewardMasterTable.FindByEventId(DoublesEvent.Id)), ShowBandReward);
        OnTap(view.Points.IconTaps, ShowReward);
        // Tab 0 is the list for points, by the order in which the view creates its tabs.
        On(view.Kinds.Chosen, tab => view.ShowList(isScore: tab == 0));
        await view.ShowList(isScore: true);
        await view.Speaker.Show(DoublesEvent.Master, static id => new EventDoublesVoiceDataReader(id), SoundPlayer);
    }

    Task ShowReward(EventRewardRow reward) => EventRewardDetails.Open(reward.Icon, view.ItemDialog, isEventDoubles: true);

    /// <summary>A card opens above this screen, which keeps its tab and its place in the list.</summary>
    async Task ShowBandReward(EventRewardRow reward)
    {
        // Anything but a card has no screen of its own and goes to the dialog.
        if (!reward.IsCard)
        {
            await ShowReward(reward);
            return;
        }
        await PracticeSceneFadeManager.Instance.FadeOut();
        await GoAbove(
            SceneConstants.PLAYER_CARD_DETAILS_OTHER,
            new CardDetailsOtherArgs(reward.Id, IsSubScene: true, Type: CardDetailOtherType.Exchange, IsEventDoubles: true)
        );
    }

    protected override Task GoBack() => Go(SceneConstants.EVENT_DOUBLES_TOP);
}
