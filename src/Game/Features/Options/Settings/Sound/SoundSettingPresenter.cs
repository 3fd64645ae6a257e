using QV.Sound;

namespace QV.Option.Settings;

/// <summary>A volume is heard while its slider moves; it is saved, with a sample, when the player lets go.</summary>
sealed class SoundSettingPresenter(SoundSettingView view, BgmSettingPresenter music, ISoundPlayer soundPlayer) : Component
{
    protected override void OnCreated()
    {
        foreach (var item in view.VolumeItems)
        {
            item.VolumeSlider.Value = SoundSettingModel.GetVolumeInType(item.Type);
            On(item.VolumeSlider.Changes, value => SoundSettingModel.SetVolume(item.Type, value));
            On(item.OnEndDrag, () => SaveAndSample(item));
        }
        view.MusicRow.UpdateBgm(music.Model.NowBgmName);
        OnTap(view.MusicRow.Change, OpenMusicList);
    }

    /// <summary>A slider that is still held when the screen closes was not settled, so the stored volume comes back.</summary>
    protected override void OnDisabled()
    {
        foreach (var item in view.VolumeItems)
            SoundSettingModel.SetVolume(item.Type, SoundSettingModel.GetVolumeInType(item.Type));
    }

    void SaveAndSample(VolumeChangeItem item)
    {
        SoundSettingModel.SaveVolumeSetting(item.Type, item.VolumeSlider.Value);
        if (item.Type == SoundVolumeSettingType.Se)
            soundPlayer.PlaySe(SettingSounds.Whistle);
        else if (item.Type == SoundVolumeSettingType.Voice)
            soundPlayer.PlayVoiceByCharacterVoiceMaster(SettingSounds.SampleVoice());
    }

    void OpenMusicList()
    {
        QVSystemScene.GetInstance()!.SetLabel("BGM設定");
        view.SwitchBgmContentsState(true);
        music.ShowList();
    }

    /// <summary>False when the list was not open.</summary>
    public bool CloseMusicList()
    {
        if (!view.IsBgmSetting)
            return false;
        QVSystemScene.GetInstance()!.SetLabel(QVConstants.App.SystemSceneConstants.ScenesWithBackButton[SceneConstants.SETTINGS]);
        view.MusicRow.UpdateBgm(music.Model.NowBgmName);
        view.SwitchBgmContentsState(false);
        music.EndPreview();
        return true;
    }

    public void InitializeSetting()
    {
        music.InitializeSetting();
        view.MusicRow.UpdateBgm(music.Model.NowBgmName);
        foreach (var item in view.VolumeItems)
        {
            item.VolumeSlider.Value = SoundSettingModel.DefaultOf(item.Type);
            SoundSettingModel.SaveVolumeSetting(item.Type, item.VolumeSlider.Value);
        }
    }
}
