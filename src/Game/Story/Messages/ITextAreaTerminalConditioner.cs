namespace Scenario.Scripts.Commands;

/// <summary>Whether a line that appears at once waits for the speaker's mouth before it counts as shown.</summary>
public interface ITextAreaTerminalConditioner
{
    /// <summary>Seconds of automatic mouth movement; each speaker command sets its own.</summary>
    float A2DAutoLipSyncDuration { get; set; }
    bool IsWaitForMessageProcessTermination { get; }
}

public sealed class TextAreaVoiceDisableTerminalConditioner : ITextAreaTerminalConditioner
{
    public float A2DAutoLipSyncDuration { get; set; } = QVConstants.ADV.ADV_DEFAULT_AUTO_LIPSYNC_DURATION;
    public bool IsWaitForMessageProcessTermination => true;
}

/// <summary>For school and prologue stories with voices, where the voice moves the mouth.</summary>
public sealed class TextAreaVoiceEnableTerminalConditioner : ITextAreaTerminalConditioner
{
    public float A2DAutoLipSyncDuration { get; set; } = QVConstants.ADV.ADV_DEFAULT_AUTO_LIPSYNC_DURATION;
    public bool IsWaitForMessageProcessTermination => false;
}
