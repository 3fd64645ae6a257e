/*
 * Turns pointer, touch and wheel input into the height and rotation of Target and the field of
 * view of AvatarCamera. Frame polls the touches for a pinch, while drags, the wheel and taps
 * arrive as events. Drag stands back when more than one finger is down, so a pinch does not turn
 * the model as well. A running tutorial or an open dialog blocks zooming, dragging and tapping.
 */
namespace QV.Costume3d;

/// <summary>A drag turns and lifts the model, the wheel and two fingers zoom, and a short touch is a tap.</summary>
public sealed class UniformChangeTouchDetector : Component, IFrame, IPointerDown, IPointerUp, IDrag, IWheel
{
    public const float MouseZoomSpeed = 15;
    public const float TouchZoomSpeed = 0.1f;
    public const float RotateSpeed = 10;
    public const float ZoomMinBound = 20;
    public const float ZoomMaxBound = 90;
    public const float MoveSpeed = 0.2f;
    public const float MIX_ROOT_POS_Y = 0.48f;
    public const float MAX_ROOT_POS_Y = 1.4f;
    const float AxisPerNotch = 0.1f;
    const float TapSeconds = 0.2f;
    double touchTime;

    public required Camera3D AvatarCamera { get; init; }
    public required SceneObject Target { get; init; }
    public required Action Tapped { get; init; }

    static bool IsBlocked => QVSystemScene.GetInstance() is { IsTutorialRunning: true } || DialogManager.Instance.IsShow;

    static bool IsPinch => App.Current.Input.Touches.Count > 1;

    /// <summary>
    /// A positive difference widens the field of view and makes the model smaller. A wheel Y of 1
    /// adds 0.1 * 15 = 1.5 degrees.
    /// </summary>
    public void Zoom(float deltaMagnitudeDiff, float speed) =>
        AvatarCamera.FieldOfView = Math.Clamp(AvatarCamera.FieldOfView + deltaMagnitudeDiff * speed, ZoomMinBound, ZoomMaxBound);

    public void Frame()
    {
        if (App.Current.Input.Touches is not [var a, var b] || IsBlocked)
            return;
        // Position minus Delta is where each finger was before. Fingers that part from 200 to 230
        // give -30, which narrows the view by 3 degrees and enlarges the model.
        Zoom(Vector2.Distance(a.Position - a.Delta, b.Position - b.Delta) - Vector2.Distance(a.Position, b.Position), TouchZoomSpeed);
    }

    public void Wheel(PointerEvent e)
    {
        if (!IsBlocked)
            Zoom(e.Wheel.Y * AxisPerNotch, MouseZoomSpeed);
    }

    /// <summary>A second finger begins a pinch, whose end is no tap.</summary>
    public void PointerDown(PointerEvent e) => touchTime = IsPinch ? double.NegativeInfinity : Time.RealNow;

    public void PointerUp(PointerEvent e)
    {
        // After a second finger touchTime is minus infinity, so the difference is infinite and
        // fails the test.
        if (!IsBlocked && !e.IsCancelled && Time.RealNow - touchTime < TapSeconds)
            Tapped();
    }

    public void DragStart(PointerEvent e) { }

    public void Drag(PointerEvent e)
    {
        if (IsBlocked || IsPinch)
            return;
        var place = Target.Transform;
        var way = e.Delta * Time.Delta;
        // Scaling by the field of view makes the model move less when zoomed in: at 42.5, a way.Y
        // of 1 lifts it by 0.2 * 42.5 / 100 = 0.085.
        float height = place.LocalPosition.Y + way.Y * MoveSpeed * AvatarCamera.FieldOfView / 100;
        // A step that would pass a limit is dropped whole, not shortened, while the turn below
        // still happens.
        if (height is >= MIX_ROOT_POS_Y and <= MAX_ROOT_POS_Y)
            place.LocalPosition = place.LocalPosition with { Y = height };
        place.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(way.X * RotateSpeed));
        AvatarCamera.MarkChanged();
    }

    public void DragEnd(PointerEvent e) { }
}
