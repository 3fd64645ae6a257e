using System.Globalization;

namespace QV.MasterData;

public interface IVoiceDataReader
{
    CharacterVoiceMaster? GetValue();

    CharacterVoiceMaster? GetRandomValue();
}

/// <summary>A reader for the voice markers of match cut scenes.</summary>
public interface IMarkerVoiceDataReader
{
    CharacterVoiceMaster? GetMarkerCharacterVoiceMaster();
}

/// <summary>Chooses a character's line for one situation. Null means that the character says nothing.</summary>
public abstract class VoiceDataReader(string playType, int characterId) : IVoiceDataReader
{
    public string PlayType { get; } = playType.ToLowerInvariant();

    public int CharacterId { get; private set; } = characterId;

    /// <summary>The random numbers for the choice. A match sets its own, so that a replay has the same lines.</summary>
    public Random? Dice { get; set; }

    protected VoiceDataReader(QVConstants.App.VoiceSerif.PlayType playType, int characterId)
        : this(QVConstants.App.VoiceSerif.playTypeDictionary[playType], characterId) { }

    /// <summary>The character's lines of this play type.</summary>
    protected IEnumerable<CharacterVoiceMaster> Lines => FindByharacterIdPlayType(CharacterId, PlayType);

    public virtual void Update(int characterId) => CharacterId = characterId;

    public virtual CharacterVoiceMaster? GetValue() => Lines.FirstOrDefault();

    public virtual CharacterVoiceMaster? GetRandomValue() => OneOf(Lines);

    /// <summary>A random line of another character. The reader keeps its own character.</summary>
    public CharacterVoiceMaster? GetRandomValue(int characterId) => OneOf(FindByharacterIdPlayType(characterId, PlayType));

    /// <summary>Also finds deleted lines.</summary>
    public static CharacterVoiceMaster? FindById(int id) => DatabaseManager.Instance.CharacterVoiceMasterTable.FindById(id);

    public static IEnumerable<CharacterVoiceMaster> FindByCharacterId(int characterId) =>
        DatabaseManager
            .Instance.CharacterVoiceMasterTable.FindByCharacterId(characterId)
            .Where(static line => line.DeletedAt is null or "" or "NULL");

    public static IEnumerable<CharacterVoiceMaster> FindByharacterIdPlayType(int characterId, string playType) =>
        FindByCharacterId(characterId).Where(line => playType.Equals(line.PlayType, StringComparison.OrdinalIgnoreCase));

    protected CharacterVoiceMaster? OneOf(IEnumerable<CharacterVoiceMaster> lines) => lines.ToArray().RandomElementAt(Dice);

    /// <summary>The lines whose first selection parameter is this text.</summary>
    protected IEnumerable<CharacterVoiceMaster> LinesFor(string param) => Lines.Where(line => line.GeneralParam_1 == param);

    protected static int? Number(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
}

/// <summary>Base of readers that need arguments to choose a line. Without them they return none.</summary>
public abstract class KeyedVoiceDataReader(string playType, int characterId) : VoiceDataReader(playType, characterId)
{
    public sealed override CharacterVoiceMaster? GetValue() => null;

    public sealed override CharacterVoiceMaster? GetRandomValue() => null;
}
