namespace QV.ADV;

/// <summary>After its delay: a pause, then a tremble around the object's place; once, or again and again.</summary>
public class TwShakePerformer : Component, IFrame
{
    const float VibrationsPerSecond = 10;
    ShakeData? shake;
    Vector2 startPosition;
    Vector2 reach;
    double stopAt;
    float elapsedTime;
    float seed;

    public void Play(ShakeData data) => Play(data, new(data.Strength));

    /// <param name="reach">How far the object moves along each axis, in canvas units.</param>
    protected void Play(ShakeData data, Vector2 reach)
    {
        End();
        shake = data;
        this.reach = reach;
        startPosition = Rect.AnchoredPosition;
        elapsedTime = -data.Delay;
        stopAt = double.PositiveInfinity;
        seed = App.Current.Random.NextSingle() * MathF.Tau;
    }

    /// <summary>Ends the shake after both times have passed, also one that has not begun.</summary>
    public void Stop(float duration, float delay) => stopAt = Time.Now + delay + duration;

    public void Frame()
    {
        if (shake == null)
            return;
        elapsedTime += Time.Delta;
        float pass = shake.Duration < 0 ? float.PositiveInfinity : shake.Interval + shake.Duration;
        if (Time.Now >= stopAt || (elapsedTime >= pass && !(shake.Loop && pass > 0)))
        {
            End();
            return;
        }
        float shaken = elapsedTime < 0 ? 0 : Math.Max(elapsedTime % pass - shake.Interval, 0) * VibrationsPerSecond;
        int swing = (int)shaken;
        Rect.AnchoredPosition = startPosition + reach * Vector2.Lerp(Extreme(swing), Extreme(swing + 1), shaken - swing);
    }

    /// <summary>Each swing leads roughly opposite to the one before; along a single axis, exactly so.</summary>
    Vector2 Extreme(int swing)
    {
        if (swing == 0)
            return Vector2.Zero;
        var (sin, cos) = MathF.SinCos(seed + MathF.Sin(swing * 2.4f + seed) * MathF.PI / 4);
        return (reach.X == 0 || reach.Y == 0 ? Vector2.One : new(cos, sin)) * (swing % 2 == 0 ? -1 : 1);
    }

    void End()
    {
        if (shake != null)
            Rect.AnchoredPosition = startPosition;
        shake = null;
    }
}
