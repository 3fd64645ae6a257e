using QV;
using QV.Home;
using QV.Loading;
using QV.Shell;
using QV.Splash;
using QV.Title;
using QV.Tools;
using QV.Tutorial;
using QV.UI;
using Tollbeck;

namespace Client;

/// <summary>Every scene of the game, one line each.</summary>
static class Scenes
{
    static readonly Dictionary<string, Func<Options, INode>> Table = new()
    {
        ["Sandbox"] = static options => Scene(new Sandbox(options.Page)),
        [QVSystemSceneLoader.SYSTEM_SCENE] = static _ => System(),
        [SceneConstants.SPLASH] = static _ => Scene(new SplashView(), static view => new SplashPresenter(view)),
        [SceneConstants.ENTRY_POINT] = static _ => SceneObject.Flat("EntryPoint").With(new EntryPointPresenter()),
        [SceneConstants.TITLE] = static _ => Scene(new TitleView(), static view => new TitlePresenter(view)),
        [SceneConstants.SCHOOL_SELECT] = static _ =>
            Scene(
                new SchoolSelectView(),
                static view => new TutorialSchoolSelect(view, DialogManager.Instance.GetDialog<TutorialUserNameDialog>()!)
            ),
        [SceneConstants.LONG_LOADING] = static _ => Scene(new LoadingView(), static view => new LongLoading(view)),
        [SceneConstants.SHORT_LOADING] = static _ => Scene(new ShortLoadingView(), static view => new ShortLoading(view)),
        [SceneConstants.PROLOGUE_LOADING] = static _ => Scene(new ShortLoadingView(), static view => new PrologueLoading(view)),
        [SceneConstants.OPENING_MOVIE] = static _ => OpeningMovie(),
        [SceneConstants.MAINTENANCE] = static _ => Scene(new MaintenanceView(), static view => new Maintenance(view, isTemporary: false)),
        [SceneConstants.TEMPORARY_MAINTENANCE] = static _ =>
            Scene(new MaintenanceView(), static view => new Maintenance(view, isTemporary: true)),
        [SceneConstants.HOME] = static _ => Scene(new HomeView(), static view => new HomePresenter(view)),
        ["AssetTest"] = static _ => Scene(new QV.AssetBundle.Test.Tester()),
    };

    public static void Register(App app, Options options)
    {
        bool hasDialogs = false;
        foreach (var (name, make) in Table)
            app.Scenes.Register(
                name,
                () =>
                {
                    // The splash opens no dialog, and the first picture need not wait for them.
                    if (!hasDialogs && name != SceneConstants.SPLASH)
                    {
                        hasDialogs = true;
                        CommonDialogLoader.Initialize();
                    }
                    return make(options);
                }
            );
    }

    static SceneObject System()
    {
        var view = new QVSystemView();
        return view.Open().With(new QVSystemScene(view));
    }

    static SceneObject OpeningMovie()
    {
        var movie = new MoviePlayer();
        var scene = Scene(new LoadingView(), view => new TutorialOpeningMovie(view, movie));
        scene.AddChild(movie.Open());
        return scene;
    }

    /// <summary>A screen on a canvas of its own, with the presenter that runs it.</summary>
    static SceneObject Scene<T>(T view, Func<T, Component>? present = null)
        where T : SceneView
    {
        var root = SceneObject.Flat(view.GetType().Name, new Canvas());
        root.AddChild(view.Open());
        if (present != null)
            root.Add(present(view));
        return root;
    }
}
