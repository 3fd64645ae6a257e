namespace QV.Proxy;

public sealed class LeagueResumeCheckProxy : ProxyBase<LeagueResumeCheckProxy>
{
    /// <summary>Requests the interrupted match, if there is one, with everything that is needed to resume it.</summary>
    public Task<Answer<LeagueResumeCheckDO>> LeagueResumeCheck(CancellationToken token, CallOptions options = CallOptions.NoLoading) =>
        Post(
            "league/resume/check",
            new LeagueResumeCheckRequestVO(),
            static (LeagueResumeCheckResponseVO vo) => new LeagueResumeCheckDO(vo.action),
            token,
            options
        );
}

/// <summary>An interrupted match of the league or of the two-on-two event.</summary>
public sealed class LeagueResumeCheckDO
{
    internal LeagueResumeCheckDO(LeagueResumeCheckVO vo)
    {
        var league = vo.match_info;
        var doubles = vo.event_doubles_match_info;
        IsEvent = doubles.process_mode != 0;
        EventId = doubles.event_id;
        SkipFlags = (SkipFlags)league.skip_flags;
        if (IsEvent)
        {
            ProcessMode = (ProcessMode)doubles.process_mode;
            MpMode = doubles.mp_mode;
            LotterySeed = doubles.lottery_seed;
            SecondHalfLotterySeed = doubles.second_half_lottery_seed;
            IsStarAppearance = league.isStarAppearance;
            CheerCardId = doubles.cheer_info?.card_id ?? 0;
            EventDoublesDeck = new(doubles.deck ?? new());
            EventDoublesMatchResult = doubles.result_response?.action is { } result ? new(result, doubles.result_response.common) : null;
            Fill(doubles.assist, doubles.target, doubles.cheer_info, doubles.before_user_data, doubles.campaign_group_ids);
            return;
        }
        ProcessMode = (ProcessMode)league.process_mode;
        MpMode = league.mp_mode;
        LotterySeed = league.lottery_seed;
        SecondHalfLotterySeed = league.second_half_lottery_seed;
        CheerCardId = league.cheer_card_id;
        if (league.deck.name == null)
            return;
        UDeckDo = new(league.deck);
        MatchResultDo = league.result_response.action is { assist: not null } settled ? settled : null;
        Fill(league.assist, league.target, league.cheer_info, league.before_user_data, league.campaign_group_ids);
    }

    void Fill(
        AssistResponseVO? assist,
        LeagueTargetVO? target,
        LeagueResumeCheerInfoVO? cheer,
        LeagueResumeBeforeUserDataVO? before,
        int[]? campaigns
    )
    {
        SelectAssistInfoDo = assist;
        SelectBattleTargetDo = target;
        CheerInfo = cheer is { card_id: not 0 } ? cheer : null;
        CampainGroupIds = campaigns;
        if (before == null)
            return;
        // What the server leaves out is as it is now, so that the result does not show it as gained.
        var now = ProxyBase.Data!;
        BeforeUserDataDo = new(
            new()
            {
                u_user = before.u_user,
                u_card = before.u_card ?? [.. now.Card.Values.Select(static row => row.VO)],
                u_story_card = before.u_story_card ?? [.. now.StoryCard.Values.Select(static row => row.VO)],
                u_story_school = before.u_story_school ?? [.. now.StorySchool.Values.Select(static row => row.VO)],
                u_story_event = before.u_story_event ?? [.. now.StoryEvent.Values.Select(static row => row.VO)],
                u_school = [.. now.School.Values.Select(static row => row.VO), .. before.u_school ?? []],
                u_league_season = before.u_league_season,
                u_item = before.u_item,
                u_passchat = before.u_passchat,
                u_mission = before.u_mission,
                u_event_doubles = before.u_event_doubles ?? [.. now.EventDoubles.Values.Select(static row => row.VO)],
            }
        );
    }

    public bool IsEvent { get; }
    public int EventId { get; }

    /// <summary>How far the match had come; none if there is no interrupted match.</summary>
    public ProcessMode ProcessMode { get; }
    public int MpMode { get; }
    public int LotterySeed { get; }
    public int SecondHalfLotterySeed { get; }
    public SkipFlags SkipFlags { get; }
    public bool IsStarAppearance { get; }
    public int CheerCardId { get; }
    public UDeckDO? UDeckDo { get; }
    public UEventDoublesDeckDO? EventDoublesDeck { get; }
    public AssistResponseVO? SelectAssistInfoDo { get; private set; }
    public LeagueTargetVO? SelectBattleTargetDo { get; private set; }

    /// <summary>The result of the cheering, if it has ended.</summary>
    public LeagueResumeCheerInfoVO? CheerInfo { get; private set; }

    /// <summary>The result of the match, if it is already known.</summary>
    public MatchResultVO? MatchResultDo { get; }
    public EventDoublesMatchResultDO? EventDoublesMatchResult { get; }

    /// <summary>The player's data before the match, because the result screens show the difference.</summary>
    public UserGetDO? BeforeUserDataDo { get; private set; }
    public IReadOnlyList<int>? CampainGroupIds { get; private set; }
}
