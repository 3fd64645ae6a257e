namespace QV.Shell;

/// <summary>The button that opens the messenger over any screen. The back key goes to it while the messenger is open.</summary>
public interface IPassChatButton
{
    bool IsActivePassChat { get; }

    void OnBackButton();
}
