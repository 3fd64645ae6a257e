namespace QV.Shell;

/// <summary>The button that opens the messenger over any screen. While the messenger is open it gets the back key.</summary>
public interface IPassChatButton
{
    bool IsActivePassChat { get; }

    void OnBackButton();
}
