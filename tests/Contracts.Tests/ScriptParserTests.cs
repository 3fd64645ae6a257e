/*
 * Checks how scripts become lists of commands, which mistakes are refused at which line, and how
 * the table form is read. Scripts go through Parse, which hands the same set of importable texts
 * to a new TextParser each time, so macros and constants do not carry over between cases.
 */
using Scenario.Scripts;

namespace Contracts.Tests;

public sealed class ScriptParserTests
{
    static readonly Dictionary<string, string> Imports = new()
    {
        ["lib"] = "// note\n[define][M][m][defineEnd][i]",
        ["self"] = "[import path=self]",
    };

    static List<CommandData> Parse(string script) => new TextParser().Parse(script, Imports);

    /// <summary>
    /// An unknown constant stays as written, and a macro reads constants when it is called, not
    /// when it is defined. A macro's name with parameters is an ordinary command: [wait t=2] is not
    /// expanded. An import that is missing ends the script, so b is lost.
    /// </summary>
    [Theory]
    [InlineData("[a]Hello\n\nWorld\n[b]", "a text(Hello) text(World) b")]
    [InlineData("Hello\r\n\tWorld\\nAgain", "text(Hello\nWorld\nAgain)")]
    [InlineData("[a]\n\n\n[b] [c]", "a b text() c")]
    [InlineData("[Wait  time=1=2 x=a{ }b ]", "Wait(1=2,a b)")]
    [InlineData("{[}tag{]}[a v={[}1{]}]x{[}y", "text([tag]) a([1]) text(x[y)")]
    [InlineData("[x c={c}][const c=red][const d={c}ish][x c={d}{e}][const]", "x({c}) x(redish{e}) const")]
    [InlineData("[define][wait][w t={t}][defineEnd][const t=1][wait][wait t=2]", "w(1) wait(2)")]
    [InlineData("[a][import path=lib][M][b]", "a i m b")]
    [InlineData("[a][import path=missing][b]", "a")]
    [InlineData("[a]// [gone]\nlast//stays", "a text(last//stays)")]
    public void A_script_becomes_commands(string script, string expected) =>
        Assert.Equal(
            expected,
            string.Join(
                ' ',
                Parse(script).Select(c => c.Name + (c.Parameters.Count == 0 ? "" : $"({string.Join(',', c.Parameters.Values)})"))
            )
        );

    [Theory]
    [InlineData("[a]\n[b", 2, "not closed")]
    [InlineData("[a]\n\ntext]", 3, "without '['")]
    [InlineData("// note\n[a]\n\ntwo words", 4, "has no '='")]
    [InlineData("[a x=1 x=2]", 1, "twice")]
    [InlineData("[const c=1]\n[const c=2]", 2, "twice")]
    [InlineData("[import path=lib]\n[define][M][defineEnd]", 2, "twice")]
    [InlineData("[define][M][a]", 1, "[defineEnd]")]
    [InlineData("[define][M]\n[M]\n[defineEnd]\n[M]", 4, "itself")]
    [InlineData("\n[import path=self]", 2, "itself")]
    public void A_malformed_script_is_refused_with_its_line(string script, int line, string reason)
    {
        var fault = Assert.Throws<ScriptParseException>(() => Parse(script));
        Assert.Equal(line, fault.Line);
        Assert.Contains(reason, fault.Reason);
    }

    /// <summary>
    /// No macro here calls itself, but each calls the next twice, so [m0] would grow to 2^30
    /// commands, about a billion. Only a bound on the expansion stops it.
    /// </summary>
    [Fact]
    public void Macros_that_multiply_each_other_are_refused() =>
        Assert.Throws<ScriptParseException>(() =>
            Parse(string.Concat(Enumerable.Range(0, 30).Select(i => $"[define][m{i}][m{i + 1}][m{i + 1}][defineEnd]")) + "[m0]")
        );

    /// <summary>
    /// The content comes from arg_9. The remarks and the Sound row drop out, and a quoted cell
    /// keeps its comma and turns doubled quotes into single ones.
    /// </summary>
    [Fact]
    public void The_table_form_keeps_only_messages()
    {
        const string table =
            "id,command_name,arg_9,other\nremarks\nx,TextSetMessage,\"a,\"\"b\"\"\",\r\n  2,Sound,c,\n3,TextSetMessage_WaitTap,d\n";
        Assert.Equal(["a,\"b\"", "d"], new CsvParser().Parse(table).Select(command => command.Parameters["content"]));
    }
}
