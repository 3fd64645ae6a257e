using QV.Practice.Api;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>The five stored sets. Only the server's answers change them, so a refused change leaves nothing behind.</summary>
static class PracticeSelectPlayerSetModel
{
    public const int SET_NAME_LENGTH_MAX = 26;

    public static List<UPracticeDeckDO> MoldingSetCellList() =>
        PracticeUserDataDeck.GetDeckAll().FindAll(static set => set.Number != QVConstants.Practice.USE_INGAME_DECK_NUMBER);

    public static bool IsUsed(UPracticeDeckDO set) => set.CharacterIds.Any(static id => id > 0);

    public static string FixEditSetName(string setName, int setNum) =>
        string.IsNullOrWhiteSpace(setName)
            ? PracticeUserDataDeck.DefaultName(setNum)
            : setName[..Math.Min(setName.Length, SET_NAME_LENGTH_MAX)];

    public static Task<bool> EditSetName(int setNum, string setName, CancellationToken token)
    {
        var set = new UPracticeDeckDO(PracticeUserDataDeck.GetPracticeDeck(setNum).VO);
        set.VO.name = FixEditSetName(setName, setNum);
        return PracticeApiDataManager.SaveDeck(set, token);
    }

    /// <summary>Empties the set and gives it its default name back.</summary>
    public static Task<bool> DeleteSet(int setNum, CancellationToken token) =>
        PracticeApiDataManager.SaveDeck(PracticeUserDataDeck.CreateEmptyCharaSet(setNum), token);

    /// <summary>Stores the working set under the name of that set, which the working set keeps.</summary>
    public static Task<bool> SaveSet(PracticeSelectPlayerTmpData tmpData, int setNum, CancellationToken token)
    {
        tmpData.SetSelectPlayer(new() { name = PracticeUserDataDeck.GetPracticeDeck(setNum).Name, number = setNum });
        return PracticeApiDataManager.SaveDeck(tmpData.GetTmpOrgData(), token);
    }
}
