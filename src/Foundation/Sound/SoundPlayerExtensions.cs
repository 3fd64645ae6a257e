using QV.Sound;

namespace QV.Extensions;

public static class SoundPlayerExtensions
{
    /// <summary>Plays the voice of a line when its sheet is loaded. Does nothing for lines without a voice.</summary>
    public static void PlayVoiceByCharacterVoiceMaster(this ISoundPlayer player, CharacterVoiceMaster? line)
    {
        if (line is not { HasVoice: true })
            return;
        player.LoadVoice(line.FileName);
        player.PlayVoice(line.FileName, line.CueName, line.CueSelecta, line.CueSelectaName);
    }
}
