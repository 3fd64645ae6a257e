/*
 * Lays out the costume screen and draws the cells of its costume list. The view makes its parts as
 * fields, and Build only places them: the figure and the character list share one column, the
 * character's info and the costume list share the panel. The list gets its cells from the
 * presenter factory, and a presenter turns one PracticeCostumeCellData into icon, name and colour.
 * The view handles no taps itself; whoever holds its public parts does.
 */
namespace QV.Practice;

/// <summary>The selected character at the left, the set below him, and his costumes at the right.</summary>
public sealed class PracticeChangeCostumeView : SceneView
{
    const float StageX = -390;

    public readonly PracticeChangeCostumeSkeletonCharaView Preview = new();
    public readonly PracticeChangeCostumeCharaListView CharaList = new();
    public readonly PracticeChangeCostumeCharaInfoView CharaInfo = new();
    public readonly ListView<PracticeCostumeCellData> Costumes = List(
        "Costumes",
        static () => new PracticeCostumeCellPresenter(),
        new(618, 150)
    );
    public readonly QVButton ApplyBtn = Button("Apply", Text("DIALOG_DECISION"), "check", Kind.Go);

    /// <summary>Covers the screen while a figure is being made.</summary>
    public readonly HitArea InputLimit = Make("InputLimit", new HitArea { IsEnabled = false });

    protected override SceneObject Build()
    {
        var panel = Panel("CostumePanel", CharaInfo.At(Top), Well("Wardrobe", Costumes.At(Fill, 6, 3)).At(Top, 0, 168, 690, 516));
        return Group(
                "ChangeCostume",
                Preview.At(Center, StageX, 15),
                CharaList.At(Center, StageX, -30),
                panel.At(Center, 531, 36, 738, 714),
                ApplyBtn.At(Center, 531, -423, 438, 114),
                Group("Limit", InputLimit.At(Fill)).With(new Canvas { Order = CanvasOrder.Panels })
            )
            .With(new Canvas { Order = PracticeSceneView.MenuOrder });
    }
}

/// <param name="SelectFlg">The character has it on.</param>
public sealed record PracticeCostumeCellData(CostumeSdMaster Costume, bool SelectFlg);

sealed class PracticeCostumeCellPresenter : Cell<PracticeCostumeCellData>
{
    readonly CostumeIconView view = new();
    readonly Label costumeName = Line("Name", "", Face.Lead);
    readonly QVButton selectBtn = Area("Costume", Parts.Panel(24, 1));

    public override QVButton MainButton => selectBtn;

    protected override SceneObject Build()
    {
        // The icon lies on top of the button and takes no hits, so a tap on it still reaches the
        // button.
        selectBtn.Object.ReplaceChildren([
            view.At(Left, 24, -3, 117, 117).With(new CanvasGroup { TakesHits = false }),
            costumeName.At(Left, 171, 0, 420, 48),
        ]);
        return Group("CostumeCell", selectBtn.At(Fill));
    }

    /// <summary>
    /// Sets the colour and the mark for both values of SelectFlg, so a cell that showed a worn
    /// costume before does not keep its look.
    /// </summary>
    protected override void Show(PracticeCostumeCellData row)
    {
        // Not awaited: the name and colour appear without waiting for the icon.
        view.InitializeView(row.Costume.Id, CostumeIconType.CostumeSd).Forget();
        selectBtn.Object.Get<Image>()!.Color = row.SelectFlg ? Tone.Lemon : Tone.Paper;
        view.SetWareIconActive(row.SelectFlg);
        costumeName.Text = row.Costume.Name;
    }
}
