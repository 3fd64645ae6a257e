using Performances;

namespace QV.Option.Settings;

/// <summary>The sounds that the settings screen plays.</summary>
static class SettingSounds
{
    public const string Metronome = "Bgm_Settings_Metronome";
    public const string Whistle = "Se_Whistle_Outdoor";
    public const string TapSheet = TapZoneIcon.CUE_SHEET_NAME;
    public const string TapCue = TapZoneIcon.CUE_NAME_TAP;

    /// <summary>The line of the player's favourite character, if he has one.</summary>
    public static CharacterVoiceMaster? SampleVoice() => new SettingVoiceDataReader(ProxyBase.User?.FavoriteCharacterId ?? 1).GetValue();

    public static string[] Files() =>
        [Metronome + ".acb", Metronome + ".awb", .. SampleVoice() is { HasVoice: true } line ? [line.FileName] : (string[])[], Whistle];
}
