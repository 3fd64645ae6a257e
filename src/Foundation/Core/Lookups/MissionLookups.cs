using System.Runtime.CompilerServices;
using QV.Home.LoginBonus;

namespace QV;

public static partial class QVConstants
{
    public static class Mission
    {
        public const int DAILY_PERIOD_ID = 2;
        public const int NORMAL_CHARACTER_PERIOD_ID = 3;
        public const int MISSION_DAILY_RESET_HOUR = GameDay.FirstHour;
        public const int BEGINNER_MAX_SHEET_NO = 5;

        /// <summary>
        /// The index of the missions by their ranks, one for each loaded version of the table. It is cached because the player's missions
        /// are counted after every answer.
        /// </summary>
        static readonly ConditionalWeakTable<MissionMaster[], ILookup<Rules.MissionRankKey, MissionMaster>> chains = [];

        /// <summary>The next step that the player can claim; null when the last was claimed or the mission has ended.</summary>
        public static MissionMaster? GetCurrentRankMaster(UMissionDO missionDo, IEnumerable<MissionMaster> steps, DateTime time) =>
            steps.FirstOrDefault(step =>
                Rules.MissionRules.ChainOf(step) == Rules.MissionRules.ChainOf(missionDo.VO)
                && step.MissionRank == missionDo.MissionRank + 1
            )
                is { } next
            && Master.IsMissionOpen(next, time)
                ? next
                : null;

        /// <summary>
        /// The number of missions that can be claimed now. Of the beginner's sheets, only those up to the first unfinished one count.
        /// </summary>
        public static int GetMissionCompleteCount()
        {
            if (ProxyBase.Data is not { } data || !Master.IsCommonLoaded)
                return 0;
            var steps = chains.GetValue(Master.MissionMasterTable.Rows, static rows => rows.ToLookup(Rules.MissionRules.ChainOf));
            var next = data
                .Mission.Values.Where(static mission => !Rules.MissionRules.IsOutdated(mission.VO, Now))
                .Select(mission =>
                    (Mission: mission, Step: GetCurrentRankMaster(mission, steps[Rules.MissionRules.ChainOf(mission.VO)], Now))
                )
                .Where(static row => row.Step != null)
                .Select(static row => (Step: row.Step!, IsDone: row.Mission.MissionCount >= row.Step!.AchieveCount))
                .ToList();
            var beginner = next.Where(static row => row.Step.MissionType == Rules.MissionRules.Beginner).ToList();
            int sheet = CurrentSheet(beginner.Select(static row => row.Step), data);
            return next.Count(static row => row.IsDone && row.Step.MissionType != Rules.MissionRules.Beginner)
                + beginner.Count(row => row.IsDone && Rules.MissionRules.SheetOf(row.Step) <= sheet);
        }

        /// <summary>The lowest sheet with an unfinished mission, even if that was not started.</summary>
        static int CurrentSheet(IEnumerable<MissionMaster> underWay, UserGetDO data)
        {
            var begun = data.Mission.Values.Select(static mission => Rules.MissionRules.ChainOf(mission.VO)).ToHashSet();
            return Master
                .MissionMasterTable.Rows.Where(step =>
                    step is { MissionType: Rules.MissionRules.Beginner, MissionRank: 1 }
                    && !begun.Contains(Rules.MissionRules.ChainOf(step))
                )
                .Concat(underWay)
                .Select(Rules.MissionRules.SheetOf)
                .DefaultIfEmpty()
                .Min();
        }
    }

    public static class LoginBonus
    {
        /// <summary>The character who presents the bonus on a day, or 0.</summary>
        public static int GetLoginBonusMonthCharacterId(int day, int month) => Master.GreetingCharacter(month, day);

        /// <summary>The running bonus of this kind that the player takes part in.</summary>
        public static LoginBonusMaster? Running(IMasterTables tables, UserGetDO data, LoginBonusType type, DateTime now) =>
            data
                .LoginBonus.Values.Select(row => tables.LoginBonusMasterTable.FindById(row.LoginBonusId))
                .FirstOrDefault(bonus => bonus?.Type == (int)type && Period.Holds(bonus.StartAt, bonus.EndAt, now));
    }
}
