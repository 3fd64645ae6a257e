using Art.People;
using Engine;
using Tarnwick;

namespace QV.World;

/// <summary>Everybody as a figure that moves, in each set of clothes: a template with its numbers, its page and its moves beside it.</summary>
static class FigureFiles
{
    /// <summary>Nearly a pixel for a pixel where a story shows a figure from the waist up on a screen 1,080 high.</summary>
    const float Scale = 1.05f;

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        foreach (var costume in world.Rows<MasterData.CostumeAnim2dMaster>())
        {
            string name = $"anim2d_{costume.CharacterId:D4}_{costume.CostumeType:D3}",
                path = $"Templates/Anim2D/{name}/figure/{name}.template";
            yield return WorldFile.Bundle(path, () => Make(path, Cast.People[costume.CharacterId], (Clothes)costume.CostumeType)) with
            {
                Recipe = $"{name} {FigureModel.Form}",
            };
        }
    }

    static BundleWriter Make(string path, Person person, Clothes clothes)
    {
        using var figure = PersonPainter.Paint(person, clothes, Scale);
        return new BundleWriter()
            .Template(path, "Figure")
            .Data("figure", figure.Model.ToBytes())
            .Picture("page", PictureWriter.EncodePainting(figure.Page, Scale))
            .Text("moves", Moves.Text);
    }
}
