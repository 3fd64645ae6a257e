/*
 * Draws the stamp as a tilted face inside an upright outer group, which carries Visibility, so
 * that the owner can fade the whole stamp with one value.
 */
namespace QV.Home;

/// <summary>The red stamp on a reward that was received.</summary>
sealed class Stamp : SceneView
{
    public CanvasGroup Visibility { get; } = new();

    protected override SceneObject Build()
    {
        var face = Group(
            "Face",
            Image("Disc", Parts.Dot, Tone.Paper.Fade(0.45f)).At(Fill),
            Image("Ring", Parts.Ring, Tone.Coral).At(Fill),
            Icon("Star", "star", Tone.Coral, Tone.Coral).At(Center, 0, 33, 27, 27),
            Line("Word", "GET!", Face.Number, Tone.Coral, TextAlign.Center).At(Center, 0, -3, 96, 42)
        );
        // The angle is in radians, about 11 degrees.
        face.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.2f);
        return Group("Stamp", face).With(Visibility);
    }
}
