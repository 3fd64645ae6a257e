namespace QV.Sound;

public static class SoundSourceExtension
{
    public static void PlayUseSelector(this SoundSource? source, string cueName, string selector, string label)
    {
        source?.SetSelector(selector, label);
        source?.Play(cueName);
    }

    /// <summary>Sets the number that selects the track of the source's cue. Returns false if the cue has no such selection.</summary>
    public static bool SetCurrentCueGameVariableValue(this SoundSource source, float value)
    {
        var audio = App.Current.Audio;
        if (audio.Sheet(source.CueSheet)?.Find(source.CueName) is not { Variable.Length: > 0 } cue)
            return false;
        audio.Variables[cue.Variable] = value;
        return true;
    }
}
