using QV.Practice.Api;

namespace QV.Practice;

/// <summary>The practising set while it is edited, and the characters to choose from.</summary>
sealed class PracticeSelectPlayerDialogModel
{
    public PracticeSelectPlayerTmpData TmpData { get; } = new();

    UPracticeDeckDO Deck => TmpData.GetTmpOrgData();

    /// <summary>Nobody is in the set.</summary>
    public bool IsNotSelectPlayer => Deck.CharacterId1 < 1;

    /// <summary>Schools in the order of their lowest character id.</summary>
    public static IEnumerable<PracticeSelectPlayerListCellData> MoldingSelectPlayerList() =>
        from character in DatabaseManager.Instance.CharacterMasterTable.Rows
        where character.IsShow > 0
        group character by character.SchoolId into school
        where DatabaseManager.Instance.SchoolMasterTable.FindById(school.Key) != null
        select new PracticeSelectPlayerListCellData(school.Key, [.. school]);

    /// <summary>Takes a character out of the set, or adds him while there is room.</summary>
    public void Toggle(int charaId) =>
        _ = TmpData.GetSelectSlot(charaId) > 0 ? TmpData.DeletePracticeChara(charaId) : TmpData.SetPracticeChara(charaId);

    /// <summary>Saves the set as the practising one. Somebody always joins in.</summary>
    public Task<bool> ApplyOrgData(CancellationToken token)
    {
        Deck.VO.number = QVConstants.Practice.USE_INGAME_DECK_NUMBER;
        if (!Deck.JoinNumbers.Any(static slot => slot > 0))
            Deck.VO.join_character_number_1 = 1;
        return PracticeApiDataManager.SaveDeck(Deck, token);
    }
}
