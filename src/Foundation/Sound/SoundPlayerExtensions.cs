using QV.Sound;

namespace QV.Extensions;

public static class SoundPlayerExtensions
{
    const float UsualFade = 0.3f;

    /// <summary>Stops the music with a fade that is only for this stop. That of StopBgm(fadeOut) holds for all later stops, too.</summary>
    public static void FadeOutBgm(this ISoundPlayer player, float seconds = UsualFade)
    {
        player.StopBgm(seconds);
        player.StopBgm(0);
    }

    /// <summary>Stops the effects in the same way.</summary>
    public static void FadeOutSe(this ISoundPlayer player)
    {
        player.StopSe(UsualFade);
        player.StopSe(0);
    }

    /// <summary>Plays the voice of a line when its sheet is loaded. Does nothing for lines without a voice.</summary>
    public static void PlayVoiceByCharacterVoiceMaster(this ISoundPlayer player, CharacterVoiceMaster? line)
    {
        if (line is not { HasVoice: true })
            return;
        player.LoadVoice(line.FileName);
        player.PlayVoice(line.FileName, line.CueName, line.CueSelecta, line.CueSelectaName);
    }
}
