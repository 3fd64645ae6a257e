using Art.World3D;
using QV.Match;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// One scene for each type of league and one for stories, under the name that the catalogue gives it. They bring no camera, so they
    /// show nothing by themselves.
    /// </summary>
    static Feature Stadiums =>
        new(Stadium("bg_stadium_01", Court.Stadium), Stadium("bg_stadium_02", Court.Gym), Stadium("bg_stadium_99", Court.Gym));

    static SceneRow Stadium(string name, Court court) => new(name, _ => StadiumScene.Make(court)) { WayOut = null };
}
