/*
 * Runs the votes in which players spend items on a target. Enter shows the progress of each target
 * and hands out what a reached goal brings, while Vote turns items into points and pays the
 * personal rewards. Both take the current vote from Shown and share the Ballot rows, which hold
 * the player's own points. The progress adds these to a computed share for other players, so it is
 * worked out anew at each call and not stored.
 */
namespace QV.LocalServer;

/// <summary>The points that a player gave to a target of a vote.</summary>
sealed class Ballot : UserBaseVO
{
    public int event_id;
    /// <summary>
    /// Matches the TargetId of a target, not the Id of its master row; together with event_id it
    /// identifies the ballot.
    /// </summary>
    public int target_id;
    public int points;
}

/// <summary>Events in which players vote with items.</summary>
static class VoteCalls
{
    /// <summary>The gift that clients show on the way to each target's goal.</summary>
    static readonly Reward GoalGift = new(RewardType.Item, 3000002, 3);

    public static void Register(Rules rules)
    {
        rules.Add("event/vote/top", Enter);
        rules.Add<EventVoteExecRequestVO>("event/vote/exec", Vote);
    }

    /// <summary>The vote that is shown. If two run at the same time, it is the one with the lower id.</summary>
    static EventMaster Shown(Visit visit) =>
        visit.Master.EventMasterTable.Rows.FirstOrDefault(row =>
            (EventKind)row.EventType is EventKind.SchoolVote or EventKind.CharacterVote && Period.Holds(row.StartAt, row.CloseAt, visit.Now)
        ) ?? throw new Refusal(Code.FeatureClosed, "応援の受付は終わりました");

    /// <summary>
    /// Adds up the points for all targets of the vote, since personal rewards depend on the total
    /// and not on a single target.
    /// </summary>
    static int Own(Visit visit, EventMaster vote) =>
        visit.Rows<Ballot>().Where(ballot => ballot.event_id == vote.Id).Sum(static ballot => ballot.points);

    static EventVoteTopResponseVO Enter(Visit visit)
    {
        // The month's second vote can begin after the player has left home.
        visit.StartEvents();
        var vote = Shown(visit);
        var rates = visit
            .Master.EventVoteMasterTable.Rows.Where(target => target.EventId == vote.Id)
            .ToDictionary(static target => target, target => Rate(visit, vote, target));
        // A target that has reached its goal opens its story, and brings its gift once.
        foreach (var (target, _) in rates.Where(static rate => rate.Value >= 100 && rate.Key.StoryEventId != 0))
        {
            // Runs at each visit after the goal is reached, but creates the story's row only when
            // it is missing.
            visit
                .Rows<UStoryEventVO>()
                .Find(row => row.story_event_id == target.StoryEventId, () => new() { story_event_id = target.StoryEventId });
            // The start of the vote is part of the key, so the same target in a vote with another
            // start counts separately.
            if (visit.IsBestPaid($"vote{target.Id} {vote.StartAt}", 1))
                visit.Send([GoalGift], RouteId.EventVoteReward);
        }
        return new()
        {
            action = new()
            {
                total_vote_point = Own(visit, vote),
                vote_targets =
                [
                    .. rates.Select(static rate => new EventVoteTopDataVO.VoteTarget
                    {
                        target_id = rate.Key.TargetId,
                        achievement_rate = rate.Value,
                    }),
                ],
            },
        };
    }

    static float Rate(Visit visit, EventMaster vote, EventVoteMaster target)
    {
        long own = visit
            .Rows<Ballot>()
            .Where(ballot => ballot.event_id == vote.Id && ballot.target_id == target.TargetId)
            .Sum(static ballot => (long)ballot.points);
        // A percentage that may exceed 100: with a goal of 2000, 500 points of others and 100 own
        // points give 30. The lower limit of 1 prevents a division by zero.
        return 100f * (Others(visit, vote, target) + own) / Math.Max(1, target.AchievementPoint);
    }

    /// <summary>The points of the other managers, which grow until the end of the vote.</summary>
    static long Others(Visit visit, EventMaster vote, EventVoteMaster target)
    {
        if (Period.Read(vote.StartAt) is not { } start || Period.Read(vote.EndAt) is not { } end)
            return 0;
        // The elapsed part of the vote, from 0 to 1. It stays at 1 between the end and the closing
        // time, when the vote is still shown.
        double past = Math.Clamp((visit.Now - start) / (end - start), 0, 1);
        // The target's id sets a fixed final share, so repeated calls agree and targets differ.
        // For id 3, 111 % 40 is 31, which gives 1.16: the others alone end at 116 percent of the
        // goal. For id 40 the share is 0.85, so the goal needs the player's own points.
        return (long)(target.AchievementPoint * past * (0.85 + target.TargetId * 37 % 40 / 100.0));
    }

    static EventVoteExecResponseVO Vote(Visit visit, EventVoteExecRequestVO request)
    {
        var vote = Shown(visit);
        // Shown finds a vote until it closes, but points are accepted only until its end.
        if (!Period.Holds(vote.StartAt, vote.EndAt, visit.Now))
            throw new Refusal(Code.FeatureClosed, "応援の受付は終わりました");
        if (!visit.Master.EventVoteMasterTable.Rows.Any(target => target.EventId == vote.Id && target.TargetId == request.target_id))
            throw new Refusal(Code.BadRequest, "応援する相手が見つかりません");
        if (request.items.Length == 0)
            throw new Refusal(Code.BadRequest, "アイテムを選んでください");
        long points = 0;
        foreach (var part in request.items)
        {
            var item = visit.Item(part.item_id);
            // Requires a positive number and a voting item that belongs to this very vote; items
            // of another vote are refused.
            if (part.num < 1 || visit.KindOf(item.Id) != ItemKind.Vote || item.EventId != vote.Id)
                throw new Refusal(Code.BadRequest, "応援に使えないアイテムです");
            visit.Pay(item.Id, part.num);
            // Widened before multiplying, so that a large number of items does not overflow an
            // int.
            points += (long)item.EffectValue * part.num;
        }
        // Must be read before the ballot changes, because the rewards below depend on the
        // difference.
        int before = Own(visit, vote);
        visit
            .Rows<Ballot>()
            .Find(
                ballot => ballot.event_id == vote.Id && ballot.target_id == request.target_id,
                () => new() { event_id = vote.Id, target_id = request.target_id }
            )
            .points += (int)points;
        int after = Own(visit, vote);
        // Pays each step that this vote crosses. From 90 to 250 points, the steps at 100 and 200
        // are paid and one at 300 is not. A step that equals the old total was paid earlier, so it
        // is left out.
        foreach (
            var step in visit.Master.EventVotePersonalRewardMasterTable.Rows.Where(step =>
                step.EventId == vote.Id && before < step.Point && step.Point <= after
            )
        )
            visit.Send(visit.Master.EventRewards(step.RewardGroupId), RouteId.EventVoteReward, step.Point.ToText());
        return new()
        {
            action = new() { total_vote_point = after, add_point = (int)points },
        };
    }
}
