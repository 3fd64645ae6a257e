/*
 * Shows the episodes of the character given in the arguments and redraws them when another rarity
 * is chosen.
 */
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
                // Must follow the change of CardRarity, since Args is a copy made on reading.
                KeepArgs(this, model.Args);
                return view.Show(model);
            }
        );
    }
}
