namespace QV.LocalServer;

/// <summary>The days that the server remembers for a player.</summary>
sealed class Diary : UserBaseVO
{
    /// <summary>The last day on which the player came to the home screen.</summary>
    public string day_at = "";

    /// <summary>The last day before the clock was set back. Either that day was wrong, or the clock is slow now.</summary>
    public string ahead_at = "";

    /// <summary>The year of the last birthday bonus. A birthday begins at midnight, so it covers parts of two game days.</summary>
    public int birthday_year;

    /// <summary>The numbers of all days that have counted, in the order in which the player came.</summary>
    public int[] login_days = [];
}

/// <summary>Counts the days with a login. Each day of the calendar counts once, however often the clock comes back to it.</summary>
static class LoginDays
{
    /// <summary>When the clock goes back by less than this, the player has changed the time zone.</summary>
    static readonly TimeSpan LongestFlight = TimeSpan.FromDays(2);

    static int NumberOf(DateTime time) => DateOnly.FromDateTime(time.AddHours(-GameDay.FirstHour)).DayNumber;

    static string StartOf(int day) => DateOnly.FromDayNumber(day).ToDateTime(new(GameDay.FirstHour, 0)).Text();

    extension(Visit visit)
    {
        /// <summary>Notes when the clock was set back, and when it is right again after it was slow.</summary>
        public void FollowClock(Diary diary)
        {
            if (Period.Read(diary.day_at) is not { } last)
                return;
            // Older rows do not tell the days, only how many came in a row.
            if (diary.login_days.Length == 0)
                diary.login_days =
                [
                    .. Enumerable
                        .Range(1 - visit.User.continuous_login_day_count, visit.User.continuous_login_day_count)
                        .Select(day => NumberOf(last) + day),
                ];
            if (last > visit.Now)
            {
                if (!(Period.Read(diary.ahead_at) > last))
                    diary.ahead_at = diary.day_at;
                int today = NumberOf(visit.Now);
                diary.day_at = StartOf(diary.login_days.Where(day => day <= today).DefaultIfEmpty(today).Max());
            }
            else if (Period.Read(diary.ahead_at) is { } ahead && ahead <= visit.Now)
            {
                if (ahead - last > LongestFlight)
                    visit.RenewPresents(last);
                diary.ahead_at = "";
            }
        }

        /// <summary>Counts today, and returns false if it has counted before.</summary>
        public bool CountDay(Diary diary)
        {
            int today = NumberOf(visit.Now);
            bool isNew = !diary.login_days.Contains(today);
            if (isNew)
            {
                diary.login_days = [.. diary.login_days, .. DaysReplaced(diary.login_days, today), today];
                visit.User.total_login_day_count++;
            }
            int row = 1;
            while (diary.login_days.Contains(today - row))
                row++;
            visit.User.continuous_login_day_count = row;
            return isNew;
        }
    }

    /// <summary>
    /// The days between the last login and today, if the player came as often in the meantime by a wrong clock. They do not interrupt his
    /// days in a row.
    /// </summary>
    static IEnumerable<int> DaysReplaced(int[] days, int today)
    {
        int last = days.Where(day => day < today).DefaultIfEmpty(today - 1).Max();
        int between = today - last - 1;
        int wrong = days.Length - 1 - Array.IndexOf(days, last);
        return between <= wrong ? Enumerable.Range(last + 1, between) : [];
    }
}
