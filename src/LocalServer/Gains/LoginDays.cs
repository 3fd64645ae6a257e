namespace QV.LocalServer;

/// <summary>Days without a visit, or those that a clock has jumped over: the days in a row began anew.</summary>
sealed class Gap : UserBaseVO
{
    public string from = "";
    public string to = "";

    /// <summary>The days in a row, and all login days, that the player had before.</summary>
    public int days_in_row;
    public int days;
}

/// <summary>The days on which a player was here. Between two of them the clock may have been set wrong, or right again.</summary>
static class LoginDays
{
    /// <summary>A clock that is wrong makes no more gaps than these before it is right again.</summary>
    const int GapsKept = 5;

    /// <summary>A clock that goes back by less than this was not wrong: the player has changed the time zone.</summary>
    static readonly TimeSpan LongestFlight = TimeSpan.FromDays(2);

    extension(Visit visit)
    {
        public void CountDay(Diary diary)
        {
            if (Period.Read(diary.day_at) is { } last)
            {
                if (Period.Read(diary.ahead_at) is { } ahead && ahead <= visit.Now && ahead - last > LongestFlight)
                    visit.CatchUp(diary, last);
                else if (GameDay.End(last).AddDays(1) != GameDay.End(visit.Now))
                    visit.BeginRow(diary);
            }
            visit.User.continuous_login_day_count++;
            visit.User.total_login_day_count++;
        }

        void BeginRow(Diary diary)
        {
            var gaps = visit.Rows<Gap>();
            var newest = gaps.Add(
                new()
                {
                    from = diary.day_at,
                    to = visit.Now.Text(),
                    days_in_row = visit.User.continuous_login_day_count,
                    days = visit.User.total_login_day_count,
                }
            );
            gaps.Remove(gap => gap.id <= newest.id - GapsKept);
            visit.User.continuous_login_day_count = 0;
        }

        /// <summary>The clock had stood behind and is right again: what was done meanwhile is as new as what was done before.</summary>
        void CatchUp(Diary diary, DateTime last)
        {
            foreach (var run in visit.Rows<Run>())
                run.CatchUp(last);
            foreach (var row in visit.Rows<UMissionVO>().Where(row => Times.IsSameDay(row.mission_count_updated_at, last)))
                row.mission_count_updated_at = diary.ahead_at;
            visit.RenewPresents(last);
            diary.ahead_at = "";
        }

        /// <summary>
        /// Looks whether the clock has gone back, and returns the last day that counts. When it is back inside a gap, it had been wrong
        /// since the gap began: the login days behind the gap take the place of the days since.
        /// </summary>
        public DateTime BringDaysBack(Diary diary)
        {
            var now = visit.Now;
            if (!(Period.Read(diary.day_at) > now))
                return now;
            var day = now;
            var gaps = visit.Rows<Gap>();
            bool HoldsNow(Gap gap) =>
                Period.Read(gap.from) is { } from && GameDay.End(from) <= GameDay.End(now) && Period.Read(gap.to) > now;
            if (gaps.Find(HoldsNow) is { } gap && Period.Read(gap.from) is { } last)
            {
                var next = last.AddDays(visit.User.total_login_day_count - gap.days);
                day = next < now ? next : now;
                visit.User.continuous_login_day_count = gap.days_in_row + Math.Max(0, (GameDay.End(day) - GameDay.End(last)).Days);
                gaps.Remove(other => other.id >= gap.id);
                diary.birthday_year = Math.Min(diary.birthday_year, visit.LastBirthday()?.Year ?? diary.birthday_year);
            }
            else if (!(Period.Read(diary.ahead_at) > Period.Read(diary.day_at)))
                diary.ahead_at = diary.day_at;
            diary.day_at = day.Text();
            return day;
        }
    }
}
