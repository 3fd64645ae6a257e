/*
 * Arranges a fixed cast of players and a ball in a stadium scene that is loaded on top of the
 * current one. Arrange runs the player files and the scene load side by side, then places the
 * people, takes the time and offers the buttons. The scene is not part of the exhibit's own
 * objects, so OnDestroyed has to unload it.
 */
using Art.World3D;
using QV.Chara;
using QV.Match;

namespace QV.Tools;

/// <summary>Twelve players in the stadium for a type of league.</summary>
public sealed class StadiumExhibit(int leagueType) : Exhibit
{
    static readonly (int Who, string Motion, string Face, float X, float Z, float Turn)[] Cast =
    [
        (1, "dribble", "firm", 0.4f, 1.1f, 0),
        (2, "run", "shout", -3.4f, 0.2f, 6),
        (4, "sprint", "firm", 3.1f, -1.6f, -4),
        (3, "point", "shout", -1.2f, -5.5f, 0),
        (5, "keeper_ready", "firm", 0, -14.2f, 0),
        (22, "run", "grit", -1.6f, 0.2f, 18),
        (24, "ready", "grit", 2.4f, 3.4f, -130),
        (21, "run", "firm", 5, -3.2f, -8),
        (25, "sidestep", "firm", -4.6f, 3.4f, 110),
        (23, "keeper_ready", "firm", 0.3f, 14.3f, 180),
        (12, "clap", "happy", -8.9f, -6.5f, 80),
        (19, "wave", "smile", -8.9f, -8.2f, 70),
    ];
    Scene? scene;

    /// <summary>The time to load the players and the stadium, without its movie.</summary>
    public TimeSpan LoadTime { get; private set; }

    protected override async Task Arrange()
    {
        long start = System.Diagnostics.Stopwatch.GetTimestamp();
        Watch(new(0, 1.25f, 0.5f), 7.2f, new(24, 3), 42);
        // The task is started here and awaited only after the stadium, so that both loads overlap.
        var files = Preload(Cast.Select(static role => (role.Who, 1, Players.All[role.Who].IsKeeper)));
        var stadium = await LoadStadium();
        await files;
        await Task.WhenAll([.. Cast.Select(Join), stadium.Stadium.Painted]);
        (await Ball()).Transform.LocalPosition = new(0.3f, Solids.BallRadius, 1.7f);
        LoadTime = System.Diagnostics.Stopwatch.GetElapsedTime(start);
        foreach (var movie in stadium.StadiumMovieList ?? [])
            await movie.LoadStadiumMovie();
        var crowd = stadium.Stadium.Crowd;
        Offer("全景", () => Watch(new(0, 0.8f, 0), 13, new(150, 22), 50));
        Offer("近く", () => Watch(new(0.4f, 1.2f, 1.1f), 3.2f, new(-20, 2), 36));
        // Switches between two levels: 0.2 becomes 1, and 1 becomes 0.2.
        Offer("歓声", () => crowd.Joy = crowd.Joy < 1 ? 1 : 0.2f);
        Offer("かくす", () => stadium.OnChangeStadiumObject(Stadium.PartNames, false));
        Offer("もどす", stadium.InitializeActiveStadium);
    }

    async Task<StadiumController> LoadStadium()
    {
        scene = await Assets.LoadSceneImmediatelyAsync(
            AssetDataLoad.GetMatchStadiumScenePath(leagueType),
            LoadMode.Additive,
            Assets.Lifetime
        );
        // If the exhibit went away during the load, OnDestroyed found no scene to unload. It is
        // called again now that the field is set, and the next line then ends Arrange.
        if (IsDestroyed)
            OnDestroyed();
        Lifetime.ThrowIfCancellationRequested();
        return scene!.RootObjects[0].Get<StadiumController>()!;
    }

    async Task Join((int Who, string Motion, string Face, float X, float Z, float Turn) role)
    {
        var body = await Person(role.Who, new(role.X, 0, role.Z), role.Turn, isCaptain: role.Who is 3 or 24);
        // The last argument grows with the number, 0.26 for 2 and 2.86 for 22, so players with the
        // same motion get different values.
        body.Animator.Play(role.Motion, 0, role.Who * 0.13f);
        body.Head!.SetTimelineFaceWeight(Faces.Of(role.Face));
    }

    protected override void OnDestroyed()
    {
        if (scene != null)
            App.Current.Scenes.Unload(scene).Forget();
    }
}
