/*
 * Supplies the board, the aims and the reactions for a drill whose course is run by SpotKickDrill.
 * NumberOf gives each role its number, and that number picks the balloon, the aim and the panel to
 * fall, so the three agree. Hits decides between the panel and a ball over the board.
 */
namespace Performances.Drills;

/// <summary>Each calls a number and knocks that panel out of a board of nine. On failure the main player's ball flies over the board.</summary>
public sealed class PracticeKickTarget : SpotKickDrill
{
    const int Columns = 3;
    const float RowHeight = 1.08f;
    const float TopRow = 3.3f;

    static readonly Vector3 board = At(8.4f, -1);
    static readonly Vector3 columnGap = At(1.04f, -.7f);
    static readonly Vector3 rebound = new(-1.6f, 1, -1.4f);
    static readonly int[] numbers = [9, 4, 2];
    static readonly Vector2 firstOfThreeBalloon = new(-60, 10);

    PracticeKickTargetPanel[] kickTargetPanels = [];

    protected override float Haste => .2f;

    protected override FieldLayout Lay() => Lay("gym", MenuName.Tec005);

    protected override void Furnish()
    {
        base.Furnish();
        // A struck panel goes to order -2, one below the frame, and so tumbles out behind it.
        Put("frame", board).Order = -1;
        kickTargetPanels =
        [
            .. Enumerable
                .Range(1, Columns * Columns)
                .Select(number => new PracticeKickTargetPanel(Put($"panel.{number}", PointOf(number)))),
        ];
    }

    /// <summary>
    /// Numbers count from 1, three to a row, from the top. For 6, DivRem(5, 3) gives row 1 and
    /// column 2: one columnGap from the middle, at Y 3.3 - 1.08 = 2.22.
    /// </summary>
    static Vector3 PointOf(int number)
    {
        var (row, column) = Math.DivRem(number - 1, Columns);
        return (board + columnGap * (column - 1)) with { Y = TopRow - row * RowHeight };
    }

    /// <summary>
    /// Alone, the player calls 1. Otherwise the role is the index, so numbers needs an entry for
    /// each role, and no two alike, or two balls would go for one panel.
    /// </summary>
    int NumberOf(int role) => Level == 1 ? 1 : numbers[role];

    bool Hits(int role) => role > 0 || IsSuccess;

    protected override Vector3 SpotOf(int role) => role == 2 ? PkPos + At(1.3f, -2.4f) : PkPos;

    /// <summary>A little before the panel, so that the ball is drawn over it.</summary>
    protected override Vector3 TargetOf(int role) => Hits(role) ? PointOf(NumberOf(role)) - At(0, .2f) : board with { Y = 5.2f };

    protected override void LineUp()
    {
        foreach (var other in Cast.Skip(1))
            other.Face(SkinDirection.LL);
    }

    protected override Task Declare(int role)
    {
        var balloon = new PracticeKickTargetBalloon(Put($"call.{NumberOf(role)}", Cast[role].Position));
        balloon.PlayBalloonMotion(role == 2 ? firstOfThreeBalloon : default);
        return Play(Cast[role], AnimationName.Kicktarget, Carry.Always).End;
    }

    protected override void OnArrival(int role, Ball ball)
    {
        // On a miss the ball keeps its flight and the board stays whole.
        if (!Hits(role))
            return;
        PlaySound(QVConstants.Se.Practice.BALL_BOUNCE_NORMAL);
        ball.PlayHitEffect();
        ball.Drop(ball.Position, rebound);
        // The panels are stored in order from 1, so 9 is found at index 8.
        kickTargetPanels[NumberOf(role) - 1].OnHitBallFirstTime();
    }
}
