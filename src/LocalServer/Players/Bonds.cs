namespace QV.LocalServer;

/// <summary>How the player and another manager stand to each other.</summary>
sealed class Bond : UserBaseVO
{
    public int other;
    public int follows;
    public int is_followed;

    /// <summary>The player has seen that he is followed.</summary>
    public int is_seen;

    public Relation Relation => (Relation)(follows + 2 * is_followed);
}

static class Bonds
{
    extension(Visit visit)
    {
        public Relation RelationTo(int other) => visit.Look<Bond>().Find(bond => bond.other == other)?.Relation ?? Relation.None;

        /// <summary>Between two players each has his own side of the bond.</summary>
        public void Reflect(Bond bond)
        {
            int me = (int)visit.Player;
            var theirs = visit.RowsOf<Bond>(bond.other).Find(row => row.other == me, () => new() { other = me });
            if (theirs.is_followed != bond.follows)
                theirs.is_seen = 0;
            theirs.follows = bond.is_followed;
            theirs.is_followed = bond.follows;
        }

        public int FollowersOf(UUserVO player) => visit.LookAt<Bond>(player.id).Count(static bond => bond.is_followed == 1);

        public Bond BondWith(int other) => visit.Rows<Bond>().Find(bond => bond.other == other, () => new() { other = other });

        /// <summary>Word gets around: now and then somebody new follows the player. He lends his card, so he is near the player in rank.</summary>
        public void FindFollower()
        {
            var strangers = visit.AllManagers.Where(manager => visit.RelationTo(manager.Id) == Relation.None);
            if (visit.HasRoomForFollower && visit.DrawNear(strangers, static manager => manager.Rank, visit.User.rank, 1) is [var follower])
                visit.BondWith(follower.Id).is_followed = 1;
        }

        public bool HasRoomForFollower => visit.FollowerCount < visit.Master.UserRankMasterTable.FindById(visit.User.rank)?.FollowerLimit;
        public int FollowCount => visit.Look<Bond>().Count(static bond => bond.follows == 1);
        public int FollowerCount => visit.Look<Bond>().Count(static bond => bond.is_followed == 1);
    }
}
