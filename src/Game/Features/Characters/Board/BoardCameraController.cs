namespace QV.Chara.Board;

/// <summary>Pans and zooms the board by moving and scaling its objects. It lies on the area that takes the drags.</summary>
public sealed class BoardCameraController : Component, IFrame, IDrag, IWheel
{
    public const float ScaleMax = 1;
    public const float ScaleMin = 0.3f;
    public const float ChangeScaleValue = 0.1f;
    const float PinchLength = 1000;

    /// <summary>The parts of the board's width and height that count for the pan limits.</summary>
    static readonly Vector2 Adjustment = new(0.25f, 0.5f);

    /// <summary>Moves the first view clear of the parameter panel and the detail area.</summary>
    static readonly Vector2 FirstOffset = new(294, 42);

    /// <summary>What the detail area takes at the bottom.</summary>
    static readonly Vector2 MinMargin = new(0, 192);

    /// <summary>What the back bar takes at the top.</summary>
    static readonly Vector2 MaxMargin = new(0, 132);

    Vector2 boardSize;
    (float Distance, float Scale) pinchStart;

    /// <summary>Its scale is the zoom.</summary>
    public required SceneObject Scaler { get; init; }

    /// <summary>Lies in the scaler; its position is the pan.</summary>
    public required SceneObject Root { get; init; }
    public ICharacterBoardInput Input { get; set; } = new CharacterBoardInput();

    public float Scale => Scaler.Transform.LocalScale.X;

    static bool IsBlocked => DialogManager.Instance.IsShow || QVSystemScene.GetInstance() is { IsTutorialRunning: true };

    (Vector2 Min, Vector2 Max) MoveLimits
    {
        get
        {
            var half = Rect.Size / 2;
            var reach = Scale * boardSize * Adjustment;
            var u = (reach - half + MinMargin) / Scale;
            var v = (half - MaxMargin - reach) / Scale;
            return (Vector2.Min(u, v), Vector2.Max(u, v));
        }
    }

    /// <summary>One axis of a pan. A move that would leave the range is refused; from outside, only moves towards it count.</summary>
    public static float Pan(float at, float delta, float min, float max) =>
        (delta < 0 && at + delta < min) || (delta > 0 && at + delta > max) ? at : at + delta;

    public void SetBoardBounds(Vector2 min, Vector2 max) => boardSize = max - min;

    public void SetScale(float scale) => Scaler.Transform.LocalScale = new(new Vector2(Math.Clamp(scale, ScaleMin, ScaleMax)), 1);

    public void ExpansionScale() => SetScale(Scale + ChangeScaleValue);

    public void ReductionScale() => SetScale(Scale - ChangeScaleValue);

    /// <summary>Centres a board that is smaller than the visible area; of a larger one it shows this panel.</summary>
    public void SetInitialCameraPos(Vector2 panel)
    {
        var (min, max) = MoveLimits;
        var area = Rect.Size - MinMargin - MaxMargin;
        var centred = (MinMargin - MaxMargin) / 2;
        var onPanel = Vector2.Clamp(-panel, min, max);
        Root.Rect.AnchoredPosition =
            FirstOffset + new Vector2(boardSize.X < area.X ? centred.X : onPanel.X, boardSize.Y < area.Y ? centred.Y : onPanel.Y);
    }

    public void Frame()
    {
        if (Input.TouchCount < 2 || IsBlocked)
            return;
        float distance = Vector2.Distance(Input.GetTouchPosition(0), Input.GetTouchPosition(1)) / Object.Canvas!.Scale;
        var phase = Input.GetTouchState(1);
        if (phase == TouchPhase.Began)
            pinchStart = (distance, Scale);
        else if (phase != TouchPhase.Ended)
            SetScale(pinchStart.Scale + (distance - pinchStart.Distance) / PinchLength);
    }

    public void Wheel(PointerEvent e)
    {
        if (!IsBlocked)
            SetScale(Scale + e.Wheel.Y * ChangeScaleValue);
    }

    public void DragStart(PointerEvent e) { }

    public void Drag(PointerEvent e)
    {
        if (Input.TouchCount > 1 || IsBlocked)
            return;
        var (min, max) = MoveLimits;
        var at = Root.Rect.AnchoredPosition;
        var way = e.DeltaIn(this) / Scale;
        Root.Rect.AnchoredPosition = new(Pan(at.X, way.X, min.X, max.X), Pan(at.Y, way.Y, min.Y, max.Y));
    }

    public void DragEnd(PointerEvent e) { }
}
