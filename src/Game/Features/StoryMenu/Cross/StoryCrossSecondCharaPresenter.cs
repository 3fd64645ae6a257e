/*
 * Lets the player choose a partner for a character who is already known. The first character comes
 * in with the pair arguments, and his picture stands beside the list of partners that the model
 * creates. A tap on a partner writes that id into the second place of the pair and goes to the
 * pair screen, with the rest of the pair unchanged.
 */
namespace QV.Story;

public sealed class StoryCrossEpisodeCharacterView() : StoryEpisodeBaseView("StoryCrossSecondChara", Wide, lines: 2)
{
    readonly ImageLoader selecting = Picture("Picture");

    protected override float Drop => 138;
    protected override float EntranceDelay => QVConstants.Story.AnimationStartShortDelay;

    protected override INode[] Extras() =>
        [
            StoryFrames.Framed("Selecting", selecting).At(TopLeft, 36, 0, Wide.X, Wide.Y),
            Band("Hint", Text("STORY_CROSS_CHOOSE_PARTNER")).At(TopLeft, 624, 75, h: 69),
        ];

    public override StoryTransition.TransitionInfoBase GetBackTransitionInfo() => new();

    public Task Show(StoryCrossEpisodeModel model)
    {
        var partners = model.CreateCrossTargetCellDatas();
        // The flag is true only above the limit; a count equal to ScrollArrowViewNum leaves it
        // false.
        SetViewArrowImage(partners.Count > QVConstants.Story.ScrollArrowViewNum);
        return Task.WhenAll(
            selecting.LoadImage(AssetDataLoad.GetCrossSelectImagePath(model.CharacterId_1)),
            Present(partners, StoryFrames.PlaceOf(model.SchoolId))
        );
    }
}

/// <summary>The partners of one character; his profile leads here.</summary>
public sealed class StoryCrossSecondCharaPresenter(StoryCrossEpisodeCharacterView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        var pair = ArgsAs<StoryCrossArgs>();
        OnTap(view.Chosen, partner => Go(SceneConstants.STORY_CROSS_SECTION, pair with { Second = partner.Id }));
        return view.Show(new(pair));
    }
}
