/*
 * Connects a card row with its master data and with the growth of its character, and calculates
 * the card's totals from both. The path leads from the row's card id to MstCard, then to MstChara
 * and UCharacterDo, each of which keeps what it has found.
 */
namespace QV.Proxy;

public sealed partial class UCardDO
{
    CardMaster? card;
    CharacterMaster? character;
    UCharacterDO? owner;

    // Looked up once: the card of a row never changes.
    public CardMaster? MstCard => card ??= DatabaseManager.Instance.CardMasterTable.FindById(VO.card_id);

    public CharacterMaster? MstChara =>
        character ??= MstCard is { } found ? DatabaseManager.Instance.CharacterMasterTable.FindById(found.CharacterId) : null;

    /// <summary>The player's record of the card's character. Its growth improves all cards of that character.</summary>
    public UCharacterDO? UCharacterDo
    {
        get
        {
            if (owner != null || MstChara is not { } found || ProxyBase.Data is not { } data)
                return owner;
            foreach (var row in data.Character.Values)
                if (row.CharacterId == found.Id)
                    return owner = row;
            // A miss is not kept, so a record that arrives later is found by the next call.
            return null;
        }
    }

    public int TotalStatusOffense => Raised(VO.status_offense, UCharacterDo?.StatusOffenseUp);
    public int TotalStatusDefense => Raised(VO.status_defense, UCharacterDo?.StatusDefenseUp);
    public int TotalStatusPhysical => Raised(VO.status_physical, UCharacterDo?.StatusPhysicalUp);
    public int TotalStatusMental => Raised(VO.status_mental, UCharacterDo?.StatusMentalUp);

    /// <summary>
    /// Rounds up: 101 raised by 10 percent is 111.1 and gives 112. Without a character record the
    /// status stays unchanged.
    /// </summary>
    static int Raised(int status, int? percent) => percent is { } up ? (int)MathF.Ceiling((100 + up) * 0.01f * status) : status;
}
