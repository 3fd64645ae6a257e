/*
 * Lists pictures that are drawn from small recipes: a digit, a comic page, a stamp's name and id,
 * or a tip's id. List yields each file with its recipe and the method that paints it. Poses and
 * positions are worked out from the ids without any randomness, so the same id asks for the same
 * drawing.
 */
using QV.MasterData;
using Tarnwick;

namespace QV.World;

/// <summary>The digits of the stories' score board, the stamps of chats and the pictures of the loading screens.</summary>
static class StoryPictures
{
    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        for (int digit = 0; digit < 10; digit++)
            yield return WorldFile.Picture($"Image/Common/font/common_font_red_{digit}.png", digit, Digit) with
            {
                EncryptionType = 2,
            };
        foreach (var comic in world.Lines("stories/comics"))
        {
            // The panels keep the order of their table, whose rows need not be grouped by comic.
            var panels = world.Lines("stories/comic-panels").Where(panel => panel["comic"] == comic["id"]);
            // The page holds its panels as one text, with a line for each panel and a tab between
            // thing and words.
            var page = new Comic(comic["title"], string.Join('\n', panels.Select(static panel => panel["thing"] + "\t" + panel["says"])));
            yield return WorldFile.Picture($"Image/Loading/Comic/{comic["file"]}.png", page, static p => p.Paint());
        }
        foreach (var stamp in world.Lines("stories/stamps"))
            yield return WorldFile.Picture(
                $"Image/Passchat/{stamp["picture"]}.png",
                (stamp["name"], stamp.Int("id")),
                static s => Stamp(s.Item1, s.Item2)
            );
        foreach (var tip in world.Rows<TipsMaster>())
            yield return WorldFile.Picture($"Image/Loading/Tips/tips_{tip.Id:00}.png", tip.Id, Tip);
    }

    static PictureContent Digit(int digit) =>
        Canvas.Paint(
            72,
            96,
            1,
            (pen, r) => pen.Text($"{digit}", r.MidX, r.MidY, Letters.Shout(84, Look.Colors.Coral).Edged(Canvas.Paper, 5), 0.5f)
        );

    static PictureContent Stamp(string says, int id) =>
        Canvas.Paint(
            320,
            320,
            id,
            (pen, r) =>
            {
                // The value after the size runs from -20 to 19 and repeats after 40 ids: id 5
                // gives 55 % 40 - 20 = -5. Odd ids wink.
                pen.Kamomaru(r.MidX, 130, 210, id * 11 % 40 - 20, wink: id % 2 == 1);
                pen.Fit(says, r.MidX, 276, 300, Letters.Shout(50, pen.Theme.Main).Edged(Canvas.Paper, 7), 0.5f);
            }
        );

    /// <summary>The mascot on the way along a slope of five colours.</summary>
    static PictureContent Tip(int id) =>
        Canvas.Paint(
            1920,
            1080,
            id,
            (pen, r) =>
            {
                pen.Ground(r);
                // The band rises 384 over the width of 1920, and the stripes above it have the
                // same slope.
                pen.Fill(Shape.Lines(true, [0, 700, 1920, 316, 1920, 560, 0, 944]), (pen.Theme.Main, pen.Theme.Deep));
                // Each stripe is 12 high and starts 22 above the one before, which leaves gaps of
                // 10.
                for (int i = 0; i < Look.Schools.Count; i++)
                    pen.Fill(
                        Shape.Lines(true, [0, 664 - i * 22, 1920, 280 - i * 22, 1920, 292 - i * 22, 0, 676 - i * 22]),
                        Look.Schools[i].Main
                    );
                // The id sets how far along the slope the mascot has come, in five steps from 0.3
                // to 0.86.
                float step = 0.3f + id % 5 * 0.14f;
                for (int i = 0; i < 10; i++)
                {
                    float t = i / 9f * step;
                    float x = 180 + 1500 * t;
                    float ground = 590 - 300 * t;
                    // The path bounces over the ground but goes no higher than 240. For id 1 the
                    // last point has t = 0.44 and ground = 458; the bounce of about 249 would
                    // reach 209, so y becomes 240.
                    float y = Math.Max(ground - 260 * MathF.Abs(MathF.Sin(t * MathF.PI * 3.2f)), 240);
                    // The first nine points are a trail of growing, less transparent dots. The
                    // mascot comes last and so covers them.
                    if (i < 9)
                        pen.Fill(Shape.Circle(x, y, 14 + i * 4), Canvas.Paper.Fade(0.25f + 0.06f * i));
                    else
                        pen.Kamomaru(x + 60, y - 60, 300, id * 7 % 30 - 12, wink: id % 3 == 0);
                }
            }
        );
}
