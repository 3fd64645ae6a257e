using QV.DorAzuv;
using QV.Match.Lottery;
using QV.Match.Skill;
using QV.Match.State;
using QV.Temporary;
using static QV.Match.MatchConst;
using Transition = QV.Timeline.CutSceneTransitionController.TransitionType;

namespace QV.Match;

// The cheer: whom the player cheers, with which song, and what it changes.
public sealed partial class MatchManager : IDorAzuvMatch
{
    /// <summary>The clock shows the minute after the last play before the cheer.</summary>
    const int CheerMinute = 1;
    LotteryResultData? supportStartLatestResultData;
    CheerData? cheerApiRequest;

    /// <summary>The special skill's goal is counted on this play.</summary>
    public LotteryResultData GetBeforeCheerLastLotteryResultData() =>
        supportStartLatestResultData ??= IsTutorial
            ? LotteryManager.GetHalfResultData(Progress.FirstHalf).GetLastData()!
            : Resources.Simulation.Plays[CutSceneDataManager.PrevCheerHighlightCutNum - 1];

    // ---- the selection

    public void ShowCheerSelect()
    {
        if (CheerMode != CheerModeState.Idle)
            return;
        var play = GetBeforeCheerLastLotteryResultData();
        var panel = view.CheerSelect;
        var skills = Resources
            .CardSkillManager.GetLotterySkillList(SkillConditionCategory.CheerSelect)
            .ToLookup(static skill => skill.BasePlayerData);
        MatchUi.SetDorAzuvHeaderButton(true);
        panel.Initialize(
            IsTutorial,
            CurrentTimeScale != NormalSpeed,
            UserTeam.StartingMembers,
            UserTeam.StartingMembers.ToDictionary(
                static member => member,
                member => skills[member].Select(static skill => new SkillActivation(skill)).ToList()
            ),
            SoundPlayer,
            select: OnClickSelectButton,
            skip: () => OnSkipButtonCheerSelect().Forget(),
            menu: OnMenuOpen,
            speedChange: OnSpeedChange,
            timeOver: () => Run(OnTimeOverCheerSelect)
        );
        play.TimeLimitOfsset = CheerMinute;
        panel.InitializeScore(
            play.UserGoalCount,
            play.RivalGoalCount,
            HALF_CUT_TIME_MAX - play.TimeLimit,
            play.Progress == Progress.FirstHalf
        );
        if (IsDoubles)
            panel.Initialize_2on2();
        UpdateMatchUI();
        CheerMode = CheerModeState.Select;
        panel.ShowCheerSelect().Forget();
    }

    void OnClickSelectButton(int index)
    {
        if (CheerMode != CheerModeState.Select)
            return;
        if (IsTutorial)
            QVSystemScene.GetInstance()!.NextTutorial();
        var member = UserTeam.StartingMembers[index];
        var dice = App.Current.Random;
        SongMusicMaster = IsTutorial
            ? Resources.Context.Tables.MusicMasterTable.FindById(CheerDraws.TutorialSong)
            : CheerDraws.LotterySongMusic(CheerDraws.SongsFor(member.CharacterId), dice);
        if (SongMusicMaster == null)
        {
            App.Current.Log.Warn("There is no song to cheer with");
            LeaveWithoutCheer(MatchState.MatchKickOff);
            return;
        }
        CutScenePlayer.CheerMember = member;
        CheerCharacter = member;
        BeginCheerRate = view.CheerSelect.BeginCheerRate;
        TemporaryVariable.Match.SongCharacters = SongCharacters =
            IsTutorial || IsCharacterSong ? [member.CharacterId] : CheerDraws.LotterySongCharacters(member, UserTeam.StartingMembers, dice);
        CloseCheerSelect(CheerModeState.Cheer);
        Run(DorAzuvSoundLoadRoutine);
        SoundPlayer.LoadVoice($"{SPECIAL_SKILL_VOICE_PREFIX}{member.CharacterId:D4}");
        ChangeState(MatchState.MatchCheerDuring);
    }

    void CloseCheerSelect(CheerModeState mode)
    {
        CheerMode = mode;
        CutScenePlayer.TransitionController.Show(Transition.Equilibrium_A);
        view.CheerSelect.HideCheerSelect();
    }

    async Task OnSkipButtonCheerSelect()
    {
        if (CheerMode != CheerModeState.Select || !await view.Skip.Confirm(Lifetime) || CheerMode != CheerModeState.Select)
            return;
        SkipFlags |= SkipFlags.Cheer;
        LeaveWithoutCheer(MatchState.MatchDuring);
    }

    async Task OnTimeOverCheerSelect(CancellationToken token)
    {
        await Wait.While(() => isMenuOpen || IsPaused, token);
        if (CheerMode != CheerModeState.Select)
            return;
        if (view.Skip.IsShow)
            view.Skip.Hide();
        LeaveWithoutCheer(MatchState.MatchKickOff);
    }

    /// <summary>The match goes on as it was drawn at first.</summary>
    void LeaveWithoutCheer(MatchState next)
    {
        CloseCheerSelect(CheerModeState.Idle);
        MatchProgress = Progress.SecondHalf;
        IsHalfStartKickOff = true;
        MatchUi.SetDorAzuvHeaderButton(false);
        RequestCheerApi();
        ChangeState(next);
    }

    // ---- the song

    /// <summary>The first rendering of a song takes seconds, so it is done while the plays before the cheer are watched.</summary>
    async Task RenderSongs(CancellationToken token)
    {
        foreach (string sheet in CheerDraws.SheetsFor([.. UserTeam.StartingMembers.Select(static member => member.CharacterId)]))
            if (CheerMode is CheerModeState.Idle or CheerModeState.Select && IsFirstHalf)
                await DorAzuvSoundLoader.RenderDorAzuvBgm(sheet, token).WaitAsync(token);
    }

    /// <summary>A sheet that fails to load is not waited for: the song goes on without it.</summary>
    async Task DorAzuvSoundLoadRoutine(CancellationToken token)
    {
        await Task.WhenAll(CheerDraws.SheetsOf(SongMusicMaster!, SongCharacters).Select(DorAzuvSoundLoader.LoadDorAzuvBgm))
            .WaitAsync(token);
        IsDorAzuvSoundLoaded = true;
    }

    public void UnloadSong()
    {
        foreach (string sheet in CheerDraws.SheetsOf(SongMusicMaster!, SongCharacters))
            DorAzuvSoundLoader.UnLoadDorAzuvBgm(sheet);
    }

    public float GetCheerUpValue() => (ProxyBase.Data!.CharacterOf(CheerCharacter?.CharacterId ?? 0)?.CheerUp ?? 0) / 100f;

    public float GetCheerInitGaugeUpValue() => BeginCheerRate;

    public void PlayCheerBuffEffect(int level) => MatchUi.PlayCheerBuffEffect(level);

    // ---- what it changes

    /// <param name="cheerRate">1 is a full gauge.</param>
    public void EndCheer(float cheerRate)
    {
        int threshold = Resources.Context.Tables.LeagueSetting(QVConstants.MatchResult.CHEER_RESULT_HIGHTOUCH_THRESHOLD, -1);
        CheerMode = CheerModeState.Finish;
        CheerBuff = CheerDraws.BuffOf(cheerRate);
        CheerResultRate = cheerRate;
        IsRushInHighTouch = threshold >= 0 && cheerRate >= threshold / 100f;
    }

    public void CreateCheerApiRequestCommon(int score, int combo, bool isAuto, bool isGaugeMax, int[] notesInfo) =>
        cheerApiRequest ??= new()
        {
            card_id = CheerCharacter!.CardId,
            music_id = SongMusicMaster!.Id,
            music_score = score,
            combo = combo,
            is_auto = isAuto,
            is_cheering_max = isGaugeMax,
            notes_info = notesInfo,
        };

    /// <summary>Draws the rest of the match anew from the cheer that was played. The tutorial's is scripted; it only lists the skills.</summary>
    public void ReLotteryCutData()
    {
        if (IsTutorial)
            Resources.Context.Cheer = new(true, CheerCharacter!.CharacterId, CheerResultRate);
        else if (cheerApiRequest is { } cheer)
            Redraw(
                CheerState.Reported(Resources.Context.Tables, cheer.card_id, cheer.music_id, cheer.music_score, cheer.is_cheering_max),
                cheer.is_cheering_max
            );
    }

    /// <summary>The same for a match that was broken off after its cheer.</summary>
    public void ReLotteryResumedCutData()
    {
        if (Resume is not { CheerInfo: { } cheer, ProcessMode: not ProcessMode.Started } || CheerMode == CheerModeState.Finish)
            return;
        CheerMode = CheerModeState.Finish;
        Redraw(CheerState.Resumed(Resources.Context.Tables, cheer), cheer.is_cheering_max);
    }

    void Redraw(CheerState cheer, bool isActivateSpecialSkill) =>
        CutSceneDataManager.CreateAfterCutSceneData(Resources.Simulation.Redraw(cheer, isActivateSpecialSkill));

    /// <summary>After a cheer that was played, a state's later highlights are no longer those that it has loaded.</summary>
    public Task LoadRedrawnHighlights(MatchState state) =>
        CheerMode == CheerModeState.Finish && !IsTutorial && Resources.MatchStateLoadDoc[state] is HighlightStateLoad loader
            ? loader.LoadReLotteryCutScene()
            : Task.CompletedTask;

    public void UpdateTutorialLotteryData()
    {
        if (!IsTutorial)
            return;
        LotteryManager.UpdateTutorialResultData();
        CutSceneDataManager.CreateCutSceneData(LotteryManager.LotteryMatchData);
    }

    // ---- what the server hears

    public void RequestPrevCheerApi()
    {
        if (!IsTutorial && Resume?.ProcessMode is null or ProcessMode.Started)
            MatchRequestManager.Instance.CheerStartRequest(SkipFlags).Forget();
    }

    public void RequestCheerApi()
    {
        if (IsTutorial)
            return;
        var last = LotteryManager.LastLotteryResultData!;
        if (cheerApiRequest != null)
        {
            cheerApiRequest.user_score = last.UserGoalCount;
            cheerApiRequest.target_score = last.RivalGoalCount;
        }
        MatchRequestManager.Instance.CheerEndRequest(cheerApiRequest, SkipFlags).Forget();
    }
}
