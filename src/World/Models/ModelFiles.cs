/*
 * Lists the bundles of all heads, bodies and costumes and of the ball, each with a path and a
 * delegate that makes its content. List reads the character and costume tables and derives the
 * paths from their columns. Its delegates call Head, Body or Costume, which ask the one shared
 * FigureMaker for models and store them as named entries of a BundleWriter. A model with a drawn
 * sheet goes through Save, which turns the sheet into a PNG first.
 */
using Art.World3D;
using Engine;
using QV.MasterData;
using Tarnwick;

namespace QV.World;

/// <summary>The 3D models of heads, bodies, costumes and the ball, each in several levels of detail.</summary>
static class ModelFiles
{
    /// <summary>The colours of a body before it gets its costume.</summary>
    static readonly Club Plain = new(0, "", "", "", "wave", 0xC9CED9, 0xE9ECF2, 0x8D94A5, 0x8D94A5)
    {
        OtherKeeper = 0xE9ECF2,
        KeeperPants = 0x8D94A5,
        Lines = 0xE9ECF2,
    };

    /// <summary>The levels of detail in the order in which the game reads the number of a shirt's corners.</summary>
    static readonly Detail[] Levels = [Detail.Near, Detail.Far, Detail.Close];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        // One maker for all: it keeps the limbs that all bodies share, and the shirts that a school shares.
        var maker = new FigureMaker();
        // Costume rows are looked up here by character, so a row whose CharacterId has no
        // character stops the listing with an exception, as does a duplicate character Id.
        var characters = world.Rows<CharacterMaster>().ToDictionary(static character => character.Id);
        // Held as an array because each of the two roles goes through the rows twice: once grouped
        // into bodies, once costume by costume.
        var costumes = world.Rows<Costume_3dMaster>().ToArray();
        foreach (var player in Players.All.Values)
        {
            string path = $"Templates/Character/Head/qv_head_{player.Id:D4}.template";
            yield return WorldFile.Bundle(path, () => Head(path, player, maker));
        }
        // Both roles use the same rows; "f" or "g" ends the file name, and the flag beside it
        // becomes the player's IsKeeper.
        foreach (var (role, isKeeper) in ((string, bool)[])[("f", false), ("g", true)])
        {
            // The body's path holds only shape, size and role, so costumes that agree in shape and
            // size must yield one file; without the grouping the same path would be listed
            // repeatedly. For shape 7, size code 2 and a field player it ends in
            // cos007/qv_cos_2_007_f.template.
            foreach (var wearers in costumes.GroupBy(costume => (costume.ShapeCode, characters[costume.CharacterId].SizeCode)))
            {
                var (shape, size) = wearers.Key;
                string name = $"Templates/Character/Cos/cos{shape:D3}/qv_cos_{size}_{shape:D3}";
                string path = $"{name}_{role}.template";
                // The group's first wearer lends the figure for all of them, and Plain replaces
                // the school's colours.
                var model = Players.All[wearers.First().CharacterId] with { Club = Plain, IsKeeper = isKeeper };
                yield return WorldFile.Bundle(path, () => Body(path, "Body", model, maker));
                // Each school among the wearers gets a path of its own, once, though the model
                // behind these paths is the same.
                foreach (int school in wearers.Select(costume => characters[costume.CharacterId].SchoolId).Distinct())
                {
                    string inJacket = $"{name}_{school:D2}_{role}.template";
                    yield return WorldFile.Bundle(inJacket, () => Body(inJacket, "JacketBody", model, maker));
                }
            }
            foreach (var costume in costumes)
            {
                string path = $"CosData/CostumeData_{costume.CharacterId:D4}_{costume.Id}_{role}.asset";
                // The path tells character, costume and role, but the content also depends on
                // these two columns, so the recipe names them.
                yield return WorldFile.Bundle(path, () => Costume(path, costume, isKeeper, maker)) with
                {
                    Recipe = $"{costume.UniformType} {costume.CaptainMarkPosition}",
                };
            }
        }
        const string ball = "Templates/Ball/qv_ball_50.template";
        yield return WorldFile.Bundle(ball, static () => new BundleWriter().Template(ball, "Model").Data("near", Solids.Ball().Save([])));
    }

    /// <summary>
    /// Only the near head carries a drawn face; the far one is saved with an empty picture, and the
    /// close one is packed.
    /// </summary>
    static BundleWriter Head(string path, Player player, FigureMaker maker) =>
        new BundleWriter()
            .Template(path, "Head")
            .Text("cm", $"{player.Cm}")
            .Data("near", Save(maker.Head(player, Detail.Near), FaceArt.Draw(player)))
            .Data("far", maker.Head(player, Detail.Far).Save([]))
            .Data("close", maker.Head(player, Detail.Close).SavePacked());

    /// <summary>
    /// The single model is made at Detail.Far but stored under the entry name "near".
    /// </summary>
    static BundleWriter Body(string path, string kind, Player player, FigureMaker maker) =>
        new BundleWriter().Template(path, kind).Text("cm", $"{player.Cm}").Data("near", maker.Body(player, Detail.Far).Save([]));

    /// <summary>
    /// Uniform type 0 keeps the school's own colours, and any other value takes its Away club. The
    /// jacket is made from the unchanged player, so neither the uniform type nor the keeper's role
    /// alters it. The numbers in "shirt" follow the order of Levels, so the two must change
    /// together with their reader.
    /// </summary>
    static BundleWriter Costume(string path, Costume_3dMaster costume, bool isKeeper, FigureMaker maker)
    {
        var own = Players.All[costume.CharacterId];
        var player = own with { Club = costume.UniformType == 0 ? own.Club : own.Club.Away, IsKeeper = isKeeper };
        return new BundleWriter()
            .Text(path, $"#{own.Club.Main:X6}")
            .Text("cm", $"{player.Cm}")
            .Data("near", Save(maker.Body(player, Detail.Near), KitArt.Draw(player)))
            .Data("far", maker.Body(player, Detail.Far).Save([]))
            .Data("close", maker.Body(player, Detail.Close).SavePacked())
            .Data("captain", maker.CaptainMark(player, costume.CaptainMarkPosition == "right").Save([]))
            .Data("jacket", maker.Jacket(own, Detail.Near).Save([]))
            .Data("jacketclose", maker.Jacket(own, Detail.Close).SavePacked())
            .Text("shirt", string.Join(' ', Levels.Select(level => maker.ShirtCorners(player, level))));
    }

    /// <summary>
    /// Takes ownership of the sheet and disposes it, so callers must pass one that nobody else
    /// uses. The encoded picture has to live until the model is saved, because only a span of it is
    /// handed over.
    /// </summary>
    static byte[] Save(Model model, SKBitmap sheet)
    {
        using (sheet)
        using (var picture = sheet.Encode(SKEncodedImageFormat.Png, 100))
            return model.Save(picture.AsSpan());
    }
}
