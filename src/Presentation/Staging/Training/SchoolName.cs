using Art.Interface;

namespace Performances;

/// <summary>The schools. A value is the school's id minus one.</summary>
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
    /// <summary>An unknown school gives the first one.</summary>
    public static SchoolName Of(int schoolId) => Enum.IsDefined((SchoolName)(schoolId - 1)) ? (SchoolName)(schoolId - 1) : default;

    public static School Colors(this SchoolName school) => Look.Schools[(int)school];
}
