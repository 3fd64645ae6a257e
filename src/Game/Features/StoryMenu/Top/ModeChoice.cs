/*
 * Opens the scene that belongs to a page of the story top and sets the shared state which that
 * scene relies on. The selected character is cleared first, for every page.
 */
using static QV.QVConstants.Story.Cross;
using Page = QV.Story.StoryManager.State;

namespace QV.Story;

/// <summary>Where each page of the story top leads.</summary>
static class ModeChoice
{
    public static Task OnTransition(Page page)
    {
        var manager = StoryManager.Instance;
        var prefs = LocalPrefs.Instance;
        StoryDataController.Instance.SelectCharaId = 0;
        switch (page)
        {
            case Page.Card:
                // A stored 0 becomes 1, so the card scene starts with a school.
                int school = Math.Max(prefs.Get<int>(StoryCardEpisodeModel.TABSELECT_STORYCARD), 1);
                return Go(SceneConstants.STORY_CARD, new StoryCardSectionArgs(school));
            case Page.Cross:
                // The pair screen reads this preference when a slot is tapped, so a 0 is replaced
                // before going there.
                if (prefs.Get<int>(TABSELECT_STORYCROSS) == 0)
                    prefs.Set(TABSELECT_STORYCROSS, 1, autoSave: false);
                return Go(SceneConstants.STORY_CROSS_SECTION);
            case Page.PassChat:
                return Go(SceneConstants.STORY_PASS_CHAT);
            case Page.Event:
                return Go(SceneConstants.STORY_EVENT);
            case Page.Other:
                manager.StoryMode = StoryManager.Mode.Prologue;
                return Go(SceneConstants.STORY_OTHER);
            // The remaining pages are schools: the page's number serves both as the school type
            // and as the school id in the arguments.
            default:
                manager.StoryMode = StoryManager.Mode.School;
                manager.SchoolType = (StoryManager.School)page;
                return Go(SceneConstants.STORY_SCHOOL, new StorySchoolArgs((int)page));
        }
    }
}
