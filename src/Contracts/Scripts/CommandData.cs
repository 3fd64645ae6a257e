namespace Scenario.Scripts;

/// <summary>One parsed command of a story script.</summary>
/// <param name="Name">The first token of the tag, as written.</param>
/// <param name="OriginalParameters">The whole tag text, for diagnostics.</param>
/// <param name="Parameters">Values by name, in script order. Names are case-sensitive.</param>
/// <param name="Line">The line of the main script; a command from a macro or an import has the line of the tag that brought it.</param>
public sealed record CommandData(string Name, string OriginalParameters, IReadOnlyDictionary<string, string> Parameters, int Line = 0);
