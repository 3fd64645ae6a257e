using System.Text.Json;

namespace QV.LocalServer;

/// <summary>The period to which a player's progress belongs. Events and offers use the same id again when they come back.</summary>
sealed class Run : UserBaseVO
{
    public string name = "";
    public string start_at = "";

    /// <summary>The period before, and the points in its ranking if it is an event's.</summary>
    public string last_start_at = "";
    public int last_points;

    /// <summary>The id of the last match in an earlier period.</summary>
    public int match_before;
}

/// <summary>What a player had reached in a period when he left it. It counts again when the clock comes back to that period.</summary>
sealed class PastRun : UserBaseVO
{
    public string name = "";
    public string start_at = "";
    public string reached = "";
}

static class Runs
{
    /// <summary>How many past periods are kept under a name. A wrong clock hardly leads through more of them.</summary>
    const int Kept = 30;

    extension(Visit visit)
    {
        public Run RunOf(string name, string startAt) =>
            visit.Rows<Run>().Find(run => run.name == name, () => new() { name = name, start_at = startAt });

        /// <summary>The part of a player's progress that counts in this period; null at the start of a new one.</summary>
        public T? InRun<T>(string name, string startAt, T reached)
            where T : struct
        {
            var run = visit.RunOf(name, startAt);
            if (run.start_at == startAt)
                return reached;
            visit.KeepPast(name, run.start_at, reached);
            if (Period.Read(startAt) > Period.Read(run.start_at))
                run.last_start_at = run.start_at;
            run.start_at = startAt;
            return visit.TakePast<T>(name, startAt);
        }

        /// <summary>The part of a player's progress that counts today; null at the start of a new day.</summary>
        /// <param name="reachedAt">When the progress was made.</param>
        public T? InDay<T>(string name, string? reachedAt, T reached)
            where T : struct
        {
            string today = GameDay.End(visit.Now).Text();
            string day = Period.Read(reachedAt) is { } time ? GameDay.End(time).Text() : "";
            if (day == today)
                return reached;
            if (!reached.Equals(default(T)))
                visit.KeepPast(name, day, reached);
            return visit.TakePast<T>(name, today);
        }

        void KeepPast<T>(string name, string startAt, T reached)
            where T : struct
        {
            var past = visit.Rows<PastRun>();
            past.Add(
                new()
                {
                    name = name,
                    start_at = startAt,
                    reached = WireJson.Write(reached),
                }
            );
            var old = past.Where(run => run.name == name).SkipLast(Kept).ToHashSet();
            past.Remove(old.Contains);
        }

        T? TakePast<T>(string name, string startAt)
            where T : struct
        {
            bool IsWanted(PastRun run) => run.name == name && run.start_at == startAt;
            if (visit.Look<PastRun>().Find(IsWanted) is not { } past)
                return null;
            visit.Rows<PastRun>().Remove(IsWanted);
            return JsonSerializer.Deserialize<T>(past.reached, WireJson.Options);
        }
    }
}
