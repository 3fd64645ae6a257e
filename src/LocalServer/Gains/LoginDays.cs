namespace QV.LocalServer;

/// <summary>
/// An interruption of the daily visits, either real or made by a clock that jumped ahead. After it, the days in a row start again.
/// </summary>
sealed class Gap : UserBaseVO
{
    public string from = "";
    public string to = "";

    /// <summary>The days in a row before the interruption, and all login days until then.</summary>
    public int days_in_row;
    public int days;
}

/// <summary>Counts the days with a login, also when the clock is set wrong and right again.</summary>
static class LoginDays
{
    /// <summary>Only the latest gaps are kept. A wrong clock rarely makes more of them before it is corrected.</summary>
    const int GapsKept = 5;

    /// <summary>When the clock goes back by less than this, the player has changed the time zone.</summary>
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

        /// <summary>Called when a clock that was slow is right again. Progress made in the meantime then counts as new.</summary>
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
        /// Checks whether the clock was set back, and returns the last day that counts. If it is now inside a gap, it has been wrong since
        /// the start of that gap, and the login days after the gap replace the days since then.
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
