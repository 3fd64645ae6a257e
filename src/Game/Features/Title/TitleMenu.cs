using QV.AssetBundle;
using QV.Loading;
using QV.Sound;

namespace QV.Title;

/// <summary>Carries out the entries of the title's menu, and plays the opening movie.</summary>
public sealed class TitleMenu(TitleView view, TitleExit exit, ISoundPlayer sound) : Component
{
    TitleMovieView? movie;

    /// <summary>The back key skips the movie. While the title fades out before it, the key does nothing.</summary>
    public bool OnBackKey() => movie.Alive()?.OnBackKey() == true || !view.Title.TakesHits;

    public async Task OpenMenu()
    {
        if (!TitleModel.IsTermsFirst && DialogManager.Instance.GetDialog<MenuContentDialog>() is { } menu)
            await menu.Browse(Serve, Lifetime);
    }

    Task Serve(MenuChoice choice) =>
        choice switch
        {
            MenuChoice.TakeOver => TakeOver.Check(Lifetime),
            MenuChoice.Support => DialogManager.Instance.GetDialog<SupportDialog>()!.Browse(Lifetime),
            MenuChoice.News => DialogManager.Instance.GetDialog<NewsView>()!.OpenNewsDialog(Lifetime),
            MenuChoice.Download => DownloadAll(),
            MenuChoice.ClearCache => ClearDownloads(),
            _ => DeleteUser(),
        };

    async Task DownloadAll()
    {
        if (LongLoading.GetDownloadAllSize() > 0)
            await exit.GoOn(SceneConstants.TITLE, isFullLoad: true);
        else
            await TitleQuestion.Ask(
                Lifetime,
                QVConstants.App.CommonDialog.DIALOG,
                "FIRST_DL_TITLE",
                "COMMON_DIALOG_NO_DATA_DOWNLOAD_DESCRIPTION",
                "COMMON_DIALOG_NOT_DOWNLOAD_BUTTON"
            );
    }

    async Task ClearDownloads()
    {
        if (!await Dialogs.Confirm(Text("CACHE_FLUSH_TITLE"), Text("CACHE_FLUSH_MESSAGE"), Lifetime, isDestructive: true))
            return;
        view.NonControlField.IsActive = true;
        try
        {
            await AssetManager.Instance.ClearDownloadedAllData();
        }
        finally
        {
            view.NonControlField.IsActive = false;
        }
        await Dialogs.Tell(Text("CACHE_FLUSH_COMPLETED_TITLE"), Text("CACHE_FLUSH_COMPLETED_MESSAGE"), Lifetime, Text("DIALOG_COMPLETED"));
    }

    async Task DeleteUser()
    {
        string description =
            Text("TITLE_USER_DIALOG_DELETE_BODY_1") + "\n<color=#DE2448>" + Text("TITLE_USER_DIALOG_DELETE_BODY_2") + "</color>";
        string yes = Text("TITLE_USER_DELETE_DIALOG_YES");
        string no = Text("TITLE_USER_DELETE_DIALOG_NO");
        if (await Dialogs.Confirm(Text("TITLE_USER_DIALOG_DELETE_TILE"), description, Lifetime, yes, no, isDestructive: true))
            await TitleAccount.ForgetPlayer();
    }

    /// <summary>Shows the opening over the title, which comes back as if it had just been opened.</summary>
    public async Task PlayOpening()
    {
        if (TitleModel.IsTermsFirst || !exit.isTitleTap || TitleMovieView.Opening is not { } opening)
            return;
        bool hasFailed = false;
        // A tap during the fade would lead on to the next scene.
        view.Title.TakesHits = false;
        try
        {
            await view.Title.FadeTo(0, 1, Ease.InOutSine).Play(Lifetime);
            sound.FadeOutBgm(0.25f);
            view.Object.AddChild((movie = new()).Open());
            await movie.MoviePlay(opening, sound, Lifetime);
            hasFailed = movie.Status == MovieState.Error;
        }
        finally
        {
            movie.Alive()?.Object.Destroy();
            // An error may have led to another scene, which has its own music.
            if (!Lifetime.IsCancellationRequested)
                ShowAgain();
        }
        if (hasFailed)
            await Dialogs.Tell(Text("MOVIE_GALLERY_ERROR_TITLE"), Text("MOVIE_GALLERY_ERROR"), Lifetime);
    }

    void ShowAgain()
    {
        view.Title.Alpha = 1;
        view.Title.TakesHits = true;
        view.ResetKeyVisual();
        // The movie's song has taken its place.
        sound.LoadBgm("Bgm_TitleTop");
        sound.PlayBgm("Bgm_TitleTop");
        sound.SetLoopBgm(true);
    }
}
