/*
 * Lists the pictures of the scout screens: background, banner and logo for each scout, shared
 * banners for the families, item bases and the arena. List resolves a scout's row into a Cover,
 * and the paint methods work from that alone. Background and Banner both go through Scene, which
 * shows the card or, without one, the mascot among prizes; Banner and Logo share Title.
 */
using System.Globalization;
using Art.Cards;
using Tarnwick;

namespace QV.World;

/// <summary>
/// The pictures of the scout screens. A scout's background and banner show the card that its column "cover" names, or the mascot.
/// </summary>
static class ScoutPictures
{
    /// <summary>The person's place in a painting 1334 units wide: to the right of the logo.</summary>
    const int CoverX = 1030;
    const int BannerWidth = 720;
    const int BannerHeight = 270;

    /// <summary>The banners of the detail dialogs. Scouts whose numbers begin with the same hundred share one.</summary>
    static readonly (int Hundred, string Title, string People)[] families =
    [
        (1, "フレンドスカウト", "13 14"),
        (2, "通常スカウト", "7 16"),
        (3, "期間限定スカウト", "2 3"),
        (9, "はじめてのスカウト", "1 30"),
    ];

    /// <summary>
    /// Card is null when no card has the id in the scout's cover column. Tab sets the foil, and in
    /// a scene without a card the daylight.
    /// </summary>
    sealed record Cover(int Id, string Name, int Tab, CardRecipe? Card);

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        // One studio is shared by the lambdas of all backgrounds and banners, which use it when
        // they paint.
        var studio = new CardStudio();
        foreach (var line in world.Lines("shop/scouts"))
        {
            var card = world.Lines("cards/cards").FirstOrDefault(card => card["id"] == line["cover"]);
            var cover = new Cover(line.Int("id"), line["name"], line.Int("tab"), card == null ? null : Recipe(card));
            yield return WorldFile.Picture($"Image/Scout/gacha_bg_{cover.Id}.png", cover, c => Background(c, studio));
            yield return WorldFile.Picture($"Image/Scout/gacha_banner_{cover.Id}.png", cover, c => Banner(c, studio));
            yield return WorldFile.Picture($"Image/Scout/gacha_logo_{cover.Id}.png", cover, Logo);
        }
        // These paths follow the pattern of the scouts' own banners, so no scout may have one of
        // these numbers as its id.
        foreach (var (hundred, title, people) in families)
            yield return WorldFile.Picture(
                $"Image/Scout/gacha_banner_{hundred}.png",
                new Poster(BannerWidth, BannerHeight, title, "", hundred, "scout", hundred, people),
                static poster => poster.Paint()
            );
        // Counts from 1, because the number is part of the file name; ItemBase subtracts 1 for the
        // index.
        for (int ground = 1; ground <= Look.Rarities.Count; ground++)
            yield return WorldFile.Picture($"Image/Scout/common_base_item_{ground:D6}.png", ground, ItemBase);
        yield return WorldFile.Picture("Image/Scout/gacha_arena_outside.png", static () => Opaque(Arena.Outside));
        yield return WorldFile.Picture("Image/Scout/gacha_arena_inside.png", static () => Opaque(Arena.Inside));
        yield return WorldFile.Template("Templates/Scout/GachaPerformer.template", "GachaPerformer");
    }

    /// <summary>The card's first picture with the person moved aside, and without its ball, which the logo would cover.</summary>
    static CardRecipe Recipe(Line card)
    {
        // The picture text needs at least four parts, or the range throws.
        string[] shot = card["picture"].Split(" | ")[..4];
        // Replaces the first number of the third part and keeps the rest from the space on: "640
        // 400 1" becomes "1030 400 1". Without a space the range would throw.
        shot[2] = string.Create(CultureInfo.InvariantCulture, $"{CoverX}{shot[2][shot[2].IndexOf(' ')..]}");
        return CardRecipe.Of(card.Int("id"), card.Int("character"), card.Int("rarity"), false, string.Join(" | ", shot));
    }

    /// <summary>
    /// Makes its own surface without an alpha channel, since these pictures fill the whole screen.
    /// The snapshot is encoded before the surface is disposed.
    /// </summary>
    static PictureContent Opaque(Action<Pen, SKRect> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080, SKColorType.Rgba8888, SKAlphaType.Opaque));
        paint(new(surface.Canvas, Canvas.School(1)), SKRect.Create(1920, 1080));
        using var picture = surface.Snapshot();
        return PictureWriter.EncodePainting(picture);
    }

    /// <summary>
    /// A card painting is 1334 units wide, and 1334 × 1.44 is about 1921, the width of the screen.
    /// </summary>
    static PictureContent Background(Cover cover, CardStudio studio) => Opaque((pen, r) => Scene(pen, r, cover, studio, 1.44f));

    static void Scene(Pen pen, SKRect r, Cover cover, CardStudio studio, float sharpness)
    {
        if (cover.Card != null)
        {
            using var painting = cover.Card.Paint(studio, sharpness);
            pen.Canvas.DrawImage(painting.Whole, r, new SKSamplingOptions(SKFilterMode.Linear));
            return;
        }
        pen.Bay(r, cover.Tab == 3 ? Daylight.Dusk : Daylight.Morning, 0.7f, 0.8f, cover.Id);
        string[] prizes = ["present", "medal", "ticket", "bottle", "onigiri", "shoe", "star"];
        for (int i = 0; i < prizes.Length; i++)
        {
            // The seven prizes go from 1.06 π down to -0.08 π, a little over half a circle. The
            // sine is subtracted below because y grows downwards, so the arc stands above the
            // mascot.
            float turn = MathF.PI * (1.06f - i * 0.19f);
            float x = 1550 + 275 * MathF.Cos(turn);
            float y = 470 - 290 * MathF.Sin(turn);
            using var disc = Shape.Circle(x, y, 58);
            pen.Shadow(disc);
            pen.Fill(disc, Canvas.Paper);
            pen.Icon(prizes[i], x, y, 78, Look.Schools[i % Look.Schools.Count].Main, Canvas.Lemon);
        }
        pen.Kamomaru(1550, 520, 380, 8, wink: true);
    }

    static PictureContent Banner(Cover cover, CardStudio studio) =>
        Canvas.Paint(
            BannerWidth,
            BannerHeight,
            1,
            (pen, r) =>
            {
                using var sheet = Shape.Sheet(r, 32);
                pen.Inside(
                    sheet,
                    () =>
                    {
                        // The title covers no eye.
                        var (x, scale) = cover.Card == null ? (-125, 0.44f) : (-285, 0.56f);
                        // The full scene is shrunk and shifted so that its subject lands right of
                        // the title: the mascot at 1550 × 0.44 - 125 = 557 of 720. A card covers
                        // about 1075 units here, so the lower sharpness of 0.8 is enough.
                        pen.At(x, -45, scale, () => Scene(pen, SKRect.Create(1920, 1080), cover, studio, 0.8f));
                        using var all = r.Path();
                        // The ink fades out to the right, which keeps the title legible and the
                        // subject clear.
                        pen.Fill(all, new([Canvas.Ink.Fade(0.7f), Canvas.Ink.Fade(0.3f), Canvas.Ink.Fade(0)], Across: true));
                    }
                );
                // Drawn outside the clipping, so the border keeps its full width.
                pen.Line(sheet, Canvas.Paper, 8);
                Title(pen, SKRect.Create(24, 20, 420, 230), cover, 74);
            }
        );

    static PictureContent Logo(Cover cover) =>
        Canvas.Paint(
            700,
            330,
            1,
            (pen, r) =>
            {
                var foil = new Coat(FoilOf(cover), Across: true);
                using var swoosh = Shape.Svg("M20 310 Q380 300 690 236 Q400 330 20 322 Z");
                pen.Line(swoosh, Canvas.Ink, 8);
                pen.Fill(swoosh, foil);
                // The rotation comes after the swoosh, so it tilts the title alone.
                pen.Canvas.RotateDegrees(-4, r.MidX, r.MidY);
                Title(pen, r.Grow(-24).Move(0, -14), cover, 124);
            }
        );

    /// <summary>Blue for friend points, gold for the standing scouts, a rainbow for the limited ones.</summary>
    static SKColor[] FoilOf(Cover cover) => Look.Rarities[Math.Clamp(cover.Tab, 1, 3)].Foil;

    static void Title(Pen pen, SKRect room, Cover cover, float size)
    {
        // A name is split before "スカウト", or else after "の".
        int at = cover.Name.IndexOf("スカウト", StringComparison.Ordinal) is > 0 and var word ? word : cover.Name.IndexOf('の') + 1;
        // "はじめてのスカウト" splits at 5 into "はじめての" and "スカウト". With neither mark the search gives -1 +
        // 1 = 0, and the name stays on one line.
        string[] lines = at > 0 ? [cover.Name[..at], cover.Name[at..]] : [cover.Name];
        for (int i = 0; i < lines.Length; i++)
        {
            // Centres the lines as a block: at size 124 two lines sit 68.2 units above and below
            // the middle, and a single one sits on it.
            float y = room.MidY + (i - (lines.Length - 1) / 2f) * size * 1.1f;
            var letters = Letters.Shout(size, i == 0 ? Canvas.Paper : new Coat(FoilOf(cover), Across: cover.Tab == 3));
            // The wider paper edge must come first, so that a thin rim of it remains around the
            // ink edge.
            pen.Fit(lines[i], room.MidX, y, room.Width, letters.Edged(Canvas.Paper, size * 0.14f), 0.5f);
            pen.Fit(lines[i], room.MidX, y, room.Width, letters.Edged(Canvas.Ink, size * 0.1f), 0.5f);
        }
    }

    static PictureContent ItemBase(int ground) =>
        Canvas.Paint(
            234,
            334,
            1,
            (pen, r) =>
            {
                var look = Look.Rarities[ground - 1];
                using var sheet = Shape.Sheet(r.Grow(-2), r.Width * 0.13f);
                using var disc = Shape.Circle(r.MidX, 126, 92);
                // The plate's upper edge slopes from 240 to 222, just below the disc, which ends
                // at 218.
                using var plate = Shape.Lines(true, [0, 240, r.Right, 222, r.Right, r.Bottom, 0, r.Bottom]);
                pen.Fill(sheet, look.Foil);
                pen.Glow(disc, Canvas.Paper, 14);
                pen.Inside(sheet, () => pen.Fill(plate, Canvas.Ink));
                // The frame comes last, over the edges of foil and plate.
                pen.CardFrame(r.Grow(-1), look);
            },
            scale: 1.7f
        );
}
