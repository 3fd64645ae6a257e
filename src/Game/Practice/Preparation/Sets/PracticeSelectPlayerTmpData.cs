using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>
/// The copy of set 1 that the set dialogs edit. Characters stand in the leading slots, and the join numbers follow the characters
/// that they name.
/// </summary>
public sealed class PracticeSelectPlayerTmpData
{
    readonly UPracticeDeckDO deckData = new(new());

    public UPracticeDeckDO GetTmpOrgData() => deckData;

    /// <summary>Begins anew from set 1.</summary>
    public void SyncSelectPlayer() => SetSelectPlayer(PracticeUserDataDeck.GetPracticeDeck(QVConstants.Practice.USE_INGAME_DECK_NUMBER).VO);

    /// <summary>Takes over the values that the record carries.</summary>
    public void SetSelectPlayer(UPracticeDeckVO deckVo) => deckData.UpdateValue(deckVo);

    /// <summary>The character's slot, from 1; 0 when he has none.</summary>
    public int GetSelectSlot(int charaId) => Array.LastIndexOf(deckData.CharacterIds, charaId) + 1;

    /// <summary>Adds a character, who joins when a position is free. False when the set is full.</summary>
    public bool SetPracticeChara(int charaId)
    {
        int[] ids = deckData.CharacterIds;
        int free = Array.IndexOf(ids, 0);
        if (free < 0)
            return false;
        ids[free] = charaId;
        deckData.CharacterIds = ids;
        Join(free + 1);
        return true;
    }

    /// <summary>
    /// Removes a character. The later ones move up, and the first who has not joined takes a position that has become free. False
    /// when the character was not in the set.
    /// </summary>
    public bool DeletePracticeChara(int charaId)
    {
        int[] ids = deckData.CharacterIds;
        var joined = PracticeUserDataDeck.GetJoinCharaSlotIdList(deckData).FindAll(id => id != charaId && id != 0);
        int slot = Array.IndexOf(ids, charaId);
        if (slot >= 0)
            ids[slot] = 0;
        PracticeDefine.TidyUpList(ids);
        deckData.CharacterIds = ids;
        deckData.JoinNumbers = [.. joined.Select(GetSelectSlot), 0, 0, 0];
        if (Array.FindIndex(ids, id => id != 0 && !joined.Contains(id)) is >= 0 and var next)
            Join(next + 1);
        return slot >= 0;
    }

    void Join(int slot)
    {
        int[] numbers = deckData.JoinNumbers;
        if (numbers.Contains(slot) || Array.IndexOf(numbers, 0) is not (>= 0 and var free))
            return;
        numbers[free] = slot;
        deckData.JoinNumbers = numbers;
    }

    /// <summary>Name and number stay.</summary>
    public void AllClear()
    {
        deckData.CharacterIds = new int[5];
        deckData.JoinNumbers = new int[3];
    }
}
