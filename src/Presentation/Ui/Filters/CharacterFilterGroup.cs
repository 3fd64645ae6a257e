/*
 * Lets the player filter by character and stores the choice as a list of ids with their states
 * instead of a bit mask. The toggles themselves are the working state: loading sets them from the
 * saved data, saving copies them back, and the test for a character or pair reads them directly.
 * The saved object is read from the preferences once and then kept, so loading again restores the
 * last stored selection.
 */
namespace QV.Home;

public sealed class CharacterFilterSaveData
{
    public bool isAllOn;
    /// <summary>
    /// Not read while isAllOn is true; saving in that state leaves the previous entries in place.
    /// </summary>
    public List<CharacterFilterData> characterFilterDataList = [];
}

public sealed class CharacterFilterData
{
    public int characterId;
    public bool isOn;
}

/// <summary>A toggle for each character that the game shows. The selection is stored by character id, because more characters may be added.</summary>
public sealed class CharacterFilterGroup : BaseFilterGroup
{
    readonly CharacterMaster[] characters;
    CharacterFilterSaveData? saved;

    public CharacterFilterGroup(string saveKey)
        : this(saveKey, [.. DatabaseManager.Instance.CharacterMasterTable.Rows.Where(static character => character.IsShow == 1)]) { }

    CharacterFilterGroup(string saveKey, CharacterMaster[] characters)
        : base(saveKey, Text("CARD_FILTER_CHARACTER"), [.. characters.Select(static character => character.FullName)], columns: 5) =>
        this.characters = characters;

    /// <summary>
    /// Pairs by position, which holds because the toggles are built from this same array.
    /// </summary>
    IEnumerable<(int Id, Toggle Toggle)> Toggles => characters.Select(static character => character.Id).Zip(FollowToggles);

    public bool CheckUseFilter() => FollowToggles.Any(static toggle => toggle.IsOn);

    public void ResetFilterSetting() => Reset();

    public override void LoadFilterSetting()
    {
        saved ??= LocalPrefs.Instance.Get<CharacterFilterSaveData>(SaveKeyName);
        // True for missing data as well as for a stored "all". Only missing data is then written,
        // so that an entry exists from now on.
        if (saved is not { isAllOn: false })
        {
            OnClickAllToggle();
            if (saved == null)
                SaveFilterSetting();
            return;
        }
        AllToggle.SetSilently(false);
        // A character without a stored entry keeps its toggle as it is.
        foreach (var (id, toggle) in Toggles)
            if (saved.characterFilterDataList.Find(entry => entry.characterId == id) is { } entry)
                toggle.SetSilently(entry.isOn);
    }

    public override void SaveFilterSetting()
    {
        saved ??= new();
        saved.isAllOn = AllToggle.IsOn;
        if (!saved.isAllOn)
            saved.characterFilterDataList =
            [
                .. Toggles.Select(static pair => new CharacterFilterData { characterId = pair.Id, isOn = pair.Toggle.IsOn }),
            ];
        LocalPrefs.Instance.Set(SaveKeyName, saved);
    }

    /// <summary>Tests a character or, if <paramref name="characterId"/> is 0, both characters of the pair <paramref name="targetId"/>.</summary>
    public bool InFilterSetting(int targetId, int characterId)
    {
        // For a pair of characters 3 and 7, either toggle is enough. For a single character the
        // pair is null, and comparing an id with null gives false.
        var pair = characterId == 0 ? DatabaseManager.Instance.CharacterCombinationMasterTable.FindById(targetId) : null;
        return AllToggle.IsOn
            || Toggles.Any(one =>
                one.Toggle.IsOn && (one.Id == characterId || one.Id == pair?.CharacterId_1 || one.Id == pair?.CharacterId_2)
            );
    }
}
