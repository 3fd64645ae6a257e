/*
 * Runs the rhythm game and the cuts behind it side by side, then turns the song's result into the
 * next match state. Stage waits for PlaySong, which starts LoopCuts and HoldWithoutFocus in the
 * background and cancels both once the song is over. The field game links the toggle and the pause
 * to the running song. LoopCuts collects beaten rivals in selectedCardIds, which Stage hands to
 * Match only on the way to the special skill.
 */
using Performances;
using QV.DorAzuv;
using QV.Sound;
using R3;
using static QV.Match.MatchConst;
using static QV.Match.State.MatchCheerDuringStateLoad;

namespace QV.Match.State;

/// <summary>The rhythm game, over cuts in which the cheered player gets further as the gauge fills.</summary>
public sealed class MatchCheerDuringState() : MatchStateBehaviour(MatchState.MatchCheerDuring)
{
    const int NoteSpeed = 9;
    const int LastPhase = 3;
    /// <summary>
    /// Rivals beaten in the success cuts, oldest first.
    /// </summary>
    readonly List<int> selectedCardIds = [];
    /// <summary>
    /// Null except while PlaySong runs, so a pause or toggle at another time does not reach the
    /// song.
    /// </summary>
    DorAzuvManager? game;
    bool isEnableAutoModeEvenOnce;

    BasePlayerData Cheered => Match.CheerCharacter!;

    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        RIVudadAroduvo.Instance!.SetVolumeVoice(0);
        Hud.DisadvantagePerformer.SetIsVisible(false, false);
        Hud.ChangeDorAzuvHeaderDuringMode();
        var played = await PlaySong(token);
        float rate = played.GetRateGaugePercent(true);
        bool isMax = rate >= 1;
        Match.EndCheer(rate);
        if (!Match.IsTutorial)
            Match.CreateCheerApiRequestCommon(
                (int)played.ResultScore,
                played.NotesComboValue,
                isEnableAutoModeEvenOnce,
                isMax,
                played.NotesInfo
            );
        SceneTransitioner.Instance.RemoveSubScene(DORAZUV_CONNECT_SCENE_NAME).Forget();
        Hud.SetDorAzuvHeaderButton(false);
        Match.Cheer.UnloadSong();
        RIVudadAroduvo.Instance.ReSetVolumeSe();
        RIVudadAroduvo.Instance.ReSetVolumeBgm();
        Match.PlayBgm();
        // A tutorial takes the success path whatever the gauge says.
        if (isMax || Match.IsTutorial)
        {
            await Hud.CheerResultPerformer.Run(CheerResultType.Success, Match.SoundPlayer).WaitAsync(token);
            Match.CheerDuringSelectedCardIds = selectedCardIds;
            Match.IsSpacialSkill = true;
            return MatchState.MatchSpecialSkill;
        }
        // Redraw first, then the request. The special skill state does both itself, in the same
        // order, so the path above must not.
        Match.ReLotteryCutData();
        Match.RequestCheerApi();
        await Hud.CheerResultPerformer.Run(CheerResultType.Failed, Match.SoundPlayer).WaitAsync(token);
        Hud.PlayCheerBuffEffect((int)Match.CheerBuff);
        return MatchState.MatchDuring;
    }

    async Task<DorAzuvManager> PlaySong(CancellationToken token)
    {
        // The local keeps the song for the return value after the field is cleared.
        var song = game = App.Current.Scenes.Find<DorAzuvManager>() ?? throw new InvalidOperationException("The rhythm game is not loaded");
        bool isOver = false;
        song.LoadMusicData(Match.SongMusicMaster!);
        song.SetSingPeopleAmount(Match.SongCharacters.Count);
        song.ChangeDorAzuvSpeed(NoteSpeed);
        song.ReInitialize(Match.SoundPlayer, Match);
        song.OnPlayEnd = () => isOver = true;
        // The present setting is applied by hand; the subscription passes on later changes.
        SetAutoMode(Hud.DorAzuvAutoToggle.IsOn);
        using var auto = Hud.DorAzuvAutoToggle.OnToggleValueChange.Subscribe(SetAutoMode);
        // Cancelling this source ends the two background loops and leaves the state's own token
        // alone.
        using var playing = CancellationTokenSource.CreateLinkedTokenSource(token);
        LoopCuts(song.DorAzuvPlayer, playing.Token).Forget();
        HoldWithoutFocus(playing.Token).Forget();
        if (Match.IsTutorial)
        {
            await Wait.Until(() => song.IsInitialized, token);
            await Match.TutorialPause();
            song.Play();
        }
        // The last notes may still end after the song was held. Only what held it lets it go on.
        await Wait.Until(() => isOver && !IsPauseState, token);
        playing.Cancel();
        game = null;
        return song;
    }

    /// <summary>Without the window's focus every note would be missed, so the song is held as in a minimised window.</summary>
    async Task HoldWithoutFocus(CancellationToken token)
    {
        while (true)
        {
            await Wait.While(static () => App.Current.HasFocus, token);
            OnStatePause();
            await Wait.Until(static () => App.Current.HasFocus, token);
            OnStateResume();
        }
    }

    void SetAutoMode(bool isAuto)
    {
        // Once on, it stays on: auto mode switched off again before the end is still reported.
        isEnableAutoModeEvenOnce |= isAuto;
        game?.SetAutoMode(isAuto);
    }

    /// <summary>A phase's cut loops until the gauge passes it. A rise over two phases shows one success.</summary>
    async Task LoopCuts(DorAzuvPlayer gauge, CancellationToken token)
    {
        int type = Tables.TechniqueSpecialMasterTable.FindByCharacterId(Cheered.CharacterId) is [var technique, ..] ? technique.CutType : 0;
        // A field player cannot show a goalkeeper's cut, so type 1 takes its place.
        if (type == MatchSpecialSkillState.KeeperType && !Cheered.IsGoleiro)
            type = 1;
        if (!Keys.Any(key => key.SpecialCutType == type))
            return;
        await WhenCovered(token);
        // The phase the gauge is in, from 1 to 4, tested from the top. 4 means full and has no cut
        // of its own.
        int Reached() =>
            gauge.IsCheerGaugeMax ? LastPhase + 1
            : gauge.IsCheerGaugeOverPhase2 ? 3
            : gauge.IsCheerGaugeOverPhase1 ? 2
            : 1;
        // Ends only through the token. If the gauge jumps from phase 1 to 3 during the first cut,
        // phase becomes 3, the success of cut 1 plays once, and then cut 3 loops. At phase 4, cut
        // 3 goes on looping.
        for (int phase = 1; ; )
        {
            int shown = Math.Min(phase, LastPhase);
            // Phase 1 is shown even if the gauge has already passed it; a later phase that is
            // already passed goes straight to its success.
            if (phase == 1 || Reached() <= phase)
                await PlayCutScene(new(type, shown, IsSuccess: false), token);
            if (Reached() <= phase)
                continue;
            phase = Reached();
            await PlayCutScene(new(type, shown, IsSuccess: true), token);
        }
    }

    /// <summary>Each success beats another rival, as long as there is one.</summary>
    Task PlayCutScene(CheerHighLightType key, CancellationToken token)
    {
        var cast = CastFor(Cheered, key.IsSuccess ? selectedCardIds : null);
        if (key.IsSuccess)
        {
            // The list stays shorter than the rival's line-up. With five starters the fifth
            // success drops the oldest, which leaves four ids and one starter still free for the
            // next cast.
            selectedCardIds.Add(cast.BlockMainChara.CardId);
            if (selectedCardIds.Count == Match.RivalTeam.StartingMembers.Count)
                selectedCardIds.RemoveAt(0);
        }
        MatchDataManager.Instance!.SetPlayCutSceneData(cast);
        return Play(SourceOf(Filed(key.CalcCutMotionType())[0].GetCutSceneInfo()!, cast), token);
    }

    protected override void SetPaused(bool isPaused)
    {
        base.SetPaused(isPaused);
        if (isPaused)
            game?.Pause();
        else
            game?.Resume();
    }

    protected override void CleanUp()
    {
        RIVudadAroduvo.Instance!.ReSetVolume();
        Match.UpdateTutorialLotteryData();
        // MatchDuringState and MatchKickOffState choose their cuts by this value, so they now take
        // the second half's.
        Match.MatchProgress = Progress.SecondHalf;
        Cache.Release(Keys.SelectMany(key => Filed(key.CalcCutMotionType())));
    }
}
