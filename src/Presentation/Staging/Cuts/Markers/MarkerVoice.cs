/*
 * Picks a speaker from the cut's members by the marker's pattern, then a random line of that
 * character with the marker's play type.
 */
using QV.CutScene;

namespace QV.CustomMarker;

/// <summary>The speaker and the line of a voice marker.</summary>
public sealed record MarkerVoice(ICutSceneMember Speaker, CharacterVoiceMaster Line)
{
    /// <summary>Any line of the marker's kind, whatever the score and the relations are. Null when nobody can say one.</summary>
    public static MarkerVoice? Any(MatchVoiceMarker marker, IReadOnlyDictionary<string, ICutSceneMember> members)
    {
        // Sorted by slot name because a dictionary promises no order, and the first entry stands
        // in when no member is captain.
        var own = members
            .Where(static slot => slot.Key.StartsWith(QVConstants.CutPlayer.MAIN_CHARA_OFFSET, StringComparison.Ordinal))
            .OrderBy(static slot => slot.Key)
            .Select(static slot => slot.Value)
            .ToList();
        var captain = own.Find(static member => member.IsCaptain) ?? own.FirstOrDefault();
        // Member leaves the captain out, so a lone main character is not picked by it. Other
        // values are slot numbers, looked up among all members.
        var speaker = marker.PlayVoicePattern switch
        {
            MatchVoicePattern.None => null,
            MatchVoicePattern.Captain => captain,
            MatchVoicePattern.Member => own.FindAll(member => member != captain).RandomElementAt(),
            var slot => members.GetValueOrDefault(QVConstants.CutPlayer.CHARA_OFFSET + QVConstants.CutPlayer.GetOffset((int)slot)),
        };
        if (speaker == null)
            return null;
        // The table holds play types as text, so the enum's name must match exactly, including
        // case.
        string playType = $"{marker.PlayType}";
        var lines = DatabaseManager
            .Instance.CharacterVoiceMasterTable.FindByCharacterId(speaker.CharacterId)
            .Where(line => line.PlayType == playType);
        return lines.ToArray().RandomElementAt() is { } chosen ? new(speaker, chosen) : null;
    }
}
