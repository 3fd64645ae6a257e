namespace QV.World;

/// <summary>The template of the growth board's completion show.</summary>
static class CharacterFiles
{
    public static IEnumerable<WorldFile> List(WorldContext world) =>
        [WorldFile.Template("Parts/CharacterBoardComplete/CharacterBoardComplete.template", "CharacterBoardComplete")];
}
