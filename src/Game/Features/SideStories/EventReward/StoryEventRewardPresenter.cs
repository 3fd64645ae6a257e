using QV.Temporary;

namespace QV.StoryEventReward;

/// <summary>What a story event gives for points, beside one of its characters.</summary>
public sealed class StoryEventRewardPresenter(StoryEventRewardView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        var args = ArgsAs<StoryEventRewardArgs>() is { Scene: SceneConstants.STORY_EVENT_REWARD } own ? own : new();
        var model = new StoryEventRewardModel(args.EventId);
        view.Initialize(model.EventID, args.Point);
        OnTap(view.Points.IconTaps, ShowReward);
        return view.Speaker.Show(model.EventMasterData, static id => new StoryEventVoiceDataReader(id), SoundPlayer);
    }

    Task ShowReward(EventRewardRow reward)
    {
        TemporaryVariable.EventDoublesPlayerCardDetail.isPrevSceneEventDoubles |= reward.IsCard;
        return EventRewardDetails.Open(reward.Icon, view.ItemDialog, GetSceneName);
    }
}
