namespace QV.Proxy;

/// <summary>The client's copy of the player's data, by table and row id.</summary>
public sealed partial class UserGetDO
{
    public UserGetDO(UserGetVO vo) => UpdateGetData(vo);

    /// <summary>The player's own record; null before it was received.</summary>
    public UUserDO? UserData
    {
        get
        {
            UUserDO? last = null;
            foreach (var row in u_user.Values)
                last = row;
            return last;
        }
    }

    /// <summary>The number that the player has of an item that is neither a ticket nor a balance.</summary>
    public int ItemCount(int itemId) => Item.Values.FirstOrDefault(item => item.ItemId == itemId)?.Num ?? 0;

    /// <summary>The player's card of this kind; null if he has none.</summary>
    public UCardDO? CardOf(int cardId) => Card.Values.FirstOrDefault(card => card.CardId == cardId);

    /// <summary>The player's record of a character; null if there is none.</summary>
    public UCharacterDO? CharacterOf(int characterId) => Character.Values.FirstOrDefault(row => row.CharacterId == characterId);

    static void MemberUpdate<TRow, TObject>(Dictionary<int, TObject> table, TRow[]? rows, Func<TRow, TObject> make)
        where TRow : UserBaseVO, new()
        where TObject : UserBaseDO<TRow>
    {
        foreach (var row in rows ?? [])
            if (row == null)
                continue;
            else if (table.TryGetValue(row.id, out var known))
                known.UpdateValue(row);
            else
                table.Add(row.id, make(row));
    }
}
