/*
 * Turns a person, their clothes and a sitting into a layered figure. Both public methods create a
 * painter whose constructor settles the outfit, the tones and the deformed body, and then let it
 * build the figure. The build step lists the parts from back to front; each carries a callback
 * that draws it, and those for body, arms and held thing read the painter's fields. The fields are
 * therefore set once and must be complete before the build starts.
 */
using Engine;

namespace Art.People;

/// <summary>Assembles the parts of one person from back to front.</summary>
public sealed class PersonPainter
{
    /// <summary>The drawn arms that motions show in place of the right one.</summary>
    static readonly (FigureParameter Parameter, string Arm)[] Gestures =
    [
        (FigureParameter.Up, "cheer"),
        (FigureParameter.Chin, "chin"),
        (FigureParameter.Chest, "chest"),
        (FigureParameter.Nape, "nape"),
        (FigureParameter.Palm, "offer"),
    ];

    /// <summary>
    /// Dress returns its colours in this order, since the constructor pairs them by position.
    /// Pairing ends with the shorter list, so an outfit with two colours defines no "pants" or
    /// "alt". "main" and "trim" are looked up without a check, so at least two colours are needed.
    /// </summary>
    static readonly string[] Materials = ["main", "trim", "pants", "alt"];

    /// <summary>The colours of the light, every 300 units from the neck down.</summary>
    static readonly SKColor[] Tints = [new(0x14FFF2D8), new(0x00FFFFFF), new(0x10802858), new(0x1A702060)];

    readonly Person person;
    readonly Clothes clothes;
    readonly Sitting sitting;
    readonly Outfit outfit;
    /// <summary>
    /// Keyed by the material names that outfits use. Direct lookups throw for a missing name; Limb
    /// uses a lookup that gives null instead.
    /// </summary>
    readonly Dictionary<string, Tone> tones;
    readonly Body body;

    PersonPainter(Person person, Clothes clothes, Sitting sitting)
    {
        this.person = person;
        this.clothes = clothes;
        this.sitting = sitting;
        // Dress reads the person and the clothes, so both fields have to be set before this call.
        var (wears, colors) = Dress();
        outfit = Wardrobe.Outfits[wears];
        tones = new()
        {
            ["skin"] = Tone.Skin(person.Skin),
            ["white"] = Tone.Of(new(0xFFFCFAF8)),
            ["gold"] = Tone.Of(new(0xFFFFD84E)),
            ["red"] = Tone.Of(new(0xFFA82834)),
            ["brown"] = Tone.Of(new(0xFFC07838)),
            ["green"] = Tone.Of(new(0xFF6CB04A)),
            ["black"] = Tone.Of(new(0xFF2C3036)),
        };
        // A colour of lightness 0.2 gets a shift of 0.16, one of 0.5 gets none.
        foreach (var (name, color) in Materials.Zip(colors))
            // Folds would not show on cloth that is nearly black.
            tones[name] = Tone.Of(Tone.Shift(color, Math.Max(0, 0.36f - Tone.Lab(color).L), 0, 0));
        body = new(Stance.Of(sitting.Stance ?? person.Stance), person);
    }

    /// <summary>Paints a figure for animation. It is in its resting stance and has all the arms that motions show.</summary>
    /// <param name="scale">Pixels for one unit; a head is 270 units high.</param>
    public static DrawnFigure Paint(Person person, Clothes clothes, float scale) =>
        new PersonPainter(person, clothes, new(person.Rest)).Build(scale, Gestures);

    /// <summary>A figure for a still picture.</summary>
    public static DrawnFigure Paint(Person person, Clothes clothes, float scale, Sitting sitting) =>
        new PersonPainter(person, clothes, sitting).Build(scale, []);

    /// <summary>
    /// The team is required because Dress gives a person without one their work outfit, even in
    /// uniform. In training or casual clothes a goalkeeper is drawn like others.
    /// </summary>
    bool IsKeeper => clothes == Clothes.Uniform && person is { Keeper: true, Team: not null };
    /// <summary>
    /// A sitting can cut the figure off higher but not extend it: 700 stays 700, while 2000 becomes
    /// 1160.
    /// </summary>
    float Floor => Math.Min(sitting.Floor, Sitting.Feet);

    (string Outfit, SKColor[] Colors) Dress() =>
        (clothes, person.Team) switch
        {
            (Clothes.Casual, var team) => (person.Casual, [.. person.CasualColors, team?.Alt ?? SKColors.White]),
            (_, null) => (person.Work, person.WorkColors),
            (Clothes.Training, { } team) => ("training", [team.Main, team.Trim, team.Keeper.MinBy(static k => Tone.Lab(k).L), team.Alt]),
            (_, { } team) when person.Keeper => (
                "keeper",
                [team.Keeper[0], team.Keeper[1], team.Keeper.MinBy(static k => Tone.Lab(k).L), team.Keeper[^1]]
            ),
            (_, { } team) => ("jersey", [team.Main, team.Trim, team.Pants, team.Alt]),
        };

    /// <summary>
    /// An empty list of gestures marks a still picture, which gets no exchangeable arms, sunglasses
    /// or hairband.
    /// </summary>
    DrawnFigure Build(float scale, (FigureParameter Parameter, string Arm)[] gestures)
    {
        var stance = body.Stance;
        bool moves = gestures.Length > 0;
        // The head angle becomes a share of 30 degrees: 15 gives 0.5, and 45 is limited to 1.
        var face = new Face(person, tones["skin"], Math.Clamp((sitting.Turn ?? stance.Look) / 30, -1, 1), sitting.Light);
        var hairTone = Tone.Of(person.HairColors[0]);
        var hair = new Hair(person.Hair, face, hairTone, Tone.Of(person.HairColors[^1]), tones["trim"], sitting.Wind);
        Eye[] eyes = [new(face, hairTone, person.Eyes, -1), new(face, hairTone, person.Eyes, 1)];
        Arm left = new(body, stance.Left, -1, sitting.Light);
        Arm right = new(body, stance.Right, 1, sitting.Light);
        List<(ArmLayer Layer, Part Part)> arms = [Limb(right, FigurePart.ArmR, new(FigureParameter.Gesture, -1, 0.5f))];
        bool letsGo = moves && left.Pose.Holds;
        // The list holds just the right arm here, so 0 puts the left one before it and 1 after it.
        // This decides which covers the other when both are in the same layer.
        arms.Insert(stance.IsMirrored ? 0 : 1, Limb(left, FigurePart.ArmL, letsGo ? new(FigureParameter.Apart, -1, 0.5f) : null));
        // The second left arm hangs loose. Its span starts at 0.5, where that of the holding arm
        // ends, so the two replace each other as Apart passes that value.
        if (letsGo)
            arms.Add(Limb(new(body, ArmPose.All["loose"], -1, sitting.Light), FigurePart.ArmL, new(FigureParameter.Apart, 0.5f, 9)));
        foreach (var (parameter, pose) in gestures)
            arms.Add(Limb(new(body, ArmPose.All[pose], 1, sitting.Light), FigurePart.ArmUp, new(parameter, 0.5f, 9)));
        // Filtering keeps the order of the list, so the insertions above also settle the overlaps
        // within a layer.
        IEnumerable<Part> Arms(ArmLayer layer) => arms.Where(arm => arm.Layer == layer).Select(static arm => arm.Part);
        // The order here is the drawing order. A thing in front comes after the body but before
        // the front arms, so those hands cover it. Each arm layer needs its place in this list, or
        // its arms would be missing from the figure.
        List<Part> parts =
        [
            .. stance.Holds is { IsBehind: true } far ? [Held(far)] : Array.Empty<Part>(),
            hair.Behind(),
            .. Arms(ArmLayer.Behind),
            new("body", new(-300, -120, 300, Floor), Wear)
            {
                On = FigurePart.Body,
                Columns = 8,
                Rows = 24,
                Tint = Air,
            },
            .. stance.Holds is { IsBehind: false } thing ? [Held(thing)] : Array.Empty<Part>(),
            .. Arms(ArmLayer.Front),
            .. hair.Over(),
            face.Head(hair.Shadow),
            .. face.Features(),
            .. eyes.SelectMany(static eye => eye.Parts()),
            .. new Mouth(face).Parts(),
            .. eyes.Select(static eye => eye.Brow()),
            .. person.Has("glasses") ? [Extras.Glasses(face)] : Array.Empty<Part>(),
            .. moves ? [Extras.Sunglasses(face)] : Array.Empty<Part>(),
            hair.Front(),
            .. moves ? [Extras.Hairband(tones["white"])] : Array.Empty<Part>(),
            .. Arms(ArmLayer.Top),
        ];
        var head = new SKPoint(face.Turn * 5, -face.Chin - 41 * body.Tall);
        return DrawnFigure.Build(parts, head, [left.Shoulder, right.Shoulder], Body.Hips * body.Tall, scale) with { Tilt = stance.Tilt };
    }

    /// <summary>
    /// Later cloth covers earlier cloth: legs, trunk, print, then what is worn over them. The print
    /// must therefore follow the trunk and precede the collar.
    /// </summary>
    void Wear(SKCanvas c)
    {
        var wardrobe = new Wardrobe(c, tones, sitting.Light);
        // The leg on the side that turns away lies behind.
        foreach (int side in body.Stance.Turn > 0 ? (int[])[1, -1] : [-1, 1])
            wardrobe.Wear(outfit.Legs, p => body.OnLeg(p, side), side);
        wardrobe.Wear(outfit.Body, body.At);
        if (clothes != Clothes.Casual && person.Team is { } team)
            Print(c, wardrobe, team);
        // Without a team the replacement is null, which removes the word from the list.
        wardrobe.Wear(outfit.Over.Replace("kitcollar", person.Team?.Collar), body.At);
        wardrobe.Finish();
    }

    /// <summary>
    /// Tints the figure with warm light above and cooler light towards the feet, so that its flat colours match. Bands take a third of the
    /// time of a gradient.
    /// </summary>
    static void Air(SKCanvas c)
    {
        // Bands start at multiples of 12 whatever the clip is, so body and arms get equal tints at
        // equal heights. A top of -100 starts at -108.
        const int step = 12;
        const int stops = 300;
        // This mode colours only what is already painted and leaves transparent pixels clear, so
        // the tint has to come after the drawing of the part.
        using var air = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        var all = c.LocalClipBounds;
        for (float y = MathF.Floor(all.Top / step) * step; y < all.Bottom; y += step)
        {
            // The limit of 2.999 keeps the index of the second tint within the array. A height of
            // 450 gives 1.5, halfway between the second and third tints; heights above the neck
            // take the first.
            float at = Math.Clamp(y / stops, 0, Tints.Length - 1.001f);
            air.Color = Tone.Mix(Tints[(int)at], Tints[(int)at + 1], at - (int)at);
            c.DrawRect(all.Left, y, all.Width, step, air);
        }
    }

    void Print(SKCanvas c, Wardrobe wardrobe, Team team)
    {
        wardrobe.Wear(clothes == Clothes.Uniform ? team.Pattern + " crest" : "crest", body.At);
        // Training clothes carry the crest only, without pattern or number.
        if (clothes != Clothes.Uniform)
            return;
        // A dark number gets a light edge, a light one a dark edge. In these prints a goalkeeper's number lies on a stripe of its colour.
        string light = IsKeeper && team.Pattern is "birch" or "stars" ? "main" : "alt";
        // The number has the trim colour, so the lightness of the trim picks the edge: 0.4 counts
        // as dark, exactly 0.5 as light.
        var edge = Tone.Lab(tones["trim"].Base).L < 0.5f ? tones[light].Base : tones["main"].Line;
        Extras.Number(c, person.Number, new(0, 246), 1.1f, tones["trim"].Base, edge, body.At);
    }

    Part Held(Thing thing)
    {
        var at = body.At(thing.At);
        // The box reaches 1.5 sizes from the centre each way, so a thing of size 60 gets a square
        // of 180.
        return new(
            thing.Name,
            new(at.X - thing.Size * 1.5f, at.Y - thing.Size * 1.5f, at.X + thing.Size * 1.5f, at.Y + thing.Size * 1.5f),
            c =>
            {
                if (thing.Name == "ball")
                {
                    Extras.Ball(c, at, thing.Size, sitting.Light);
                    return;
                }
                c.RotateDegrees(thing.Lean, at.X, at.Y);
                var wardrobe = new Wardrobe(c, tones, sitting.Light);
                // A plus sign in the name separates several pieces that are worn in turn. Their
                // drawings count 100 units as one size: at size 50, a point 100 to the right lands
                // 50 from the centre.
                wardrobe.Wear(thing.Name.Replace('+', ' '), p => at + p.Times(thing.Size / 100));
                wardrobe.Finish();
            }
        )
        {
            On = FigurePart.Body,
            Columns = 2,
            Rows = 2,
        };
    }

    (ArmLayer, Part) Limb(Arm arm, FigurePart part, FigureSpan? show)
    {
        Tone? Material(string name) => tones.TryGetValue(name, out var tone) ? tone : null;
        // An unknown material name gives null, which means no cuff or stripe. The captain's band
        // depends on the side, so the gesture arms, also on side 1, keep it when they replace the
        // right arm.
        var sleeve = new Sleeve(tones["main"], outfit.Loose, Material(outfit.Cuff))
        {
            Stripe = Material(outfit.Stripe),
            Band = clothes == Clothes.Uniform && arm.Side > 0 && person.Has("captain") ? tones["gold"] : null,
        };
        void Draw(SKCanvas c) => arm.Draw(c, tones["skin"], IsKeeper ? tones["white"] : null, sleeve);
        var box = arm.Box;
        // Cuts the arm at the floor but leaves a height of at least 1, even if the arm starts
        // below it. A box less than 1 high would make the clamp throw.
        box.Bottom = Math.Clamp(Floor, box.Top + 1, box.Bottom);
        // An arm that rests on the body goes with it.
        bool isPlanted = part != FigurePart.ArmUp && !arm.Pose.Swings && box.Top > -100;
        // Gesture arms, swinging arms and those reaching up to -100 or higher move as their own
        // part. An arm without a span is named by its part alone.
        return (
            arm.Pose.Layer,
            new($"{part}{show?.Parameter}", box, Draw)
            {
                On = isPlanted ? FigurePart.Body : part,
                Columns = 5,
                Rows = 12,
                Show = show,
                Tint = Air,
            }
        );
    }
}
