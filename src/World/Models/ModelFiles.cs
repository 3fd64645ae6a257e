using Art.World3D;
using Engine;
using Tarnwick;

namespace QV.World;

/// <summary>Players and balls in 3D, as templates with their models beside them.</summary>
static class ModelFiles
{
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        // Players of one school share limbs and shirts.
        var maker = new FigureMaker();
        foreach (var player in Players.All.Values)
        {
            string path = $"Templates/Character/Head/qv_head_{player.Id:D4}.template";
            yield return WorldFile.Bundle(path, () => Make(path, player, maker));
        }
        const string ball = "Templates/Ball/qv_ball_50.template";
        yield return WorldFile.Bundle(ball, static () => new BundleWriter().Template(ball, "Model").Data("near", Solids.Ball().Save([])));
    }

    static BundleWriter Make(string path, Player player, FigureMaker maker)
    {
        using var parts = maker.Make(player);
        using var sheet = FaceArt.Draw(player);
        using var picture = sheet.Encode(SKEncodedImageFormat.Png, 100);
        return new BundleWriter()
            .Template(path, "Player")
            .Text("player", $"{player.Id}")
            .Data("near", parts.Near.Save(picture.AsSpan()))
            .Data("far", parts.Far.Save([]));
    }
}
