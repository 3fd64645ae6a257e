/*
 * Loads and plays the chosen cut, carries out the interface actions it triggers, and returns to
 * the panel. PlayCutScene collects the choices, preloads the instances, sets the stadium, and only
 * then swaps the panel for the picture. The end normally comes through OnCutSceneComplete, but the
 * finish button and a failed start lead to OnPlayCutEndExec as well. The timeline can hold a cut,
 * and isTimelineHeld then keeps the normal end from closing it. The stadium scene outlives single
 * cuts and is unloaded when another choice replaces it or the viewer is destroyed.
 */
using System.Globalization;
using Performances;
using QV.AssetBundle;
using QV.CutScene;
using QV.Match;
using QV.Match.Lottery;
using QV.Timeline;
using Transition = QV.Timeline.CutSceneTransitionController.TransitionType;

namespace QV.Viewer.CutScene;

// Playback, what a cut tells the interface, and the way back to the panel.
public sealed partial class CutSceneViewer
{
    const int ShotPoints = 100;
    /// <summary>
    /// The cut that was started last. It keeps its value after the end, and OnCutSceneComplete
    /// compares it to notice that a newer cut has begun.
    /// </summary>
    CutSceneData? playCutSceneData;
    Scene? bgScene;
    /// <summary>
    /// The number of the stadium in bgScene, or 0 when there is none. The two fields have to change
    /// together.
    /// </summary>
    int loadedStadium;
    bool isTimelineHeld;

    async Task PlayCutScene()
    {
        bool isUserSide = view.CameraSides.On?.Name == "UserSide";
        bool hasStadium = view.Sources.On?.Name == "AssetBundle";
        // The same members go to the preload and to the cut's data, so the instances made
        // beforehand match those who appear.
        var members = Cast.CreateCutSceneMember();
        Cast.SetScore();
        Cast.SetCooperation();
        view.IsLoading = true;
        try
        {
            int stadium = StadiumNumbers[view.Stadium.Chosen];
            await Generator.InitializePreloadInstances_CosSelect(
                BallIds[view.Ball.Chosen],
                stadium,
                members,
                KeeperCostumes(),
                SceneAssetManager
            );
            // The preload above gets the chosen stadium in either case; 0 here only means that no
            // stadium scene is shown.
            await SetStadium(hasStadium ? stadium : 0);
            playCutSceneData = Cast.CreateCutSceneData(isUserSide, members);
            // The index of the list serves as the position in the table, which works because
            // CutNames lists the highlights in that same order.
            if (CutType == ViewerCutType.Highlight)
                playCutSceneData.CreateCutMotionInfoList(Tables.CHighlightMasterTable.All.ElementAt(CutIndex).TechniqueCutGroupId);
            MatchDataManager.Instance!.SetPlayCutSceneData(playCutSceneData);
            view.Roles.Text = ViewerCast.Roles(playCutSceneData);
            if (CutType == ViewerCutType.Special)
                SoundPlayer.LoadSe(QVConstants.Se.SpecialSkillCueInfo.SKILL_COMMON_CUESHEET).Forget();
            // The panel stays up until everything above has loaded.
            ShowPlay(true);
            // Hold the last frame while a character is still speaking.
            await cutScenePlayer.Play(
                new CutScenePlayer.DirectCutSceneDataSource(CreateCutSceneInfo(), playCutSceneData, Generator),
                new CutScenePlayer.PlayOption(0, 1) { WrapMode = Wrap.Hold },
                () => OnCutSceneComplete().Forget(),
                isAdjustHeightCamera: CutType != ViewerCutType.Special
            );
        }
        catch
        {
            // Brings the panel back when loading or playing fails, then lets the error go on to
            // the caller.
            OnPlayCutEndExec();
            throw;
        }
        finally
        {
            // Not simply false, because the general download may still be running and shares this
            // indicator.
            view.IsLoading = ResourceLoading.IsLoading;
        }
    }

    /// <summary>Whether each member wears the goalkeeper's costume, in the order of the members.</summary>
    IEnumerable<bool> KeeperCostumes() =>
        view
            .MainTeam.Rows.Take(view.MainTeam.MemberCount)
            .Concat(view.OpponentTeam.Rows.Take(view.OpponentTeam.MemberCount))
            .Select(static row => row.Uniform.IsOn);

    /// <summary>Shows a stadium, or none for 0. It stays loaded for the next cut.</summary>
    async Task SetStadium(int number)
    {
        // With stadium 2 loaded, choosing 99 unloads it and loads the other, 0 unloads it and
        // stops, and 2 again skips both steps. The fields are cleared before the wait, so that
        // nothing uses or unloads the old scene a second time meanwhile.
        if (number != loadedStadium && bgScene != null)
        {
            var old = bgScene;
            bgScene = null;
            loadedStadium = 0;
            Generator.StadiumObject = null;
            await App.Current.Scenes.Unload(old);
        }
        if (number == 0)
            return;
        if (bgScene == null)
        {
            bgScene = await SceneAssetManager!.LoadSceneImmediatelyAsync(
                AssetDataLoad.GetMatchStadiumScenePath(number),
                LoadMode.Additive,
                Lifetime
            );
            loadedStadium = number;
        }
        Generator.StadiumObject = bgScene?.RootObjects[0];
        // Needed for a stadium that stayed loaded, since OnPlayCutEndExec switches its object off.
        Generator.StadiumObject?.IsActive = true;
        // Waits for the stadium's painting, then for its movies one by one, so the cut does not
        // start before them. Without a stadium component there is nothing to wait for.
        await (Generator.Stadium?.Painted ?? Task.CompletedTask);
        foreach (var movie in Generator.StadiumObject?.Get<StadiumController>()?.StadiumMovieList ?? [])
            await movie.LoadStadiumMovie();
    }

    /// <summary>
    /// The panel and the touch screen exclude each other: just one of them is active after this
    /// call.
    /// </summary>
    void ShowPlay(bool isPlaying)
    {
        view.UiRoot.IsActive = !isPlaying;
        view.TouchScreen.Object.IsActive = isPlaying;
    }

    // ---- the end

    async Task OnCutSceneComplete()
    {
        // Remembered before the waits, because PlayCutScene replaces the field when another cut
        // starts.
        var played = playCutSceneData;
        cutScenePlayer.Pause();
        if (CutType == ViewerCutType.Hightouch)
            await OnPlayCutEndHighTouch();
        await Wait.While(() => SoundPlayer.IsVoicePlaying, Lifetime);
        // The developer may have ended this cut by hand and begun another one while the line was still spoken.
        if (!isTimelineHeld && played == playCutSceneData)
            OnPlayCutEndExec();
    }

    /// <summary>Shows the panel again after a cut.</summary>
    void OnPlayCutEndExec()
    {
        // This also runs after a start that failed halfway, so each step must cope with a cut that
        // never played. The stadium is only hidden, and may already be gone, hence Alive.
        cutScenePlayer.Stop();
        Generator.StadiumObject.Alive()?.IsActive = false;
        isTimelineHeld = false;
        view.TimelineControllerUi.IsActive = false;
        view.ShootPerformer.Reset();
        ShowPlay(false);
    }

    /// <summary>After a high touch, the first player says a line with the matching face.</summary>
    async Task OnPlayCutEndHighTouch()
    {
        // Entry 0 of the list plays no line, and neither does a user side without members.
        // Otherwise the first member speaks.
        if (CutIndex == 0 || MatchTeamManager.Instance.GetUserMemberList() is not [var speaker, ..])
            return;
        string playType = QVConstants.App.VoiceSerif.playTypeDictionary[QVConstants.App.VoiceSerif.PlayType.HighTouch];
        string cue = CutIndex == 1 ? "Before" : "After";
        CharacterVoiceMaster[] lines =
        [
            .. Tables
                .CharacterVoiceMasterTable.FindByCharacterId(speaker.CharacterId)
                .Where(line => line.PlayType == playType && line.CueName == cue),
        ];
        int chosen = view.RandomVoice.Chosen;
        // Entry 0 picks at random. Higher entries count from 1 and stop at the last line: with
        // three lines, entry 5 gives index 2. With no lines the index is -1, so the result is null
        // and nothing is said.
        var line = chosen < 1 ? lines.RandomElementAt(App.Current.Random) : lines.ElementAtOrDefault(Math.Min(chosen, lines.Length) - 1);
        if (line == null)
            return;
        await SoundPlayer.LoadAsyncVoice(line.FileName);
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(line);
        var head = Generator.GetCharaHeadInstance(speaker);
        cutScenePlayer.Lips.Follow(SoundPlayer, head);
        // A value that is not a number leaves the face as it is.
        if (int.TryParse(line.PlayFacial, CultureInfo.InvariantCulture, out int expression))
            head?.SetCharaHeadExpressionByMasterId(expression);
        await Wait.While(() => SoundPlayer.IsVoicePlaying, Lifetime);
        // The head may have been destroyed while the line was spoken.
        head.Alive()?.ResetExpressionWeight();
    }

    // ---- the timeline, while a cut plays

    /// <summary>A tap on the picture pauses the cut and shows its timeline, on which the position can be dragged.</summary>
    void BindTimeline()
    {
        var director = cutScenePlayer.GetDirector();
        OnTap(view.TouchScreen, () => Hold(true));
        OnTap(view.Resume, () => Hold(!isTimelineHeld));
        OnTap(
            view.Finish,
            () =>
            {
                // Stopping the voice also ends the wait in OnCutSceneComplete, if that is still
                // running.
                SoundPlayer.StopVoice();
                OnPlayCutEndExec();
            }
        );
        On(
            view.Timeline.Changes,
            part =>
            {
                // Holds the cut first, so that playback does not move the position on during the
                // drag.
                Hold(true);
                // The slider gives a share of the length: 0.5 of a 12-second cut sets 6 seconds.
                // Evaluate then shows that moment although the director is paused.
                director.Time = part * director.Timeline.Length;
                director.Evaluate();
            }
        );
    }

    /// <summary>
    /// Shows the timeline in both directions, so it stays visible after resuming. The button's text
    /// names what the next tap does: play while held, stop while running.
    /// </summary>
    void Hold(bool isHeld)
    {
        isTimelineHeld = isHeld;
        view.TimelineControllerUi.IsActive = true;
        view.Resume.Text = isHeld ? "再生" : "停止";
        (isHeld ? cutScenePlayer.Pause : (Action)cutScenePlayer.Resume)();
    }

    public override void Frame()
    {
        base.Frame();
        if (!IsInitialized || !view.TimelineControllerUi.IsActive)
            return;
        var director = cutScenePlayer.GetDirector();
        // Set silently, because a reported change would reach the listener in BindTimeline and
        // hold the cut at each frame. The lower bound of 0.01 avoids a division by zero for an
        // empty timeline.
        view.Timeline.SetSilently((float)(director.Time / Math.Max(director.Timeline.Length, 0.01)));
        view.SliderLabel.Text = $"{director.Time:0.0} / {director.Timeline.Length:0.0}";
    }

    // ---- what a cut tells the interface

    public void OnPlayUiDirector(DirectorType type, string actionArgs)
    {
        // Types without a case here are ignored.
        switch (type)
        {
            case DirectorType.TransitionSituation:
                TransitionSituation(MatchSituation.Dominance);
                break;
            case DirectorType.TransitionWhiteOut:
                cutScenePlayer.TransitionController.Show(Transition.WhiteOut);
                break;
            case DirectorType.ShootStart:
                view.ShootPerformer.Initialize(SoundPlayer);
                view.ShootPerformer.SetDatas(
                    CreateShootCharacterData(isUserSide: true),
                    CreateShootCharacterData(isUserSide: false),
                    playCutSceneData!.IsUserSide,
                    isLinkShoot: false
                );
                view.ShootPerformer.Run();
                break;
            case DirectorType.ShootResult:
                view.ShootPerformer.SetEvaluation(1);
                break;
            case DirectorType.ShootEnd:
                view.ShootPerformer.Complete();
                break;
            case DirectorType.Goal:
                // The cast gives null if the main character is of another type, and the performer
                // is then run with null.
                view.GoalPerformer.Run(playCutSceneData!.ActionMainChara as BasePlayerData, playCutSceneData.IsUserSide).Forget();
                break;
        }
    }

    /// <summary>
    /// For Antagonist, Next(2) yields 0 or 1 and is cast directly, so the result depends on which
    /// two transitions have these values in the enum.
    /// </summary>
    void TransitionSituation(MatchSituation situation) =>
        cutScenePlayer.TransitionController.Show(
            situation switch
            {
                MatchSituation.Dominance => Transition.Advantageous,
                MatchSituation.Inferior => Transition.DisAdvantageous,
                MatchSituation.Antagonist => (Transition)App.Current.Random.Next(2),
                _ => Transition.WhiteOut,
            }
        );

    /// <summary>Empty for a side that does not appear in the cut.</summary>
    List<ShootUIPerformer.CharacterStatus> CreateShootCharacterData(bool isUserSide)
    {
        // The acting side's members are ActionMembers and the other side's BlockMembers. If the
        // opponent acts, IsUserSide is false, so the user's side comes from BlockMembers. Only the
        // first member is shown, with image number IsAwake + 1.
        var data = playCutSceneData!;
        return (isUserSide == data.IsUserSide ? data.ActionMembers : data.BlockMembers).FirstOrDefault() is { } member
            ? [new(AssetDataLoad.GetCardSmallImagePath(member.CardId, member.IsAwake + 1), isUserSide, ShotPoints, -1)]
            : [];
    }

    // ---- downloads

    Task LoadAll() => ResourceLoading.LoadAllMasterAndAssetBundle(() => view.IsLoading = true, () => view.IsLoading = false);

    /// <summary>
    /// The answer decides only whether the cache is cleared; the download runs after either one.
    /// </summary>
    async Task OnClickCacheClear()
    {
        if (await Dialogs.Confirm("キャッシュクリア", "キャッシュをクリアしてビューワを起動しますか？", Lifetime, "はい", "いいえ"))
            await AssetManager.Instance.ClearDownloadedAllData();
        await LoadAll();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Stops a template that is still loading for the panel's rows.
        cancellationTokenSource?.Cancel();
        MatchDataManager.Instance?.ReleaseInstance();
        MatchTeamManager.OnDestroy();
        // The stadium was loaded as an additive scene, so it has to be unloaded separately from
        // this one.
        if (bgScene != null)
            App.Current.Scenes.Unload(bgScene).Forget();
    }
}
