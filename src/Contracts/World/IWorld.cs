namespace QV.Contracts;

/// <summary>The game's content in the form in which the server publishes it.</summary>
public interface IWorld
{
    /// <summary>
    /// The JSON rows of each master table, by file name ("m_card"). Their dates are relative to the given month, so that a new player
    /// always finds running events. The server asks again at the beginning of the next month.
    /// </summary>
    IReadOnlyDictionary<string, byte[]> Tables(DateTime month);

    /// <summary>The news, whose dates are relative to the month as well.</summary>
    IReadOnlyList<Notice> Notices(DateTime month);

    /// <summary>The folder that is published below the resource address: "Android/…" for assets, "movie/…" for movies.</summary>
    string Files { get; }

    /// <summary>
    /// The name of the published asset catalogue: "Android/&lt;version&gt;/…". It may change while the server runs. Players get the new one
    /// at their next visit to the title.
    /// </summary>
    string ResourceVersion { get; }

    /// <summary>Creates a published file again, if that is possible. The server has deleted the file because it was damaged.</summary>
    Task Renew(string file) => Task.CompletedTask;
}

/// <summary>A notice for players.</summary>
/// <param name="Banner">The position of its banner among the others, higher first; 0 for no banner.</param>
public sealed record Notice(int Id, int Type, bool IsImportant, string Title, string Text, string StartAt, string EndAt, int Banner);
