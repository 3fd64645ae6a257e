namespace QV.LocalServer;

/// <summary>Whether the player and another manager follow each other.</summary>
sealed class Bond : UserBaseVO
{
    public int other;
    public int follows;
    public int is_followed;

    /// <summary>1 if the player has seen that he is followed.</summary>
    public int is_seen;

    public Relation Relation => (Relation)(follows + 2 * is_followed);
}

static class Bonds
{
    extension(Visit visit)
    {
        public Relation RelationTo(int other) => visit.Look<Bond>().Find(bond => bond.other == other)?.Relation ?? Relation.None;

        /// <summary>Updates the other player's row, since each of the two has one.</summary>
        public void Reflect(Bond bond)
        {
            int me = (int)visit.Player;
            var theirs = visit.RowsOf<Bond>(bond.other).Find(row => row.other == me, () => new() { other = me });
            if (theirs.is_followed != bond.follows)
                theirs.is_seen = 0;
            theirs.follows = bond.is_followed;
            theirs.is_followed = bond.follows;
        }

        public int FollowersOf(UUserVO player) =>
            visit.LookAt<Bond>(player.id).Count(bond => bond.is_followed == 1 && visit.Exists(bond.other));

        public Bond BondWith(int other) => visit.Rows<Bond>().Find(bond => bond.other == other, () => new() { other = other });

        /// <summary>
        /// Adds a new follower, if the player takes one. He lends his card, so his rank is near the player's. Nobody whom the player has
        /// removed comes back by himself.
        /// </summary>
        public void FindFollower()
        {
            var strangers = visit.AllManagers.Where(manager => visit.Look<Bond>().Find(bond => bond.other == manager.Id) == null);
            if (visit.TakesFollower && visit.DrawNear(strangers, static manager => manager.Rank, visit.User.rank, 1) is [var follower])
                visit.BondWith(follower.Id).is_followed = 1;
        }

        /// <summary>False if there is no room, or if the player's profile says that he takes no followers.</summary>
        public bool TakesFollower => visit.HasRoomForFollower && visit.Look<UProfileSettingVO>()[0].is_show_friend_request == 1;

        public bool HasRoomForFollower => visit.FollowerCount < visit.Master.UserRankMasterTable.FindById(visit.User.rank)?.FollowerLimit;
        public int FollowCount => visit.Look<Bond>().Count(bond => bond.follows == 1 && visit.Exists(bond.other));
        public int FollowerCount => visit.Look<Bond>().Count(bond => bond.is_followed == 1 && visit.Exists(bond.other));

        /// <summary>False for a player who has deleted or replaced his account. The lists do not show him either.</summary>
        bool Exists(int manager) => visit.FindManager(manager) != null;
    }
}
