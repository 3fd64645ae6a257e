/*
 * Lists the chapters of the school given in the scene arguments and leads from a tapped one to its
 * sections, which belong to the first part.
 */
using static QV.QVConstants.Story;

namespace QV.Story;

public sealed class StorySchoolEpisodeView() : StoryEpisodeBaseView("StorySchool", Tall);

/// <summary>The chapters of a school.</summary>
public sealed class StorySchoolEpisodePresenter(StorySchoolEpisodeView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        int school = ArgsAs<StorySchoolArgs>().SchoolId;
        var model = new StorySchoolEpisodeModel(school);
        var chapters = model.CreateChapterEpisodeCellDataList();
        OnTap(view.Chosen, chapter => Go(SceneConstants.STORY_SCHOOL_SECTION, new StorySchoolArgs(school, FirstPartNumber, chapter.Id)));
        view.SetViewArrowImage(chapters.Count > ScrollArrowViewNum);
        // Masks, badges and release texts depend on the points, so the cells are built anew; the
        // list made above would still show the old state.
        On(model.PointChanges, _ => view.Present(model.CreateChapterEpisodeCellDataList(), StoryFrames.PlaceOf(school)));
        return view.Present(chapters, StoryFrames.PlaceOf(school));
    }
}
