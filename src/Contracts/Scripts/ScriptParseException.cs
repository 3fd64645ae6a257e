namespace Scenario.Scripts;

/// <summary>A script is malformed at this line of the main script.</summary>
public sealed class ScriptParseException(int line, string reason) : FormatException($"line {line}: {reason}")
{
    public int Line => line;
    public string Reason => reason;
}
