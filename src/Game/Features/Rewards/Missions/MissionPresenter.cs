/*
 * Runs the mission screen: it builds a MissionModel from the player's data, fills the view and
 * reacts to taps. Initialize leads to Preload, which needs its order: filter settings, model,
 * event wiring, pictures, then the first tab. After that, tab and picked decide what ShowList
 * draws, and voiceMaster what the character says. A claim goes to the server, and the list catches
 * up through the mission badge event and Follow; a closed mission makes the screen rebuild its
 * model and open a default tab.
 */
using QV.Loading;
using R3;

namespace QV.Home.Mission;

/// <summary>The open missions by tab: a complete one is claimed, one in progress leads to where it is played.</summary>
public sealed class MissionPresenter(MissionView view) : MenuSceneBase
{
    /// <summary>
    /// Stands in for the tab's own character when its period is not found, and is the character the
    /// voice reader is created with.
    /// </summary>
    const int CHARA_ID_ORLIN = QVConstants.Anim2D.CHINAMI;
    const int LoadingSteps = 5;
    readonly MissionVoiceDataReader voices = new(CHARA_ID_ORLIN);
    MissionModel model = null!;
    /// <summary>
    /// The tab asked for at the start. It stays the first choice when the model is rebuilt,
    /// whichever tab is open by then.
    /// </summary>
    MissionTab wishedTab;
    MissionTab tab;

    /// <summary>Whose missions the character tab lists; none while it shows the picker.</summary>
    CharacterMaster? picked;
    CharacterVoiceMaster? voiceMaster;

    /// <summary>Sets the screen up behind a short loading that takes at least five seconds.</summary>
    public bool HasTimedLoading { get; init; }

    static DatabaseManager Tables => DatabaseManager.Instance;
    static IEnumerable<CharacterMaster> Cast => Tables.CharacterMasterTable.Rows.Where(static character => character.IsShow > 0);
    bool IsPicking => tab.Type == MissionRules.Character && picked == null;

    protected override async Task Initialize()
    {
        var (type, period) = ArgsAs<MissionArgs>();
        wishedTab = new(type, period);
        await (HasTimedLoading ? PreloadShortLoading() : Preload());
    }

    async Task Preload()
    {
        view.FilterDialog.LoadFilterSetting();
        // The model must exist before Wire, since the watched RestTime reads it. Wire runs once: a
        // later Rebuild replaces the cells of the tabs, but the Tapped stream of the view stays
        // the same.
        Rebuild();
        Wire();
        var pictures = new RewardResIconPreloader(SceneAssetManager!);
        // Only the picture of the first reward is preloaded. Index 0 exists because MissionModel
        // drops missions without rewards.
        foreach (var reward in model.Rows.Where(static row => row.IsReached).Select(static row => row.Rewards[0]))
            pictures.AppendIconImage((RewardType)reward.RewardType, reward.ResId, isAwake: true);
        await PreloadAsset(pictures.PreloadPaths);
        await OpenTab(model.DefaultTab(wishedTab));
    }

    async Task PreloadShortLoading()
    {
        await SceneTransitioner.Instance.AddSubScene(SceneConstants.SHORT_LOADING);
        view.InitGauge();
        await PracticeSceneFadeManager.Instance.FadeIn();
        // Both have to end: a quick preload still waits for five steps of one second, and a slow
        // one leaves the full gauge standing until it is done.
        await Task.WhenAll(Preload(), Tick());
        await SceneTransitioner.Instance.RemoveSubScene(SceneConstants.SHORT_LOADING);

        async Task Tick()
        {
            for (int step = 1; step <= LoadingSteps; step++)
            {
                await Wait.Seconds(1, Lifetime);
                view.SetLoadingGauge(step, LoadingSteps);
            }
        }
    }

    void Wire()
    {
        On(view.Tabs.Tapped, PushToggle);
        OnTap(view.Characters.Tapped, PushCharaList);
        OnTap(view.Missions.Tapped, PushMission);
        OnTap(view.Missions.Each<MissionCell>(static cell => cell.Reward.IconButtonOnClickAsObservable()), TellReward);
        // AllComplete is read at the tap, so the claim covers what is complete then. Neither the
        // open tab nor the filter narrows it.
        OnTap(view.GetAll, () => ReceiveMissionListByApi(model.AllComplete));
        OnTap(view.Filter, PushFilter);
        OnTap(view.Beginner, static () => Go(SceneConstants.BEGINNER_MISSION));
        OnTap(view.Speech.VoiceButton, VoicePlay);
        OnTap(view.Figure.Anim2DClickAsObservable(), (Unit _) => ClickAnim2D());
        // RestTime goes through the current model and tab, so the label follows a change of tab or
        // a rebuilt model without new wiring.
        On(Observable.EveryValueChanged(this, static screen => screen.RestTime()), view.ShowTerm);
        // Claims change the missions, and so does the messenger, which opens above this screen.
        On(ProxyBase.OnMissionBadge, Follow);
    }

    protected override void ShowFirstHelp()
    {
        VoicePlay();
        base.ShowFirstHelp();
    }

    protected override Task GoBack() => Go(SceneConstants.HOME);

    // ---- tabs and lists

    void Rebuild()
    {
        model = new(Tables, ProxyBase.Data!, ServerClock.Instance.Now);
        view.Tabs.Initialize(model.Periods);
    }

    /// <summary>In whole seconds, so that the label is written once a second.</summary>
    TimeSpan? RestTime() =>
        model.GetMissionPeriod(tab)?.EndTime - ServerClock.Instance.Now is { } rest ? TimeSpan.FromSeconds((long)rest.TotalSeconds) : null;

    Task OpenTab(MissionTab chosen)
    {
        tab = chosen;
        // Without this the character tab would stay with the last character. A tap on the open tab
        // therefore leads back to the picker.
        picked = null;
        KeepArgs(this, new MissionArgs(tab.Type, tab.PeriodId));
        view.Tabs.Choose(tab);
        ShowList();
        return ShowCharacter(model.GetMissionPeriod(tab)?.Master.ViewCharacterId ?? CHARA_ID_ORLIN);
    }

    async Task PushToggle(MissionTab chosen)
    {
        UiHooks.Click();
        await OpenTab(chosen);
        // Comes after the await, because OpenTab draws the new line through ShowCharacter;
        // earlier, the line of the previous character would be heard.
        VoicePlay();
    }

    async Task PushCharaList(MissionCharacter character)
    {
        // Has to be set before ShowList, which then hides the picker and lists only the missions
        // of this character.
        picked = character.Master;
        ShowList();
        await ShowCharacter(picked.Id);
        VoicePlay();
    }

    async Task PushFilter()
    {
        if (await view.FilterDialog.Choose(Lifetime))
            ShowList();
    }

    void ShowList(bool keepsPlace = false)
    {
        var filter = view.FilterDialog;
        // The badges of the picker look at these rows before the state filter, so a complete
        // mission marks its character even if the filter would hide it from the mission list.
        MissionCellData[] rows = [.. model.GetShowList(tab)];
        view.Characters.Object.IsActive = IsPicking;
        view.Missions.Object.IsActive = !IsPicking;
        if (IsPicking)
            view.Characters.Show(
                from character in Cast
                where filter.InCharacterFilterSetting(0, character.Id)
                select new MissionCharacter(character, rows.Any(row => row.IsComplete && row.IsContainCharacterId(character.Id)))
            );
        else
            view.Missions.Show(
                rows.Where(row => filter.InMissionStateFilterSetting(row.State) && (picked == null || row.IsContainCharacterId(picked.Id))),
                keepsPlace
            );
        filter.SetCharacterFilterActive(IsPicking);
        view.Heading.Text = picked?.FullName ?? model.GetMissionPeriod(tab)?.Master.MissionPeriodName ?? "";
        view.Tabs.SetToggleBadges(model.HasCompleteMissionType);
        view.BeginnerBadge.SetActive(model.HasCompleteBeginnerMission, 0);
        view.GetAll.IsInteractable = model.AllComplete.Count > 0;
    }

    void Follow()
    {
        // Updates the existing rows in place, so the open tab and the picked character stay, and
        // the list keeps its scroll position.
        model.OnApiCompleteUpdateData(ProxyBase.Data!, ServerClock.Instance.Now);
        ShowList(keepsPlace: true);
    }

    // ---- claiming

    Task PushMission(MissionCellData row) =>
        row switch
        {
            { State: MissionState.Complete } => ReceiveMissionListByApi([row]),
            { State: MissionState.Challenge, TransitionScene: { } scene } => Go(scene),
            _ => Task.CompletedTask,
        };

    async Task TellReward(MissionCellData row)
    {
        // Only the first reward is told. A title has a dialog of its own, which takes just the id;
        // other kinds hand over the whole reward.
        var reward = row.Rewards[0];
        if (reward.RewardType != (int)RewardType.UserTitle)
            DialogManager.Instance.GetDialog<PracticeItemDetailDialog>()?.ShowDialog(reward);
        else if (DialogManager.Instance.GetDialog<UserTitleDetailDialog>() is { } dialog)
            await dialog.ShowDialog(reward.ResId, Lifetime);
    }

    async Task ReceiveMissionListByApi(IReadOnlyList<MissionCellData> rows)
    {
        if (rows.Count == 0)
            return;
        int[] ids = [.. rows.Select(static row => row.Master.Id)];
        // OwnErrors goes with the branches below: a closed mission rebuilds the screen, the two
        // maintenance codes stay silent here, and other refusals open the error dialog. An answer
        // with neither success nor a refusal shows nothing here.
        var answer = await MissionProxy.Instance.CompleteMissionReceive(ids, Lifetime, CallOptions.OwnErrors);
        if (answer.IsOk)
            await view.RewardDialog.Tell(rows, Lifetime);
        else if (answer.Refusal is { Code: ServerCode.MissionClosed })
            await OnReceiveExpireMission();
        // While the whole server is closed, the maintenance screen is about to open.
        else if (answer.Refusal is { Code: not (ServerCode.Maintenance or ServerCode.TemporaryMaintenance) } refusal)
            await ProxyBase.ErrorDialog(refusal.Code, refusal.Message);
    }

    async Task OnReceiveExpireMission()
    {
        await Dialogs.Tell(Text("MISSION_RECEIVE_EXPIRE_TITLE"), Text("MISSION_RECEIVE_EXPIRE_DESCRIPTION"), Lifetime);
        // The old model was built when the mission was still open, so a new one is made for the
        // current time. OpenTab has to follow, to mark one of the new tab cells and fill the list
        // from the new rows.
        Rebuild();
        await OpenTab(model.DefaultTab(wishedTab));
    }

    // ---- the character

    async Task ShowCharacter(int characterId)
    {
        if (Tables.CharacterMasterTable.FindById(characterId) is { } character)
        {
            // The words in the bubble and the voice played later come from the same random draw,
            // so they match. Without a voice the bubble gets an empty text.
            voiceMaster = voices.GetRandomValue(characterId);
            view.Speech.SetData(character.FullName, voiceMaster?.VoiceWords ?? "");
        }
        // Covers the screen while the figure loads, so that a tap does not start another change in
        // between.
        view.Blocker.Object.IsActive = true;
        await view.Figure.ShowAnim2dModelByMissionType(characterId);
        view.Blocker.Object.IsActive = false;
    }

    void VoicePlay()
    {
        // The running voice stops first, so that two lines do not overlap after quick taps.
        SoundPlayer.StopVoice();
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(voiceMaster);
    }

    void ClickAnim2D()
    {
        if (voiceMaster == null)
            return;
        VoicePlay();
        view.Figure.Act(voiceMaster);
    }
}
