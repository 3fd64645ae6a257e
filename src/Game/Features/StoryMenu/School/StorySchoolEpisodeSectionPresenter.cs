/*
 * Shows the sections of one chapter with the school's points, and draws both again when the points
 * change. The chapter comes from the stored route, which a fresh visit first overwrites with the
 * scene arguments. Coming back keeps the route, unless it holds no school.
 */
namespace QV.Story;

public sealed class StorySchoolSectionView() : StoryEpisodeSelectView("StorySchoolSection")
{
    public readonly Label SchoolPoints = Line("Points", "", Face.Title, align: TextAlign.Right);

    protected override INode[] Side() =>
        [.. base.Side(), StoryFrames.Figure(Text("STORY_POINT_HEADING"), SchoolPoints).At(TopLeft, 48, 666, 456, 90)];

    public override StoryTransition.TransitionInfoBase GetBackTransitionInfo() => new(SchoolId: TransitionInfo?.SchoolId ?? 0);
}

/// <summary>The sections of a chapter.</summary>
public sealed class StorySchoolEpisodeSectionPresenter(StorySchoolSectionView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        // Reading on may have led into another chapter; the story scene has stored which.
        if (!SceneTransitioner.Instance.IsPrevScene || StorySchoolEpisodeModel.Route.SchoolId == 0)
            StorySchoolEpisodeModel.Route = ArgsAs<StorySchoolArgs>();
        var (school, part, chapter) = StorySchoolEpisodeModel.Route;
        var model = new StorySchoolEpisodeModel(school);
        // The first filling is done by hand, because PointChanges skips the current value and
        // fires only on later changes.
        ShowSections();
        On(model.PointChanges, ShowSections);
        return Task.WhenAll(view.SetViewImage(model.GetBannerPath(part, chapter)), view.Place.LoadImage(StoryFrames.PlaceOf(school)));

        void ShowSections()
        {
            // The total is read from the model, as this function also runs when no change has
            // fired.
            view.SchoolPoints.Text = $"{model.GetSchoolPoint():N0}";
            view.Episodes.Show(model.CreateSectionCellDatas(part, chapter), keepsPlace: true);
        }
    }
}
