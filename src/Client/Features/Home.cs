/*
 * Builds the feature for the home screen, which has no way out, and a developer scene for its
 * card.
 */
using QV;
using QV.Home;
using QV.Shell;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature Home =>
        new(
            Row<HomeView>(SceneConstants.HOME, static view => new HomePresenter(view)) with
            {
                WayOut = null,
            },
            Row<HomeCardTestView>(nameof(HomeCardTest), static view => new HomeCardTest(view)).ForDevelopers("ホームのカードと身長")
        )
        {
            // Hands the shell the loader of the first home card.
            Connect = static _ => ShellHooks.Instance.PrepareHome = FirstHomeCard.Instance.Load,
        };
}
