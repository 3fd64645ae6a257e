/*
 * Holds the table of menu buttons and picks the character who stands beside them. CharacterTopView
 * makes one tile per entry, and CharacterTopPresenter joins tiles to entries by position, so the
 * order of the table decides both the layout and where each tap leads.
 */
namespace QV.Chara;

public enum CharacterTopSceneType
{
    None,
    CardList,
    TeamFormation,
    LockerRoom,
    CharacterList,
    TrainingBoard,
    UniformChange,
    CardEnhance,
    CardBoard,
}

/// <summary>Where the buttons of the character menu lead, and who stands beside them.</summary>
public static class CharacterTopModel
{
    public sealed record MenuEntry(CharacterTopSceneType Type, string TextKey, string Icon, string Scene, SceneArgs? Args = null);

    public static readonly IReadOnlyList<MenuEntry> Entries =
    [
        CardList(CharacterTopSceneType.CardList, "PLAYER_TOP_CARD_LIST_BUTTON", "cards", TRANSITION_TYPE.CARD_DETAIL),
        CardList(CharacterTopSceneType.CardEnhance, "PLAYER_TOP_CARD_ENHANCE_BUTTON", "spirit", TRANSITION_TYPE.CARD_ENHANCE),
        CardList(CharacterTopSceneType.CardBoard, "PLAYER_TOP_CARD_BOARD_BUTTON", "star", TRANSITION_TYPE.CARD_BOARD),
        new(CharacterTopSceneType.LockerRoom, "PLAYER_TOP_WAITING_ROOM_BUTTON", "bottle", SceneConstants.WAITING_ROOM),
        new(CharacterTopSceneType.TeamFormation, "PLAYER_TOP_TEM_INFO_BUTTON", "deck", SceneConstants.CARD_DECK),
        CharacterList(CharacterTopSceneType.CharacterList, "PLAYER_TOP_PLAYER_LIST_BUTTON", "friends", SceneConstants.CHARACTER_PROFILE),
        CharacterList(CharacterTopSceneType.TrainingBoard, "PLAYER_TOP_TRAINING_BOARD_BUTTON", "practice", SceneConstants.CHARACTER_BOARD),
        CharacterList(CharacterTopSceneType.UniformChange, "PLAYER_TOP_UNIFORM_BUTTON", "team", SceneConstants.UNIFORM_CHANGE),
    ];

    /// <summary>
    /// The three card buttons open the same list scene and differ only in the purpose that travels
    /// in its arguments.
    /// </summary>
    static MenuEntry CardList(CharacterTopSceneType type, string key, string icon, TRANSITION_TYPE purpose) =>
        new(type, key, icon, SceneConstants.CARD_LIST, new CardListArgs(purpose));

    /// <summary>
    /// The second argument is true only when next is CHARACTER_BOARD, so of the three entries here
    /// only the training board sets it.
    /// </summary>
    static MenuEntry CharacterList(CharacterTopSceneType type, string key, string icon, string next) =>
        new(type, key, icon, SceneConstants.CHARACTER_LIST, new CharacterListArgs(next, next == SceneConstants.CHARACTER_BOARD, true));

    /// <summary>
    /// Picks evenly among the rows whose IsShow is 1. Next excludes its upper bound, so three such
    /// rows give an index from 0 to 2; with no such row the result is id 1.
    /// </summary>
    public static int GetRandomCharacterId(IEnumerable<CharacterMaster> characters, Random dice) =>
        characters.Where(static row => row.IsShow == 1).ToList() is { Count: > 0 } shown ? shown[dice.Next(shown.Count)].Id : 1;
}
