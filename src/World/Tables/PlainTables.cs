using QV.MasterData;

namespace QV.World;

/// <summary>Tables that stand in the sources row by row: content/tables has a file for each, named like the table's own.</summary>
static class PlainTables
{
    public static void Build(Content content, TableSet tables)
    {
        var byFile = MasterTables.All.ToDictionary(entry => entry.File, entry => tables[entry.Row]);
        foreach (var sheet in content.Folder("tables"))
        {
            if (!byFile.TryGetValue(Path.GetFileNameWithoutExtension(sheet.File), out var table))
                throw new ContentException(sheet.File, 1, "no master table has this name");
            table.AddPlain(sheet);
        }
    }
}
