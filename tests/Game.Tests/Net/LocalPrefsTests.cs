/*
 * Checks that the stored preferences and the account survive restarts, damaged files, unreadable
 * files and failed writes. Most tests set values, possibly spoil the files in the player folder,
 * call Restart and read again, so that the values come from disk and not from memory.
 * LocalPrefs.Instance must be fetched anew after a restart.
 */
using System.Globalization;
using QV.Utility;
using Tollbeck;

namespace Game.Tests.Net;

public sealed class LocalPrefsTests : NetTest
{
    [Fact]
    public void Values_come_back_as_they_were_whatever_the_culture()
    {
        Frames();
        // The 7 extra ticks are lost if a date is stored only to the second or millisecond.
        var date = new DateTime(2026, 4, 1, 9, 30, 15).AddTicks(7);
        var before = CultureInfo.CurrentCulture;
        // Under this culture 0.1 is formatted as "0,1", so a store that wrote or read with the
        // current culture would not get its number back.
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = "," } };
        try
        {
            var prefs = LocalPrefs.Instance;
            Assert.True(prefs.Set("BgmVolume", 0.1f) && prefs.Set("date", date) && prefs.Set("zero", 0));
            prefs.Set("ids", new LocalPrefs.Int32Array { array = [3, 1] });
            // The key already holds a float, so an int is refused and 0.1 stays. Reading it as an
            // int later gives 0, not a converted value.
            Assert.False(prefs.Set("BgmVolume", 1));
            Restart();
            prefs = LocalPrefs.Instance;
            Assert.Equal((0.1f, 0, date), (prefs.Get<float>("BgmVolume"), prefs.Get<int>("BgmVolume"), prefs.Get<DateTime>("date")));
            Assert.Equal([3, 1], prefs.Get<LocalPrefs.Int32Array>("ids")!.array);
            // A stored 0 is told apart from a missing key, although Get<int> can return 0 for
            // both.
            Assert.True(prefs.IsExist("zero") && !prefs.IsExist("one"));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Changes_are_written_at_once_beside_the_game_and_those_that_come_meanwhile_afterwards()
    {
        Frames();
        string path = PlayerFile("localPrefs.txt");
        LocalPrefs.Instance.SetAccountId("7f3a-account");
        LocalPrefs.Instance.Set("page", 3);
        LocalPrefs.Instance.Set("page", 4);
        int reading = 0;
        // Each try copies the file under a new name, reading1, reading2 and so on, and opens the
        // copy as its own store. The wait therefore ends when 4 is on disk, not merely in the
        // memory of LocalPrefs.Instance.
        RunUntil(() =>
        {
            File.Copy(path, PlayerFile($"reading{++reading}.txt"));
            return LocalPrefs.GetInstance($"reading{reading}").Get<int>("page") == 4;
        });
        Restart();
        Assert.Equal(("7f3a-account", 4), (LocalPrefs.Instance.AccountId, LocalPrefs.Instance.Get<int>("page")));
    }

    [Fact]
    public void The_account_survives_every_broken_file()
    {
        LocalPrefs.Instance.SetAccountId("7f3a-account");
        string path = PlayerFile("localPrefs.txt");
        var whole = File.ReadAllBytes(path);
        Assert.DoesNotContain("7f3a", string.Concat(Directory.GetFiles(PlayerFile("")).Select(File.ReadAllText)));

        // Power lost while the next file was being written.
        File.WriteAllBytes(path + ".new", whole[..7]);
        Restart();
        // The 7 bytes in the .new file are not taken for the store. The account can also be read
        // under the key UUID.
        Assert.Equal("7f3a-account", LocalPrefs.Instance.Get<string>("UUID"));

        // Cuts the file to 0, 5, 10 and more bytes, always from the same whole content, so the
        // empty file is covered too.
        for (int cut = 0; cut < whole.Length; cut += 5)
        {
            File.WriteAllBytes(path, whole[..cut]);
            Restart();
            Assert.Equal("7f3a-account", LocalPrefs.Instance.AccountId);
            Assert.True(LocalPrefs.Instance.HasLoadException);
            // Saving after a damaged load writes a sound store again, so the second restart loads
            // without an exception.
            LocalPrefs.Instance.Set("FIRST_DOWNLOADED", true);
            Restart();
            // The damaged bytes must still be found unchanged in some file of the folder, so the
            // save has not destroyed them.
            Assert.Contains(
                Directory.GetFiles(PlayerFile("")),
                file => File.ReadAllBytes(file).AsSpan().SequenceEqual(whole.AsSpan(0, cut))
            );
            Assert.False(LocalPrefs.Instance.HasLoadException);
        }
        // Clearing must also reach whatever the account was restored from above, or it would come
        // back.
        LocalPrefs.Instance.AllClear();
        Restart();
        Assert.Null(LocalPrefs.Instance.AccountId);
    }

    /// <summary>The system refuses to read the file that stands for a failing disk.</summary>
    [Fact]
    public void A_file_that_the_system_does_not_let_be_read_is_no_damage_and_stays()
    {
        // On Linux this file exists, but reading it from the start fails with an input error.
        // Where it is missing, the test ends without checking anything.
        const string unreadable = "/proc/self/mem";
        if (!File.Exists(unreadable))
            return;
        LocalPrefs.Instance.SetAccountId("7f3a-account");
        string[] files = [PlayerFile("localPrefs.txt"), PlayerFile("playerPrefs.txt")];
        foreach (string file in files)
        {
            File.Move(file, file + ".kept");
            File.CreateSymbolicLink(file, unreadable);
        }
        Restart();
        Assert.False(LocalPrefs.Instance.HasLoadException);
        // The file that could not be read is named, and it is not counted as damaged.
        Assert.Equal(files[0], LocalPrefs.AccountFileOutOfReach);
        LocalPrefs.Instance.Set("page", 3);
        LocalPrefs.Instance.Save();
        // The link is still in place, so neither Set nor Save has put a new file over the one that
        // could not be read.
        Assert.Equal(unreadable, new FileInfo(files[0]).LinkTarget);

        foreach (string file in files)
            File.Move(file + ".kept", file, overwrite: true);
        // The account comes back within the same run, without a restart.
        LocalPrefs.ReadAccountAgain();
        Assert.Equal((null, "7f3a-account"), (LocalPrefs.AccountFileOutOfReach, LocalPrefs.Instance.AccountId));
    }

    [Fact]
    public void A_store_that_cannot_be_written_at_the_end_is_reported_and_the_others_are_saved()
    {
        List<Exception> faults = [];
        App.Faulted += faults.Add;
        // A folder with the name of the store's .new file makes writing that store fail.
        Directory.CreateDirectory(PlayerFile("blocked.txt.new"));
        foreach (string name in (string[])["blocked", "free"])
            LocalPrefs.GetInstance(name).Set("page", 3, autoSave: false);
        // Both values wait in memory until the restart ends the run and saves them. The blocked
        // store comes first, so its failure could keep the free one from being saved.
        Restart();
        Assert.Single(faults);
        Assert.Equal((0, 3), (LocalPrefs.GetInstance("blocked").Get<int>("page"), LocalPrefs.GetInstance("free").Get<int>("page")));
    }

    [Fact]
    public void No_later_save_brings_a_deleted_player_back()
    {
        Frames();
        LocalPrefs.Instance.SetAccountId("7f3a-account");
        FileAccessor.DeleteSaveAll();
        // The store still lives in memory after its files are gone, and saving it must not write
        // the old account back.
        LocalPrefs.Instance.Set("FIRST_DOWNLOADED", true);
        Restart();
        Assert.Null(LocalPrefs.Instance.AccountId);
    }
}
