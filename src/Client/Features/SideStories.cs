/*
 * Lists the event story and pass chat screens, two developers' scenes for them, and the shell's
 * source of event logos. Screens that show one particular event or chat section have SampleArgs,
 * functions that make a fresh argument object at each call, so that they can be opened without
 * coming from the screen before. The other rows have none.
 */
using QV;
using QV.Shell;
using QV.Story;
using QV.StoryEvent;
using QV.StoryEventReward;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// Shared by the samples of the episode selection, the event top and the rewards, so changing
    /// it moves all three to another event together.
    /// </summary>
    const int SampleStoryEvent = 2;

    /// <summary>
    /// StoryEventHost serves as the view type of its row and makes its controller itself, unlike
    /// the rows that construct a presenter around a view.
    /// </summary>
    static Feature SideStories =>
        new(
            Row<StoryEventEpisodeView>(SceneConstants.STORY_EVENT, static view => new StoryEventEpisodePresenter(view)),
            Row<StoryEventEpisodeSelectView>(
                SceneConstants.STORY_EVENT_SECTION,
                static view => new StoryEventEpisodeSelectPresenter(view)
            ) with
            {
                SampleArgs = static () => new StoryEventArgs(1, 1, SampleStoryEvent),
            },
            Row<StoryEventTopView>(SceneConstants.STORY_EVENT_TOP, static view => new StoryEventTopPresenter(view)) with
            {
                SampleArgs = static () => new StoryEventTopArgs(SampleStoryEvent),
            },
            Row<StoryEventRewardView>(SceneConstants.STORY_EVENT_REWARD, static view => new StoryEventRewardPresenter(view)) with
            {
                SampleArgs = static () => new StoryEventRewardArgs(SampleStoryEvent, 650),
            },
            Row<StoryPassChatView>(SceneConstants.STORY_PASS_CHAT, static view => new StoryPassChatPresenter(view)),
            Row<StoryPassChatSectionView>(
                SceneConstants.STORY_PASS_CHAT_SECTION,
                static view => new StoryPassChatSectionPresenter(view)
            ) with
            {
                SampleArgs = static () => new StoryPassChatSectionArgs([3, 7, 13, 19, 24], "主将会議（延長戦）", 2),
            },
            Row<StoryEventHost>(nameof(StoryEventHost), static host => host.Controller())
                .ForDevelopers("イベントストーリー一覧の単独表示", "tap Back"),
            Row<SideStoryPartsView>(nameof(SideStoryParts), static view => new SideStoryParts(view))
                .ForDevelopers("イベントストーリーの部品")
        )
        {
            // The hook gets the pool controller's method itself, so the shell can ask for event
            // logos without naming that class.
            Connect = static _ => ShellHooks.Instance.MakeEventLogos = EventLogoObjectPoolController.OnGenerateEventLogo,
        };
}
