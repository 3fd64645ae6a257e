/*
 * Turns the reported score of a match into what the player gains from it. MatchScore holds the
 * score, and its Checked refuses numbers out of range. Settle leads through the rest: rank
 * experience, a possible promotion, league points, friend points, trust, school points, items,
 * event points and mission counts, and at last the result for the client. The helpers write to the
 * player's rows through the shared visit and return only what later steps or the result need.
 * Settle pays anew at each call, so it must run once for a match.
 */
namespace QV.LocalServer;

/// <summary>The score of a match as the client reports it, since the client plays the matches.</summary>
sealed record MatchScore(int Own, int Theirs, LeagueResumeCheerInfoVO Cheer)
{
    /// <summary>Higher than any score that a match can reach.</summary>
    const int MostGoals = 99;

    /// <summary>
    /// Both ends are included, so 0 and 99 pass while -1 and 100 fail.
    /// </summary>
    public static bool IsPossible(int own, int theirs) => own is >= 0 and <= MostGoals && theirs is >= 0 and <= MostGoals;

    /// <summary>
    /// Build a reported score through this method, because the constructor itself does not test the
    /// range.
    /// </summary>
    public static MatchScore Checked(int own, int theirs, LeagueResumeCheerInfoVO cheer) =>
        IsPossible(own, theirs) ? new(own, theirs, cheer) : throw new Refusal(Code.BadRequest, "得点を確かめてください");

    /// <summary>The result as the tables number it: 0 lost, 1 drawn, 2 won.</summary>
    public int Outcome => Math.Sign(Own - Theirs) + 1;
    public bool IsWon => Own > Theirs;
}

static class MatchGains
{
    /// <summary>
    /// The trust values add up for one card before campaigns and the pass raise them. A starter who
    /// is both captain and cheered on gets 10 + 10 + 10 = 30, and a cheered card on the bench gets
    /// 3 + 10 = 13.
    /// </summary>
    const int TrustForStarter = 10;
    const int TrustForCaptain = 10;
    const int TrustForBench = 3;
    const int TrustForCheer = 10;
    /// <summary>
    /// Counted for each starter of a school, so three starters of one school bring it 12 points
    /// before any raise.
    /// </summary>
    const int SchoolPoints = 4;
    /// <summary>
    /// Given for each running story event that has an item, whatever the outcome. Only the pass
    /// raises this number, not the item campaign.
    /// </summary>
    const int EventItems = 10;

    /// <summary>The reason for an item in a result.</summary>
    internal enum Bonus
    {
        /// <summary>
        /// These numbers go to the client as bonus_type, so they must keep their values.
        /// </summary>
        Normal = 1,
        Win,
        Cheer,
        Event,
    }

    /// <summary>Percentages of the class's rank experience and league points, by outcome.</summary>
    static readonly (int Experience, int Points)[] Outcomes = [(60, 0), (80, 30), (100, 100)];

    /// <summary>The percentage of the league points, by the opponent's grade.</summary>
    static readonly int[] Grades = [50, 75, 100];

    extension(Visit visit)
    {
        // Expects a target_grade from 0 to 2, since it is an index into Grades.
        public MatchResultVO Settle(UDeckVO deck, LeagueTargetVO rival, AssistResponseVO assist, MatchScore score)
        {
            var (experience, points) = Outcomes[score.Outcome];
            // Read before Promote can change the class, so that experience and points follow the
            // class in which the match was played.
            var before = visit.Master.LeagueClassMasterTable.FindById(visit.User.league_class_id);
            visit.GainRankExperience(visit.RaiseWithPass((before?.RankExpBase ?? 0) * experience / 100, CampaignType.RANK_EXP_UP));
            bool isUp = score.IsWon && visit.IsClassUpRival(rival.user_id) && visit.Promote();
            // A won class-up battle gives the promotion instead of points, and its result shows none.
            int prize = isUp ? 0 : before?.MatchTargetLeaguePoint ?? 0;
            // Runs even when the prize is 0, because the win and the season's match still have to
            // be counted. Each division rounds down in turn: a prize of 50 for a draw against
            // grade 1 gives 50 * 30 / 100 = 15, then 15 * 75 / 100 = 11.
            visit.GainLeaguePoints(prize * points / 100 * Grades[rival.target_grade] / 100, score.IsWon);
            // Kept in a variable so that the points given and the points shown in the result are
            // the same.
            int friendPoints = visit.FriendPointsFor(assist);
            visit.Deliver([new(RewardType.Item, ItemIds.FriendPoints, friendPoints)], RouteId.LeagueResult);
            visit.GainTrustAndSchoolPoints(deck, score);
            // Drawn once and then both delivered and shown. A second draw would show other items
            // than the player received.
            var items = visit.DrawItems(score);
            visit.Deliver(items.Select(static item => new Reward(RewardType.Item, item.item_id, item.num)), RouteId.LeagueResult);
            var people = deck.Starters().Select(visit.CharacterOf).ToArray();
            var eventRewards = visit.GainStoryEventPoints(
                visit.StoryEventPoints(EventAction.Match, score.Outcome),
                1,
                people,
                [.. deck.Starters(), .. deck.Bench()]
            );
            visit.CountMatch(people, score);
            if (score.IsWon)
                visit.Announce(ChatAction.LeagueWin);
            // Comes after all gains, so that it sees the new state of the player.
            visit.Unlock();
            return new()
            {
                is_campaign = visit.RunningCampaigns().Exists(static content => content.EffectType == (int)CampaignType.LEAGUE_ITEM_UP),
                reward_items = [.. items],
                is_class_up_status = isUp,
                assist = visit.DescribeAssist(assist, friendPoints),
                event_rewards = [.. eventRewards],
            };
        }

        /// <summary>Adds league points. They never change the class by themselves; they only lead to the class-up battle.</summary>
        void GainLeaguePoints(int gain, bool isWon)
        {
            var user = visit.User;
            user.league_point += gain;
            user.league_win_count += isWon ? 1 : 0;
            // Outside a season only the player's own totals grow. Within one, each match raises
            // challenge_count, even if it brings no points.
            if (visit.CurrentSeason is { } season)
            {
                var row = visit.SeasonRow(season);
                row.challenge_count++;
                row.win_count += isWon ? 1 : 0;
                row.obtain_league_point += gain;
            }
        }

        /// <summary>Moves the player to the next class. Returns false in the highest one.</summary>
        bool Promote()
        {
            var user = visit.User;
            // In the highest class the false result makes Settle pay the usual league points for
            // the win.
            if (visit.Master.NextClass(user.league_class_id) is not { } next)
                return false;
            user.league_class_id = next.Id;
            // Class ids must rise with the classes. The rewards are sent only when the player
            // passes his highest class, so winning back a class he had before brings none.
            if (next.Id > user.league_highest_class_id)
            {
                user.league_highest_class_id = next.Id;
                visit.Send(visit.Master.LeagueRewards(next.ClassUpRewardGroupId), RouteId.LeagueResult);
            }
            // Counts the classes below the highest one reached: with ids 1 to 5 and a highest
            // class of 3, the mission stands at 2.
            visit.Reach(MissionAction.Class, visit.Master.LeagueClassMasterTable.Rows.Count(row => row.Id < user.league_highest_class_id));
            return true;
        }

        // A status other than the three named relations counts as a stranger. Settle uses the
        // result both for the payment and for the display.
        public int FriendPointsFor(AssistResponseVO assist) =>
            (Relation)assist.friend_status switch
            {
                Relation.Follows => visit.Master.LeagueSetting("follow_friend_point", 20),
                Relation.Followed => visit.Master.LeagueSetting("follower_friend_point", 20),
                Relation.Both => visit.Master.LeagueSetting("friend_point", 30),
                _ => visit.Master.LeagueSetting("strange_friend_point", 10),
            };

        /// <summary>Adds trust to the cards, and points to their schools.</summary>
        void GainTrustAndSchoolPoints(UDeckVO deck, MatchScore score)
        {
            int[] starters = deck.Starters();
            var schools = new Dictionary<int, int>();
            // An id of 0 is an empty place in the deck.
            foreach (int id in starters.Concat(deck.Bench()).Where(static id => id != 0))
            {
                // A card that the player does not own gets no trust and brings its school no
                // points.
                if (visit.Rows<UCardVO>().Find(row => row.card_id == id) is not { } card)
                    continue;
                bool isStarter = starters.Contains(id);
                // captain_number counts from 1, so captain 1 is starters[0].
                int trust =
                    (isStarter ? TrustForStarter : TrustForBench)
                    + (id == starters[deck.captain_number - 1] ? TrustForCaptain : 0)
                    + (id == score.Cheer.card_id ? TrustForCheer : 0);
                visit.GainTrust(card, visit.RaiseWithPass(trust, CampaignType.RELIABILITY_UP));
                // Points are summed by school first, so each school is raised, rounded and checked
                // for rewards once for the match and not once for each starter.
                if (isStarter && visit.Master.CharacterMasterTable.FindById(visit.CharacterOf(id)) is { } character)
                    schools[character.SchoolId] = schools.GetValueOrDefault(character.SchoolId) + SchoolPoints;
            }
            foreach (var (school, points) in schools)
                visit.GainSchoolPoints(school, visit.RaiseWithPass(points, CampaignType.STORY_POINT_UP));
        }

        // Draws the items in the order in which the result lists them: normal, win, cheer, event.
        // The numbers returned already include campaigns and the pass.
        List<MatchResultItemVO> DrawItems(MatchScore score)
        {
            var items = new List<MatchResultItemVO>();
            // The same groups serve the normal draw and the win draw, so the list is made once.
            var board = visit
                .Master.LeagueResultCharacterBoardItemRewardMasterTable.Rows.Where(row => row.BattleResultType == score.Outcome)
                .Select(static row => row.LotteryGroupId)
                .ToList();
            var support = visit
                .Master.LeagueResultSupportItemRewardMasterTable.Rows.Where(row => row.BattleResultType == score.Outcome)
                .Select(static row => row.LotteryGroupId)
                .ToList();
            // Draws one row from each group. A draw that yields null adds nothing.
            void Draw(IEnumerable<int> groups, Bonus bonus)
            {
                foreach (int group in groups)
                    if (
                        Lottery.Draw(
                            visit.Master.LeagueResultItemLotteryMasterTable.FindByGroupId(group).ToList(),
                            static row => row.LotteryWeight,
                            visit.Random
                        ) is
                        { } drawn
                    )
                        Add(drawn.RewardId, visit.RaiseItems(drawn.RewardNum, CampaignType.LEAGUE_ITEM_UP), bonus);
            }
            void Add(int item, int number, Bonus bonus)
            {
                // The pass is applied here for all items, while the campaign is applied in Draw.
                // Applying the pass in Draw as well would count it twice.
                number = visit.RaiseByPass(number);
                // An event's item has one label, however it was won, so it is listed once with its sum.
                if (visit.Master.ItemMasterTable.FindById(item) is { EventId: > 0 })
                    bonus = Bonus.Event;
                // Other items get a line for each draw, even if the item repeats. With a pass rate
                // that adds nothing, 3 drawn pieces of an event's item and the 10 fixed ones
                // become one line of 13.
                if (bonus == Bonus.Event && items.Find(listed => listed.item_id == item) is { } earlier)
                    earlier.num += number;
                else
                    items.Add(
                        new()
                        {
                            item_id = item,
                            num = number,
                            bonus_type = (int)bonus,
                        }
                    );
            }
            Draw(board.Concat(support), Bonus.Normal);
            // A win draws from the board groups a second time, so each of them can yield two
            // items.
            if (score.IsWon)
                Draw(board, Bonus.Win);
            if (visit.HasExtraItems(score.Cheer))
                Draw(support, Bonus.Cheer);
            foreach (var running in visit.Running(EventKind.Story).Where(static running => running.ItemId != 0))
                Add(running.ItemId, EventItems, Bonus.Event);
            return items;
        }

        // Conditions are passed as 0 or 1, since Count ignores 0. A match without own goals
        // therefore leaves the goal missions alone.
        void CountMatch(int[] people, MatchScore score)
        {
            visit.Count(MissionAction.Match);
            visit.Count(MissionAction.Win, score.IsWon ? 1 : 0);
            visit.Count(MissionAction.Goal, score.Own);
            visit.Count(MissionAction.Shutout, score.Theirs == 0 ? 1 : 0);
            visit.Count(MissionAction.Cheer, score.Cheer.is_cheering_max ? 1 : 0);
            // The character is the target here, so these counts reach only the missions for that
            // character.
            foreach (int character in people)
                visit.Count(MissionAction.Play, target: character);
        }

        MatchResultAssistVO DescribeAssist(AssistResponseVO assist, int friendPoints) =>
            new()
            {
                id = assist.id ?? "",
                user_rank = assist.user_rank,
                user_name = assist.user_name,
                message = visit.MessageOf(assist),
                title_trophy_id = assist.title_trophy_id,
                title_label_id = assist.title_label_id,
                last_login_at = assist.last_login_at,
                friend_status = assist.friend_status,
                obtain_friend_point = friendPoints,
                captain_card_info = assist.captain_card_info,
            };

        public string MessageOf(AssistResponseVO assist)
        {
            // Takes the number after the first underscore, or the whole id if there is none:
            // "npc_12" gives 12 and "34" gives 34. A missing or unreadable number becomes 0, and
            // where no row is found the message is empty.
            int id = int.TryParse(assist.id?[(assist.id.IndexOf('_') + 1)..], out int known) ? known : 0;
            return assist.id?.StartsWith("npc", StringComparison.Ordinal) == true
                ? visit.Master.LeagueAssistNpcMasterTable.FindById(id)?.Message ?? ""
                : visit.FindManager(id)?.Message ?? "";
        }
    }
}
