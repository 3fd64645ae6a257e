namespace QV.LocalServer;

/// <summary>
/// The match that a player has started and can resume. There is at most one, either of the league or of the two-on-two event.
/// </summary>
sealed class OpenMatch : UserBaseVO
{
    public LeagueResumeMatchInfoVO? league;
    public LeagueResumeEventDoublesMatchInfoVO? doubles;
    public string started_at = "";
}

/// <summary>A finished match, for the history.</summary>
sealed class PlayedMatch : UserBaseVO
{
    public BattleHistoryListVO? league;
    public EventHistoryDataVO? doubles;
}

/// <summary>The opponents and assists that were offered. Only they can be chosen for a match.</summary>
sealed class MatchOffers : UserBaseVO
{
    public LeagueTargetVO[] targets = [];
    public LeagueTargetVO[] doubles_targets = [];
    public AssistResponseVO[] assists = [];

    /// <summary>The player's rank when the assists were chosen.</summary>
    public int assists_rank;

    /// <summary>Those before the last change. The way back can lead to a selection with one of them.</summary>
    public AssistResponseVO[] earlier_assists = [];

    /// <summary>The times of the last refreshes.</summary>
    public string targets_at = "";
    public string assists_at = "";

    /// <summary>The class and the strength for which the league's opponents were chosen.</summary>
    public int targets_class;
    public int targets_power;
    public bool is_class_up;

    /// <summary>The team that the last refresh has brought into a class-up battle.</summary>
    public int class_up_team;

    /// <summary>The strength for which the opponents of the two-on-two event were chosen.</summary>
    public int doubles_power;
}

static class Matches
{
    const int MostRemembered = 100;

    extension(Visit visit)
    {
        public MatchOffers Offers => visit.Rows<MatchOffers>().Find(static _ => true, static () => new());

        public void ForgetMatch() => visit.Rows<OpenMatch>().Remove(static _ => true);

        public void Begin(OpenMatch match)
        {
            visit.ForgetMatch();
            match.started_at = visit.Now.Text();
            visit.Rows<OpenMatch>().Add(match);
        }

        /// <summary>
        /// Stores a finished match, and keeps the latest ones of each kind. Afterwards, opponents and assists can be refreshed at once.
        /// </summary>
        public void Remember(PlayedMatch match)
        {
            var played = visit.Rows<PlayedMatch>();
            played.Add(match);
            bool IsSameKind(PlayedMatch other) => (other.league == null) == (match.league == null);
            if (played.Where(IsSameKind).SkipLast(MostRemembered).LastOrDefault() is { } tooOld)
                played.Remove(row => IsSameKind(row) && row.id <= tooOld.id);
            visit.Offers.targets_at = "";
            visit.Offers.assists_at = "";
            if (match.doubles != null)
                visit.Offers.doubles_targets = [];
        }

        /// <summary>Copies everything that a match can change, so that its result can show the differences, even after a restart.</summary>
        public LeagueResumeBeforeUserDataVO CopyBefore() =>
            WireJson.Read<LeagueResumeBeforeUserDataVO>(
                WireJson.Write(
                    new LeagueResumeBeforeUserDataVO
                    {
                        u_user = [.. visit.Look<UUserVO>()],
                        u_card = [.. visit.Look<UCardVO>()],
                        u_story_card = [.. visit.Look<UStoryCardVO>()],
                        u_story_school = [.. visit.Look<UStorySchoolVO>()],
                        u_story_event = [.. visit.Look<UStoryEventVO>()],
                        u_school = [.. visit.Look<USchoolVO>()],
                        u_league_season = [.. visit.Look<ULeagueSeasonVO>()],
                        u_item = [.. visit.Look<UItemVO>()],
                        u_passchat = [.. visit.Look<UPasschatVO>()],
                        u_mission = [.. visit.Look<UMissionVO>()],
                        u_event_doubles = [.. visit.Look<UEventDoublesVO>()],
                    }
                )
            );

        public LeagueResumeCheerInfoVO KeepCheer(CheerData? cheer) =>
            cheer == null || cheer.card_id == 0
                ? new()
                : new()
                {
                    user_score = cheer.user_score,
                    target_score = cheer.target_score,
                    card_id = cheer.card_id,
                    is_cheering_max = cheer.is_cheering_max,
                    music_id = cheer.music_id,
                    music_score = cheer.music_score,
                    combo = cheer.combo,
                    is_auto = cheer.is_auto,
                    notes = new()
                    {
                        perfect = cheer.notes_info.Count(static note => note == 1),
                        good = cheer.notes_info.Count(static note => note == 2),
                        bad = cheer.notes_info.Count(static note => note == 3),
                        miss = cheer.notes_info.Count(static note => note == 0),
                    },
                };

        /// <summary>Whether the cheer reached the score for extra items. It need not have succeeded.</summary>
        public bool HasExtraItems(LeagueResumeCheerInfoVO cheer) =>
            cheer.is_cheering_max
            || 100 * visit.Master.CalcCheerRateGauge(cheer.music_id, cheer.music_score)
                >= visit.Master.LeagueSetting("cheer_result_hightouch_threshold", 66);
    }
}
