/*
 * Runs the phase in which the player prepares and starts a menu. The calls go in order: OnInit for
 * the menu's data, OnLoadScene for the drill, StartPracticeMenu for the overview, then
 * StartPracticeOperation, which waits for a decision. A flick, a request to change characters or
 * the auto mode's timer ends that wait through Close, which stores the chosen side or null.
 * UpdateLocks derives what each control may do from the phase, the auto setting, the tutorial and
 * what the pointer holds, so it has to run after a change to any of these.
 */
using Performances;
using Performances.Drills;
using QV.Sound;
using R3;

namespace QV.Practice;

/// <summary>Takes the player's operation before a menu, and locks each control while another is in use.</summary>
public sealed class PracticeOprationMenuPresenter(
    PracticeOprationMenuView view,
    PracticeChangeJoinPlayerPresenter changeDialog,
    PracticeMotivationUp motivation,
    ISoundPlayer sound
) : Component
{
    readonly Subject<bool> onRestrictClearItemState = new();
    readonly PracticeTouchChara touchChara = new();
    PracticeOprationItemPresenter itemListPresenter = null!;
    PracticeAutoModePresenter autoMode = null!;
    PracticeDoubleSpeedModePresenter doubleSpeedMode = null!;
    PracticeBase drill = null!;
    /// <summary>
    /// Null at the end of an operation means that the player asked to change characters.
    /// </summary>
    StartType? startType;
    bool isOverview;
    bool isOperationState;
    bool isBallHeld;
    bool isItemHeld;

    /// <summary>True while the litter must not be wiped.</summary>
    public Observable<bool> OnRestrictClearItemState => onRestrictClearItemState;

    public PracticeOprationUseItemHistory UseItemHistory => itemListPresenter.History;

    static PracticeTutorialController Tutorial => PracticeTutorialController.Instance;
    static bool IsAuto => PracticeAutoModeController.GetAutoModeState();

    protected override void OnCreated()
    {
        Object.Add(touchChara);
        itemListPresenter = Object.Add(new PracticeOprationItemPresenter(view.ItemList, motivation, sound));
        autoMode = Object.Add(new PracticeAutoModePresenter(view.AutoModeBtn, motivation));
        doubleSpeedMode = Object.Add(new PracticeDoubleSpeedModePresenter(view.DoubleSpeedModeBtn));
        OnTap(view.CharaChangeBtn, AskForChange);
        // A touch on a character counts only if no control lies under the pointer and the tutorial
        // is not pointing at something.
        On(touchChara.OnTouchChara.Where(static _ => !Tutorial.IsPointing && !IsPointerOnControl()), AskForChange);
        // The assignment inside the call stores the new hold and passes it on at once, together
        // with the state of the other hold.
        On(view.Starter.OnUpdateStartActionState, isHeld => UpdateLocks(isBallHeld = isHeld, isItemHeld));
        On(
            itemListPresenter.OnSelectItemState,
            isHeld =>
            {
                UpdateLocks(isBallHeld, isItemHeld = isHeld);
                view.ShowsTutorialArrow = !isHeld;
            }
        );
        On(view.Starter.OnFlick, Flick);
        On(Tutorial.OnLeave, FreeControls);
        // A switch made during the overview is only stored; the wait then begins when
        // StartPracticeOperation calls UpdateAutoModeState.
        On(autoMode.OnChangeAutoModeAction.Where(_ => isOperationState), UpdateAutoModeState);
    }

    /// <summary>Litter and buttons can lie over a character.</summary>
    static bool IsPointerOnControl() => Screen.ObjectAt(App.Current.Input.Position)?.GetAbove<IPointerDown>() != null;

    public void OnInit(PracticeOperationMenuData menu)
    {
        view.SetViewContents(menu.Master, menu.Row.Number, PracticeMainSequenceModel.Course.Count, sound);
        itemListPresenter.OnInit(menu.BringInItem);
        // In auto mode this rearranges who joins, going by motivation, so joined ids read before
        // it may be out of date.
        autoMode.OnInit();
    }

    public void OnLoadScene(PracticeBase loaded, IReadOnlyList<int> joinIds)
    {
        drill = loaded;
        touchChara.OnInit(drill.GetRayCastCharacterId);
        // The starter and the item cells get the same target points, those of the drill's players.
        view.Starter.Goals = drill.PlayerPoints;
        foreach (var cell in view.ItemList.Cells)
            cell.Goals = drill.PlayerPoints;
        itemListPresenter.OnLoadScene(drill, joinIds);
        view.UpdateDispState(false, false);
        UpdateLocks(false, false);
    }

    /// <summary>During the overview only the two toggles show.</summary>
    public void StartPracticeMenu()
    {
        isOverview = true;
        autoMode.UpdateViewContents();
        doubleSpeedMode.UpdateViewContents();
        view.UpdateDispState(false, true);
        UpdateLocks(false, false);
    }

    /// <summary>Ends with the side at which the menu starts, or with null when the joined characters were changed.</summary>
    public async Task<StartType?> StartPracticeOperation()
    {
        isOverview = false;
        // From here until Close the operation is open, and flicks and requests for a change are
        // accepted.
        isOperationState = true;
        startType = null;
        isBallHeld = false;
        isItemHeld = false;
        view.UpdateDispState(true, false);
        // Starts the wait if auto mode is on, and sets the locks for the new phase in either case.
        UpdateAutoModeState();
        if (Tutorial.IsTutorial)
            SetTutorialTargets();
        // Ends when the player has closed the operation or when the auto mode's time has come.
        await Wait.Until(() => !isOperationState || autoMode.IsStarting, Lifetime);
        // Still open means that the timer ended the wait, so the side is chosen by motivation.
        if (isOperationState)
            Close(PracticeAutoModeModel.GetStartTypeByMotivation());
        view.HideTutorialArrows();
        Tutorial.NextTutorialStep();
        if (startType != null)
        {
            view.ItemList.HideRestrictUseItem();
            return startType;
        }
        // Set up before the dialog opens, because the next line does not return until the dialog
        // is done.
        Tutorial.StepWhenShown(changeDialog);
        await changeDialog.ShowDialog(motivation.GetMotivation, Lifetime);
        Tutorial.NextTutorialStep();
        return null;
    }

    void SetTutorialTargets()
    {
        // The script calls these actions by name when it reaches them, so they only have to be
        // registered here.
        var system = QVSystemScene.GetInstance()!;
        view.PlaceTutorialCharacter(() => drill.PlayerPoints.First(), drill.Players[0].Object);
        system.SetExecuteAction("ShowStartArrow", () => view.SetTutorialAnimation(view.Starter.Object));
        system.SetExecuteAction(
            "ShowItemArrow",
            () =>
            {
                // A resumed course may have no item left that the script could wait for.
                if (itemListPresenter.CanUseFirstItem(PracticeTutorialController.USE_TUTORIAL_CHARA_ID))
                    view.SetTutorialAnimation(view.ItemList.Cells[0].Object);
                else
                    system.JumpTutorial("after_item");
            }
        );
        system.SetExecuteAction("HideArrow", view.HideTutorialArrows);
    }

    void FreeControls()
    {
        view.HideTutorialArrows();
        // The lock of the toggles depends on the tutorial, so it is worked out again; passing the
        // current holds keeps a drag in progress locked as before.
        UpdateLocks(isBallHeld, isItemHeld);
    }

    void Flick(Vector2 way)
    {
        int count = PracticeTmpIngameDeck.Instance.GetJoinCharaIdList().Count;
        // The angle alone does not decide: the drill must also find a side under the pointer, and
        // that side is used. While the tutorial points, only the left is accepted, unless a single
        // character has joined.
        if (
            isOperationState
            && PracticeOprationBallFlickView.IsStartFlick(way, count) is { } aimed
            && drill.SideUnderPointer(aimed) is { } side
            && (!Tutorial.IsPointing || side == StartType.Left || count == 1)
        )
            Close(side);
    }

    void AskForChange()
    {
        // The check for an open dialog keeps a touch from closing the operation behind it.
        if (isOperationState && !DialogManager.Instance.IsShow)
            Close(null);
    }

    void Close(StartType? side)
    {
        // Cleared before UpdateLocks, which reads it and so locks all the controls.
        isOperationState = false;
        startType = side;
        UpdateLocks(false, false);
    }

    void UpdateAutoModeState()
    {
        // Stopping first clears an earlier wait, so switching on again counts a full second, and
        // switching off leaves no start pending.
        autoMode.StopAutoMode();
        if (IsAuto)
            autoMode.StartAutoMode();
        UpdateLocks(false, false);
    }

    /// <summary>
    /// Close leaves the wait and the stay-awake setting as they are; this ends both.
    /// </summary>
    public void StopAutoMode() => autoMode.StopAutoMode();

    void UpdateLocks(bool holdsBall, bool holdsItem)
    {
        // In auto mode the manual controls stay locked while the operation is open; only the
        // toggles remain.
        bool isManual = isOperationState && !IsAuto;
        bool holdsNothing = !holdsBall && !holdsItem;
        bool isFree = isManual && holdsNothing;
        // The toggles also work in the overview, but not during a drag or anywhere in the
        // tutorial.
        bool canToggle = (isOperationState || isOverview) && holdsNothing && !Tutorial.IsTutorial;
        onRestrictClearItemState.OnNext(!isFree);
        touchChara.Enabled = isFree;
        view.CharaChangeBtn.IsInteractable = isFree;
        // The tray stops taking hits even while one of its own items is held, so no second item
        // can be picked up.
        view.ItemList.UpdateOperationItem(isFree);
        // Only a held item locks the starter. Holding the starter itself must not, since its own
        // drag is still going on.
        view.Starter.UpdateOperationState(isManual && !holdsItem);
        autoMode.UpdateOperationState(canToggle);
        doubleSpeedMode.UpdateOperationState(canToggle);
    }
}
