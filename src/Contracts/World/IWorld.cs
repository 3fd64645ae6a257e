namespace QV.Contracts;

/// <summary>All that can be played with, as the server publishes it.</summary>
public interface IWorld
{
    /// <summary>
    /// The JSON rows of each master table, by file name ("m_card"). Dates belong to the month given, so that a new player
    /// always finds running events; the server asks again when the next month begins.
    /// </summary>
    IReadOnlyDictionary<string, byte[]> Tables(DateTime month);

    /// <summary>News, with dates in the same way.</summary>
    IReadOnlyList<Notice> Notices(DateTime month);

    /// <summary>A folder that is served as it is below the resource address: "Android/…" for assets, "movie/…" for movies.</summary>
    string Files { get; }

    /// <summary>
    /// Names the published asset catalogue: "Android/&lt;version&gt;/…". It may change while the server runs; players get
    /// the new one at their next visit to the title.
    /// </summary>
    string ResourceVersion { get; }

    /// <summary>Makes one of the served files anew, if that is possible. The server has deleted it, since it was damaged.</summary>
    Task Renew(string file) => Task.CompletedTask;
}

/// <summary>News for players.</summary>
/// <param name="Banner">Where its banner stands among the others, higher first; 0 = without one.</param>
public sealed record Notice(int Id, int Type, bool IsImportant, string Title, string Text, string StartAt, string EndAt, int Banner);
