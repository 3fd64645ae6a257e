namespace QV;

/// <summary>
/// For scenes without a back bar, such as the developers' ones: the back key closes what is open, and then returns to the scene before.
/// </summary>
public sealed class BackKeyExit : Component, IFrame
{
    /// <summary>A scene with a presenter hears the key through that.</summary>
    public void Frame()
    {
        if (App.Current.Input.WentDown(Key.Escape) && Object.Get<QVSceneBase>() == null)
            BackKey.Press(static () => false, Lifetime);
    }

    /// <summary>Returns false when no such scene is open. A scene that lies over another one is closed by that one.</summary>
    internal static bool Leave()
    {
        var transitioner = SceneTransitioner.Instance;
        if (!App.Current.Scenes.FindAll<BackKeyExit>().Any(exit => !transitioner.IsSubScene(exit.Object.Scene!.Name)))
            return false;
        Navigation.GoBack().Forget();
        return true;
    }
}
