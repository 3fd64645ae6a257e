/*
 * Tests a clip of keys written as text, first at single moments through Bind and then run by a
 * tween, an animator and a director.
 */
namespace Engine.Tests;

public sealed class KeyClipTests : EngineTest
{
    static readonly KeyClip Slide = new(
        """
        Title x .2 -100 | .6 0 | 1 100 Step
        event .5 Half
        event 1 Over
        """
    );

    static SceneObject Tree() => Placement.Group("Root", SceneObject.Flat("Title").At(Edge.Center, 30, 0, 10, 10));

    /// <summary>
    /// Keys add to the layout's x of 30. At 0 the first key already holds: 30 - 100 = -70. At 0.4,
    /// halfway from -100 to 0, it is -20. Step keeps 0 until time 1, so 0.99 gives 30.
    /// </summary>
    [Theory]
    [InlineData(0, -70), InlineData(0.4f, -20), InlineData(0.99f, 30), InlineData(5, 130)]
    public void Keys_move_a_part_from_its_place_in_the_layout(float time, float x)
    {
        var root = Tree();
        Slide.Bind(root)(time);
        Assert.Equal(x, root.Find("Title")!.Rect.AnchoredPosition.X, 3);
    }

    [Theory]
    [InlineData("tween"), InlineData("animator"), InlineData("director")]
    public void Every_player_ends_on_the_last_keys_and_raises_each_event_once(string player)
    {
        var root = Tree().Show();
        if (player == "tween")
            Slide.On(root, Heard.Add).Start();
        else if (player == "animator")
            root.Add(new Animator().Add("Slide", Slide, root, Heard.Add));
        else
        {
            var director = root.Add(new Director());
            director.Timeline.Add(new("keys")).Add(Slide, root, 0.3);
            director.Marked += marker => Heard.Add(marker.Name);
            director.Play();
        }
        // Frames of 0.23 s land on neither event's time, so events must be raised when passed, and
        // the last key must hold after the end.
        Frames(10, 0.23);
        Assert.Equal("Half Over", Told);
        Assert.Equal(130, root.Find("Title")!.Rect.AnchoredPosition.X);
    }
}
