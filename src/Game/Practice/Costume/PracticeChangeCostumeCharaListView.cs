using R3;

namespace QV.Practice;

/// <summary>The heads of the set below the figure, and two arrows beside it that go round them.</summary>
public sealed class PracticeChangeCostumeCharaListView : SceneView
{
    readonly QVButton moveLeftBtn = Round("PrevChara", "left"),
        moveRightBtn = Round("NextChara", "right");
    readonly SceneObject cellListParent = Across(15);
    readonly Subject<int> onSelectChara = new();
    readonly List<(int CharaId, Image SelectImg)> cellList = [];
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
        foreach (int id in charaIds)
        {
            var (button, icon, selectImg) = (Area($"Chara{id}"), new CharaIconSdView(), Image("Selected", Parts.Dot, Tone.Lemon));
            button.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
            button.Object.ReplaceChildren([selectImg.At(Fill, -3, -3), icon.At(Fill, 3, 3)]);
            cellListParent.AddChild(button.WithSize(132, 132));
            icon.Load(id);
            OnTap(button, () => onSelectChara.OnNext(id));
            cellList.Add((id, selectImg));
        }
    }

    public void UpdateDialogViewState(int charaId)
    {
        cellList.ForEach(cell => cell.SelectImg.IsEnabled = cell.CharaId == charaId);
        selectBtnIdx = Math.Max(cellList.FindIndex(cell => cell.CharaId == charaId), 0);
    }

    void Step(int by)
    {
        if (cellList.Count > 0)
            onSelectChara.OnNext(cellList[(selectBtnIdx + by + cellList.Count) % cellList.Count].CharaId);
    }
}
