using QV.Practice.UserData;
using R3;

namespace QV.Practice;

/// <summary>The five slots of the set that is being edited, and how many of them are taken.</summary>
sealed class PracticeSelectPlayerTmpOrgView : SceneView
{
    readonly PracticeSelectPlayerTmpOrgCellView[] cellList = [new(), new(), new(), new(), new()];
    readonly Label orgInfoText = Line("Count", "", Face.Number, Tone.Deep, TextAlign.Right);

    /// <summary>The character of a tapped slot.</summary>
    public Observable<int> OnSelectChara => cellList.Select(static cell => cell.SelectBtn.Taps.Select(_ => cell.IdentityId)).Merge();

    protected override SceneObject Build() =>
        Well(
            "Members",
            Line("Title", Text("PRACTICE_SELECT_PLAYER_MEMBERS"), Face.Lead, Tone.Deep).At(TopLeft, 24, 12, 270, 48),
            orgInfoText.At(TopRight, 24, 12, 120, 48),
            Down(9, cellList).At(Fill).Below(69)
        );

    /// <param name="isFixed">Whether a character cannot be taken out.</param>
    public void SetViewContents(UPracticeDeckDO deck, Func<int, bool> isFixed)
    {
        int[] ids = deck.CharacterIds;
        var joined = PracticeUserDataDeck.GetJoinCharaSlotIdList(deck);
        orgInfoText.Text = $"{ids.Count(static id => id > 0)}/{ids.Length}";
        foreach (var (cell, id) in cellList.Zip(ids))
            cell.SetContent(id, joined.Contains(id), id > 0 && !isFixed(id));
    }
}
