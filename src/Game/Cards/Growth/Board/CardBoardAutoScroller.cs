/*
 * Eases the horizontal scroll position toward a target worked out from the figure's place. While
 * the figure walks, Frame renews the target each time; when it stops, the subscription from
 * OnStarted renews it once more. Apply takes the same target but jumps there and ends the run.
 */
using R3;

namespace QV.Card.CardBoard;

/// <summary>Scrolls the board so that the walking figure stays within this component's rectangle. A drag stops it.</summary>
public sealed class CardBoardAutoScroller(ScrollView scrollView, CardBoardSdCharacterView sdCharacter) : Component, IFrame
{
    const float SMOOTHING = 0.1f;
    const float SmallestStep = 0.001f;

    bool isRunning;
    float scrollTargetPosition;

    float Position
    {
        get => scrollView.NormalizedPosition.X;
        set => scrollView.NormalizedPosition = new(Math.Clamp(value, 0, 1), 1);
    }

    /// <summary>
    /// Skip(1) drops the value that is sent on subscribing, so only a later stop counts.
    /// </summary>
    protected override void OnStarted() =>
        On(sdCharacter.IsMoving.Skip(1).Where(static isMoving => !isMoving), CalculateScrollTargetPosition);

    public void Frame()
    {
        if (isRunning && scrollView.IsDragging)
        {
            Stop();
            return;
        }
        if (isRunning)
        {
            // Each frame covers a tenth of the remaining way: 0.5 away gives a step of 0.05. The
            // run ends once a step is 0.001 or less, about 0.01 from the target.
            float step = (Math.Clamp(scrollTargetPosition, 0, 1) - Position) * SMOOTHING;
            Position += step;
            isRunning = Math.Abs(step) > SmallestStep;
        }
        if (sdCharacter.IsMoving.CurrentValue)
            CalculateScrollTargetPosition();
    }

    void CalculateScrollTargetPosition()
    {
        float x = Transform.ToLocal(sdCharacter.Transform.Position).X;
        // Negative left of the rectangle, positive right of it, and 0 inside, where no scroll
        // starts. With a Room.X of 500, 50 beyond the edge moves the target by 0.1.
        float outside = x - Math.Clamp(x, Rect.Area.X, Rect.Area.Right);
        if (!scrollView.IsLocked && ((outside < 0 && Position > 0) || (outside > 0 && Position < 1)))
        {
            scrollTargetPosition = Position + outside / scrollView.Room.X;
            isRunning = true;
        }
    }

    /// <summary>Brings the figure into view at once.</summary>
    public void Apply()
    {
        CalculateScrollTargetPosition();
        if (isRunning)
            Position = scrollTargetPosition;
        Stop();
    }

    public void Stop() => isRunning = false;
}
