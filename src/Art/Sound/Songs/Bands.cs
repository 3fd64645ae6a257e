namespace Art.Sound;

/// <summary>How one instrument plays and where it sits in the mix.</summary>
/// <param name="Level">
/// The loudness of the part in LUFS before mastering, to which it is adjusted. For drums it is a plain gain, so that a quiet groove stays
/// quiet.
/// </param>
/// <param name="Room">Share that goes to the reverb; <paramref name="Echo"/> likewise to the echo.</param>
/// <param name="Takes">2 plays the part twice, left and right, which makes it sound wide.</param>
/// <param name="Shift">Semitones above the written pitch, as for a piccolo.</param>
/// <param name="Body">Resonances: frequencies and strengths.</param>
/// <param name="Voices">Notes in a chord, laid around <paramref name="Centre"/>; Strum is the time between them.</param>
public sealed record Player(
    Instrument Play,
    float Tail,
    float Level,
    float Pan = 0,
    float Room = 0.15f,
    float Echo = 0,
    float LowCut = 120,
    int Takes = 1,
    int Voices = 4,
    float Centre = 64,
    float Strum = 0,
    int Shift = 0,
    (float Hertz, float Gain)[]? Body = null
);

public static class Bands
{
    // csharpier-ignore
    public static readonly Dictionary<string, Player> Players = new()
    {
        ["whistle"] = new(Sustained.Whistle.Play, 0.15f, -20.5f, Room: 0.3f, Echo: 0.16f, LowCut: 350, Shift: 12),
        ["flute"] = new(Sustained.Flute.Play, 0.2f, -20, Room: 0.26f, Echo: 0.12f, LowCut: 200),
        ["reed"] = new(Sustained.Reed.Play, 0.15f, -19.5f, Room: 0.22f, Echo: 0.14f, LowCut: 200),
        ["trumpet"] = new(Sustained.Trumpet.Play, 0.2f, -19.5f, Room: 0.24f, Echo: 0.08f, LowCut: 180),
        ["synth"] = new(Sustained.Synth.Play, 0.2f, -19.5f, Room: 0.16f, Echo: 0.2f, LowCut: 180),
        ["vibes"] = new(Struck.Vibes, 0.9f, -20, Pan: 0.1f, Room: 0.24f, Echo: 0.1f, LowCut: 180, Centre: 72),
        ["marimba"] = new(Struck.Marimba, 0.5f, -23, Pan: -0.25f, Room: 0.2f, LowCut: 160, Voices: 3, Centre: 67),
        ["box"] = new(Struck.Box, 1.2f, -21, Pan: 0.15f, Room: 0.32f, Echo: 0.16f, LowCut: 250, Centre: 64, Shift: 12),
        ["piano"] = new(Struck.Piano, 0.4f, -23.5f, Room: 0.14f, LowCut: 130, Takes: 2, Centre: 59, Strum: 0.004f),
        ["nylon"] = new(Plucked.Nylon.Play, 0.3f, -24, Pan: 0.3f, Room: 0.18f, LowCut: 110, Voices: 4, Centre: 59, Strum: 0.013f, Body: [(110, 1.7f), (215, 1.5f), (420, 1.2f)]),
        ["steel"] = new(Plucked.Steel.Play, 0.3f, -25, Room: 0.14f, LowCut: 160, Takes: 2, Voices: 4, Centre: 64, Strum: 0.009f, Body: [(115, 1.4f), (230, 1.3f), (2800, 1.5f)]),
        ["muted"] = new(Plucked.Muted.Play, 0.1f, -25, Pan: 0.4f, Room: 0.08f, LowCut: 200, Voices: 3, Centre: 66, Strum: 0.006f, Body: [(240, 1.3f), (1900, 1.9f)]),
        ["koto"] = new(Plucked.Koto.Play, 0.6f, -23, Pan: -0.3f, Room: 0.26f, Echo: 0.1f, LowCut: 180, Centre: 67, Strum: 0.02f, Body: [(300, 1.4f), (900, 1.5f)]),
        ["pad"] = new(Sustained.Pad.Play, 1.5f, -29, Room: 0.3f, LowCut: 200, Takes: 2, Centre: 62),
        ["strings"] = new(Sustained.Strings.Play, 0.9f, -26.5f, Room: 0.3f, LowCut: 190, Takes: 2, Voices: 4, Centre: 66),
        ["brass"] = new(Sustained.Brass.Play, 0.25f, -23.5f, Room: 0.2f, LowCut: 180, Takes: 2, Voices: 3, Centre: 66),
        ["pulse"] = new(Sustained.Pulse.Play, 0.15f, -26, Pan: -0.35f, Room: 0.14f, Echo: 0.22f, LowCut: 180, Centre: 66),
        ["finger"] = new(Plucked.Finger.Play, 0.15f, -22, Room: 0.02f, LowCut: 32, Body: [(80, 1.4f), (700, 1.8f)]),
        ["slap"] = new(Plucked.Slap.Play, 0.1f, -21.5f, Room: 0.02f, LowCut: 32, Body: [(80, 1.3f), (1500, 2f)]),
        ["sub"] = new(Sustained.Sub.Play, 0.1f, -22, Room: 0.02f, LowCut: 30),
        ["kit"] = new((in Tone _, Span<float> _) => { }, 0, -7, Room: 0.1f, LowCut: 25),
        ["soft"] = new((in Tone _, Span<float> _) => { }, 0, -7, Room: 0.14f, LowCut: 25),
        ["stand"] = new((in Tone _, Span<float> _) => { }, 0, -7, Room: 0.2f, LowCut: 25),
    };
}
