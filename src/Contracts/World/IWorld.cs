namespace QV.Contracts;

/// <summary>
/// All that can be played with, as the server publishes it. It may grow while the server runs: then the properties give
/// new values, and players get them at their next visit to the title.
/// </summary>
public interface IWorld
{
    /// <summary>
    /// The rows of the master tables: a JSON array under each table's file name ("m_card"). A date may count from the
    /// month's first day ("+3d 04:59"); the server resolves it. New content comes as a new dictionary.
    /// </summary>
    IReadOnlyDictionary<string, byte[]> Tables { get; }

    /// <summary>A folder that is served as it is below the resource address: "Android/…" for assets, "movie/…" for movies.</summary>
    string Files { get; }

    /// <summary>Names the published asset catalogue: "Android/&lt;version&gt;/…".</summary>
    string ResourceVersion { get; }
}
