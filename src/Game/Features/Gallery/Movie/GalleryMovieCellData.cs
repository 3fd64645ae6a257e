namespace QV.Gallery.Movie;

/// <summary>A listed movie, and whether it can be played now.</summary>
/// <param name="OpensAt">For a movie that is announced; none for one whose time is over.</param>
/// <param name="EndsAt">When playing ends, if it does.</param>
public sealed record GalleryMovieCellData(MovieMaster Master, bool IsPublish, bool IsNew, DateTime? OpensAt, DateTime? EndsAt)
{
    public const int Normal = 1;
    public const int Special = 2;

    /// <summary>The movies of one type whose listing period runs, the largest sort id first.</summary>
    public static IEnumerable<GalleryMovieCellData> List(
        IEnumerable<MovieMaster> rows,
        int type,
        IReadOnlySet<int> watched,
        DateTime now
    ) =>
        from row in rows
        where row.MovieType == type && !(Date(row.ShowOpenAt) > now) && !(Date(row.ShowCloseAt) <= now)
        orderby row.SortId descending
        select Of(row, watched.Contains(row.Id), now);

    /// <summary>A movie with both closing times is never playable.</summary>
    static GalleryMovieCellData Of(MovieMaster row, bool isWatched, DateTime now)
    {
        DateTime? opens = Date(row.PlayOpenAt);
        DateTime? playCloses = Date(row.PlayCloseAt);
        DateTime? showCloses = Date(row.ShowCloseAt);
        bool hasBothEnds = playCloses != null && showCloses != null;
        bool isPublish = !hasBothEnds && !(opens > now) && !(playCloses <= now);
        return new(row, isPublish, isPublish && !isWatched, opens > now ? opens : null, isPublish ? playCloses ?? showCloses : null);
    }

    /// <summary>Null when it is not set; a text that is no date counts as the earliest time.</summary>
    static DateTime? Date(string? text) =>
        string.Equals(text, "null", StringComparison.OrdinalIgnoreCase) ? null : Period.Read(text) ?? DateTime.MinValue;
}
