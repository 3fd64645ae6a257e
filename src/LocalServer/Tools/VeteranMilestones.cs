/*
 * Changes one account's data so that its next result falls at a chosen point, such as just short
 * of a new rank. Approach enters the visit for the login, spreads trust over the starters of the
 * first deck, then lets the chosen milestone write its own values. CloseLastStories does the
 * school story part of AllAtOnce. Enter has to come first, because the user and the rows are read
 * from the visit after it.
 */
namespace QV.LocalServer;

/// <summary>The effect that the veteran's next won match should have.</summary>
public enum VeteranMilestone
{
    RankUp,
    ClassUpBattle,
    ClassUp,
    TopClass,
    TrustMax,
    GroupHighTouch,
    AllAtOnce,
    FullBag,
}

/// <summary>Puts the veteran just below a threshold, for the samples of the match result.</summary>
static class VeteranMilestones
{
    const int Short = 5;

    public static bool Approach(Visit visit, string login, VeteranMilestone milestone)
    {
        visit.Enter(visit.Shared<Account>().Find(account => account.login == Accounts.Digest(login))!);
        var user = visit.User;
        var tables = visit.Master;
        var starters = visit.Rows<UDeckVO>()[0].Starters().Select(id => tables.CardMasterTable.FindById(id)!).ToArray();
        // Taken from the class the user has now, before TopClass replaces it.
        int classTop = tables.LeagueClassMasterTable.FindById(user.league_class_id)!.LeaguePointTo;
        // The gauges are animated only for cards whose trust is not at its maximum.
        foreach (var (i, card) in starters.Index())
            visit.OwnedCard(card.Id).card_reliability = card.ReliabilityMax * (i + 2) / 8;
        // The loop above left starter i at (i + 2) / 8 of its maximum: 200, 300 and 400 for the
        // first three if the maximum is 800. TrustMax and GroupHighTouch overwrite those values,
        // so the loop has to stay ahead of them.
        switch (milestone)
        {
            case VeteranMilestone.RankUp:
                user.rank_exp = tables.UserRankMasterTable.FindById(user.rank)!.RankExpTo - Short;
                break;
            case VeteranMilestone.ClassUpBattle or VeteranMilestone.ClassUp:
                // With a LeaguePointTo of 1000, ClassUpBattle gives 995 and ClassUp gives 1005,
                // which is already past the class.
                user.league_point = classTop + (milestone == VeteranMilestone.ClassUp ? Short : -Short);
                break;
            case VeteranMilestone.TopClass:
                // The last row counts as the highest, so both tables must be in ascending order.
                var top = tables.LeagueClassMasterTable.Rows.Last();
                var highest = tables.UserRankMasterTable.Rows.Last();
                user.league_class_id = top.Id;
                user.league_highest_class_id = top.Id;
                user.league_point = top.LeaguePointFrom;
                user.rank = highest.Id;
                user.rank_exp = highest.RankExpFrom;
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
            case VeteranMilestone.AllAtOnce:
                user.rank_exp = tables.UserRankMasterTable.FindById(user.rank)!.RankExpTo - Short;
                user.league_point = classTop + Short;
                CloseLastStories(visit, tables.CharacterMasterTable.FindById(starters[0].CharacterId)!.SchoolId);
                break;
            case VeteranMilestone.FullBag:
                foreach (var item in tables.ItemMasterTable.Rows)
                    visit.Keep(item.Id, item.NumMax, RouteId.Compensation);
                break;
        }
        return true;
    }

    /// <summary>Makes the match open one of the school's last two stories.</summary>
    static void CloseLastStories(Visit visit, int school)
    {
        var last = visit
            .Master.StorySchoolMasterTable.Rows.Where(story => story.SchoolId == school)
            .OrderBy(static story => story.ReleasePoint)
            .TakeLast(2)
            .ToArray();
        foreach (var story in last)
            visit.Rows<UStorySchoolVO>().Remove(row => row.story_school_id == story.Id);
        // TakeLast keeps the ascending order, so last[0] is the cheaper story. With release points
        // 900 and 1000 the school gets 895, below both. A school without stories would fail here
        // on the empty array.
        visit.Rows<USchoolVO>().Find(row => row.school_id == school)!.story_point = last[0].ReleasePoint - Short;
    }
}
