/*
 * Follows a picture from the sample content through a real server and the asset store to a sprite.
 * The order matters: the title's content must be ready before the server starts, and the version
 * check comes before Initialize. Once the rest of the world is built, a second check and Reload
 * make it available. The last lines run with the server stopped and rely on what was stored
 * before.
 */
using QV.AssetBundle;
using QV.LocalServer;
using QV.Master.Database;
using QV.Proxy;
using QV.Utility;
using QV.World;
using Tollbeck;

namespace Game.Tests.Assets;

/// <summary>The whole path of an asset: content, builder, server, store, screen.</summary>
public sealed class LocalServerTests : AssetTest
{
    [Fact]
    public void A_picture_comes_from_the_sources_to_the_screen()
    {
        var folder = GameFiles.Folder;
        var people = WorldParts.All.Single(static part => part.Name == "People");
        // Only what the title shows of them, which is made first.
        WorldPart[] parts =
        [
            WorldParts.All.Single(static part => part.Name == "Schools"),
            people with
            {
                Files = world => people.Files(world).Take(1),
            },
        ];
        using var world = SampleWorld.Open(folder, Secrets, new() { Parts = parts });
        RunUntil(world.TitleReady);
        // Replaces the transport set up by the base class, which would send requests to the server
        // in memory.
        App.SetSingle(new Transport());
        var server = RunUntil(GameServer.Start(folder, new() { World = world }));
        try
        {
            Environments.SetEntryPoint(EntryPointName.PROD, server.Address);
            Assert.True(RunUntil(LoginProxy.Instance.VersionCheck("1.0.0", default)).IsOk);
            var assets = AssetManager.Instance;
            RunUntil(assets.Initialize());
            Assert.Equal(new(1240, 760), RunUntil(assets.LoadAssetImmediatelyAsync<Sprite>("Image/Title/title_people_png", default))!.Size);

            // The rest of the world is ready a little later.
            RunUntil(world.Ready);
            // The version is asked for again, because Reload goes by the latest answer and the
            // logo was not yet part of the first catalogue.
            RunUntil(LoginProxy.Instance.VersionCheck("1.0.0", default));
            RunUntil(assets.Reload());
            Assert.Equal(
                new(360, 360),
                RunUntil(assets.LoadAssetImmediatelyAsync<Sprite>("Image/Common/teamlogo/common_teamlogo_large_01_png", default))!.Size
            );

            // The developers' screen goes the same way as soon as there are tables.
            RunUntil(MasterDataDB.Initialize());
            RunUntil(MasterDataDB.InitializeDataBase());
            var tester = new QV.AssetBundle.Test.Tester();
            tester.Open().Show();
            RunUntil(Wait.Until(() => tester.IsReady, default));
            RunUntil(tester.TestAssetManager(default));
            Assert.Equal(new(360, 360), tester.CardImage.Sprite!.Size);
            Assert.DoesNotContain(Told, static line => line.Contains("No Sprite 'Image/Common/teamlogo"));
        }
        finally
        {
            // Stops the server even when a check has failed, and before the world it serves is
            // disposed at the end of the method.
            RunUntil(server.DisposeAsync().AsTask());
        }

        // Without the server, only stored assets load.
        Assert.NotNull(RunUntil(AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>("Image/Title/title_people_png", default)));
        Assert.Null(RunUntil(AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>("Image/Title/title_ground_png", default)));
    }
}
