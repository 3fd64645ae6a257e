using R3;
using static QV.QVConstants.App.SystemSceneConstants;

namespace QV;

// What screens ask of the system scene: the way back, help, the tutorial, badges and colours.
public sealed partial class QVSystemScene
{
    TutorialArgs? tutorialArgs = new();

    /// <summary>The screen whose help is shown in place of the current one's.</summary>
    string selectSceneName = "";
    Scene? backOwner;
    readonly MenuBadges badges = new(view.SlideMenu, view.Footer);

    public TutorialManager TutorialManager => view.Tutorial;

    /// <summary>The way into the messenger; none until that feature has put it here.</summary>
    public Shell.IPassChatButton? PassChatButton { get; set; }

    public QVButton FooterChatButton => view.Footer.ChatButton;

    // ---- the way back

    /// <summary>What the back button and the back key do, until the screen that is shown now has gone.</summary>
    public void SetBackAction(Func<Task> onBack)
    {
        selectSceneName = "";
        backOwner = GetCurrentScene();
        view.BackButton.SetOnBack(onBack);
    }

    public void SetBackAction(Action onBack) =>
        SetBackAction(() =>
        {
            onBack();
            return Task.CompletedTask;
        });

    void DropBackAction(Scene unloaded)
    {
        if (unloaded == backOwner)
            view.BackButton.SetOnBack(null);
    }

    public Observable<Unit> BackButtonOnClickAsObservable()
    {
        selectSceneName = "";
        return view.BackButton.OnClickAsObservable();
    }

    // ---- help

    public Observable<Unit> HelpButtonOnClickAsObservable() => view.BackButton.HelpButton.Taps;

    public void SetSelectSceneName(string sceneName) => selectSceneName = sceneName;

    public void RunHelp()
    {
        if (ScenesWithHelpButton.TryGetValue(selectSceneName != "" ? selectSceneName : Current, out var script))
            RunTutorial(script, tutorialArgs);
    }

    /// <summary>Shows a screen's help when the player is there for the first time, but not during the first steps of the game.</summary>
    public void RunFirstHelp(TutorialArgs? args = null) => RunFirstHelp(Current, args);

    /// <summary>The same, once for each event.</summary>
    public void RunEventFirstHelp(int eventId, TutorialArgs? args = null) => RunFirstHelp($"{Current}_{eventId}", args);

    void RunFirstHelp(string visit, TutorialArgs? args)
    {
        if (UserProxy.IsTutorial || !ScenesWithHelpButton.TryGetValue(Current, out var script) || !TutorialScript.Exists(script))
            return;
        string key = QVConstants.App.Tutorial.TUTORIAL_FIRST_OPEN_KEY + visit;
        if (!Shell.ShellHooks.Instance.ShowsFirstHelp || LocalPrefs.Instance.Get<bool>(key))
            return;
        LocalPrefs.Instance.Set(key, true);
        RunTutorial(script, args);
        JumpTutorial(TutorialScript.FirstVisit);
        // It darkens the screen before the player can leave.
        view.Tutorial.Frame();
    }

    public void SetHelpArgs(TutorialArgs? args)
    {
        tutorialArgs = args;
        view.Tutorial.SetHelpArgs(args);
    }

    public void ResetHelpArgs()
    {
        if (tutorialArgs != null)
            SetHelpArgs(null);
    }

    // ---- the tutorial

    public bool IsTutorialRunning => view.Tutorial.IsPlaying;

    /// <summary>The tutorial points at the back button, so the back key may act.</summary>
    public bool IsEnableTutorialBackButton => view.Tutorial.CurrentTarget.Alive() == view.BackButton.BackButton.Object;
    public int GetTutorialStep => view.Tutorial.CurrentStep;

    public void RunTutorial(string file, TutorialArgs? args = null)
    {
        view.Tutorial.RunTutorial(file);
        view.Tutorial.SetHelpArgs(args);
    }

    public void RunTutorial(int step)
    {
        view.Tutorial.CurrentStep = step;
        view.Tutorial.RunTutorial();
    }

    public void NextTutorial() => view.Tutorial.Next();

    /// <summary>Moves the script on, and ends when it has closed the shutter again.</summary>
    public async Task TellTutorial(CancellationToken token)
    {
        NextTutorial();
        // The runner opens the shutter in its next frame.
        await Wait.Frames(2, token);
        await Wait.While(() => IsTutorialRunning, token);
    }

    public void JumpTutorial(string label) => view.Tutorial.Jump(label);

    public void CloseTutorial() => view.Tutorial.Close();

    public void ClearTutorialStepFile() => view.Tutorial.ClearStepFile();

    public void SetExecuteAction(string targetName, Action action) => view.Tutorial.SetExecuteAction(targetName, action);

    public void SetWaitTutorialAction(Action callback) => view.Tutorial.NextAction = callback;

    // ---- badges

    /// <inheritdoc cref="MenuBadges.SetVoiceDataReader"/>
    public void SetVoiceDataReader(HomeVoiceDataReader? reader) => badges.SetVoiceDataReader(reader);

    public void SetPresentBadge(int amount) => badges.SetPresentBadge(amount);

    public void SetMissionBadge(int amount) => badges.SetMissionBadge(amount);

    public void SetPassChatBadge(int amount) => badges.SetPassChatBadge(amount);

    public void SetStoryBadge(bool isView) => badges.SetStoryBadge(isView);

    public void SetScoutBadge(bool isView) => badges.SetScoutBadge(isView);

    public void SetCharacterTopBadge(bool isView) => badges.SetCharacterTopBadge(isView);

    public void OnUpdateFriendBadge(bool isFriendBadge) => badges.OnUpdateFriendBadge(isFriendBadge);

    public void SetOptionBadge() => badges.SetOptionBadge();

    // ---- colours

    /// <summary>The interface has the colours of the school that the manager chose with his favourite.</summary>
    void FollowSchool()
    {
        WearSchool();
        On(ProxyBase.OnUserUpdate, WearSchool);
    }

    static void WearSchool()
    {
        if (
            ProxyBase.User is { FavoriteCharacterId: > 0 and var favourite }
            && DatabaseManager.Instance.CharacterMasterTable.FindById(favourite) is { SchoolId: > 0 and var school }
            && school <= Art.Interface.Look.Schools.Count
        )
            Skin.Current.School = Art.Interface.Look.Schools[school - 1];
    }
}
