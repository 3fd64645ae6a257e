using System.Globalization;
using QV.Utility;
using Tollbeck;

namespace Game.Tests.Net;

public sealed class LocalPrefsTests : NetTest
{
    [Fact]
    public void Values_come_back_as_they_were_whatever_the_culture()
    {
        var date = new DateTime(2026, 4, 1, 9, 30, 15).AddTicks(7);
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = "," } };
        try
        {
            var prefs = LocalPrefs.Instance;
            Assert.True(prefs.Set("BgmVolume", 0.1f) && prefs.Set("date", date) && prefs.Set("zero", 0));
            prefs.Set("ids", new LocalPrefs.Int32Array { array = [3, 1] });
            Assert.False(prefs.Set("BgmVolume", 1));
            Restart();
            prefs = LocalPrefs.Instance;
            Assert.Equal((0.1f, 0, date), (prefs.Get<float>("BgmVolume"), prefs.Get<int>("BgmVolume"), prefs.Get<DateTime>("date")));
            Assert.Equal([3, 1], prefs.Get<LocalPrefs.Int32Array>("ids")!.array);
            Assert.True(prefs.IsExist("zero") && !prefs.IsExist("one"));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Only_the_account_is_written_at_once()
    {
        string path = PlayerFile("localPrefs.txt");
        LocalPrefs.Instance.SetAccountId("7f3a-account");
        var before = File.ReadAllBytes(path);
        LocalPrefs.Instance.Set("page", 3);
        Frames(count: 5);
        Assert.Equal(before, File.ReadAllBytes(path));
        RunUntil(() => !before.AsSpan().SequenceEqual(File.ReadAllBytes(path)), seconds: 0.1);
        LocalPrefs.Instance.Set("page", 4);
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
        Assert.Equal("7f3a-account", LocalPrefs.Instance.Get<string>("UUID"));

        for (int cut = 0; cut < whole.Length; cut += 5)
        {
            File.WriteAllBytes(path, whole[..cut]);
            Restart();
            Assert.Equal("7f3a-account", LocalPrefs.Instance.AccountId);
            Assert.True(LocalPrefs.Instance.HasLoadException);
            LocalPrefs.Instance.Set("FIRST_DOWNLOADED", true);
            Assert.Contains(
                Directory.GetFiles(PlayerFile("")),
                file => File.ReadAllBytes(file).AsSpan().SequenceEqual(whole.AsSpan(0, cut))
            );
            Restart();
            Assert.False(LocalPrefs.Instance.HasLoadException);
        }
        LocalPrefs.Instance.AllClear();
        Restart();
        Assert.Null(LocalPrefs.Instance.AccountId);
    }

    [Fact]
    public void A_store_that_cannot_be_written_at_the_end_is_reported_and_the_others_are_saved()
    {
        List<Exception> faults = [];
        App.Faulted += faults.Add;
        foreach (string name in (string[])["blocked", "free"])
            LocalPrefs.GetInstance(name).Set("page", 3);
        Directory.CreateDirectory(PlayerFile("blocked.txt.new"));
        Restart();
        Assert.Single(faults);
        Assert.Equal((0, 3), (LocalPrefs.GetInstance("blocked").Get<int>("page"), LocalPrefs.GetInstance("free").Get<int>("page")));
    }

    [Fact]
    public void No_later_save_brings_a_deleted_player_back()
    {
        LocalPrefs.Instance.SetAccountId("7f3a-account");
        FileAccessor.DeleteSaveAll();
        LocalPrefs.Instance.Set("FIRST_DOWNLOADED", true);
        Restart();
        Assert.Null(LocalPrefs.Instance.AccountId);
    }
}
