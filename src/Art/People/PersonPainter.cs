using Engine;

namespace Art.People;

/// <summary>Puts one person together: every part from behind to the front.</summary>
public sealed class PersonPainter
{
    static readonly SKColor Rim = new(0xB0FFF4E0);

    readonly Person person;
    readonly Clothes clothes;
    readonly Outfit outfit;
    readonly Tone skin;
    readonly Dictionary<string, Tone> tones;
    readonly Body body;
    readonly Arm left,
        right;

    /// <summary>Takes the place of the right one when the figure cheers.</summary>
    readonly Arm? raised;

    PersonPainter(Person person, Clothes clothes, Stance stance, bool moves)
    {
        (this.person, this.clothes) = (person, clothes);
        var (wears, colors) = Dress();
        outfit = Wardrobe.Outfits[wears];
        skin = Tone.Skin(person.Skin);
        tones = new() { ["skin"] = skin, ["white"] = Tone.Of(new(0xFFFCFAF8)) };
        foreach (var (name, color) in materials.Zip(colors))
            tones[name] = Tone.Of(color);
        body = new(stance, person.Cm, person.Build);
        left = new(body, -1);
        right = new(body, 1);
        if (moves)
            raised = new(new(stance with { Right = Stance.Of("up").Right }, person.Cm, person.Build), 1);
    }

    static readonly string[] materials = ["main", "trim", "pants", "alt"];

    /// <param name="scale">Pixels for one unit; a head is 270 units high.</param>
    /// <param name="moves">Also draws what only motions show.</param>
    /// <param name="floor">Nothing below this height is seen, so it is not drawn.</param>
    public static DrawnFigure Paint(
        Person person,
        Clothes clothes,
        float scale,
        string? stance = null,
        bool moves = true,
        float floor = Feet
    ) => new PersonPainter(person, clothes, Stance.Of(stance ?? person.Stance), moves) { floor = Math.Min(floor, Feet) }.Build(scale);

    /// <summary>Figures end a little below the knees.</summary>
    const float Feet = 1160;
    float floor;

    bool IsKeeper => clothes == Clothes.Uniform && person.Keeper;

    (string Outfit, SKColor[] Colors) Dress() =>
        (clothes, person.Team) switch
        {
            (Clothes.Casual, var team) => (person.Casual, [.. person.CasualColors, team?.Alt ?? SKColors.White]),
            (_, null) => (person.Work, person.WorkColors),
            (Clothes.Training, { } team) => ("training", [team.Main, team.Trim, team.Keeper.MinBy(static k => Tone.Lab(k).L), team.Alt]),
            (_, { } team) when person.Keeper => (
                "keeper",
                [team.Keeper[0], team.Keeper[1], team.Keeper.MinBy(static k => Tone.Lab(k).L), team.Keeper[1]]
            ),
            (_, { } team) => ("jersey", [team.Main, team.Trim, team.Pants, team.Alt]),
        };

    DrawnFigure Build(float scale)
    {
        var hairTone = Tone.Of(person.HairColors[0]);
        var hair = new Hair(person.Hair, hairTone, Tone.Of(person.HairColors[^1]), tones["main"]);
        Eye[] eyes = [new(person.Look, skin, hairTone, person.Eyes, -1), new(person.Look, skin, hairTone, person.Eyes, 1)];
        Arm[] arms = [right, left];
        List<Part> parts =
        [
            hair.Behind(),
            .. arms.Where(a => a.Pose.Behind).Select(Limb),
            new("body", new(-260, -110, 260, floor), Wear)
            {
                On = FigurePart.Body,
                Columns = 8,
                Rows = 20,
                Rim = Rim,
            },
            .. Held("ball"),
            .. arms.Where(a => !a.Pose.Behind).Select(Limb),
            .. raised is { } up ? [Limb(up)] : Array.Empty<Part>(),
            .. Held("bento"),
            .. hair.Over(),
            Face.Skin(skin, person.Look, c => hair.Shadow(c, skin.Shade), Worn),
            .. Face.Marks(skin),
            .. eyes.SelectMany(e => e.Parts()),
            .. Mouth.Parts(skin),
            .. eyes.Select(e => e.Brow()),
            hair.Front(),
        ];
        if (person.Has("glasses"))
            parts.Add(Extras.Glasses(new(0xFF3A3440)));
        return DrawnFigure.Build(
            parts,
            body.At(new(0, -12)) + new SKPoint(0, -156),
            [left.Shoulder, right.Shoulder],
            540 * body.Tall,
            scale
        ) with
        {
            Bearing = (body.Stance.Look, body.Stance.Tilt),
        };
    }

    void Wear(SKCanvas c)
    {
        string print = (clothes, person.Team) switch
        {
            (Clothes.Uniform, { } team) => team.Pattern + " print",
            (Clothes.Training, { }) => "print",
            _ => "",
        };
        Wardrobe.Wear(c, $"{outfit.Body} {print} {outfit.Over}", tones, body.At, () => Print(c));
    }

    void Print(SKCanvas c)
    {
        // On a body turned this way, the sleeve would hide the crest.
        float aside = Math.Max(0, body.Stance.Turn);
        Wardrobe.Wear(c, "crest", tones, p => body.At(new(p.X - aside, p.Y)));
        if (clothes == Clothes.Uniform)
            Number(c);
    }

    void Number(SKCanvas c)
    {
        // a dark number gets a light edge, a light one a dark edge
        var edge = Tone.Lab(tones["trim"].Base).L < 0.5f ? tones["alt"].Base : tones["main"].Line;
        Extras.Number(c, person.Number, new(0, 268), 1.3f, tones["trim"].Base, edge, body.At);
    }

    void Worn(SKCanvas c)
    {
        if (person.Has("plaster"))
            Extras.Plaster(c);
        if (person.Has("earring"))
            Extras.Earring(c);
    }

    IEnumerable<Part> Held(string thing) =>
        body.Stance.Holds == thing
            ? [Extras.Held(thing, body.Stance.At, body.Stance.Size, person.Team?.Main ?? tones["main"].Base, right.Wrist)]
            : [];

    Part Limb(Arm arm)
    {
        var part =
            arm == raised ? FigurePart.ArmUp
            : arm == left ? FigurePart.ArmL
            : FigurePart.ArmR;
        string shoulder =
            outfit.Shoulder
            + (arm.Pose.Upper > 90 ? "up" : "")
            + (clothes == Clothes.Uniform && arm != left && person.Has("captain") ? " armband" : "");
        // pieces are drawn for one width; they grow with the sleeve that they end in
        float wide = outfit.Loose > 0 ? (33 + outfit.Loose) / 48 - 1 : 0,
            narrow = (17 + outfit.Loose) / 34;
        var hand = IsKeeper ? tones["alt"] : skin;
        var box = arm.Box;
        box.Bottom = Math.Clamp(box.Bottom, box.Top + 1, Math.Max(floor, box.Top + 1));
        return new(
            $"{part}",
            box,
            c =>
                arm.Draw(
                    c,
                    skin,
                    hand,
                    new(
                        outfit.Loose > 0 ? tones["main"] : null,
                        outfit.Loose,
                        () => Wardrobe.Wear(c, shoulder, tones, p => arm.Along(new(p.X * (1 + wide * Math.Clamp(p.Y / 90, 0, 1)), p.Y))),
                        () => Wardrobe.Wear(c, outfit.Cuff, tones, p => arm.AtWrist(new(p.X * narrow, p.Y)))
                    )
                )
        )
        {
            On = part,
            Columns = 2,
            Rows = 4,
            Rim = arm == left ? default : Rim,
            Show =
                arm == left ? null
                : arm == raised ? new(FigureParameter.Up, 0.5f, 2)
                : new(FigureParameter.Up, -1, 0.5f),
        };
    }
}
