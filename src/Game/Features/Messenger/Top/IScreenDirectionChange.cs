namespace QV.PassChat;

/// <summary>A part of the chat window that has another layout when the window is upright.</summary>
public interface IScreenDirectionChange
{
    void SetLandscape();
    void SetPortrait();
}
