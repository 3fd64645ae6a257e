namespace Engine;

public enum InputKind
{
    PointerMove,
    PointerDown,
    PointerUp,

    /// <summary>The system has taken a finger away, for example for a gesture of its own. The press ends, but nothing is tapped.</summary>
    PointerCancel,
    Wheel,
    KeyDown,
    KeyUp,

    /// <summary>Finished text, as typed or chosen.</summary>
    Text,

    /// <summary>Text still being composed; empty when the composition ends.</summary>
    Composition,

    /// <summary>An address that was opened with the game, or dropped onto its window.</summary>
    Link,
}

/// <summary>One thing that the player did. Positions are pixels from the bottom left.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    public int Pointer { get; init; }
    public Vector2 Position { get; init; }
    public Vector2 Wheel { get; init; }
    public Key Key { get; init; }
    public KeyMods Mods { get; init; }
    public bool IsRepeat { get; init; }
    public string? Text { get; init; }

    /// <summary>Where the caret stands in a composition.</summary>
    public int Caret { get; init; }
}

[Flags]
public enum KeyMods
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
}

public enum Key
{
    None,
    Escape,
    Enter,
    Space,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    D0,
    D1,
    D2,
    D3,
    D4,
    D5,
    D6,
    D7,
    D8,
    D9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,

    /// <summary>The mouse's right button. It does not tap; it is treated as a key.</summary>
    MouseRight,
}

public interface IInputSource
{
    /// <summary>Adds what happened since the last call.</summary>
    void Read(List<InputEvent> events);

    /// <summary>
    /// Starts text input, or ends it if the area is null. The area, in pixels from the bottom left, is where the system shows its
    /// candidates.
    /// </summary>
    void SetTextInput(Rect? area);

    string Clipboard { get; set; }
}

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
}

/// <summary>A finger on the screen. The mouse counts as finger 0 while its button is down.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Delta);

/// <summary>The player's input in this frame.</summary>
public sealed class Input(IInputSource source)
{
    /// <summary>The pointer id of the mouse; fingers count from 0.</summary>
    public const int Mouse = -1;

    /// <summary>The pointer id of presses that are made with the keyboard.</summary>
    public const int Keyboard = -2;

    readonly List<InputEvent> events = [];
    readonly HashSet<Key> held = [];
    readonly HashSet<Key> pressed = [];
    readonly List<Touch> touches = [];

    /// <summary>
    /// Fingers that were lifted in the same frame in which they touched. Their touch ends in the next frame, so that no quick tap is
    /// missed.
    /// </summary>
    readonly List<int> lifted = [];

    /// <summary>The part of a notch that the wheel has turned so far.</summary>
    Vector2 wheelRest;

    public IInputSource Source { get; } = source;
    public Pointers Pointers { get; } = new();
    public IReadOnlyList<InputEvent> Events => events;
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>The last position of the mouse or the first finger.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>
    /// The whole notches that the wheel has turned in this frame, for what moves on step by step. A touchpad sends small parts of a notch,
    /// which are added up.
    /// </summary>
    public Vector2 Wheel { get; private set; }
    public bool PointerWentDown => touches.Exists(static t => t is { Finger: 0, Phase: TouchPhase.Began });
    public bool PointerIsHeld => touches.Exists(static t => t.Finger == 0 && t.Phase != TouchPhase.Ended);
    public bool PointerWentUp => touches.Exists(static t => t is { Finger: 0, Phase: TouchPhase.Ended });

    public bool WentDown(Key key) => pressed.Contains(key);

    /// <summary>Returns true if the key was pressed in this frame, and removes it, so that only the first caller reacts.</summary>
    public bool Take(Key key) => pressed.Remove(key);

    public bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Adds input as if it came from the player; used by tests and the tutorial.</summary>
    public void Send(InputEvent e) => asked.Add(e);

    readonly List<InputEvent> asked = [];

    internal void Read()
    {
        events.Clear();
        pressed.Clear();
        Wheel = Vector2.Zero;
        touches.RemoveAll(static t => t.Phase == TouchPhase.Ended);
        for (int i = 0; i < touches.Count; i++)
        {
            var phase = lifted.Contains(touches[i].Finger) ? TouchPhase.Ended : TouchPhase.Stationary;
            touches[i] = touches[i] with { Phase = phase, Delta = Vector2.Zero };
        }
        lifted.Clear();
        Source.Read(events);
        events.AddRange(asked);
        asked.Clear();
        foreach (var e in events)
            Note(e);
    }

    void Note(InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.KeyDown:
                if (!e.IsRepeat)
                    pressed.Add(e.Key);
                held.Add(e.Key);
                break;
            case InputKind.KeyUp:
                held.Remove(e.Key);
                break;
            case InputKind.Wheel:
                wheelRest += e.Wheel;
                Wheel += Vector2.Truncate(wheelRest);
                wheelRest -= Vector2.Truncate(wheelRest);
                break;
            case InputKind.PointerMove or InputKind.PointerDown or InputKind.PointerUp or InputKind.PointerCancel:
                NoteTouch(e);
                break;
        }
    }

    void NoteTouch(InputEvent e)
    {
        int finger = Math.Max(e.Pointer, 0);
        if (finger == 0)
            Position = e.Position;
        int at = touches.FindIndex(t => t.Finger == finger);
        if (e.Kind == InputKind.PointerDown)
        {
            if (at >= 0)
                touches.RemoveAt(at);
            lifted.Remove(finger);
            touches.Add(new(finger, TouchPhase.Began, e.Position, Vector2.Zero));
        }
        else if (e.Kind == InputKind.PointerCancel)
            touches.RemoveAll(t => t.Finger == finger);
        else if (at >= 0)
        {
            var old = touches[at];
            // A press stays "began" and a release "ended" for one whole frame, whatever else happens in it.
            var phase =
                old.Phase is TouchPhase.Began or TouchPhase.Ended ? old.Phase
                : e.Kind == InputKind.PointerUp ? TouchPhase.Ended
                : TouchPhase.Moved;
            if (e.Kind == InputKind.PointerUp && phase == TouchPhase.Began)
                lifted.Add(finger);
            touches[at] = new(finger, phase, e.Position, old.Delta + e.Position - old.Position);
        }
    }

    internal void Deliver() => Pointers.Deliver(events);
}
