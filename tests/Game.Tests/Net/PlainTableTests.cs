/*
 * Checks that master tables can be read from plain JSON and CSV files in a folder of the storage.
 * The roots are set first, and the file names given to the loaders are then taken relative to
 * them.
 */
using QV.Master.Database;
using QV.MasterData;
using Tollbeck;

namespace Game.Tests.Net;

public sealed class PlainTableTests : NetTest
{
    [Fact]
    public void Tables_are_read_from_plain_files_inside_their_folder()
    {
        MasterDataDB.SetLocalJsonRoot("/tables");
        MasterDataDB.SetLocalCsvRoot("/tables");
        string folder = Path.Combine(FileAccessor.StoragePath, "tables");
        Directory.CreateDirectory(folder);
        // The second row has no value after "name", which is not valid JSON, yet both rows are
        // expected.
        File.WriteAllText(Path.Combine(folder, "m_rarity.json"), """[{"rarity":2,"name":"R"},{"rarity":1,"name":}]""");
        File.WriteAllText(
            Path.Combine(folder, "m_c_text.csv"),
            "texts\r\nid,text_key,text_value,created_at,updated_at,deleted_at\r\n\"7\",\"A\",\"環,湾\",\"\",\"\",\"\"\r\n"
        );
        Assert.Equal([2, 1], MasterDataDB.LoadFromFile<RarityMaster>("/m_rarity.json").Select(static row => row.Rarity));
        var text = Assert.Single(MasterDataDB.LoadFromCsvFile<CTextMaster>("/m_c_text.csv"));
        Assert.Equal((7, "A", "環,湾"), (text.Id, text.TextKey, text.TextValue));
        // A name that climbs out of the root is refused with an exception.
        Assert.Throws<UnauthorizedAccessException>(() => MasterDataDB.LoadFromFile<RarityMaster>("/../../secrets.json"));
        // A missing file gives no rows instead of an exception, and so does a CSV file of another
        // table.
        Assert.Empty(RunUntil(MasterDataDB.LoadFromStreamingAssetsAsync<RarityMaster>("/m_none", default)));
        Assert.Empty(RunUntil(MasterDataDB.LoadFromLocalAsync<RarityMaster>("m_c_text.csv", folder, default)));
    }
}
