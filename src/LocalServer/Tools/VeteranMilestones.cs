namespace QV.LocalServer;

/// <summary>What the veteran's next won match is to bring about.</summary>
public enum VeteranMilestone
{
    RankUp,
    ClassUpBattle,
    ClassUp,
    TopClass,
    TrustMax,
    GroupHighTouch,
}

/// <summary>Moves the veteran up to a threshold, for the samples of the match result.</summary>
static class VeteranMilestones
{
    const int Short = 5;

    public static bool Approach(Visit visit, string login, VeteranMilestone milestone)
    {
        visit.Enter(visit.Shared<Account>().Find(account => account.login == Accounts.Digest(login))!);
        var (user, tables) = (visit.User, visit.Master);
        var starters = visit.Rows<UDeckVO>()[0].Starters().Select(id => tables.CardMasterTable.FindById(id)!).ToArray();
        int classTop = tables.LeagueClassMasterTable.FindById(user.league_class_id)!.LeaguePointTo;
        // With no card at its maximum the gauges of the cards run.
        foreach (var (i, card) in starters.Index())
            visit.OwnedCard(card.Id).card_reliability = card.ReliabilityMax * (i + 2) / 8;
        switch (milestone)
        {
            case VeteranMilestone.RankUp:
                user.rank_exp = tables.UserRankMasterTable.FindById(user.rank)!.RankExpTo - Short;
                break;
            case VeteranMilestone.ClassUpBattle or VeteranMilestone.ClassUp:
                user.league_point = classTop + (milestone == VeteranMilestone.ClassUp ? Short : -Short);
                break;
            case VeteranMilestone.TopClass:
                var (top, highest) = (tables.LeagueClassMasterTable.Rows.Last(), tables.UserRankMasterTable.Rows.Last());
                (user.league_class_id, user.league_highest_class_id, user.league_point) = (top.Id, top.Id, top.LeaguePointFrom);
                (user.rank, user.rank_exp) = (highest.Id, highest.RankExpFrom);
                break;
            case VeteranMilestone.TrustMax:
                foreach (var card in starters.Take(2))
                    visit.OwnedCard(card.Id).card_reliability = card.ReliabilityMax - Short;
                break;
            case VeteranMilestone.GroupHighTouch:
                foreach (var card in starters)
                {
                    visit.OwnedCard(card.Id).card_reliability = card.ReliabilityMax;
                    if (tables.Pair(starters[0].CharacterId, card.CharacterId) is { } pair)
                        visit.GainPairExperience(pair, tables.CharacterCombinationLvMasterTable.Rows.Last().Min);
                }
                break;
        }
        return true;
    }
}
