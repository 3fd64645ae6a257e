/*
 * Checks the parts of the 3D engine that can be judged by their numbers: camera projection,
 * redrawing on change, choice of detail, blending of motions, loading of models and shrinking of
 * pixels. The small builders At, Triangle and Camera supply the tests with content. Tests that
 * draw show their objects, let Frames run, and then read what the frame left in Renderer.View,
 * App.Drawing and the renderer's live counts.
 */
using System.Runtime.InteropServices;

namespace Engine.Tests;

/// <summary>The parts of the 3D world that need no graphics device.</summary>
public sealed class WorldTests : EngineTest
{
    static ModelVertex At(float x, float y) => new() { Place = new(x, y, 0), Weights = 255 };

    static Model Triangle() =>
        new()
        {
            Vertices = [At(0, 0), At(1, 0), At(0, 1)],
            Corners = [0, 1, 2],
            Solid = 3,
        };

    /// <summary>
    /// The node is shown before the camera is returned, so the camera already belongs to the scene.
    /// Callers reach the node again through camera.Object when they must destroy it.
    /// </summary>
    static Camera3D Camera(Vector3 eye, Vector3 target)
    {
        var camera = new Camera3D();
        var node = new SceneObject("Camera", camera);
        node.Transform.Look(eye, target);
        node.Show();
        return camera;
    }

    [Theory]
    [InlineData(0, 0), InlineData(3.5f, 2), InlineData(-4, 5)]
    public void A_point_of_the_ground_is_found_again_under_its_pixel(float x, float z)
    {
        var camera = Camera(new(2, 6, -9), new(0, 0, 2));
        var pixel = camera.ToScreen(new(x, 0, z))!.Value;
        var ray = camera.RayAt(pixel);
        // The ground is the plane Y = 0, so the ray is followed until its height is used up. From
        // a height of 6 with Way.Y = -0.5 the quotient is -12, and subtracting it goes 12 steps
        // forward.
        Assert.Equal(0, Vector3.Distance(new(x, 0, z), ray.From - ray.Way * (ray.From.Y / ray.Way.Y)), 2);
        // This point lies behind the eye, which stands at z = -9 and looks towards greater z, so
        // it has no pixel.
        Assert.Null(camera.ToScreen(new(0, 6, -30)));
    }

    [Fact]
    public void A_camera_looks_with_right_on_the_right()
    {
        // A viewer who looks along z has x on his left, like two people who face each other.
        var camera = Camera(Vector3.Zero, Vector3.UnitZ);
        // The expected centre is (960, 540). The point at x = 1 must fall left of it, and the
        // point at height 1 must get the larger Y, so screen Y grows upwards.
        Assert.True(camera.ToScreen(new(1, 1, 5)) is { X: < 960, Y: > 540 });
    }

    [Fact]
    public void A_view_is_drawn_when_something_changed_and_gives_all_back()
    {
        // Frames run before the counts are read, so that they are a settled base for the
        // comparison at the end.
        Frames();
        int textures = Renderer.LiveTextures;
        int meshes = Renderer.LiveMeshes;
        var camera = Camera(new(0, 1, -5), new(0, 1, 0));
        var thing = new SceneObject("Thing", new ModelView(Triangle()) { OwnsModels = true }).Show();
        var hidden = new SceneObject("Hidden", new ModelView(Triangle()) { OwnsModels = true }) { Layer = 3 }.Show();
        // Clearing bit 3 hides layer 3 from this camera, which is why one solid part is expected
        // below although two objects are shown.
        camera.Layers = ~(1u << 3);
        Frames(3);
        long drawn = App.Drawing.Drawn;
        Assert.Equal(1, Renderer.View!.In(Phase.Solid).Length);
        Frames(3);
        Assert.Equal(drawn, App.Drawing.Drawn);

        // The camera stands at z = -5 and looks towards greater z, so z = -20 is behind it. The
        // move costs exactly one more drawing, and that drawing holds no solid part.
        thing.Transform.LocalPosition = new(0, 0, -20);
        Frames();
        Assert.Equal(drawn + 1, App.Drawing.Drawn);
        Assert.Equal(0, Renderer.View!.In(Phase.Solid).Length);

        int open = Renderer.LiveTextures;
        // A new size needs new targets. An equal count of textures shows that the old ones were
        // given back.
        Renderer.Size = (1280, 720);
        Frames();
        Assert.Equal(open, Renderer.LiveTextures);
        foreach (var node in (SceneObject[])[thing, hidden, camera.Object])
            node.Destroy();
        Frames();
        Assert.Equal((textures, meshes), (Renderer.LiveTextures, Renderer.LiveMeshes));
    }

    [Theory]
    [InlineData(1.2f, 9), InlineData(4, 6), InlineData(12, 3)]
    public void A_figure_shows_more_detail_the_nearer_it_is(float distance, int corners)
    {
        // The number of corners marks which model was drawn. The remainder i % 3 keeps each corner
        // within the three vertices, so 9 corners run 0, 1, 2 three times.
        static Model Of(int corners) =>
            new()
            {
                Vertices = [At(0, 0), At(1, 0), At(0, 1)],
                Corners = [.. Enumerable.Range(0, corners).Select(static i => (ushort)(i % 3))],
                Solid = corners,
            };
        Camera(new(0, 0.5f, -distance), new(0, 0.5f, 0));
        var figure = new ModelView(Of(6));
        // The middle model comes first, then the far one, then the near one, which is made by a
        // function and goes through packing and unpacking on its way.
        figure.SetModels(figure.Model, Of(3), new(() => Model.LoadPacked(Of(9).SavePacked())));
        new SceneObject("Figure", figure).Show();
        Frames();
        Assert.Equal(corners, Renderer.View!.In(Phase.Solid)[0].Count);
    }

    [Fact]
    public void Motions_flow_into_each_other_and_tell_their_events_once_a_round()
    {
        var low = new MotionClip("low", 1, true, 1);
        low.Key(0, 0, 10);
        low.Events.Add((0, "step"));
        var high = new MotionClip("high", 2, false, 1);
        high.Key(0, 0, 20);
        high.Events.Add((0.5f, "kick"));
        var player = new MotionPlayer(1);
        player.Happened += Heard.Add;
        player.Play(low);
        // Nine steps of 0.25 make 2.25 rounds of a clip of length 1, so the event at 0 is told at
        // 0, 1 and 2.
        for (int i = 0; i < 9; i++)
            player.Step(0.25f);
        Assert.Equal("step step step", Told);

        // The fade moves the pose in proportion to time: after 0.2 of 0.4 it is 10 + (20 - 10) *
        // 0.5 = 15.
        player.Play(high, fade: 0.4f);
        Assert.Equal(10, player.Pose[0]);
        player.Step(0.2f);
        Assert.Equal(15, player.Pose[0], 3);
        player.Step(0.2f);
        Assert.Equal(20, player.Pose[0], 3);
        for (int i = 0; i < 10; i++)
            player.Step(0.25f);
        Assert.Equal(("kick", true), (Told, player.IsDone));
    }

    [Fact]
    public void Damaged_models_are_refused()
    {
        var file = Triangle().Save([]);
        Assert.Equal([0, 1, 2], Model.Load(file).Corners);
        Assert.Throws<InvalidDataException>(() => Model.Load(file.AsSpan(0, file.Length - 1)));
        // The last corner names a point that is not there.
        MemoryMarshal.Cast<byte, ushort>(file.AsSpan())[^1] = 99;
        Assert.Throws<InvalidDataException>(() => Model.Load(file));
    }

    /// <summary>
    /// Each byte of a pixel has its own mean: 0, 4, 0 and 4 give 2 while the top byte stays FF.
    /// With an odd width or height the last column or row is left out, as the 7 shows, and a single
    /// row or column is averaged along its length only.
    /// </summary>
    [Theory]
    [InlineData(4, 2, new uint[] { 0xFF000000, 0xFF000004, 1, 2, 0xFF000000, 0xFF000004, 3, 2 }, new uint[] { 0xFF000002, 2 })]
    [InlineData(3, 1, new uint[] { 0x20FF0000, 0x40FF0000, 7 }, new uint[] { 0x30FF0000 })]
    [InlineData(1, 3, new uint[] { 0x00002000, 0x00004000, 7 }, new uint[] { 0x00003000 })]
    public void A_smaller_copy_has_the_mean_of_its_pixels(int width, int height, uint[] pixels, uint[] half)
    {
        // Source and target are the same array, so halving must not overwrite pixels it has yet to
        // read. Only the first Width * Height entries are the result.
        var size = Mipmaps.Halve(pixels, width, height, pixels);
        Assert.Equal(half, pixels[..(size.Width * size.Height)]);
    }
}
