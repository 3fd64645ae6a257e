/*
 * Joins the master tables with the server's purchase records and the player's holdings into rows
 * for the exchange screens. The records in the arguments are the shared state: AddBought and
 * TakeOver change them in place, and CreateExItemCellDataList reads them. Rows copy the counts, so
 * after a change the list must be made again. Balances are not stored but read from the player's
 * data whenever Currency is asked for.
 */
using System.Globalization;
using QV.Shop;

namespace QV.Exchange;

/// <summary>Makes the rows of the exchange screens from the tables, the server's purchase records and the player's data.</summary>
public sealed class ExchangeModel(ExchangeItemListArgs exchange)
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>
    /// Computed on each read, so a balance changed by an exchange appears without any update of the
    /// model.
    /// </summary>
    public ExchangeCurrency Currency => new(exchange.ResourceId, exchange.IsEventItem, GetResPossessNum());
    public string Name => Tables.ExchangeMasterTable.FindById(exchange.ExchangeId)?.Name ?? "";

    /// <summary>The open exchanges in display order.</summary>
    public static IReadOnlyList<ExchangeCategoryScrollViewCellData> CreateExCategoryDataList(IReadOnlyList<ExchangeListItemData> records) =>
        [
            .. from row in Tables.ExchangeMasterTable.Rows
            where IsCheckStartAtAndEndAt(row.StartAt, row.EndAt) && Tables.ItemMasterTable.FindById(row.ResourceId) != null
            orderby row.Order
            let args = ExchangeItemListArgs.Of(row, records)
            select new ExchangeCategoryScrollViewCellData(
                args,
                AssetDataLoad.GetExchangeBannerImagePath(row.BannerPath),
                row.Description,
                EndDateText(row.EndAt),
                new ExchangeModel(args).Currency
            ),
        ];

    /// <summary>The open lines that the server has listed, in display order.</summary>
    public IReadOnlyList<ExchangeItemCellData> CreateExItemCellDataList() =>
        [
            .. from line in Tables.ExchangeItemMasterTable.Rows
            where line.ExchangeId == exchange.ExchangeId && IsCheckStartAtAndEndAt(line.StartAt, line.EndAt)
            let record = RecordsOf(line.Id).FirstOrDefault()
            where record != null
            orderby line.Order
            let rewards = Tables
                .ExchangeGoods(line)
                .Select(static row => new GoodsRow(row.RewardType, row.RewardId, row.RewardNum))
                .ToArray()
            select new ExchangeItemCellData(
                line,
                rewards,
                record.user_buy_count,
                rewards is [var first, ..] ? GetItemPossessNum(first.Id, (RewardType)first.Type) : 0,
                EndDateText(line.EndAt),
                Currency
            ),
        ];

    /// <summary>Null when the line gives nothing, or the tables do not know its first reward. A set goes by its own name.</summary>
    public static ExchangeConfirmDialogData? GetExchangeConfirmDialogData(ExchangeItemCellData row)
    {
        var line = row.Line;
        var first = row.FirstReward;
        // The check for no rewards comes first, because FirstReward is then a row of zeros that
        // stands for no goods.
        if (row.Rewards is [] || Tables.GoodsName(first.Type, first.Id) is not { } name)
            return null;
        // The upper bound for the quantity dialog, worked out from the line, what was bought
        // before and the present balance in the row.
        int most = Tables.MostExchanges(line, row.Bought, row.Currency.Balance);
        // A set counts as one piece per exchange, whatever the number of goods in it.
        if (row.IsMulti)
            return new(row, line.Name, line.Description, 1, most);
        // Only an item has a description of its own here. A costume, or an item missing from the
        // table, takes the description of the line.
        var item = (RewardType)first.Type == RewardType.Item ? Tables.ItemMasterTable.FindById(first.Id) : null;
        return new(row, name, item?.Description ?? line.Description, first.Count, most);
    }

    /// <summary>Counts an exchange in the records, so that limits stay right without another request.</summary>
    public void AddBought(int lineId, int count)
    {
        // Changes the shared record itself: 3 bought before and a count of 2 make 5. Rows made
        // earlier still say 3.
        foreach (var record in RecordsOf(lineId))
            record.user_buy_count += count;
    }

    /// <summary>Brings the records up to date with a later answer.</summary>
    public void TakeOver(IEnumerable<ExchangeListItemData> latest)
    {
        // Only the purchase count is taken over, and only for lines that already have a record; an
        // unknown id is passed over and adds no line to the list.
        foreach (var item in latest)
        foreach (var record in RecordsOf(item.id))
            record.user_buy_count = item.user_buy_count;
    }

    /// <summary>
    /// Missing records count as none, and the list then stays empty, as it needs a record for each
    /// line. The objects are handed out uncopied, which is what lets the callers write to them.
    /// </summary>
    IEnumerable<ExchangeListItemData> RecordsOf(int lineId) => (exchange.Records ?? []).Where(record => record.id == lineId);

    /// <summary>
    /// An empty end is replaced by a constant before the comparison, so that a line without an end
    /// date is still tested. The time is the server clock's, not the device's.
    /// </summary>
    static bool IsCheckStartAtAndEndAt(string startAt, string endAt) =>
        Period.Holds(startAt, endAt is "" ? QVConstants.App.Exchange.IsCheckNullText : endAt, ServerClock.Instance.Now);

    /// <summary>
    /// Gives an empty text when no end can be read, and the list cell hides its limited tag on
    /// exactly that. The date is formatted first and then set into the surrounding phrase.
    /// </summary>
    static string EndDateText(string endAt) =>
        Period.Read(endAt) is { } end
            ? string.Format(
                CultureInfo.InvariantCulture,
                QVConstants.App.Exchange.EndDateTimeDescription,
                end.ToString(Text("COMMON_DAY_TIME_FORMAT"), CultureInfo.InvariantCulture)
            )
            : "";

    /// <summary>
    /// Friend points are a field of the user, while the other three kinds are held as items. Any
    /// other kind, or a missing user, gives 0, so that no line with a price is affordable.
    /// </summary>
    int GetResPossessNum() =>
        (ItemKind)exchange.ResourceType switch
        {
            ItemKind.FriendPoint => ProxyBase.User?.FriendPoint ?? 0,
            ItemKind.Exchange or ItemKind.Event or ItemKind.Stamp => GetItemPossessNum(exchange.ResourceId, RewardType.Item),
            _ => 0,
        };

    /// <summary>
    /// Gives a true count for items only; for all else the result is 1 for owned and 0 for not.
    /// </summary>
    static int GetItemPossessNum(int id, RewardType type)
    {
        if (type == RewardType.Item)
            return Tables.ItemMasterTable.FindById(id)?.GetUserItemNum() ?? 0;
        // Without player data the switch is not reached and nothing counts as owned. A new reward
        // type needs its own arm, or it will show as 0.
        bool isOwned =
            ProxyBase.Data is { } data
            && type switch
            {
                RewardType.Card => data.CardOf(id) != null,
                RewardType.Costume3d => data.Costume3d.Values.Any(row => row.CostumeId == id),
                RewardType.CostumeSd => data.CostumeSd.Values.Any(row => row.CostumeId == id),
                RewardType.CostumeAnim2d => data.CostumeAnim2d.Values.Any(row => row.CostumeId == id),
                RewardType.CharacterVoice => data.CharacterVoice.Values.Any(row => row.VoiceId == id),
                RewardType.PracticeMenu => data.PracticeMenu.Values.Any(row => row.PracticeMenuId == id),
                _ => false,
            };
        return isOwned ? 1 : 0;
    }
}
