namespace Scenario.Scripts;

/// <summary>The script has an error in this line of the main script.</summary>
public sealed class ScriptParseException(int line, string reason) : FormatException($"line {line}: {reason}")
{
    public int Line => line;
    public string Reason => reason;
}
