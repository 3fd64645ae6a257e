/*
 * Joins the voice lines of one character with the marks of unplayed lines kept in local
 * preferences. The marks of all characters are loaded and written as one text, so the dictionary
 * also carries lines that this character does not have.
 */
namespace QV.Chara;

public sealed record VoiceListCellData(CharacterVoiceMaster Line, bool IsNew, bool IsOpened);

/// <summary>The lines of one character: which are unlocked, and which were never played.</summary>
public sealed class CharacterVoiceListModel
{
    public const string VOICE_PLAYED_KEY = "VoicePlayedData";
    readonly PlayerVoiceListVoiceDataReader reader;
    readonly OrderedDictionary<int, bool> isNew = VoicePlayedList.CreateVoicePlayedDictionary(
        LocalPrefs.Instance.Get<string>(VOICE_PLAYED_KEY)
    );

    public CharacterVoiceListModel(int characterId)
    {
        reader = new(characterId);
        // Stored marks win, and unknown lines start as new. GetVoiceListCellData indexes the
        // dictionary directly and needs this entry for each line.
        foreach (var line in reader.List)
            isNew.TryAdd(line.Id, true);
    }

    public IEnumerable<VoiceListCellData> GetVoiceListCellData() =>
        reader.List.Select(line => new VoiceListCellData(line, isNew[line.Id], reader.IsOpen(line)));

    public void UpdateIsNew(int voiceId)
    {
        isNew[voiceId] = false;
        LocalPrefs.Instance.Set(VOICE_PLAYED_KEY, VoicePlayedList.Write(isNew));
    }
}
