namespace Engine;

public sealed class TimelineAsset
{
    public List<Track> Tracks { get; } = [];

    /// <summary>A length that does not follow the clips. Clips may then reach past the end.</summary>
    public double? FixedLength { get; init; }

    /// <summary>The end of the last clip, unless the length is fixed.</summary>
    public double Length
    {
        get
        {
            if (FixedLength is { } length)
                return length;
            double end = 0;
            foreach (var track in Tracks)
            foreach (var clip in track.Clips)
                end = Math.Max(end, clip.End);
            return end;
        }
    }

    public T Add<T>(T track)
        where T : Track
    {
        Tracks.Add(track);
        return track;
    }

    public Track Add(Track track) => Add<Track>(track);

    public Track? Find(string name) => Tracks.Find(track => track.Name == name);
}
