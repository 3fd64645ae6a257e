/*
 * Lays out the story top and owns its controls, while the presenter connects their taps and
 * decides what they do. Build places the tab list on the left, the pages with the reward panel
 * over the same area, and a foot row of buttons. It also creates the Performer from these pieces,
 * so the view must be built before the presenter initializes it.
 */
using Performances;
using QV.Loading;

namespace QV.Story;

public sealed class StoryTopView : SceneView, IQVSceneShortLoading
{
    public readonly StoryTabBase Tabs = new();
    public readonly StoryTopPages Pages = new();
    public readonly StoryRewardButton Reward = new();
    public readonly StoryRewardListDialog RewardPanel = new();
    public readonly QVButton Previous = Stepper("PreviousPage", "left");
    public readonly QVButton Next = Stepper("NextPage", "right");
    public readonly QVButton Read = Button("Read", Text("STORY_TOP_OPEN"), "story", Kind.Go);
    public readonly QVButton Continue = Button("Continue", Text("STORY_TOP_CONTINUE"), "play", textSize: 27);
    public readonly QVButton Album = Button("Album", Text("STORY_TOP_ALBUM"), "camera", textSize: 27);

    public ILoadingEventTarget? LoadingGauge { get; set; }
    public StoryTopViewPerformer Performer { get; private set; } = null!;

    protected override SceneObject Build()
    {
        var group = new CanvasGroup();
        var story = Group("Story", Pages.At(Fill), Read.At(BottomRight, 36, 36, 270, 90), RewardPanel.At(Fill)).At(Right, 42, 0, 1296, 738);
        var all = Group(
                "All",
                Tabs.At(Left, 0, 0, 372, 756),
                story,
                Previous.At(Left, 420, 0, 90, 90),
                Next.At(Right, -3, 0, 90, 90),
                Foot(Continue.At(Left, 0, 0, 300, 96), Album.At(Left, 306, 0, 270, 96), Reward.At(Right, 0, 0, 660, 120))
            )
            .With(group);
        // Made here because the canvas group and the story group exist only within Build; until
        // then Performer is null despite its type.
        Performer = new(group, Tabs, story, Previous, [Album, Continue, Reward, Next]);
        return Page("StoryTop", all).With(Performer);
    }

    /// <summary>Shows the panel of school point rewards in place of the buttons that lead away.</summary>
    public void ShowRewardPanel(bool isOpen)
    {
        RewardPanel.Object.IsActive = isOpen;
        Reward.OnChangeBtnText(isOpen);
        // Reward stays visible, because the same button closes the panel again.
        Album.Object.IsActive = Continue.Object.IsActive = Read.Object.IsActive = !isOpen;
    }
}
