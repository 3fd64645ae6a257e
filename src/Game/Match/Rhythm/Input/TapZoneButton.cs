namespace QV.DorAzuv;

/// <summary>One side's tap zone. It turns the pointer and its keys into commands; with keys both zones can be held at once.</summary>
public sealed class TapZoneButton(TapZoneType type) : Button, IDrag, IFrame, IFixedStep, IKeyed
{
    static readonly Key[] leftKeys = [Key.D, Key.F, Key.Left];
    static readonly Key[] rightKeys = [Key.J, Key.K, Key.Right];
    readonly ZoneCommands commands = ZoneCommands.Of(type);
    readonly Key[] tapKeys = type == TapZoneType.Left ? leftKeys : rightKeys;
    readonly Key flickKey = type == TapZoneType.Left ? Key.E : Key.I;
    readonly FlickWatch flick = new();

    /// <summary>What holds the zone down; <see cref="Key.None"/> stands for the pointer.</summary>
    readonly HashSet<Key> presses = [];
    bool wasSingleTap;

    public event Action<bool>? PressChanged;

    /// <summary>The keys that tap, of both sides.</summary>
    public static IReadOnlyList<Key> AllTapKeys { get; } = [.. leftKeys, .. rightKeys];

    public TapZoneType Type => type;
    public JudgeArea? JudgeArea { get; set; }
    public float FlickAngle => flick.Angle;

    /// <summary>While the music is paused, the zone sends nothing.</summary>
    public bool IsPaused { get; set; }
    bool Listens => CanReact && !IsPaused;

    /// <summary>False while something lies over the zone, such as a guide, whose pages turn with the same arrow keys.</summary>
    bool IsOpen => Reach.PointOf(Object) != null;

    /// <summary>A press that is under way ends here, since its release would never arrive.</summary>
    public void SetButtonActive(bool active)
    {
        IsInteractable = active;
        if (active)
            return;
        presses.Clear();
        PressChanged?.Invoke(false);
    }

    public override void PointerDown(PointerEvent e)
    {
        base.PointerDown(e);
        flick.Begin(e.Position);
        Press(Key.None);
    }

    public override void PointerUp(PointerEvent e)
    {
        base.PointerUp(e);
        Release(Key.None);
    }

    public void DragStart(PointerEvent e) { }

    public void Drag(PointerEvent e)
    {
        if (flick.IsFlickTo(e.Position))
            Send(commands.FlickCommand);
    }

    public void DragEnd(PointerEvent e) { }

    public void Frame()
    {
        var events = App.Current.Input.Events;
        for (int i = 0; i < events.Count; i++)
            switch (events[i])
            {
                case { Kind: InputKind.KeyDown, IsRepeat: false, Key: var key } when Listens && tapKeys.Contains(key) && IsOpen:
                    App.Current.Input.Take(key);
                    Press(key);
                    break;
                case { Kind: InputKind.KeyDown, IsRepeat: false, Key: var key } when key == flickKey:
                    Send(commands.FlickCommand);
                    break;
                case { Kind: InputKind.KeyUp, Key: not Key.None and var key }:
                    Release(key);
                    break;
            }
    }

    public void FixedStep()
    {
        if (presses.Count > 0)
            Send(commands.TappingCommand);
    }

    void Press(Key by)
    {
        if (!Listens)
            return;
        presses.Add(by);
        Send(commands.TapDownCommand);
        PressChanged?.Invoke(true);
    }

    void Release(Key by)
    {
        if (!presses.Remove(by) || presses.Count > 0)
            return;
        Send(commands.TapUpCommand);
        PressChanged?.Invoke(false);
    }

    void Send(TapCommand command)
    {
        if (Listens)
            JudgeArea?.ReceiveCommand(command);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var pointers = App.Current.Input.Pointers;
        wasSingleTap = pointers.IsSingleTapMode;
        pointers.IsSingleTapMode = false;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        App.Current.Input.Pointers.IsSingleTapMode |= wasSingleTap;
    }
}
