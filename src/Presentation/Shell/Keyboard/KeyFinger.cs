namespace QV;

/// <summary>The pointer of the keyboard: it presses what is marked, and carries what can be dragged from place to place.</summary>
sealed class KeyFinger
{
    Vector2 at;

    /// <summary>The places where a dragged object can be dropped; the first is its own.</summary>
    Rect[] goals = [];

    public bool IsPressing { get; private set; }
    public bool IsCarrying => goals.Length > 0;

    static Input Input => App.Current.Input;

    /// <param name="ends">The points to which the object can be dragged; empty if it can only be pressed.</param>
    public void Press(Vector2 point, Vector2[] ends)
    {
        IsPressing = true;
        at = point;
        Send(InputKind.PointerDown);
        if (ends.Length == 0)
            return;
        goals = [.. ends.Prepend(point).Select(static end => new Rect(end.X, end.Y, 0, 0))];
        MoveTo(ends[0]);
    }

    /// <summary>Carries the held object to the nearest of its places in a direction.</summary>
    public void Carry(Vector2 way)
    {
        if (KeyChoice.Nearest(new(at.X, at.Y, 0, 0), way, goals) is >= 0 and var goal)
            MoveTo(goals[goal].Center);
    }

    /// <summary>Puts a carried object back to its place. False if there is none.</summary>
    public bool PutBack()
    {
        if (!IsCarrying)
            return false;
        MoveTo(goals[0].Center);
        Release();
        return true;
    }

    public void Release()
    {
        IsPressing = false;
        goals = [];
        Send(InputKind.PointerUp);
    }

    /// <summary>Moves a slider by one step.</summary>
    public static void Slide(Slider slider, float way)
    {
        const float step = 0.05f;
        slider.Value +=
            way * (slider.IsWhole ? Math.Max(1, MathF.Round((slider.Max - slider.Min) * step)) : (slider.Max - slider.Min) * step);
        slider.Released.Send();
    }

    void MoveTo(Vector2 point)
    {
        at = point;
        Send(InputKind.PointerMove);
    }

    void Send(InputKind kind) => Input.Send(new(kind) { Pointer = Input.Keyboard, Position = at });
}
