using QV.Contracts;

namespace Client.Tests;

/// <summary>
/// Keeps the thousands of files that an earlier journey has downloaded. The next journey that starts after the title takes them over, like
/// a device that has played before. Processes share them: a folder that one has moved away is missing for the others.
/// </summary>
static class SpareDownloads
{
    static readonly string shelves = Path.Combine(
        Path.GetTempPath(),
        "journey-downloads" + Checkout.Root.Replace(Path.DirectorySeparatorChar, '-')
    );

    /// <summary>A new world needs a new folder, because its files have other names or keys.</summary>
    static string Shelf =>
        Path.Combine(shelves, $"{File.GetLastWriteTimeUtc(Path.Combine(DataFolder.Default().World, "finished.json")).Ticks}");

    /// <summary>Moves the files to the place of an empty folder.</summary>
    public static void MoveTo(string folder)
    {
        if (!Directory.Exists(shelves))
            return;
        string current = Shelf;
        Directory.Delete(folder);
        foreach (string shelf in Directory.GetDirectories(shelves))
        foreach (string spare in Directory.GetDirectories(shelf))
            try
            {
                if (shelf != current)
                    Directory.Delete(spare, recursive: true);
                else if (!Directory.Exists(folder))
                    Directory.Move(spare, folder);
            }
            catch (IOException)
            {
                // Another process has taken it.
            }
    }

    public static void Keep(string folder) =>
        Directory.Move(folder, Path.Combine(Directory.CreateDirectory(Shelf).FullName, Path.GetRandomFileName()));
}
