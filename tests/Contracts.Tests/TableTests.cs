/*
 * Checks the generated tables: lookups by key and by group, the way from JSON through the packed
 * image and back, the packed form of a row, and the number of declared tables and columns. Lookup
 * tests build a table straight from sorted rows, while the image test goes through DatabaseBuilder
 * and MemoryDatabase.
 */
using System.Text;
using QV.MasterData;
using QV.MasterData.Tables;

namespace Contracts.Tests;

public sealed class TableTests
{
    /// <summary>
    /// The rows are given out of order and pass through Sort before the constructor, because
    /// lookups by key depend on sorted rows.
    /// </summary>
    static readonly ExchangeRewardMasterTable Table = new(
        ExchangeRewardMasterTable.Sort([Row(30, 1), Row(10, 2), Row(20, 2), Row(40, 1), Row(50, 2), Row(60, 4)])
    );
    static readonly ExchangeRewardMasterTable Empty = new([]);

    static ExchangeRewardMaster Row(int id, int group) => new() { Id = id, GroupId = group };

    /// <summary>Keys 10 to 60 in tens; groups 1, 1, 2, 2, 2, 4.</summary>
    [Theory]
    [InlineData("exact", "20")]
    [InlineData("missing", "")]
    [InlineData("closest below", "20")]
    [InlineData("closest above", "30")]
    [InlineData("before all", "10")]
    [InlineData("behind all", "60")]
    [InlineData("range", "20")]
    [InlineData("range in a gap", "")]
    [InlineData("range behind all", "60")]
    [InlineData("range before all", "10")]
    [InlineData("range downwards", "30 20 10")]
    [InlineData("group", "10 20 50")]
    [InlineData("missing group", "")]
    [InlineData("closest group below", "10 20 50")]
    [InlineData("closest group above", "60")]
    [InlineData("range of groups", "10 20 30 40 50")]
    [InlineData("empty table", "")]
    public void Rows_are_found(string search, string ids)
    {
        // A closest search goes down by default and up with false, and takes the end row when
        // nothing lies on that side: 5 finds 10 and 65 finds 60. A range wholly outside the keys
        // also gives the nearest end row, 70 to 80 finding 60, while one that falls in a gap, 21
        // to 29, finds nothing. For a range, false reverses the order.
        IEnumerable<ExchangeRewardMaster?> found = search switch
        {
            "exact" => [Table.FindById(20)],
            "missing" => [Table.FindById(25)],
            "closest below" => [Table.FindClosestById(25)],
            "closest above" => [Table.FindClosestById(25, false)],
            "before all" => [Table.FindClosestById(5)],
            "behind all" => [Table.FindClosestById(65, false)],
            "range" => Table.FindRangeById(15, 25),
            "range in a gap" => Table.FindRangeById(21, 29),
            "range behind all" => Table.FindRangeById(70, 80),
            "range before all" => Table.FindRangeById(1, 5),
            "range downwards" => Table.FindRangeById(10, 30, false),
            "group" => Table.FindByGroupId(2),
            "missing group" => Table.FindByGroupId(3),
            "closest group below" => Table.FindClosestByGroupId(3),
            "closest group above" => Table.FindClosestByGroupId(3, false),
            "range of groups" => Table.FindRangeByGroupId(1, 3),
            _ =>
            [
                Empty.FindById(1),
                Empty.FindClosestById(1),
                .. Empty.FindRangeById(1, 9),
                .. Empty.FindClosestByGroupId(1),
                .. Empty.SortByGroupId,
            ],
        };
        // OfType drops the nulls of failed lookups, so a miss becomes the empty text.
        var told = found.OfType<ExchangeRewardMaster>().Select(r => r.Id);
        // Rows of one group stand in no set order.
        Assert.Equal(ids, string.Join(" ", search.Contains("group") ? told.Order() : told));
    }

    [Fact]
    public void A_key_of_two_columns_has_neighbours_too()
    {
        PassTargetLotteryMaster[] rows =
        [
            new() { CourtIndex = 2, Direction = "Front" },
            new() { CourtIndex = 1, Direction = "Front" },
            new() { CourtIndex = 1, Direction = "Back" },
        ];
        var table = new PassTargetLotteryMasterTable(PassTargetLotteryMasterTable.Sort(rows));
        // The columns compare from left to right, so the order is (1, Back), (1, Front), (2,
        // Front). The key (2, Back) is missing, and the closest below it is (1, Front), from
        // another court.
        Assert.Same(rows[1], table.FindClosestByCourtIndexAndDirection((2, "Back")));
        // The lower bound (1, "C") falls between Back and Front of court 1, so Back is left out.
        Assert.Equal([rows[1], rows[0]], table.FindRangeByCourtIndexAndDirection((1, "C"), (9, "")));
    }

    [Fact]
    public void Tables_go_through_the_image_and_come_back()
    {
        // The rows come out of order, one id is a text, "extra" is no column of the table, and the
        // last row has only an id. Reading must cope with all of these.
        var json = Encoding.UTF8.GetBytes(
            """[{"id":3,"text_key":"B","text_value":":,","extra":[1]},{"id":1,"text_key":"A","text_value":null,"deleted_at":""},{"id":"2"}]"""
        );
        var builder = new DatabaseBuilder();
        MasterTables.Common.Single(t => t.Row == typeof(CTextMaster)).Append(builder, json);
        // A table can be appended only once per builder; a second time throws and does not add to
        // the rows.
        Assert.Throws<InvalidOperationException>(() => builder.Append([new CTextMaster()]));
        var data = new MemoryDatabase(builder.Build());
        Assert.Equal([1, 2, 3], data.CTextMasterTable.Rows.Select(r => r.Id));
        Assert.Equal(":,", data.CTextMasterTable.FindByTextKey("B")!.TextValue);
        // Text keys tell upper from lower case.
        Assert.Null(data.CTextMasterTable.FindByTextKey("b"));
        // A table that was not appended is there but empty, so callers need no null check on it.
        Assert.Equal(0, data.CardMasterTable.Count);
    }

    [Fact]
    public void A_packed_row_has_its_set_form()
    {
        var buffer = new System.Buffers.ArrayBufferWriter<byte>();
        var writer = new MessagePack.MessagePackWriter(buffer);
        new CTextMasterFormatter().Serialize(
            ref writer,
            new CTextMaster { Id = 5, TextKey = "a" },
            MessagePack.MessagePackSerializerOptions.Standard
        );
        // The writer holds its bytes back until Flush, so the buffer must not be read earlier.
        writer.Flush();
        // Only the start of the row is compared, which pins the order of the first columns and
        // leaves the later ones open.
        Assert.StartsWith("86A2696405A8746578745F6B6579A161AA746578745F76616C7565", Convert.ToHexString(buffer.WrittenSpan));
    }

    [Fact]
    public void Every_declared_table_is_in_its_store()
    {
        // These counts change with each table or column added or removed, so adjust them together
        // with the declarations.
        Assert.Equal((155, 21), (MasterTables.Main.Count, MasterTables.Common.Count));
        // CanWrite leaves out computed properties, which are not columns.
        Assert.Equal(1471, MasterTables.All.Sum(t => t.Row.GetProperties().Count(column => column.CanWrite)));
    }
}
