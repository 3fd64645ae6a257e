using QV.Sound;
using static QV.QVConstants.App.Se;

namespace QV.UI;

/// <summary>What widgets ask of the rest of the game. Tests and tools put something else in its place.</summary>
public sealed class UiHooks
{
    public static UiHooks Current => App.Current.Single<UiHooks>();

    /// <summary>Plays a cue of the buttons' sheet, if that is loaded.</summary>
    public Action<string> PlaySystemSe { get; set; } = static cue => RIVudadAroduvo.Instance?.PlaySystemSe(cue);

    /// <summary>Shows the messenger's notice, if an answer of the server has brought a new message.</summary>
    public Action NotifyIfHasMessage { get; set; } = static () => { };

    /// <summary>While it is set, the notice of a finished mission waits.</summary>
    public bool IsMissionNoticeHeld { get; set; }

    /// <summary>The notice of a finished mission shows. The messenger's waits, because both have the same place.</summary>
    public bool IsMissionNoticeShown { get; set; }

    /// <summary>The messenger sets it while its own notice shows; the notice of a finished mission waits for that too.</summary>
    public bool IsPassChatPlaying { get; set; }

    /// <summary>How many celebrations and results fill the screen. Notices give way to them and come back afterwards.</summary>
    public int Celebrations { get; set; }

    public void Play(SystemSeType type)
    {
        if (type != SystemSeType.None)
            PlaySystemSe(SeCueSeetDictionary[type]);
    }

    /// <summary>Whether a request to the server is under way: taps are swallowed meanwhile.</summary>
    public Func<bool> IsRequesting { get; set; } = static () => AccessManager.Instance.IsRequesting;
}
