using QV.ADV;
using QV.Sound;
using QV.Story;

namespace Scenario.Scripts.Commands;

/// <summary>The state of the current line, which the message windows, the menu's auto mode and the voices share.</summary>
public sealed class TextAreaController(ITextAreaTerminalConditioner conditioner)
{
    /// <summary>Raised with the speaker's id when a line starts typing.</summary>
    public event Action<string>? OnStartMessage;

    /// <summary>Raised when the line is fully shown.</summary>
    public event Action<string>? OnEndMessage;

    /// <summary>Raised when the line is advanced.</summary>
    public event Action<string>? OnMoveNext;

    public ITextAreaTerminalConditioner TextAreaTerminalConditioner => conditioner;
    public bool IsAutoPlaying { get; set; }

    /// <summary>The line's voice has ended, or it has none.</summary>
    public bool IsEndVoice { get; set; } = true;

    /// <summary>The line is being advanced.</summary>
    public bool IsNextMessage { get; set; }

    /// <summary>Auto mode has decided to advance the line.</summary>
    public bool IsAutoNextMessage { get; set; }

    /// <summary>The line is fully shown.</summary>
    public bool IsEndMessage { get; private set; }

    /// <summary>Until this time, auto mode leaves the line on the screen.</summary>
    double heldUntil;

    public void StartMessage(string speakerId)
    {
        IsNextMessage = false;
        IsAutoNextMessage = false;
        IsEndVoice = true;
        IsEndMessage = false;
        if (AdvSceneController.Instance is { } scene)
        {
            scene.IsMenuAutoMode = IsAutoPlaying;
            scene.IsEndMassage = false;
        }
        OnStartMessage?.Invoke(speakerId);
    }

    public void EndMessage(string speakerId)
    {
        OnEndMessage?.Invoke(speakerId);
        IsEndMessage = true;
        AdvSceneController.Instance?.IsEndMassage = true;
    }

    public void MoveNext(string speakerId)
    {
        OnMoveNext?.Invoke(speakerId);
        IsNextMessage = false;
        IsAutoNextMessage = false;
    }

    /// <summary>Auto mode leaves a line that the player sees again for as long as one that appears at once.</summary>
    public void HoldLine() => heldUntil = Engine.Time.Now + conditioner.A2DAutoLipSyncDuration + QVConstants.ADV.DefaultAutoInterval;

    /// <summary>In auto mode, decides to advance a line that is fully shown and whose voice has ended.</summary>
    public void SetCheckMessageNextMode() =>
        IsAutoNextMessage |=
            IsAutoPlaying
            && IsEndMessage
            && Engine.Time.Now >= heldUntil
            && (!StoryDataController.Instance.IsAdvVoicePlay || (IsEndVoice && RIVudadAroduvo.Instance?.IsVoicePlayEnd != false));
}
