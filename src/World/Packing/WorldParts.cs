/*
 * Ties each kind of content to the method that lists its files, and to the code folders and data
 * files that those files are made from. WorldBuilder.List walks the rows in order, takes a digest
 * of each part's state and mixes it into the recipe of every file that the part lists. A changed
 * digest therefore gives new recipes, and the files are made again. If a row names its code but
 * leaves out a folder that its painters use, a change there keeps the old recipe, and the shelf
 * hands out the old file.
 */
namespace QV.World;

/// <summary>All parts of the world. A new kind of content is a new folder and a new row here.</summary>
public static class WorldParts
{
    // Painters that several parts share. A change in one of these folders repaints every part that names it.
    static readonly string[] pictures = ["Art/Interface", "Art/Signs", "World/Pictures"];
    /// <summary>
    /// Card paintings start from this list without the folders for signs and posters, so a change
    /// to a poster does not repaint the cards.
    /// </summary>
    static readonly string[] people = ["Art/People", "Art/Cards", "Art/Interface"];
    /// <summary>
    /// Holds eight entries, with "Art/Interface" twice, because both lists that are spread here
    /// contain it. Static fields are set from top to bottom, so the lists that are spread must stay
    /// above this one.
    /// </summary>
    static readonly string[] posters = [.. pictures, .. people, "Art/Posters", "World/Places"];
    /// <summary>
    /// Small figures and Small places use this list as it is, and Drills adds its own folders to
    /// it.
    /// </summary>
    static readonly string[] small = ["Art/Interface", "Art/People", "Art/Small", "World/SmallFigures"];

    /// <summary>
    /// Paths below the content folder, for the Sources of parts that draw people. They carry their
    /// extension here, while WorldContext.Lines takes the same sheet without it, as "schools".
    /// </summary>
    static readonly string[] looks = ["people/drawing", "people/looks.tsv", "people/people.tsv", "schools.tsv"];

    /// <summary>
    /// Must stay below the arrays that it spreads. The order of rows matters when two parts list
    /// the same load path: WorldBuilder keeps the file of the earlier row and reports the later
    /// one. One class can fill two rows if its files depend on different things: Items names its
    /// drawings as a source, but Panels, also from ItemPictures, does not. Ships is set for Tree
    /// and Prologue, and stays empty elsewhere.
    /// </summary>
    public static readonly WorldPart[] All =
    [
        new("Banners", BannerPictures.List) { Code = [.. posters, "World/Banners"], Sources = looks },
        new("Items", ItemPictures.List)
        {
            Code = [.. pictures, "Art/Backgrounds", "Art/Items", "World/Items"],
            Sources = [ItemPictures.Drawings],
        },
        new("Practice menus", PracticeMenuPictures.List)
        {
            Code = [.. pictures, "Art/Items", "World/PracticeMenus"],
            Sources = [PracticeMenuPictures.Drawings],
        },
        new("Schools", SchoolPictures.List) { Code = [.. pictures, "World/Schools"] },
        new("League", LeaguePictures.List) { Code = [.. pictures, "World/League"] },
        new("Doubles", DoublesPictures.List) { Code = [.. posters, "Art/Backgrounds", "World/Doubles"], Sources = looks },
        new("Votes", VotePictures.List) { Code = [.. posters, "Art/Backgrounds", "World/Votes"], Sources = looks },
        new("Panels", ItemPictures.ListPanels) { Code = [.. pictures, "World/Items"] },
        new("Movies", MoviePictures.List) { Code = [.. posters, "Art/Backgrounds", "World/Backgrounds", "World/Movies"], Sources = looks },
        new("Backgrounds", BackgroundPictures.List) { Code = ["Art/Interface", "Art/Backgrounds", "World/Backgrounds"] },
        new("Profile cards", ProfileCardPictures.List) { Code = ["Art/Interface", "Art/Backgrounds", "World/ProfileCards"] },
        new("Cards", CardPictures.List) { Code = [.. pictures, "World/CardParts"] },
        new("Screens", ScreenPictures.List) { Code = [.. pictures, "Art/Posters", "World/Places", "World/Screens"] },
        new("People", PeoplePictures.List)
        {
            Code = [.. posters, "Art/Small", "Art/World3D", "World/People"],
            Sources = ["people/small/looks.txt", .. looks],
        },
        new("Jackets", JacketPictures.List) { Code = [.. posters, "Art/Backgrounds", "World/People", "World/Jackets"], Sources = looks },
        new("Figures", FigureFiles.List)
        {
            Code = ["Art/Interface", "Art/People", "World/Figures"],
            Sources = ["stories/guests.tsv", .. looks],
        },
        new("Card paintings", CardPaintings.List) { Code = [.. people, "World/CardPaintings"], Sources = looks },
        new("Small figures", SmallFiles.List) { Code = small, Sources = ["people/small/looks.txt", .. looks] },
        new("Drills", DrillFiles.List) { Code = [.. small, "Art/Drills", "World/Drills"] },
        new("Small places", SmallFiles.ListPlaces) { Code = small },
        new("Scouts", ScoutPictures.List) { Code = [.. posters, "World/Scouts"], Sources = looks },
        new("Help pages", HelpPagePictures.List) { Code = [.. posters, "World/HelpPages"], Sources = looks },
        new("Story scenes", StoryScenePictures.List) { Code = [.. posters, "Art/Backgrounds", "World/StoryScenes"], Sources = looks },
        new("Comic icons", ComicIconPictures.List) { Code = ["Art/Interface", "Art/Stories", "World/StoryStage"] },
        new("Models", ModelFiles.List) { Code = ["Art/People", "Art/World3D", "World/Models"], Sources = looks },
        new("Results", ResultFiles.List) { Code = [.. pictures, "World/Results"] },
        new("Characters", CharacterFiles.List) { Code = ["World/Characters"] },
        new("Sounds", SoundPart.List) { Code = ["World/Sounds"] },
        new("Match", MatchTemplates.List) { Code = ["World/Match"] },
        new("Cuts", CutFiles.List) { Code = ["World/Cuts"] },
        new("Scripts", ScriptFiles.List) { Code = ["World/Packing"] },
        new("Name plates", NamePlates.List) { Code = ["Art/Interface", "World/Stories"] },
        new("Story overlays", OverlayFiles.List) { Code = ["Art/Interface", "Art/World3D", "World/StoryOverlays"] },
        new("Tree", TreePart.List) { Code = ["World/Packing"], Ships = TreePart.Ships },
        new("Prologue", PrologueFiles.List) { Code = ["World/Sounds"], Ships = PrologueFiles.Ships },
        new("Stories", StoryPictures.List) { Code = [.. posters, "World/StoryCovers"], Sources = looks },
    ];
}
