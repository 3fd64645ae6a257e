using Engine;

namespace Art.Cuts;

/// <summary>The path of the camera through the shots of a cut. The camera keeps moving while the action is stopped.</summary>
public static class CutCamera
{
    const float LowestEye = 0.12f;

    public static Shot ShotAt(this Cut cut, float shown)
    {
        int i = cut.Shots.Length - 1;
        while (i > 0 && cut.Shots[i].Begin > shown)
            i--;
        return cut.Shots[i];
    }

    /// <param name="isSecond">
    /// True for the view of the other side's attacks, from across the pitch, so that they run in the opposite direction.
    /// </param>
    public static CameraKey CameraAt(this CutAction action, float shown, bool isSecond)
    {
        var shot = action.Cut.ShotAt(shown);
        float time = action.Cut.Clock.ActionAt(shown);
        float share = Math.Clamp((shown - shot.Begin) / Math.Max(shot.End - shot.Begin, 0.001f), 0, 1);
        float side = isSecond && !shot.IsSame && action.Cut.HasSecondCamera ? -1 : 1;
        share = shot.Snaps ? 1 - MathF.Pow(1 - share, 5) : float.Lerp(share, Bearings.Soft(share), 0.5f);

        float bearing = shot.Bearing.At(share) * side + (shot.FacedSlot is { } slot ? action.Actors[slot].At(shot.Time + 0.2f).Turn : 0);
        var target = Steady(action, shot.Subject, time);
        var eye = Steady(action, shot.Origin, shot.IsFixed ? shot.Time : time) + Vector3.UnitZ.Turned(bearing) * shot.Distance.At(share);
        eye.Y = Math.Max(eye.Y + shot.Rise.At(share), LowestEye);

        // Pan, tilt and shake count in halves of the picture's height.
        float angle = shot.Angle.At(share);
        float half = (target - eye).Length() * MathF.Tan(float.DegreesToRadians(angle / 2));
        var right = Vector3.Normalize(Vector3.Cross(target - eye, Vector3.UnitY));
        var aim = new Vector2(shot.Pan.At(share) * side, shot.Tilt.At(share)) + Shake(action.Cut, shown);
        return new(shown, eye, target + (right * aim.X + Vector3.UnitY * aim.Y) * half, angle, shot.Roll.At(share) * side);
    }

    /// <summary>The average position around a time, so that the camera follows a runner without moving up and down with him.</summary>
    static Vector3 Steady(CutAction action, Place place, float time)
    {
        float step = place switch
        {
            Place.Ball => 0.012f,
            Place.Body { Part: BodyPart.Head } => 0.03f,
            _ => 0.07f,
        };
        var sum = Vector3.Zero;
        for (int i = -2; i <= 2; i++)
            sum += action.Find(place, time + i * step);
        return sum / 5;
    }

    static Vector2 Shake(Cut cut, float shown)
    {
        var sum = Vector2.Zero;
        foreach (var (begin, seconds, size) in cut.Shakes)
            if (shown - begin is >= 0 and var age && age < seconds)
                sum += new Vector2(MathF.Sin(age * 83), MathF.Cos(age * 67)) * size * (1 - age / seconds);
        return sum;
    }
}
