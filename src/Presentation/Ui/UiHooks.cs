using QV.Sound;
using static QV.QVConstants.App.Se;

namespace QV.UI;

/// <summary>The functions and the state of the game that widgets need. Tests and tools replace them.</summary>
public sealed class UiHooks
{
    public static UiHooks Current => App.Current.Single<UiHooks>();

    /// <summary>Plays a cue of the buttons' cue sheet, if that is loaded.</summary>
    public Action<string> PlaySystemSe { get; set; } = static cue => RIVudadAroduvo.Instance?.PlaySystemSe(cue);

    /// <summary>Shows the messenger's notice if an answer of the server contained a new message.</summary>
    public Action NotifyIfHasMessage { get; set; } = static () => { };

    /// <summary>Holds back the notice of a finished mission.</summary>
    public bool IsMissionNoticeHeld { get; set; }

    /// <summary>Whether the notice of a finished mission is visible. The messenger's notice waits, because it has the same place.</summary>
    public bool IsMissionNoticeShown { get; set; }

    /// <summary>Whether the messenger's notice is visible. The notice of a finished mission waits for that too.</summary>
    public bool IsPassChatPlaying { get; set; }

    /// <summary>The number of celebrations and results that fill the screen. Notices are hidden until they have ended.</summary>
    public int Celebrations { get; set; }

    /// <summary>The sound of a button, for whatever else is tapped.</summary>
    public static void Click() => Current.Play(SystemSeType.ButtonDecision);

    public void Play(SystemSeType type)
    {
        if (type != SystemSeType.None)
            PlaySystemSe(SeCueSeetDictionary[type]);
    }

    /// <summary>Whether a request to the server is running. Taps are ignored in the meantime.</summary>
    public Func<bool> IsRequesting { get; set; } = static () => AccessManager.Instance.IsRequesting;
}
