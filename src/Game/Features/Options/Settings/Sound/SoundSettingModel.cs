/*
 * Joins each volume type to its preference key, its default and the sound player's getter and
 * setter. The public methods all look up that category first, so a new type needs its case in
 * CategoryOf. Hearing and storing are separate steps: SoundSettingPresenter calls SetVolume while
 * a slider moves and SaveVolumeSetting when it is released.
 */
using QV.Sound;
using static QV.QVConstants.App.Setting;

namespace QV.Option.Settings;

public enum SoundVolumeSettingType
{
    None,
    Bgm,
    Se,
    Voice,
}

/// <summary>The volumes of music, effects and voices, from 0 to 1.</summary>
public static class SoundSettingModel
{
    sealed record Category(string Key, float Default, Func<float> Stored, Action<float> Apply);

    /// <summary>
    /// Null for None, and for every type while the sound player has no instance. The getters then
    /// give 0, and setting or saving does nothing.
    /// </summary>
    static Category? CategoryOf(SoundVolumeSettingType type) =>
        (type, RIVudadAroduvo.Instance) switch
        {
            (SoundVolumeSettingType.Bgm, { } sound) => new(BGM_VOLUME_KEY, BGM_CORRECTION_VALUE, sound.GetVolumeBgm, sound.SetVolumeBgm),
            (SoundVolumeSettingType.Se, { } sound) => new(SE_VOLUME_KEY, SE_CORRECTION_VALUE, sound.GetVolumeSe, sound.SetVolumeSe),
            (SoundVolumeSettingType.Voice, { } sound) => new(
                VOICE_VOLUME_KEY,
                VOICE_CORRECTION_VALUE,
                sound.GetVolumeVoice,
                sound.SetVolumeVoice
            ),
            _ => null,
        };

    public static float GetVolumeInType(SoundVolumeSettingType type) => CategoryOf(type)?.Stored() ?? 0;

    public static float DefaultOf(SoundVolumeSettingType type) => CategoryOf(type)?.Default ?? 0;

    /// <summary>Changes what is heard, and stores nothing.</summary>
    public static void SetVolume(SoundVolumeSettingType type, float value) => CategoryOf(type)?.Apply(value);

    public static void SaveVolumeSetting(SoundVolumeSettingType type, float value)
    {
        if (CategoryOf(type) is { } category)
            LocalPrefs.Instance.Set(category.Key, value);
    }
}
