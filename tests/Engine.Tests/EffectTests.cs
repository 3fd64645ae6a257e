/*
 * Tests when particles report their end and when a fading group holds a texture, by stepping
 * frames and reading the hooks or the renderer's texture count.
 */
namespace Engine.Tests;

public sealed class EffectTests : EngineTest
{
    [Fact]
    public void Looping_particles_end_one_life_after_they_are_stopped()
    {
        var particles = new CanvasParticles(new(SparkShape.Star, 8, 1, Color.White) { Loops = true });
        particles.Ended += () => Heard.Add("ended");
        Canvas(SceneObject.Flat("Sparks", particles));
        Frames(50);
        particles.Stop();
        Frames(9);
        Assert.Equal("", Told);
        Frames(30);
        Assert.Equal("ended", Told);
    }

    [Fact]
    public void A_flat_group_holds_a_texture_only_while_it_is_partly_transparent()
    {
        var group = new FlatGroup();
        Canvas(SceneObject.Flat("Group", group).AddChild(SceneObject.Flat("Picture", new Image())));
        Frames();
        int resting = Renderer.LiveTextures;
        // Fully opaque and fully invisible both need no extra texture; going back and forth shows
        // that it is released each time.
        foreach (var (alpha, more) in ((float, int)[])[(0.5f, 1), (1, 0), (0.2f, 1), (0, 0)])
        {
            group.Alpha = alpha;
            Frames();
            Assert.Equal(resting + more, Renderer.LiveTextures);
        }
    }
}
