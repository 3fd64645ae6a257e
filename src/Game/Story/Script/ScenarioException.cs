namespace Scenario.Scripts;

/// <summary>A mistake in a script. The runner logs it and goes on with the next command.</summary>
public sealed class ScenarioException(CommandData? command, string? message = null, Exception? inner = null)
    : Exception(message ?? inner?.Message, inner)
{
    public ScenarioException(string message, Exception? inner = null)
        : this(null, message, inner) { }

    public CommandData? Command => command;
}
