/*
 * Turns the text of a story script into a flat list of commands. Parse strips the comments and
 * hands the text to ParseText, which walks from tag to tag: text between tags becomes "text"
 * commands, a definition is stored, and a macro or an import is expanded by calling ParseText
 * again one level deeper. CreateCommand builds the commands, messages included, and replaces
 * constants in their values. Macros, constants, the tag count and the current line are shared by
 * all levels, so a definition must come before its use, and one made in an import holds for the
 * text after it.
 */
using System.Collections.ObjectModel;
using System.Text.RegularExpressions;

namespace Scenario.Scripts;

/// <summary>Parses a script in the bracket-tag language. Use a new parser for each script, because it keeps macros and constants.</summary>
public sealed partial class TextParser : IScriptParser
{
    public const string DefineStartCommand = "define";
    public const string DefineEndCommandWithBrackets = "[defineEnd]";
    public const string ConstCommandName = "const";
    public const string ImportPathStartString = "import path=";

    // Macros that expand themselves, or each other many times over, would never end.
    const int DeepestNesting = 32;
    /// <summary>
    /// The depth limit is not enough alone: macros that each use the next one twice reach 2^20,
    /// over a million tags, only 20 levels deep.
    /// </summary>
    const int MostTags = 200_000;

    /// <summary>
    /// Bodies stay raw text and are parsed at each use, so a malformed tag in one is reported
    /// there, not at its definition.
    /// </summary>
    readonly Dictionary<string, string> defines = new(100);
    readonly Dictionary<string, string> consts = new(100);
    IReadOnlyDictionary<string, string> importedScripts = ReadOnlyDictionary<string, string>.Empty;
    List<CommandData> commands = [];
    int line;
    int tags;

    /// <summary>Imports that were not supplied by the caller. For each, the rest of the text that contains it is missing.</summary>
    public List<(int Line, string Path)> MissingImports { get; } = [];

    public List<CommandData> Parse(string text) => Parse(text, null);

    /// <exception cref="ScriptParseException">The script is malformed.</exception>
    public List<CommandData> Parse(string content, IReadOnlyDictionary<string, string>? importedScripts)
    {
        this.importedScripts = importedScripts ?? ReadOnlyDictionary<string, string>.Empty;
        commands = new(100);
        line = 1;
        ParseText(MinimizeContents(content), 0);
        return commands;
    }

    /// <summary>The paths of all import tags in a script, including those in comments.</summary>
    public static List<string> GetImportPaths(string script) => [.. Import.Matches(script).Select(match => match.Groups[1].Value)];

    /// <summary>Removes comments and tabs, and unifies line ends. The number of lines does not change.</summary>
    public static string MinimizeContents(string content) => Comment.Replace(content, "\n").Replace("\r\n", "\n").Replace("\t", "");

    void ParseText(string text, int depth)
    {
        if (depth > DeepestNesting)
            throw Malformed("a macro or an import contains itself");
        int start = 0;
        int counted = 0;
        while (true)
        {
            int opener = Find(text, '[', start);
            int closer = Find(text, ']', start);
            if (opener < 0 && closer < 0)
            {
                ConvertTextToCommands(Unescape(text[start..]), depth == 0);
                return;
            }
            if (closer >= 0 && (opener < 0 || closer < opener))
            {
                MoveTo(closer);
                throw Malformed("']' without '['; in text write {]}");
            }
            // Must come before the move to the tag, because the messages count their lines from
            // the start of this text.
            ConvertTextToCommands(Unescape(text[start..opener]), depth == 0);
            MoveTo(opener);
            if (closer < 0)
                throw Malformed("the tag is not closed");
            if (++tags > MostTags)
                throw Malformed("the script expands to too many tags");

            string tag = text[(opener + 1)..closer];
            start = closer + 1;
            if (tag == DefineStartCommand)
                start = Define(text, start);
            else if (tag.StartsWith(ImportPathStartString, StringComparison.Ordinal))
            {
                string path = tag[ImportPathStartString.Length..];
                if (!importedScripts.TryGetValue(path, out string? imported))
                {
                    // Only this text ends here. If it is itself an import, the outer text goes on
                    // after its tag; in the main script, parsing stops with the commands so far.
                    MissingImports.Add((line, path));
                    return;
                }
                ParseText(MinimizeContents(imported), depth + 1);
            }
            else if (defines.TryGetValue(tag, out string? body))
                ParseText(body, depth + 1);
            else
                CreateCommand(Unescape(tag));
            // Only now, so that commands from the tag report the line where it opens. This also
            // counts the line breaks inside a definition.
            MoveTo(start);
        }

        void MoveTo(int position)
        {
            // Deeper texts leave the line alone, so it stays on the main script's tag while they
            // expand.
            if (depth == 0)
                line += text.AsSpan(counted, position - counted).Count('\n');
            counted = position;
        }
    }

    /// <summary>The next bracket that is not escaped by doubling.</summary>
    static int Find(string text, char bracket, int from)
    {
        int at = text.IndexOf(bracket, from);
        // Steps over {[} and {]}. The test at > 0 also ends the search at -1.
        while (at > 0 && at + 1 < text.Length && text[at - 1] == '{' && text[at + 1] == '}')
            at = text.IndexOf(bracket, at + 1);
        return at;
    }

    static string Unescape(string text) => text.Replace("{[}", "[").Replace("{]}", "]");

    /// <summary>Stores the macro whose name tag begins at this position. Returns the position after its end.</summary>
    int Define(string text, int start)
    {
        int nameEnd = text.IndexOf(']', start);
        // The first end mark closes the macro, so definitions cannot nest. After [define], the
        // text [greet]Hi[defineEnd] stores Hi as greet.
        int end = text.IndexOf(DefineEndCommandWithBrackets, start, StringComparison.Ordinal);
        if (end < 0)
            throw Malformed($"a macro has no {DefineEndCommandWithBrackets}");
        if (nameEnd > end || nameEnd <= start)
            throw Malformed("a macro has no name tag");
        string name = text[(start + 1)..nameEnd];
        if (!defines.TryAdd(name, text[(nameEnd + 1)..end]))
            throw Malformed($"the macro '{name}' is defined twice");
        return end + DefineEndCommandWithBrackets.Length;
    }

    void ConvertTextToCommands(string segment, bool isMainScript)
    {
        int firstLine = line;
        for (int at = 0; at < segment.Length; )
        {
            if (segment[at] == '\n')
            {
                at++;
                continue;
            }
            int end = segment.IndexOf("\n\n", at, StringComparison.Ordinal);
            if (end < 0)
                end = segment.Length - (segment[^1] == '\n' ? 1 : 0);
            if (isMainScript)
                line = firstLine + segment.AsSpan(0, at).Count('\n');
            CreateCommand("text content=" + segment[at..end].Replace("\\n", "\n"));
            at = end;
        }
        // ParseText counts on from the segment's start, so keeping the last message's line here
        // would count line breaks twice.
        line = firstLine;
    }

    void CreateCommand(string tag)
    {
        // Messages come through here too, so a blank in them must also be written { }, or the word
        // after it is taken for a parameter.
        var tokens = Separator.Split(tag).Where(token => token.Length > 0).Select(token => token.Replace("{ }", " ")).ToList();
        if (tokens.Count == 0)
            throw Malformed("the tag is empty");
        if (tokens.Count == 1)
        {
            commands.Add(new(tokens[0], tag, ReadOnlyDictionary<string, string>.Empty, line));
            return;
        }

        var parameters = new OrderedDictionary<string, string>();
        foreach (string token in tokens.Skip(1))
        {
            var (name, value) = CreateCommandParaemter(tag, token);
            if (tokens[0] == ConstCommandName)
            {
                // The key includes the braces, to equal what Braces matches: after [const
                // speed=2], time={speed} becomes time=2.
                if (!consts.TryAdd($"{{{name}}}", value))
                    throw Malformed($"the constant '{name}' is defined twice");
                return;
            }
            if (!parameters.TryAdd(name, value))
                throw Malformed($"'{name}' stands twice in [{tag}]");
        }
        commands.Add(new(tokens[0], tag, parameters, line));
    }

    (string Name, string Value) CreateCommandParaemter(string tag, string token)
    {
        // Only the first '=' divides, so a=b=c gives the name a and the value b=c.
        int equals = token.IndexOf('=');
        if (equals < 0)
            throw Malformed($"'{token}' in [{tag}] has no '=': an unknown macro, or a blank that must be written {{ }}");
        string value = token[(equals + 1)..];
        // Unknown names keep their braces. A constant's own value passes through here before it is
        // stored, so it may use earlier constants.
        if (value.Contains('{'))
            value = Braces.Replace(value, match => consts.GetValueOrDefault(match.Value, match.Value));
        return (token[..equals], value);
    }

    ScriptParseException Malformed(string reason) => new(line, reason);

    [GeneratedRegex(@"//[^\n]*\n")]
    private static partial Regex Comment { get; }

    [GeneratedRegex(@"\[import path=([^\]]*)\]")]
    private static partial Regex Import { get; }

    /// <summary>
    /// A blank separates unless it has { before it and } after it; with just one of them it still
    /// splits.
    /// </summary>
    [GeneratedRegex(@"(?<!\{) | (?!\})")]
    private static partial Regex Separator { get; }

    [GeneratedRegex(@"\{.*?\}")]
    private static partial Regex Braces { get; }
}
