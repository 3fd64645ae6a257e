namespace QV.LocalServer;

/// <summary>How the player and another manager stand to each other.</summary>
sealed class Bond : UserBaseVO
{
    public int other,
        follows,
        is_followed,
        /// <summary>The player has seen that he is followed.</summary>
        is_seen;

    public Relation Relation => (Relation)(follows + 2 * is_followed);
}

static class Bonds
{
    extension(Visit visit)
    {
        public Relation RelationTo(int other) => visit.Look<Bond>().Find(bond => bond.other == other)?.Relation ?? Relation.None;

        public Bond BondWith(int other) => visit.Rows<Bond>().Find(bond => bond.other == other, () => new() { other = other });

        /// <summary>Word gets around: now and then somebody new follows the player.</summary>
        public void FindFollower()
        {
            var strangers = visit.AllManagers.Where(manager => visit.RelationTo(manager.Id) == Relation.None).ToList();
            if (strangers.Count > 0 && visit.FollowerCount < visit.Master.UserRankMasterTable.FindById(visit.User.rank)?.FollowerLimit)
                visit.BondWith(strangers[visit.Random.Next(strangers.Count)].Id).is_followed = 1;
        }

        public int FollowCount => visit.Look<Bond>().Count(static bond => bond.follows == 1);
        public int FollowerCount => visit.Look<Bond>().Count(static bond => bond.is_followed == 1);
    }
}
