namespace QV.UI;

/// <summary>What widgets ask of the rest of the game. The client fills it at start.</summary>
public sealed class UiHooks
{
    public static UiHooks Current => App.Current.Single<UiHooks>();

    /// <summary>Plays a cue of the sheet "Se_System".</summary>
    public Action<string> PlaySystemSe { get; set; } = static _ => { };

    /// <summary>Whether a request to the server is under way: taps are swallowed meanwhile.</summary>
    public Func<bool> IsRequesting { get; set; } = static () => false;
}
