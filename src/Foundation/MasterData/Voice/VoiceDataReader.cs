using System.Globalization;

namespace QV.MasterData;

public interface IVoiceDataReader
{
    CharacterVoiceMaster? GetValue();

    CharacterVoiceMaster? GetRandomValue();
}

/// <summary>A picker that the voice markers of match cut scenes can ask.</summary>
public interface IMarkerVoiceDataReader
{
    CharacterVoiceMaster? GetMarkerCharacterVoiceMaster();
}

/// <summary>Chooses the line that a character speaks in one situation. No line means that the character stays silent.</summary>
public abstract class VoiceDataReader(string playType, int characterId) : IVoiceDataReader
{
    public string PlayType { get; } = playType.ToLowerInvariant();

    public int CharacterId { get; private set; } = characterId;

    /// <summary>The source of random picks. A match gives its own, so that a replay says the same lines.</summary>
    public Random? Dice { get; set; }

    protected VoiceDataReader(QVConstants.App.VoiceSerif.PlayType playType, int characterId)
        : this(QVConstants.App.VoiceSerif.playTypeDictionary[playType], characterId) { }

    /// <summary>The character's lines of this play type.</summary>
    protected IEnumerable<CharacterVoiceMaster> Lines => FindByharacterIdPlayType(CharacterId, PlayType);

    public virtual void Update(int characterId) => CharacterId = characterId;

    public virtual CharacterVoiceMaster? GetValue() => Lines.FirstOrDefault();

    public virtual CharacterVoiceMaster? GetRandomValue() => OneOf(Lines);

    /// <summary>A line of another character; the picker keeps its own.</summary>
    public CharacterVoiceMaster? GetRandomValue(int characterId) => OneOf(FindByharacterIdPlayType(characterId, PlayType));

    /// <summary>Deleted lines are found too.</summary>
    public static CharacterVoiceMaster? FindById(int id) => DatabaseManager.Instance.CharacterVoiceMasterTable.FindById(id);

    public static IEnumerable<CharacterVoiceMaster> FindByCharacterId(int characterId) =>
        DatabaseManager
            .Instance.CharacterVoiceMasterTable.FindByCharacterId(characterId)
            .Where(static line => line.DeletedAt is null or "" or "NULL");

    public static IEnumerable<CharacterVoiceMaster> FindByharacterIdPlayType(int characterId, string playType) =>
        FindByCharacterId(characterId).Where(line => playType.Equals(line.PlayType, StringComparison.OrdinalIgnoreCase));

    protected CharacterVoiceMaster? OneOf(IEnumerable<CharacterVoiceMaster> lines) => lines.ToArray().RandomElementAt(Dice);

    /// <summary>The lines whose first selection text is this one.</summary>
    protected IEnumerable<CharacterVoiceMaster> LinesFor(string param) => Lines.Where(line => line.GeneralParam_1 == param);

    protected static int? Number(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
}

/// <summary>A picker that needs arguments to choose: without them it has no line.</summary>
public abstract class KeyedVoiceDataReader(string playType, int characterId) : VoiceDataReader(playType, characterId)
{
    public sealed override CharacterVoiceMaster? GetValue() => null;

    public sealed override CharacterVoiceMaster? GetRandomValue() => null;
}
