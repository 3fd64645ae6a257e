using static QV.QVConstants.Practice;

namespace QV.Practice.UserData;

/// <summary>Reads the six sets. Set 1 practises; sets 2 to 6 are stored ones, which the player knows as 1 to 5.</summary>
public static class PracticeUserDataDeck
{
    public static IEnumerable<int> CharaSetNumList => Enumerable.Range(1, MAX_DECK_NUMBER);

    /// <summary>The cache's own row, or a default set.</summary>
    public static UPracticeDeckDO GetPracticeDeck(int deckNumber) => Stored(deckNumber) ?? CreateEmptyCharaSet(deckNumber);

    public static UPracticeDeckDO CreateEmptyCharaSet(int setNum)
    {
        var set = new UPracticeDeckDO(new UPracticeDeckVO { name = DefaultName(setNum), number = setNum }.WithZeros());
        if (setNum == USE_INGAME_DECK_NUMBER)
        {
            set.CharacterIds = [.. INIT_DECK_CHARA_IDS];
            set.JoinNumbers = [.. INIT_DECK_JOIN_CHARA_IDXS];
        }
        return set;
    }

    public static string DefaultName(int setNum) => $"セット{Math.Max(setNum - 1, 1)}";

    public static List<UPracticeDeckDO> GetDeckAll() => [.. CharaSetNumList.Select(GetPracticeDeck)];

    /// <summary>Against its name: true when the server does store this set.</summary>
    public static bool IsNotCreatePracticeDeckOnServer(int deckNumber) => Stored(deckNumber) != null;

    /// <summary>The joined characters' ids, in joining order.</summary>
    public static List<int> GetJoinCharaSlotIdList(UPracticeDeckDO deck)
    {
        int[] ids = deck.CharacterIds;
        return [.. deck.JoinNumbers.Where(slot => slot >= 1 && slot <= ids.Length).Select(slot => ids[slot - 1])];
    }

    public static int[] GetDeckCharaIdList(UPracticeDeckDO deck) => deck.CharacterIds;

    /// <summary>The five slots of the practising set.</summary>
    public static int[] PractisingCharaIds => GetDeckCharaIdList(GetPracticeDeck(USE_INGAME_DECK_NUMBER));

    static UPracticeDeckDO? Stored(int number) => ProxyBase.Data?.PracticeDeck.Values.FirstOrDefault(row => row.Number == number);
}
