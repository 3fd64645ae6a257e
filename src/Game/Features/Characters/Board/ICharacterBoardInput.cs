namespace QV.Chara.Board;

/// <summary>The fingers that pinch the board. Positions are screen pixels.</summary>
public interface ICharacterBoardInput
{
    int TouchCount { get; }
    TouchPhase GetTouchState(int index);
    Vector2 GetTouchPosition(int index);
}

public sealed class CharacterBoardInput : ICharacterBoardInput
{
    public int TouchCount => App.Current.Input.Touches.Count;

    public TouchPhase GetTouchState(int index) => App.Current.Input.Touches[index].Phase;

    public Vector2 GetTouchPosition(int index) => App.Current.Input.Touches[index].Position;
}

/// <summary>For developers without a touch screen: while S is held, the mouse has a mirrored second finger.</summary>
public sealed class CharacterBoardInputEditor : ICharacterBoardInput
{
    static Input Input => App.Current.Input;

    public int TouchCount => (Input.IsHeld(Key.S) ? 1 : 0) + (Input.PointerIsHeld ? 1 : 0);

    public TouchPhase GetTouchState(int index) =>
        Input.PointerWentDown ? TouchPhase.Began
        : Input.PointerIsHeld ? TouchPhase.Moved
        : TouchPhase.Ended;

    public Vector2 GetTouchPosition(int index) => index == 0 ? Input.Position : -Input.Position;
}
