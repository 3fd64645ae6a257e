/*
 * Runs the practice locker room, from loading its characters to switching between the top menu and
 * the course menu. Initialize creates the two presenters on the shared view, loads the room and
 * then connects the events. A switch sets nowState and sends the characters in or out; when the
 * room reports that they are done, CharactersArrived opens the menu that belongs to nowState. The
 * same path brings the menu back after the characters have been reloaded.
 */
using Performances;
using QV.Loading;

namespace QV.Practice;

/// <summary>The locker room with its two states: the top menu while the characters are in, and the course menu when they have left.</summary>
public sealed class PracticeScene(PracticeSceneView view) : QVSceneBase
{
    public enum SceneType
    {
        PracticeTop,
        CreateMenu,
    }

    const float TutorialTargetHeight = 2;
    static readonly Dictionary<SceneType, string> LabelTextDic = new()
    {
        [SceneType.PracticeTop] = "ロッカールーム",
        [SceneType.CreateMenu] = "練習内容選択",
    };

    PracticeTopMenuPresenter topPresenter = null!;
    LockerRoom room = null!;
    PracticeTapLockerRoomCharaReaction tapReaction = null!;
    SceneType nowState;
    /// <summary>
    /// Turns true at the first arrival, so that the tutorial script is started there and not at
    /// later ones.
    /// </summary>
    bool hasEntered;

    static PracticeTutorialController Tutorial => PracticeTutorialController.Instance;
    static QVSystemScene SystemScene => QVSystemScene.GetInstance()!;

    protected override async Task Initialize()
    {
        Tutorial.ChackRestart();
        Tutorial.IsResultTutorialPlay = Tutorial.IsTutorial;
        topPresenter = Object.Add(new PracticeTopMenuPresenter(view));
        Object.Add(new PracticeCreateCoursePresenter(view));
        SystemScene.SetBackAction(Back);
        // The menus stay off until CharactersArrived turns them on.
        DisablePracticeMenu();
        // Only the tutorial resets the practice data. If that fails, the scene goes home, unless
        // it is being left already, and stops here without a room or any connected events.
        if (Tutorial.IsTutorial && !await Tutorial.ResetPracticeUserData(Lifetime))
        {
            if (!ProxyBase.IsLeaving)
                Go(SceneConstants.HOME).Forget();
            return;
        }
        await Preload();
        // Connected only after Preload, because the handlers use room and tapReaction, which are
        // set there.
        On(topPresenter.OnStartCreateCource, StartCreateCourse);
        On(topPresenter.OnMenuState, ShowMenuState);
        On(topPresenter.OnReloadCharacter, _ => ReloadCharacters());
        On(Tutorial.OnLeave, FreeRoom);
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
    }

    async Task Preload()
    {
        string[] images = [.. LoadIconImages().Concat(PracticeSceneModel.PreloadSkeletonSkeletonDataList()).Distinct()];
        await Object.Add(new LoadedAssetBundleChecker()).PreloadAsset(SceneAssetManager, images);
        var loader = Object.Add(new PracticeLoadLockerRoom());
        // The loader needs the figures before Setup, and its room is taken only afterwards.
        loader.SetSkeletonData(await PracticeSceneModel.LoadSkeletonSkeletonDataList(Lifetime));
        await loader.Setup(useInit: true);
        room = loader.LockerRoom;
        tapReaction = new(SoundPlayer, room);
        On(room.OnSelectCharacterAsObservable, selected => SelectCharacter(selected.CharaId, selected.ScreenPoint));
        On(room.OnStartPickingState, view.CharaBtnList.HideView);
        On(room.OnCharacterChangedAsObservable, CharactersArrived);
        if (Tutorial.IsTutorial)
            Tutorial.SetupTutorialLockerRoom(room);
        // A tap on somebody who still runs in would come before the guide asks for it.
        room.IsUpdateDragDetect = false;
    }

    static IEnumerable<string> LoadIconImages()
    {
        var tables = DatabaseManager.Instance;
        return
        [
            .. from row in tables.CharacterMasterTable.Rows where row.IsShow > 0 select AssetDataLoad.GetPracticeSdiconImagePath(row.Id),
            .. tables.PracticeMenuMasterTable.Rows.Select(PracticeDefine.GetMenuIconName),
            .. tables.PracticeMenuMasterTable.Rows.Select(PracticeDefine.GetMenuIconBaseName),
            .. tables.SchoolMasterTable.Rows.Select(static school => AssetDataLoad.GetPracticeLogoImagePath(school.Id)),
            .. PracticeJoinDialog.ImagePaths,
            AssetDataLoad.GetTrainingPlacePath("locker"),
        ];
    }

    // ---- the two states

    void EnablePracticeMenu(SceneType type)
    {
        // Only the top menu has an opening animation to start here; the course menu is switched by
        // UpdateDispState.
        if (type == SceneType.PracticeTop)
            view.TopMenu.PlayTopMenuInAnim();
        view.CreateCourse.UpdateDispState(type == SceneType.CreateMenu);
        SystemScene.SetLabel(LabelTextDic[type]);
        view.EnablePracticeMenu();
        if (type == SceneType.CreateMenu)
            Tutorial.NextTutorialStep();
    }

    void DisablePracticeMenu() => view.DisablePracticeMenu(() => view.CreateCourse.UpdateDispState(false));

    /// <summary>
    /// Runs after every change of the characters, whether they came in or left, so it must go by
    /// nowState and not assume that the room is full.
    /// </summary>
    void CharactersArrived()
    {
        EnablePracticeMenu(nowState);
        // Characters can be tapped only in the top state, since in the other one they have left.
        room.IsUpdateDragDetect = nowState == SceneType.PracticeTop;
        if (nowState == SceneType.PracticeTop)
            tapReaction.StartWaitVoice();
        // A script that began at a later arrival would ask for a tap on characters who may have left.
        if (!hasEntered && Tutorial.IsTutorial)
        {
            SetTutorialSelectTarget();
            Tutorial.RumNextTutorialByTutorialState(room);
        }
        hasEntered = true;
    }

    void FreeRoom()
    {
        PracticeTutorialController.SetFree(room, true);
        // Freeing the room must not make characters tappable in the course menu, so the flag is
        // set from the state again.
        room.IsUpdateDragDetect = nowState == SceneType.PracticeTop;
    }

    void SetTutorialSelectTarget()
    {
        // With no characters the button is left as it is. The point is passed as a function, so it
        // can be worked out again when the figure moves.
        if (room.Characters is [var first, ..])
            view.SelectTargetButton.Follow(first.Object, () => room.ScreenPointOf(first, TutorialTargetHeight));
    }

    void StartCreateCourse()
    {
        room.IsUpdateDragDetect = false;
        // Must be set before the characters leave, because CharactersArrived reads it to choose
        // the menu.
        nowState = SceneType.CreateMenu;
        room.LeaveCharacterMotion();
        tapReaction.StopWaitVoice();
        tapReaction.PlayStartVoice();
    }

    /// <summary>
    /// From the top menu this leaves for home. From the course menu it only starts the way back:
    /// the characters run in, and CharactersArrived opens the top menu at the end.
    /// </summary>
    Task Back()
    {
        view.CharaBtnList.HideView();
        if (nowState == SceneType.PracticeTop)
            return Go(SceneConstants.HOME);
        DisablePracticeMenu();
        room.IsUpdateDragDetect = false;
        nowState = SceneType.PracticeTop;
        room.EnterCharacterMotion();
        return Task.CompletedTask;
    }

    /// <summary>
    /// The key can come before Initialize has created the presenter; the comparison with true then
    /// gives false.
    /// </summary>
    protected override bool EnableIngameAndroidBackKey() => topPresenter?.CloseOverlay() == true;

    // ---- the characters

    void ShowMenuState(bool isOpen)
    {
        // The waiting voices are silent as long as a menu is open.
        if (isOpen)
            tapReaction.StopWaitVoice();
        else
            tapReaction.StartWaitVoice();
    }

    async Task ReloadCharacters()
    {
        DisablePracticeMenu();
        room.IsUpdateDragDetect = false;
        // Stays empty when loading throws, so the finally block takes the same way as for a set
        // without figures: the present characters run in again and the menus return. Alive covers
        // a room that has gone in the meantime.
        CharacterSkeletonData[] people = [];
        try
        {
            people = await PracticeSceneModel.LoadSkeletonSkeletonDataList(Lifetime);
        }
        finally
        {
            // The menus come back at the end of a run-in, so there is one even when no figure could be made.
            if (people.Length > 0)
                room.ReloadAllCharacters(people);
            else
                room.Alive()?.EnterCharacterMotion();
        }
    }

    void SelectCharacter(int charaId, Vector2 screenPoint)
    {
        topPresenter.ShowCharaBtnList(charaId, screenPoint);
        tapReaction.PlayReaction(charaId);
        // Starts the wait for the next idle voice afresh after the reaction.
        tapReaction.RestartWaitVoice();
        Tutorial.StartSelectCharaTutorial(room);
    }

    protected override void OnDestroyed()
    {
        // Takes back what Initialize set, so the flag does not outlast the scene.
        Tutorial.IsResultTutorialPlay = false;
        if (Tutorial.IsTutorial)
            PracticeTutorialController.CloseTutorial();
        base.OnDestroyed();
    }
}
