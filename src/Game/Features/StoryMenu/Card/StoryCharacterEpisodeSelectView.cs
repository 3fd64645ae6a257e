/*
 * Extends the common episode screen with the character's name and rarity tabs. Show fills it from
 * the model, and the chosen tab's index is passed out as the rarity.
 */
using R3;

namespace QV.Story;

/// <summary>A character's banner, a tab for each rarity, and the episodes of his cards.</summary>
public sealed class StoryCharacterEpisodeSelectView()
    : StoryEpisodeSelectView("StoryCardSection", static () => new StoryCharacterEpisodeCell())
{
    readonly TabBase rarities = Tabs("Rarities", Text("STORY_CARD_TAB_ALL"), "N", "R", "SR", "SSR");
    readonly TextPlate name = Band("Name");

    public Observable<int> OnSelectCardRarityAsObservable() => rarities.Chosen;

    /// <summary>
    /// Leaves room for the rarity tabs, which take 6 + 72 = 78.
    /// </summary>
    protected override float HeadRoom => 90;

    protected override INode[] Side() =>
        [.. base.Side(), name.At(TopLeft, 48, 672, h: 72), rarities.At(TopRight, 48, 6, ListWidth - 54, 72)];

    public override StoryTransition.TransitionInfoBase GetBackTransitionInfo() => new();

    public Task Show(StoryCardEpisodeModel model)
    {
        // The rarity is the tab's index: 0 is the tab for all, 3 is "SR". A number without a tab
        // gives null and changes nothing.
        rarities.GetToggles().ElementAtOrDefault(model.CardRarity)?.IsOn = true;
        name.Text = DatabaseManager.Instance.CharacterMasterTable.FindById(model.CharacterId)?.FullName ?? "";
        Episodes.Show(model.CreateCardEpisodeCellDataList());
        // Both pictures load at the same time, and the task ends when the slower one is done.
        return Task.WhenAll(
            SetViewImage(AssetDataLoad.GetCharacterListImagePath(model.CharacterId)),
            Place.LoadImage(StoryFrames.PlaceOf(model.SchoolId))
        );
    }
}
