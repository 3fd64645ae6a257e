/*
 * Checks the converter that reads a text export of database tables and writes two C# files for
 * each table, a VO and a DO. Each case works in a temporary folder of its own, which holds the
 * export and the results and is deleted afterwards. Export has to write the source file before
 * DoConvert runs.
 */
using QV.SandBox;

namespace Game.Tests.Tools;

public sealed class TexyToRecordSourceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("texy").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Export(string text) => File.WriteAllText(Path.Combine(folder, TexyToRecordSource.SOURCE + ".txt"), text);

    /// <summary>
    /// The second header follows the last column without an empty line, which must not swallow
    /// either table. The id gets no field of its own in the VO but is still exposed by the DO.
    /// Fields start at -1 or null, and the DO copies a value only when it differs from that mark.
    /// The column "default" is a C# keyword and needs the @.
    /// </summary>
    [Fact]
    public void Each_table_gives_a_record_and_an_object_even_when_the_next_header_follows_at_once()
    {
        const string head = "\n|------\n|//**カラム**//|//**型**//\n|------\n\n";
        Export(
            $"== テーブルの構造 u_item_box  {head}|//**id**//|int(11)\n|item_id|bigint(20) unsigned\n|name|varchar(64)\n|default|int(11)\n== テーブルの構造 u_day{head}|day|datetime\n"
        );

        Assert.Equal(
            ["UItemBoxVO.cs", "UDayVO.cs", "UItemBoxDO.cs", "UDayDO.cs"],
            new TexyToRecordSource { BasePath = folder }.DoConvert()
        );

        string record = File.ReadAllText(Path.Combine(folder, "UItemBoxVO.cs"));
        string item = File.ReadAllText(Path.Combine(folder, "UItemBoxDO.cs"));
        Assert.DoesNotContain(" id = ", record);
        Assert.Contains("        public long item_id = -1; // |item_id|bigint(20) unsigned", record);
        Assert.Contains("        public string name = null; // |name|varchar(64)", record);
        Assert.Contains("        public int Id => VO.id;", item);
        Assert.Contains("            if (_base.item_id >= 0) VO.item_id = _base.item_id;", item);
        Assert.Contains("        public int Default => VO.@default;", item);
        Assert.Contains("            if (_base.name != null) VO.name = _base.name;", item);
    }

    /// <summary>
    /// The empty lines put the column as far below the header as in a real export. The rows hold a
    /// table name with path parts, a column without a type and a column name with a space.
    /// </summary>
    [Theory]
    [InlineData("u_../../etc", "|id|int"), InlineData("u_item", "|id"), InlineData("u_item", "|a b|int")]
    public void Names_that_are_none_and_columns_without_a_type_stop_it(string table, string column)
    {
        Export($"== テーブルの構造 {table}\n\n\n\n\n{column}\n");
        Assert.Throws<FormatException>(() => new TexyToRecordSource { BasePath = folder }.DoConvert());
    }
}
