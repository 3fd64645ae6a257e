namespace QV.World;

/// <summary>Everything that the world's asset files are made by. A new kind of content is a new row.</summary>
public static class WorldParts
{
    static readonly string[] pictures = ["Art/Interface", "World/Pictures"];

    static readonly string[] people = [.. pictures, "Art/People", "Art/Cards"],
        looks = ["people/drawing", "people/looks.tsv", "people/people.tsv", "schools.tsv"];

    static readonly string[] small = [.. pictures, "Art/People", "Art/Small"];

    public static readonly WorldPart[] All =
    [
        new("Banners", BannerPictures.List) { Code = people, Sources = looks },
        new("Items", ItemPictures.List) { Code = pictures },
        new("Schools", SchoolPictures.List) { Code = pictures },
        new("Panels", ItemPictures.ListPanels) { Code = pictures },
        new("Movies", MoviePictures.List) { Code = pictures },
        new("Cards", CardPictures.List) { Code = pictures },
        new("Screens", ScreenPictures.List) { Code = pictures },
        new("People", PeoplePictures.List) { Code = people, Sources = looks },
        new("Figures", FigureFiles.List) { Code = people, Sources = looks },
        new("Card paintings", CardPaintings.List) { Code = people, Sources = looks },
        new("Small figures", SmallFiles.List) { Code = small, Sources = ["people/small", .. looks] },
        new("Small places", SmallFiles.ListPlaces) { Code = small },
        new("Comic icons", ComicIconPictures.List) { Code = ["Art/Stories", "World/StoryStage"] },
        new("Models", ModelFiles.List)
        {
            Code = ["Art/People", "Art/World3D", "World/Models"],
            Sources = ["people/models/hair3d.txt", .. looks],
        },
        new("Sounds", SoundPart.List) { Code = ["World/Sounds"] },
        new("Tree", TreePart.List) { Code = ["World/Packing"] },
        new("Stories", StoryPictures.List) { Code = people, Sources = looks },
    ];
}
