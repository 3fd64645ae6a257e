namespace QV.World;

/// <summary>A person whom a data set of the minimap can place.</summary>
sealed record AdvMinimapEditorCharaData(string IconPath, int UniformNumber, string FullName, string FirstName)
{
    public static AdvMinimapEditorCharaData Of(Line person) =>
        new($"Image/Common/icon/pcIcon/pcicon_{person.Int("id"):D3}_png", person.Int("number"), person["name"], person["first"]);
}
