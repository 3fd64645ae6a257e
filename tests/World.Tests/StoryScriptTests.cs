/*
 * Checks that errors in a story script are reported with file and line, and that each reading in
 * the delivered list begins its phrases with a sound that can be spoken.
 */
using Art.Sound;
using QV.World;

namespace World.Tests;

public sealed class StoryScriptTests
{
    /// <summary>
    /// The only define file is the one for the house macros, so an import by any other name must
    /// fail.
    /// </summary>
    static readonly Dictionary<string, string> Defines = new() { [HouseMacros.Name] = HouseMacros.Write(new(Content.Delivered)) };

    [Theory]
    [InlineData("[import path=house]\n[riku grin]やあ\n[riku grins]やあ", 3, "unknown macro")]
    [InlineData("\n[import path=hause]", 2, "no define file 'hause'")]
    public void A_scene_that_does_not_parse_is_reported_where_it_stands(string text, int line, string reason)
    {
        var mistake = Assert.Throws<ContentException>(() => new StoryScript("Manuscripts/new", text).Check(Defines));
        Assert.Equal(("stories/scripts/Manuscripts/new.txt", line), (mistake.File, mistake.Line));
        Assert.Contains(reason, mistake.Message);
    }

    [Fact]
    public void Every_reading_can_be_spoken()
    {
        // Rows without a reading are skipped. A phrase passes only if it has a first mora and that
        // mora has a vowel.
        foreach (var row in new WorldContext(Content.Delivered).Lines("stories/readings").Where(row => row["reading"] != ""))
            Assert.All(
                Reading.Phrases(row["reading"]),
                phrase => Assert.True(phrase.Morae is [{ Vowel: not '\0' }, ..], $"line {row.Number}")
            );
    }
}
