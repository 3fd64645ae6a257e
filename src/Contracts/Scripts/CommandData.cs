namespace Scenario.Scripts;

/// <summary>A parsed command of a story script.</summary>
/// <param name="Name">The first token of the tag, as written.</param>
/// <param name="OriginalParameters">The whole tag text, for diagnostics.</param>
/// <param name="Parameters">The values by name, in the order of the script. Names are case-sensitive.</param>
/// <param name="Line">The line in the main script. For a command from a macro or an import, it is the line of the tag that inserted it.</param>
public sealed record CommandData(string Name, string OriginalParameters, IReadOnlyDictionary<string, string> Parameters, int Line = 0);
