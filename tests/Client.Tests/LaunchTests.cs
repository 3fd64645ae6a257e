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
        first.Lock!.Dispose();

        var third = Start();
        Assert.Equal(first.Root, third.Root);
        Assert.True(File.Exists(Path.Combine(second.Player, "state")));
        second.Lock!.Dispose();
        third.Lock!.Dispose();

        using (Start().Lock)
            Assert.False(Directory.Exists(second.Root));
        Directory.Delete(root, recursive: true);
    }
}
