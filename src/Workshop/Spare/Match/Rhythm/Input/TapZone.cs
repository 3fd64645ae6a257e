/*
 * Turns touches or the mouse into commands for a judge area. Frame picks the path for the kind of
 * input, and both paths use Begin, which claims the zone for one finger, and Follow, which sends
 * flicks and the release. FixedStep reads the same fingerId and repeats the hold command while the
 * zone is claimed.
 */
namespace QV.DorAzuv;

/// <summary>
/// A tap zone without a button, which covers one half of the window. The phase of a touch lasts one frame, so all commands except "hold"
/// are sent in the frame update.
/// </summary>
public sealed class TapZone(TapZoneType type, JudgeArea judgeArea, IInput input) : Component, IFrame, IFixedStep
{
    const int MouseButton = 0;

    readonly ZoneCommands commands = ZoneCommands.Of(type);
    readonly FlickWatch flick = new();
    /// <summary>
    /// The finger that holds the zone, or MouseButton for the mouse; null while the zone is free.
    /// </summary>
    int? fingerId;
    Vector2 mousePrevPosition;

    /// <summary>
    /// The exact middle belongs to neither half: at a width of 1920, 959 is left, 961 is right and
    /// 960 is in no zone.
    /// </summary>
    bool IsPositionInZone(Vector2 position) => type == TapZoneType.Left ? position.X < Screen.Width / 2f : position.X > Screen.Width / 2f;

    public void Frame()
    {
        if (input is TouchInput touches)
            WatchTouches(touches);
        else
            WatchMouse();
    }

    void WatchTouches(TouchInput touches)
    {
        bool isFingerListed = false;
        for (int i = 0; i < touches.GetInputCount(); i++)
        {
            var touch = touches[i];
            if (touch.Finger == fingerId)
                Follow(touch.Position, touch.Phase == TouchPhase.Stationary, touches.IsInputRelease(i));
            else if (touches.IsInputBegin(i))
                Begin(touch.Finger, touch.Position);
            // Compared after Begin, so that a finger that has just claimed the zone counts as
            // listed and is not dropped below.
            isFingerListed |= touch.Finger == fingerId;
        }
        // Frees the zone if its finger has vanished from the list without an Ended phase.
        if (!isFingerListed)
            fingerId = null;
    }

    /// <summary>Unlike a finger, the mouse releases the zone when it leaves that half.</summary>
    void WatchMouse()
    {
        var position = input.GetInputScreenPosition(MouseButton);
        if (fingerId != null)
            Follow(position, position == mousePrevPosition, !input.IsInputting(MouseButton) || !IsPositionInZone(position));
        else if (input.IsInputBegin(MouseButton))
            Begin(MouseButton, position);
        // Stored in every frame, even while the zone is free, so that stillness is judged against
        // the frame before.
        mousePrevPosition = position;
    }

    void Begin(int finger, Vector2 position)
    {
        // A second finger is ignored until the first one is released.
        if (fingerId != null || !IsPositionInZone(position))
            return;
        fingerId = finger;
        flick.Begin(position);
        judgeArea.ReceiveCommand(commands.TapDownCommand);
    }

    void Follow(Vector2 position, bool isStill, bool hasEnded)
    {
        // A resting finger restarts the flick from where it rests. The flick is checked before the
        // release, so a frame with both sends the flick first.
        if (isStill)
            flick.Begin(position);
        else if (flick.IsFlickTo(position))
            judgeArea.ReceiveCommand(commands.FlickCommand);
        if (!hasEnded)
            return;
        fingerId = null;
        judgeArea.ReceiveCommand(commands.TapUpCommand);
    }

    public void FixedStep()
    {
        if (fingerId != null)
            judgeArea.ReceiveCommand(commands.TappingCommand);
    }
}
