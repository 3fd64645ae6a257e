/*
 * Lets the player choose the character for one slot of a cross-story pair. The presenter builds a
 * model from the slot arguments and shows the characters of its school under the tabs. A tap on a
 * tab stores the school in the preferences and in the scene arguments and draws the list again,
 * while a tap on a character leads to the pair screen.
 */
namespace QV.Story;

public sealed class StoryCrossEpisodeView() : StoryEpisodeBaseView("StoryCross", Wide, lines: 2)
{
    public readonly StorySchoolTabs Schools = new();

    protected override float Drop => 54;

    protected override INode[] Extras() => [Schools.At(Top, 0, 24, 1500, 78)];

    public Task Show(StoryCrossEpisodeModel model)
    {
        Schools.SetSchoolTabNewBadges(model.IsUnreadCrossStoryInSchoolCharaIds);
        return Present(model.GetStoryCrossEpisodeCellDataList(), StoryFrames.PlaceOf(model.SchoolId));
    }
}

/// <summary>Chooses the character for one slot of the pair screen.</summary>
public sealed class StoryCrossEpisodePresenter(StoryCrossEpisodeView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        var slot = ArgsAs<StoryCrossArgs>();
        var model = new StoryCrossEpisodeModel(slot);
        view.Schools.SetToggle(model.SchoolId);
        await view.Show(model);
        OnTap(view.Chosen, who => Go(SceneConstants.STORY_CROSS_SECTION, PairWith(who.Id)));
        On(
            view.Schools.OnSelectSchool,
            school =>
            {
                model.SchoolId = school;
                LocalPrefs.Instance.Set(QVConstants.Story.Cross.TABSELECT_STORYCROSS, school);
                KeepArgs(this, slot with { SchoolId = school });
                return view.Show(model);
            }
        );

        // The other slot keeps its id: choosing 7 beside a Second of 12 gives First 7 and Second
        // 12 when Slot is 0.
        StoryCrossArgs PairWith(int chosen) =>
            slot.Slot == 0 ? new(model.SchoolId, chosen, slot.Second) : new(model.SchoolId, slot.First, chosen);
    }
}
