/*
 * Raises the player's lasting values: rank, school points, trust, pair levels and event points.
 * The methods share one pattern: note the old value, add the gain, then send rewards or messages
 * only for the thresholds between old and new. Most also report the new value to the missions
 * through Reach. All work on the rows of the visit, and missing rows for schools, pairs and events
 * are created on first use.
 */
using System.Globalization;

namespace QV.LocalServer;

/// <summary>Everything that grows by playing, and the rewards for it.</summary>
static class Progress
{
    /// <summary>
    /// Added for each of the event's characters who takes part, so two of them give 20 percent more
    /// points.
    /// </summary>
    const float FriendBonus = 0.1f;
    /// <summary>
    /// With 99,990 points a gain of 20 ends at 99,999, while a character who has 100,500 stays
    /// there.
    /// </summary>
    const int MostPracticePoints = 99_999;

    /// <summary>Adds points up to the limit. A character who already has more keeps them.</summary>
    public static void GainPracticePoints(this UCharacterVO character, int gain) =>
        character.practice_pt = Math.Max(character.practice_pt, Math.Min(character.practice_pt + gain, MostPracticePoints));

    extension(Visit visit)
    {
        public void GainRankExperience(int gain)
        {
            var user = visit.User;
            int before = user.rank;
            user.rank_exp += gain;
            var rank = visit.Master.UserRank(user.rank_exp);
            // Goes up one rank at a time, so that the rewards of skipped ranks are sent too: from
            // 5 to 7 the player gets those of 6 and 7. The rank never falls here, even if the
            // table gives a lower one.
            while (rank != null && user.rank < rank.Id)
            {
                user.rank++;
                if (visit.Master.UserRankMasterTable.FindById(user.rank) is { } reached)
                    visit.Send(visit.Master.RankRewards(reached.RewardGroupId), RouteId.ManagerRankUp, user.rank.ToText());
            }
            visit.Reach(MissionAction.Rank, user.rank);
            // Done once after all steps, for each character the player has, however many ranks
            // were gained.
            if (user.rank > before)
                foreach (var row in visit.Rows<UCharacterVO>())
                    visit.UnlockVoices(row.character_id, static line => line.PlayType == "Rankup");
        }

        /// <summary>Unlocks lines in a character's voice list.</summary>
        void UnlockVoices(int character, Func<CharacterVoiceMaster, bool> isEarned)
        {
            foreach (var line in visit.Master.CharacterVoiceMasterTable.FindByCharacterId(character).Where(isEarned))
                visit.Give(new(RewardType.CharacterVoice, line.Id, 1), RouteId.Silent);
        }

        public void GainSchoolPoints(int school, int gain)
        {
            // An unknown school or a gain of 0 or less leaves no row behind.
            if (gain <= 0 || visit.Master.SchoolMasterTable.FindById(school) is not { } master)
                return;
            var schools = visit.Rows<USchoolVO>();
            var row = schools.Find(row => row.school_id == school, () => new() { school_id = school });
            int before = row.story_point;
            // The limit never takes points away. With a limit of 1,000, 990 + 20 becomes 1,000,
            // but a school that already has 1,200 keeps them.
            row.story_point = Math.Min(before + gain, Math.Max(master.StoryPointMax, before));
            // A reward exactly at the new total is included and one at the old total is not, so
            // the next gain does not send it again.
            foreach (var reward in visit.Master.StorySchoolPointRewardMasterTable.Rows)
                if (reward.SchoolId == school && before < reward.Point && reward.Point <= row.story_point)
                    visit.Send(
                        [new((RewardType)reward.RewardType, reward.RewardId, reward.RewardNum)],
                        RouteId.StoryPoint,
                        reward.Point.ToText()
                    );
            // The weakest school decides. The row found or created above ensures that there is at
            // least one value to compare.
            visit.Reach(MissionAction.Schools, schools.Min(static row => row.story_point));
        }

        public void GainTrust(UCardVO card, int gain)
        {
            // The test for a maximum above 0 also protects the divisions below.
            if (visit.Master.CardMasterTable.FindById(card.card_id) is not { ReliabilityMax: > 0 } master)
                return;
            // Percentages round down. With a maximum of 400, going from 90 to 110 means 22 to 27
            // percent, which crosses the first threshold.
            int before = 100 * card.card_reliability / master.ReliabilityMax;
            card.card_reliability = Math.Min(card.card_reliability + gain, master.ReliabilityMax);
            int percent = 100 * card.card_reliability / master.ReliabilityMax;
            // Reported twice: without a target for missions on any card, and with the character
            // for missions on him. Since Reach only raises, the player's best card counts.
            visit.Reach(MissionAction.Trust, percent);
            visit.Reach(MissionAction.Trust, percent, master.CharacterId);
            // Comparing old and new sends the message only at the crossing. One large gain can
            // cross both thresholds and announce both.
            if (before < 25 && percent >= 25)
                visit.Announce(ChatAction.QuarterTrust, card.card_id);
            if (before < 75 && percent >= 75)
                visit.Announce(ChatAction.ThreeQuarterTrust, card.card_id);
        }

        public void GainPairExperience(CharacterCombinationMaster pair, int gain)
        {
            var row = visit
                .Rows<UCharacterCombinationVO>()
                .Find(row => row.combination_id == pair.Id, () => new() { combination_id = pair.Id });
            // Must come before the level, which is derived from the new total.
            row.combination_exp += gain;
            int before = row.combination_lv;
            row.combination_lv = Math.Max(before, visit.Master.PairLevel(pair, row.combination_exp));
            visit.Reach(MissionAction.Pair, row.combination_lv);
            // A new row starts at level 0, and reaching level 1 is not announced. From 1 to 2 is,
            // and a jump over several levels is announced once.
            if (row.combination_lv > Math.Max(before, 1))
                visit.Announce(ChatAction.PairLevel, pair.Id);
            // Both characters of the pair have their own lines. The filter takes all lines up to
            // the current level, not just those of a new one.
            foreach (int character in (int[])[pair.CharacterId_1, pair.CharacterId_2])
                visit.UnlockVoices(
                    character,
                    line =>
                        line.GeneralParam_1 == "combination"
                        && line.GeneralParam_2 == pair.Id.ToText()
                        && int.Parse(line.GeneralParam_3, CultureInfo.InvariantCulture) <= row.combination_lv
                );
        }

        /// <summary>The points for an action in the running story event.</summary>
        public int StoryEventPoints(EventAction action, int entry) =>
            visit.Running(EventKind.Story).Select(running => visit.Master.ActionPoints(running.Id, action, entry)).FirstOrDefault();

        /// <summary>Gives points for the running story events. There are more when characters of the event take part.</summary>
        /// <param name="cards">The team of a match. Some cards have an event skill that raises its points.</param>
        public List<EventReward> GainStoryEventPoints(int points, int count, int[] characters, params int[] cards)
        {
            visit.StartEvents();
            var gains = new List<EventReward>();
            foreach (var running in visit.Running(EventKind.Story))
            {
                // Two event characters and card bonuses of 15 in total give 1 + 0.2 + 0.15 = 1.35,
                // so 100 points become 135.
                float factor =
                    1
                    + FriendBonus * IdList.Read(running.ViewCharacterIds).Count(characters.Contains)
                    + cards.Sum(card => DoublesCalls.PointBonus(visit, running.Id, card)) / 100f;
                // A half is rounded to the even neighbour, so 2.5 becomes 2. The count is only
                // shown in the result and does not multiply the gain.
                int gain = (int)MathF.Round(points * factor);
                var row = visit.EventRow(running.Id);
                row.total_event_pt += gain;
                // The total already includes the gain, so it is subtracted again to get the old
                // one.
                visit.SendEventRewards(running.Id, row.total_event_pt - gain, row.total_event_pt);
                gains.Add(
                    new()
                    {
                        name = running.Title,
                        num = gain,
                        base_num = points,
                        count = count,
                        magnification = [factor],
                    }
                );
            }
            return gains;
        }

        // The first access creates the event's row, with its prologue marked to be shown.
        public UEventVO EventRow(int id) =>
            visit.Rows<UEventVO>().Find(row => row.event_id == id, () => new() { event_id = id, is_show_prologue = 1 });

        // Takes the totals before and after a gain, so that only the steps passed by this gain are
        // paid.
        public void SendEventRewards(int id, int before, int after)
        {
            foreach (var step in visit.Master.PassedPointRewards(id, before, after))
                visit.Send(visit.Master.EventRewards(step.RewardGroupId), RouteId.EventDoublesPointReward, step.EventPoint.ToText());
        }

        /// <summary>The running events of a kind.</summary>
        public IEnumerable<EventMaster> Running(EventKind kind) =>
            visit.Master.EventMasterTable.Rows.Where(row => row.EventType == (int)kind && Period.Holds(row.StartAt, row.EndAt, visit.Now));
    }
}
