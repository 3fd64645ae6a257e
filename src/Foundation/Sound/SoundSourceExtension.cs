namespace QV.Sound;

public static class SoundSourceExtension
{
    public static void PlayUseSelector(this SoundSource? source, string cueName, string selector, string label)
    {
        source?.SetSelector(selector, label);
        source?.Play(cueName);
    }

    /// <summary>
    /// Sets the number that picks the track of the source's cue. False, and nothing changes, when its cue has no such choice.
    /// </summary>
    public static bool SetCurrentCueGameVariableValue(this SoundSource source, float value)
    {
        var audio = App.Current.Audio;
        if (audio.Sheet(source.CueSheet)?.Find(source.CueName) is not { Variable.Length: > 0 } cue)
            return false;
        audio.Variables[cue.Variable] = value;
        return true;
    }
}
