using QV.League;

namespace QV.MatchTop;

/// <summary>What the league's top shows. Until <see cref="Load"/> succeeds, as in the tutorial, it holds only the player's class and points.</summary>
public sealed class MatchTopModel(IMasterTables tables, UserGetDO player, DateTime now)
{
    const int MissionLetters = 37;
    const int LastOrdinaryMissionType = 4;

    static readonly CampaignType[] MatchEffects =
    [
        CampaignType.STORY_POINT_UP,
        CampaignType.RELIABILITY_UP,
        CampaignType.LEAGUE_ITEM_UP,
        CampaignType.RANK_EXP_UP,
    ];

    public LeagueStanding Standing { get; } = LeagueStanding.Of(tables, player.UserData!.LeagueClassId, player.UserData.LeaguePoint);
    public string LeagueStartPeriod { get; private set; } = now.ToParseFormatString();
    public string LeagueEndPeriod { get; private set; } = now.ToParseFormatString();

    /// <summary>The two-on-two event that can be played now.</summary>
    public EventMaster? Event { get; private set; }
    public int EventId => Event?.Id ?? 0;
    public IReadOnlyList<CampaignContentsMaster> Campaigns { get; private set; } = [];

    public TimeSpan TimeLeft => Period.Read(LeagueEndPeriod) is { } end && end > now ? end - now : TimeSpan.Zero;

    /// <summary>Reads the season that the server has named. Without its rows nothing changes.</summary>
    public void Load(int seasonId)
    {
        if (
            !player.LeagueSeason.Values.Any(row => row.LeagueSeasonId == seasonId)
            || tables.LeagueSeasonMasterTable.FindById(seasonId) is not { } season
        )
            return;
        LeagueStartPeriod = season.SeasonStartAt;
        LeagueEndPeriod = season.SeasonEndAt;
        Event = Running(EventKind.Doubles);
        Campaigns = GetCampaignList();
    }

    public EventMaster? Running(EventKind kind) =>
        tables
            .EventMasterTable.Rows.Where(row => (EventKind)row.EventType == kind && Period.Holds(row.StartAt, row.EndAt, now))
            .MinBy(static row => row.Id);

    /// <summary>The first line of each running campaign that does something for matches.</summary>
    CampaignContentsMaster[] GetCampaignList()
    {
        var groups = tables.CampaignContentsMasterTable.Rows.ToLookup(static row => row.GroupId);
        return
        [
            .. from campaign in tables.CampaignMasterTable.Rows
            where Period.Holds(campaign.StartAt, campaign.EndAt, now)
            let contents = groups[campaign.ContentsGroupId]
            where contents.Any(static row => MatchEffects.Contains((CampaignType)row.EffectType))
            let first = contents.MinBy(static row => row.Id)
            orderby first.Order
            select first,
        ];
    }

    /// <summary>The first open mission about matches that the player can see and has not achieved yet; those of events come first.</summary>
    public MissionMaster? FindMission()
    {
        var chains = tables
            .MissionMasterTable.Rows.GroupBy(MissionRules.ChainOf)
            .OrderBy(static chain => chain.Key.MissionType <= LastOrdinaryMissionType)
            .ThenBy(static chain => chain.Key.MissionType)
            .ToLookup(static chain => chain.Key.MissionActionId);
        var progress = player
            .Mission.Values.Where(row => !MissionRules.IsOutdated(row.VO, now))
            .ToLookup(static row => MissionRules.ChainOf(row.VO));
        return (
            from action in tables.CMissionMatchTopMasterTable.Rows.OrderBy(static row => row.ActionId)
            from chain in chains[action.ActionId]
            let mission = progress[chain.Key].FirstOrDefault()
            from step in chain
            where
                step.MissionRank == (mission?.MissionRank ?? 0) + 1
                && (mission?.MissionCount ?? 0) < step.AchieveCount
                && tables.IsMissionOpen(step, now)
                && tables.IsMissionShown(step, player.MissionSheet.Values.Select(static sheet => sheet.VO))
            select step
        ).FirstOrDefault();
    }

    /// <summary>The mission with its rewards in one line; empty without one.</summary>
    public string MissionText()
    {
        if (FindMission() is not { } mission)
            return "";
        var rewards = mission
            .GetMissionRewardMasterList()
            .Select(static reward => QVConstants.Images.Reward.GetRewardName(reward.RewardId, (RewardType)reward.RewardType));
        return $"{mission.Name}{Text("MATCH_TOP_MISSION_REWARD")}{string.Join("、", rewards)}".Ellipsis(MissionLetters);
    }

    public UDeckDO? MainDeck => player.Deck.Values.FirstOrDefault(deck => deck.Number == player.UserData!.MainDeckNumber);
}
