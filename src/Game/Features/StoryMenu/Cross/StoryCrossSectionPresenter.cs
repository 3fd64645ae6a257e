/*
 * Runs the pair screen, where a tap on either slot opens the choice of a character with the whole
 * pair, the slot's number and its present character, and going back leads to the cross page of the
 * story top.
 */
namespace QV.Story;

/// <summary>The pair screen of the cross stories.</summary>
public sealed class StoryCrossSectionPresenter(StoryCrossEpisodeSelectView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        var pair = ArgsAs<StoryCrossArgs>();
        OnTap(view.First.Select, () => Choose(pair with { Slot = 0, Tapped = pair.First }));
        OnTap(view.Second.Select, () => Choose(pair with { Slot = 1, Tapped = pair.Second }));
        return view.Show(new(pair));
    }

    /// <summary>
    /// The school is the tab that was stored last, and it replaces the one in the pair.
    /// </summary>
    static Task Choose(StoryCrossArgs slot) =>
        Go(SceneConstants.STORY_CROSS, slot with { SchoolId = LocalPrefs.Instance.Get<int>(QVConstants.Story.Cross.TABSELECT_STORYCROSS) });

    protected override Task GoBack() => Go(SceneConstants.STORY, new StoryTopArgs((int)StoryManager.State.Cross));
}
