/*
 * Lists the scenes around the game proper: system, splash, entry point, title, school choice,
 * opening movie and maintenance. SystemScene and OpeningMovie are methods of their own because
 * their scenes take more than one step to put together. The two maintenance names share a view and
 * a presenter class and differ only in isTemporary.
 */
using QV;
using QV.Loading;
using QV.Shell;
using QV.Splash;
using QV.Title;
using QV.Tutorial;
using QV.UI;

namespace Client;

static partial class Scenes
{
    static Feature Shell =>
        new(
            new SceneRow(QVSystemSceneLoader.SYSTEM_SCENE, static _ => SystemScene()),
            new SceneRow(SceneConstants.SPLASH, static _ => Scene(new SplashView(), static view => new SplashPresenter(view))),
            Row<EntryPointView>(SceneConstants.ENTRY_POINT, static _ => new EntryPointPresenter()),
            new SceneRow(SceneConstants.TITLE, static _ => Scene(new TitleView(), static view => new TitlePresenter(view)))
            {
                WayOut = "tap TouchPlane",
            },
            Row<SchoolSelectView>(SceneConstants.SCHOOL_SELECT, static view => new TutorialSchoolSelect(view)) with
            {
                WayOut = null,
            },
            new SceneRow(SceneConstants.OPENING_MOVIE, static _ => OpeningMovie()),
            new(
                SceneConstants.MAINTENANCE,
                static _ => Scene(new MaintenanceView(), static view => new Maintenance(view, isTemporary: false))
            ),
            new(
                SceneConstants.TEMPORARY_MAINTENANCE,
                static _ => Scene(new MaintenanceView(), static view => new Maintenance(view, isTemporary: true))
            )
        );

    /// <summary>
    /// Open and QVSystemScene must get the same view instance, or the controller would work on a
    /// view that is not on screen.
    /// </summary>
    static SceneObject SystemScene()
    {
        var view = new QVSystemView();
        return view.Open().With(new QVSystemScene(view));
    }

    /// <summary>
    /// The movie view is made first because the presenter's lambda captures it, which is also why
    /// that lambda cannot be static. Its opened object then becomes a child of the loading scene.
    /// </summary>
    static SceneObject OpeningMovie()
    {
        var movie = new TitleMovieView();
        var scene = Scene(new LoadingView(), view => new TutorialOpeningMovie(view, movie));
        scene.AddChild(movie.Open());
        return scene;
    }
}
