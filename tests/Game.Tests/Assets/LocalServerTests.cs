using QV.AssetBundle;
using QV.Contracts;
using QV.LocalServer;
using QV.Master.Database;
using QV.Proxy;
using QV.Utility;
using QV.World;
using Tarnwick;
using Tollbeck;

namespace Game.Tests.Assets;

/// <summary>The whole way: sources, builder, server, store, screen.</summary>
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
        Ended(world.TitleReady);
        App.SetSingle(new Transport());
        var server = Ended(GameServer.Start(folder, new() { World = world }));
        try
        {
            Environments.SetEntryPoint(EntryPointName.PROD, server.Address);
            Assert.True(Ended(LoginProxy.Instance.VersionCheck("1.0.0", default)).IsOk);
            var assets = AssetManager.Instance;
            Ended(assets.Initialize());
            Assert.Equal(new(1240, 760), Ended(assets.LoadAssetImmediatelyAsync<Sprite>("Image/Title/title_people_png", default))!.Size);

            // The rest of the world is ready a little later.
            Ended(world.Ready);
            Ended(LoginProxy.Instance.VersionCheck("1.0.0", default));
            Ended(assets.Reload());
            Assert.Equal(
                new(360, 360),
                Ended(assets.LoadAssetImmediatelyAsync<Sprite>("Image/Common/teamlogo/common_teamlogo_large_01_png", default))!.Size
            );

            // The developers' screen goes the same way as soon as there are tables.
            Ended(MasterDataDB.Initialize());
            Ended(MasterDataDB.InitializeDataBase());
            var tester = new QV.AssetBundle.Test.Tester();
            tester.Open().Show();
            Ended(Wait.Until(() => tester.IsReady, default));
            Ended(tester.TestAssetManager(default));
            Assert.Equal(new(360, 360), tester.CardImage.Sprite!.Size);
            Assert.DoesNotContain(Told, static line => line.Contains("No Sprite 'Image/Common/teamlogo"));
        }
        finally
        {
            Ended(server.DisposeAsync().AsTask());
        }

        // Without the server: what is stored is there, the rest ends in a stand-in.
        Assert.NotNull(Ended(AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>("Image/Title/title_people_png", default)));
        Assert.Equal(
            new(160, 160),
            Ended(AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>("Image/Title/title_ground_png", default))!.Size
        );
    }
}
