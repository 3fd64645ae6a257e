namespace Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,
}

/// <summary>What the game has to say to its developers.</summary>
public sealed class Log
{
    readonly HashSet<string> said = [];

    public event Action<LogKind, string>? Written;

    /// <summary>While off, whatever is written is dropped.</summary>
    public bool IsEnabled { get; set; } = true;

    public void Info(string text) => Write(LogKind.Info, text);

    public void Warn(string text) => Write(LogKind.Warning, text);

    public void Error(string text) => Write(LogKind.Error, text);

    /// <summary>For what would repeat every frame, such as a missing picture.</summary>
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
