/*
 * Builds the feature that leads into a match. Its only row is the loading screen with tips, which
 * picks a sample or a real loading by the arguments of the transition. The match and its resources
 * are registered with the app in Connect instead, together with the templates for the effects
 * shown during play.
 */
using Performances;
using QV;
using QV.Loading;
using QV.Match;
using QV.Match.CheerSelect;
using QV.Tools;
using Tarnwick;
using Tollbeck;
using static QV.QVConstants.MatchResource;

namespace Client;

static partial class Scenes
{
    static Feature Match =>
        new(new SceneRow(SceneConstants.TIPS_LOADING, static _ => TipsLoadingScene()) { SampleArgs = static () => new SampleMatchArgs() })
        {
            Connect = ConnectMatch,
        };

    /// <summary>A sample match is loaded if the arguments are its own record, or come from the command line.</summary>
    static SceneObject TipsLoadingScene() =>
        Scene(
            new LoadingView(),
            static view =>
                SceneTransitioner.Instance.Args is SampleMatchArgs or SlotArgs ? new SampleMatchLoading(view) : new TipsLoading(view)
        );

    // The match and its resources need what the loading has prepared; they cannot be opened alone.
    static void ConnectMatch(App app)
    {
        // The resources have to be created before the match: its view takes
        // MatchResourceAccesor.Instance, and the "!" only silences the compiler about null.
        app.Scenes.Register(SceneConstants.MATCH_RESOURCE, MatchResourceAccesor.Create);
        app.Scenes.Register(
            SceneConstants.MATCH,
            static () => Scene(new MatchView(MatchResourceAccesor.Instance!), static view => new MatchManager(view))
        );
        // Registers the makers, not the views, so each request builds and opens a new one.
        foreach (var (name, make) in MatchTemplates)
            TemplateFactories.Instance.Register(name, _ => make().Open());
    }

    /// <summary>
    /// Pairs the resource path under which a template is requested with the view that answers it. A
    /// new effect needs just one more entry here. Left and right tension share a class and differ
    /// only in the flag.
    /// </summary>
    static (string Name, Func<SceneView> Make)[] MatchTemplates =>
        [
            (BeforeMatchViewPath, static () => new BeforeMatchView()),
            (TensionParticlePerformerLeftPath, static () => new TensionEffect(isLeft: true)),
            (TensionParticlePerformerRightPath, static () => new TensionEffect(isLeft: false)),
            (MatchJudgePerformerPath, static () => new MatchJudgePerformer()),
            (MatchTimerPerformerPath, static () => new MatchTimerPerformer()),
            (ShootUiPerformerPath, static () => new ShootUIPerformer()),
            (GoalPerformerPath, static () => new GoalPerformer()),
            (CheerSelectPerformerPath, static () => new CheerSelectPerformer()),
            (CheerResultPerformerPath, static () => new CheerResultPerformer()),
            (AppearStarPlayerPerformerPath, static () => new AppearStarPlayerPerformer()),
        ];
}
