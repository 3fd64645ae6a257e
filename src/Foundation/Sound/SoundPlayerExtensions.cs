using QV.Sound;

namespace QV.Extensions;

public static class SoundPlayerExtensions
{
    /// <summary>Says what a row of the voice tables says, as soon as its sheet is there. Rows without a voice are silent.</summary>
    public static void PlayVoiceByCharacterVoiceMaster(this ISoundPlayer player, CharacterVoiceMaster? line)
    {
        if (line is not { HasVoice: true })
            return;
        player.LoadVoice(line.FileName);
        player.PlayVoice(line.FileName, line.CueName, line.CueSelecta, line.CueSelectaName);
    }
}
