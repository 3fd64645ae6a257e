using QV.MasterData;

namespace QV.Rules;

/// <summary>Rules for practice menus, campaigns and the results of a course.</summary>
public static class PracticeRules
{
    public const int TutorialCourse = 90000001;
    public const int TutorialItem = 3000001;

    extension(IMasterTables tables)
    {
        /// <summary>0 if the setting is missing.</summary>
        public int PracticeSetting(string key) =>
            tables.PracticeSettingMasterTable.Rows.FirstOrDefault(row => row.SettingKey == key)?.SettingValue ?? 0;

        /// <summary>The effects of these kinds in the running campaigns, without duplicates.</summary>
        public IReadOnlyList<CampaignContentsMaster> PracticeCampaigns(DateTime now, params ReadOnlySpan<int> kinds)
        {
            var found = new List<CampaignContentsMaster>();
            foreach (var campaign in tables.CampaignMasterTable.Rows)
                if (Period.HoldsIfSet(campaign.StartAt, campaign.EndAt, now))
                    foreach (var effect in tables.CampaignContentsMasterTable.Rows)
                        if (effect.GroupId == campaign.ContentsGroupId && kinds.Contains(effect.EffectType) && !found.Contains(effect))
                            found.Add(effect);
            return found;
        }

        /// <summary>
        /// The price of a menu in whole AP, rounded down. Of several reductions, the best one applies. The rule calculates in single
        /// precision, which makes some prices lower by one.
        /// </summary>
        public int ApCost(PracticeMenuMaster menu, DateTime now) =>
            (int)(menu.ApCost * (ApPercent(tables.PracticeCampaigns(now, (int)CampaignType.REDUCE_AP), menu.MenuType) * 0.01f));

        /// <summary>The bonus for a course with exactly this mix of categories.</summary>
        public PracticeCategoryBonusMaster? CategoryBonus(IEnumerable<int> menus)
        {
            var count = new int[7];
            foreach (int id in menus)
                if (tables.PracticeMenuMasterTable.FindById(id) is { MenuType: > 0 and < 7 } menu)
                    count[menu.MenuType]++;
            return tables.PracticeCategoryBonusMasterTable.Rows.FirstOrDefault(bonus =>
                (bonus.OffenseNum, bonus.DefenseNum, bonus.PhysicalNum, bonus.TechniqueNum, bonus.MentalNum)
                == (count[1], count[2], count[3], count[4], count[5])
            );
        }

        public PracticeMotivationRankMaster? MotivationRank(int motivation) =>
            tables.PracticeMotivationRankMasterTable.Rows.FirstOrDefault(band => band.Min <= motivation && motivation <= band.Max);

        /// <summary>The recommended courses. During the tutorial only its own course is recommended.</summary>
        public IReadOnlyList<PracticeCourseRecommendMaster> RecommendedCourses(bool isTutorial, DateTime now) =>
            [
                .. tables.PracticeCourseRecommendMasterTable.Rows.Where(course =>
                    course.Id == TutorialCourse == isTutorial && !(Period.Read(course.EndAt) <= now)
                ),
            ];
    }

    /// <summary>The percentage of its price that a menu of this type costs in these campaigns.</summary>
    static int ApPercent(IEnumerable<CampaignContentsMaster> campaigns, int menuType) =>
        campaigns
            .Where(effect =>
                effect.EffectType == (int)CampaignType.REDUCE_AP && (effect.EffectTarget_1 == 0 || effect.EffectTarget_1 == menuType)
            )
            .Select(effect => effect.EffectValue)
            .Append(100)
            .Min();

    public static bool IsOffered(PracticeMenuMaster menu, DateTime now) =>
        menu.LimitedType switch
        {
            0 => true,
            1 => Period.HoldsIfSet(menu.LimitedStartAt, menu.LimitedEndAt, now),
            2 => menu.LimitedWeekType == (int)now.DayOfWeek + 1,
            _ => false,
        };

    public static IReadOnlyList<int> MenusOf(PracticeCourseRecommendMaster course) =>
        [course.PracticeMenuId_1, course.PracticeMenuId_2, course.PracticeMenuId_3, course.PracticeMenuId_4, course.PracticeMenuId_5];
}
