/*
 * Joins the master tables with the player's own rows into one snapshot of a growth board. Read is
 * the way in: it finds the character, his board and its panels, and the constructor then tells
 * neighbouring panels of each other. The panels are marked open or closed as Read found them,
 * while the practice points are looked up on each access. UpdateBoardStatus brings the panels'
 * states up to date for a player rank and has to run before a new model is displayed.
 */
using System.Globalization;
using Performances;
using QV.AssetBundle;

namespace QV.Chara.Board;

/// <summary>
/// One character's growth board as the player's data describe it. After a reset or a change of character a new model is made.
/// </summary>
public sealed class CharacterBoardModel
{
    public const int BoardNumber = 1;

    public CharacterBoardModel(CharacterMaster character, int boardId, IReadOnlyList<BoardPanel> panels)
    {
        CharacterMaster = character;
        BoardId = boardId;
        Panels = panels;
        // Tests each panel against the whole list, so a pair comes up twice, once from each side,
        // and both panels can learn of the other.
        foreach (var panel in panels)
        foreach (var other in panels.Where(other => GrowthBoardRules.AreNeighbours(panel.PanelMaster, other.PanelMaster)))
            panel.SetNeighborPanel(other);
    }

    public CharacterMaster CharacterMaster { get; }
    public int BoardId { get; }
    public IReadOnlyList<BoardPanel> Panels { get; }
    public BoardPanel? SelectedPanel { get; set; }

    /// <summary>
    /// Looked up again on each access, so PracticePoint follows the player's data without a new
    /// model. It is null when the player has no row for the character, and the points then count as
    /// 0.
    /// </summary>
    public UCharacterDO? UserCharacter => CharacterBoardProxy.CharacterFindById(CharacterMaster.Id);
    public int PracticePoint => UserCharacter?.PracticePt ?? 0;

    /// <summary>Without the start panel.</summary>
    public IEnumerable<BoardPanel> Released => Panels.Where(static panel => panel is { IsReleasePanel: true, IsStartPanel: false });
    /// <summary>
    /// Counts the start panel too, unlike Released. All would be true for an empty list, but Read
    /// makes no model without panels.
    /// </summary>
    public bool IsCompleted => Panels.All(static panel => panel.IsReleasePanel);

    /// <summary>In percent, not rounded.</summary>
    public float ReleaseRate => IsCompleted ? 100 : Released.Count() * 100f / Math.Max(Panels.Count - 1, 1);

    /// <summary>Null when the tables lack the character, his board or its panels.</summary>
    public static CharacterBoardModel? Read(int characterId)
    {
        var tables = DatabaseManager.Instance;
        if (
            tables.CharacterMasterTable.FindById(characterId) is not { } character
            || tables.CharacterBoardMasterTable.Rows.FirstOrDefault(row =>
                (row.GroupId, row.Number) == (character.BoardGroupId, BoardNumber)
            )
                is not { } board
        )
            return null;
        // The ids of the panels that the player has opened on this character's board; a panel
        // without such a row counts as closed.
        var open = ProxyBase
            .Data!.CharacterPanel.Values.Where(row => (row.CharacterId, row.BoardNumber, row.VO.is_open) == (characterId, BoardNumber, 1))
            .Select(static row => row.PanelId)
            .ToHashSet();
        // The start panel gets a null effect whatever its row names, so code that reads
        // PanelEffectMaster must expect null there.
        BoardPanel[] panels =
        [
            .. from row in tables.CharacterPanelMasterTable.FindClosestByGroupId(board.PanelGroupId)
            let effect = row.IsStart == 1 ? null : tables.CharacterPanelEffectMasterTable.FindById(row.PanelEffectId)
            select new BoardPanel(row, effect, open.Contains(row.Id)),
        ];
        return panels.Length == 0 ? null : new(character, board.Id, panels);
    }

    public void UpdateBoardStatus(int userRank)
    {
        // Taken once before the loop, so that all panels are judged by the same rate. With 21
        // panels, 5 of them released besides the start panel, it is 5 * 100 / 20 = 25.
        float rate = ReleaseRate;
        foreach (var panel in Panels)
        {
            panel.CheckReleasePanel(false);
            panel.UpdatePanelStatus(userRank, rate);
        }
    }

    public string GetCompleteNoticeText() => CharacterMaster.FullName + Text("CHARACTER_BOARD_COMPLETE_NOTICE");

    public string GetSkeletonSdId()
    {
        // The three parts are padded with zeros but never cut: school 3, path "12" and costume "1"
        // give "03_0012_01". A missing costume gives "00". GetSkeletonSdPaths splits the result at
        // the underscores and yields nothing unless there are exactly three parts.
        string costume = DatabaseManager.Instance.CostumeSdMasterTable.FindById(CharacterMaster.DefaultSdCostumeId)?.SkeletonPath ?? "";
        return $"{CharacterMaster.SchoolId:D2}_{CharacterMaster.SkeletonPath.PadLeft(4, '0')}_{costume.PadLeft(2, '0')}";
    }

    /// <summary>The files of the character's small figure, and those of the items that any small figure can hold.</summary>
    public IEnumerable<string> GetSkeletonSdPaths() =>
        GetSkeletonSdId().Split('_') is [var school, var person, var costume]
            ? CharacterSkeletonDataFactory
                .PreloadPaths(Number(school), Number(person), Number(costume))
                .Concat(AssetManager.Instance.GetLoadAssets(AssetDataLoad.SKELETON_TEXTURE_ITEM_DIR).Select(static file => file.LoadPath))
            : [];

    /// <summary>
    /// Drops the padding again, so "0012" becomes 12; a part that is not a number throws.
    /// </summary>
    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Returns 0 when the item table has no reset item.
    /// </summary>
    public static int GetResetItemId() =>
        DatabaseManager.Instance.ItemMasterTable.Rows.FirstOrDefault(static item => item.Type == (int)ItemKind.BoardReset)?.Id ?? 0;
}
