namespace QV;

/// <summary>For every screen that shows one character.</summary>
public sealed record CharacterArgs(int CharacterId = 1, bool IsAddSubScene = false) : SceneArgs;

/// <param name="NextSceneName">The scene to open with <see cref="CharacterArgs"/> when a character is chosen.</param>
/// <param name="SelectedCharacterId">The character that is marked as the current setting.</param>
/// <param name="OpenCharacterId">Chosen at once, without showing the list.</param>
public sealed record CharacterListArgs(
    string NextSceneName = SceneConstants.HOME,
    bool IsAddSubScene = false,
    bool IsFadeOut = false,
    IReadOnlyList<int>? NewBadgeCharacterIds = null,
    int SelectedCharacterId = 0,
    int? OpenCharacterId = null
) : SceneArgs;
