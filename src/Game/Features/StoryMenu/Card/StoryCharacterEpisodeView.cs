/*
 * Puts school tabs above the common character list, and Show passes it the characters and
 * background of the model's current school.
 */
namespace QV.Story;

/// <summary>A tab for each school, and its characters.</summary>
public sealed class StoryCharacterEpisodeView() : StoryEpisodeBaseView("StoryCard", new(336, 477))
{
    public readonly StorySchoolTabs Schools = new();

    protected override float Drop => 54;

    protected override INode[] Extras() => [Schools.At(Top, 0, 24, 1500, 78)];

    public Task Show(StoryCardEpisodeModel model) => Present(model.GetStoryEpisodeCellDataList(), StoryFrames.PlaceOf(model.SchoolId));
}
