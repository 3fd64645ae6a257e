using Art.World3D;

namespace Art.Cuts;

/// <summary>The people and the ball during a cut with one cast, at any time of the action.</summary>
public sealed class CutAction
{
    const float StandardHeight = 175;
    const float LookSeconds = 0.3f;
    const float HandOverSeconds = 0.3f;
    const float Gravity = 9.8f;
    readonly Cut cut;
    readonly CutAction? continued;

    /// <summary>
    /// The distance between the ball of the continued cut and that of this cut at the start, and the time by which it has been reduced to
    /// zero.
    /// </summary>
    readonly (Vector3 Way, float Until) ballGap;

    /// <param name="height">Returns the height in centimetres of the person in a slot. An empty slot still moves the ball.</param>
    public CutAction(Cut cut, Func<string, float?> height)
    {
        this.cut = cut;
        continued = cut.Before is { } before ? new(before, height) : null;
        Actors = cut.Slots.ToDictionary(
            static slot => slot,
            slot => new Actor(cut, slot, height(slot) ?? StandardHeight, continued?.Actors.GetValueOrDefault(slot))
        );
        float start = cut.Block.Start;
        if (continued != null)
            ballGap = (
                continued.Ball(start) - Flown(start),
                cut.Flights.ElementAtOrDefault(FlightAt(start) + 1)?.Time ?? start + HandOverSeconds
            );
    }

    public Cut Cut => cut;
    public IReadOnlyDictionary<string, Actor> Actors { get; }

    public Vector3 Find(Place place, float time)
    {
        switch (place)
        {
            case Place.Point point:
                return point.At;
            case Place.Body body:
                return Actors[body.Slot].Part(body.Part, time);
            case Place.Middle middle:
                var sum = Vector3.Zero;
                foreach (var one in middle.Of)
                    sum += Find(one, time);
                return sum / middle.Of.Length;
            default:
                return Ball(time);
        }
    }

    /// <summary>The index of the last flight that has begun; -1 before the first.</summary>
    public int FlightAt(float time)
    {
        int i = cut.Flights.Length - 1;
        while (i >= 0 && cut.Flights[i].Time > time)
            i--;
        return i;
    }

    public bool ShowsBall(float time) => FlightAt(time) is >= 0 and int i && cut.Flights[i].Place != null;

    public Vector3 Ball(float time)
    {
        if (continued == null || time >= ballGap.Until)
            return Flown(time);
        if (time <= cut.Block.Start)
            return continued.Ball(time);
        var ball = Flown(time) + ballGap.Way * (ballGap.Until - time) / (ballGap.Until - cut.Block.Start);
        return ball with { Y = Math.Max(ball.Y, Solids.BallRadius) };
    }

    Vector3 Flown(float time)
    {
        if (cut.Flights.Length == 0)
            return default;
        int i = Math.Max(FlightAt(time), 0);
        var flight = cut.Flights[i];
        if (flight.Holds || flight.Place == null || i == cut.Flights.Length - 1 || time < flight.Time)
            return Held(flight, time);
        var next = cut.Flights[i + 1];
        Vector3 from = Held(flight, flight.Time);
        Vector3 to = next.Place == null ? from : Held(next, next.Time);
        float share = (time - flight.Time) / (next.Time - flight.Time);
        float bulge = 4 * share * (1 - share);
        var at = Vector3.Lerp(from, to, share + flight.Drag * share * (1 - share));
        return flight.Drops
            ? at with
            {
                Y = Bouncing(from.Y, time - flight.Time),
            }
            : at + new Vector3(flight.Bend, flight.Arc, 0).Turned(Bearings.Of(to - from)) * bulge;
    }

    Vector3 Held(Flight flight, float time)
    {
        var at = flight.Place switch
        {
            null => default,
            Place.Body { Part: BodyPart.Waist } player => Actors[player.Slot].Ball(time),
            var place => Find(place, time) + flight.Offset,
        };
        return at with { Y = Math.Max(at.Y, Solids.BallRadius) };
    }

    static float Bouncing(float height, float seconds)
    {
        float speed = MathF.Sqrt(2 * Gravity * (height - Solids.BallRadius));
        // The first fall is the second half of a hop.
        for (seconds += speed / Gravity; speed > 0.3f; speed *= 0.5f)
        {
            if (seconds < 2 * speed / Gravity)
                return Solids.BallRadius + seconds * (speed - Gravity * seconds / 2);
            seconds -= 2 * speed / Gravity;
        }
        return Solids.BallRadius;
    }

    /// <summary>How far a ball at this position pushes out the sloping back of a net.</summary>
    public static float NetBulge(Vector3 ball)
    {
        float net = Court.HalfLength + float.Lerp(Court.GoalDepth, 0.35f, ball.Y / Court.GoalHeight);
        bool isInside = Math.Abs(ball.X) < Court.GoalHalf && ball.Y < Court.GoalHeight;
        return isInside ? Math.Max(Math.Abs(ball.Z) + Solids.BallRadius - net, 0) * 1.5f : 0;
    }

    /// <summary>A slot's posture with its head turned to what it looks at.</summary>
    public Posture PostureOf(string slot, float time, Vector3 camera)
    {
        var actor = Actors[slot];
        var posture = actor.At(time, Ball(time));
        Vector2 own = new(posture[Channel.Look], posture[Channel.Nod]);
        Vector2 gaze = own;
        foreach (var look in cut.Looks[slot])
        {
            if (look.Time > time)
                break;
            var wanted =
                look.IsAhead ? Vector2.Zero
                : look.IsAtCamera ? Toward(posture, camera - actor.Part(BodyPart.Head, time))
                : look.Place != null ? Toward(posture, Find(look.Place, time) - actor.Part(BodyPart.Head, time))
                : own;
            gaze = Vector2.Lerp(gaze, wanted, look.Time <= 0 ? 1 : Bearings.Soft((time - look.Time) / LookSeconds));
        }
        posture[Channel.Look] = gaze.X;
        posture[Channel.Nod] = gaze.Y;
        return posture;
    }

    /// <summary>The angles by which the head turns and nods to look in a direction.</summary>
    static Vector2 Toward(in Posture posture, Vector3 way)
    {
        float chest = posture[Channel.Turn] + posture[Channel.Twist] / 2;
        float swing = Bearings.Swing(posture.Turn + chest, Bearings.Of(way));
        float nod = -float.RadiansToDegrees(MathF.Asin(way.Y / Math.Max(way.Length(), 0.01f)));
        // A target straight behind is let go, so that the head never snaps from shoulder to shoulder.
        return new(chest + Math.Clamp(swing, -65, 65) * Bearings.Soft((180 - Math.Abs(swing)) / 50), Math.Clamp(nod * 0.7f, -35, 28));
    }
}
