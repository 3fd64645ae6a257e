/*
 * Carries event voting over the wire in two exchanges: one reads the player's points and the vote
 * targets, the other spends items on a single target and returns the new points. Each answer holds
 * its data in action.
 */
namespace QV.Proxy;

public sealed class EventVoteTopRequestVO : RequestBaseVO;

public sealed class EventVoteTopResponseVO : ResponseBaseVO
{
    /// <summary>
    /// The null! only quiets the compiler; action stays null until it is assigned.
    /// </summary>
    [Always]
    public EventVoteTopDataVO action = null!;
}

public sealed partial class EventVoteTopDataVO
{
    /// <summary>The player's points.</summary>
    public int total_vote_point;

    /// <summary>Send [] when there are none.</summary>
    public VoteTarget[]? vote_targets;
}

public sealed partial class EventVoteTopDataVO
{
    public sealed class VoteTarget
    {
        /// <summary>Vote target.</summary>
        public int target_id;

        /// <summary>Percent.</summary>
        public float achievement_rate;
    }
}

public sealed partial class EventVoteExecRequestVO : RequestBaseVO
{
    /// <summary>Vote target.</summary>
    public int target_id;

    /// <summary>Vote items spent.</summary>
    public ConsumeItem[] items = [];
}

public sealed partial class EventVoteExecRequestVO
{
    public sealed class ConsumeItem
    {
        /// <summary>Vote item.</summary>
        public int item_id;

        /// <summary>
        /// How many of item_id are spent.
        /// </summary>
        public int num;
    }
}

public sealed class EventVoteExecResponseVO : ResponseBaseVO
{
    [Always]
    public EventVoteExecDataVO action = null!;
}

/// <summary>
/// total_vote_point already includes add_point: 120 points before and 30 added give 150 and 30.
/// </summary>
public sealed class EventVoteExecDataVO
{
    /// <summary>After this vote.</summary>
    public int total_vote_point;

    /// <summary>Points of this vote.</summary>
    public int add_point;
}
