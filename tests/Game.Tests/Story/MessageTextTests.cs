/*
 * Checks how message text with ruby readings becomes rich text, how the typewriter steps through
 * it, how markup in a name is kept as text, and where lines may break. Most tests hand a string to
 * a static utility and compare the result. Spacing set by hand is state inside TextRubyUtility
 * that outlives a call, so it has to be ended with EndMessage.
 */
using Game.Tests.Ui;
using QV.ADV;
using QV.UI;
using Scenario.Scripts.Commands;

namespace Game.Tests.Story;

public sealed class MessageTextTests : UiTest
{
    const string Raised = "<voffset=0.9em><size=50%><cspace=0em>";
    const string Lowered = "</cspace></size></voffset>";

    /// <summary>
    /// Readings are set at half size, so "AB" is as wide as the one base letter: the text steps
    /// back 1em and the reading fills it. "A" fills only 0.5em, so another 0.50em follows to reach
    /// the end of the base. Text without ruby is just wrapped in nobr.
    /// </summary>
    [Theory]
    [InlineData("<ruby><r=AB>X</r></ruby>", $"<space=0.00em><space=0.00em>X<space=-1.00em>{Raised}AB{Lowered}")]
    [InlineData("<ruby><r=ABCD>X</r></ruby>", $"<space=0.00em><space=0.00em><cspace=0em>X</cspace><space=-1.35em>{Raised}ABCD{Lowered}")]
    [InlineData("<ruby><r=A>X</r></ruby>", $"<space=0.00em><space=0.00em>X<space=-1.00em>{Raised}A{Lowered}<space=0.50em>")]
    [InlineData("a.b>c", "a.b>c")]
    public void Ruby_blocks_expand(string text, string expected) =>
        Assert.Equal($"<nobr>{expected}</nobr>", TextRubyUtility.GetExpandRubyText(text));

    /// <summary>
    /// The id in the rId tag links the text to the spacing registered under "a". After EndMessage
    /// the same text must expand without the 0.50em.
    /// </summary>
    [Fact]
    public void Spacing_by_hand_lasts_for_one_message()
    {
        const string text = "<ruby><rId=a=EID><r=AB>X</r></ruby>";
        TextRubyUtility.UseSpacing("a", RubyParam.Default with { KanjiSpace = [0.5f] });
        Assert.Contains("<space=0.50em>", TextRubyUtility.GetExpandRubyText(text));
        TextRubyUtility.EndMessage();
        Assert.DoesNotContain("<space=0.50em>", TextRubyUtility.GetExpandRubyText(text));
    }

    /// <summary>
    /// The dots split base and reading into pairs, 今日 with きょう and 日 with ひ, and each pair appears
    /// in one step. Outside ruby a dot or "&gt;" is a letter with its own step. Items with code 0
    /// are left out of the comparison.
    /// </summary>
    [Fact]
    public void The_typewriter_shows_a_word_with_its_reading_in_one_step_and_tags_take_no_time()
    {
        var label = Show(Kit.Label("Line").At(Edge.Fill));
        var line = new ScenarioRichText(label) { Text = "あ<color=#FF0000>い</color><ruby><r=きょう.ひ>今日.日</r></ruby>\n.>" };
        var shown = line
            .TextRubyTypewriter.Steps()
            .Select(count => string.Concat(label.Layout.Items.Take(count).Where(i => i.Item.Code != 0).Select(i => (char)i.Item.Code)));
        Assert.Equal(["あ", "あい", "あい今日きょう", "あい今日きょう日ひ", "あい今日きょう日ひ.", "あい今日きょう日ひ.>"], shown);
    }

    [Theory]
    [InlineData("<b>"), InlineData("<size="), InlineData("<r=あ>")]
    public void Markup_in_the_players_name_stays_text(string name) =>
        Assert.Equal($"{name}と", RichText.Plain(TextRubyUtility.GetExpandRubyText($"{name.WithoutMarkup()}<i>と</i>")));

    /// <summary>
    /// An opening bracket stays with what follows it, a closing bracket or comma with what comes
    /// before. A Latin word stays whole, and a tag is a unit of its own.
    /// </summary>
    [Theory]
    [InlineData("「あい」、うえ", "「あ|い」、|う|え")]
    [InlineData("full speed", "full| |speed")]
    [InlineData("あい（う</size>え", "あい|（う|</size>|え")]
    public void Lines_may_break_only_between_units(string text, string units) =>
        Assert.Equal(units, string.Join('|', RichTextFormatter.Disassemble(text, 30).Select(unit => unit.Text)));
}
