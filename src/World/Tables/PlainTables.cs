using QV.MasterData;

namespace QV.World;

/// <summary>Tables whose rows are written out in the content: each file in content/tables has the name of its table.</summary>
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
