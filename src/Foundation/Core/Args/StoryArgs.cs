namespace QV;

/// <param name="Tab">The page from 1 to 10; 0 for the one chosen last.</param>
public sealed record StoryTopArgs(int Tab = 0) : SceneArgs;

public sealed record StorySchoolArgs(int SchoolId = 1, int Part = 0, int Chapter = 0) : SceneArgs;

public sealed record StoryOtherArgs(int Part = 0, int Chapter = 0, int Category = 0) : SceneArgs;

/// <summary>The pair of the cross stories. A character of 0 is an empty slot.</summary>
/// <param name="Slot">For the character selection: 0 fills the first slot, 1 the second.</param>
/// <param name="Tapped">For the character selection: the character who is in that slot now.</param>
public sealed record StoryCrossArgs(int SchoolId = 0, int First = 0, int Second = 0, int Slot = 0, int Tapped = 0) : SceneArgs;

public sealed record PhotoAlbumArgs(int SchoolId = 1, string PrevScene = SceneConstants.STORY) : SceneArgs;

/// <summary>For the story scene. Without a selection it plays what the story state has selected.</summary>
/// <param name="Selection">An episode's id, a script's path or a text asset.</param>
/// <param name="HasVoice">Used if the selection is an episode's id.</param>
/// <param name="IsDownloadTold">The player has already been told about the download.</param>
public sealed record AdvArgs(object? Selection = null, bool HasVoice = true, bool IsDownloadTold = false) : SceneArgs;
