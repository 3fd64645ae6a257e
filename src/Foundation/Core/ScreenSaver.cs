namespace QV;

/// <summary>The window's screen-saver switch. A game without a window has none.</summary>
public sealed class ScreenSaver
{
    public static ScreenSaver Instance => App.Current.Single<ScreenSaver>();

    public Action<bool> Allow { get; set; } = static _ => { };
}
