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

    /// <summary>The latest period that was ahead when the clock was set back.</summary>
    public string ahead_start_at = "";

    /// <summary>The id of the last match in an earlier period.</summary>
    public int match_before;

    public RunChange Enter(string startAt)
    {
        if (startAt == start_at)
            return RunChange.None;
        bool isBack = IsLater(start_at, startAt);
        if (!isBack)
            last_start_at = start_at;
        else if (ahead_start_at == "" || IsLater(start_at, ahead_start_at))
            ahead_start_at = start_at;
        start_at = startAt;
        return isBack ? RunChange.Back : RunChange.New;
    }

    /// <summary>Called when a clock that was slow until this day is right again. The period that it had left then continues.</summary>
    public void CatchUp(DateTime last)
    {
        if (ahead_start_at != "" && Period.Read(start_at) <= last)
            start_at = ahead_start_at;
        ahead_start_at = "";
    }

    static bool IsLater(string one, string other) => Period.Read(one) > Period.Read(other);
}

enum RunChange
{
    None,

    /// <summary>Earlier progress no longer counts.</summary>
    New,

    /// <summary>The clock was set back. Progress from before this period started again counts once more.</summary>
    Back,
}

/// <summary>The progress in a period that has ended. It is restored if the end was only due to a fast clock.</summary>
sealed class PastRun : UserBaseVO
{
    public string name = "";
    public string start_at = "";
    public string reached = "";
}

static class Runs
{
    /// <summary>How many past periods are kept under a name. A wrong clock rarely starts more of them.</summary>
    const int Kept = 3;

    extension(Visit visit)
    {
        public Run RunOf(string name, string startAt) =>
            visit.Rows<Run>().Find(run => run.name == name, () => new() { name = name, start_at = startAt });

        /// <summary>The part of a player's progress that counts in this period. It is empty at the start of a new one.</summary>
        /// <param name="join">Combines the progress from before a fast clock with that made during it.</param>
        public T InRun<T>(string name, string startAt, T reached, Func<T, T, T> join)
            where T : struct
        {
            var run = visit.RunOf(name, startAt);
            switch (run.Enter(startAt))
            {
                case RunChange.New:
                    visit.KeepPast(name, run.last_start_at, reached);
                    return default;
                case RunChange.Back:
                    return visit.TakePast<T>(name, startAt).Aggregate(reached, join);
                default:
                    return reached;
            }
        }

        public void KeepPast<T>(string name, string startAt, T reached)
        {
            var past = visit.Rows<PastRun>();
            past.Add(
                new()
                {
                    name = name,
                    start_at = startAt,
                    reached = WireJson.Write(reached!),
                }
            );
            var old = past.Where(run => run.name == name).SkipLast(Kept).ToHashSet();
            past.Remove(old.Contains);
        }

        /// <summary>
        /// Removes and returns the progress of the period that began then, and of all that the clock has started since. The newest comes
        /// first.
        /// </summary>
        public List<T> TakePast<T>(string name, string startAt)
        {
            var past = visit.Rows<PastRun>();
            if (past.Find(run => run.name == name && run.start_at == startAt) is not { } first)
                return [];
            bool IsAhead(PastRun run) => run.name == name && run.id >= first.id;
            var taken = past.Where(IsAhead)
                .Reverse()
                .Select(static run => JsonSerializer.Deserialize<T>(run.reached, WireJson.Options)!)
                .ToList();
            past.Remove(IsAhead);
            return taken;
        }
    }
}
