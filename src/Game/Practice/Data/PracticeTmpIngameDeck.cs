using Performances;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>The run's own copy of set 1, whose joined characters may change. The run releases it when the results begin.</summary>
public sealed class PracticeTmpIngameDeck : QVSingletonComponent<PracticeTmpIngameDeck>
{
    readonly UPracticeDeckDO deck = new(new());

    protected override void OnInit() =>
        deck.UpdateValue(PracticeUserDataDeck.GetPracticeDeck(QVConstants.Practice.USE_INGAME_DECK_NUMBER).VO);

    public List<int> GetUseDeckCharaList() => [.. deck.CharacterIds];

    public List<int> GetJoinCharaIdList() => PracticeUserDataDeck.GetJoinCharaSlotIdList(deck);

    public int[] GetJoinCharaNumSlotList() => deck.JoinNumbers;

    public void SetJoinCharaId(int slot1, int slot2, int slot3) => deck.JoinNumbers = [slot1, slot2, slot3];

    /// <summary>The joined character who stands at that side; 0 when nobody has joined.</summary>
    public int GetCharaIdForType(StartType startType) =>
        (GetJoinCharaIdList(), startType) switch
        {
            ([], _) => 0,
            ([var left, ..], StartType.Left) => left,
            ([_, var middle, _], StartType.Center) => middle,
            ([.., var last], _) => last,
        };
}
