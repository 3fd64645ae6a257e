namespace QV.Story;

/// <summary>The episodes of one character's cards.</summary>
public sealed class StoryCardEpisodeSelectPresenter(StoryCharacterEpisodeSelectView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        var model = new StoryCardEpisodeModel { Args = ArgsAs<StoryCardSectionArgs>() };
        await view.Show(model);
        On(
            view.OnSelectCardRarityAsObservable(),
            rarity =>
            {
                model.CardRarity = rarity;
                SceneTransitioner.Instance.KeepArgs(SceneConstants.STORY_CARD_SECTION, model.Args.Pack());
                return view.Show(model);
            }
        );
    }
}
