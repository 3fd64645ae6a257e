/*
 * Leads through three views: the first character, the second character and the episodes of the
 * pair. InitTransition fills the model from stored values or a route and connects the events. Each
 * choice writes both character ids to the model before it requests a fade, and SwitchViewType then
 * stores the route and fills the view that SceneType names. GoBack takes the same path in reverse,
 * one view at a time.
 */
using static QV.QVConstants.Story.Cross;
using static QV.QVConstants.Story.Cross.ECrossSceneType;

namespace QV.Story;

/// <param name="View">Null opens the view that was shown last.</param>
public sealed record StoryCrossRouteArgs(
    int SchoolId = 0,
    ECrossSceneType? View = null,
    int First = 0,
    int Second = 0,
    string PrevScene = SceneConstants.STORY
) : SceneArgs;

/// <summary>The three cross story views in one scene.</summary>
public sealed class StoryCrossController(
    StoryCanvasGroupFade views,
    StoryCrossEpisodeView characters,
    StoryCrossEpisodeCharacterView partners,
    StoryCrossEpisodeSelectView episodes
) : StoryControllerBase(views, SceneConstants.STORY_CROSS, ROUTE_STORY_CROSS_SCENE_TYPE)
{
    const string FromProfile = "PLAYER_PROFILE_TO_CROSS";

    readonly StoryCrossEpisodeModel model = new(new());

    protected override int InitTransition()
    {
        int type = Stored(ROUTE_STORY_CROSS_SCENE_TYPE, (int)FirstCharacter);
        model.SchoolId = Stored(ROUTE_STORY_CROSS_SCHOOL_ID, 1);
        model.CharacterId_1 = Stored(ROUTE_STORY_CROSS_FIRST_CHARACTER_ID, 0);
        model.CharacterId_2 = Stored(ROUTE_STORY_CROSS_SECOND_CHARACTER_ID, 0);
        // Only a route with a View replaces the stored values; it then replaces all four and
        // PrevScene too.
        if (ArgsAs<StoryCrossRouteArgs>() is { View: { } given } route)
        {
            model.SchoolId = route.SchoolId;
            type = (int)given;
            model.CharacterId_1 = route.First;
            model.CharacterId_2 = route.Second;
            PrevScene = route.PrevScene;
        }
        characters.Schools.SetToggle(model.SchoolId);
        On(characters.Schools.OnSelectSchool, ShowSchool);
        // Each list sets its own half of the pair and passes the other half on unchanged.
        OnTap(characters.Chosen, who => Show(SecondCharacter, who.Id, model.CharacterId_2));
        OnTap(partners.Chosen, who => Show(Section, model.CharacterId_1, who.Id));
        return type;
    }

    Task ShowSchool(int school)
    {
        model.SchoolId = school;
        return SwitchViewType();
    }

    void Show(ECrossSceneType view, int first, int second)
    {
        model.CharacterId_1 = first;
        model.CharacterId_2 = second;
        OnCanvasFadeTransition((int)view);
    }

    protected override Task SwitchViewType()
    {
        // This stores the shared model. The first view gets a separate model with only the school,
        // so showing it does not clear the pair kept here.
        model.KeepRoute();
        return (ECrossSceneType)SceneType switch
        {
            Section => episodes.Show(model),
            SecondCharacter => partners.Show(model),
            // Here the list starts a new pair, so it also offers the characters of the last one.
            _ => characters.Show(new(new(model.SchoolId))),
        };
    }

    protected override Task GoBack()
    {
        // The first view has none before it, so going back leaves the scene: to the character list
        // if the player came from there, else to the top of the stories.
        if (SceneType == (int)FirstCharacter)
            return Leave(
                PrevScene == SceneConstants.CHARACTER_LIST
                    ? new CharacterListArgs(SceneConstants.CHARACTER_PROFILE, IsAddSubScene: true)
                    : new StoryTopArgs((int)StoryManager.State.Cross)
            );
        // The flag is asked for only in the second view. In the episode view the left side is
        // false, so TakeFlag is not called and the flag stays as it is.
        if (SceneType == (int)SecondCharacter && TakeFlag(FromProfile))
            return Navigation.GoBack();
        // Relies on the enum's order, in which each view's value is one above that of the view
        // before it. A new or moved member would change where this leads.
        OnCanvasFadeTransition(SceneType - 1);
        return Task.CompletedTask;
    }
}
