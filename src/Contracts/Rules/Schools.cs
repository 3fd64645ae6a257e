namespace QV;

/// <summary>The five schools as files and codes name them.</summary>
/// <param name="Key">The school's word in asset names.</param>
/// <param name="Code">Begins the names of its story voices.</param>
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
