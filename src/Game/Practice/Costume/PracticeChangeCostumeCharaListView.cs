/*
 * Lets the player choose whom to dress, by tapping a head or stepping with the arrows. Neither
 * moves the selection by itself: both send an id through OnSelectChara, and the scene answers with
 * UpdateDialogViewState, which sets the ring and the index that the arrows count from.
 * SetViewContents has to fill the row before that.
 */
using R3;

namespace QV.Practice;

/// <summary>The heads of the set below the figure, and two arrows beside it that go round them.</summary>
public sealed class PracticeChangeCostumeCharaListView : SceneView
{
    readonly QVButton moveLeftBtn = Stepper("PrevChara", "left");
    readonly QVButton moveRightBtn = Stepper("NextChara", "right");
    readonly SceneObject cellListParent = Across(15);
    readonly Subject<int> onSelectChara = new();
    PracticeChangeCostumeCharaCellView[] cellList = [];
    int selectBtnIdx;

    public Observable<int> OnSelectChara => onSelectChara;

    protected override SceneObject Build()
    {
        OnTap(moveLeftBtn, () => Step(-1));
        OnTap(moveRightBtn, () => Step(1));
        return Sized(
            "CharaList",
            new(840, 936),
            moveLeftBtn.At(Left, 0, 30, 96, 96),
            moveRightBtn.At(Right, 0, 30, 96, 96),
            Image("Plate", Parts.Glass).At(Bottom, h: 156),
            cellListParent.At(Bottom, h: 156)
        );
    }

    public void SetViewContents(IEnumerable<int> charaIds)
    {
        cellList = [.. charaIds.Select(static id => new PracticeChangeCostumeCharaCellView(id))];
        cellListParent.ReplaceChildren(cellList);
        foreach (var cell in cellList)
            OnTap(cell.SelectBtn, () => onSelectChara.OnNext(cell.IdentityId));
    }

    public void UpdateDialogViewState(int charaId)
    {
        foreach (var cell in cellList)
            cell.UpdateSelectView(cell.IdentityId == charaId);
        // FindIndex gives -1 for an id without a cell; it is raised to 0, so the arrows then count
        // from the first head although none is ringed.
        selectBtnIdx = Math.Max(Array.FindIndex(cellList, cell => cell.IdentityId == charaId), 0);
    }

    void Step(int by)
    {
        // Adding the length keeps the remainder from going negative: with 5 heads, a step left
        // from index 0 gives (0 - 1 + 5) % 5 = 4, the last one. The check above avoids a division
        // by zero in an empty row.
        if (cellList.Length > 0)
            onSelectChara.OnNext(cellList[(selectBtnIdx + by + cellList.Length) % cellList.Length].IdentityId);
    }
}

/// <summary>A character's head to tap; ringed while he is selected.</summary>
sealed class PracticeChangeCostumeCharaCellView(int charaId) : SceneView
{
    readonly CharaIconSdView iconView = new();
    readonly Image selectImg = Image("Selected", Parts.Dot, Tone.Lemon);

    public int IdentityId => charaId;
    public QVButton SelectBtn { get; } = Area($"Chara{charaId}");

    protected override SceneObject Build()
    {
        SelectBtn.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
        SelectBtn.Object.ReplaceChildren([selectImg.At(Fill, -3, -3), iconView.At(Fill, 3, 3)]);
        iconView.Load(charaId);
        return Sized("CharaCell", new(132), SelectBtn.At(Fill));
    }

    public void UpdateSelectView(bool isSelected) => selectImg.IsEnabled = isSelected;
}
