namespace Art.Sound;

/// <summary>The effects of buttons, ball and whistle, made of layers and short tunes on the band's instruments.</summary>
public static class Effect
{
    /// <summary>The loudness of an effect in its loudest fifth of a second, unless its text gives another level.</summary>
    public const float Lufs = -20;

    public static Stereo Render(Patch patch)
    {
        const int longest = 6 * Wave.Rate;
        var sound = new Stereo(longest);
        var buffer = new float[longest];
        uint seed = Wave.Seed(patch.Name.Sum(c => c * 7));
        foreach (var layer in patch.Layers)
            layer.Add(buffer, seed = Wave.Seed((int)seed));
        Studio.Place(buffer, sound, 0, 0, 1);
        foreach (string tune in patch.Tunes)
            Play(tune, buffer, sound);
        return Finish(sound, patch.Place, patch.Level);
    }

    static void Play(string tune, float[] buffer, Stereo sound)
    {
        var words = tune.Split(' ');
        var player = Bands.Players[words[0]];
        bool isTogether = words[1] == "+";
        float step = isTogether ? 0 : float.Parse(words[1]);
        var notes = Melody.Read($"| {string.Join(' ', words[2..])} |", "D", 0, tune);
        for (int i = 0; i < notes.Count; i++)
        {
            // Notes and rests are eighths, so two steps make a beat.
            double at = 2 * notes[i].Beat * step;
            int length = (int)((isTogether ? 0.5f : MathF.Max(0.1f, step * 1.5f)) * Wave.Rate);
            Span<float> note = buffer.AsSpan(0, length + (int)(player.Tail * Wave.Rate));
            note.Clear();
            player.Play(new Tone(notes[i].Pitch, length, 0.8f, Wave.Seed(i)), note);
            Studio.Place(note, sound, (int)(at * Wave.Rate), 0.3f * (i % 2 == 0 ? -1 : 1), 0.5f);
        }
    }

    public static Stereo Finish(Stereo dry, float room, float level = 0)
    {
        const float tail = 1.2f;
        // The first play of an effect waits for this, so nothing is done beyond its end.
        var sound = Cut(dry, Math.Min(dry.Length, End(dry, 0.0001f) + (int)(tail * Wave.Rate)));
        var send = new Stereo(sound.Length);
        for (int t = 0; t < sound.Length; t++)
        {
            send.Left[t] = sound.Left[t] * room;
            send.Right[t] = sound.Right[t] * room;
        }
        new Room(0.9f, 6500, 0.008f).Add(send, sound);
        Master.Limit(sound, Wave.Gain(Lufs + level - Loudness.Loudest(sound, 2)), Wave.Gain(Master.Ceiling));
        return Trim(sound);
    }

    /// <summary>Cuts the silence at the end, with a short fade.</summary>
    static Stereo Trim(Stereo sound)
    {
        var cut = Cut(sound, End(sound, 0.001f));
        for (int t = Math.Max(0, cut.Length - 960); t < cut.Length; t++)
        {
            float fade = (cut.Length - 1 - t) / 960f;
            cut.Left[t] *= fade;
            cut.Right[t] *= fade;
        }
        return cut;
    }

    static int End(Stereo sound, float silence)
    {
        int end = sound.Length;
        while (end > 1 && MathF.Abs(sound.Left[end - 1]) + MathF.Abs(sound.Right[end - 1]) < silence)
            end--;
        return end;
    }

    static Stereo Cut(Stereo sound, int length) => new(sound.Left[..length], sound.Right[..length]);
}
