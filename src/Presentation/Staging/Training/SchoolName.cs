using Art.Interface;

namespace Performances;

/// <summary>A school's id less one.</summary>
public enum SchoolName
{
    Nagihama,
    Shirakaba,
    Tekkyo,
    Hoshimi,
    Suzaku,
}

public static class SchoolNames
{
    /// <summary>An unknown school counts as the first one.</summary>
    public static SchoolName Of(int schoolId) => Enum.IsDefined((SchoolName)(schoolId - 1)) ? (SchoolName)(schoolId - 1) : default;

    public static School Colors(this SchoolName school) => Look.Schools[(int)school];
}
