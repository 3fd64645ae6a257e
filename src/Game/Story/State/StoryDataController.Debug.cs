namespace QV.Story;

/// <summary>What developer scenes set for a script that they open. None of it counts in an ordinary read.</summary>
public sealed partial class StoryDataController
{
    /// <summary>The selected path names a file of the <see cref="ScriptFolder"/>, without its ending.</summary>
    public bool IsLocalRead
    {
        get => field && IsDebugScene;
        set;
    }

    /// <summary>Characters are painted on the spot, with the drawings as they are now.</summary>
    public bool IsLocalAnim2D
    {
        get => field && IsDebugScene;
        set;
    }

    /// <summary>The school whose voices the script uses; 0 for none.</summary>
    public int LocalSchoolId
    {
        get => IsDebugScene ? field : 0;
        set;
    }

    /// <summary>Messages and mouths follow voices.</summary>
    public bool IsVoiced =>
        IsAdvVoicePlay && (ReadStoryMode is StoryManager.Mode.School or StoryManager.Mode.Prologue || LocalSchoolId > 0);

    /// <summary>The cue sheet of the selected episode's voices; empty when it has none.</summary>
    public string VoicesOfSelection => LocalSchoolId > 0 ? VoicesOfScript : GetSchoolCueSheet(EpisodeID);

    string VoicesOfScript =>
        Tables.StorySchoolMasterTable.Rows.FirstOrDefault(row =>
            row.SchoolId == LocalSchoolId && SelectEpisodePath.Contains($"/{row.AdvResource}")
        )
            is { } episode
            ? VoicesOf(episode.Id) ?? ""
            : "";
}
