using static QV.QVConstants.Option.Settings;

namespace QV.Option.Settings;

public sealed record BgmSettingCellData(MusicMaster Music, bool IsSetting, bool IsPlaying)
{
    public string BgmTypeText => Music.SortId == 0 ? BGM_TYPE_DEFAULT : BGM_TYPE_THEME;
}

/// <summary>Which music the common screens play, and which one the player is listening to in the list.</summary>
public sealed class BgmSettingModel
{
    readonly MusicMaster[] master;

    /// <summary>The first row stands in for a stored choice that is missing or no longer offered.</summary>
    public BgmSettingModel(IEnumerable<MusicMaster> offered)
    {
        master = [.. offered.OrderBy(static music => music.SortId)];
        var prefs = LocalPrefs.Instance;
        var stored = (prefs.Get<string>(BGM_SETTING_SHEET_ID_KEY), prefs.Get<string>(BGM_SETTING_NAME_ID_KEY));
        Playing = Array.Find(master, music => (music.CueFile, music.CueName) == stored);
        SetSettingBgm(Playing ?? Default);
    }

    public MusicMaster? Default => master.FirstOrDefault();
    public MusicMaster? Chosen { get; private set; }
    public MusicMaster? Playing { get; set; }
    public string NowBgmName => Chosen?.Name ?? "";
    public IEnumerable<BgmSettingCellData> Rows => master.Select(music => new BgmSettingCellData(music, music == Chosen, music == Playing));

    public void SetSettingBgm(MusicMaster? music)
    {
        if (music == null)
            return;
        Chosen = music;
        LocalPrefs.Instance.Set(BGM_SETTING_SHEET_ID_KEY, music.CueFile, autoSave: false);
        LocalPrefs.Instance.Set(BGM_SETTING_NAME_ID_KEY, music.CueName);
    }

    /// <summary>1 is the top of the list, 0 its end.</summary>
    public float GetPlayingCellScrollPosition() => master.Length < 2 ? 1 : 1 - Array.IndexOf(master, Chosen) / (master.Length - 1f);
}
