/*
 * Builds the text lines for the rates dialogs from the server's rates and the master tables.
 * Rarities gives one line per rarity, Guarantee one sentence on what a draw is sure to hold, and
 * Cards one line per card or item under rarity headings. Rarities and Cards are lazy, so their
 * tables and texts are read while the caller enumerates, not when the method is called.
 */
namespace QV.Scout;

/// <summary>A line of the rates dialogs. One without a rate is a heading.</summary>
public sealed record ProvisionRate(string Name, string Rate = "", string Remark = "", bool IsEven = true);

/// <summary>Turns the server's rates into lines. The figures are shown exactly as they were sent.</summary>
public static class ProvisionRates
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    static string Percent(string figure) => figure + Text("SCOUT_PROVISION_DIALOG_BASE_PERCENT");

    /// <summary>
    /// A count below zero would make the string constructor throw, so it becomes 0 and gives "". A
    /// rarity of 3 gives "★★★".
    /// </summary>
    static string ConvertRareIntToString(int rare) => new('★', Math.Max(rare, 0));

    /// <summary>
    /// No condition gives no lines. IsPickup works as two flags: 1 is rate-up, 2 is pickup, 3 is
    /// both, and a missing row counts as 0.
    /// </summary>
    public static IEnumerable<ProvisionRate> Rarities(GashaConditionMaster? condition, ScoutDetailResultResponseVO rates) =>
        from entry in condition == null ? [] : rates.rarities
        let pickup = Tables.RarityRow(condition!.LotteryGroupId, entry.rarity)?.IsPickup ?? 0
        let rateUp = pickup is 1 or 3 ? Text("SCOUT_PROVISION_DIALOG_BASE_RATEUP") : ""
        let hasPickup = pickup is 2 or 3 ? Text("SCOUT_PROVISION_DIALOG_BASE_PICKUP_RARE") : ""
        select new ProvisionRate(ConvertRareIntToString(entry.rarity), Percent(entry.ratio), $"{rateUp} {hasPickup}");

    /// <summary>What is certain in a draw; empty when nothing is.</summary>
    public static string Guarantee(GashaConditionMaster? condition, ScoutDetailResultResponseVO rates, bool isGuaranteed)
    {
        // Min over nullable values gives null for an empty sequence instead of throwing, so null
        // here means that no rarity is guaranteed.
        int? lowest = rates
            .rarities.Select(entry => Tables.RarityRow(condition?.LotteryGroupId ?? 0, entry.rarity))
            .Where(static row => row is { IsGuaranteed: 1 })
            .Min(static row => row?.Rarity);
        // The order of the arms matters. Null comes first, so the Min below it only runs when the
        // rates have at least one rarity. With rarities 3 and 4, of which 4 is guaranteed,
        // isGuaranteed picks FIX, because the lowest is 3; without it the result is FOUR.
        return (lowest, isGuaranteed) switch
        {
            (null, _) => "",
            (_, true) when rates.rarities.Min(static entry => entry.rarity) >= 4 => Text("SCOUT_DISCHARGE_DECISION_RATE_FIX_FOUR"),
            (_, true) => Text("SCOUT_DISCHARGE_DECISION_RATE_FIX"),
            (4, _) => Text("SCOUT_DISCHARGE_DECISION_RATE_FOUR"),
            _ => Text("SCOUT_DISCHARGE_DECISION_RATE_THREE_ABOVE"),
        };
    }

    /// <summary>The cards from the rarest down; then the goods of a scout without cards, which have no rarity.</summary>
    public static IEnumerable<ProvisionRate> Cards(GashaMaster scout, ScoutDetailResultResponseVO rates)
    {
        var pickup = IdList.Read(scout.PickupCardIds);
        foreach (
            var group in rates
                .items.GroupBy(static item => item.rarity)
                .Where(static group => group.Key is >= 0 and <= 4)
                .OrderByDescending(static group => group.Key)
        )
        {
            // Rarity 0 sorts last and gets no heading; its ids are looked up among the items
            // instead of the cards.
            if (group.Key > 0)
                yield return new(ConvertRareIntToString(group.Key));
            // The index starts again in each group, so the first line under a heading is even.
            foreach (var (i, item) in group.Index())
                yield return new(
                    (
                        group.Key > 0
                            ? Tables.CardMasterTable.FindById(item.item_id)?.Name
                            : Tables.ItemMasterTable.FindById(item.item_id)?.Name
                    ) ?? "",
                    Percent(item.weight),
                    pickup.Contains(item.item_id) ? Text("SCOUT_PROVISION_DIALOG_BASE_PICKUP") : "",
                    i % 2 == 0
                );
        }
    }
}
