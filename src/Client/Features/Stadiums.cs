using Art.World3D;
using QV.Match;

namespace Client;

static partial class Scenes
{
    /// <summary>One scene for each type of league and one for stories, under the name that the catalogue gives it.</summary>
    static Feature Stadiums =>
        Apart(
            new SceneRow("bg_stadium_01", static _ => StadiumScene.Make(Court.Stadium)).ForDevelopers("屋外スタジアムのモデル"),
            new SceneRow("bg_stadium_02", static _ => StadiumScene.Make(Court.Gym)).ForDevelopers("体育館のモデル"),
            new SceneRow("bg_stadium_99", static _ => StadiumScene.Make(Court.Gym)).ForDevelopers("ストーリー用の会場")
        );
}
