namespace QV;

/// <summary>
/// For a scene that has no back bar, such as the developers' ones: the back key closes what is open there, and then leads to where the
/// scene was opened.
/// </summary>
public sealed class BackKeyExit : Component, IFrame
{
    /// <summary>A presenter hears the key by itself.</summary>
    public void Frame()
    {
        if (App.Current.Input.WentDown(Key.Escape) && Object.Get<QVSceneBase>() == null)
            BackKey.Press(static () => false);
    }

    /// <summary>False when no such scene is open. One that lies over another scene is closed by that.</summary>
    internal static bool Leave()
    {
        var transitioner = SceneTransitioner.Instance;
        if (!App.Current.Scenes.FindAll<BackKeyExit>().Any(exit => !transitioner.IsSubScene(exit.Object.Scene!.Name)))
            return false;
        Navigation.GoBack().Forget();
        return true;
    }
}
