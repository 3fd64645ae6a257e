/*
 * Blends bone influences for one vertex and packs them into two integers. A value starts with one
 * bone at full weight; Mix combines two values, and Along chains Mix over a row of joints.
 * ModelMaker.Add then stores Bones and Weights, whose bytes match slot by slot.
 */
namespace Art.World3D;

/// <summary>The weights of up to four bones.</summary>
public struct BoneWeights
{
    Bone a;
    Bone b;
    Bone c;
    Bone d;
    float wa;
    float wb;
    float wc;
    float wd;

    public BoneWeights(Bone only)
    {
        a = only;
        wa = 1;
    }

    /// <summary>The weights along a row of bones: each changes into the next around its joint.</summary>
    public static BoneWeights Along(float t, Bone first, params ReadOnlySpan<(Bone Next, float At, float Half)> joints)
    {
        var h = new BoneWeights(first);
        // Each step fades out the bones gathered so far, so joints go in rising order. With At 0.5
        // and Half 0.1, t = 0.5 gives the next bone half the weight.
        foreach (var (next, at, half) in joints)
            h = Mix(h, new(next), Clay.Smooth((t - at + half) / (2 * half)));
        return h;
    }

    public static BoneWeights Mix(BoneWeights x, BoneWeights y, float t)
    {
        if (t <= 0)
            return x;
        if (t >= 1)
            return y;
        Span<(Bone B, float W)> all =
        [
            (x.a, x.wa * (1 - t)),
            (x.b, x.wb * (1 - t)),
            (x.c, x.wc * (1 - t)),
            (x.d, x.wd * (1 - t)),
            (y.a, y.wa * t),
            (y.b, y.wb * t),
            (y.c, y.wc * t),
            (y.d, y.wd * t),
        ];
        // A bone in both inputs gets one slot, so its shares count together in the sort.
        for (int i = 4; i < 8; i++)
        for (int k = 0; k < 4; k++)
            if (all[i].B == all[k].B)
            {
                all[k].W += all[i].W;
                all[i].W = 0;
                break;
            }
        all.Sort((p, q) => q.W.CompareTo(p.W));
        // Dropping the four lightest entries can lose weight; dividing by this sum restores a
        // total of 1.
        float sum = all[0].W + all[1].W + all[2].W + all[3].W;
        return new()
        {
            a = all[0].B,
            b = all[1].B,
            c = all[2].B,
            d = all[3].B,
            wa = all[0].W / sum,
            wb = all[1].W / sum,
            wc = all[2].W / sum,
            wd = all[3].W / sum,
        };
    }

    public readonly uint Bones => (uint)((int)a | (int)b << 8 | (int)c << 16 | (int)d << 24);

    public readonly uint Weights
    {
        get
        {
            uint B = (uint)(wb * 255 + 0.5f);
            uint C = (uint)(wc * 255 + 0.5f);
            uint D = (uint)(wd * 255 + 0.5f);
            // The first bone, the heaviest after Mix, takes the rounding rest so that the bytes
            // total 255: four weights of 0.25 give 63, 64, 64, 64.
            return 255 - B - C - D | B << 8 | C << 16 | D << 24;
        }
    }
}
