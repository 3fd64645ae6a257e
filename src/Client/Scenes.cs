using QV;
using QV.UI;
using Tollbeck;

namespace Client;

/// <summary>A scene's name, and the function that makes it.</summary>
sealed record SceneRow(string Name, Func<Options, INode> Make)
{
    public const string BackKey = "key Escape";

    /// <summary>Sample arguments for <c>--scene</c> and the test of all scenes. They are made after tables and player are loaded.</summary>
    public Func<SceneArgs>? SampleArgs { get; init; }

    /// <summary>
    /// The steps, as for <c>--do</c>, by which the test of all scenes leaves the scene. If null, the test starts the game with the scene.
    /// </summary>
    public string? WayOut { get; init; } = BackKey;

    /// <summary>The description of a developers' scene in their index.</summary>
    public string? Purpose { get; private init; }

    /// <summary>Lists the scene in the index of developers' scenes.</summary>
    public SceneRow ForDevelopers(string purpose, string? wayOut = "key Escape") => this with { Purpose = purpose, WayOut = wayOut };
}

/// <summary>The scenes of a feature. Its file also sets the hooks that the feature implements.</summary>
sealed record Feature(params SceneRow[] Scenes)
{
    public Action<App>? Connect { get; init; }
}

/// <summary>Every scene of the game. Each feature has a file in the folder Features.</summary>
static partial class Scenes
{
    public static Feature[] Features =>
        [
            Shell,
            Loading,
            Home,
            Rewards,
            OptionScreens,
            Messenger,
            Scout,
            Shop,
            Vote,
            Cards,
            CardGrowth,
            Characters,
            Practice,
            PracticeRun,
            Story,
            StoryMenu,
            SideStories,
            League,
            Doubles,
            Social,
            Match,
            MatchResult,
            Rhythm,
            MatchHud,
            Stadiums,
            Tools,
            StoryAndSoundTools,
            Viewers,
            ViewerLoading,
            KitTests,
            DeveloperConsole,
            TestComponents,
            ToolIndex,
            Framework,
        ];

    static readonly string[] NeedNoTables =
    [
        SceneConstants.SPLASH,
        SceneConstants.ENTRY_POINT,
        SceneConstants.TITLE,
        QVSystemSceneLoader.SYSTEM_SCENE,
        nameof(QV.Tools.Sandbox),
    ];

    /// <summary>The screens that a player opens from menus and leaves with the back key.</summary>
    public static IEnumerable<SceneRow> Menus =>
        new[]
        {
            Rewards,
            OptionScreens,
            Scout,
            Shop,
            Vote,
            Cards,
            CardGrowth,
            Characters,
            Practice,
            StoryMenu,
            SideStories,
            League,
            Doubles,
            Social,
        }
            .SelectMany(static feature => feature.Scenes)
            .Where(static row => row is { Purpose: null, WayOut: SceneRow.BackKey });

    public static IEnumerable<SceneRow> Rows => Features.SelectMany(static feature => feature.Scenes);

    public static void Register(App app, Options options)
    {
        bool hasDialogs = false;
        foreach (var row in Rows.Select(row => WithFirstArgs(row, options)))
            app.Scenes.Register(
                row.Name,
                () =>
                {
                    // The splash opens no dialog, so its first picture need not wait for them.
                    if (!hasDialogs && row.Name != SceneConstants.SPLASH)
                    {
                        hasDialogs = true;
                        CommonDialogLoader.Initialize();
                    }
                    return app.Scenes.Loaded.Count > 0 || NeedNoTables.Contains(row.Name)
                        ? row.Make(options)
                        : SceneObject.Flat("Waiting").With(new QV.Shell.WaitingScene(() => row.Make(options)));
                }
            );
    }

    /// <summary>The usual scene: a view and its presenter.</summary>
    static SceneRow Row<TView>(string name, Func<TView, Component> present)
        where TView : SceneView, new() => new(name, _ => Scene(new TView(), present));

    /// <summary>
    /// Scenes that no screen opens and that open no other: tools, and parts of other scenes. They are listed in the index of developers'
    /// scenes; <see cref="SceneRow.ForDevelopers"/> adds a description.
    /// </summary>
    static Feature Apart(params SceneRow[] rows) => new([.. rows.Select(static row => row.ForDevelopers(row.Purpose ?? "", row.WayOut))]);

    /// <summary>Passes the arguments of the command line to the scene when it is made for the first time.</summary>
    static SceneRow WithFirstArgs(SceneRow row, Options options)
    {
        bool isFirst = row.Name == options.Scene;
        return row with
        {
            Make = _ =>
            {
                if (isFirst && (options.Args ?? row.SampleArgs?.Invoke()) is { } args)
                    Navigation.StartWith(args);
                isFirst = false;
                var made = row.Make(options);
                if (row.Purpose != null)
                    made.Object.Add(new BackKeyExit());
                return made;
            },
        };
    }

    /// <summary>A screen on its own canvas, with its presenter.</summary>
    static SceneObject Scene<T>(T view, Func<T, Component>? present = null)
        where T : SceneView
    {
        var root = SceneObject.Flat(view.GetType().Name, new Canvas());
        root.AddChild(view.Open());
        if (present != null)
            root.Add(present(view));
        return root;
    }
}
