/*
 * Lists two sizes of background for each item of the profile background kind. The item's icon text
 * is the recipe: Paint splits it and chooses a school's ground, a named place or the pattern of
 * gulls.
 */
using Art.Backgrounds;
using QV.Rules;
using Tarnwick;

namespace QV.World;

/// <summary>The backgrounds of profile cards. Each shows what its item's icon names: a school's ground, a place, or gulls.</summary>
static class ProfileCardPictures
{
    const int Width = 960;
    const int Height = 540;
    const int IdsOfAKind = 1_000_000;

    /// <summary>
    /// The kind is the id's millions: 7000012 / 1000000 gives 7. The large picture is 1920 by 1080,
    /// the small one 480 by 270.
    /// </summary>
    public static IEnumerable<WorldFile> List(WorldContext world) =>
        from item in world.Lines("shop/items")
        where item.Int("id") / IdsOfAKind == (int)ItemKind.ProfileBackground
        from size in new (string Name, float Scale)[] { ("bc/bc", 2), ("bc_s/bc_s", 0.5f) }
        select WorldFile.Picture($"Image/BusinessCard/{size.Name}_{item["id"]}.png", (item["icon"], size.Scale), Paint);

    static PictureContent Paint((string Icon, float Scale) recipe)
    {
        // Just two words name a ground or place, the second being a school number or a place name.
        // Any other count gives gulls.
        if (recipe.Icon.Split(' ') is not [_, var place])
            return PictureWriter.Paint(Width, Height, PaintGulls, recipe.Scale);
        var size = new SKSizeI((int)(Width * recipe.Scale), (int)(Height * recipe.Scale));
        using var picture = int.TryParse(place, out int school)
            ? Background.PaintGround(school, Hour.Day, size)
            : Background.Paint(place, size);
        return PictureWriter.EncodePainting(picture);
    }

    /// <summary>Rows of gulls, and one real ball among them.</summary>
    static void PaintGulls(SKCanvas canvas)
    {
        const int pitch = 135;
        var pen = new Pen(canvas, Look.Schools[0]);
        canvas.Clear(pen.Theme.Pale);
        // The bounds are inclusive, so 5 rows and 8 columns reach the edges.
        for (int row = 0; row <= Height / pitch; row++)
        for (int column = 0; column <= Width / pitch; column++)
        {
            // Odd rows shift by half a pitch; the ball at row 3, column 1 lands at 202.5, 405.
            float x = (column + row % 2 * 0.5f) * pitch;
            float y = row * pitch;
            if ((row, column) == (3, 1))
                pen.Ball(x, y, 39);
            else
                pen.Kamomaru(x, y, 87, (row * 7 + column * 3) % 5 * 8 - 16, wink: (row + column) % 4 == 0);
        }
    }
}
