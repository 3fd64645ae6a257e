using System.Text.Json;

namespace QV.LocalServer;

/// <summary>The period that a player's progress belongs to. Events and offers come back with the same number.</summary>
sealed class Run : UserBaseVO
{
    public string name = "";
    public string start_at = "";

    /// <summary>The period before it, and the points that an event's ranking had in it.</summary>
    public string last_start_at = "";
    public int last_points;

    /// <summary>The latest period that lay ahead when the clock went back.</summary>
    public string ahead_start_at = "";

    /// <summary>The newest match that belongs to an earlier period.</summary>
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

    /// <summary>The clock had stood behind until then: the period is still the one that it had left.</summary>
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

    /// <summary>Older progress is over.</summary>
    New,

    /// <summary>The clock has gone back. What was reached before this period began anew counts again.</summary>
    Back,
}

/// <summary>What a player had reached in a period when the next one began. It counts again when that was only a clock that stood ahead.</summary>
sealed class PastRun : UserBaseVO
{
    public string name = "";
    public string start_at = "";
    public string reached = "";
}

static class Runs
{
    /// <summary>A clock that is wrong for weeks begins no more periods than these.</summary>
    const int Kept = 3;

    extension(Visit visit)
    {
        public Run RunOf(string name, string startAt) =>
            visit.Rows<Run>().Find(run => run.name == name, () => new() { name = name, start_at = startAt });

        /// <summary>What counts in this period of what the player has reached under a name: nothing, at the start of a new one.</summary>
        /// <param name="join">Of what was reached before the clock stood ahead and while it did.</param>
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

        /// <summary>What was kept of the period that began then, and of all that the clock has begun since. The newest comes first.</summary>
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
