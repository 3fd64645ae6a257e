/*
 * Switches between the choice of a character and the list of that character's card episodes.
 * InitTransition fills the shared model from stored values, lets a route replace them, and
 * connects the events of both views. School, rarity and character choices are written to the model
 * first; then SwitchViewType stores the model's route and shows the view that SceneType names.
 */
using static QV.QVConstants.Story.Card;

namespace QV.Story;

/// <param name="View">Null opens the view that was shown last.</param>
/// <param name="CardId">Null opens the card whose details were shown last.</param>
public sealed record StoryCardRouteArgs(
    int SchoolId = 0,
    ECardSceneType? View = null,
    int CharacterId = 0,
    int Rarity = 0,
    string PrevScene = SceneConstants.STORY,
    int? CardId = null
) : SceneArgs;

/// <summary>Both card story lists in one scene.</summary>
public sealed class StoryCardController(
    StoryCanvasGroupFade views,
    StoryCharacterEpisodeView characters,
    StoryCharacterEpisodeSelectView episodes
) : StoryControllerBase(views, SceneConstants.STORY_CARD, ROUTE_STORY_CARD_SCENE_TYPE)
{
    const string FromCardDetails = "PLAYER_CARD_TO_STORY";

    readonly StoryCardEpisodeModel model = new();

    protected override int InitTransition()
    {
        int type = Stored(ROUTE_STORY_CARD_SCENE_TYPE, (int)ECardSceneType.CharacterSelect);
        model.SchoolId = Stored(ROUTE_STORY_CARD_SCHOOL_ID, 1);
        model.CharacterId = Stored(ROUTE_STORY_CARD_CHARACTER_ID, 1);
        model.CardRarity = Stored(ROUTE_STORY_CARD_RARITY, 1);
        // A route without a View is ignored as a whole, and the stored values above remain.
        if (ArgsAs<StoryCardRouteArgs>() is { View: { } given } route)
        {
            model.SchoolId = route.SchoolId;
            type = (int)given;
            model.CharacterId = route.CharacterId;
            model.CardRarity = route.Rarity;
            PrevScene = route.PrevScene;
            // Without a card id in the route, the stored one is used. The result is stored again
            // at once, so a later route without an id finds this card.
            model.CardId = route.CardId ?? Stored(DETAIL_SELECT_CARD_ID, 0);
            StoryRoutes.Keep((DETAIL_SELECT_CARD_ID, model.CardId));
        }
        model.PrevScene = PrevScene;
        // The school is restored before the handlers are attached. In the other order, this could
        // count as a choice and refresh a view during set-up.
        characters.Schools.SetToggle(model.SchoolId);
        On(characters.Schools.OnSelectSchool, chosen => Change(chosen, model.CardRarity));
        On(episodes.OnSelectCardRarityAsObservable(), chosen => Change(model.SchoolId, chosen));
        OnTap(characters.Chosen, ShowEpisodes);
        return type;
    }

    /// <summary>
    /// Serves both filters: each passes its new value with the other's current one. The view is
    /// refreshed in place, without a fade.
    /// </summary>
    Task Change(int school, int rarity)
    {
        model.SchoolId = school;
        model.CardRarity = rarity;
        return SwitchViewType();
    }

    void ShowEpisodes(StoryEpisodeCellData character)
    {
        model.CharacterId = character.Id;
        // A rarity chosen for the previous character does not carry over to the new one.
        model.CardRarity = 0;
        OnCanvasFadeTransition((int)ECardSceneType.Section);
    }

    protected override Task SwitchViewType()
    {
        model.KeepRoute();
        return SceneType == (int)ECardSceneType.Section ? episodes.Show(model) : characters.Show(model);
    }

    protected override Task GoBack()
    {
        // This check comes before the one for the view, so the flag leads back through the
        // navigation from either list.
        if (TakeFlag(FromCardDetails))
            return Navigation.GoBack();
        if (SceneType != (int)ECardSceneType.Section)
            return Leave(new StoryTopArgs((int)StoryManager.State.Card));
        OnCanvasFadeTransition((int)ECardSceneType.CharacterSelect);
        return Task.CompletedTask;
    }
}
