/*
 * Puts the board of the character named in the arguments on screen and tries several parts on it.
 * Initialize reads the model, fills the field from it, then sends the layout through JSON and back
 * with ReadBack. A tap on a panel looks up its cell in that result, under the name that CellOf
 * gives both when writing and when reading. The play button hands the same model to Perform, which
 * runs the completion show.
 */
using System.Text.Json;
using Performances;

namespace QV.Chara.Board;

/// <summary>For developers: the completion show, and the parts of the character screens that no screen uses.</summary>
public sealed class CharacterBoardTestScene(CharacterBoardTestView view) : QVSceneBase
{
    const int GridSize = 20;

    protected override async Task Initialize()
    {
        int id = ArgsAs<CharacterArgs>().CharacterId;
        // The character must have a board, since a null model fails on the next line.
        var model = CharacterBoardModel.Read(id)!;
        model.UpdateBoardStatus(ProxyBase.User!.Rank);
        view.Field.InitializeBoard(model.Panels, id, movesCamera: true);
        view.Field.Refresh(model.PracticePoint);
        view.Field.Camera.Input = new CharacterBoardInputEditor();
        var cells = ReadBack(model).panelDataDocs.ToDictionary();
        Object
            .Add(new BoardController { BoardCanvasRoot = view.Field.Object })
            .InitializeBoard(panel => view.Cell.Text = $"{CellOf(panel)} {cells[CellOf(panel)]}");
        view.Cell.Text = $"Board 2 is open: {Dialog.ResetConfirmDialog.IsReleaseBoard(id, 2)}";
        view.Techniques.Show([new(3, false, "得意技", "A signature technique", true), new(3, true, "必殺技", "Not mastered yet", false)]);
        OnTap(view.Play, () => Perform(model));
        await PracticeSceneFadeManager.Instance.FadeIn();
    }

    static string CellOf(BoardPanel panel) => new BoardAccesor(panel.PanelMaster.PanelX, panel.PanelMaster.PanelY).AccessIndex;

    /// <summary>The board's layout after a round trip through its document.</summary>
    static CharacterBoardData ReadBack(CharacterBoardModel model)
    {
        // Cells are keyed by position, so two panels on one cell would make ToDictionary throw. A
        // panel at 3, 12 is stored under "x:3y:12".
        var cells = model.Panels.ToDictionary(
            CellOf,
            static panel => new PanelCellData(
                panel.IsStartPanel,
                panel.PanelMaster.Id,
                (ReleaseConditionType)panel.PanelMaster.ConditionType
            )
        );
        string document = JsonSerializer.Serialize(new CharacterBoardData(GridSize, GridSize, PanelDictionary.Of(cells)));
        return JsonSerializer.Deserialize<CharacterBoardData>(document)!;
    }

    Task Perform(CharacterBoardModel model)
    {
        var show = new CharacterBoardComplete();
        view.Object.AddChild(show.Open());
        return show.Perform(model.CharacterMaster.Id, model.GetSkeletonSdId(), model.GetCompleteNoticeText(), SoundPlayer);
    }
}
