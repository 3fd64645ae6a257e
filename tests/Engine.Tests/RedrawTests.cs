/*
 * Checks that repainting only the changed parts of a window leaves the same picture as painting it
 * whole, also with nested canvases, groups, masks and replicas. PlainRenderer takes the place of a
 * graphics device and keeps each target as an array of colours. App.Frame calls Begin to choose a
 * target and an area, then Draw and Copy work on that target, and the tests read the pixels from
 * Window. The last test checks Areas, which collects the changed rectangles, on its own.
 */
namespace Engine.Tests;

public sealed class RedrawTests
{
    /// <summary>Paints upright rectangles in plain colours, as a graphics device would.</summary>
    sealed class PlainRenderer(int width, int height) : IRenderer
    {
        /// <summary>
        /// Id 0 is the window. Other ids count up from 1, and only targets have pixels here; plain
        /// textures get just an id.
        /// </summary>
        readonly Dictionary<int, Vector4[]> pictures = new() { [0] = new Vector4[width * height] };
        int target;
        Rect area;
        int lastId;

        public Vector4[] Window => pictures[0];
        public (int Width, int Height) Size => (width, height);
        public float Density => 1;

        public Texture CreateTexture(int w, int h, PixelKind kind) => new(++lastId, w, h, kind);

        /// <summary>
        /// Rows are addressed with the window's width everywhere in this class, so a target has to
        /// be as wide as the window.
        /// </summary>
        public Texture CreateTarget(int w, int h, bool hasDepth, int samples, bool isLikeWindow)
        {
            pictures[++lastId] = new Vector4[w * h];
            return new(lastId, w, h, PixelKind.Rgba);
        }

        /// <summary>
        /// No target means the window, no part means all of it, and no colour keeps the pixels that
        /// are there. The last case is what a partial repaint builds on.
        /// </summary>
        public void Begin(Texture? into, Color? clear, Rect? part)
        {
            target = into?.Id ?? 0;
            area = part ?? new(0, 0, width, height);
            if (clear is { } color)
                Fill(area, new Vector4(color.R, color.G, color.B, 1), Vector4.Zero);
        }

        /// <summary>
        /// New colour plus a share of the old one. A share of zero replaces the pixel; one minus
        /// the alpha blends a colour that is already multiplied by its alpha.
        /// </summary>
        void Fill(Rect where, Vector4 add, Vector4 keep)
        {
            for (int y = (int)where.Y; y < (int)where.Top; y++)
            for (int x = (int)where.X; x < (int)where.Right; x++)
                pictures[target][y * width + x] = add + pictures[target][y * width + x] * keep;
        }

        /// <summary>
        /// Copies to the same place in the target; nothing is moved or blended.
        /// </summary>
        public void Copy(Texture from, Rect where)
        {
            for (int y = (int)where.Y; y < (int)where.Top; y++)
                pictures[from.Id]
                    .AsSpan(y * width + (int)where.X, (int)where.Width)
                    .CopyTo(pictures[target].AsSpan(y * width + (int)where.X));
        }

        public void Draw(DrawList list)
        {
            foreach (var command in list.Commands)
                for (int i = command.FirstIndex; i < command.FirstIndex + command.IndexCount; i += 6)
                {
                    var first = list.Corners[list.Indices[i]];
                    var last = list.Corners[list.Indices[i + 2]];
                    // Red is in the lowest byte and alpha in the highest. Half-transparent black
                    // thus becomes about (0, 0, 0, 0.5), and the old pixel keeps half of its
                    // light.
                    var tone = new Vector4(first.Color & 255, first.Color >> 8 & 255, first.Color >> 16 & 255, first.Color >> 24) / 255;
                    // Cut by the area too: if a change reaches further than the part given to
                    // Begin, the rest stays stale and the comparison with the whole picture finds
                    // it.
                    Fill(Rect.Between(first.Position, last.Position).Cut(command.Clip ?? area).Cut(area), tone, new(1 - tone.W));
                }
        }

        /// <summary>
        /// The scenes use plain colours only, so a call of this or of CreateMesh should fail the
        /// test loudly.
        /// </summary>
        public Texture CreateSurface(int w, int h, ReadOnlySpan<byte> pixels, bool repeats) => throw new NotSupportedException();

        public Mesh CreateMesh(VertexLayout layout, ReadOnlySpan<byte> still, ReadOnlySpan<ushort> triangles) =>
            throw new NotSupportedException();

        public void Write(Texture texture, int x, int y, int w, int h, ReadOnlySpan<byte> pixels) { }

        public void Write(Mesh mesh, ReadOnlySpan<byte> moving) { }

        /// <summary>
        /// Using a target after its release fails, because its id is no longer found.
        /// </summary>
        public void Release(Texture texture) => pictures.Remove(texture.Id);

        public void Release(Mesh mesh) { }

        public void Draw(WorldView view) { }

        public byte[] Read(Texture? from) => [];

        public void Present() { }

        public void Dispose() { }
    }

    [Fact]
    public void A_window_that_is_drawn_anew_in_parts_looks_as_if_it_were_drawn_whole()
    {
        var renderer = new PlainRenderer(320, 180);
        using var app = new App(new(renderer, new NoInput())) { IsStrict = true };
        app.Enter();
        var dice = new Random(1);
        // Each call makes a canvas of its own. Its reference is the size of the window, so one
        // unit is one pixel.
        Image Spot(int order, Color color, Vector2 size)
        {
            var image = new Image { Color = color };
            var spot = SceneObject.Flat("spot", image);
            var canvas = new Canvas
            {
                Order = order,
                Reference = new(320, 180),
                Scrolls = order > 0,
            };
            SceneObject.Flat("canvas", canvas).AddChild(spot);
            canvas.Object.Show();
            spot.Rect.Size = size;
            return image;
        }
        var ground = Spot(0, Color.White, new(300, 160));
        var veil = Spot(1, new Color(0, 0, 0, 0.5f), new(320, 180));
        Image[] spots = [.. Enumerable.Range(0, 6).Select(_ => new Image { Color = new(1, 0, 0, 0.4f) })];
        foreach (var image in spots)
        {
            // The moving spots share the canvas of the veil, above the ground that mostly stays
            // unchanged.
            veil.Object.Parent!.AddChild(SceneObject.Flat("moving", image));
            image.Rect.Size = new(dice.Next(10, 200), dice.Next(10, 100));
        }
        for (int frame = 1; frame < 800; frame++)
        {
            // Now and then the lowest layer changes too, so a picture kept of the lower layers has
            // to be made anew.
            if (frame % 110 == 0)
                ground.Color = new(0, dice.NextSingle(), 1, 1);
            // While nothing moves, the background of the next movement is painted in advance.
            foreach (var image in spots)
                if (frame % 50 > 10 && dice.Next(2) == 0)
                    image.Rect.AnchoredPosition = new(dice.Next(-100, 100), dice.Next(-50, 50));
            app.Frame(0.1);
            // The lower layers must stay unchanged for a while before they are combined into one picture.
            if (frame % 25 != 0)
                continue;
            // A copy is needed, as the whole repaint writes into the same array.
            Vector4[] parts = [.. renderer.Window];
            app.Drawing.RedrawAll();
            // No time passes in this frame, so both pictures show the same moment. Checks fall at
            // frame 25, amid movement, and at frame 50, in a pause, and so on.
            app.Frame(0);
            for (int i = 0; i < parts.Length; i++)
                Assert.True((parts[i] - renderer.Window[i]).Length() < 0.01f, $"Frame {frame}, pixel {i % 320},{i / 320}");
        }
    }

    [Fact]
    public void A_canvas_within_a_group_fades_with_it()
    {
        var renderer = new PlainRenderer(32, 18);
        using var app = new App(new(renderer, new NoInput())) { IsStrict = true };
        app.Enter();
        var group = new CanvasGroup { Alpha = 0 };
        var outer = SceneObject.Flat("outer", new Canvas { Reference = new(32, 18) });
        var inner = SceneObject.Flat("inner", new Canvas { Order = 1 });
        outer.AddChild(SceneObject.Flat("group", group));
        group.Object.AddChild(inner);
        inner.AddChild(SceneObject.Flat("spot", new Image { Color = Color.White }));
        outer.Show();
        // This frame draws the inner canvas while it is invisible. The next one must notice a
        // change that was made to the group and not to the canvas itself.
        app.Frame(0.1);
        group.Alpha = 1;
        app.Frame(0.1);
        // The pixel in the middle of the window, row 9 and column 16.
        Assert.Equal(1, renderer.Window[9 * 32 + 16].X);
    }

    [Fact]
    public void A_replica_is_bright_above_a_cover_and_follows_its_original_also_behind_a_mask()
    {
        var renderer = new PlainRenderer(32, 18);
        using var app = new App(new(renderer, new NoInput())) { IsStrict = true };
        app.Enter();
        SceneObject Layer(int order) => SceneObject.Flat("canvas", new Canvas { Order = order, Reference = new(32, 18) });
        // The place counts from the middle of the window at 16: x = 8 with width 8 covers the
        // columns 20 to 28.
        SceneObject Spot(Color color, float x, float width)
        {
            var spot = SceneObject.Flat("spot", new Image { Color = color });
            spot.Rect.Size = new(width, 18);
            spot.Rect.AnchoredPosition = new(x, 0);
            return spot;
        }
        var window = SceneObject.Flat("window", new RectMask());
        // The mask shows the columns 8 to 24, so of the original only 20 to 24 can be seen.
        window.Rect.Size = new(16, 18);
        var original = Spot(Color.White, 8, 8);
        var inner = Layer(1);
        inner.AddChild(Spot(Color.White, 0, 2));
        Layer(0).AddChild(Spot(Color.White, 0, 32)).AddChild(window.AddChild(original.AddChild(inner))).Show();
        var replica = new Replica();
        // Half-transparent black over white gives 0.5, and the replica above it shows the full 1.
        Layer(2).AddChild(Spot(new(0, 0, 0, 0.5f), 0, 32)).AddChild(SceneObject.Flat("replica", replica)).Show();
        float Red(int x) => MathF.Round(renderer.Window[9 * 32 + x].X, 1);

        replica.Show([new(original)]);
        app.Frame(0.1);
        // Left of it, on it, and where the mask cuts it off.
        Assert.Equal((0.5f, 1, 0.5f), (Red(17), Red(21), Red(26)));
        original.Get<Image>()!.Color = Color.Black;
        // Now the original covers 12 to 20 in black and its inner white spot 15 to 17. Column 21
        // is free again and must fall back to the covered 0.5.
        original.Rect.AnchoredPosition = Vector2.Zero;
        app.Frame(0.1);
        // The inner canvas is copied too.
        Assert.Equal((0.5f, 0, 1), (Red(21), Red(13), Red(16)));
    }

    [Fact]
    public void Changes_at_both_ends_of_a_screen_do_not_become_one()
    {
        var changes = new Areas();
        // The columns come out of order, so a rectangle often arrives before its neighbours do.
        foreach (int column in (int[])[0, 400, 800, 200, 600, 1000])
        foreach (int row in (int[])[0, 650])
            changes.Add(new Rect(column, row, 60, 40));
        // Two strips of 1060 by 40 make 84800. One rectangle around everything would be 1060 by
        // 690, more than eight times as much.
        Assert.True(changes.Size <= 2 * 1060 * 40);
    }
}
