using Art.People;
using Engine;

namespace Art.Small;

/// <summary>
/// Paints the small figures of practice, 2.3 heads high. They are drawn in parts, each around its joint, which the common skeleton moves.
/// </summary>
public sealed class SmallPainter
{
    const float HeadSize = .92f;

    /// <summary>The neck joint, relative to the head's centre.</summary>
    static readonly SKPoint Neck = new(8, 78);
    static readonly string[] eyeStates = ["open", "half", "shut", "happy", "squeeze", "focus", "sad", "wide"];
    static readonly string[] mouthStates = ["smile", "laugh", "oh", "grit", "wave", "flat", "frown", "sleep"];
    static readonly string[] browStates = ["calm", "up", "knit", "worry"];

    readonly Person person;
    readonly SmallLook look;
    readonly HairArt hair;

    public SmallPainter(int id)
    {
        person = Cast.People[id];
        look = SmallLook.Of(id);
        hair = new(look.Hair, person.HairColors);
        float tall = (person.Cm - 175) / 15;
        Build = new(1 + tall * .13f, 1 + tall * .05f, person.Build, (hair.Tie.X - Neck.X) * HeadSize, (Neck.Y - hair.Tie.Y) * HeadSize);
    }

    /// <summary>The proportions of the person, which scale the common skeleton.</summary>
    public SkeletonBuild Build { get; }

    bool Wears(string extra) => person.Has(extra) || look.Has(extra);

    /// <summary>Head, hair and all faces: the same in all clothes.</summary>
    public PartPage Face(float scale) => PartPage.Build(FaceParts(), scale, (int)(960 * scale));

    public PartPage Body(Clothes clothes, float scale) => PartPage.Build(BodyParts(Wear.For(person, clothes)), scale, (int)(700 * scale));

    /// <summary>Paints the parts that must not be mirrored, such as shirts with letters, for figures that face left.</summary>
    public PartPage LeftBody(Clothes clothes, float scale) =>
        PartPage.Build([Torso("torso~", Wear.For(person, clothes), isLeft: true)], scale, (int)(180 * scale));

    /// <summary>Paints the clothes on a standing body without a head.</summary>
    public void Outfit(SKCanvas canvas, Clothes clothes, SKPoint feet, float scale) =>
        canvas.At(feet.X, feet.Y, scale, c => Outfit(c, clothes));

    void Outfit(SKCanvas canvas, Clothes clothes)
    {
        var parts = BodyParts(Wear.For(person, clothes)).ToDictionary();
        string[] arm = ["arm", "fore", "hand"];
        string[] leg = ["thigh", "shin", "shoe"];
        Limb(32, -250, -14, 48, arm);
        Limb(18, -169, -3, 70 * Build.Legs, leg);
        Limb(-20, -169, 3, 70 * Build.Legs, leg);
        canvas.At(0, -177, 1, parts["pelvis"]);
        canvas.At(0, -181, 1, parts["torso"]);
        Limb(-39, -250, 14, 48, arm);

        void Limb(float x, float y, float turn, float length, string[] names)
        {
            foreach (string layer in (string[])["_", ""])
                canvas.At(
                    x,
                    y,
                    1,
                    c =>
                    {
                        c.RotateDegrees(turn);
                        for (int i = 0; i < names.Length; i++)
                            c.At(0, length * i, 1, parts[names[i] + layer]);
                    }
                );
        }
    }

    /// <summary>Paints the objects in hands and the signs beside heads, which all figures share.</summary>
    public static PartPage Items(float scale) =>
        PartPage.Build(
            [
                .. ItemArt.All.Select(static item => ("item." + item.Key, item.Value)),
                .. SignArt.All.Select(static sign => ("sign." + sign.Key, sign.Value)),
            ],
            scale,
            (int)(420 * scale)
        );

    public static IEnumerable<string> HeldItems => ItemArt.All.Keys;

    /// <summary>Draws one object, held at this point. Does nothing if there is none of this name.</summary>
    public static void Item(SKCanvas canvas, string name, float x, float y)
    {
        if (ItemArt.All.TryGetValue(name, out var draw))
            canvas.At(x, y, 1, draw);
    }

    /// <summary>Paints the objects on practice fields: cones, goals, benches.</summary>
    public static PartPage Props(float scale) =>
        PartPage.Build(Small.Props.All.Select(static prop => (prop.Key, prop.Value)), scale, (int)(1500 * scale), 460);

    /// <summary>Bones, drawing order and faces, as the engine reads them.</summary>
    public static string Rig => Sources.Text("small/rig.json");
    public static string Clips => Sources.Text("small/clips.json");

    IEnumerable<(string, Action<SKCanvas>)> FaceParts()
    {
        var brow = hair.Root.Shade(1.8f);
        yield return Head(
            "head",
            c =>
            {
                HeadArt.Draw(c, person.Skin, hair.Fringe);
                ExtraArt.OnSkin(c, Wears);
            }
        );
        yield return Head(
            "hairFront",
            c =>
            {
                hair.Front(c);
                ExtraArt.OnHair(c, Wears);
            }
        );
        yield return ("hairBack", c => At(c, Neck.X - 40, Neck.Y - 60, hair.Back));
        if (hair.HasTail)
            yield return ("tail", c => At(c, hair.Tie.X, hair.Tie.Y, hair.Tail));
        foreach (var state in eyeStates)
            yield return Head(
                "eyes." + state,
                c =>
                {
                    FaceArt.Eyes(c, state, person.Eyes, look.Lid);
                    ExtraArt.OnEyes(c, Wears);
                }
            );
        foreach (var state in mouthStates)
            yield return Head("mouth." + state, c => FaceArt.Mouth(c, state));
        yield return Head("mouth.own", c => FaceArt.Mouth(c, look.Mouth));
        foreach (var state in browStates)
            yield return Head("brows." + state, c => FaceArt.Brows(c, state, brow, look.BrowWeight));
        yield return Head("brows.own", c => FaceArt.Brows(c, look.Brows, brow, look.BrowWeight));
    }

    static (string, Action<SKCanvas>) Head(string name, Action<SKCanvas> draw) => (name, c => At(c, Neck.X, Neck.Y, draw));

    static void At(SKCanvas canvas, float x, float y, Action<SKCanvas> draw)
    {
        canvas.Scale(HeadSize);
        canvas.Translate(-x, -y);
        draw(canvas);
    }

    IEnumerable<(string, Action<SKCanvas>)> BodyParts(Wear wear)
    {
        yield return Torso("torso", wear, isLeft: false);
        yield return ("pelvis", Sized(Build.Wide, 1, c => BodyArt.Fills(c, BodyArt.Pelvis(wear))));
        float wide = MathF.Sqrt(Build.Wide);
        List<(string, Piece[], float)> limbs =
        [
            ("arm", BodyArt.Arm(wear, false), 1),
            ("fore", BodyArt.Forearm(wear, Wears("wristband")), 1),
            ("hand", BodyArt.Hand(wear, false), 1),
            ("hand.open", BodyArt.Hand(wear, true), 1),
            ("thigh", BodyArt.Thigh(wear), Build.Legs),
            ("shin", BodyArt.Shin(wear), Build.Legs),
            ("shoe", BodyArt.Shoe(wear), 1),
        ];
        // A part named after a slot is for that slot alone: only the near arm wears the captain's band.
        if (Wears("captain") && wear.Cut == "jersey")
            limbs.Add(("armN", BodyArt.Arm(wear, true), 1));
        foreach (var (name, pieces, tall) in limbs)
        {
            yield return (name, Sized(wide, tall, c => BodyArt.Fills(c, pieces)));
            yield return (name + "_", Sized(wide, tall, c => BodyArt.Lines(c, pieces)));
        }
    }

    (string, Action<SKCanvas>) Torso(string name, Wear wear, bool isLeft) =>
        (
            name,
            Sized(
                Build.Wide,
                Build.Back,
                c =>
                {
                    TorsoArt.Draw(c, wear, isLeft);
                    ExtraArt.OnNeck(c, Wears);
                }
            )
        );

    static Action<SKCanvas> Sized(float wide, float tall, Action<SKCanvas> draw) =>
        c =>
        {
            c.Scale(wide, tall);
            draw(c);
        };
}
