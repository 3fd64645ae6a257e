/*
 * Builds the result screens and their tests, and registers the result views as templates. The rows
 * go through ResultRow, whose manager gets its match from FinishedMatch: the played one if there
 * is one, otherwise a rehearsal.
 */
using QV;
using QV.Match;
using QV.MatchResult;
using QV.MatchResultHighTouch;
using QV.Tools;
using Tarnwick;
using Tollbeck;

namespace Client;

static partial class Scenes
{
    // The result screen lies over a match. If it is opened directly, it ends a sample match: --args RankUp, or another ResultSample.
    static Feature MatchResult =>
        Apart(
            ResultRow(SceneConstants.MATCH_RESULT, ResultSample.Won).ForDevelopers("見本の試合の結果"),
            ResultRow(SceneConstants.MATCH_RESULT_CARD, ResultSample.TrustMax).ForDevelopers("見本の試合のカード成長"),
            Row<HighTouchView>("GroupHighTouch", static view => new GroupHighTouchTest(view)).ForDevelopers("全員のハイタッチ"),
            new SceneRow("ResultParts", static _ => Scene(new ResultPartsTest())).ForDevelopers("試合結果の部品")
        ) with
        {
            Connect = static _ =>
            {
                // These string keys must match the names that are requested elsewhere; the
                // compiler does not check them.
                var templates = TemplateFactories.Instance;
                templates.Register("MatchResultController", static _ => new MatchResultView().Open());
                templates.Register("MatchResult2on2Controller", static _ => new Match2on2ResultView().Open());
                templates.Register("MatchResultCardController", static _ => new MatchResultCardView().Open());
            },
        };

    /// <summary>
    /// The rows made here differ only in scene name and sample. FinishedMatch is called anew
    /// whenever a scene is made.
    /// </summary>
    static SceneRow ResultRow(string name, ResultSample sample) =>
        Row<MatchResultSceneView>(name, static view => new MatchResultManager(view, FinishedMatch())) with
        {
            SampleArgs = () => new ResultSampleArgs(sample),
        };

    /// <summary>
    /// A present MatchManager takes precedence, even if sample arguments were given; they are read
    /// only without one.
    /// </summary>
    static IFinishedMatch FinishedMatch() =>
        MatchManager.Instance is { } match
            ? new PlayedMatch(match)
            : new ResultRehearsal(SceneArgs.Read<ResultSampleArgs>(SceneTransitioner.Instance.Args).Sample);
}
