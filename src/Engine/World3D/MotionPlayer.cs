namespace Engine;

/// <summary>Plays motions one after another, each blended from the last pose of the previous one.</summary>
public sealed class MotionPlayer(int channels)
{
    readonly float[] from = new float[channels];
    float fadeLength;
    float faded;

    public float[] Pose { get; } = new float[channels];
    public MotionClip? Clip { get; private set; }
    public float Time { get; private set; }
    public float Speed { get; set; } = 1;

    /// <summary>True when a motion that does not loop has ended.</summary>
    public bool IsDone => Clip is not { Loops: true } && Time >= (Clip?.Length ?? 0);

    /// <summary>Seconds along the motion, by which a foot strikes or a hand lets go.</summary>
    public event Action<string>? Happened;

    public void Play(MotionClip clip, float fade = 0.18f, float at = 0)
    {
        Pose.CopyTo(from, 0);
        fadeLength = Clip == null ? 0 : fade;
        faded = 0;
        Clip = clip;
        Time = at;
        Read();
    }

    /// <summary>Ends the motion and keeps the pose.</summary>
    public void Stop() => Clip = null;

    public void Step(float seconds)
    {
        if (Clip is not { } clip)
            return;
        float before = Time;
        Time += seconds * Speed;
        faded += seconds;
        Read();
        for (int i = 0; i < clip.Events.Count && Clip == clip; i++)
        {
            var (time, name) = clip.Events[i];
            if (clip.Loops)
                time += MathF.Ceiling((before - time) / clip.Length) * clip.Length;
            if (time >= before && time < Time)
                Happened?.Invoke(name);
        }
    }

    void Read()
    {
        Clip!.Sample(Clip.Loops ? Time : Math.Min(Time, Clip.Length), Pose);
        if (faded >= fadeLength)
            return;
        float share = faded / fadeLength;
        share = share * share * (3 - 2 * share);
        for (int i = 0; i < Pose.Length; i++)
            Pose[i] = from[i] + (Pose[i] - from[i]) * share;
    }
}
