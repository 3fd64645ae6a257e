namespace Art.Cuts;

/// <summary>A parsed cut. It is immutable and shared by everything that plays it; <see cref="CutAction"/> adapts it to a cast.</summary>
public sealed class Cut
{
    Cut(CutBlock block, Cut? before, CutLibrary library)
    {
        Block = block;
        Before = before;
        Clock = new(block);
        Slots = [.. block.Cues.Where(static cue => cue.Kind == "move").Select(static cue => cue.Slot).Distinct().Order()];
        Moves = Slots.ToDictionary(static slot => slot, slot => Array.ConvertAll(block.All("move", slot), static cue => new Move(cue)));
        Looks = Slots.ToDictionary(static slot => slot, slot => Array.ConvertAll(block.All("look", slot), static cue => new Look(cue)));
        Flights = Array.ConvertAll(block.All("ball"), static cue => new Flight(cue));
        var shots = block.All("shot");
        if (shots.Length == 0)
            throw new FormatException($"Cut {block.Id} has no shot");
        Shots =
        [
            .. shots.Select(
                (cue, i) => new Shot(cue, Clock.ShownAt(cue.Time), Clock.ShownAt(shots.ElementAtOrDefault(i + 1)?.Time ?? block.End))
            ),
        ];
        Shakes = Array.ConvertAll(block.All("shake"), cue => (Clock.ShownAt(cue.Time), cue.Number(0), cue.Number(1)));
        Effects = Array.ConvertAll(block.All("fx"), cue => new CutEffect(cue, library[cue[0]], Clock));
    }

    /// <summary>Reads what <see cref="CutLibrary.Pack"/> wrote.</summary>
    public static Cut Parse(string text)
    {
        var library = new CutLibrary(text);
        return library.Cuts.Aggregate((Cut?)null, (before, block) => new(block, before, library))
            ?? throw new FormatException("The text holds no cut");
    }

    /// <summary>The rows as words, for those that become clips of a timeline.</summary>
    public CutBlock Block { get; }
    public CutClock Clock { get; }

    /// <summary>The cut that this one continues.</summary>
    public Cut? Before { get; }

    /// <summary>False for techniques and the cuts of stories, which are staged for one camera only.</summary>
    public bool HasSecondCamera => char.IsDigit(Block.Id[0]);

    /// <summary>"01", "02" and so on, ascending.</summary>
    public string[] Slots { get; }
    public IReadOnlyDictionary<string, Move[]> Moves { get; }
    public IReadOnlyDictionary<string, Look[]> Looks { get; }
    public Flight[] Flights { get; }
    public Shot[] Shots { get; }
    public (float Begin, float Seconds, float Size)[] Shakes { get; }
    public CutEffect[] Effects { get; }
}
