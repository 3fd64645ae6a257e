namespace QV.Home;

/// <summary>One of the five home positions that holds a card.</summary>
/// <param name="Position">Counts from 1.</param>
public sealed record HomePlace(int Position, CardMaster Card, int CostumeType)
{
    public const int Count = 5;

    /// <summary>The costume of a character for whom the player has chosen none.</summary>
    const int DefaultCostumeType = 1;

    static UHomeCardVO? Row => ProxyBase.Data?.HomeCard.Values.FirstOrDefault()?.VO;

    public static int[] CardIds => Row is { } row ? [row.card_id_1, row.card_id_2, row.card_id_3, row.card_id_4, row.card_id_5] : [];

    public static IEnumerable<HomePlace> All =>
        from slot in CardIds.Zip(HomeProxy.CostumeIds).Index()
        let card = DatabaseManager.Instance.CardMasterTable.FindById(slot.Item.First)
        where card != null
        select new HomePlace(slot.Index + 1, card, GetAnim2dCostumeType(slot.Item.Second));

    static int GetAnim2dCostumeType(int costumeId) =>
        DatabaseManager.Instance.CostumeAnim2dMasterTable.FindById(costumeId)?.CostumeType ?? DefaultCostumeType;
}
