namespace Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,
}

/// <summary>Messages for the developers.</summary>
public sealed class Log
{
    readonly HashSet<string> said = [];

    public event Action<LogKind, string>? Written;

    /// <summary>False discards all messages.</summary>
    public bool IsEnabled { get; set; } = true;

    public void Info(string text) => Write(LogKind.Info, text);

    public void Warn(string text) => Write(LogKind.Warning, text);

    public void Error(string text) => Write(LogKind.Error, text);

    /// <summary>Logs a warning only once, for conditions that last many frames, such as a missing picture.</summary>
    public void WarnOnce(string text)
    {
        if (said.Add(text))
            Warn(text);
    }

    public void Write(LogKind kind, string text)
    {
        if (IsEnabled)
            Written?.Invoke(kind, text);
    }
}
