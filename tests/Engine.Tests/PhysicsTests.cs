/*
 * Checks thrown balls, picking by a camera and spring bones in small scenes that are moved on by
 * simulated frames. Where the result must not depend on the frame rate, the same length of time is
 * run in coarse and in fine steps. Expected places follow from the sizes of the colliders and the
 * radius of the ball.
 */
namespace Engine.Tests;

public sealed class PhysicsTests : EngineTest
{
    static BallBody Ball() => new SceneObject("Ball").Show().Add(new BallBody { Radius = 0.1f });

    static SceneObject Box(string name, Vector3 middle, Vector3 size) =>
        new SceneObject(name, new BoxCollider { Center = middle, Size = size }).Show();

    [Theory]
    [InlineData(10), InlineData(144)]
    public void A_throw_arrives_on_time_at_any_frame_rate(int frames)
    {
        var ball = Ball();
        ball.Throw(new(1, 0, 2), new(5, 1, -3), 1);
        // Both cases last exactly one second, the time given to the throw.
        Frames(frames, 1.0 / frames);
        Assert.True(Vector3.Distance(ball.Transform.Position, new(5, 1, -3)) < 0.002f);
    }

    [Fact]
    public void A_ball_bounces_lower_each_time_then_rolls_in_silence_and_lies_still()
    {
        // Its upper side is at height 0, so a ball of radius 0.1 rests with its middle at about
        // 0.1.
        Box("Floor", new(0, -1, 0), new(100, 2, 100));
        var ball = Ball();
        var speeds = new List<float>();
        ball.Hit += contact => speeds.Add(contact.Speed);
        ball.Throw(new(0, 1, 0), new(2, 0.1f, 0), 1);
        Frames(120);
        // Twelve seconds are over by now. The later comparison is exact, so a resting ball may not
        // even tremble.
        var place = ball.Transform.Position;
        Frames(5);
        Assert.InRange(speeds.Count, 4, 9);
        Assert.Equal(speeds.OrderDescending(), speeds);
        Assert.Equal(place, ball.Transform.Position);
        Assert.InRange(place.Y, 0.099f, 0.103f);
    }

    [Fact]
    public void The_fastest_shot_meets_a_thin_net_but_nothing_that_is_off_or_on_another_layer()
    {
        Box("Off", new(0, 0, 2), new(9, 9, 0.01f)).Get<Collider>()!.IsEnabled = false;
        Box("Other", new(0, 0, 3), new(9, 9, 0.01f)).Layer = 5;
        Box("Net", new(0, 0, 4), new(9, 9, 0.01f));
        var ball = Ball();
        ball.Layers = 1;
        ball.Hit += contact =>
        {
            Heard.Add(contact.Other.Name);
            ball.Stop();
        };
        // 50 units in 0.05 seconds: a single frame carries the ball far beyond the net of 0.01, so
        // it is not enough to test where the ball ends up.
        ball.Throw(default, new(0, 0, 50), 0.05f);
        Frames(2);
        Assert.Equal("Net", Told);
        // The near side of the net is at 3.995; less the radius, the ball must stop at 3.895.
        Assert.InRange(ball.Transform.Position.Z, 3.89f, 3.9f);
    }

    [Fact]
    public void A_camera_picks_the_nearest_collider_inside_its_viewport()
    {
        var camera = new SceneObject("Camera").Show().Add(new Camera3D { Viewport = new(0.5f, 0.5f, 0.5f, 0.5f) });
        Box("Far", new(0, 0, 9), new(500, 500, 1));
        // Both ends are at one point, which makes the capsule a ball.
        new SceneObject(
            "Near",
            new CapsuleCollider
            {
                Center = new(1, 0.5f, 5),
                End = new(1, 0.5f, 5),
                Radius = 0.3f,
            }
        ).Show();
        // The middle of the viewport, at three quarters of 1920 and 1080. The point 900, 500 lies
        // outside, as the viewport begins at 960, 540.
        var middle = new Vector2(1440, 810);
        Assert.Equal(("Far", "Near", null), (Picked(middle), Picked(camera.ToScreen(new(1, 0.5f, 5))!.Value), Picked(new(900, 500))));
        Assert.Equal(middle, camera.ToScreen(new(0, 0, 3)));

        string? Picked(Vector2 point) => camera.Pick(point)?.Collider.Name;
    }

    [Theory]
    [InlineData(1 / 20.0), InlineData(1 / 144.0)]
    public void A_spring_trails_keeps_out_of_colliders_and_forgets_a_jump(double frame)
    {
        var spring = new SpringBone { Reach = new(0, -0.2f, 0) };
        var head = new SceneObject("Head", new SpringManager { Bones = [spring] }).AddChild(new SceneObject("Hair", spring)).Show();
        Vector3 Tip() => spring.Transform.ToWorld(spring.Reach) - head.Transform.Position;
        for (int i = 0; i < 1 / frame; i++)
        {
            // Five units a second at either frame rate, for one second.
            head.Transform.LocalPosition += new Vector3(0, 0, (float)(5 * frame));
            Frames(1, frame);
        }
        Assert.InRange(Tip().Z, -0.06f, -0.02f);

        // A leap of many units within one frame must put the tip at rest, not fling it after the
        // head.
        head.Transform.LocalPosition = new(9, 0, 0);
        Frames(1, frame);
        Assert.True(Vector3.Distance(Tip(), spring.Reach) < 0.001f);

        // The ball reaches from 0.05 to -0.05 at the height of the resting tip, so the tip has to
        // move aside to -0.05 or a little further.
        spring.Colliders = [head.Add(new SpringCollider { Center = new(0.05f, -0.2f, 0), Radius = 0.1f })];
        Frames((int)(2 / frame), frame);
        Assert.InRange(Tip().X, -0.08f, -0.05f);
    }
}
