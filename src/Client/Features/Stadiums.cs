using Art.World3D;
using QV.Match;

namespace Client;

static partial class Scenes
{
    /// <summary>One scene for each type of league and one for stories, under the name that the catalogue gives it.</summary>
    static Feature Stadiums =>
        Apart(
            new SceneRow("bg_stadium_01", static _ => StadiumScene.Make(Court.Stadium)),
            new SceneRow("bg_stadium_02", static _ => StadiumScene.Make(Court.Gym)),
            new SceneRow("bg_stadium_99", static _ => StadiumScene.Make(Court.Gym))
        );
}
