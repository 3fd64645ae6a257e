/*
 * Checks that a failed write leaves no file behind and that a path is accepted only if it ends up
 * below its folder. The files and links are made in a temporary directory, which Dispose removes.
 */
using QV.Contracts;

namespace Contracts.Tests;

public sealed class SafeFileTests : IDisposable
{
    readonly DirectoryInfo root = Directory.CreateTempSubdirectory("below");

    public void Dispose() => root.Delete(recursive: true);

    [Fact]
    public void A_file_that_cannot_be_written_leaves_nothing_behind()
    {
        string taken = root.CreateSubdirectory("taken").FullName;
        // The target is a directory, so the write must fail; the exact exception type may vary
        // with the platform.
        Assert.ThrowsAny<SystemException>(() => SafeFile.Write(taken, "text"));
        Assert.Empty(root.EnumerateFiles());
    }

    /// <summary>
    /// What counts is where the path leads: "inner/../plain.txt" stays inside, and the file need
    /// not exist. "../tool-of-another" begins with the folder's own name, so comparing bare text
    /// prefixes would let it through. Links are refused, even one whose target is missing.
    /// </summary>
    [Theory]
    [InlineData("plain.txt", true), InlineData("inner/new.txt", true), InlineData("inner/../plain.txt", true)]
    [InlineData("", false), InlineData(".", false), InlineData("../other/a.txt", false), InlineData("inner/../../other/a.txt", false)]
    [InlineData("/etc/hostname", false), InlineData("../tool-of-another/a.txt", false), InlineData("a\0b", false)]
    [InlineData("link.txt", false), InlineData("linked/a.txt", false), InlineData("broken.txt", false)]
    public void A_path_stays_below_its_folder(string path, bool isBelow)
    {
        var folder = root.CreateSubdirectory("tool");
        folder.CreateSubdirectory("inner");
        string other = Path.Combine(root.CreateSubdirectory("other").FullName, "a.txt");
        File.WriteAllText(other, "");
        File.CreateSymbolicLink(Path.Combine(folder.FullName, "link.txt"), other);
        File.CreateSymbolicLink(Path.Combine(folder.FullName, "broken.txt"), other + "x");
        Directory.CreateSymbolicLink(Path.Combine(folder.FullName, "linked"), Path.GetDirectoryName(other)!);
        Assert.Equal(isBelow, SafeFile.Below(folder.FullName, path) != null);
    }
}
