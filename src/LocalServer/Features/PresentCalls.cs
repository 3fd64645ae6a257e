/*
 * Lists the player's presents, hands them out and keeps the box small. A present is open while
 * received_at is empty and its limit has not passed; Receive checks this again for each id, and
 * Open then sets received_at and gives the goods. Presents that are expired or find no room are
 * reported one by one, while an unknown or already received id refuses the whole request.
 * ClearBox, RenewPresents and Open extend Visit for callers outside the request handlers, and all
 * of them work on the same UPresentVO rows.
 */
namespace QV.LocalServer;

/// <summary>A present that expires between the list and the receipt. Only the developers' veteran has one.</summary>
sealed class LapsingPresent : UserBaseVO
{
    /// <summary>
    /// Compared with the id of a UPresentVO row in Receive.
    /// </summary>
    public int present_id;
}

/// <summary>The present box.</summary>
static class PresentCalls
{
    const int HistoryLength = 100;
    /// <summary>
    /// How long ClearBox leaves a present in the box after it was received or has expired.
    /// </summary>
    static readonly TimeSpan Memory = TimeSpan.FromDays(30);

    public static void Register(Rules rules)
    {
        rules.Add(
            "present/list",
            static visit => new PresentListResponseVO { action = new() { present_list = [.. visit.OpenPresents().Select(Show)] } }
        );
        rules.Add<PresentReceiveRequestVO>("present/receive", Receive);
        rules.Add("present/history", ListHistory);
    }

    static PresentReceiveResponseVO Receive(Visit visit, PresentReceiveRequestVO request)
    {
        var failed = new List<PresentReceiveFailVO>();
        var presents = visit.Rows<UPresentVO>();
        // Without Distinct, a repeated id would find its present already received in the second
        // round and refuse the request.
        foreach (int id in request.present_ids.Distinct())
        {
            if (presents.Find(row => row.id == id) is not { } present || !string.IsNullOrEmpty(present.received_at))
                throw new Refusal(Code.NotAllowed, "もう受け取ったプレゼントです");
            // Moving the limit one second into the past makes the check below report the present
            // as expired, although the list still showed it.
            if (visit.Look<LapsingPresent>().Any(row => row.present_id == id))
                present.receive_limit_at = visit.Now.AddSeconds(-1).Text();
            // Expiry is checked before room, so an expired present is never reported as over the
            // limit. 0 stands for no fault.
            int fault =
                !IsInTime(present, visit.Now) ? Code.PresentExpired
                : HasRoom(visit, GoodsOf(present)) ? 0
                : Code.PresentOverLimit;
            if (fault != 0)
                failed.Add(new() { id = id, error_code = fault });
            else
                visit.Open(present);
        }
        // Only opened presents count: five different ids with two failures add 3.
        visit.Count(MissionAction.Present, request.present_ids.Distinct().Count() - failed.Count);
        return new() { action = new() { failed_presents = [.. failed] } };
    }

    static Reward GoodsOf(UPresentVO present) => new((RewardType)present.reward_type, present.reward_id, present.reward_num);

    /// <summary>A background that the player has already is received like a costume, since it would never find room.</summary>
    static bool HasRoom(Visit visit, Reward goods) =>
        goods.Type != RewardType.Item || visit.Owns(goods) || visit.HasRoom(goods.Id, goods.Number);

    /// <summary>
    /// An empty limit means that the present does not expire.
    /// </summary>
    static bool IsInTime(UPresentVO present, DateTime now) =>
        string.IsNullOrEmpty(present.receive_limit_at) || Period.HasNotEnded(present.receive_limit_at, now);

    /// <summary>
    /// Ordinal comparison of the texts gives the newest first only as long as the time format sorts
    /// like the time itself.
    /// </summary>
    static PresentHistoryResponseVO ListHistory(Visit visit) =>
        new()
        {
            action = new()
            {
                present_history =
                [
                    .. visit
                        .Look<UPresentVO>()
                        .Where(static present => !string.IsNullOrEmpty(present.received_at))
                        .OrderByDescending(static present => present.received_at, StringComparer.Ordinal)
                        .Take(HistoryLength)
                        .Select(Show),
                ],
            },
        };

    public static PresentVO Show(UPresentVO present) =>
        new()
        {
            id = present.id,
            reward_type = present.reward_type,
            reward_id = present.reward_id,
            reward_num = present.reward_num,
            route_id = present.route_id,
            route_params = present.route_params,
            message = present.message,
            receive_limit_at = present.receive_limit_at,
            received_at = present.received_at,
        };

    extension(Visit visit)
    {
        public IEnumerable<UPresentVO> OpenPresents() =>
            visit.Look<UPresentVO>().Where(present => string.IsNullOrEmpty(present.received_at) && IsInTime(present, visit.Now));

        /// <summary>Deletes presents that were received or expired long ago.</summary>
        public void ClearBox()
        {
            var oldest = visit.Now - Memory;
            var presents = visit.Rows<UPresentVO>();
            // The time of receipt decides, or the limit if there is none. A present with neither
            // compares as false and stays. Received and expired presents are grouped so that the
            // last few old rows of each kind are kept, and the set is complete before Remove
            // changes the rows.
            var old = presents
                .Where(present => (Period.Read(present.received_at) ?? Period.Read(present.receive_limit_at)) < oldest)
                .GroupBy(static present => string.IsNullOrEmpty(present.received_at))
                .SelectMany(static kind => kind.SkipLast(Times.AlwaysKept))
                .ToHashSet();
            presents.Remove(old.Contains);
        }

        /// <summary>Extends the presents that came while the clock was slow, so that they can be received as long as any others.</summary>
        public void RenewPresents(DateTime last)
        {
            // A present without a limit stays unlimited, because comparing a missing time gives
            // false.
            foreach (var present in visit.Rows<UPresentVO>())
                if (string.IsNullOrEmpty(present.received_at) && Period.Read(present.receive_limit_at) <= last + Rewarding.PresentLife)
                    present.receive_limit_at = (visit.Now + Rewarding.PresentLife).Text();
        }

        // Checks neither time nor room, which is up to the caller, as Receive does it.
        public void Open(UPresentVO present)
        {
            present.received_at = visit.Now.Text();
            visit.Give(GoodsOf(present), (RouteId)present.route_id);
        }
    }
}
