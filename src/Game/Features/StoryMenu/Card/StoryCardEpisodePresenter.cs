/*
 * Connects the school tabs and character list to one StoryCardEpisodeModel. A new school is saved
 * and redrawn here, while a tapped character leads on to the section scene.
 */
namespace QV.Story;

/// <summary>Lets the player choose the character whose card stories he wants to read.</summary>
public sealed class StoryCardEpisodePresenter(StoryCharacterEpisodeView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        var model = new StoryCardEpisodeModel { Args = ArgsAs<StoryCardSectionArgs>() };
        view.Schools.SetToggle(model.SchoolId);
        await view.Show(model);
        // Args is read at the tap, so it holds the school chosen last. Rarity 0 opens the next
        // screen on all cards.
        OnTap(view.Chosen, who => Go(SceneConstants.STORY_CARD_SECTION, model.Args with { CharacterId = who.Id, Rarity = 0 }));
        On(
            view.Schools.OnSelectSchool,
            school =>
            {
                model.SchoolId = school;
                LocalPrefs.Instance.Set(StoryCardEpisodeModel.TABSELECT_STORYCARD, school);
                KeepArgs(this, model.Args);
                return view.Show(model);
            }
        );
    }
}
