using Art.People;
using Engine;
using Tarnwick;

namespace QV.World;

/// <summary>
/// The moving figures, one for each person and set of clothes. A figure is a template; its proportions, its page of pictures and its
/// motions are further entries of the bundle.
/// </summary>
static class FigureFiles
{
    /// <summary>
    /// Pixels for each unit of a figure: about one screen pixel each when a story shows it from the waist up on a screen 1,080 pixels high.
    /// </summary>
    const float Scale = 1.05f;

    public static IEnumerable<WorldFile> List(WorldContext world) =>
        [
            .. world
                .Rows<MasterData.CostumeAnim2dMaster>()
                .Select(static costume => File(Cast.People[costume.CharacterId], (Clothes)costume.CostumeType)),
            .. world.Lines("stories/guests").Select(static guest => File(Guest(guest), Clothes.Training)),
        ];

    /// <summary>A minor character of the stories: the face of a main character with other hair, in working clothes.</summary>
    static Person Guest(Line guest) =>
        Cast.People[guest.Int("face_of")] with
        {
            Id = guest.Int("id"),
            Team = null,
            Hair = guest["hair"],
            HairColors = Colors(guest["hair_colours"]),
            Extras = guest["extras"],
            Work = guest["wears"],
            WorkColors = Colors(guest["colours"]),
        };

    static SKColor[] Colors(string cell) => [.. cell.Split(' ').Select(SKColor.Parse)];

    static WorldFile File(Person person, Clothes clothes)
    {
        string name = $"anim2d_{person.Id:D4}_{(int)clothes:D3}";
        string path = $"Templates/Anim2D/{name}/figure/{name}.template";
        return WorldFile.Bundle(path, () => Make(path, person, clothes)) with { Recipe = $"{name} {FigureModel.Form}" };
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
