namespace Art.Sound;

/// <summary>The effects of buttons, ball and whistle, made of layers and short tunes on the band's instruments.</summary>
public static class Effect
{
    /// <summary>The loudness of all effects in their loudest fifth of a second.</summary>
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
        return Finish(sound, patch.Place);
    }

    static void Play(string tune, float[] buffer, Stereo sound)
    {
        var words = tune.Split(' ');
        var player = Bands.Players[words[0]];
        bool isTogether = words[1] == "+";
        float at = 0;
        float step = isTogether ? 0 : float.Parse(words[1]);
        var notes = Melody.Read($"| {string.Join(' ', words[2..])} |", "D", 0, tune);
        for (int i = 0; i < notes.Count; i++, at += step)
        {
            int length = (int)((isTogether ? 0.5f : MathF.Max(0.1f, step * 1.5f)) * Wave.Rate);
            Span<float> note = buffer.AsSpan(0, length + (int)(player.Tail * Wave.Rate));
            note.Clear();
            player.Play(new Tone(notes[i].Pitch, length, 0.8f, Wave.Seed(i)), note);
            Studio.Place(note, sound, (int)(at * Wave.Rate), 0.3f * (i % 2 == 0 ? -1 : 1), 0.5f);
        }
    }

    public static Stereo Finish(Stereo sound, float room)
    {
        var send = new Stereo(sound.Length);
        for (int t = 0; t < sound.Length; t++)
        {
            send.Left[t] = sound.Left[t] * room;
            send.Right[t] = sound.Right[t] * room;
        }
        new Room(0.9f, 6500, 0.008f).Add(send, sound);
        Master.Limit(sound, Wave.Gain(Lufs - Loudness.Loudest(sound, 2)), Wave.Gain(Master.Ceiling));
        return Trim(sound);
    }

    /// <summary>Cuts the silence at the end, with a short fade.</summary>
    static Stereo Trim(Stereo sound)
    {
        int end = sound.Length - 1;
        while (end > 0 && MathF.Abs(sound.Left[end]) + MathF.Abs(sound.Right[end]) < 0.001f)
            end--;
        var cut = new Stereo(end + 1);
        for (int t = 0; t <= end; t++)
        {
            float fade = MathF.Min(1, (end - t) / 960f);
            cut.Left[t] = sound.Left[t] * fade;
            cut.Right[t] = sound.Right[t] * fade;
        }
        return cut;
    }
}
