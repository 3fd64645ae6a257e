/*
 * Offers one developer scene for framework parts and passes it the page from the options.
 */
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature Framework =>
        Apart(
            new SceneRow("FrameworkTest", static options => Scene(new FrameworkTestView(options.Page))).ForDevelopers(
                "画面がまだ使わない枠組みの部品"
            )
        );
}
