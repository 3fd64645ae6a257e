/*
 * Builds looping stars that spread over nine tenths of the given room and wait, not playing, until
 * PlayShiny shows them.
 */
namespace QV.Home.Mission;

/// <summary>Stars behind the words of a mission that can be claimed.</summary>
sealed class MissionSparkle(Vector2 room) : SceneView
{
    readonly CanvasParticles stars = new(
        new(SparkShape.Star, 7, 1.6f, Tone.Lemon, Color.White)
        {
            Loops = true,
            Room = new(room * 0.9f, 0),
            Size = 42,
        }
    )
    {
        IsPlaying = false,
    };

    protected override SceneObject Build() => Group("Sparkle", Make("Stars", stars).At(Center, 0, 0, 1, 1));

    public void PlayShiny(bool isShown)
    {
        // Hiding only deactivates the object; showing it again also calls Play.
        Object.IsActive = isShown;
        if (isShown)
            stars.Play();
    }
}
