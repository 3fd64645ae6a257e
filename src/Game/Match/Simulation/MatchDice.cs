using System.Diagnostics.CodeAnalysis;

namespace QV.Match;

/// <summary>
/// The random generators of a match. A resumed match replays only if every draw of the first two is made in the same order
/// and with the same bounds, also the draws whose result is thrown away.
/// </summary>
public class MatchDice
{
    const int FloatSteps = 1 << 24;

    public MatchDice(int seed = 0) => Seed(seed);

    /// <summary>Decides the match: skills, plays and which of them are shown.</summary>
    public Random Plays { get; private set; }

    /// <summary>Decides how a play is shown: its cut and who stands in it.</summary>
    public Random Staging { get; private set; }

    /// <summary>Decides what is said. Lines are drawn while the match is shown, and a skipped cut draws none.</summary>
    public Random Voices { get; private set; }

    [MemberNotNull(nameof(Plays), nameof(Staging), nameof(Voices))]
    public void Seed(int seed)
    {
        Plays = new(Scatter(seed));
        Staging = new(seed);
        Voices = new(seed);
    }

    /// <summary>Mixes the bits of a seed. A match uses neighbouring seeds, whose random series would resemble each other.</summary>
    static int Scatter(int seed)
    {
        uint bits = (uint)seed + 0x9E3779B9;
        bits = (bits ^ bits >> 16) * 0x85EBCA6B;
        bits = (bits ^ bits >> 13) * 0xC2B2AE35;
        return (int)((bits ^ bits >> 16) >> 1);
    }

    /// <summary>From min up to, but without, max. Equal bounds give min and still use up a draw.</summary>
    public virtual int Range(int min, int max) => Plays.Next(min, max);

    /// <summary>From 0 to max; both ends can come.</summary>
    public virtual float UpTo(float max) => (float)Plays.Next(FloatSteps + 1) / FloatSteps * max;

    /// <summary>One draw, also for an empty list, which gives null.</summary>
    public T? Pick<T>(IReadOnlyList<T> list)
        where T : class => Range(0, list.Count) is var place && place < list.Count ? list[place] : null;
}
