/*
 * Holds a player's cards and finds their master data by card_id.
 */
namespace QV.Card;

// A player's cards in the form of a data file.

public sealed class CardParam
{
    public UserData userData = new();
}

public sealed class UserData
{
    public CardInfo[] cardInfo = [];
}

public sealed class CardInfo
{
    public int card_id;
    public int captain_skill_lv;
    public string lv = "";

    /// <summary>
    /// Keeps the first row found, even if card_id changes later; a null result is looked up again.
    /// </summary>
    public CardMaster? CardMaster => field ??= DatabaseManager.Instance.CardMasterTable.FindById(card_id);

    public int captain_skill_id => CardMaster?.CaptainSkillId_1 ?? 0;

    public int stamina => CardMaster?.StatusPhysicalMin ?? 0;
}
