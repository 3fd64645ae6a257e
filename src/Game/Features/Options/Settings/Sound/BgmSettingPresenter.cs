using QV.Sound;

namespace QV.Option.Settings;

sealed class BgmSettingPresenter(BgmSettingView view, BgmSettingConfirmDialog dialog) : Component
{
    public BgmSettingModel Model { get; } = new(QVConstants.App.Music.GetMusic(QVConstants.App.Music.Type.Bgm));

    protected override void OnCreated()
    {
        OnTap(view.Songs.Tapped, Choose);
        OnTap(view.Songs.Each<BgmSettingInfinityCell>(static cell => cell.Play.Taps), row => PlayBgm(row.Music));
        EndPreview();
    }

    /// <summary>Some screens go on with the music that plays, so a song that was only tried ends with this one.</summary>
    protected override void OnDisabled() => EndPreview();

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
        view.Show(Model);
        // The scene's own sound player would stop waiting for the song when the player leaves.
        var sound = RIVudadAroduvo.Instance!;
        sound.LoadBgm(music.CueFile).Forget();
        sound.PlayBgm(music.CueFile, music.CueName).Forget();
    }
}
