using Art.World3D;
using QV.Match;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// A scene for each type of league and one for stories, with the names in the catalogue. They have no camera, so they show nothing
    /// alone.
    /// </summary>
    static Feature Stadiums =>
        new(Stadium("bg_stadium_01", Court.Stadium), Stadium("bg_stadium_02", Court.Gym), Stadium("bg_stadium_99", Court.Gym));

    static SceneRow Stadium(string name, Court court) => new(name, _ => StadiumScene.Make(court)) { WayOut = null };
}
