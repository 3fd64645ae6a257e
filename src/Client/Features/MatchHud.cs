/*
 * Groups developer scenes for the parts around a match: the display during play, the introduction
 * before it, the cut-in and the simulation of its draws.
 */
using QV;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature MatchHud =>
        Apart(
            new SceneRow(SceneConstants.MATCH_DEBUG_MENU, static _ => Scene(new MatchHudTest())).ForDevelopers("試合画面の部品と演出"),
            Row<BeforeMatchTestView>("BeforeMatchTest", static view => new BeforeMatchTestPresenter(view)).ForDevelopers("試合前の紹介"),
            new SceneRow("ADVCutInTest", static _ => Scene(new ADVCutInTestPresenter())).ForDevelopers("カットイン"),
            Row<SimulationTestView>("SimulationTest", static view => new SimulationTest(view)).ForDevelopers("試合の抽せん")
        );
}
