using System.Globalization;

namespace QV.LocalServer;

/// <summary>The start of a day, with its bonuses.</summary>
static class LoginBonuses
{
    /// <summary>The motivation that every character gains overnight.</summary>
    const int NightsRest = 30;

    /// <summary>The bonus of the pass begins after this many login days, when the beginner's bonus has ended.</summary>
    const int DaysBeforePassBonus = 7;

    const int LeapYear = 2024;

    enum Kind
    {
        Normal = 1,
        TotalDays,
        Beginner,
        Birthday,
        Event,
        Premium = 7,
    }

    extension(Visit visit)
    {
        /// <summary>Gives the bonuses of a new day. Returns those that the home screen shows.</summary>
        public IEnumerable<ULoginBonusVO> StartDay(Diary diary)
        {
            // After a gap of more than a month the clock may be wrong, so old presents are kept for another day.
            if (!(Period.Read(diary.day_at) < visit.Now.AddMonths(-1)))
                visit.ClearBox();
            visit.FindFollower();
            foreach (var character in visit.Rows<UCharacterVO>())
                character.practice_motivation_num = Math.Min(Math.Max(character.practice_motivation_num, 0) + NightsRest, 100);
            visit.Count(MissionAction.Login);
            if (visit.IsBirthday())
                visit.Congratulate();
            var played = new List<ULoginBonusVO>();
            foreach (var bonus in visit.Master.LoginBonusMasterTable.Rows)
                if (Period.Holds(bonus.StartAt, bonus.EndAt, visit.Now) && visit.Raise(bonus, diary) is { } row)
                    played.Add(
                        new()
                        {
                            id = row.id,
                            login_bonus_id = row.login_bonus_id,
                            current_day = row.current_day,
                        }
                    );
            return played;
        }

        /// <summary>Gives a bonus if it is due, and returns it if the home screen shows it.</summary>
        ULoginBonusVO? Raise(LoginBonusMaster bonus, Diary diary)
        {
            var days = visit.Master.LoginBonusDayMasterTable.FindByLoginBonusId(bonus.Id).ToDictionary(static day => day.Day);
            var row = visit.Rows<ULoginBonusVO>().Find(row => row.login_bonus_id == bonus.Id);
            // When an event comes back, its bonus starts again with the first day.
            int reached = row?.current_day ?? 0;
            if ((Kind)bonus.Type == Kind.Event)
                reached = visit.InRun($"bonus{bonus.Id}", bonus.StartAt, reached) ?? 0;
            int? next = (Kind)bonus.Type switch
            {
                Kind.Normal => reached % Math.Max(1, days.Count) + 1,
                Kind.TotalDays => visit.User.total_login_day_count,
                Kind.Beginner or Kind.Event when reached < days.Count => reached + 1,
                Kind.Birthday when visit.HasBirthdayBonus(diary) => 1,
                Kind.Premium when visit.HasPassBonus(bonus) => reached % Math.Max(1, days.Count) + 1,
                _ => null,
            };
            if (next is not { } day)
                return null;
            row ??= visit.Rows<ULoginBonusVO>().Add(new() { login_bonus_id = bonus.Id });
            row.current_day = day;
            if (days.TryGetValue(day, out var today))
                visit.Deliver(visit.Master.LoginRewards(today.RewardGroupId), RouteId.LoginBonus);
            if (bonus.Type == (int)Kind.Birthday)
                diary.birthday_year = visit.LastBirthday()!.Value.Year;
            return bonus.Type == (int)Kind.TotalDays ? null : row;
        }

        bool HasPassBonus(LoginBonusMaster bonus) =>
            visit.User.total_login_day_count > DaysBeforePassBonus
            && visit.Master.SubscriptionMasterTable.FindById(Pass.Id)?.LoginBonusId == bonus.Id;

        /// <summary>True on the birthday and at the first visit after it. Birthdays before the player's first day do not count.</summary>
        bool HasBirthdayBonus(Diary diary) =>
            visit.LastBirthday() is { } birthday
            && birthday.Year != diary.birthday_year
            && (birthday == visit.Now.Date || birthday >= Period.Read(diary.day_at)?.Date);

        public bool IsBirthday() => visit.LastBirthday() == visit.Now.Date;

        /// <summary>
        /// The player's last birthday, which may be today. For somebody born on the 29th of February it is the 28th in other years.
        /// </summary>
        public DateTime? LastBirthday()
        {
            // Calculate from a leap year, because AddYears then moves the 29th of February to the 28th where it is missing.
            if (
                !DateTime.TryParseExact(
                    $"{LeapYear}/{visit.User.prof_birthday}",
                    "yyyy/M/d",
                    CultureInfo.InvariantCulture,
                    DateTimeStyles.None,
                    out var day
                )
            )
                return null;
            var birthday = day.AddYears(visit.Now.Year - LeapYear);
            return birthday <= visit.Now.Date ? birthday : day.AddYears(visit.Now.Year - 1 - LeapYear);
        }
    }
}
