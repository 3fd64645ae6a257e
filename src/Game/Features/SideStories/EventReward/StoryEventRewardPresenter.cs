/*
 * Hands the event id and points from the screen's arguments to the reward list, opens the item
 * dialog for a tapped reward icon and lets the speaker appear, whose event row may be null.
 */
namespace QV.StoryEventReward;

/// <summary>What a story event gives for points, beside one of its characters.</summary>
public sealed class StoryEventRewardPresenter(StoryEventRewardView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        var args = ArgsAs<StoryEventRewardArgs>();
        var model = new StoryEventRewardModel(args.EventId);
        view.Initialize(model.EventID, args.Point);
        OnTap(view.Points.IconTaps, reward => EventRewardDetails.Open(reward.Icon, view.ItemDialog, isEventDoubles: true));
        return view.Speaker.Show(model.EventMasterData, static id => new StoryEventVoiceDataReader(id), SoundPlayer);
    }
}
