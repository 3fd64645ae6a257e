/*
 * Defines how the home card list can be sorted, and keeps the player's sort type and direction in
 * LocalPrefs. Each type is an index into Keys, which gives its label and the number to sort by.
 * The settings presenter reads SortType and IsOrderBy, passes them with the filtered cards to
 * SortCellDataList, and writes them when the player chooses anew.
 */
namespace QV.Home.Setting;

/// <summary>
/// The numbers are stored on the device and index Keys, so a member put in the middle would change
/// the meaning of saved choices, and one without an entry in Keys would make NameOf throw. Get and
/// CharacterName must stay first, because SortCellDataList treats everything after CharacterName
/// alike.
/// </summary>
public enum HomeSettingSortType
{
    Get,
    CharacterName,
    Level,
    Rarity,
    Position,
    Offence,
    Defence,
    Physical,
    Mental,
    Reliability,
    GrowRate,
}

/// <summary>The orders of the home card list, and the player's stored choice among them.</summary>
public static class HomeSettingSortCardUnit
{
    const string HOME_SETTING_SORT_SAVING_KEY = "home_setting_sort_saving_key";
    const string HOME_SETTING_SORT_ORDER_BY_SAVE_KEY = "home_setting_sort_order_by_save_key";

    /// <summary>By sort type.</summary>
    static readonly (string TextKey, Func<SettingCellData, long> Value)[] Keys =
    [
        ("CARD_SORT_GET", static row => row.UCardDO.Id),
        ("CARD_SORT_NAME", static _ => 0),
        ("CARD_SORT_LEVEL", static row => row.UCardDO.CardLevel),
        ("CARD_SORT_RARITY", static row => row.Rarity),
        ("CARD_SORT_POSITION", static row => row.CharaPosition),
        ("CARD_SORT_OFFENCE", static row => row.UCardDO.StatusOffense),
        ("CARD_SORT_DEFENCE", static row => row.UCardDO.StatusDefense),
        ("CARD_SORT_PHYSICAL", static row => row.UCardDO.StatusPhysical),
        ("CARD_SORT_MENTAL", static row => row.UCardDO.StatusMental),
        ("CARD_SORT_CONFIDENCE", static row => row.UCardDO.CardReliability),
        ("CARD_SORT_GROW", static row => (long)row.UCardDO.CardGrowRate),
    ];

    /// <summary>A damaged entry counts as the order of acquisition.</summary>
    public static HomeSettingSortType SortType
    {
        get
        {
            // A missing entry is written as Get first, so that the read below finds one.
            if (!LocalPrefs.Instance.IsExist(HOME_SETTING_SORT_SAVING_KEY))
                SortType = default;
            var type = (HomeSettingSortType)LocalPrefs.Instance.Get<int>(HOME_SETTING_SORT_SAVING_KEY);
            // The members run from 0 to 10; a stored 11 would reach past the end of Keys.
            return Enum.IsDefined(type) ? type : default;
        }
        set => LocalPrefs.Instance.Set(HOME_SETTING_SORT_SAVING_KEY, (int)value);
    }

    /// <summary>True for ascending.</summary>
    public static bool IsOrderBy
    {
        get
        {
            if (!LocalPrefs.Instance.IsExist(HOME_SETTING_SORT_ORDER_BY_SAVE_KEY))
                IsOrderBy = true;
            return LocalPrefs.Instance.Get<bool>(HOME_SETTING_SORT_ORDER_BY_SAVE_KEY);
        }
        set => LocalPrefs.Instance.Set(HOME_SETTING_SORT_ORDER_BY_SAVE_KEY, value);
    }

    public static string NameOf(HomeSettingSortType type) => Text(Keys[(int)type].TextKey);

    /// <summary>Ties keep their ascending order, except by acquisition and by name, where the whole list turns round.</summary>
    public static IEnumerable<SettingCellData> SortCellDataList(
        HomeSettingSortType sortType,
        bool isOrderBy,
        IEnumerable<SettingCellData> rows
    )
    {
        var value = Keys[(int)sortType].Value;
        // Descending order comes from the negated value, not from a reversed list: levels 40, 50,
        // 40 become -40, -50, -40, so 50 leads and the two 40s still follow their SortId upwards.
        if (sortType > HomeSettingSortType.CharacterName)
            return rows.OrderBy(row => isOrderBy ? value(row) : -value(row)).ThenBy(static row => row.Card.SortId);
        // By name, each value is 0, so the last name decides, then the first name, then SortId.
        // Ordinal comparison keeps the order the same under any language setting of the device.
        var ascending = rows.OrderBy(value)
            .ThenBy(static row => row.Character.LastNameRuby, StringComparer.Ordinal)
            .ThenBy(static row => row.Character.FirstNameRuby, StringComparer.Ordinal)
            .ThenBy(static row => row.Card.SortId);
        return isOrderBy ? ascending : ascending.Reverse();
    }
}
