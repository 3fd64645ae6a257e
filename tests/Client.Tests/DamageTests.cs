using QV;
using QV.Contracts;
using QV.Proxy;

namespace Client.Tests;

/// <summary>
/// Damages one file of the player after the other. DAMAGES="seed,count" tries more of them than the usual test, and a large count all.
/// </summary>
public sealed class DamageTests
{
    /// <summary>Linux refuses to read this file, as a failing disk does.</summary>
    const string Unreadable = "/proc/self/mem";

    static readonly (string Name, Action<string> Do)[] Damages =
    [
        ("missing", File.Delete),
        ("empty", static file => File.WriteAllBytes(file, [])),
        ("zeroed", static file => File.WriteAllBytes(file, new byte[new FileInfo(file).Length])),
        ("cut in half", static file => File.WriteAllBytes(file, File.ReadAllBytes(file)[..(int)(new FileInfo(file).Length / 2)])),
        ("unreadable", MakeUnreadable),
    ];

    static void MakeUnreadable(string file)
    {
        File.Delete(file);
        File.CreateSymbolicLink(file, Unreadable);
    }

    [Fact]
    public void No_damaged_file_costs_the_player_anything()
    {
        int[] settings = [.. (Environment.GetEnvironmentVariable("DAMAGES") ?? "1,3").Split(',').Select(int.Parse)];
        using var journey = new Journey("Title");
        journey.Expect("");
        journey.Do("wait TouchPlane; tap TouchPlane; tap 同意する; tap はじめから; wait ADVScene");
        journey.OnServer(static visit => visit.User.medal_free = 777);
        string kept = Directory.CreateTempSubdirectory("kept").FullName;
        string[] files = [];
        journey.Restart(folder =>
        {
            files = [.. FilesOf(folder).Select(file => Path.GetRelativePath(folder.Root, file))];
            Copy(folder.Root, kept, files);
        });
        var cases = files.SelectMany(static file => Damages.Select(damage => (file, damage))).ToArray();
        new Random(settings[0]).Shuffle(cases);
        foreach (var (file, damage) in cases.Take(settings[1]))
        {
            Console.WriteLine($"{file} {damage.Name}");
            void Restore(DataFolder folder)
            {
                Array.ForEach([.. FilesOf(folder)], File.Delete);
                Copy(kept, folder.Root, files);
            }
            journey.Restart(folder =>
            {
                Restore(folder);
                damage.Do(Path.Combine(folder.Root, file));
            });
            if (!Enters(journey))
            {
                // The game has told that it cannot read the file, and has to leave everything as it is until it can.
                Assert.Equal("unreadable", damage.Name);
                journey.Restart(folder =>
                {
                    File.Delete(Path.Combine(folder.Root, file));
                    Copy(kept, folder.Root, [file]);
                });
                Assert.True(Enters(journey));
            }
            Assert.Equal(777, ProxyBase.User!.MedalFree);
        }
        Directory.Delete(kept, recursive: true);
    }

    /// <summary>True when the title has opened the player's account, false when a dialog keeps him from it.</summary>
    static bool Enters(Journey journey)
    {
        journey.Until(
            "the title or a notice",
            () =>
            {
                journey.TryTap("わかりました");
                return journey.Has("TouchPlane") || journey.Shows("終了する") || journey.Shows("もう一度");
            }
        );
        return journey.Has("TouchPlane") && ProxyBase.User != null;
    }

    static IEnumerable<string> FilesOf(DataFolder folder) =>
        Directory
            .GetFiles(folder.Root)
            .Concat(Directory.GetFiles(folder.Player, "*", SearchOption.AllDirectories))
            .Concat(Directory.GetFiles(folder.Server, "*", SearchOption.AllDirectories));

    static void Copy(string from, string to, string[] files)
    {
        foreach (string file in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(to, file))!);
            File.Copy(Path.Combine(from, file), Path.Combine(to, file), overwrite: true);
        }
    }
}
