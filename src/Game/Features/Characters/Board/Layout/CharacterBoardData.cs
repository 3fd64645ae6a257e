using System.Text.Json.Serialization;

namespace QV.Chara.Board;

/// <summary>A board's layout as a document of cells. The game itself takes its layouts from the panel table.</summary>
public sealed record CharacterBoardData(int boardNumX, int boardNumY, PanelDictionary panelDataDocs);

public sealed record PanelCellData(bool isInitialPanel, int panelId, ReleaseConditionType conditionType)
{
    [JsonIgnore]
    public bool IsEmptyPanel => !isInitialPanel && panelId < 1;
}

/// <summary>Cells by name, stored as two parallel lists.</summary>
public sealed record PanelDictionary(string[] keys, PanelCellData[] values)
{
    public static PanelDictionary Of(Dictionary<string, PanelCellData> cells) => new([.. cells.Keys], [.. cells.Values]);

    public Dictionary<string, PanelCellData> ToDictionary() => keys.Zip(values).ToDictionary();
}

/// <summary>Names a cell: "x:3y:12".</summary>
public readonly record struct BoardAccesor(int X, int Y)
{
    public string AccessIndex => $"x:{X}y:{Y}";
}
