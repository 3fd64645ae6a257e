/*
 * Checks which data folder a launch gets and what a full disk does to a first start. A folder
 * belongs to a game for as long as its lock is held, so the order in which the locks are disposed
 * decides each result.
 */
using QV.Contracts;

namespace Client.Tests;

public sealed class LaunchTests
{
    [Fact]
    public void Games_with_the_same_made_up_player_do_not_share_a_folder()
    {
        string root = Directory.CreateTempSubdirectory("launch").FullName;
        var options = Options.Read(["--data", root, "--player", "veteran"]);
        DataFolder Start()
        {
            var folder = Launch.FolderOf(options);
            File.WriteAllText(Path.Combine(folder.Player, "state"), "");
            return folder;
        }
        var first = Start();
        var second = Start();
        Assert.NotEqual(first.Root, second.Root);
        // Frees the first folder while the second stays locked, so the third start must take the
        // first and leave the second's state alone.
        first.Lock!.Dispose();

        var third = Start();
        Assert.Equal(first.Root, third.Root);
        Assert.True(File.Exists(Path.Combine(second.Player, "state")));
        second.Lock!.Dispose();
        third.Lock!.Dispose();

        // Now no lock is held, and one more start must clear the spare folder away.
        using (Start().Lock)
            Assert.False(Directory.Exists(second.Root));
        Directory.Delete(root, recursive: true);
    }

    /// <summary>Writing to the device "full" always fails as on a full disk.</summary>
    [Fact]
    public async Task A_disk_too_full_for_the_keys_is_told_in_the_window_and_harms_nothing()
    {
        if (!File.Exists("/dev/full"))
            return;
        string root = Directory.CreateTempSubdirectory("launch").FullName;
        // The link has the name of the temporary file for the keys, so writing them ends in the
        // full device.
        File.CreateSymbolicLink(Path.Combine(root, $"secrets.json.{Environment.ProcessId}.new"), "/dev/full");
        await using (var local = new LocalWorld(DataFolder.At(root), Options.Read([])))
        {
            local.Start();
            Assert.True(SafeFile.IsStorageFull(await Assert.ThrowsAsync<IOException>(local.Open)));
        }
        Assert.Empty(Directory.GetFiles(root));
        Directory.Delete(root, recursive: true);
    }
}
