/*
 * Runs the chat window from opening to closing: it takes the taps from the view, keeps the state
 * in the model, and has the view and its AnimationPlayer show the result. Initialize resets the
 * kept window, waits for its pictures, the character data and the opening motion, and then fills
 * it with the tab lists or a scripted conversation. A tapped row is prepared, slid in and then
 * played; the back button undoes that or closes the window. Most flows that wait run inside
 * Blocked, which swallows taps until they end. Closing ends in CloseAtOnce, which tells the
 * opener.
 */
using QV.Home;
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>
/// What happens in the chat window. It is no scene root: the screen below stays the current scene, with its music, its help
/// and its way back.
/// </summary>
public sealed class PassChatPresenter(PassChatView view) : Component, IBusy
{
    /// <summary>
    /// Holds the number of the last chosen tab, Team or Character; ChooseTab does not store Group.
    /// </summary>
    const string TabKey = "TABSELECT_PASSCHAT";
    const string HelpKey = "FIRST_OPEN_HELP_PASSCHAT";
    const string Help = "help_passchat";
    const string HelpInConversation = "conversation";

    /// <summary>The messages of a scripted chat cannot be protected.</summary>
    const string HelpInStory = "story";
    const float CloseDuration = 0.3f;

    readonly PassChatModel model = new();
    /// <summary>
    /// Made anew by each Initialize and destroyed by CloseAtOnce, while the model lives as long as
    /// the presenter.
    /// </summary>
    PassChatCharaInfoModel? charaInfoModel;
    Action? onClosePassChat;

    /// <summary>From the opening until the player closes the window.</summary>
    public bool IsActivePassChat { get; private set; }
    /// <summary>
    /// The opener sets ClosePos on it before Initialize. The view makes it in Build, so the view
    /// has to be open by then.
    /// </summary>
    public PassChatAnimationPlayer AnimationPlayer => view.AnimationPlayer;

    bool IBusy.IsBusy => view.IsBlocked;

    protected override void OnCreated()
    {
        OnTap(view.Bar.BackButton, OnBackButton);
        OnTap(view.Bar.HelpButton, RunHelp);
        OnTap(view.LandscapePortraitChangeToggle, () => Blocked(ChangeDirection));
        // The tabs stand in the order of the enum's values, which count from 1: index 0 is Team.
        On(view.TabBar.Chosen, index => ChooseTab((PassChatType)(index + 1)));
        OnTap(view.TopScrollListView.Opened, row => Blocked(() => OnClickTopCell(row)));
        OnTap(view.TopScrollListView.Released, ReleaseStory);
        OnTap(view.MessageListView.ProtectTaps, OnClickMessageCellProtectButton);
        OnTap(view.MessageListView.StillTaps, cell => view.ExpandImage.Open(cell.Still, cell.Data.StillPath, cell.Data.StillSize));
    }

    /// <summary>Opens on the list of conversations or, with a setter, on a scripted one. Ends when the window is ready.</summary>
    public Task Initialize(PassChatAdvModeSetter? setter, float openDuration, Action onClose)
    {
        IsActivePassChat = true;
        onClosePassChat = onClose;
        model.AdvModeSetter = setter;
        Object.IsActive = true;
        KeyMark.Instance.StartAnew();
        // The window is reused, so picture, layout and gains button of the last visit are reset
        // first. The content is filled in only after all three waits have ended.
        return Blocked(async () =>
        {
            view.ExpandImage.Object.IsActive = false;
            view.Direction.SetAtOnce(isPortrait: false);
            view.SetLayout(isPortrait: false);
            view.DestroyGetStoryPointButton();
            charaInfoModel = Object.Add(new PassChatCharaInfoModel());
            await Task.WhenAll(
                view.LoadFrame(),
                charaInfoModel.LoadAllCharaInfo(),
                AnimationPlayer.PlayPassChatOpenAnimation(openDuration).Play(Showtime)
            );
            if (setter == null)
                StartNormalChat();
            else
                StartScriptedChat(setter);
        });
    }

    /// <summary>
    /// Runs one flow with taps swallowed, and lifts the block also when the flow fails or is
    /// cancelled. Calls are not counted: a nested call would lift the block of the outer one when
    /// it ends, so flows call each other directly.
    /// </summary>
    async Task Blocked(Func<Task> flow)
    {
        view.IsBlocked = true;
        try
        {
            await flow();
        }
        finally
        {
            // The window can be destroyed while a flow waits, and then its view must not be
            // touched.
            if (!IsDestroyed)
                view.IsBlocked = false;
        }
    }

    void RunHelp()
    {
        view.TopScrollListView.ScrollToTop();
        QVSystemScene.GetInstance()?.RunTutorial(Help);
        // On the list the help stays at its start; in a conversation it jumps to the part for
        // stories or for messages.
        if (!model.IsChatTop)
            QVSystemScene.GetInstance()?.JumpTutorial(view.AdvController.Object.IsActive ? HelpInStory : HelpInConversation);
    }

    void StartNormalChat()
    {
        model.IsChatTop = true;
        // Any stored value but Character, also a missing one, gives Team.
        model.CurrentTabType =
            LocalPrefs.Instance.Get<int>(TabKey) == (int)PassChatType.Character ? PassChatType.Character : PassChatType.Team;
        AnimationPlayer.SetTopCanvasGroupsOn();
        // The type is set before the toggle, so if this raises Chosen, ChooseTab finds nothing
        // changed and returns.
        view.TabBar.GetToggles()[(int)model.CurrentTabType - 1].IsOn = true;
        // ShowTab reads the list that this update prepares, so the update comes first.
        UpdateModel();
        ShowTab();
        if (!Shell.ShellHooks.Instance.ShowsFirstHelp || LocalPrefs.Instance.Get<bool>(HelpKey))
            return;
        RunHelp();
        QVSystemScene.GetInstance()?.JumpTutorial(Tutorial.TutorialScript.FirstVisit);
        LocalPrefs.Instance.Set(HelpKey, true);
    }

    void StartScriptedChat(PassChatAdvModeSetter setter)
    {
        model.IsChatTop = false;
        AnimationPlayer.SetChatWindowCanvasGroupsOn();
        // The first line with a speaker gives the character beside the sheet: ids 0, 0, 7 give 7.
        // Without any it is 0, which SetHeading turns into the guide.
        view.SetHeading(
            setter.AdvTitle,
            setter.MemberIdList,
            setter.PlayMessageList.FirstOrDefault(static line => line.CharaId != 0)?.CharaId ?? 0
        );
        view.MessageListView.SetStartMessageList(setter.StartMessageList);
        view.MessageListView.SetNotMessageText(setter.PlayMessageList.Count == 0);
        view.AdvController.SetPlayDataList(setter.PlayMessageList);
    }

    void UpdateModel()
    {
        foreach (var (type, kind) in model.ModelDictionary)
        {
            kind.UpdateModel();
            view.SetTabBadgeActive(type, kind.HasBadge);
        }
    }

    void ChooseTab(PassChatType type)
    {
        // Keeps a repeated choice from scrolling the list back to its top.
        if (type == model.CurrentTabType)
            return;
        model.CurrentTabType = type;
        if (type != PassChatType.Group)
            LocalPrefs.Instance.Set(TabKey, (int)type);
        ShowTab();
        view.TopScrollListView.ScrollToTop();
    }

    void ShowTab()
    {
        view.SetHeading(PassChatView.GetChatTopTabText(model.CurrentTabType), [], ProxyBase.User?.FavoriteCharacterId ?? 0);
        view.TopScrollListView.SetCellList(model.CurrentModel.PassChatTopCellDataList);
    }

    async Task ReleaseStory(PassTopCellData row)
    {
        // The server is asked only after the player has agreed; if either says no, the row stays
        // as it was.
        if (
            !await Dialogs.Confirm(Text("PASSCHAT_RELEASE_TITLE"), Text("PASSCHAT_RELEASE_QUESTION", row.Label), Showtime)
            || !(await PassChatProxy.Instance.StoryRelease(row.LocationId, Showtime)).IsOk
        )
            return;
        // The row keeps its place until the next update sorts it.
        row.IsStoryRelease = true;
        ShowTab();
    }

    /// <summary>A conversation opens also when the server refuses the report of its read.</summary>
    async Task OnClickTopCell(PassTopCellData row)
    {
        // All is prepared while the list still shows. A story that cannot be loaded therefore
        // leaves the player on the list, with IsChatTop still true.
        if (!row.IsStory)
            await PrepareMessages(row);
        else if (!await PrepareStory(row))
            return;
        var members = row.MemberCharaIdList;
        view.SetHeading(row.Label, row.PassChatType == PassChatType.Character ? [] : members, members.Count > 0 ? members[0] : 0);
        await AnimationPlayer.PlayEnterChatMove().Play(Showtime);
        // Changes only after the slide, as does the start of the playing, so new messages do not
        // run while the page is still moving in.
        model.IsChatTop = false;
        KeyMark.Instance.StartAnew();
        view.AutoPlayUnit.Play();
    }

    async Task PrepareMessages(PassTopCellData row)
    {
        // The split into read and unread is taken before MessageRead reports to the server. Read
        // messages are shown at once; unread ones wait in AutoPlayUnit until OnClickTopCell starts
        // it.
        var read = PassChatModelBase.GetReadMessageCellDataList(row.PassChatType, row.LocationId) ?? [];
        var unread = PassChatModelBase.GetUnreadMessageCellDataList(row.PassChatType, row.LocationId) ?? [];
        model.Enter(row.LocationId, read.Concat(unread));
        view.AdvController.SetPlayDataList([]);
        view.AutoPlayUnit.SetList(unread);
        view.MessageListView.SetStartMessageList(read);
        view.MessageListView.SetNotMessageText(read.Count == 0 && view.AutoPlayUnit.IsPlayListEmpty);
        if (
            row.BadgeAmount > 0
            && await PassChatProxy.Instance.MessageRead((int)row.PassChatType, row.LocationId, Showtime) is { IsOk: true } answer
        )
            CreateGetStoryPointButtonByReadStoryPoint(answer.Demand());
    }

    async Task<bool> PrepareStory(PassTopCellData row)
    {
        // The text is loaded before anything in the view changes, so a failure needs no undoing.
        if (!await model.GroupModel.GetLoadStoryPassChatTextFile(row.LocationId, Showtime))
        {
            await ScriptedChats.TellUnreadable(Showtime);
            return false;
        }
        model.Enter(row.LocationId, []);
        view.MessageListView.SetStartMessageList([]);
        view.MessageListView.SetNotMessageText(false);
        view.MessageListView.NoShowNewMessageMark();
        view.AdvController.SetPlayDataList(model.GroupModel.GetLocationIdMessageList(row.LocationId));
        // Reported only for a birthday story that the player owns and has not read; a story
        // without an owned row does not match.
        if (row.ActionType == PassChatModelBase.BirthdayAction && PassChatGroupModel.OwnedStory(row.LocationId) is { IsRead: < 1 })
            await PassChatProxy.Instance.StoryRead(row.LocationId, Showtime);
        return true;
    }

    /// <summary>
    /// Gain is the answer's points less those in PrevData: 150 after 120 gives 30. A school missing
    /// from PrevData counts from 0, and schools without a gain are dropped; if none is left, no
    /// button appears.
    /// </summary>
    void CreateGetStoryPointButtonByReadStoryPoint(USchoolVO[] schools)
    {
        (int, int)[] gains =
        [
            .. from school in schools
            let gained = school.story_point - (RowOf(ProxyBase.PrevData, school)?.StoryPoint ?? 0)
            where gained > 0
            select (RowOf(ProxyBase.Data, school)?.SchoolId ?? 0, gained),
        ];
        if (gains.Length > 0)
            view.CreateGetStoryPointButton().SetStoryPoints(gains);

        static USchoolDO? RowOf(UserGetDO? tables, USchoolVO school) => tables?.School.Values.FirstOrDefault(row => row.VO.id == school.id);
    }

    async Task OnClickMessageCellProtectButton(PassChatMessageOpponentCell cell)
    {
        // A refused toggle means the limit is reached. Nothing is sent here; BackToTop sends the
        // pending changes together.
        if (model.ToggleProtect(cell.Data))
            cell.SetProtect(cell.Data.IsProtect);
        else
            await Dialogs.Tell(
                Text("PASSCHAT_PROTECT_TITLE"),
                Text("PASSCHAT_PROTECT_LIMIT", MAX_PROTECT_MESSAGE),
                Showtime,
                Text("DIALOG_YES")
            );
    }

    async Task ChangeDirection()
    {
        // Read before PlayAnimation, which flips IsPortrait. The parts jump to their new places in
        // SetLayout, so the page is faded out around it.
        bool isPortrait = !view.Direction.IsPortrait;
        await AnimationPlayer.PlayFade(model.IsChatTop, 0).Play(Showtime);
        view.SetLayout(isPortrait);
        await view.Direction.PlayAnimation(isPortrait, PassChatModel.LandscapePortraitChangeDuration).Play(Showtime);
        await AnimationPlayer.PlayFade(model.IsChatTop, 1).Play(Showtime);
    }

    /// <summary>One step back: out of the large picture, out of the conversation, out of the window.</summary>
    public void OnBackButton()
    {
        if (view.IsBlocked)
            return;
        // A scripted conversation has no list behind it, so it closes the window as the list does.
        if (view.ExpandImage.IsOpen)
            view.ExpandImage.Close();
        else
            Blocked(model.IsChatTop || model.IsAdvMode ? Close : BackToTop).Forget();
    }

    async Task BackToTop()
    {
        // Sent before UpdateModel rebuilds the lists; the answer is not looked at, and the way
        // back goes on.
        if (model.PendingProtection is { } changes)
            await PassChatProxy.Instance.MessageProtect(changes, Showtime);
        view.AutoPlayUnit.Stop();
        UpdateModel();
        // Making this tween already switches the list on and sets it beside the sheet, so ShowTab
        // fills it before it slides in. The messages are cleared only once they have slid out.
        var exit = AnimationPlayer.PlayExitChatMove();
        ShowTab();
        await exit.Play(Showtime);
        model.IsChatTop = true;
        KeyMark.Instance.StartAnew();
        view.MessageListView.ClearAllMessage();
        view.DestroyGetStoryPointButton();
    }

    async Task Close()
    {
        await AnimationPlayer.PlayPassChatCloseAnimation(CloseDuration).Play(Showtime);
        CloseAtOnce();
    }

    public void CloseAtOnce()
    {
        // The opener calls this again after a normal close. The guard keeps onClosePassChat from
        // running twice, which would make its TaskCompletionSource throw.
        if (!IsActivePassChat)
            return;
        view.MessageListView.ClearAllMessage();
        charaInfoModel?.Destroy();
        IsActivePassChat = false;
        model.AdvModeSetter = null;
        Object.IsActive = false;
        onClosePassChat?.Invoke();
    }
}
