/*
 * Copies lists and set data into the numbered fields of the request objects, sends them through
 * PracticeProxy and boils the answer down to a bool or a result. The calls pass
 * CallOptions.OwnErrors, and the refusals are shown here. The three course calls share Told for
 * that, while SaveDeck has its own branch because a refused name gets a different dialog. Nothing
 * is kept between calls.
 */
namespace QV.Practice.Api;

/// <summary>Turns working data into the practice requests. When one fails, the player has been told why.</summary>
public static class PracticeApiDataManager
{
    public const int JOIN_PLAYER_MAX = 3;
    /// <summary>
    /// Also the length of a PracticeCourse. PracticeStart writes out the same five menu fields by
    /// hand, so a change here needs a change there.
    /// </summary>
    public const int MENU_MAX = 5;
    /// <summary>
    /// Also the length of the empty item list in PracticeUserDataPractice, and tied in the same way
    /// to the eight item fields of PracticeStart.
    /// </summary>
    public const int SUPPORT_ITEM_MAX = 8;
    const int SET_SELECT_PRACTICE_MENU = 0;
    const int SET_SELECT_RECOMMEND_COURSE = 1;

    /// <summary>After a refusal it ends when the player has closed the notice.</summary>
    public static async Task<bool> SaveDeck(UPracticeDeckDO deckDo, CancellationToken token, bool noLoading = false)
    {
        // A join number is a slot counted from 1, not a character id: 2 means the character in
        // character_id_2. A null name is sent as empty text.
        var request = new PracticeDeckEditRequestVO
        {
            name = deckDo.Name ?? "",
            number = deckDo.Number,
            join_character_number_1 = deckDo.JoinCharacterNumber1,
            join_character_number_2 = deckDo.JoinCharacterNumber2,
            join_character_number_3 = deckDo.JoinCharacterNumber3,
            character_id_1 = deckDo.CharacterId1,
            character_id_2 = deckDo.CharacterId2,
            character_id_3 = deckDo.CharacterId3,
            character_id_4 = deckDo.CharacterId4,
            character_id_5 = deckDo.CharacterId5,
        };
        var answer = await PracticeProxy.Instance.SaveDeck(request, token, CallOptions.OwnErrors | (noLoading ? CallOptions.NoLoading : 0));
        // The name notice needs both the TextRefused code and an existing ErrorDialog. If either
        // is missing, the refusal falls through to the general notice, so it is still shown.
        if (answer.Refusal is { Code: ServerCode.TextRefused } name && DialogManager.Instance.GetDialog("ErrorDialog") is { } dialog)
            await dialog.Ask(Text("NAME_EDIT_ERROR_TITLE"), name.Message, [Text("DIALOG_CLOSE")], token);
        else if (answer.Refusal is { } refusal)
            await MaintenanceDialog.Tell(refusal, token).WaitAsync(token);
        // Closing the notice does not turn a refusal into a success; the caller still gets false.
        return answer.IsOk;
    }

    /// <summary>After a refusal it ends when the player has closed the notice.</summary>
    public static async Task<bool> PracticeStart(
        IReadOnlyList<int> practiceMenuIdList,
        IReadOnlyList<int> supportItemIdList,
        bool isRecommend,
        CancellationToken token
    )
    {
        // Places count from 1 and list indexes from 0, and a place beyond the list gives 0, the
        // mark of an empty place. With the menus [7, 9], Menu(2) is 9 and Menu(3) to Menu(5) are
        // 0. Ids after the last numbered field are not sent.
        int Menu(int place) => practiceMenuIdList.ElementAtOrDefault(place - 1);
        int Item(int place) => supportItemIdList.ElementAtOrDefault(place - 1);
        var request = new PracticeStartRequestVO
        {
            number = QVConstants.Practice.USE_INGAME_DECK_NUMBER,
            is_recommend = isRecommend ? SET_SELECT_RECOMMEND_COURSE : SET_SELECT_PRACTICE_MENU,
            practice_menu_id_1 = Menu(1),
            practice_menu_id_2 = Menu(2),
            practice_menu_id_3 = Menu(3),
            practice_menu_id_4 = Menu(4),
            practice_menu_id_5 = Menu(5),
            support_item_id_1 = Item(1),
            support_item_id_2 = Item(2),
            support_item_id_3 = Item(3),
            support_item_id_4 = Item(4),
            support_item_id_5 = Item(5),
            support_item_id_6 = Item(6),
            support_item_id_7 = Item(7),
            support_item_id_8 = Item(8),
        };
        // Told has finished before the stored status is read below, so the check sees the record
        // as it stands after the answer. Failures other than Unreadable give false whatever the
        // status is.
        var answer = await Told(PracticeProxy.Instance.PracticeStartAPI(request, token, CallOptions.OwnErrors), token);
        // After an unreadable answer the course may have begun: no other one could be started before it is over.
        return answer.IsOk
            || (
                answer.Failure == Failure.Unreadable
                && PracticeUserDataPractice.GetPractice().PracticeStatus == (int)PracticeStatus.Reaching
            );
    }

    /// <summary>After a refusal it ends when the player has closed the notice.</summary>
    public static async Task<bool> PracticeMenuStart(IReadOnlyList<int> joinIdList, CancellationToken token)
    {
        // With two joined characters the third field is 0; an id after the third is not sent.
        var request = new PracticeMenuStartRequestVO
        {
            character_id_1 = joinIdList.ElementAtOrDefault(0),
            character_id_2 = joinIdList.ElementAtOrDefault(1),
            character_id_3 = joinIdList.ElementAtOrDefault(2),
        };
        return (await Told(PracticeProxy.Instance.PracticeMenuStartAPI(request, token, CallOptions.OwnErrors), token)).IsOk;
    }

    /// <summary>The menu's result; null after a failure, when the player has closed the notice.</summary>
    /// <param name="itemData">For each character, how many of each item were used.</param>
    public static async Task<PracticeMenuEndVO?> PracticeMenuEnd(
        bool isClean,
        IReadOnlyDictionary<int, Dictionary<int, int>> itemData,
        IReadOnlyList<int> joinIdList,
        CancellationToken token
    )
    {
        // The nested dictionaries become nested lists: { 12: { 3: 2 } } is sent as one entry for
        // character 12 that used item 3 twice. An empty dictionary gives an empty list.
        var request = new PracticeMenuEndRequestVO
        {
            is_clean = isClean,
            item_data =
            [
                .. itemData.Select(static chara => new PracticeMenuUseItemToChara
                {
                    chara_id = chara.Key,
                    use_items = [.. chara.Value.Select(static item => new PracticeMenuUseItem { item_id = item.Key, amount = item.Value })],
                }),
            ],
            character_id_1 = joinIdList.ElementAtOrDefault(0),
            character_id_2 = joinIdList.ElementAtOrDefault(1),
            character_id_3 = joinIdList.ElementAtOrDefault(2),
        };
        return (await Told(PracticeProxy.Instance.PracticeMenuEndGetResultAPI(request, token, CallOptions.OwnErrors), token)).Value;
    }

    /// <summary>
    /// Waits for a call that is already under way and shows its refusal, if there is one. The
    /// answer comes back unchanged, so that callers can still look at IsOk, Failure or Value.
    /// Cancelling the token ends the wait for the notice with an exception.
    /// </summary>
    static async Task<Answer<T>> Told<T>(Task<Answer<T>> call, CancellationToken token)
        where T : class
    {
        var answer = await call;
        if (answer.Refusal is { } refusal)
            await MaintenanceDialog.Tell(refusal, token).WaitAsync(token);
        return answer;
    }
}
