using Art.Backgrounds;

namespace Art.Tests;

public class BackgroundTests
{
    [Theory]
    [InlineData(630, 180), InlineData(160, 180), InlineData(32, 720)]
    public void A_schools_ground_covers_a_window_of_any_shape(int width, int height)
    {
        for (int school = 1; school <= 5; school++)
        {
            using var picture = Background.PaintGround(school, Hour.Day, new(width, height));
            using var pixels = SKBitmap.FromImage(picture);
            // The sea lies behind everything, so a corner that the ground does not reach is far bluer than it is red.
            foreach (int x in (int[])[0, width - 1])
            {
                var corner = pixels.GetPixel(x, height - 1);
                Assert.True(corner.Blue - corner.Red < 70, $"School {school} shows {corner} at {x}");
            }
        }
    }
}
