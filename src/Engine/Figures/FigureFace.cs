namespace Engine;

/// <summary>A figure's expression, which changes gradually.</summary>
public sealed class FigureFace
{
    readonly FigureMoves moves;
    readonly float[] from = new float[FigurePose.Count];
    readonly float[] shown = new float[FigurePose.Count];
    readonly FigurePose aim = new();
    float share = 1;
    float length = 1;

    internal FigureFace(FigureMoves moves)
    {
        this.moves = moves;
        if (moves.Expressions.Count > 0)
            Show(moves.Expressions[0].Name, 0);
    }

    public string Current { get; private set; } = "";
    public IReadOnlyList<FigureExpression> All => moves.Expressions;

    /// <summary>Shows an expression. Returns false if there is none of this name; the face then stays as it is.</summary>
    public bool Show(string name, float seconds = 0.25f)
    {
        if (moves.Expression(name) is not { } expression)
        {
            App.Current.Log.WarnOnce($"Figures have no expression '{name}'");
            return false;
        }
        Current = name;
        shown.CopyTo(from, 0);
        aim.Values.Clear();
        expression.AddTo(aim);
        share = seconds > 0 ? 0 : 1;
        length = seconds;
        return true;
    }

    internal void Step(float seconds, FigurePose pose)
    {
        if (share < 1)
            share = Math.Min(share + seconds / length, 1);
        float soft = share * share * (3 - 2 * share);
        for (int i = 0; i < shown.Length; i++)
        {
            shown[i] = float.Lerp(from[i], aim.Values[i], soft);
            pose.Values[i] += shown[i];
        }
    }
}

/// <summary>Makes a figure blink at irregular intervals, sometimes twice.</summary>
public sealed class FigureBlink
{
    const float Closing = 0.07f;
    const float Opening = 0.14f;
    float? left;
    float time = Closing + Opening;

    public bool IsOn { get; set; } = true;

    /// <summary>The average seconds between two blinks.</summary>
    public float Interval { get; set; } = 3.4f;
    public float Deviation { get; set; } = 2;
    public float Speed { get; set; } = 1;

    /// <summary>How far the eyes are open apart from blinking, from 0 to 1.</summary>
    public float Openness { get; set; } = 1;

    internal void Step(float seconds, FigurePose pose)
    {
        float shut = 1 - Openness;
        if (IsOn)
        {
            seconds *= Speed;
            time += seconds;
            var random = App.Current.Random;
            // People who appear together do not blink together.
            left ??= 0.5f + 3 * random.NextSingle();
            if ((left -= seconds) <= 0)
            {
                time = 0;
                left = random.NextSingle() < 0.16f ? 0.3f : Math.Max(Interval + (random.NextSingle() * 2 - 1) * Deviation, 0.5f);
            }
            shut = Math.Max(shut, time < Closing ? time / Closing : 1 - Math.Min((time - Closing) / Opening, 1));
        }
        pose[FigureParameter.ShutL] = Math.Max(pose[FigureParameter.ShutL], shut);
        pose[FigureParameter.ShutR] = Math.Max(pose[FigureParameter.ShutR], shut);
    }
}

/// <summary>Opens the mouth to a voice: by its loudness alone, or by the shares of the five vowels.</summary>
public sealed class FigureMouth
{
    /// <summary>The time in which the mouth opens; it closes a little more slowly.</summary>
    const float Attack = 0.03f;
    const float Release = 0.07f;
    readonly float[] vowels = new float[5];
    readonly float[] shown = new float[5];

    /// <summary>The share of the expression's own mouth that remains while the figure speaks.</summary>
    const float Calm = 0.35f;
    float time;

    /// <summary>True moves the mouth as in speech, without a voice.</summary>
    public bool IsAuto { get; set; }
    public float Speed { get; set; } = 1;

    public void Open(float level)
    {
        vowels.AsSpan().Clear();
        vowels[0] = Math.Clamp(level, 0, 1);
    }

    /// <summary>The shares of a, i, u, e and o, from 0 to 1.</summary>
    public void Open(ReadOnlySpan<float> shares) => shares[..5].CopyTo(vowels);

    public void Close() => vowels.AsSpan().Clear();

    internal void Step(float seconds, FigurePose pose)
    {
        if (IsAuto)
            Chatter(seconds * Speed);
        float most = 0;
        for (int i = 0; i < shown.Length; i++)
        {
            float lag = vowels[i] > shown[i] ? Attack : Release;
            shown[i] += (vowels[i] - shown[i]) * (1 - MathF.Exp(-seconds / lag));
            most = Math.Max(most, shown[i]);
        }
        if (most < 0.02f)
            return;
        float stays = 1 - (1 - Calm) * Math.Min(most * 3, 1);
        for (int i = 0; i < shown.Length; i++)
        {
            var parameter = FigureParameter.MouthA + i;
            pose[parameter] = Math.Min(pose[parameter] * stays + shown[i], 1);
        }
    }

    /// <summary>Moves the mouth for about seven syllables a second, with pauses between groups of them.</summary>
    void Chatter(float seconds)
    {
        time += seconds;
        vowels.AsSpan().Clear();
        float phrase = MathF.Sin(time * 1.9f) + MathF.Sin(time * 0.83f + 1);
        if (phrase < -0.9f)
            return;
        float beat = time * 6.5f;
        vowels[(int)(beat * 0.9f + MathF.Sin(time) * 2 + 4) % 5] = 0.75f * MathF.Abs(MathF.Sin(beat * MathF.PI / 2));
    }
}

/// <summary>Turns eyes and head towards a target: the eyes first, then the head.</summary>
public sealed class FigureGaze
{
    const float Eyes = 0.06f;
    const float Head = 0.22f;
    Vector2 eyes;
    Vector2 head;

    /// <summary>The direction of the gaze, from -1 to 1: right and up as seen by the viewer. Zero looks straight ahead.</summary>
    public Vector2 Target { get; set; }

    /// <summary>The largest turn of the head, in degrees.</summary>
    public float Reach { get; set; } = 14;

    internal void Step(float seconds, FigurePose pose)
    {
        var target = Vector2.Clamp(Target, -Vector2.One, Vector2.One);
        eyes += (target - eyes) * (1 - MathF.Exp(-seconds / Eyes));
        head += (target - head) * (1 - MathF.Exp(-seconds / Head));
        // The nearer the head has come, the less the eyes need to turn.
        var rest = eyes - head * 0.45f;
        pose[FigureParameter.EyeX] += rest.X;
        pose[FigureParameter.EyeY] += rest.Y * 0.8f;
        pose[FigureParameter.AngleX] += head.X * Reach;
        pose[FigureParameter.AngleY] += head.Y * Reach * 0.8f;
        pose[FigureParameter.Tilt] += head.X * Reach * 0.12f;
    }
}
