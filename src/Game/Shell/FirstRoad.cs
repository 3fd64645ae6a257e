using Art.People;
using QV.Loading;
using QV.Master.Database;

namespace QV.Shell;

/// <summary>
/// The first steps of a new player, and which of them are passed over because their scene is not part of the game yet.
/// Whoever adds such a scene has nothing to do here: a scene that exists is used.
/// </summary>
public static class FirstRoad
{
    /// <summary>Each step with the scene that plays it, and what happens without it.</summary>
    static readonly (string Scene, string Instead)[] PassedOver =
    [
        (SceneConstants.OPENING_MOVIE, SceneConstants.LONG_LOADING),
        (SceneConstants.MATCH_TOP, SceneConstants.HOME),
        (SceneConstants.TIPS_LOADING, SceneConstants.HOME),
        (SceneConstants.PRACTICE_MENU_SEQUENCE, SceneConstants.HOME),
    ];

    /// <summary>The prologue cannot ask for the manager's name yet, so the road begins at the school selection, which does.</summary>
    public static bool HasPrologue => false;

    public static bool Has(string scene) => App.Current.Scenes.Has(scene);

    /// <summary>The scene, or what stands in for it.</summary>
    public static string Or(string scene)
    {
        while (!Has(scene) && Array.Find(PassedOver, step => step.Scene == scene) is { Instead: { } instead })
            scene = instead;
        return scene;
    }

    /// <summary>Where a player begins who has just been made.</summary>
    public static string FirstScene() => HasPrologue ? SceneConstants.ADVSCENE : SceneConstants.SCHOOL_SELECT;

    // ---- the end of the prologue

    /// <summary>Makes the manager one of a school and opens the game. False when the server did not take it; the player may try again.</summary>
    public static async Task<bool> Join(int school, CancellationToken token)
    {
        var profile = ProfileProxy.Current;
        // The captain greets the manager who has chosen his school.
        profile.favorite_character_id = Cast.People.Values.First(person => person.Team?.Id == school && person.Has("captain")).Id;
        return (await ProfileProxy.Instance.ProfileEdit(profile, token)).IsOk && await Enter(token);
    }

    /// <summary>Ends the prologue. What home needs is downloaded while the opening movie plays.</summary>
    public static async Task<bool> Enter(CancellationToken token)
    {
        if (!(await TutorialProxy.Instance.TutorialStep((int)TutorialStep.PresentBox, token)).IsOk)
            return false;
        long size = MasterDataDB.GetDownloadDataSize() + LongLoading.GetDownloadSize();
        if (size > 0)
            await LoadingDownloadDialogController.TellSize(size, token);
        await PracticeSceneFadeManager.Instance.FadeOut();
        if (size <= 0 && !MasterDataDB.IsMasterDataLoaded)
            await Trouble.UntilDone(MasterDataDB.InitializeDataBase, token);
        var road = SceneTransitioner.GetHandler();
        road.RemoveSubSceneAll();
        road.Args = size > 0 ? [SceneConstants.HOME, false, true] : [];
        await road.NextScene(size > 0 ? Or(SceneConstants.OPENING_MOVIE) : SceneConstants.HOME);
        return true;
    }
}
