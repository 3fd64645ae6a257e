using System.Text.Json;

namespace QV.Chara;

public sealed record VoicePlayedInfo(int voice_id, bool is_new);

/// <summary>The stored form of which lines were never played, for all characters together.</summary>
public sealed record VoicePlayedList(VoicePlayedInfo?[]? played_info)
{
    /// <summary>A text that cannot be read counts as empty: every line is new again.</summary>
    public static OrderedDictionary<int, bool> CreateVoicePlayedDictionary(string? json)
    {
        var isNew = new OrderedDictionary<int, bool>();
        try
        {
            foreach (var info in (JsonSerializer.Deserialize<VoicePlayedList>(json ?? "{}")?.played_info ?? []).OfType<VoicePlayedInfo>())
                isNew[info.voice_id] = info.is_new;
        }
        catch (JsonException) { }
        return isNew;
    }

    public static string Write(OrderedDictionary<int, bool> isNew) =>
        JsonSerializer.Serialize(new VoicePlayedList([.. isNew.Select(static line => new VoicePlayedInfo(line.Key, line.Value))]));
}
