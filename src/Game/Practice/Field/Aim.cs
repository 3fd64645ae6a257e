namespace Performances.Drills;

/// <summary>
/// Where a ball is played to, and what it does there. A player takes it at his feet, wherever he is by then. At a plain point it
/// flies on, bounces and rolls.
/// </summary>
public sealed record Aim(Func<Vector3> Point)
{
    /// <summary>The ball vanishes at the point.</summary>
    public bool Stops { get; private init; }
    internal Action<Ball>? Arrive { get; private init; }

    public static implicit operator Aim(Vector3 point) => new(() => point);

    public static implicit operator Aim(Player taker) => new(() => taker.Feet) { Stops = true, Arrive = _ => taker.SetBallActive(true) };

    /// <summary>The ball stays lying at the point, for a first-time kick.</summary>
    public static Aim Rest(Vector3 point) => new(() => point) { Stops = true, Arrive = ball => ball.SetBallObject(true, point) };

    /// <summary>The ball loses its speed at the point and drops straight down, as into a basket.</summary>
    public static Aim Sink(Vector3 point) => new(() => point) { Stops = true, Arrive = ball => ball.Drop(point) };

    /// <summary>The ball vanishes at a point that may move. Whoever waits for it shows it or plays it on at once.</summary>
    public static Aim Meet(Func<Vector3> point) => new(point) { Stops = true };

    /// <summary>The same for the point at which the taker's next motion begins with the ball.</summary>
    public static Aim Meet(Player taker, AnimationName next)
    {
        var offset = taker.BallPointIn(next) - taker.Position;
        offset.X *= taker.Side;
        return Meet(() => taker.Position + offset with { X = offset.X * taker.Side });
    }
}
