using QV;
using QV.Match;

namespace Client;

static partial class Scenes
{
    // The match's resources are loaded beside another scene; they are no screen that could be opened alone.
    static Feature Match =>
        new() { Connect = static app => app.Scenes.Register(SceneConstants.MATCH_RESOURCE, MatchResourceAccesor.Create) };
}
