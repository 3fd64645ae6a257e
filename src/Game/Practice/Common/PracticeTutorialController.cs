using Performances;
using QV.Practice.Api;
using QV.Practice.UserData;
using QV.Tutorial;
using R3;

namespace QV.Practice;

/// <summary>
/// Guides a player's first practice. It starts the help scripts and moves them on when the screens report what he did: each
/// step passes one "Wait" of the running script. Outside the tutorial the steps do nothing.
/// </summary>
public sealed class PracticeTutorialController : Singleton<PracticeTutorialController>
{
    public const int USE_TUTORIAL_CHARA_ID = 1;
    const int TUTORIAL_MENU_STEP_1 = 1;
    const int TUTORIAL_MENU_STEP_2 = 2;
    const string TUTORIAL_FILE_LOCKER_ROOM = "help_practice_locker_room";
    const string TUTORIAL_FILE_MENU_1 = "help_practice_menu_1";
    const string TUTORIAL_FILE_MENU_2 = "help_practice_menu_2";
    const string TUTORIAL_FILE_RESULT = "help_practice_result";
    const string TUTORIAL_FILE_COMP = "help_practice_complete";
    const string HELP_STORY_PRACTICE_PLAYER_SET = "help_practice_player_set";
    const string HELP_STORY_PRACTICE_SELECT_MENU = "help_practice_select_menu";
    const string TUTORIAL_COMP_PRACTICE_KEY = "TUTORIAL_COMP_PRACTICE";
    const string TUTORIAL_USE_ITEM_KEY = "TUTORIAL_USE_ITEM";
    const string TUTORIAL_FIRST_OPEN_SELECT_MENU_KEY = "TUTORIAL_FIRST_OPEN_SELECT_MENU";
    const string TUTORIAL_FIRST_OPEN_PLAYER_SET_KEY = "TUTORIAL_FIRST_OPEN_PLAYER_SET";

    enum TutorialState
    {
        NONE,
        LOCKER_ROOM,
        PLAY_MENU,
        COMP,
    }

    readonly Subject<Unit> onLeave = new();
    TutorialState tutorialState;
    string loadPracticeTutorialFile = "";

    static QVSystemScene? SystemScene => QVSystemScene.GetInstance();

    /// <summary>While it holds, the messenger's header takes no taps.</summary>
    public bool IsResultTutorialPlay { get; set; }

    /// <summary>The player has left the guide, so nothing is held back any more.</summary>
    public Observable<Unit> OnLeave => onLeave;

    /// <summary>A script of the guide points at something right now, and nothing else is to be done.</summary>
    public bool IsPointing => IsTutorial && SystemScene is { IsTutorialRunning: true };

    public bool IsTutorial => tutorialState != TutorialState.NONE || !IsDone;

    /// <summary>
    /// The server notes the first whole run. Whoever has given that up goes on without the guide, whose scripts would get stuck
    /// on a set of his own.
    /// </summary>
    static bool IsDone =>
        LocalPrefs.Instance.Get<bool>(TUTORIAL_COMP_PRACTICE_KEY)
        || ProxyBase.Data?.Practice.Values.Any(static row => row.IsTutorialFinish > 0) == true;

    /// <summary>The tutorial lets items be used on one character only.</summary>
    public static bool IsUseItemDetect(int charaId) => charaId == USE_TUTORIAL_CHARA_ID;

    public void NextTutorialStep()
    {
        if (IsTutorial)
            SystemScene?.NextTutorial();
    }

    public static void CloseTutorial() => SystemScene?.CloseTutorial();

    void RunScript(string script, TutorialState state)
    {
        tutorialState = state;
        if (SystemScene is not { } system)
            return;
        system.RunTutorial(script);
        system.TutorialManager.LeaveAction = Leave;
    }

    void Leave()
    {
        tutorialState = TutorialState.NONE;
        CompletePracticeTutorial();
        onLeave.OnNext(Unit.Default);
    }

    static void SetFlag(string key, bool value) => LocalPrefs.Instance.Set(key, value, autoSave: false);

    // ---- the help of two dialogs

    public static bool IsRunFirstHelpPlayerSet => IsUnseen(TUTORIAL_FIRST_OPEN_PLAYER_SET_KEY);
    public static bool IsRunFirstHelpSelectMenu => IsUnseen(TUTORIAL_FIRST_OPEN_SELECT_MENU_KEY);

    static bool IsUnseen(string key) => Shell.ShellHooks.Instance.ShowsFirstHelp && !LocalPrefs.Instance.Get<bool>(key);

    public static void RunHelpPlayerSet() => RunHelp(HELP_STORY_PRACTICE_PLAYER_SET, TUTORIAL_FIRST_OPEN_PLAYER_SET_KEY);

    public static void RunHelpSelectMenu() => RunHelp(HELP_STORY_PRACTICE_SELECT_MENU, TUTORIAL_FIRST_OPEN_SELECT_MENU_KEY);

    static void RunHelp(string script, string key)
    {
        SystemScene?.RunTutorial(script);
        if (IsUnseen(key))
            SystemScene?.JumpTutorial(TutorialScript.FirstVisit);
        SetFlag(key, true);
    }

    // ---- the locker room

    /// <summary>
    /// Replaces set 1 by the default set when the guide cannot work with it. A set that the player has chosen under the guide
    /// stays. False when the save fails.
    /// </summary>
    public async Task<bool> ResetPracticeUserData(CancellationToken token) =>
        tutorialState == TutorialState.COMP
        || !PracticeUserDataDeck.IsNotCreatePracticeDeckOnServer(QVConstants.Practice.USE_INGAME_DECK_NUMBER)
        || IsLedByGuidedCharacter(PracticeUserDataDeck.GetPracticeDeck(QVConstants.Practice.USE_INGAME_DECK_NUMBER))
        || await PracticeApiDataManager.SaveDeck(
            PracticeUserDataDeck.CreateEmptyCharaSet(QVConstants.Practice.USE_INGAME_DECK_NUMBER),
            token,
            noLoading: true
        );

    /// <summary>Whether the guided character stands first in the room and at the left of each menu, as the scripts expect.</summary>
    static bool IsLedByGuidedCharacter(UPracticeDeckDO set) => set.CharacterId1 == USE_TUTORIAL_CHARA_ID && set.JoinNumbers is [1, ..];

    /// <summary>
    /// To be called when the player enters the room. A guided practice that was broken off begins again, but one that was given
    /// up after its first menu counts as done on this device.
    /// </summary>
    public void ChackRestart()
    {
        if (tutorialState != TutorialState.COMP)
            tutorialState = TutorialState.NONE;
        if (LocalPrefs.Instance.Get<bool>(TUTORIAL_USE_ITEM_KEY))
            CompletePracticeTutorial();
    }

    /// <summary>Makes everybody stand still, and lets only the guided character be tapped.</summary>
    public void SetupTutorialLockerRoom(LockerRoom room)
    {
        SetFree(room, false);
        room.AddDragDetectCharaId(USE_TUTORIAL_CHARA_ID);
    }

    public static void SetFree(LockerRoom room, bool isFree)
    {
        room.IsFreeAction = isFree;
        room.IsPickingMoved = isFree;
        room.IsUpdateDragDetect = true;
        room.ClearDragDetectCharaIdList();
    }

    public void RumNextTutorialByTutorialState(LockerRoom room)
    {
        if (!IsTutorial)
            return;
        if (tutorialState == TutorialState.NONE)
            RunPracticeLockerRoomTutorial();
        else if (tutorialState == TutorialState.COMP)
        {
            RunPracticeCompleteTutorial();
            SystemScene?.TutorialManager.EndTutorialAction = () =>
            {
                SetFree(room, true);
                IsResultTutorialPlay = false;
            };
        }
    }

    public void RunPracticeLockerRoomTutorial() => RunScript(TUTORIAL_FILE_LOCKER_ROOM, TutorialState.LOCKER_ROOM);

    public void RunPracticeCompleteTutorial() => RunScript(TUTORIAL_FILE_COMP, TutorialState.NONE);

    public void StartSelectCharaTutorial(LockerRoom room)
    {
        if (!IsTutorial)
            return;
        room.ClearDragDetectCharaIdList();
        room.IsUpdateDragDetect = false;
        NextTutorialStep();
    }

    // ---- dialogs

    /// <summary>Moves the script on by one step now, and by another when the dialog has opened.</summary>
    public void StartDialogTutorial(AnimationDialogBase dialog)
    {
        NextTutorialStep();
        StepWhenShown(dialog);
    }

    public void StepWhenShown(AnimationDialogBase dialog)
    {
        if (IsTutorial)
            dialog.WhenShown(NextTutorialStep);
    }

    /// <summary>Moves the script on by one step now, and by another when the dialog has closed.</summary>
    public void EndDialogTutorial(AnimationDialogBase dialog)
    {
        NextTutorialStep();
        if (IsTutorial)
            dialog.WhenHidden(NextTutorialStep);
    }

    public static void PassItemChoice() => SystemScene?.JumpTutorial("after_item");

    // ---- the run and its results

    /// <summary>Chooses the script of the first or second menu; later menus have none.</summary>
    public void SetupPracticeMenuTutorial(UPracticeMenuDO menuData) =>
        loadPracticeTutorialFile = menuData.Number switch
        {
            TUTORIAL_MENU_STEP_1 => TUTORIAL_FILE_MENU_1,
            TUTORIAL_MENU_STEP_2 => TUTORIAL_FILE_MENU_2,
            _ => "",
        };

    public void RunPracticeMenuTutorial()
    {
        if (loadPracticeTutorialFile != "")
            RunScript(loadPracticeTutorialFile, TutorialState.PLAY_MENU);
    }

    public static void SetUseSupportItemFlag() => SetFlag(TUTORIAL_USE_ITEM_KEY, true);

    public void SetupPracticeResultTutorial() => CompletePracticeTutorial();

    public void RunPracticeResultTutorial()
    {
        RunScript(TUTORIAL_FILE_RESULT, TutorialState.COMP);
        IsResultTutorialPlay = true;
    }

    public void CompletePracticeTutorial()
    {
        IsResultTutorialPlay = false;
        SetFlag(TUTORIAL_COMP_PRACTICE_KEY, true);
        SetFlag(TUTORIAL_USE_ITEM_KEY, false);
    }
}
