/*
 * Runs the table generator on a small declaration text with deliberate mistakes, then compares the
 * reported lines and the names of the generated files. Source hands the text to the generator as
 * an additional file, so nothing is read from disk.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;
using Tables.Generator;

namespace Contracts.Tests;

public sealed class TableFileTests
{
    const string Wrong = """
        # A comment, and a table without fault.
        table GoodMaster file m_good store main
          key Id
          Id int
          Name text
        table LateMaster file m_late store main after NobodyMaster
          key Id
          Id int
          Id text
          Size big
          index
        table KeylessMaster file m_keyless store sideways
          index Name unique
          Id int
        table GoodMaster file m_other store common
          key Id
          Id int
        tabel Slip
        """;

    sealed class Source : AdditionalText
    {
        public override string Path => "small.tables";

        public override SourceText GetText(CancellationToken token = default) => SourceText.From(Wrong);
    }

    /// <summary>Each mistake is reported at its line, and nothing else is reported for the faulty tables.</summary>
    [Fact]
    public void A_mistake_is_an_error_at_its_line()
    {
        var driver = CSharpGeneratorDriver.Create([new TablesGenerator().AsSourceGenerator()], [new Source()]);
        var result = driver.RunGenerators(CSharpCompilation.Create("Test")).GetRunResult();
        Assert.All(result.Diagnostics, mistake => Assert.Equal(DiagnosticSeverity.Error, mistake.Severity));
        Assert.Equal(
            [6, 9, 10, 11, 12, 12, 12, 15, 18],
            result.Diagnostics.Select(mistake => mistake.Location.GetLineSpan().StartLinePosition.Line + 1).Order()
        );
        // LateMaster still gets its file despite its mistakes; KeylessMaster does not.
        Assert.Equal(
            ["Database.cs", "GoodMaster.cs", "LateMaster.cs"],
            result.GeneratedTrees.Select(tree => Path.GetFileName(tree.FilePath)).Order()
        );
    }
}
