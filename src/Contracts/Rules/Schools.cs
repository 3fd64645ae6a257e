namespace QV;

/// <summary>The five schools with their names in files and codes.</summary>
/// <param name="Key">The school's name in asset paths.</param>
/// <param name="Code">The prefix of its story voices.</param>
public sealed record Schools(int Id, string Key, string Code)
{
    public static readonly IReadOnlyList<Schools> All =
    [
        new(1, "nagihama", "NG"),
        new(2, "shirakaba", "SK"),
        new(3, "tekkyo", "TK"),
        new(4, "hoshimi", "HS"),
        new(5, "suzaku", "SZ"),
    ];
}
