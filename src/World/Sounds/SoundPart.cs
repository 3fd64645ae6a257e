/*
 * Turns the sound sheets into files: one zip archive for each archive name, a list of what the
 * archives hold, and the mix settings. List groups SoundSheet.All by archive, builds the list from
 * the groups, and lets Pack write each zip. Each file also gets a recipe, a text made from the
 * same data as its bytes.
 */
using System.IO.Compression;
using System.Text;
using QV.Utility;

namespace QV.World;

/// <summary>
/// Cue sheets, packed into archives, and the list of the archives' contents. Sounds are stored as texts, from which the game makes them
/// when it loads them.
/// </summary>
static class SoundPart
{
    /// <summary>
    /// A new zip entry takes the current time by default. A fixed one keeps it out of the bytes, so
    /// they do not differ from run to run.
    /// </summary>
    static readonly DateTimeOffset Always = new(2026, 4, 1, 0, 0, 0, TimeSpan.Zero);

    public static IEnumerable<WorldFile> List(WorldContext context)
    {
        // The arrays matter, since the files are read several times: for the list, the recipe and
        // the zip. The key "Title" gives "SoundTitle_zip", the name that the stage is chosen by
        // below.
        var archives = SoundSheet
            .All(context)
            .GroupBy(static sheet => sheet.Archive)
            .Select(static sheets => (Name: $"Sound{sheets.Key}_zip", Files: Entries(sheets).ToArray()))
            .ToArray();
        var list = new SoundArchiveItems
        {
            items =
            [
                .. archives.Select(static archive => new SoundArchiveItem
                {
                    FileName = archive.Name,
                    list = [.. archive.Files.Select(static file => new SoundArchiveFile { LoadPath = file.Name, FileName = file.Name })],
                }),
            ],
        }.ToBytes();
        string mix = File.ReadAllText(Path.Combine(context.ContentFolder, "sound/mix.txt"));
        return
        [
            Raw("Project_QV", mix, () => Encoding.UTF8.GetBytes(mix)) with
            {
                Stage = WorldStage.Title,
            },
            Raw(SoundArchiveItems.LoadPath, Encoding.UTF8.GetString(list), () => list) with
            {
                Stage = WorldStage.Title,
            },
            .. archives.Select(static archive =>
                Raw(
                    archive.Name,
                    string.Join('\n', archive.Files.Select(static file => file.Name + "\n" + file.Text)),
                    () => Pack(archive.Files)
                ) with
                {
                    Stage = archive.Name == "SoundTitle_zip" ? WorldStage.Title : WorldStage.Everything,
                }
            ),
        ];
    }

    /// <summary>
    /// For an archive the recipe covers entry names and texts, but not how Pack writes them.
    /// </summary>
    static WorldFile Raw(string name, string recipe, Func<byte[]> make) => WorldFile.Raw(name, make) with { Recipe = recipe };

    /// <summary>
    /// A sheet without a song gives only an .acb entry, as empty texts are dropped.
    /// </summary>
    static IEnumerable<(string Name, string Text)> Entries(IEnumerable<SoundSheet> sheets) =>
        sheets.SelectMany(static sheet =>
            new[] { (sheet.Name + ".acb", sheet.Text), (sheet.Name + ".awb", sheet.Song) }.Where(static file => file.Item2 != "")
        );

    static byte[] Pack(IEnumerable<(string Name, string Text)> files)
    {
        using var bytes = new MemoryStream();
        // The zip's directory is written when the archive is disposed, so this block must end
        // before the bytes are taken.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (name, text) in files)
            {
                var entry = archive.CreateEntry(name);
                // The time has to be set before Open, after which the entry refuses the change.
                // The stream closes at the end of each round, before the next entry is created.
                entry.LastWriteTime = Always;
                using var stream = entry.Open();
                stream.Write(Encoding.UTF8.GetBytes(text));
            }
        return bytes.ToArray();
    }
}
