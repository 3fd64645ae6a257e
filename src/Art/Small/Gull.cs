/*
 * Draws the gull from fixed paths, from back to front, so the order of the calls is the order of
 * the layers; the origin lies between the feet.
 */
using Art.Interface;
using Art.People;
using static Art.Small.Props;

namespace Art.Small;

/// <summary>Kamomaru, the gull who thinks that he is a ball.</summary>
static class Gull
{
    public static void Draw(SKCanvas c)
    {
        SKColor beak = SKColor.Parse("#FF9A3C");
        Rod(c, "M-12 -8L-14 0L-22 2M12 -8L14 0L22 2", beak, 5);
        Solid(c, "M-44 -48C-66 -52 -74 -40 -70 -32C-60 -30 -48 -34 -40 -38Z", SKColor.Parse("#9FB6CC"));
        // The body reaches down to about -5.5 and so hides the tops of the legs, which start at
        // -8, and the root of the tail.
        Solid(c, "M-46 -46C-46 -108 46 -108 46 -46C46 8 -46 8 -46 -46Z", SKColor.Parse("#FFFDF8"), 5, -6);
        Solid(c, "M-30 -44C-10 -52 4 -40 2 -24C-12 -14 -32 -20 -36 -34Z", SKColor.Parse("#9FB6CC"), 3, -3);
        Solid(c, "M30 -62C46 -64 58 -58 60 -52C52 -46 38 -46 28 -50Z", beak, 3, -3);
        c.Stroke("M16 -72L16 -66M40 -74L40 -69", SKColor.Parse("#2A1E33"), 9);
        c.Stroke("M0 -52L4 -52", SKColor.Parse("#FF9C9C").Fade(.7f), 11);
        Rod(c, "M-4 -88C-10 -102 -2 -108 4 -102", SKColor.Parse("#FFFDF8"), 4);
    }
}
