/*
 * Checks the triangles that Painter writes into a DrawList, and the joining of its commands,
 * without a graphics device. The tests read the list back as rectangles: six indices make one, and
 * the first and third of them name opposite corners. From these they work out areas, covered
 * pixels, brushes and texture coordinates. Pixels paints a list in memory, so that its look before
 * and after Join can be compared.
 */
using SkiaSharp;

namespace Engine.Tests;

public sealed class PainterTests : EngineTest
{
    /// <summary>The same edge, seen from both sides, is at 204.5 and at 204.50003 in the first of these places.</summary>
    [Fact]
    public void The_pieces_of_a_panel_meet_on_half_pixels()
    {
        const float scale = 5 / 6f;
        using var panel = new DrawnSprite(new(180, 180), static canvas => canvas.Clear(SKColors.Red))
        {
            Border = new(62, 62, 62, 62),
            Bleed = new(60, 60, 60, 60),
        };
        // Each step adds 5/6 of a pixel to the size, so the edges fall on many different
        // fractions. At the first step the edge at 357 comes to 450 - 357 * 5/6 = 152.5.
        for (int more = 0; more < 60; more++)
        {
            var list = new DrawList { Size = (1600, 960) };
            var painter = new Painter(list, App.Drawing.Pages) { Scale = scale, Place = new(scale, 0, 0, -scale, 1242.5f, 450) };
            painter.Draw(panel, new(-369, -357, 738 + more, 714 + more), Color.White);
            // Takes the first index of each group of six, thus one entry for each rectangle.
            var pieces = list
                .Commands.SelectMany(static command => Enumerable.Range(0, command.IndexCount / 6).Select(i => command.FirstIndex + i * 6))
                .Select(i => Rect.Between(list.Corners[list.Indices[i]].Position, list.Corners[list.Indices[i + 2]].Position))
                .ToArray();
            // The joined rectangle is the area that the pieces should fill. A gap makes the sum of
            // their areas smaller and an overlap makes it larger. The step stands in both tuples
            // so that a failure names it.
            var size = pieces.Aggregate(static (a, b) => a.Join(b)).Size;
            Assert.Equal((more, size.X * size.Y), (more, pieces.Sum(static piece => piece.Width * piece.Height)));
        }
    }

    [Theory]
    [InlineData(1, 20, 0, true)]
    [InlineData(0.6667f, 20, 0.3f, true)]
    [InlineData(1.37f, 20, 0.49f, true)]
    [InlineData(1, 0, 0.5f, true)]
    [InlineData(0.3f, 20, 0, false)] // Too small to be worth a call of its own.
    public void A_panel_covers_each_pixel_once_and_its_inside_without_a_texture_and_leaves_out_its_clear_rim(
        float scale,
        float end,
        float shift,
        bool hasPlain
    )
    {
        using var panel = new DrawnSprite(
            new(120, 100),
            canvas =>
            {
                using var paint = new SKPaint { Color = SKColors.Red, IsAntialias = true };
                canvas.DrawRoundRect(0, 0, 120, 100, 18, 18, paint);
            }
        )
        {
            Border = new(end, end, end, end),
            Bleed = new(40, 40, 40, 40),
        };
        var list = new DrawList { Size = (600, 400) };
        var painter = new Painter(list, App.Drawing.Pages) { Scale = scale, Place = new(scale, 0, 0, -scale, 300 + shift, 200 + shift) };
        // Without borders the panel is drawn at its own size of 120 by 100; with them it is
        // stretched to 300 by 180.
        var size = end > 0 ? new Vector2(300, 180) : panel.Size;
        painter.Draw(panel, new(-size.X / 2, -size.Y / 2, size.X, size.Y), new Color(1, 1, 1, 0.5f));

        var covered = new int[600, 400];
        foreach (var command in list.Commands)
            for (int i = command.FirstIndex; i < command.FirstIndex + command.IndexCount; i += 6)
            {
                var first = list.Corners[list.Indices[i]];
                var last = list.Corners[list.Indices[i + 2]];
                // Without a texture the corner itself must carry the panel's red, multiplied by
                // the alpha of 0.5: 0x80 in the lowest byte for red and 0x80 in the highest for
                // alpha.
                if (command.Brush == Brush.Plain)
                    Assert.Equal(0x80000080, first.Color);
                for (int x = (int)first.Position.X; x < last.Position.X; x++)
                for (int y = (int)first.Position.Y; y < last.Position.Y; y++)
                    covered[x, y]++;
            }
        var reach = size / 2 * scale;
        for (int x = 0; x < 600; x++)
        for (int y = 0; y < 400; y++)
        {
            // Distance of the pixel's middle from the panel's middle. At scale 1 a stretched panel
            // reaches 150 pixels to each side: below 149 a pixel must be covered once, beyond 153
            // not at all, and the band between is left open for the smooth edge. A drawn bleed of
            // 40 would show up beyond that band.
            var from = Vector2.Abs(new Vector2(x + 0.5f, y + 0.5f) - new Vector2(300 + shift, 200 + shift));
            bool isIn = from.X < reach.X - 1 && from.Y < reach.Y - 1;
            bool isOut = from.X > reach.X + 3 || from.Y > reach.Y + 3;
            Assert.True(covered[x, y] == (isIn ? 1 : 0) || !(isIn || isOut), $"{x},{y} is covered {covered[x, y]} times");
        }
        Assert.Equal(hasPlain, list.Commands.Any(static command => command.Brush == Brush.Plain));
    }

    [Theory]
    [InlineData(false, 1, Brush.SharpPicture)]
    [InlineData(true, 1, Brush.Picture)] // Its middle would show steps.
    [InlineData(false, 0.9f, Brush.Picture)] // It is growing: pixels do not meet.
    public void The_rim_of_a_panel_is_smoothed_only_where_that_can_be_seen(bool hasPattern, float growth, Brush rim)
    {
        using var panel = new DrawnSprite(
            new(60, 60),
            canvas =>
            {
                canvas.Clear(SKColors.White);
                using var paint = new SKPaint { Color = SKColors.Red };
                // The borders leave the columns 20 to 40 to be stretched. A strip of 30 ends
                // within them, so stretching shows a step; a strip of 60 is the same all along.
                canvas.DrawRect(0, 0, hasPattern ? 30 : 60, 4, paint);
            }
        )
        {
            Border = new(20, 20, 20, 20),
        };
        var list = new DrawList { Size = (600, 400) };
        // The growth is only in Place and not in Scale, so the picture is made for one size and
        // shown at another.
        new Painter(list, App.Drawing.Pages) { Place = new(growth, 0, 0, -growth, 300, 200) }.Draw(
            panel,
            new(-150, -90, 300, 180),
            Color.White
        );
        // Exactly two commands, the rim before the inside.
        Assert.Equal([rim, Brush.Solid], list.Commands.Select(static command => command.Brush));
    }

    [Fact]
    public void A_small_picture_is_read_from_a_copy_of_near_its_size()
    {
        var bitmap = new SKBitmap(new SKImageInfo(263, 375, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Red);
        using var face = new PictureSprite(bitmap);
        // The widths fit the smallest halving that is not below the drawn width: 263 / 4 gives 66
        // for 54, 263 / 2 gives 132 for 100, and 200 needs the full 263 because 132 would be too
        // small.
        Assert.Equal([66, 132, 263, 263], new float[] { 54, 100, 200, 263 }.Select(Texels));

        int Texels(float width)
        {
            var list = new DrawList { Size = (600, 400) };
            var painter = new Painter(list, App.Drawing.Pages) { Place = new(1, 0, 0, -1, 0, 400) };
            painter.Draw(face, new(0, 0, width, width), Color.White);
            float across = list.Corners[1].Uv.X - list.Corners[0].Uv.X;
            // The sharp brush has its texture coordinates in pixels, the other one in fractions of
            // the texture's width, so only the latter are multiplied.
            return (int)MathF.Round(list.Commands[0].Brush == Brush.SharpPicture ? across : across * list.Commands[0].Texture.Width);
        }
    }

    [Fact]
    public void Cards_side_by_side_share_their_calls_and_what_overlaps_keeps_its_order()
    {
        Texture[] textures = [.. Enumerable.Range(1, 3).Select(static id => new Texture(id, 64, 64, PixelKind.Rgba))];
        var list = new DrawList { Size = (400, 300) };
        var dice = new Random(5);
        uint color = 0;
        void Add(Texture texture, float x, float y, float width, float height)
        {
            // A command for each rectangle, so that any sharing of calls comes from Join alone.
            list.BeginCommand();
            var corners = list.Add(Brush.Picture, texture, null, null, 4, [0, 1, 2, 0, 2, 3]);
            // Each rectangle gets a colour of its own, so a pixel tells which one lies on top.
            color++;
            for (int i = 0; i < 4; i++)
                corners[i] = new() { Position = new(x + (i is 1 or 2 ? width : 0), y + (i >= 2 ? height : 0)), Color = color };
        }

        // A card with its six shifted layers is 50 wide and the next begins after 60, so cards
        // never overlap, while the layers within a card do. The 180 commands can therefore shrink
        // to one for each layer.
        for (int card = 0; card < 30; card++)
        for (int layer = 0; layer < 6; layer++)
            Add(textures[layer % 3], card % 6 * 60 + layer * 2, card / 6 * 60 + layer * 2, 40, 40);
        // Has to be taken before Join, which changes the list in place.
        var asPainted = Pixels(list);
        list.Join();
        Assert.Equal(6, list.Commands.Count);
        Assert.Equal(asPainted, Pixels(list));

        // Here the rectangles overlap at random and may leave the window. How many calls remain is
        // left open; only the look must not change.
        for (int round = 0; round < 50; round++)
        {
            list.Clear();
            for (int i = 0; i < 60; i++)
                Add(textures[dice.Next(3)], dice.Next(-50, 400), dice.Next(-50, 300), dice.Next(1, 120), dice.Next(1, 120));
            asPainted = Pixels(list);
            list.Join();
            Assert.Equal(asPainted, Pixels(list));
        }
    }

    /// <summary>The colour that was drawn last on each pixel.</summary>
    static uint[] Pixels(DrawList list)
    {
        var pixels = new uint[list.Size.Width * list.Size.Height];
        var window = new Rect(0, 0, list.Size.Width, list.Size.Height);
        foreach (var command in list.Commands)
            for (int i = command.FirstIndex; i < command.FirstIndex + command.IndexCount; i += 6)
            {
                var first = list.Corners[list.Indices[i]];
                var last = list.Corners[list.Indices[i + 2]];
                // Rectangles may lie partly outside the window, and without the cut the span would
                // leave its row or the array.
                var area = Rect.Between(first.Position, last.Position).Cut(window);
                for (int y = (int)area.Y; y < area.Top; y++)
                    pixels.AsSpan(y * list.Size.Width + (int)area.X, (int)area.Width).Fill(first.Color);
            }
        return pixels;
    }
}
