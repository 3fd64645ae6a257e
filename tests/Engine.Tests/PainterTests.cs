using SkiaSharp;

namespace Engine.Tests;

public sealed class PainterTests : EngineTest
{
    [Theory]
    [InlineData(1, 20, 0, true)]
    [InlineData(0.6667f, 20, 0.3f, true)]
    [InlineData(1.37f, 20, 0.49f, true)]
    [InlineData(1, 0, 0.5f, true)]
    [InlineData(0.3f, 20, 0, false)] // Too small to be worth a call of its own.
    public void A_panel_covers_each_pixel_once_and_its_inside_without_a_texture(float scale, float end, float shift, bool hasPlain)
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
            Bleed = new(4, 4, 4, 4),
        };
        var list = new DrawList { Size = (600, 400) };
        var painter = new Painter(list, App.Drawing.Pages) { Scale = scale, Place = new(scale, 0, 0, -scale, 300 + shift, 200 + shift) };
        var size = end > 0 ? new Vector2(300, 180) : panel.Size;
        painter.Draw(panel, new(-size.X / 2, -size.Y / 2, size.X, size.Y), new Color(1, 1, 1, 0.5f));

        var covered = new int[600, 400];
        foreach (var command in list.Commands)
            for (int i = command.FirstIndex; i < command.FirstIndex + command.IndexCount; i += 6)
            {
                var (first, last) = (list.Corners[list.Indices[i]], list.Corners[list.Indices[i + 2]]);
                if (command.Brush == Brush.Plain)
                    Assert.Equal(0x80000080, first.Color);
                for (int x = (int)first.Position.X; x < last.Position.X; x++)
                for (int y = (int)first.Position.Y; y < last.Position.Y; y++)
                    covered[x, y]++;
            }
        Vector2 reach = (size / 2 + new Vector2(4)) * scale;
        for (int x = 0; x < 600; x++)
        for (int y = 0; y < 400; y++)
        {
            var from = Vector2.Abs(new Vector2(x + 0.5f, y + 0.5f) - new Vector2(300 + shift, 200 + shift));
            bool isIn = from.X < reach.X - 1 && from.Y < reach.Y - 1,
                isOut = from.X > reach.X + 1 || from.Y > reach.Y + 1;
            Assert.True(covered[x, y] == (isIn ? 1 : 0) || !(isIn || isOut), $"{x},{y} is covered {covered[x, y]} times");
        }
        Assert.Equal(hasPlain, list.Commands.Any(static command => command.Brush == Brush.Plain));
    }
}
