namespace QV.DorAzuv;

/// <summary>
/// A tap zone without a button: it watches one half of the window for a finger. The mouse counts as a finger. A touch's phase
/// lasts one frame, so all but the holding command are sent from the frame.
/// </summary>
public sealed class TapZone(TapZoneType type, JudgeArea judgeArea) : Component, IFrame, IFixedStep
{
    readonly ZoneCommands commands = ZoneCommands.Of(type);
    readonly FlickWatch flick = new();
    readonly TouchInput input = new();
    int? fingerId;

    bool IsPositionInZone(Vector2 position) => type == TapZoneType.Left ? position.X < Screen.Width / 2f : position.X > Screen.Width / 2f;

    public void Frame()
    {
        for (int i = 0; i < input.GetInputCount(); i++)
        {
            var touch = input[i];
            if (fingerId == null && input.IsInputBegin(i) && IsPositionInZone(touch.Position))
            {
                fingerId = touch.Finger;
                flick.Begin(touch.Position);
                judgeArea.ReceiveCommand(commands.TapDown);
            }
            else if (touch.Finger == fingerId)
                Follow(touch);
        }
    }

    void Follow(Touch touch)
    {
        if (touch.Phase == TouchPhase.Stationary)
            flick.Begin(touch.Position);
        else if (flick.IsFlickTo(touch.Position))
            judgeArea.ReceiveCommand(commands.Flick);
        if (touch.Phase != TouchPhase.Ended)
            return;
        fingerId = null;
        judgeArea.ReceiveCommand(commands.TapUp);
    }

    public void FixedStep()
    {
        if (fingerId != null)
            judgeArea.ReceiveCommand(commands.Tapping);
    }
}
