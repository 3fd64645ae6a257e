/*
 * Lists and paints the pictures that show people or their clothes. List only pairs paths with
 * painters; the painting runs later, when WorldBuilder calls Make on its worker threads, so
 * painters must not change the shared Cast. Busts and hangers pass their values as a recipe, while
 * the other pictures have an empty one and are made again only when the code or sources of the
 * part change. Portrait holds the values of a bust and paints it, and its SchoolOf also picks the
 * colours for faces and hangers.
 */
using Art.People;
using Art.Small;
using Art.World3D;
using Tarnwick;

namespace QV.World;

/// <summary>The pictures of people: busts, faces, banners, and clothes on a hanger.</summary>
static class PeoplePictures
{
    /// <summary>
    /// Position numbers that Hanger puts in for the other role: a keeper gets 1, anyone else gets
    /// 4.
    /// </summary>
    const int Forward = 1;
    const int Goalkeeper = 4;

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        // The Title stage puts this picture into the first, short build; the rest of the list
        // waits for Everything.
        yield return WorldFile.Picture("Image/Title/title_people.png", static () => Five(1240, 760, [13, 16, 6, 21, 1], 0.8f)) with
        {
            Stage = WorldStage.Title,
        };
        foreach (var person in Cast.People.Values)
        {
            int id = person.Id;
            // Neither this size nor the square one below counts as wide in Portrait.Paint, so the
            // person stands in the middle.
            yield return Bust($"Image/Character/CharacterList/player_{id:D3}", new(id, 360, 520));
            yield return Bust($"Image/Home/Task_Characters/task_{id:D3}", new(id, 420, 420));
            yield return Bust($"Image/Story/Banner/Cross/cross_{id:D3}", new(id, 720, 270, Says: person.Name));
            // Three screens use the same face, so it is painted once.
            var face = new Lazy<PictureContent>(() => Face(person, 160));
            // The number of digits differs: person 7 gives pcicon_007 and sdicon_007, but
            // character_sd_icon_head_07. Workers may ask for the face at the same time; Lazy lets
            // one paint while the others wait. It also keeps an exception, so a face that fails is
            // missing from all three.
            foreach (
                var path in (string[])
                    [
                        $"Common/icon/pcIcon/pcicon_{id:D3}",
                        $"Common/icon/characterSdHeadIcon/character_sd_icon_head_{id:D2}",
                        $"Practice/CharaIcon/sdicon_{id:D3}",
                    ]
            )
                yield return WorldFile.Picture($"Image/{path}.png", () => face.Value);
            foreach (var clothes in Enum.GetValues<Clothes>())
            {
                // Person 7 with clothes of value 3 gives wear_007003.png.
                yield return Hanger($"{id:D3}{(int)clothes:D3}", id, clothes);
                // The same clothes on a small figure, with SmallClothes added to the number in the
                // name.
                yield return WorldFile.Picture(
                    $"Image/Common/costume/wear_{id:D3}{PeopleTables.SmallClothes + (int)clothes:D3}.png",
                    () => OnSail(id, (canvas, r) => new SmallPainter(id).Outfit(canvas, clothes, new(r.MidX, 212), 0.7f))
                );
            }
            // Away colours come from the person's team, so people without one end here.
            if (person.Team == null)
                continue;
            yield return Hanger($"{id:D3}012", id, Clothes.Uniform, isAway: true);
            // The clothes of a goalkeeper who plays in the field, and of a field player in goal.
            yield return Hanger($"{id:D3}002_swap", id, Clothes.Uniform, isOtherRole: true);
            // Hanger changes the colours first and the role second, so both flags work together.
            yield return Hanger($"{id:D3}012_swap", id, Clothes.Uniform, isAway: true, isOtherRole: true);
        }
        foreach (var school in world.Lines("schools"))
        {
            int id = school.Int("id");
            // The first five of the school, with the captain in front.
            int[] team =
            [
                .. Cast
                    .People.Values.Where(person => person.Team?.Id == id)
                    .Take(5)
                    .OrderBy(static person => person.Has("captain"))
                    .ThenByDescending(static person => person.Cm)
                    .Select(static person => person.Id),
            ];
            // The captain is last, because false sorts before true; the others go from tall to
            // short. Take(5) runs before the sorting, so without a captain among those five the
            // shortest is last. A school needs at least one person in Cast, or this index throws
            // while the files are still being listed.
            yield return Hanger(school["roman"], team[^1], Clothes.Uniform);
            yield return WorldFile.Picture($"Image/Tutorial/tutorial_select_{id:00}.png", () => Five(820, 780, team, 1.1f, margin: 46));
        }
    }

    /// <summary>
    /// The text of the record is the recipe, so a new name or size repaints the bust.
    /// </summary>
    static WorldFile Bust(string path, Portrait portrait) => WorldFile.Picture(path + ".png", portrait, static p => p.Paint());

    static PictureContent Face(Person person, int size) =>
        Canvas.Paint(
            size,
            size,
            Portrait.SchoolOf(person.Id),
            (pen, r) =>
            {
                // At size 160 the radii are 76.8 and 70.4, which leaves a paper ring 6.4 wide
                // around the disc.
                using var rim = Shape.Circle(r.MidX, r.MidY, r.Width * 0.48f);
                using var disc = Shape.Circle(r.MidX, r.MidY, r.Width * 0.44f);
                pen.Fill(rim, Canvas.Paper);
                pen.Fill(disc, (pen.Theme.Pale, pen.Theme.Main));
                pen.Inside(
                    disc,
                    () =>
                        Stage.Stand(
                            pen.Canvas,
                            person,
                            Clothes.Uniform,
                            new(r.MidX, r.Height * 0.86f),
                            r.Height * 0.0027f,
                            stance: Stage.Without(person, "nape", "peace")
                        )
                );
            }
        );

    /// <summary>
    /// SKColor reads the top byte as alpha. Setting it turns 0x1E90FF into 0xFF1E90FF, which would
    /// otherwise be fully transparent.
    /// </summary>
    const uint Opaque = 0xFF000000;

    /// <summary>Clothes without the person in them.</summary>
    static WorldFile Hanger(string name, int person, Clothes clothes, bool isAway = false, bool isOtherRole = false) =>
        WorldFile.Picture(
            $"Image/Common/costume/wear_{name}.png",
            (person, clothes, isAway, isOtherRole),
            static wear =>
                OnSail(
                    wear.person,
                    (canvas, r) =>
                    {
                        var who = Cast.People[wear.person];
                        if (wear.isAway && who.Team is { } team)
                        {
                            var away = Players.Clubs[team.Id].Away;
                            // Copies the person and the team, because Cast is shared by the
                            // threads. The home main colour moves to trim and pants, and the two
                            // keeper colours change places.
                            who = who with
                            {
                                Team = team with
                                {
                                    Main = new(away.Main | Opaque),
                                    Trim = team.Main,
                                    Pants = team.Main,
                                    Alt = new(away.Lines | Opaque),
                                    Keeper = [team.Keeper[1], team.Keeper[0]],
                                },
                            };
                        }
                        if (wear.isOtherRole)
                            who = who with { Position = who.Keeper ? Forward : Goalkeeper };
                        Stage.Stand(canvas, who, wear.clothes, new(r.MidX, 24), 0.2f, stance: "relaxed", hasHead: false);
                    }
                )
        );

    /// <summary>
    /// The background follows the person's own school, so away clothes still hang before the home
    /// colours.
    /// </summary>
    static PictureContent OnSail(int person, Action<SKCanvas, SKRect> draw) =>
        Canvas.Paint(
            160,
            160,
            Portrait.SchoolOf(person),
            (pen, r) =>
            {
                using var sail = Shape.Sail(r.Grow(-5), 30);
                pen.Fill(sail, (Canvas.Paper, pen.Theme.Pale));
                pen.Inside(sail, () => draw(pen.Canvas, r));
                // Drawn last and outside the clip, so the outline covers the cut edge of the
                // clothes.
                pen.Line(sail, pen.Theme.Main, 4);
            }
        );

    static PictureContent Five(int width, int height, int[] people, float grown, float margin = 0)
    {
        // The picture must live until it is encoded, and is released after that.
        using var picture = Stage.Five(width, height, people, grown, margin);
        return PictureWriter.EncodePainting(picture);
    }
}

/// <summary>A person in front of his school's colours.</summary>
/// <param name="Says">Large letters at the left of wide pictures.</param>
sealed record Portrait(int Person, int Width, int Height, string Says = "")
{
    /// <summary>People without a school get the colours of the first one.</summary>
    public static int SchoolOf(int person) => Cast.People[person].Team?.Id ?? 1;

    public PictureContent Paint() =>
        Canvas.Paint(
            Width,
            Height,
            SchoolOf(Person),
            (pen, r) =>
            {
                pen.Fill(r.Path(), (pen.Theme.Pale, pen.Theme.Main));
                // Panel and stripe subtract the same lean at the bottom, which keeps their slanted
                // edges parallel.
                float lean = r.Height * Look.Lean;
                pen.Fill(
                    Shape.Lines(true, [r.Right * 0.46f, 0, r.Right, 0, r.Right, r.Bottom, r.Right * 0.46f - lean, r.Bottom]),
                    (pen.Theme.Main, pen.Theme.Deep)
                );
                pen.Fill(
                    Shape.Lines(
                        true,
                        [r.Right * 0.42f, 0, r.Right * 0.44f, 0, r.Right * 0.44f - lean, r.Bottom, r.Right * 0.42f - lean, r.Bottom]
                    ),
                    pen.Theme.Second
                );
                // 720 x 270 is wide, since 720 > 351; 420 x 420 is not, since 420 < 546. Wide
                // pictures take the person's size from the height, here 0.729, and put the person
                // at 72% of the width, which leaves the left side to the letters.
                bool isWide = Width > Height * 1.3f;
                float size = isWide ? Height * 0.0027f : Width * 0.0019f;
                float x = isWide ? r.Right * 0.72f : r.MidX;
                Stage.Stand(
                    pen.Canvas,
                    Cast.People[Person],
                    Clothes.Uniform,
                    new(x, isWide ? r.Height * 0.94f : r.Height * 0.2f + 250 * size),
                    size,
                    stance: Stage.Without(Cast.People[Person], isWide ? ["fist", "hint", "wave"] : ["offer", "wave"])
                );
                // At a width of 720 the letters get 288 from x = 36, so they end at 324, before
                // the panel's top corner at 331.2. They come after the stripe, which they may
                // cross.
                if (Says != "")
                    pen.Fit(
                        Says,
                        r.Width * 0.05f,
                        r.MidY,
                        r.Width * 0.4f,
                        Letters.Shout(r.Height * 0.26f, Canvas.Paper).Edged(Canvas.Ink, r.Height * 0.025f)
                    );
            }
        );
}
