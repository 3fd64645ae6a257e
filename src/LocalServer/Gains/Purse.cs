/*
 * Reads and changes the amounts a player holds, whether they lie in columns of the user row, in
 * ticket rows or in item rows. Held and Change choose the storage by the same ids and kinds, so a
 * new kind of storage has to go into both switches. Pay and Keep first test or cap the amount,
 * then hand a signed difference to Change, which checks no limits itself. Medal changes go on from
 * there to NoteMedals, which logs them.
 */
namespace QV.LocalServer;

/// <summary>Counting, taking and giving items, which are stored in several tables.</summary>
static class Purse
{
    /// <summary>The item that replaces copies of cards without limit breaks left.</summary>
    public const int Shells = 14000001;

    extension(Visit visit)
    {
        public ItemMaster Item(int item) =>
            visit.Master.ItemMasterTable.FindById(item) ?? throw new Refusal(Code.BadRequest, "アイテムが見つかりません");

        // An id missing from the master table yields kind 0 here, whereas Item refuses it, so Held
        // can still answer for such an id.
        public ItemKind KindOf(int item) => (ItemKind)(visit.Master.ItemMasterTable.FindById(item)?.Type ?? 0);

        public int Held(int item) =>
            item switch
            {
                ItemIds.Medals => visit.User.medal_free + visit.User.medal_paid,
                ItemIds.FreeMedals => visit.User.medal_free,
                ItemIds.PaidMedals => visit.User.medal_paid,
                ItemIds.FriendPoints => visit.User.friend_point,
                _ when visit.KindOf(item) == ItemKind.ScoutTicket => visit
                    .Rows<UGashaTicketVO>()
                    .Where(row => row.item_id == item)
                    .Sum(static row => row.num),
                _ => visit.Rows<UItemVO>().Find(row => row.item_id == item)?.num ?? 0,
            };

        /// <summary>True if the player has ever had the item, even if he has used it up.</summary>
        public bool HasHad(int item) =>
            visit.Held(item) > 0
            || visit.Rows<UItemVO>().Any(row => row.item_id == item)
            || visit.Rows<UGashaTicketVO>().Any(row => row.item_id == item);

        /// <summary>Takes the price. Free medals are spent before paid ones.</summary>
        public void Pay(int item, long number, RouteId route = 0)
        {
            if (number < 0 || number > visit.Held(item))
                throw new Refusal(Code.NotAllowed, $"{visit.Master.ItemMasterTable.FindById(item)?.Name}が足りません");
            if (number == 0)
                return;
            // The test above keeps the number between 0 and Held, which is an int, so this cast
            // loses nothing.
            int spent = (int)number;
            if (item == ItemIds.Medals)
            {
                // A price of 300 with 200 free and 500 paid medals gives free = 200, then changes
                // of -200 and 200 - 300 = -100. If free medals cover the price, the second change
                // is 0 and Change ignores it.
                int free = Math.Min(spent, visit.User.medal_free);
                visit.Change(ItemIds.FreeMedals, -free, route);
                visit.Change(ItemIds.PaidMedals, free - spent, route);
            }
            else
                visit.Change(item, -spent, route);
        }

        /// <summary>Returns false when the player would have more than the limit.</summary>
        public bool HasRoom(int item, long number) => visit.Held(item) + number <= visit.Item(item).NumMax;

        /// <summary>Adds items up to the limit; the rest is lost.</summary>
        /// <returns>The number of items that were added.</returns>
        public int Keep(int item, int number, RouteId route)
        {
            // With a limit of 100 and 95 held, 10 new items give 5. The inner Max matters when
            // more than the limit is held: the negative room would otherwise take items away.
            int kept = Math.Min(number, Math.Max(0, visit.Item(item).NumMax - visit.Held(item)));
            visit.Change(item == ItemIds.Medals ? ItemIds.FreeMedals : item, kept, route);
            return kept;
        }

        // Medals has no case here and would land in an item row, so callers must split it into
        // free and paid medals first.
        void Change(int item, int by, RouteId route)
        {
            if (by == 0)
                return;
            switch (item)
            {
                case ItemIds.FreeMedals:
                    visit.User.medal_free += by;
                    visit.NoteMedals(by, isPaid: 0, route);
                    break;
                case ItemIds.PaidMedals:
                    visit.User.medal_paid += by;
                    visit.NoteMedals(by, isPaid: 1, route);
                    break;
                case ItemIds.FriendPoints:
                    visit.User.friend_point += by;
                    break;
                case var _ when visit.KindOf(item) == ItemKind.ScoutTicket:
                    visit.Rows<UGashaTicketVO>().Find(row => row.item_id == item, () => new() { item_id = item }).num += by;
                    break;
                default:
                    // The row is created on the first gain and stays when num falls to 0, which
                    // lets HasHad recognise a used-up item.
                    visit.Rows<UItemVO>().Find(row => row.item_id == item, () => new() { item_id = item }).num += by;
                    break;
            }
        }

        void NoteMedals(int by, int isPaid, RouteId route)
        {
            var history = visit.Rows<UMedalHistoryVO>();
            int kind = (int)(by > 0 ? MedalHistoryType.Receive : MedalHistoryType.Consume);
            history.Add(
                new()
                {
                    history_type = kind,
                    is_paid = isPaid,
                    num = Math.Abs(by),
                    route_id = (int)route,
                    actioned_at = visit.Now.Text(),
                }
            );
            // Free and paid rows of one kind share the limit, and rows of the other kind are
            // untouched. The set is complete before Remove starts changing the list it was read
            // from.
            var shown = history.Where(row => row.history_type == kind).TakeLast(ShopCalls.HistoryLength).ToHashSet();
            history.Remove(row => row.history_type == kind && !shown.Contains(row));
        }
    }
}
