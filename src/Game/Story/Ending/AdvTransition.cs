/*
 * Chooses the way out of a story from its mode and the scene noted in the read story's info: the
 * album and card cases open their scene with fresh arguments, and the rest go one step back.
 */
using QV.Story;

namespace QV.ADV;

/// <summary>Leads from the covered story scene to the screen that opened it, or one step back when that screen cannot be told.</summary>
public static class AdvTransition
{
    public static Task OnTransition(StoryManager.Mode mode, StoryDataController.ReadStoryInfo? info)
    {
        // Stays null in other modes or without info, so an album read with no school falls out of
        // the switch to the step back.
        var school = mode == StoryManager.Mode.School && info != null ? StoryMaster.GetStorySchoolMaster(info.StoryId) : null;
        switch (info?.PrevStoryScene)
        {
            case SceneConstants.PHOTO_ALBUM when school != null:
                return Go(SceneConstants.PHOTO_ALBUM, new PhotoAlbumArgs(school.SchoolId));
            case SceneConstants.PLAYER_CARD_DETAILS:
                int card = LocalPrefs.Instance.Get<int>(QVConstants.Story.Card.DETAIL_SELECT_CARD_ID);
                return Go(
                    SceneConstants.STORY_CARD,
                    new StoryCardSectionArgs(StoryMaster.GetCardSchoolId(info.StoryId), info.CharacterId1, CardId: card)
                );
        }
        if (school != null)
        {
            // Both values are written before GoBack, while the story's school is still at hand
            // here.
            StoryManager.Instance.StoryMode = mode;
            StoryManager.Instance.SchoolType = (StoryManager.School)school.SchoolId;
        }
        else if (mode == StoryManager.Mode.Prologue)
            StoryManager.Instance.StoryMode = mode;
        return GoBack();
    }
}
