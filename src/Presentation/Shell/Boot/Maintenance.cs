/*
 * Shows the closing message with a link to the notices and, unless the interruption is temporary,
 * a character who speaks. Initialize fills the notice and connects the buttons, then ShowFigure
 * chooses the character, the name and the spoken line, and the fade comes last. The chosen line is
 * kept in a field, so that each tap on the figure or the voice button repeats it through Speak.
 * Each choice has a fallback that needs neither the tables nor downloaded assets.
 */
using QV.AssetBundle;
using QV.Master.Database;

namespace QV.Shell;

/// <summary>
/// The screen that is shown while the server is closed. Its argument is the server's message. It has to work without the server, so it uses
/// only what is on this device.
/// </summary>
/// <param name="isTemporary">A short interruption: no character appears.</param>
public sealed class Maintenance(MaintenanceView view, bool isTemporary) : QVSceneBase
{
    /// <summary>
    /// Appended to ProxyBase.WebView without a separator.
    /// </summary>
    const string NoticePage = "support/support_maintenance_twitter.html";
    const string Fallback = "ただいまメンテナンス中です\nもう少し待っていてくださいね";
    const string FallbackVoice = "MaintenanceAudioData/Voice_Maintenance_Chara0030.acb";
    const string GuideName = "千波 灯";
    /// <summary>
    /// Null until ShowFigure picks one, and still null afterwards if the common tables are not
    /// loaded; Speak then plays FallbackVoice.
    /// </summary>
    CharacterVoiceMaster? line;

    protected override bool IsSystemLoad => false;

    /// <summary>The server may close during the prologue, before this screen's figures have been downloaded.</summary>
    protected override Task MostFirst()
    {
        AssetManager.Instance.ChangeMode(AssetManager.Mode.Remote);
        return Task.CompletedTask;
    }

    protected override async Task Initialize()
    {
        SceneTransitioner.GetHandler().RemoveSubSceneAll();
        // A null or empty message is replaced, so the notice is never blank.
        view.Message = ArgsAs<MaintenanceArgs>().Message is { Length: > 0 } message ? message : "終わりしだい、お知らせします";
        // Both the button and the tabs lead to a page under this address, so without one they are
        // hidden and only the message remains.
        view.Notices.Object.IsActive = view.Pages.Object.IsActive = ProxyBase.WebView != "";
        OnTap(view.Notices, static () => ProxyHooks.Instance.OpenBrowser(ProxyBase.WebView + NoticePage));
        OnTap(view.Back, ToTitle);
        On(view.Pages.Chosen, ShowPage);
        if (isTemporary)
            view.ShowNoticeAlone();
        else
            await ShowFigure();
        // Comes after the figure is set up, so that the screen is not uncovered half built.
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
    }

    /// <summary>
    /// Tab 0 is the message and tab 1 the notices. The page is requested each time tab 1 is chosen,
    /// not when the screen opens.
    /// </summary>
    void ShowPage(int index)
    {
        view.PushTab(isNotices: index == 1);
        if (index == 1)
            view.Web.ShowWebView(ProxyBase.WebView + NoticePage);
    }

    async Task ShowFigure()
    {
        var figure = view.Figure;
        // Favourite gives null without loaded tables, a user, a favourite or a costume; the choice
        // saved on this device then takes over.
        var (character, costume) = ProxyBase.IsAccessible ? Favourite() ?? Stored() : Stored();
        // Figures that are painted here need neither the server nor downloads.
        await figure.OnInitializedAsync(character, costume, isLocal: true);
        // Zero here means that the character did not get a figure. The variable changes along with
        // the figure, so that the line and the name below belong to whoever is shown.
        if (figure.Anim2DdCharaId == 0)
        {
            character = QVConstants.Anim2D.CHINAMI;
            await figure.OnInitializedAsyncOrlin(isLocal: true);
        }
        figure.SetLipSyncParameter(true);
        line = MasterDataDB.IsMasterCommonLoaded ? new MaintenanceVoiceDataReader(character).GetRandomValue() : null;
        string? name = MasterDataDB.IsMasterCommonLoaded
            ? DatabaseManager.Instance.CharacterMasterTable.FindById(character)?.FullName
            : null;
        view.Speech.SetData(name ?? GuideName, line?.VoiceWords ?? Fallback);
        On(figure.OnPointerDownAsObservable(), Speak);
        OnTap(view.Speech.VoiceButton, Speak);
        Speak();
    }

    void Speak()
    {
        view.Figure.Act(line);
        var assets = AssetManager.Instance;
        // The line's own voice needs an initialized asset manager and a catalog entry; otherwise
        // the voice from the streaming assets plays.
        if (line is { HasVoice: true } said && assets.Initialized && assets.ExistsInCatalog(said.FileName, withArchive: true))
        {
            SoundPlayer.LoadVoice(said.FileName);
            SoundPlayer.PlayVoice(said.FileName, said.CueName, said.CueSelecta, said.CueSelectaName);
            return;
        }
        SoundPlayer.LoadVoiceFromStreamingAssets(FallbackVoice);
        // The cue is named like the file, without folder and extension:
        // Voice_Maintenance_Chara0030.
        SoundPlayer.PlayVoice(FallbackVoice, Path.GetFileNameWithoutExtension(FallbackVoice));
    }

    /// <summary>The player's favourite character, in the costume that he wears now.</summary>
    static (int Character, int Costume)? Favourite() =>
        MasterDataDB.IsMasterDataLoaded
        && ProxyBase.User is { FavoriteCharacterId: > 0 and var favourite }
        && CharacterBoardProxy.CharacterFindById(favourite)?.HomeCostumeType is { } costume
            ? (favourite, costume)
            : null;

    static (int Character, int Costume) Stored()
    {
        const int costumesOfOne = 100;
        int character = LocalPrefs.Instance.Get<int>(ProfileProxy.FavoriteKey);
        int costume = LocalPrefs.Instance.Get<int>(ProfileProxy.CostumeKey);
        // Only the last two digits of the saved costume count: 10203 gives 3. If either value is
        // missing or not positive, the pair is replaced as a whole, so a costume is never combined
        // with another character.
        return character > 0 && costume > 0 ? (character, costume % costumesOfOne) : (QVConstants.Anim2D.CHINAMI, 1);
    }

    protected override bool EnableIngameAndroidBackKey()
    {
        // Goes through the button, so the key does the same as a tap; true reports the key as
        // used.
        view.Back.Click();
        return true;
    }

    static Task ToTitle() => Go(SceneConstants.TITLE);
}
