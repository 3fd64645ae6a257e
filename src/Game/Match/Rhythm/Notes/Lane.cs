namespace QV.DorAzuv;

/// <summary>
/// The way of the notes, in canvas units from the middle of the window's lower edge. At percent 0 a note is at the side, at 0.5
/// on the judge line in the middle.
/// </summary>
public static class Lane
{
    public const float HalfWidth = 960;
    public const float Height = 480;
    public const float SpawnY = 430;
    public const float JudgeY = 204;
    const float MinScale = 0.4f;
    const float ScaleChangeValueMax = 1;

    /// <param name="side">-1 for a note from the left, 1 for one from the right.</param>
    public static Vector2 PlaceAt(float percent, int side) =>
        new(side * HalfWidth * (1 - 2 * percent), float.Lerp(SpawnY, JudgeY, Curve(percent)));

    /// <summary>Notes are painted at their largest, so this is 1 on the judge line.</summary>
    public static float ScaleAt(float percent) => (MinScale + Curve(percent) * ScaleChangeValueMax) / (MinScale + ScaleChangeValueMax);

    static float Curve(float percent) => MathF.Sin(percent * MathF.PI);
}
