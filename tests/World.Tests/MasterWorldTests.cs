using System.IO.Compression;
using System.Text;
using QV.Contracts;
using QV.MasterData;
using QV.World;

namespace World.Tests;

public sealed class MasterWorldTests
{
    static readonly DateTime Month = new(2026, 4, 12);
    static readonly Lazy<MasterWorld> Built = new(() => MasterWorld.Build(Content.Delivered, Month));

    [Fact]
    public void Every_table_is_published_and_can_be_read_back()
    {
        var secrets = SharedSecrets.Draw();
        var cipher = new MasterCipher(secrets);
        var files = Built.Value.Publish(secrets);
        var catalogue = Encoding.UTF8.GetString(cipher.Decipher(files[MasterCipher.CatalogueName]));
        var entries = catalogue.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(' ')).ToDictionary(e => e[1]);
        Assert.Equal(176, entries.Count);

        using var archive = new ZipArchive(new MemoryStream(files[MasterCipher.ArchiveName]));
        Assert.Equal(entries.Values.Select(e => e[0]).Order(), archive.Entries.Select(e => e.Name).Order());

        var builder = new DatabaseBuilder();
        foreach (var table in MasterTables.All)
        {
            var file = files[entries[table.File][0]];
            Assert.Equal(entries[table.File][2], $"{file.Length}");
            table.Append(builder, cipher.Decipher(file));
        }
        var data = new MemoryDatabase(builder.Build());
        Assert.Equal("湊", data.CharacterMasterTable.FindById(1)!.FirstName);
    }
}
