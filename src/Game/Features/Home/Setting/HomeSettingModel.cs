namespace QV.Home.Setting;

/// <summary>An owned card in the list of the home card settings.</summary>
public sealed record SettingCellData(UCardDO UCardDO, CardMaster Card, CharacterMaster Character) : ICardFilterRow
{
    public int Rarity => Card.Rarity;
    public int SchoolYear => Character.SchoolYear;
    public int SchoolId => Character.SchoolId;
    public int CharaPosition => Character.Position;
}

/// <summary>The cards that the player owns, and those that he has put into the five slots.</summary>
public sealed class HomeSettingModel
{
    readonly int[] saved = [.. HomePlace.CardIds.Where(static id => id > 0)];
    readonly List<SettingCellData> slots;

    public HomeSettingModel() => slots = [.. saved.Distinct().SelectMany(id => Cards.Where(row => row.Card.Id == id))];

    public IReadOnlyList<SettingCellData> Cards { get; } =
    [
        .. from own in ProxyBase.Data!.Card.Values
        let card = DatabaseManager.Instance.CardMasterTable.FindById(own.CardId)
        let character = DatabaseManager.Instance.CharacterMasterTable.FindById(card?.CharacterId ?? 0)
        where character != null
        select new SettingCellData(own, card!, character),
    ];

    /// <summary>Packed at the front, in the order in which they were chosen.</summary>
    public IReadOnlyList<SettingCellData> Slots => slots;
    public bool IsEqualCardIds => slots.Select(static row => row.Card.Id).SequenceEqual(saved);

    /// <summary>From 1; 0 for a card in no slot.</summary>
    public int PositionOf(SettingCellData row) => slots.IndexOf(row) + 1;

    public void Toggle(SettingCellData row)
    {
        if (!slots.Remove(row) && slots.Count < HomePlace.Count)
            slots.Add(row);
    }

    public HomeCardEditRequestVO Request()
    {
        int IdAt(int slot) => slots.ElementAtOrDefault(slot)?.Card.Id ?? 0;
        return new()
        {
            card_id_1 = IdAt(0),
            card_id_2 = IdAt(1),
            card_id_3 = IdAt(2),
            card_id_4 = IdAt(3),
            card_id_5 = IdAt(4),
        };
    }
}
