using QV.Sound;

namespace QV.Option.Settings;

sealed class BgmSettingPresenter(BgmSettingView view, BgmSettingConfirmDialog dialog, ISoundPlayer soundPlayer) : Component
{
    public BgmSettingModel Model { get; } = new(QVConstants.App.Music.GetMusic(QVConstants.App.Music.Type.Bgm));

    protected override void OnCreated()
    {
        OnTap(view.Songs.Tapped, Choose);
        OnTap(view.Songs.Each<BgmSettingInfinityCell>(static cell => cell.Play.Taps), row => PlayBgm(row.Music));
        EndPreview();
    }

    public void ShowList()
    {
        view.Show(Model);
        view.SetScrollPosition(Model.GetPlayingCellScrollPosition());
    }

    public void PlayChosen() => PlayBgm(Model.Chosen);

    /// <summary>Brings the chosen music back, unless it is playing.</summary>
    public void EndPreview()
    {
        if (Model.Playing != Model.Chosen)
            PlayChosen();
    }

    public void InitializeSetting()
    {
        Model.SetSettingBgm(Model.Default);
        view.Show(Model);
    }

    async Task Choose(BgmSettingCellData row)
    {
        if (!await dialog.Confirm(Model.NowBgmName, row.Music.Name, Lifetime))
            return;
        Model.SetSettingBgm(row.Music);
        PlayChosen();
    }

    void PlayBgm(MusicMaster? music)
    {
        if (music == null)
            return;
        Model.Playing = music;
        soundPlayer.LoadBgm(music.CueFile);
        soundPlayer.PlayBgm(music.CueFile, music.CueName);
        view.Show(Model);
    }
}
