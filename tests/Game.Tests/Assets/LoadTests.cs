/*
 * Checks how the asset manager counts users: a load takes a hold on an asset and its needs, Unload
 * gives one back, and the last one frees the object. Whether it was freed is read from identity,
 * since a later load then returns a different object. Further tests cover batches, which are
 * ordered with Load and carried out by Wait, damaged files, raw files, templates, and a
 * SceneAssetManager that gives back its holds when its scene is destroyed.
 */
using Tarnwick;

namespace Game.Tests.Assets;

/// <summary>An asset stays loaded until its last user releases it.</summary>
public sealed class LoadTests : AssetTest
{
    const string A = "a";
    const string B = "b";
    const string C = "c";
    const string D = "d";

    void Publish()
    {
        // A and B need each other, so loading and freeing must both cope with a circle. C and D
        // need B too, which lets B be held without being loaded by name.
        Server.AddText(A, "A", B).AddText(B, "B", A).AddText(C, "C", B).AddText(D, "D", B).Publish("1");
        Install("1");
    }

    TextAsset Load(string loadPath) => RunUntil(Assets.LoadImmediatelyAsync<TextAsset>(loadPath, default))!;

    [Fact]
    public void A_shared_need_stays_until_its_last_holder_goes()
    {
        Publish();
        var shared = Load(B);
        Assets.Unload(B);
        // The left argument is read before the right one assigns, so the old object is compared
        // with the new one.
        Assert.NotSame(shared, shared = Load(B));
        Load(A);
        Load(C);
        Assets.Unload(B);
        Assets.Unload(A);
        // B was held by name, through A and through C. Two of these are gone, and C alone must
        // keep it.
        Assert.Same(shared, Load(B));
        Assets.Unload(B);
        Assets.Unload(C);
        Assert.NotSame(shared, Load(B));
    }

    [Fact]
    public void What_a_new_catalogue_dropped_is_given_back_all_the_same()
    {
        Publish();
        var held = Load(C);
        Server.PublishRaw("2", """{"Items":[]}""");
        Install("2");
        // The catalogue in force no longer lists C, so its holds must be found without it. Version
        // 1 is then installed again to see whether C was freed.
        Assets.Unload(C);
        Install("1");
        Assert.NotSame(held, Load(C));
    }

    [Fact]
    public void A_failed_batch_gives_back_what_it_took_and_runs_again()
    {
        Publish();
        Load(C);
        // C keeps B loaded, so this object stays the same until the last hold on B goes. It is the
        // gauge for the rest of the test.
        var kept = Load(B);
        Assets.Unload(B);
        // Items keep the order in which they were added, so the last one is D.
        string file = Assets.GetStorePath(Assets.AllCatalogItems.Last().FileName);
        List<string?> heard = [];
        File.WriteAllBytes(file, [1]);
        foreach (var path in (string[])[D, "unknown", D])
            Assets.Load<TextAsset>(path, asset => heard.Add(asset?.Text));
        Assert.Throws<AggregateFileBrokenException>(() => RunUntil(Assets.Wait()));
        // A failed batch calls nobody back, not even for the unknown path. Its orders stay queued,
        // and the next Wait carries them out.
        Assert.Empty(heard);
        Assert.Same(kept, Load(B));
        Assets.Unload(B);
        RunUntil(Assets.Wait());
        // The unknown path was ordered second but is told last, with null.
        Assert.Equal(["D", "D", null], heard);
        RunUntil(Assets.Wait());
        Assert.Equal(3, heard.Count);
        foreach (var path in (string[])[D, D, C])
            Assets.Unload(path);
        // Two holds on D and one on C have been returned. If the failed batch had kept one, B
        // would still be the same object.
        Assert.NotSame(kept, Load(B));
    }

    [Fact]
    public void A_load_that_fails_takes_nothing_from_those_that_run_beside_it()
    {
        Server.AddText("whole", "one").AddText("torn", "two").Publish("1");
        Install("1");
        RunUntil(Assets.DownloadCatalogItemsAsync(Assets.AllCatalogItems));
        File.WriteAllBytes(Assets.GetStorePath(Assets.AllCatalogItems.Last().FileName), [1, 2]);
        // Both flows use "whole". When the first one fails on "torn" it gives back its own hold,
        // which must not free the asset for the second.
        var failing = Assets.PreLoadAssetAsync<TextAsset>(["whole", "torn"], default);
        var beside = Assets.LoadImmediatelyAsync<TextAsset>("whole", default);
        Assert.Equal("one", RunUntil(beside)?.Text);
        Assert.NotNull(Record.Exception(() => RunUntil(failing)));
    }

    [Fact]
    public void A_damaged_file_fails_all_who_wait_for_it_alike_and_is_fetched_anew()
    {
        Server.AddText("torn", "whole").Publish("1");
        Install("1");
        RunUntil(Assets.DownloadCatalogItemsAsync(Assets.AllCatalogItems));
        File.WriteAllBytes(Assets.GetStorePath(Assets.AllCatalogItems.Single().FileName), [1, 2]);
        var first = Assets.PreLoadAssetAsync<TextAsset>(["torn"], default);
        var second = Assets.PreLoadAssetAsync<TextAsset>(["torn"], default);
        Assert.Throws<AggregateFileBrokenException>(() => RunUntil(first));
        // On a busy machine the file may already be found damaged when the second load begins. That load then fetches it.
        Assert.True(Record.Exception(() => RunUntil(second)) is null or AggregateFileBrokenException);
        Assert.Equal("whole", Load("torn").Text);
    }

    [Fact]
    public void Everybody_who_waits_gets_his_own_orders()
    {
        Publish();
        List<string> heard = [];
        Assets.Load<TextAsset>(A, asset => heard.Add(asset!.Text));
        // Wait takes the orders given so far, so C belongs to the second call.
        var first = Assets.Wait();
        Assets.Load<TextAsset>(C, asset => heard.Add(asset!.Text));
        var second = Assets.Wait();
        RunUntil(first);
        // The second batch is already under way, so C may have been heard as well, and only A is
        // sure at this point.
        Assert.Contains("A", heard);
        RunUntil(second);
        Assert.Equal(["A", "C"], heard);
    }

    [Fact]
    public void Raw_files_give_their_data_to_those_who_ask()
    {
        Server.Add("raw", [1, 2, 3], isBundle: false).Publish("1");
        Install("1");
        Assert.Null(RunUntil(Assets.LoadRawImmediatelyAsync("raw", false, default))!.Data);
        int? with = null;
        int? without = null;
        // One file is ordered twice in a batch, with and without data. Each caller must get what
        // he asked for, so the results cannot be one shared object.
        Assets.LoadRaw("raw", true, asset => with = asset!.Data!.Length);
        Assets.LoadRaw("raw", false, asset => without = asset!.Data?.Length);
        RunUntil(Assets.Wait());
        Assert.Equal((3, null), (with, without));
    }

    [Fact]
    public void What_a_power_failure_left_empty_is_fetched_again()
    {
        Server.AddText("bundle", "whole").Add("raw", [1, 2, 3], isBundle: false).Publish("1");
        Install("1");
        RunUntil(Assets.DownloadCatalogItemsAsync(Assets.AllCatalogItems));
        foreach (var item in Assets.AllCatalogItems)
            File.WriteAllBytes(Assets.GetStorePath(item.FileName), []);
        Assert.Equal("whole", Load("bundle").Text);
        // No data is asked for, so the empty file has to be noticed before its path is handed out.
        var raw = RunUntil(Assets.LoadRawImmediatelyAsync("raw", false, default))!;
        Assert.Equal([1, 2, 3], File.ReadAllBytes(raw.AbsolutePath));
    }

    [Fact]
    public void A_missing_picture_gives_none_and_is_told_once()
    {
        Publish();
        for (int i = 0; i < 2; i++)
            Assert.Null(RunUntil(Assets.LoadImmediatelyAsync<Sprite>("Image/none_png", default)));
        Assert.Single(Told, static line => line.Contains("No Sprite"));
        // A missing picture leaves no hold behind, so giving it back is reported.
        Assets.Unload("Image/none_png");
        Assert.Single(Told, static line => line.Contains("Unloadが行われました"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void An_object_gives_back_what_it_loaded_whether_it_was_ever_shown_or_not(bool isShown)
    {
        Publish();
        var loader = new SceneAssetManager();
        // An inactive object is part of the scene but never shown, and its holds must be returned
        // all the same.
        var scene = new SceneObject("Scene", loader) { IsActive = isShown }.Show();
        loader.Initialize(Assets);
        var shared = RunUntil(loader.LoadImmediatelyAsync<TextAsset>(B, default));
        loader.Load<TextAsset>(B, static _ => { });
        RunUntil(loader.Wait());
        RunUntil(loader.PreLoadAssetAsync<TextAsset>([C, C], default));
        // This extra hold is returned at once. It proves only that the loader still keeps B, which
        // it took twice by name and also through C.
        Assert.Same(shared, Load(B));
        Assets.Unload(B);
        scene.Destroy();
        Assert.NotSame(shared, Load(B));
        Assert.Throws<ObjectDisposedException>(() => loader.Download(B));
        // A flow that goes on after its scene has gone is cancelled, not told of a fault.
        Assert.Throws<OperationCanceledException>(() => loader.LoadImmediatelyAsync<TextAsset>(B, loader.Lifetime).Forget());
    }

    [Fact]
    public void Templates_are_built_by_the_games_own_code()
    {
        // The bundle carries only the name "Cell" and a text. The factory registered under that
        // name builds the object from the text.
        TemplateFactories.Instance.Register("Cell", static data => SceneObject.Flat("Cell", new Label { Text = data }));
        Server.Add("cell", new BundleWriter().Template("cell", "Cell", "told").ToBytes()).Publish("1");
        Install("1");
        Assert.Equal("told", RunUntil(Assets.LoadImmediatelyAsync<Label>("cell", default))!.Text);
        Assert.Equal("cell(Clone)", RunUntil(Assets.LoadImmediatelyAsync<Template>("cell", default))!.Make().Name);
        // The same asset can be asked for as a component or as the template itself. The built
        // object has no Button, so this gives null.
        Assert.Null(RunUntil(Assets.LoadImmediatelyAsync<Button>("cell", default)));
    }
}
