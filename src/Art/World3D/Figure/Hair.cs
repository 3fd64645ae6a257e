using Art.People;

namespace Art.World3D;

/// <summary>
/// The 3D form of the hair in hair.txt: a smooth cap with the drawn locks on it. From the front it has the drawn outline.
/// </summary>
public sealed class Hair(Player who, Skeleton bones, Detail detail)
{
    /// <summary>The length of a lock for each ring of its model.</summary>
    const float Step = 26;

    readonly HairRow[] rows = HairRow.Styles[who.Hair];
    readonly HairRound round = HairRound.Of(who.Hair, new(who.Look));
    readonly Tone hair = Tone.Of(FaceArt.Ink(who.HairColor));
    readonly Tone dye = Tone.Of(FaceArt.Ink(who.TipColor));

    /// <summary>False for hair that is tied up or cut short.</summary>
    bool Hangs => rows.Any(static row => row.Layer == "back");

    public void AddTo(ModelMaker m)
    {
        int first = m.Vertices.Count;
        Cap(m);
        if (Hangs)
            Curtain(m);
        foreach (var one in new HairLocks(who.Hair, round, detail).All())
            Add(m, one);
        foreach (var row in rows.Where(static row => row.Layer is "knot" or "tie" or "pin"))
            Tie(m, row);
        m.Move(first, bones.OnHead);
    }

    void Cap(ModelMaker m)
    {
        // The planes of a coarse cap lie deeper than its corners, and must not dip below the skin.
        float depth = detail == Detail.Far ? -8 : 1.5f;
        Field cap = place =>
        {
            var p = Skull.Drawn(place);
            // Its edge is an arch over the forehead, comes down before the ears, runs above them, and ends on the nape.
            float burn = (p.Z - 9) / 8;
            float edge =
                p.Z > 2 ? -84 + p.X * p.X * 0.0115f + 22 * MathF.Exp(-burn * burn) : MathF.Min(-17 + MathF.Max(-34 - p.Z, 0) * 2.4f, 50);
            return Clay.SoftMax(round.Cap(p, depth), p.Y - edge, 4) * 0.001f;
        };
        var skin = Skin.Wrap(cap, new(-0.13f, 1.47f, -0.15f), new(0.13f, 1.80f, 0.13f), detail.Cell(0.009f));
        Paint plain = Colour(0);
        Paint shaved = plain;
        if (rows.FirstOrDefault(static row => row.Layer == "shaved") is { } temple)
        {
            float top = Curve.Points(temple.Points).Min(static q => q.P.Y) + 18;
            skin.Paint(1, place => Skull.Drawn(place) is var p ? MathF.Max(top - p.Y, p.Z - 60) : 0);
            shaved = new(Shades.Mix(plain.Shade, who.Skin, 0.25f), Shades.Mix(plain.Shade, Paint.Skin(who.Skin).Shade, 0.12f));
        }
        // Few locks hide the cap of short and tied hair.
        skin = Simplify.To(skin, detail.Of(detail == Detail.Close || !Hangs || shaved != plain ? 240 : 140), cap);
        m.Add(skin, Vector3.One, p => Upright(round.Out(Skull.Drawn(p))), static _ => new(Bone.Head), plain, shaved);
    }

    /// <summary>Converts a drawn point, whose y points down.</summary>
    static Vector3 Upright(Vector3 drawn) => drawn with { Y = -drawn.Y };

    /// <summary>Adds the dark mass of hair behind the ears, which shows between the locks.</summary>
    void Curtain(ModelMaker m)
    {
        const float Top = -50;
        int columns = detail.Steps(12);
        int steps = detail.Steps(4);
        var outline = HairRound.Outline(who.Hair, "nape", Art.People.Hair.Nape);
        uint deep = Number(hair.Deep);
        var dark = new Paint(Shades.Mix(Colour(0).Shade, deep, 0.35f), deep);
        foreach (int face in (int[])[1, -1])
        {
            int first = m.Vertices.Count;
            for (int j = 0; j <= steps; j++)
            for (int i = 0; i <= columns; i++)
            {
                var (sin, cos) = MathF.SinCos((96 + 168f * i / columns) * MathF.PI / 180);
                float end = outline.Where(p => MathF.Abs(p.X - sin * 84) < 9).Max(static p => p.Y) - 6;
                // Its front edge runs behind the ear.
                end = float.Lerp(Top + 20, end, Clay.Smooth(Math.Min(i, columns - i) * 4f / columns));
                float y = Top + (end - Top) * j / steps;
                float far = 0.87f + 0.08f * Curve.Ease(-30, 20, y) - 0.14f * Curve.Ease(10, 70, y) + 0.2f * Curve.Ease(100, 200, y);
                var p = round.Beside(sin, cos, far - (face < 0 ? 0.01f : 0));
                m.Add(Skull.Place(p.X, y, p.Z), new Vector3(sin, 0.1f, cos) * face, dark, Lock.Resting(new(Bone.Head), y));
            }
            Head.Grid(m, first, columns, steps, face < 0);
        }
    }

    /// <summary>A band around a tail, or a pin in the fringe.</summary>
    void Tie(ModelMaker m, HairRow row)
    {
        const int Step = 3;
        var (thick, place) = row.Layer switch
        {
            "pin" => (0.0022f, round.Before(14)),
            "tie" => (0.007f, HairRound.Over(13)),
            _ => (0.007f, round.Upright(0, HairRound.Tail + 7)),
        };
        Vector3 At(SKPoint p) => place(new(p, p, p, p, 0), 1).Middle is var q ? Skull.Place(q.X, q.Y, q.Z) : default;
        var line = Curve.Trace(row.Points);
        for (int i = 0; i + Step < line.Length; i += Step)
            m.Pipe(At(line[i]), At(line[i + Step]), thick, Paint.Cloth(who.Club.Second), 6, new(Bone.Head));
    }

    /// <summary>Adds the rings along a lock and the point at its end. Short locks have fewer rings.</summary>
    void Add(ModelMaker m, Lock one)
    {
        var form = LockForm.Of(detail, one);
        int first = m.Vertices.Count;
        // A fringe has to bend round the face.
        int rings = Math.Min(detail.Rings + (one.Sways == Bone.HairFront ? 1 : 0), (int)(one.Length / Step) + 3);
        float wide = detail == Detail.Far && one.Sways != Bone.HairFront ? 1.6f : 1;
        for (int i = 0; i <= rings; i++)
        {
            float t = i / (float)rings;
            var (middle, side, half, up) = one.At(t);
            Vector3 way = Vector3.Normalize(one.At(Math.Min(t + 0.02f, 1)).Middle - one.At(Math.Max(t - 0.02f, 0)).Middle);
            Vector3 top = Vector3.Normalize(Vector3.Cross(side, way));
            if (Vector3.Dot(top, up) < 0)
            {
                top = -top;
                side = -side;
            }
            var paints = Paints(one.Drawn, t);
            var weights = one.Weights(t, middle.Y);
            float thick = one.Thick * Clay.Smooth(t * 3 + 0.05f);
            // The ring of light lies at one height around the head.
            float shine = Math.Clamp(0.4f + (middle.Y + 104 - middle.X * middle.X * 0.0014f) / 150, 0.02f, 1);
            foreach (var corner in form.At(i, rings))
            {
                float x = corner.At(t);
                float y = i == rings ? 0 : corner.Y;
                Vector3 p = middle + side * (x * half * wide) + top * (y * half * thick);
                Vector3 own = Vector3.Normalize(side * x + top * (y + 0.1f));
                Vector3 n = Upright(Vector3.Normalize(Vector3.Lerp(own, up, one.Calm)));
                m.Add(Skull.Place(p.X, p.Y, p.Z), n, paints[(int)corner.Ink], weights, x * 0.5f + 0.5f, shine);
            }
        }
        form.Stitch(m, first, rings);
    }

    static uint Number(SKColor c) => (uint)c & 0xFFFFFF;

    Paint Colour(float dyed) => new(Number(Tone.Mix(hair.Base, dye.Base, dyed)), Number(Tone.Mix(hair.Shade, dye.Shade, dyed)), 0.6f);

    /// <summary>The colours of a lock at one place, by <see cref="LockInk"/>.</summary>
    Paint[] Paints(Strand drawn, float t)
    {
        float dyed =
            drawn.Dye is 0 ? 0
            : drawn.Dye >= 1 ? 1
            : Clay.Smooth((t - drawn.Dye) / (0.92f - drawn.Dye));
        var plain = Colour(dyed);
        uint ink = Number(Tone.Mix(Tone.Mix(hair.Deep, dye.Deep, dyed), Tone.Mix(hair.Line, dye.Line, dyed), 0.65f));
        var shaded = new Paint(Shades.Mix(plain.Lit, plain.Shade, 0.75f), Shades.Mix(plain.Shade, ink, 0.25f), 0.25f);
        return [plain, shaded, new(ink, ink)];
    }
}
