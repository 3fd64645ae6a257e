namespace QV.World;

/// <summary>The template of the animation that plays when a growth board is complete.</summary>
static class CharacterFiles
{
    public static IEnumerable<WorldFile> List(WorldContext world) =>
        [WorldFile.Template("Parts/CharacterBoardComplete/CharacterBoardComplete.template", "CharacterBoardComplete")];
}
