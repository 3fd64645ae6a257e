/*
 * Carries the cheer from the choice of a character to its effect on the rest of the match.
 * CheerMode is the guide: ShowCheerSelect leads from Idle to Select, a chosen member leads to
 * Cheer and EndCheer to Finish, while a skip, a timeout or a missing song leads back to Idle.
 * CreateCheerApiRequestCommon keeps the result, from which ReLotteryCutData redraws the later
 * plays and which RequestCheerApi reports. A resumed match goes to Finish directly, through
 * ReLotteryResumedCutData.
 */
using QV.Match.Lottery;
using QV.Match.Skill;
using QV.Match.Sound;
using QV.Match.State;
using QV.Temporary;
using static QV.Match.MatchConst;
using static QV.Match.MatchManager;
using Transition = QV.Timeline.CutSceneTransitionController.TransitionType;

namespace QV.Match;

/// <summary>The cheer of a match: whom the player cheers, with which song, and what it changes.</summary>
public sealed class MatchCheer(MatchManager match) : Component
{
    /// <summary>The clock shows the minute after the last play before the cheer.</summary>
    const int CheerMinute = 1;
    /// <summary>
    /// Kept from the first request on, so that later callers get the same play, with the clock
    /// offset that ShowCheerSelect sets on it.
    /// </summary>
    LotteryResultData? supportStartLatestResultData;
    /// <summary>
    /// Stays null when no cheer was played; then nothing is redrawn, and the server is sent null in
    /// its place.
    /// </summary>
    CheerData? cheerApiRequest;

    public CheerModeState CheerMode { get; private set; }
    public CheerBuffState CheerBuff { get; private set; }
    public BasePlayerData? CheerCharacter { get; private set; }

    /// <summary>The share of the gauge that is filled at the start.</summary>
    public float BeginCheerRate { get; set; }
    public float CheerResultRate { get; private set; }
    public bool IsRushInHighTouch { get; private set; }
    public MusicMaster? SongMusicMaster { get; private set; }
    public List<int> SongCharacters { get; private set; } = [];
    public bool IsCharacterSong => SongMusicMaster?.MusicType == QVConstants.MatchCheerMusic.CHARACTER_SONG_TYPE;
    public MatchDorAzuvSoundLoader DorAzuvSoundLoader => field ??= new();
    public bool IsDorAzuvSoundLoaded { get; private set; }

    /// <summary>The special skill's goal is counted on this play.</summary>
    public LotteryResultData GetBeforeCheerLastLotteryResultData() =>
        supportStartLatestResultData ??= match.IsTutorial
            ? match.LotteryManager.GetHalfResultData(Progress.FirstHalf).GetLastData()!
            : match.Resources.Simulation.Plays[match.CutSceneDataManager.PrevCheerHighlightCutNum - 1];

    // ---- the selection

    public void ShowCheerSelect()
    {
        if (CheerMode != CheerModeState.Idle)
            return;
        var play = GetBeforeCheerLastLotteryResultData();
        var panel = match.View.CheerSelect;
        // A lookup gives an empty sequence for a member without skills, so each member can be
        // asked for below.
        var skills = match
            .Resources.CardSkillManager.GetLotterySkillList(SkillConditionCategory.CheerSelect)
            .ToLookup(static skill => skill.BasePlayerData);
        match.MatchUi.SetDorAzuvHeaderButton(true);
        panel.Initialize(
            match.IsTutorial,
            match.CurrentTimeScale != NormalSpeed,
            match.UserTeam.StartingMembers,
            match.UserTeam.StartingMembers.ToDictionary(
                static member => member,
                member => skills[member].Select(static skill => new SkillActivation(skill)).ToList()
            ),
            match.SoundPlayer,
            select: OnClickSelectButton,
            skip: () => OnSkipButtonCheerSelect().Forget(),
            menu: match.OnMenuOpen,
            speedChange: match.OnSpeedChange,
            timeOver: () => Run(OnTimeOverCheerSelect)
        );
        play.TimeLimitOfsset = CheerMinute;
        panel.InitializeScore(
            play.UserGoalCount,
            play.RivalGoalCount,
            HALF_CUT_TIME_MAX - play.TimeLimit,
            play.Progress == Progress.FirstHalf
        );
        if (match.IsDoubles)
            panel.Initialize_2on2();
        match.UpdateMatchUI();
        // The panel's select, skip and timeout handlers act only in this mode, and the first to
        // leave it shuts out the others.
        CheerMode = CheerModeState.Select;
        match.ApplyTimeScale();
        panel.ShowCheerSelect().Forget();
    }

    void OnClickSelectButton(int index)
    {
        if (CheerMode != CheerModeState.Select)
            return;
        if (match.IsTutorial)
            QVSystemScene.GetInstance()!.NextTutorial();
        var member = match.UserTeam.StartingMembers[index];
        var dice = App.Current.Random;
        // The tutorial has a fixed song; otherwise the draw may find none. The song must be set
        // before the singers, because IsCharacterSong reads it.
        SongMusicMaster = match.IsTutorial
            ? match.Resources.Context.Tables.MusicMasterTable.FindById(CheerDraws.TutorialSong)
            : CheerDraws.LotterySongMusic(CheerDraws.SongsFor(member.CharacterId), dice);
        if (SongMusicMaster == null)
        {
            App.Current.Log.Warn("There is no song to cheer with");
            LeaveWithoutCheer(MatchState.MatchKickOff);
            return;
        }
        match.CutScenePlayer.CheerMember = member;
        CheerCharacter = member;
        BeginCheerRate = match.View.CheerSelect.BeginCheerRate;
        // The tutorial and a character's own song have one singer; a common song may draw
        // teammates too.
        TemporaryVariable.Match.SongCharacters = SongCharacters =
            match.IsTutorial || IsCharacterSong
                ? [member.CharacterId]
                : CheerDraws.LotterySongCharacters(member, match.UserTeam.StartingMembers, dice);
        CloseCheerSelect(CheerModeState.Cheer);
        // Reads the song and the singers, so both must be set by now.
        Run(DorAzuvSoundLoadRoutine);
        // The sheet's name ends with the id in four digits, such as 0012 for 12.
        match.SoundPlayer.LoadVoice($"{SPECIAL_SKILL_VOICE_PREFIX}{member.CharacterId:D4}");
        match.ChangeState(MatchState.MatchCheerDuring);
    }

    void CloseCheerSelect(CheerModeState mode)
    {
        CheerMode = mode;
        match.CutScenePlayer.TransitionController.Show(Transition.Equilibrium_A);
        match.View.CheerSelect.HideCheerSelect();
    }

    public async Task OnSkipButtonCheerSelect()
    {
        // The mode is tested again after the dialog, since the time may have run out while it was
        // open.
        if (CheerMode != CheerModeState.Select || !await match.View.Skip.Confirm(Lifetime) || CheerMode != CheerModeState.Select)
            return;
        // Set before leaving, because LeaveWithoutCheer sends the flags to the server.
        match.SkipFlags |= SkipFlags.Cheer;
        LeaveWithoutCheer(MatchState.MatchDuring);
    }

    async Task OnTimeOverCheerSelect(CancellationToken token)
    {
        // An open menu or a pause holds the timeout back; the player may have chosen or skipped by
        // the time it goes on, hence the check that follows.
        await Wait.While(() => match.Menu.IsOpen || match.IsPaused, token);
        if (CheerMode != CheerModeState.Select)
            return;
        if (match.View.Skip.IsShow)
            match.View.Skip.Hide();
        LeaveWithoutCheer(MatchState.MatchKickOff);
    }

    /// <summary>The match goes on as it was drawn at first.</summary>
    void LeaveWithoutCheer(MatchState next)
    {
        // Idle and not Finish, as Finish would make LoadRedrawnHighlights load highlights that
        // were never redrawn.
        CloseCheerSelect(CheerModeState.Idle);
        match.MatchProgress = Progress.SecondHalf;
        match.IsHalfStartKickOff = true;
        match.MatchUi.SetDorAzuvHeaderButton(false);
        RequestCheerApi();
        match.ChangeState(next);
    }

    // ---- the song

    /// <summary>The first rendering of a song takes seconds, so it is done while the plays before the cheer are watched.</summary>
    public async Task RenderSongs(CancellationToken token)
    {
        // The conditions are tested before each sheet, so once a member is chosen or the first
        // half is over, no further rendering starts.
        foreach (string sheet in CheerDraws.SheetsFor([.. match.UserTeam.StartingMembers.Select(static member => member.CharacterId)]))
            if (CheerMode is CheerModeState.Idle or CheerModeState.Select && match.IsFirstHalf)
                await DorAzuvSoundLoader.RenderDorAzuvBgm(sheet, token).WaitAsync(token);
    }

    /// <summary>A sheet that fails to load is not waited for: the song goes on without it.</summary>
    async Task DorAzuvSoundLoadRoutine(CancellationToken token)
    {
        await Task.WhenAll(CheerDraws.SheetsOf(SongMusicMaster!, SongCharacters).Select(DorAzuvSoundLoader.LoadDorAzuvBgm))
            .WaitAsync(token);
        // Reached only after the wait for all sheets; a cancelled wait leaves it false.
        IsDorAzuvSoundLoaded = true;
    }

    /// <summary>
    /// Needs a chosen song, and builds the same sheet names as the loading did, so song and singers
    /// must not change in between.
    /// </summary>
    public void UnloadSong()
    {
        foreach (string sheet in CheerDraws.SheetsOf(SongMusicMaster!, SongCharacters))
            DorAzuvSoundLoader.UnLoadDorAzuvBgm(sheet);
    }

    /// <summary>
    /// Turns hundredths into a share: a CheerUp of 25 gives 0.25. Without a cheered character or an
    /// entry for him it is 0.
    /// </summary>
    public float GetCheerUpValue() => (ProxyBase.Data!.CharacterOf(CheerCharacter?.CharacterId ?? 0)?.CheerUp ?? 0) / 100f;

    // ---- what it changes

    /// <param name="cheerRate">1 is a full gauge.</param>
    public void EndCheer(float cheerRate)
    {
        int threshold = match.Resources.Context.Tables.LeagueSetting(QVConstants.MatchResult.CHEER_RESULT_HIGHTOUCH_THRESHOLD, -1);
        CheerMode = CheerModeState.Finish;
        CheerBuff = CheerDraws.BuffOf(cheerRate);
        CheerResultRate = cheerRate;
        // The threshold is in percent: with 80, a rate of 0.8 is enough. A negative one switches
        // the high touch off, where a bare comparison would let every cheer pass.
        IsRushInHighTouch = threshold >= 0 && cheerRate >= threshold / 100f;
    }

    /// <summary>
    /// Only the first call counts; a later one keeps the stored result. Character and song must be
    /// chosen by then, and the goal counts are filled in by RequestCheerApi.
    /// </summary>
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
        // The tutorial only records the cheer. Without a stored result neither branch runs, and
        // the plays stay as they are.
        if (match.IsTutorial)
            match.Resources.Context.Cheer = new(true, CheerCharacter!.CharacterId, CheerResultRate);
        else if (cheerApiRequest is { } cheer)
            Redraw(
                CheerState.Reported(
                    match.Resources.Context.Tables,
                    cheer.card_id,
                    cheer.music_id,
                    cheer.music_score,
                    cheer.is_cheering_max
                ),
                cheer.is_cheering_max
            );
    }

    /// <summary>The same for a match that was broken off after its cheer.</summary>
    public void ReLotteryResumedCutData()
    {
        // Runs only if the resumed match has a stored cheer and had got beyond Started. The test
        // for Finish keeps a second call from redrawing again.
        if (match.Resume is not { CheerInfo: { } cheer, ProcessMode: not ProcessMode.Started } || CheerMode == CheerModeState.Finish)
            return;
        CheerMode = CheerModeState.Finish;
        Redraw(CheerState.Resumed(match.Resources.Context.Tables, cheer), cheer.is_cheering_max);
    }

    /// <summary>
    /// Draws the plays first, then has the cut scene data for the time after the cheer made from
    /// them.
    /// </summary>
    void Redraw(CheerState cheer, bool isActivateSpecialSkill) =>
        match.CutSceneDataManager.CreateAfterCutSceneData(match.Resources.Simulation.Redraw(cheer, isActivateSpecialSkill));

    /// <summary>After a cheer that was played, a state's later highlights are no longer those that it has loaded.</summary>
    public Task LoadRedrawnHighlights(MatchState state) =>
        CheerMode == CheerModeState.Finish && !match.IsTutorial && match.Resources.MatchStateLoadDoc[state] is HighlightStateLoad loader
            ? loader.LoadReLotteryCutScene()
            : Task.CompletedTask;

    public void UpdateTutorialLotteryData()
    {
        if (!match.IsTutorial)
            return;
        // The results come first, since the cut scene data is created from them.
        match.LotteryManager.UpdateTutorialResultData();
        match.CutSceneDataManager.CreateCutSceneData(match.LotteryManager.LotteryMatchData);
    }

    // ---- what the server hears

    public void RequestPrevCheerApi()
    {
        // The pattern covers null and Started alike: a match that was not resumed gives null and
        // so sends the request, while one resumed at a later stage does not.
        if (!match.IsTutorial && match.Resume?.ProcessMode is null or ProcessMode.Started)
            MatchRequestManager.Instance.CheerStartRequest(match.SkipFlags).Forget();
    }

    public void RequestCheerApi()
    {
        if (match.IsTutorial)
            return;
        var last = match.LotteryManager.LastLotteryResultData!;
        if (cheerApiRequest != null)
        {
            // Both counts come from the last result as it stands at this call, so any redraw meant
            // to count has to come before.
            cheerApiRequest.user_score = last.UserGoalCount;
            cheerApiRequest.target_score = last.RivalGoalCount;
        }
        MatchRequestManager.Instance.CheerEndRequest(cheerApiRequest, match.SkipFlags).Forget();
    }
}
