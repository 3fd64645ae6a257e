using QV;
using QV.ADV;

namespace Client;

static partial class Scenes
{
    static Feature Story =>
        new(
            Row<AdvSceneView>(SceneConstants.ADVSCENE, static view => new AdvController(view)) with
            {
                SampleArgs = static () => [10001],
            },
            Row<QV.Tools.AdvConfirmView>(nameof(QV.Tools.AdvConfirm), static view => new QV.Tools.AdvConfirm(view)),
            new SceneRow(SceneConstants.STORY_NEXT_SECTION, static _ => SceneObject.Flat("NextSection", new AdvNextSectionHandler()))
        );
}
