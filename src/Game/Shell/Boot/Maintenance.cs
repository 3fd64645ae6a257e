/*
 * Stages the maintenance screen: a message, a way back to the title and, unless the break is
 * short, a character who talks. Initialize wires the buttons and waits for ShowFigure before it
 * fades in, so the figure is set up by the time the screen is uncovered. ShowFigure picks
 * character, costume and a spoken line from whatever data is loaded, with stored or built-in
 * values as the fallback. Speak then replays that one line at each tap.
 */
using QV.Anim2D;
using QV.Master.Database;
using R3;

namespace QV.Shell;

/// <summary>
/// Shown while the server lets nobody in. Its argument is the server's message. It works without the server: nearly
/// everything then comes from this device.
/// </summary>
/// <param name="isTemporary">A short break: nobody comes to talk.</param>
public sealed class Maintenance(MaintenanceView view, bool isTemporary) : QVSceneBase
{
    const string PlayType = "Maintenance",
        NoticePage = "support/support_maintenance_twitter.html",
        Fallback = "ただいまメンテナンス中です\nもう少し待っていてくださいね",
        GuideName = "千波 灯";
    /// <summary>
    /// Null when the master data is not loaded or has no maintenance line for the character. The
    /// built-in name and words are shown then, and Speak does nothing.
    /// </summary>
    CharacterVoiceMaster? line;

    protected override bool IsSystemLoad => false;

    protected override async Task Initialize()
    {
        SceneTransitioner.GetHandler().RemoveSubSceneAll();
        // A missing argument, one that is no string and an empty one all lead to the default
        // message.
        view.Message = Args?.ElementAtOrDefault(0) as string is { Length: > 0 } message ? message : "終わりしだい、お知らせします。";
        // The link is built from this address, so without one the button is hidden.
        view.Notices.Object.IsActive = ProxyBase.WebView != "";
        view.Notices.OnClickAsObservable()
            .Subscribe(static _ => ProxyHooks.Instance.OpenBrowser(ProxyBase.WebView + NoticePage))
            .RegisterTo(Lifetime);
        view.Back.OnClickAsObservable().Subscribe(_ => Run(_ => ToTitle())).RegisterTo(Lifetime);
        view.Speech.Object.IsActive = !isTemporary;
        if (!isTemporary)
            await ShowFigure();
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
    }

    async Task ShowFigure()
    {
        var figure = view.Figure;
        // Favourite gives null as soon as one of its look-ups fails, and the stored pair takes
        // over.
        var (character, costume) = ProxyBase.IsAccessible ? Favourite() ?? Stored() : Stored();
        // What is painted here needs neither server nor downloads.
        await figure.OnInitializedAsync(character, costume, isLocal: true);
        figure.SetLipSyncParameter(true);
        if (MasterDataDB.IsMasterCommonLoaded)
        {
            CharacterVoiceMaster[] lines =
            [
                .. DatabaseManager
                    .Instance.CharacterVoiceMasterTable.FindByCharacterId(character)
                    .ToArray()
                    .Where(static row => row.PlayType == PlayType),
            ];
            // The empty case is caught first, since indexing an empty array would throw.
            line = lines.Length > 0 ? lines[App.Current.Random.Next(lines.Length)] : null;
        }
        // The character table is read only when a line was found, which means that the master data
        // is loaded.
        view.Speech.SetData(
            line == null ? GuideName : DatabaseManager.Instance.CharacterMasterTable.FindById(character)!.FullName,
            line?.VoiceWords ?? Fallback
        );
        figure.OnPointerDownAsObservable().Merge(view.Speech.VoiceButtonOnClickAsObservable()).Subscribe(_ => Speak()).RegisterTo(Lifetime);
        Speak();
    }

    /// <summary>
    /// Face and motion play for any line. Sound needs more: the line must have a voice, the asset
    /// manager must be initialised and the catalogue must list the file.
    /// </summary>
    void Speak()
    {
        if (line is not { } said)
            return;
        view.Figure.OnFace(said.PlayFacial);
        view.Figure.OnPlayAnimation(said.PlayMotion);
        if (
            !said.HasVoice
            || !AssetBundle.AssetManager.Instance.Initialized
            || !AssetBundle.AssetManager.Instance.ExistsInCatalog(said.FileName, withArchive: true)
        )
            return;
        SoundPlayer.LoadVoice(said.FileName);
        SoundPlayer.PlayVoice(said.FileName, said.CueName, said.CueSelecta, said.CueSelectaName);
    }

    /// <summary>Whom the player likes best, in the clothes that he wears now.</summary>
    static (int Character, int Costume)? Favourite() =>
        MasterDataDB.IsMasterDataLoaded
        && ProxyBase.User is { FavoriteCharacterId: > 0 and var favourite }
        && CharacterBoardProxy.CharacterFindById(favourite) is { Anim2dCostumeId: >= 0 and var worn }
        && DatabaseManager.Instance.CostumeAnim2dMasterTable.FindById(worn) is { } costume
            ? (favourite, costume.CostumeType)
            : null;

    /// <summary>
    /// Only the last two digits of the stored costume count: 1203 gives costume 3. If either stored
    /// value is missing or not positive, the default character appears in costume 1.
    /// </summary>
    static (int Character, int Costume) Stored()
    {
        const int costumesOfOne = 100;
        var (character, costume) = (
            LocalPrefs.Instance.Get<int>(ProfileProxy.FavoriteKey),
            LocalPrefs.Instance.Get<int>(ProfileProxy.CostumeKey)
        );
        return character > 0 && costume > 0 ? (character, costume % costumesOfOne) : (QVConstants.Anim2D.CHINAMI, 1);
    }

    /// <summary>
    /// Takes the same path as a click on the back button. Returning true ends the search for a
    /// taker, so neither the common back button nor the quit question follows.
    /// </summary>
    protected override bool EnableIngameAndroidBackKey()
    {
        view.Back.Click();
        return true;
    }

    static Task ToTitle() => Go(SceneConstants.TITLE);
}
