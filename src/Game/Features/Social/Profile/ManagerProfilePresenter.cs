/*
 * Runs the player's own profile screen, from loading to sending edits. Initialize loads the data
 * and wires the buttons, either directly or behind a timed loading scene; Welcome then speaks a
 * pending voice line and explains a refused favourite. Each edit follows one path: a dialog of the
 * view returns a value or null, a changed value goes through Send, and UpdateView redraws from the
 * stored profile. The server's verdict on a favourite waits in a field between Preload and
 * Welcome.
 */
using QV.Loading;
using static QV.QVConstants.App.Profile;
using static QV.SceneConstants;

namespace QV.Social;

public sealed class ManagerProfilePresenter(ManagerProfileView view) : MenuSceneBase
{
    const string EditFailed = "PROFILE_EDIT_ERROR_TITLE";
    const int LoadingSeconds = 5;

    /// <summary>Why the favourite that came with the arguments was not taken.</summary>
    Refusal? favoriteRefusal;

    /// <summary>Sets the screen up behind a short loading that takes at least five seconds, and shows the favourite's lines.</summary>
    public bool HasTimedLoading { get; init; }

    /// <summary>
    /// Built anew on each access, so a read after an edit sees the current user data. Keep no state
    /// in it, and use it only once the user data is loaded.
    /// </summary>
    static ManagerProfileModel Model => new(DatabaseManager.Instance, ProxyBase.Data!, ProxyBase.User!, ServerClock.Instance.Last);
    static LocalPrefs Prefs => LocalPrefs.Instance;

    protected override Task Initialize() => HasTimedLoading ? PreloadShortLoading() : Preload();

    /// <summary>
    /// The favourite is settled first because the buttons' voice line and the figure both depend on
    /// the resulting character. A refusal does not stop the loading; it is kept for Welcome.
    /// </summary>
    async Task Preload()
    {
        int chosen = ArgsAs<ManagerProfileArgs>().FavoriteCharacterId;
        // A step back to this screen must not send the choice again.
        KeepArgs(this, null);
        // With 12 stored, a choice of 0 or 12 sends nothing, while 15 sends an edit.
        if (chosen > 0 && chosen != Model.User.FavoriteCharacterId)
            favoriteRefusal = (await ManagerProfileModel.Edit(profile => profile.favorite_character_id = chosen, Lifetime)).Refusal;
        SetButtonCallBack();
        await this.PreloadPictures([LeagueClassInfo.GetPath(Model.User.LeagueClassId)]);
        UpdateView();
        int character = Model.GetCharacterId();
        await view.Figure.ShowOrFirst(character, Model.GetCostumeId(character));
        view.Figure.SetLipSyncParameter(true);
    }

    async Task PreloadShortLoading()
    {
        await SceneTransitioner.Instance.AddSubScene(SHORT_LOADING);
        view.InitGauge();
        await PracticeSceneFadeManager.Instance.FadeIn();
        // Started without waiting, so it runs alongside the gauge. The gauge moves from 1/5 to 5/5
        // in one-second steps; a faster load still takes five seconds, and a slower one holds the
        // full gauge until the later await completes.
        var preload = Preload();
        for (int second = 1; second <= LoadingSeconds; second++)
        {
            await Wait.Seconds(1, Lifetime);
            view.SetLoadingGauge(second, LoadingSeconds);
        }
        await preload;
        await SceneTransitioner.Instance.RemoveSubScene(SHORT_LOADING);
    }

    protected override Task Welcome()
    {
        if (
            Prefs.Get<bool>(KEY_SELECT_FAVORITE_CHARA)
            && ManagerProfileModel.GetSelectedVoiceMaster(Model.User.FavoriteCharacterId) is { HasVoice: true } line
        )
        {
            Say(line);
            // Cleared only after a line was spoken. If the favourite has no voiced line, the flag
            // stays set for a later visit.
            Prefs.Set(KEY_SELECT_FAVORITE_CHARA, false);
        }
        return SocialKit.Explain(favoriteRefusal, EditFailed, Lifetime);
    }

    /// <summary>
    /// Only a visit from HOME returns there; a visit from any other scene ends at OPTION_TOP.
    /// </summary>
    protected override Task GoBack() => Go(SceneTransitioner.Instance.PrevSceneName == HOME ? HOME : OPTION_TOP);

    void UpdateView() => view.Show(Model, ProfileProxy.Current);

    void SetButtonCallBack()
    {
        OnTap(view.IdCopy, () => CopyIdDialog.Copy(Model.User.ManagerId, Lifetime));
        OnTap(view.NameEdit, OnNameEdit);
        OnTap(view.MessageEdit, OnMessageEdit);
        OnTap(view.BirthdayEdit, OnBirthdayEdit);
        OnTap(view.Setting, OnSetting);
        OnTap(view.RankReward, static () => Go(MANAGER_RANK_REWARD));
        OnTap(view.TitleEdit, static () => Go(USER_TITLE));
        OnTap(view.LoginBonus, static () => Go(PROFILE_LOGIN_BONUS));
        OnTap(view.Friend, static () => Go(FRIEND_TOP));
        OnTap(view.Business, static () => Go(MANAGER_BUSINESS_CARD));
        OnTap(view.Favorite, static () => Go(FAVORITE_SETTING));
        // The line is looked up once, when the buttons are wired, and repeats on each touch.
        // Without one, touching the figure does nothing.
        if (ManagerProfileModel.GetTapedVoiceMaster(Model.GetCharacterId()) is { } line)
            On(view.Figure.OnPointerDownAsObservable(), () => Say(line));
    }

    void Say(CharacterVoiceMaster line)
    {
        // The running voice is stopped before the new one starts, so quick touches do not overlap.
        view.Figure.Act(line);
        SoundPlayer.StopVoice();
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(line);
        if (HasTimedLoading)
            view.ShowSerif(Model.GetCharacterId(), line.VoiceWords);
    }

    async Task OnNameEdit()
    {
        string before = ProfileProxy.Current.name;
        // Null means cancelled. Neither that nor an unchanged name reaches Send or End, so the
        // remembered text stays as it was.
        if (await view.NameDialog.AskText(before, Lifetime) is { } name && name != before)
            view.NameDialog.End(await Send(profile => profile.name = name, "NAME_EDIT_ERROR_TITLE"));
    }

    async Task OnMessageEdit()
    {
        // A missing message counts as empty, so the dialog gets a string and the comparison works.
        string before = ProfileProxy.Current.message ?? "";
        if (await view.MessageDialog.AskText(before, Lifetime) is { } message && message != before)
            view.MessageDialog.End(await Send(profile => profile.message = message, "PROFILE_EDIT_COMMENT_ERROR_DIALOG_TITLE"));
    }

    async Task OnBirthdayEdit()
    {
        var before = ProfileProxy.Current;
        // The conditions run in order: a cancelled or unchanged date is not sent, and the notice
        // follows only an accepted one.
        if (
            await view.BirthdayDialog.AskDate(Lifetime) is { } date
            && date != (before.month, before.day)
            && await Send(profile => (profile.month, profile.day) = date, EditFailed)
        )
            UiHooks.Current.NotifyIfHasMessage();
    }

    async Task OnSetting()
    {
        var before = OpenSettingDialog.SettingDialogInfo.Of(ProfileProxy.Current);
        // Records compare by value, so confirming the same six switches sends nothing.
        if (await view.SettingDialog.AskSettings(before, Lifetime) is { } settings && settings != before)
            await Send(settings.WriteTo, EditFailed);
    }

    /// <summary>
    /// Redraws after a refusal too, and returns the verdict so that the caller can finish its
    /// dialog.
    /// </summary>
    async Task<bool> Send(Action<ProfileEditRequestVO> change, string errorTitleKey)
    {
        bool isAccepted = await ManagerProfileModel.Edit(change, Lifetime).Succeeds(errorTitleKey, Lifetime);
        // The profile has also changed when only the answer could not be read.
        UpdateView();
        return isAccepted;
    }
}
