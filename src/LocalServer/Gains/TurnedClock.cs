namespace QV.LocalServer;

/// <summary>
/// Corrects stored times that lie ahead, because the clock was fast or the player has travelled west. Otherwise he would have to wait until
/// then.
/// </summary>
static class TurnedClock
{
    extension(Visit visit)
    {
        public void BringTimesBack()
        {
            var now = visit.Now;
            var master = visit.Master;
            visit.Limit<UGashaCardHistoryVO>(static row => row.received_at, static (row, at) => row.received_at = at, _ => now);
            visit.Limit<UPresentVO>(static row => row.received_at, static (row, at) => row.received_at = at, _ => now);
            visit.Limit<MatchOffers>(static row => row.targets_at, static (row, at) => row.targets_at = at, _ => now);
            visit.Limit<MatchOffers>(static row => row.assists_at, static (row, at) => row.assists_at = at, _ => now);
            visit.Limit<StarVisit>(static row => row.until, static (row, at) => row.until = at, _ => now + DoublesCalls.StarStays(visit));
            visit.Limit<UShopMedalVO>(
                static row => row.reset_at,
                static (row, at) => row.reset_at = at,
                row => Period.Read(now.NextReset(master.ShopMedalMasterTable.FindById(row.shop_medal_id)?.LimitResetType ?? 0))
            );
            visit.Limit<UExchangeVO>(
                static row => row.reset_at,
                static (row, at) => row.reset_at = at,
                row =>
                    master.ExchangeItemMasterTable.FindById(row.exchange_item_id) is { } offer
                        ? Period.Read(offer.LimitResetType == 0 ? offer.EndAt : now.NextReset(offer.LimitResetType))
                        : null
            );
            if (Period.Read(visit.User.ap_last_update_at) > now || Period.Read(visit.User.mp_last_update_at) > now)
                visit.RestoreStamina();
        }

        /// <summary>Limits the times in a table. The table is opened for changes only if one of them is too late.</summary>
        void Limit<T>(Func<T, string?> read, Action<T, string> write, Func<T, DateTime?> latest)
            where T : UserBaseVO
        {
            bool IsAhead(T row) => Period.Read(read(row)) > latest(row);
            if (visit.Look<T>().Any(IsAhead))
                foreach (var row in visit.Rows<T>().Where(IsAhead))
                    write(row, latest(row)!.Value.Text());
        }
    }
}
