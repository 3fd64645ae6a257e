/*
 * Lists the card graphics that depend on position, rarity, school or a person's name, each as a
 * path with a callback that paints it. List walks positions, then schools, then people, and
 * combines the first two and the names with every rarity. Positions and rarities count from 1 in
 * paths and parameters, but the tables they index count from 0, so each lookup subtracts 1. The
 * painting methods share no changing state; what they need is passed along as a value, since the
 * static callbacks cannot capture variables.
 */
using Tarnwick;

namespace QV.World;

/// <summary>The frames, name plates and position signs of cards, without the people.</summary>
static class CardPictures
{
    const int Width = 210;
    const int Height = 300;
    /// <summary>
    /// Indexed by position - 1, in parallel with winds and Look.Positions. The words become part of
    /// file names, so reordering them would give a position's pictures to another.
    /// </summary>
    static readonly string[] positions = ["pivo", "ala", "fixo", "goleiro"];
    static readonly string[] winds = ["energy", "fast", "flag", "glove"];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        // The word list sets how many positions there are, so winds and Look.Positions need at
        // least as many entries.
        for (int position = 1; position <= positions.Length; position++)
        {
            string word = positions[position - 1];
            // Both numbers are padded to two digits: position 2 with rarity 3 gives
            // card_small_frame_0203.
            for (int rarity = 1; rarity <= Look.Rarities.Count; rarity++)
                yield return WorldFile.Picture(
                    $"Image/Card/frame/card_small_frame_{position:D2}{rarity:D2}.png",
                    (position, rarity),
                    static f => SmallFrame(f.position, f.rarity)
                );
            yield return WorldFile.Picture(
                $"Image/Card/attribute/card_attribute_{word}.png",
                position,
                static p => PositionTag(p, 120, 60)
            );
            yield return Emblem($"Image/Card/attribute/card_wind_{position}", position, 96, winds[position - 1], Form.Ball);
            yield return Emblem($"Image/Common/button/common_button_levelup_{word}", position, 120, "up", Form.Sail);
            yield return WorldFile.Picture($"Image/Common/gauge/common_gauge_bar_card_{word}.png", position, Gauge);
            yield return WorldFile.Picture(
                $"Image/Practice/Ingame/practice_change_{word}label.png",
                position,
                static p => PositionTag(p, 240, 72)
            );
            yield return Emblem($"Image/Practice/Ingame/practice_change_{word}button", position, 160, winds[position - 1], Form.Ball);
        }
        // Here the rarity comes first and nothing is padded or separated: rarity 3 and school 2
        // give card_flame_32.
        foreach (var school in Look.Schools)
            for (int rarity = 1; rarity <= Look.Rarities.Count; rarity++)
                yield return WorldFile.Picture(
                    $"Image/Card/frame/card_flame_{rarity}{school.Id}.png",
                    (school.Id, rarity),
                    static f => LargeFrame(f.Id, f.rarity)
                );
        yield return WorldFile.Picture("Image/Card/common/common_card_s_blank_gray.png", Blank);
        foreach (var person in world.Lines("people/people"))
        {
            int id = person.Int("id");
            int school = person.Int("school");
            string name = person["name"];
            yield return Name($"Image/Card/card_nametag/card_nametag_{id:D2}", name, school, 300, 66);
            // The id has at least two digits and the rarity follows directly: person 7 with rarity
            // 3 gives card_name_073.
            for (int rarity = 1; rarity <= Look.Rarities.Count; rarity++)
                yield return WorldFile.Picture(
                    $"Image/Card/card_name/card_name_{id:D2}{rarity}.png",
                    (name, rarity),
                    static n => BigName(n.name, n.rarity)
                );
        }
    }

    /// <summary>
    /// The emblem is built for school 1 only because it needs one; InColorOf then replaces the main
    /// colours by those of the position.
    /// </summary>
    static WorldFile Emblem(string path, int position, int size, string icon, Form form) =>
        WorldFile.Picture(path + ".png", (position, emblem: new Emblem(size, icon, 1, form)), static e => InColorOf(e.position, e.emblem));

    /// <summary>Paints an emblem in the colour of a position instead of a school.</summary>
    static PictureContent InColorOf(int position, Emblem emblem)
    {
        var color = Look.Positions[position - 1].Color;
        // Only Main and Deep change. The other colours of the theme still come from the emblem's
        // school.
        var theme = Canvas.School(emblem.School) with { Main = color.Mix(Canvas.Paper, 0.15f), Deep = color };
        return PictureWriter.Paint(
            emblem.Size,
            emblem.Size,
            canvas => emblem.Paint(new(canvas, theme), SKRect.Create(emblem.Size, emblem.Size))
        );
    }

    static WorldFile Name(string path, string name, int school, int width, int height) =>
        WorldFile.Picture(path + ".png", (name, school, width, height), static n => Plates.Name(n.width, n.height, n.name, n.school));

    static PictureContent SmallFrame(int position, int rarity) =>
        Canvas.Paint(
            Width,
            Height,
            1,
            (pen, r) =>
            {
                // The frame is drawn before the tag, so the tag lies over it. The tag spans 252 to
                // 286 of the 300 units of height, near the lower left corner.
                pen.CardFrame(r.Grow(-2), Look.Rarities[rarity - 1]);
                Tag(pen, SKRect.Create(12, Height - 48, 62, 34), position);
            }
        );

    /// <summary>
    /// Twice the width and height of the small frame, 420 x 600, and in the theme of the school
    /// rather than the colour of a position.
    /// </summary>
    static PictureContent LargeFrame(int school, int rarity) =>
        Canvas.Paint(
            Width * 2,
            Height * 2,
            school,
            (pen, r) =>
            {
                var frame = r.Grow(-3);
                // The plate is 122 high and starts 130 above the frame's bottom, which leaves 8
                // units below it, as at both sides.
                var plate = SKRect.Create(frame.Left + 8, frame.Bottom - 130, frame.Width - 16, 122);
                using var inside = Shape.Sheet(frame.Grow(-7), frame.Width * 0.13f);
                // The plate is clipped to the rounded sheet so that its square corners do not
                // stick out. The frame is drawn afterwards and covers the seam.
                pen.Inside(inside, () => pen.CardPlate(plate, pen.Theme));
                pen.CardFrame(frame, Look.Rarities[rarity - 1]);
            }
        );

    static PictureContent PositionTag(int position, int width, int height) =>
        Canvas.Paint(width, height, 1, (pen, r) => Tag(pen, r.Grow(-5), position));

    /// <summary>
    /// Shared by the small frame and the separate signs. The letters take 72% of the height of the
    /// rectangle, so the sign works at any size.
    /// </summary>
    static void Tag(Pen pen, SKRect r, int position)
    {
        var row = Look.Positions[position - 1];
        pen.Tag(r, row.Color);
        pen.Text(row.Code, r.MidX, r.MidY, Letters.Shout(r.Height * 0.72f, Canvas.Paper), 0.5f);
    }

    /// <summary>
    /// The colour runs across the bar from a paler tint to the full colour of the position. Border
    /// sets aside 12 units on two opposite sides and none on the others.
    /// </summary>
    static PictureContent Gauge(int position) =>
        Canvas.Paint(
            240,
            24,
            1,
            (pen, r) =>
            {
                using var bar = Shape.Sail(r.Grow(-1), 8);
                var color = Look.Positions[position - 1].Color;
                pen.Fill(bar, new([color.Mix(Canvas.Paper, 0.35f), color], Across: true));
            }
        ) with
        {
            Border = (12, 0, 12, 0),
        };

    /// <summary>
    /// The room of 450 from x = 16 ends at 466 of 480, which leaves space for the edge of 7 around
    /// the letters. The edge is the rarity's colour darkened with ink.
    /// </summary>
    static PictureContent BigName(string name, int rarity) =>
        Canvas.Paint(
            480,
            108,
            1,
            (pen, r) =>
            {
                var look = Look.Rarities[rarity - 1];
                pen.Fit(name, 16, r.MidY, 450, Letters.Shout(68, Canvas.Paper).Edged(look.Edge.Mix(Canvas.Ink, 0.35f), 7));
            }
        );

    /// <summary>
    /// Drawn in the format of the small frames, 210 x 300, so that it can take the place of a small
    /// card.
    /// </summary>
    static PictureContent Blank() =>
        Canvas.Paint(
            Width,
            Height,
            1,
            (pen, r) =>
            {
                using var sheet = Shape.Sheet(r.Grow(-3), 26);
                pen.Fill(sheet, (Look.Colors.Mist, Look.Colors.Off));
                pen.Line(sheet, Canvas.Paper, 4);
                pen.Icon("person", r.MidX, r.MidY, 96, Look.Colors.OffText, Look.Colors.OffText);
            }
        );
}
