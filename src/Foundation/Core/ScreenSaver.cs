namespace QV;

/// <summary>Allows or blocks the system's screen saver. Does nothing in a game without a window.</summary>
public sealed class ScreenSaver
{
    public static ScreenSaver Instance => App.Current.Single<ScreenSaver>();

    public Action<bool> Allow { get; set; } = static _ => { };
}
