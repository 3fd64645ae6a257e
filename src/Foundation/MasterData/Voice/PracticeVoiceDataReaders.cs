namespace QV.MasterData;

/// <summary>The lines during a drill and for its result. Unlike in other readers, the play type is case-sensitive.</summary>
public sealed class PracticeVoiceDataReader() : KeyedVoiceDataReader(PLAY_TYPE, 0)
{
    public const string PLAY_TYPE = "PracticePlaying";
    public const string PLAY_TYPE_RESULT = "PracticeResult";

    public CharacterVoiceMaster? GetValue(int characterId, string eventKey) =>
        FindByCharacterId(characterId).FirstOrDefault(line => line.PlayType == PLAY_TYPE && line.GeneralParam_1 == eventKey);

    /// <summary>The line for a result. A row may name several results: "Success-BigSuccess".</summary>
    public CharacterVoiceMaster? GetValueForResult(int characterId, PracticeMenuResult practiceMenuResult) =>
        OneOf(
            FindByCharacterId(characterId)
                .Where(line => line.PlayType == PLAY_TYPE_RESULT && line.GeneralParam_1.Split('-').Contains($"{practiceMenuResult}"))
        );

    /// <summary>The sound files to load before a drill.</summary>
    public List<string> GetFileNames(int characterId) =>
        [
            .. FindByCharacterId(characterId)
                .Where(static line => line.PlayType is PLAY_TYPE or PLAY_TYPE_RESULT)
                .Select(static line => line.FileName)
                .Distinct(),
        ];
}

public sealed class PracticeTopVoiceDataReader(int characterId) : KeyedVoiceDataReader("PracticeTop", characterId)
{
    /// <param name="param">"locker", "Start" or "Wait".</param>
    public CharacterVoiceMaster? GetValue(string param) => LinesFor(param).FirstOrDefault();
}

public sealed class PracticeStartVoiceDataReader(int characterId) : KeyedVoiceDataReader("PracticeStart", characterId)
{
    /// <param name="param">"Ball" or "Whistle".</param>
    public CharacterVoiceMaster? GetValue(string param) => LinesFor(param).FirstOrDefault();
}

public sealed class PracticeResultVoiceDataReader(int characterId) : KeyedVoiceDataReader("PracticeResult", characterId)
{
    /// <summary>The line for a pair that has reached this level.</summary>
    public CharacterVoiceMaster? GetValue(int lv) =>
        LinesFor("CombinationLv").FirstOrDefault(line => Number(line.GeneralParam_2) <= lv && lv <= Number(line.GeneralParam_3));
}

public sealed class PracticeUseItemVoiceDataReader(int characterId) : VoiceDataReader("PracticeUseItem", characterId);

public sealed class PracticeCleanupVoiceDataReader(int characterId) : VoiceDataReader("PracticeCleanup", characterId);

public sealed class PracticeChangeCostumeVoiceDataReader(int characterId) : VoiceDataReader("PracticeChangeCostume", characterId);
