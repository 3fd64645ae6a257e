/*
 * Holds the sort and filter choice for one kind of title and applies it to a list. The choice is
 * read from the local preferences when the object is made, changed in place through Choice, and
 * stored only by Save. Execute filters first and sorts afterwards. The two Use properties do not
 * touch the result; they tell the filter dialog which groups and ways to offer.
 */
using System.Text.Json;

namespace QV.Social;

/// <summary>Which titles of one kind are listed, and in which order.</summary>
public sealed class SortAndFilter(int titleType)
{
    public enum SortType
    {
        Default,
        GetSutats,
        GetOrder,
    }

    [Flags]
    public enum FilterCategory
    {
        GetSutats = 1,
        Player = 2,
        GetCondition = 4,
    }

    public enum AcquireFilterType
    {
        All,
        Acquired,
        NotAcquired,
    }

    /// <summary>One bit for each way of earning a title; a title's <c>GetCondition</c> is the position of its bit.</summary>
    [Flags]
    public enum FilterType
    {
        /// <summary>
        /// There is no member for bit 0, so a title whose GetCondition is 0 drops out as soon as
        /// any way is chosen.
        /// </summary>
        All = 0,
        Practice = 2,
        Match = 4,
        Player = 8,
        Event = 16,
        Manager = 32,
        Story = 64,
    }

    /// <summary>The stored choice.</summary>
    public sealed class Config
    {
        /// <summary>
        /// The field names and the enum numbers are the stored format; renaming or reordering them
        /// changes how saved choices are read.
        /// </summary>
        public SortType sortType;
        public AcquireFilterType acquireFilterType;
        public FilterType filterType;
        public bool isAscendingOrder = true;
        public List<int> characterIds = [];
    }

    public const string SAVE_KEY = "user_title_sort_and_filter_";
    /// <summary>
    /// Config has fields instead of properties, which the serializer skips by default. A null list
    /// of characters is refused with a JsonException, and Read then falls back to the defaults.
    /// </summary>
    static readonly JsonSerializerOptions Fields = new() { IncludeFields = true, RespectNullableAnnotations = true };

    public FilterCategory UseFilterCategory { get; init; }
    public FilterType UseFilterType { get; init; }
    public Config Choice { get; } = Read(LocalPrefs.Instance.Get<string>(SAVE_KEY + titleType));

    /// <summary>
    /// Sorting does not count as a filter.
    /// </summary>
    public bool IsEnabledFilter => Choice.acquireFilterType != 0 || Choice.characterIds.Count > 0 || Choice.filterType > 0;

    static Config Read(string? json)
    {
        try
        {
            return string.IsNullOrEmpty(json) ? new() : JsonSerializer.Deserialize<Config>(json, Fields) ?? new();
        }
        catch (JsonException)
        {
            // A damaged preference must not keep the screen from opening.
            return new();
        }
    }

    public void Save() => LocalPrefs.Instance.Set(SAVE_KEY + titleType, JsonSerializer.Serialize(Choice, Fields));

    public IEnumerable<UserTitleCellData> Execute(IEnumerable<UserTitleCellData> rows)
    {
        var listed = rows.Where(IsListed);
        // A stored number outside the enum leaves the rows in the order they came, whatever the
        // direction.
        if (!Enum.IsDefined(Choice.sortType))
            return listed;
        // The id settles ties, and with the default sort, where all keys are 0, it is the whole
        // order. Reverse turns the ids round as well, so equal keys then run from the highest id
        // down.
        var ascending = listed.OrderBy(SortKey).ThenBy(static row => row.Master.Id);
        return Choice.isAscendingOrder ? ascending : ascending.Reverse();
    }

    /// <summary>
    /// The first test names the choice that would exclude the row: an owned title fails only under
    /// NotAcquired, an unowned one only under Acquired, and All excludes neither. In the second, a
    /// GetCondition of 3 gives 1 &lt;&lt; 3 = 8, the bit of Player. For characters, one shared id
    /// is enough.
    /// </summary>
    bool IsListed(UserTitleCellData row) =>
        Choice.acquireFilterType != (row.IsGet ? AcquireFilterType.NotAcquired : AcquireFilterType.Acquired)
        && (Choice.filterType <= 0 || ((int)Choice.filterType & (1 << row.Master.GetCondition)) != 0)
        && (Choice.characterIds.Count == 0 || IdList.Read(row.Master.CharacterIds).Any(Choice.characterIds.Contains));

    long SortKey(UserTitleCellData row) =>
        Choice.sortType switch
        {
            SortType.GetSutats => row.IsGet ? 0 : 1,
            SortType.GetOrder => row.AcquiredDate,
            _ => 0,
        };

    public static string GetSortTypeName(SortType type) =>
        type switch
        {
            SortType.Default => Text("USER_TITLE_SORT_TYPE_BUTTON_DEFAULT"),
            SortType.GetSutats => Text("USER_TITLE_SORT_TYPE_BUTTON_GET_STATUS"),
            SortType.GetOrder => Text("USER_TITLE_SORT_TYPE_BUTTON_GET_ORDER"),
            _ => "",
        };

    public static string GetAcquireFilterTypeName(AcquireFilterType type) =>
        Text(
            type switch
            {
                AcquireFilterType.Acquired => "USER_TITLE_FILTER_DIALOG_TYPE_GET",
                AcquireFilterType.NotAcquired => "USER_TITLE_FILTER_DIALOG_TYPE_NON",
                _ => "USER_TITLE_FILTER_DIALOG_TYPE_ALL",
            }
        );

    /// <summary>
    /// Takes a single member, since its name becomes the end of the text key: Practice gives
    /// PRACTICE. Player is the exception and uses CHARA.
    /// </summary>
    public static string GetFilterTypeName(FilterType type) =>
        Text($"USER_TITLE_FILTER_GET_TYPE_{(type == FilterType.Player ? "CHARA" : $"{type}".ToUpperInvariant())}");
}
