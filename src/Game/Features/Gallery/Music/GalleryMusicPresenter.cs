/*
 * Lists the cheer songs, narrows them by character, and passes taps to the jukebox. songs holds
 * all of them in sort order and shown those that the filter left. The play state lives in the
 * jukebox: its Changed event redraws the list, and ShowSongs copies the current state into each
 * row. A tap therefore acts on the state that its row had when it was drawn.
 */
using QV.AssetBundle;
using QV.Gallery;

namespace QV.GalleryMusic;

/// <summary>The cheer songs to listen to, with their credits.</summary>
public sealed class GalleryMusicPresenter(GalleryMusicView view) : MenuSceneBase
{
    const int MusicGalleryType = 2;
    GalleryJukebox jukebox = null!;
    MusicData[] songs = [];
    MusicData[] shown = [];

    protected override async Task Initialize()
    {
        // Must exist before ApplyFilter, because StateOf reads it for every row.
        jukebox = Object.Add(new GalleryJukebox());
        songs = [.. QVConstants.App.Music.GetCheerMusic().OrderBy(static song => song.SortId).Select(static song => new MusicData(song))];
        string[] files = [.. songs.Select(static song => song.ThumbnailPath), .. songs.SelectMany(static song => song.Files)];
        await PreloadAsset(files);
        SoundPlayer.FadeOutBgm();
        view.FilterDialog.Characters.LoadFilterSetting();
        ApplyFilter();
        await view.Guide.ShowAnim2D(new GalleryMusicVoiceDataReader(GalleryGuide.CharacterId), SoundPlayer);
        jukebox.Changed += () => ShowSongs(keepsPlace: true);
        OnTap(view.Songs.Tapped, OnMusicButton);
        OnTap(view.Songs.Each<MusicTemplatesInfo>(static cell => cell.Info.Taps), song => view.InfoDialog.Tell(song, Lifetime));
        OnTap(view.Filter, ChooseFilter);
    }

    async Task ChooseFilter()
    {
        if (await view.FilterDialog.Choose(Lifetime))
            ApplyFilter();
    }

    /// <summary>A filter that no song passes shows them all. Songs that were listed are no longer new.</summary>
    void ApplyFilter()
    {
        const string seenKey = QVConstants.App.GalleryMusic.NEW_BADGE_LIST_IDS;
        var filter = view.FilterDialog.Characters;
        MusicData[] passing = [.. songs.Where(song => filter.InFilterSetting(0, song.Master.TargetId))];
        shown = passing.Length > 0 ? passing : songs;
        // Adds to the ids already stored, so songs seen under an earlier filter stay seen.
        IdPrefs.Write(seenKey, (IdPrefs.Read(seenKey) ?? []).Union(shown.Select(static song => song.Master.Id)));
        // The button is lit only when the filter really narrows the list. If 0 of 12 songs pass,
        // all 12 are shown and the button stays plain.
        view.Filter.Kind = passing.Length > 0 && filter.CheckUseFilter() ? Kind.On : Kind.Plain;
        ShowSongs(keepsPlace: false);
    }

    void ShowSongs(bool keepsPlace) => view.Songs.Show(shown.Select(song => song with { State = StateOf(song) }), keepsPlace);

    /// <summary>
    /// The jukebox's song is checked first, so its own state wins over the download check.
    /// </summary>
    MusicState StateOf(MusicData song) =>
        song.Master.Id == jukebox.MusicId ? jukebox.State
        : AssetManager.Instance.GetDownloadSize(song.Files) > 0 ? MusicState.NotData
        : MusicState.None;

    async Task OnMusicButton(MusicData song)
    {
        // These two states come only from the jukebox's current song, so Toggle needs no id.
        if (song.State is MusicState.Play or MusicState.Stop)
        {
            jukebox.Toggle();
            return;
        }
        if (song.State == MusicState.NotData && !AssetHooks.Instance.IsWorldHere && !await ConfirmDownload(song))
            return;
        ProxyBase.ShowLoading(true);
        try
        {
            await AssetManager.Instance.DownloadAssets(song.Files).WaitAsync(Lifetime);
            await jukebox.Begin(song);
        }
        finally
        {
            ProxyBase.ShowLoading(false);
        }
        // song is the row as it was tapped, and Begin does not change its State. A song that was
        // NotData at the tap is not logged here.
        if (song.State == MusicState.None)
            LogGalleryProxy.Instance.LogGallerySent(MusicGalleryType, song.Master.Id, Lifetime).Forget();
    }

    Task<bool> ConfirmDownload(MusicData song)
    {
        float size = QVConstants.App.Common.GetDownloadSizeMB(AssetManager.Instance.GetDownloadSize(song.Files));
        string text = Text("MOVIE_GALLERY_DOWNLOAD", $"{size:F2}");
        return Dialogs.Confirm(Text("GALLERY_MUSIC_DOWNLOAD_DIALOG_TITLE"), text, Lifetime, Text("DIALOG_OK"), Text("DIALOG_CANCEL"));
    }
}
