using static QV.QVConstants.Story.Card;

namespace QV.Story;

/// <summary>Both card story lists in one scene. Arguments: school, view, character, rarity, previous scene, card.</summary>
public sealed class StoryCardController(
    StoryCanvasGroupFade views,
    StoryCharacterEpisodeView characters,
    StoryCharacterEpisodeSelectView episodes
) : StoryControllerBase(views, SceneConstants.STORY_CARD, ROUTE_STORY_CARD_SCENE_TYPE)
{
    const string FromCardDetails = "PLAYER_CARD_TO_STORY";

    readonly StoryCardEpisodeModel model = new();

    protected override int InitTransition(object[] args)
    {
        int type = Stored(ROUTE_STORY_CARD_SCENE_TYPE, (int)ECardSceneType.CharacterSelect);
        model.SchoolId = Stored(ROUTE_STORY_CARD_SCHOOL_ID, 1);
        model.CharacterId = Stored(ROUTE_STORY_CARD_CHARACTER_ID, 1);
        model.CardRarity = Stored(ROUTE_STORY_CARD_RARITY, 1);
        if (args is [int school, int given, int character, int rarity, string previous, var card, ..])
        {
            model.SchoolId = school;
            type = given;
            model.CharacterId = character;
            model.CardRarity = rarity;
            PrevScene = previous;
            model.CardId = card as int? ?? Stored(DETAIL_SELECT_CARD_ID, 0);
            StoryRoutes.Keep((DETAIL_SELECT_CARD_ID, model.CardId));
        }
        model.PrevScene = PrevScene;
        characters.Schools.SetToggle(model.SchoolId);
        On(characters.Schools.OnSelectSchool, chosen => Change(chosen, model.CardRarity));
        On(episodes.OnSelectCardRarityAsObservable(), chosen => Change(model.SchoolId, chosen));
        OnTap(characters.Chosen, ShowEpisodes);
        return type;
    }

    Task Change(int school, int rarity)
    {
        model.SchoolId = school;
        model.CardRarity = rarity;
        return SwitchViewType();
    }

    void ShowEpisodes(StoryEpisodeCellData character)
    {
        model.CharacterId = character.Id;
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
        if (TakeFlag(FromCardDetails))
            return Navigation.GoBack();
        if (SceneType != (int)ECardSceneType.Section)
            return Leave([(int)StoryManager.State.Card]);
        OnCanvasFadeTransition((int)ECardSceneType.CharacterSelect);
        return Task.CompletedTask;
    }
}
