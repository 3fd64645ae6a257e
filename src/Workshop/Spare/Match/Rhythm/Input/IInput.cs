namespace QV.DorAzuv;

/// <summary>Input by finger or mouse, for tools that read it in every frame.</summary>
public interface IInput
{
    bool IsInputBegin(int touchIndex);
    bool IsInputting(int touchIndex);
    bool IsInputRelease(int touchIndex);
    int GetInputCount();
    Vector2 GetInputScreenPosition(int touchIndex);

    /// <summary>The position on the canvas; null if there is no canvas.</summary>
    Vector2? GetInputWorldPosition(int touchIndex);
    Touch? GetOneTouchByPhase(TouchPhase phase);
}

public sealed class TouchInput(Canvas? canvas = null) : IInput
{
    static IReadOnlyList<Touch> Touches => App.Current.Input.Touches;
    public Touch this[int touchIndex] => Touches[touchIndex];

    public bool IsInputBegin(int touchIndex) => this[touchIndex].Phase == TouchPhase.Began;

    public bool IsInputting(int touchIndex) => this[touchIndex].Phase is TouchPhase.Moved or TouchPhase.Stationary;

    public bool IsInputRelease(int touchIndex) => this[touchIndex].Phase == TouchPhase.Ended;

    public int GetInputCount() => Touches.Count;

    public Vector2 GetInputScreenPosition(int touchIndex) => this[touchIndex].Position;

    public Vector2? GetInputWorldPosition(int touchIndex) => canvas?.FromScreen(GetInputScreenPosition(touchIndex));

    /// <summary>An empty touch if none is in this phase.</summary>
    public Touch? GetOneTouchByPhase(TouchPhase phase) => Touches.Count == 0 ? null : Touches.FirstOrDefault(touch => touch.Phase == phase);
}

/// <summary>Reads the first mouse button, the only one that the game uses.</summary>
public sealed class MouseInput(Canvas? canvas = null) : IInput
{
    public bool IsInputBegin(int touchIndex) => touchIndex == 0 && App.Current.Input.PointerWentDown;

    public bool IsInputting(int touchIndex) => touchIndex == 0 && App.Current.Input.PointerIsHeld;

    public bool IsInputRelease(int touchIndex) => touchIndex == 0 && App.Current.Input.PointerWentUp;

    public int GetInputCount() => throw new NotSupportedException("A mouse has no touches");

    public Vector2 GetInputScreenPosition(int touchIndex) => App.Current.Input.Position;

    public Vector2? GetInputWorldPosition(int touchIndex) => canvas?.FromScreen(GetInputScreenPosition(touchIndex));

    public Touch? GetOneTouchByPhase(TouchPhase phase) => throw new NotSupportedException("A mouse has no touches");
}
