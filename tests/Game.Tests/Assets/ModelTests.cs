using Art.World3D;
using QV;
using QV.World;
using Tarnwick;

namespace Game.Tests.Assets;

public sealed class ModelTests : GameTest
{
    /// <summary>What the world packs is what the game shows: the player with his bones, his face and a lighter model for the distance.</summary>
    [Fact]
    public void A_packed_player_stands_up_and_runs()
    {
        var world = new WorldContext(Content.Delivered);
        var file = WorldParts
            .All.Single(static part => part.Name == "Models")
            .Files(world)
            .First(static file => file.LoadPath == AssetDataLoad.GetCharacterHeadTemplatesPath(7));
        var template = (Template)AssetReaders.Instance.Read(Bundle.Open(file.Make()), file.AssetPath, typeof(Template))!;
        var player = template.Make<PlayerFigure>();
        Assert.Equal((7, true), (player.Player.Id, player.View.FarModel!.Triangles < player.View.Model.Triangles / 2));

        player.Play("run");
        player.Object.Show();
        var before = player.View.WhereIs((int)Bone.HandL);
        Frames(4);
        Assert.NotEqual(before, player.View.WhereIs((int)Bone.HandL));
        template.Dispose();
    }
}
