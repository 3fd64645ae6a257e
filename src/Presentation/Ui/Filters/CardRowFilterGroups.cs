/*
 * Filters card rows by school year, rarity, school or position, each with its own stored
 * selection. A concrete group supplies only a preference key, a heading, labels and a function
 * that reads the value from a row; CardRowFilterGroup does the testing on top of the bit mask of
 * BaseFilterGroup. The order of the labels is the numbering: the first label stands for value 1.
 */
using Art.Interface;

namespace QV.Home;

/// <summary>The properties of a row that the filters of home's card settings test.</summary>
public interface ICardFilterRow
{
    int SchoolYear { get; }
    int Rarity { get; }
    int SchoolId { get; }
    int CharaPosition { get; }
}

/// <summary>A group for a property of cards whose values are numbered from 1. Values without a toggle never pass.</summary>
public abstract class CardRowFilterGroup(
    string saveKeyName,
    string headingKey,
    IEnumerable<string> values,
    Func<ICardFilterRow, int> valueOf
) : BaseFilterGroup(saveKeyName, Text(headingKey), [.. values], columns: 6)
{
    /// <summary>
    /// Value 1 is bit 0, hence the minus one. With three toggles, 3 tests bit 2 and 4 is refused,
    /// even if a stored mask has bit 3 set.
    /// </summary>
    public override bool InFilterSetting(int number) => number >= 1 && number <= FollowToggles.Count && base.InFilterSetting(number - 1);

    /// <summary>
    /// Keeps the order of the rows. Rows whose value has no toggle drop out even while "all" is on.
    /// </summary>
    public List<T> FilterCellDataList<T>(IEnumerable<T> rows)
        where T : ICardFilterRow => [.. rows.Where(row => InFilterSetting(valueOf(row)))];
}

public sealed class GradeFilterGroup()
    : CardRowFilterGroup(
        "home_setting_school_year_filter_grade_key",
        "CARD_FILTER_YEAR",
        Enumerable.Range(1, 3).Select(static year => Text("CARD_FILTER_YEAR_FORMAT", year)),
        static row => row.SchoolYear
    );

public sealed class RarityFilterGroup()
    : CardRowFilterGroup(
        "home_setting_rarity_filter_save_key",
        "CARD_FILTER_RARITY",
        Look.Rarities.Select(static rarity => rarity.Code),
        static row => row.Rarity
    );

/// <summary>
/// Only the first Schools.All.Count entries get a toggle, so a row with a higher school id is
/// filtered out.
/// </summary>
public sealed class SchoolFilterGroup()
    : CardRowFilterGroup(
        "home_setting_school_filter_save_key",
        "CARD_FILTER_SCHOOL",
        Look.Schools.Take(Schools.All.Count).Select(static school => school.Name),
        static row => row.SchoolId
    );

public sealed class PositionFilterGroup()
    : CardRowFilterGroup(
        "home_setting_position_filter_save_key",
        "CARD_FILTER_POSITION",
        Look.Positions.Select(static position => position.Name),
        static row => row.CharaPosition
    );
