/*
 * Turns one cue of a cut, and the effect block it names, into finished values, so that playing
 * needs no more parsing. The constructor reads the cue first, then builds showers and strokes from
 * the block's rows, handing them the cue's colour and duration. Size must be set before the
 * showers are read, because ReadShower multiplies the particle sizes by it; strokes take their
 * scale from the transform when drawn.
 */
using Engine;

namespace Art.Cuts;

/// <summary>One use of an effect in a cut: its particles and strokes, with colour, size and length filled in.</summary>
public sealed class CutEffect
{
    public sealed record Shower(ParticleKind Kind, CutColor[] Colors, Vector3 At, float Whirl);

    public CutEffect(CutCue use, CutBlock effect, CutClock clock)
    {
        Name = use[0];
        Time = use.Time;
        Begin = clock.ShownAt(use.Time);
        Place = Place.Parse(use[1]);
        Follows = use.Has("follow");
        Size = use.Number("size", 1);
        Turn = use.Number("turn");
        var own = use.Colors()[0];
        // The clock turns seconds of the action into shown ones: "for 0.5" inside slow motion at
        // speed 0.25 lasts 2. Null lets strokes keep their own life, while steady showers fall
        // back to one second of the action.
        float? lasts = use.Optional("for") is { } length ? clock.Lasts(use.Time, length) : null;
        Showers = Array.ConvertAll(effect.All("shower"), row => ReadShower(row, own, lasts ?? clock.Lasts(use.Time, 1)));
        Strokes = [.. effect.Cues.Where(static row => row.Kind != "shower").Select(row => new Stroke(row, own, lasts))];
        // DefaultIfEmpty yields 0 for an effect without rows, where Max alone would throw.
        Seconds = Showers
            .Select(static shower => shower.Kind.Total)
            .Concat(Strokes.Select(static stroke => stroke.End))
            .DefaultIfEmpty()
            .Max();
    }

    public string Name { get; }

    /// <summary>The time of the action at which it appears.</summary>
    public float Time { get; }

    /// <summary>The same time on the timeline; negative when the effect began in the previous cut.</summary>
    public float Begin { get; }
    public float Seconds { get; }
    public Place Place { get; }
    public bool Follows { get; }
    public float Size { get; }
    public float Turn { get; }
    public Shower[] Showers { get; }
    public Stroke[] Strokes { get; }

    Shower ReadShower(CutCue row, CutColor own, float lasts)
    {
        bool isSteady = row.Has("steady");
        var size = Ramp.Parse(row[3]);
        // In a steady shower the second word is a rate, so 40 over 1.5 seconds gives 60 particles;
        // otherwise it is the whole count.
        var kind = new ParticleKind(
            Enum.Parse<SparkShape>(row[0], ignoreCase: true),
            (int)(row.Number(1) * (isSteady ? lasts : 1)),
            row.Number(2)
        )
        {
            Delay = row.Time,
            Duration = isSteady ? lasts : 0,
            Room = row.Point("room"),
            Speed = row.Point("speed"),
            Pull = row.Point("pull"),
            Spread = row.Number("spread"),
            Spin = row.Number("spin"),
            Size = size.From * Size,
            LastSize = size.To * Size,
        };
        return new(kind, row.Colors(own), row.Point("at"), row.Number("whirl"));
    }
}
