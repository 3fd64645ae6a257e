/*
 * Checks how texts reach labels: by key or Id from the master table, through a loader that waits
 * for the table, through an input filter and through a helper for several labels. The first test
 * depends on its order: the loader is shown while the table is missing, then the table is
 * preloaded, then a frame lets the loader fill its label.
 */
using QV;
using QV.MasterData;

namespace Game.Tests.Core;

public sealed class TextTests : GameTest
{
    [Fact]
    public void Texts_come_from_the_table()
    {
        var missing = new List<string>();
        App.Log.Written += (_, text) => missing.Add(text);
        var label = new Label();
        var loader = new CTextMasterLoader("HELLO");
        SceneObject.Flat("Greeting", label, loader).Show();
        App.Frame(0.1);
        Assert.False(loader.IsLoaded);

        DatabaseManager.Instance.PreloadCommon(
            new DatabaseBuilder()
                .Append([
                    new CTextMaster
                    {
                        Id = 1,
                        TextKey = "HELLO",
                        TextValue = "ようこそ",
                    },
                    new CTextMaster
                    {
                        Id = 2,
                        TextKey = "LEFT",
                        TextValue = "残り{0}",
                    },
                ])
                .Build()
        );
        App.Frame(0.1);
        Assert.Equal("ようこそ", label.Text);

        var texts = TextManager.Instance;
        Assert.Equal(("ようこそ", "残り3", "残り{0}"), (texts.GetText("HELLO"), texts.GetFormatText("LEFT", 3), texts.GetText(2)));
        // A key or Id without a row gives "--" instead of throwing, and the format arguments are
        // dropped.
        Assert.Equal(("--", "--", "--"), (texts.GetText("GONE"), texts.GetFormatText("GONE", 3), texts.GetText(3)));
        // Three lookups failed above, yet one log entry is expected for the whole test.
        Assert.Single(missing);
    }

    /// <summary>
    /// The text is cut at the first refused character, not just cleaned of it: "a\nb" keeps "a" and
    /// loses "b".
    /// </summary>
    [Theory]
    [InlineData("カタ漢字ｚ！?々ー", "カタ漢字ｚ！?々ー")]
    [InlineData("湊 汐見", "湊")]
    [InlineData("湊　汐見", "湊")]
    [InlineData("e\u0301", "e")]
    [InlineData("goal😀", "goal")]
    [InlineData("a\nb", "a")]
    [InlineData("", "")]
    public void Players_write_without_blanks_marks_and_pictures(string written, string kept) =>
        Assert.Equal(kept, TextUtility.GetOnValueChange(written));

    [Fact]
    public void Several_labels_are_filled_at_once()
    {
        Label first = new() { Text = "a" };
        Label second = new() { Text = "b" };
        var labels = new SetMultipleLabels(first, second);
        // More texts than labels change nothing, so "a" and "b" stay.
        labels.SetTexts("1", "2", "3");
        Assert.Equal("ab", first.Text + second.Text);
        // With fewer texts the old "b" has to go too, otherwise the two would read "1b".
        labels.SetTexts("1");
        Assert.Equal("1", first.Text + second.Text);
    }
}
