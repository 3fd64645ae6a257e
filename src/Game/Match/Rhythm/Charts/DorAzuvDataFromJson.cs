using System.Text.Json;

namespace QV.DorAzuv;

/// <summary>A chart as its file has it. Times are in microseconds.</summary>
public sealed record DorAzuvDataFromJson(int timeLength, NotesDataFromJson[] dataList)
{
    /// <summary>Null when there is no text, or it holds no chart.</summary>
    public static DorAzuvDataFromJson? Parse(string? json)
    {
        try
        {
            return JsonSerializer.Deserialize<DorAzuvDataFromJson>(json ?? "null") is { dataList: not null } chart ? chart : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

public sealed record NotesDataFromJson(int NotesTypeInGame, int startTime, int duration);

/// <summary>A note that waits to be spawned. Times are in milliseconds.</summary>
public readonly record struct NotesInTimelineData(NotesType Type, float StartTime, float Duration);
