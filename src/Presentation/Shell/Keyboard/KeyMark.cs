namespace QV;

/// <summary>
/// Lets the keyboard do what a pointer does. The arrow keys and Tab move a mark among the objects that can be clicked; Enter or Space sends
/// the pointer events of a click on the marked one, so screens need no code for it. A screen that uses one of these keys itself takes it
/// first with <see cref="Input.Take"/>.
/// </summary>
public sealed class KeyMark : QVSingletonComponent<KeyMark>, ILateFrame
{
    /// <summary>How far an arrow key scrolls a long text when there is nothing to mark in that direction.</summary>
    const float TextStep = 180;
    const double SecondsBetweenLooks = 0.1;

    /// <summary>The most times that one key press scrolls a list in search of something to mark.</summary>
    const int MostScrolls = 8;
    readonly KeyMarkView view = new();
    readonly KeyPlaces places = new();
    readonly KeyFinger finger = new();

    /// <summary>The arrow key or Tab that repeats while it is held.</summary>
    Key moving;

    /// <summary>The direction in which a list has just scrolled. The next frame marks what came into view there.</summary>
    Vector2 scrolled;
    int scrolls;

    /// <summary>When a mark that was covered was shown again.</summary>
    double returnedAt = double.NegativeInfinity;

    /// <summary>When to check again whether a click still reaches the marked object.</summary>
    double nextLook;

    /// <summary>True if the player has used a key last, and not a pointer.</summary>
    bool isInUse;

    /// <summary>When something to choose appeared last.</summary>
    public double StartedAt { get; private set; }

    /// <summary>What is marked, if anything.</summary>
    public SceneObject? Target { get; private set; }

    /// <summary>
    /// While something is marked, Enter and Space press it. A slider only moves, and what is chosen stays so: there Enter goes on to the
    /// yellow button.
    /// </summary>
    public bool IsShown => Target != null && Target.Get<Slider>() == null && !KeySpots.IsChosen(Target);

    static Input Input => App.Current.Input;

    /// <summary>Called once, when the game starts.</summary>
    public static void Initialize() => _ = Instance;

    protected override void OnInit() => Object.AddChild(view.Object);

    public void LateFrame()
    {
        for (int i = 0; i < Input.Events.Count; i++)
        {
            isInUse |= Input.Events[i].Kind == InputKind.KeyDown;
            if (Input.Events[i] is { Kind: InputKind.KeyDown, Key: Key.Escape or Key.Enter or Key.Space } e)
                places.IsGoingBack = e.Key == Key.Escape;
            Handle(Input.Events[i]);
        }
        if (Target != null && scrolled != Vector2.Zero)
            Move(scrolled);
        if (Target != null)
            Follow(Target);
        else if (places.Uncover())
            Return();
    }

    void Handle(InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.PointerMove or InputKind.PointerDown or InputKind.Wheel when e.Pointer != Input.Keyboard:
                isInUse = false;
                places.IsGoingBack = false;
                Hide();
                // A click can change what is shown, so the next key begins with the first thing again.
                if (e.Kind == InputKind.PointerDown)
                    places.Last = null;
                break;
            case InputKind.KeyDown when e.Key is Key.Enter or Key.Space:
                // The key that has answered a dialog, struck once too often, must not open the dialog again.
                if (IsShown && Input.Take(e.Key) && Time.RealNow - returnedAt > EnterKey.Arrival)
                    Press(Target!);
                break;
            case InputKind.KeyUp when e.Key is Key.Enter or Key.Space:
                if (finger is { IsPressing: true, IsCarrying: false })
                    finger.Release();
                break;
            case InputKind.KeyDown when e.Key == Key.Tab || WayOf(e.Key) != Vector2.Zero:
                // A key that something else has taken, such as a field that is written into, is not for the mark while it is held either.
                if (!e.IsRepeat)
                    moving = Input.Take(e.Key) ? e.Key : Key.None;
                if (e.Key == moving)
                    Go(e);
                break;
            case InputKind.KeyDown when e.Key is Key.Home or Key.End:
                if (!finger.IsCarrying && Input.Take(e.Key))
                    GoToEnd(isLast: e.Key == Key.End);
                break;
        }
    }

    void Go(InputEvent e)
    {
        scrolls = 0;
        if (finger.IsCarrying)
            finger.Carry(WayOf(e.Key));
        else if (e.Key == Key.Tab)
            Step(e.Mods.HasFlag(KeyMods.Shift) ? -1 : 1);
        else
            Move(WayOf(e.Key));
    }

    static Vector2 WayOf(Key key) =>
        key switch
        {
            Key.Left => new(-1, 0),
            Key.Right => new(1, 0),
            Key.Up => new(0, 1),
            Key.Down => new(0, -1),
            _ => Vector2.Zero,
        };

    // ---- moving the mark

    /// <summary>
    /// Marks the nearest object in a direction. A list is scrolled to its end before the mark leaves it. On a screen that can be tapped
    /// anywhere, the mark disappears when it moves from the last object towards the middle, so that Enter taps the screen again.
    /// </summary>
    void Move(Vector2 way)
    {
        scrolled = Vector2.Zero;
        var spots = KeySpots.Choices();
        if (Target == null)
        {
            Mark(First(spots));
            return;
        }
        if (way.X != 0 && Target.Get<Slider>() is { } slider)
        {
            KeyFinger.Slide(slider, way.X);
            return;
        }
        var from = KeySpots.Of(Target);
        var next = KeyChoice.Next(from, way, spots);
        if (
            scrolls < MostScrolls
            && KeySpots.ListAround(Target, way) is { } list
            && (next == null || !Reach.IsWithin(next.Node, list.Object))
        )
        {
            scrolls++;
            list.ScrollBy(new Vector2(way.X * from.Box.Width, -way.Y * from.Box.Height) / list.Object.Canvas!.Scale);
            scrolled = way;
        }
        else if (next != null)
            Mark(next);
        else if (KeySpots.ListAround(Screen.ObjectAt(Screen.Size / 2), way) is { } text)
            text.ScrollBy(new Vector2(way.X, -way.Y) * TextStep);
        else if (Reach.Plane != null && Vector2.Dot(Screen.Size / 2 - from.Box.Center, way) > 0)
            Hide();
    }

    /// <summary>Marks the first or last row of the list that holds the mark, or else of the list in the middle of the screen.</summary>
    void GoToEnd(bool isLast)
    {
        var from = Target ?? First(KeySpots.Choices())?.Node;
        if ((KeySpots.ListAround(from) ?? KeySpots.ListAround(Screen.ObjectAt(Screen.Size / 2))) is not { } list)
            return;
        var place = Reach.BoxOf(from ?? list.Object).Center;
        list.ScrollBy(isLast ? list.Room : -list.Room);
        Run(async token =>
        {
            // The list moves its cells in the next frame.
            await Wait.Frame(token);
            await Wait.Frame(token);
            var rows = KeySpots.Choices().FindAll(spot => Reach.IsWithin(spot.Node, list.Object));
            Mark(KeyChoice.Outermost(place, (list.IsVertical ? -Vector2.UnitY : Vector2.UnitX) * (isLast ? 1 : -1), rows));
        });
    }

    void Step(int by)
    {
        var spots = KeySpots.Choices();
        Mark(Target == null || spots.Count == 0 ? First(spots) ?? spots.FirstOrDefault() : KeyChoice.Step(Target, by, spots));
    }

    /// <summary>Sets or moves the mark as Tab does, for a row of buttons that takes the keys itself.</summary>
    public void StepInRow(int by)
    {
        moving = Key.None;
        Step(by);
    }

    /// <param name="isReturning">
    /// True when a dialog above has closed. A dialog that is opened again begins with the row, not with the small button on it.
    /// </param>
    KeySpot? First(List<KeySpot> spots, bool isReturning = false)
    {
        // Prefer the button that a guide points at to the guide's exit. If the guide waits for a tap anywhere, only Tab reaches the exit.
        if (spots.FindAll(static spot => !spot.IsInGuide) is var open && (open.Count > 0 || Reach.Plane != null))
            spots = open;
        var last = places.Recall();
        return
            !isReturning
            && KeyPlaces.IsInDialog
            && last is { } place
            && spots.Find(spot => !spot.LeadsNowhere && spot.Box.Contains(place)) is { } row
            ? row
            : KeyChoice.First(spots, last, Screen.Size / 2, KeyPlaces.IsInDialog);
    }

    // ---- showing the mark

    void Mark(KeySpot? next)
    {
        if (next != null)
            Mark(next.Node);
    }

    void Mark(SceneObject next)
    {
        Target = next;
        places.Begin();
        LookLater();
        KeySpots.ShowWhole(next);
        view.Fit(next);
    }

    /// <summary>What has just appeared gets its place in the next frame, and what was put back can be clicked again only then.</summary>
    void LookLater() => nextLook = Time.RealNow + SecondsBetweenLooks;

    /// <summary>Moves the frame with the marked object, and hides it when a click no longer reaches the object.</summary>
    void Follow(SceneObject marked)
    {
        bool isThere = marked is { IsDestroyed: false, IsActiveInTree: true } && places.IsOnGround;
        // A screen may lock what is being dragged.
        if (isThere && !finger.IsCarrying && Time.RealNow >= nextLook)
        {
            nextLook = Time.RealNow + SecondsBetweenLooks;
            isThere = Reach.PointOf(marked) != null;
            view.ShowTags(marked);
        }
        if (isThere)
        {
            places.Last = view.Follow(marked).Center;
            return;
        }
        places.Leave();
        Hide();
    }

    /// <summary>Shows the mark again when the dialog above it has closed.</summary>
    void Return()
    {
        var spots = KeySpots.All();
        // In a match the mark would stay on the pause button, and Enter could no longer tap the screen.
        if (!isInUse || !(KeyPlaces.IsInDialog || Reach.Plane != null || spots.Exists(static spot => spot.IsOfMenuScreen)))
            return;
        var place = places.Last!.Value;
        // The screen's own step is done, and what comes after it need not lie beside it.
        if (!KeyPlaces.IsInDialog && !places.HasPressed && !spots.Exists(spot => spot.Box.Contains(place)))
        {
            places.Last = null;
            return;
        }
        var next = First(spots, isReturning: true);
        // The answer can have changed the page. Its next step must not be missed because a bar got the mark.
        if (next is { IsInBars: true } or { LeadsBack: true } && !next.Box.Contains(place))
            return;
        returnedAt = Time.RealNow;
        Mark(next);
    }

    /// <summary>Hides the mark until the next arrow key or Tab.</summary>
    public void Hide()
    {
        Target = null;
        scrolled = Vector2.Zero;
        view.Hide();
        PutBack();
    }

    /// <summary>Forgets the last place, so that the next arrow key marks what has just appeared.</summary>
    public void StartAnew()
    {
        Hide();
        places.Forget();
        StartedAt = Time.RealNow;
    }

    /// <summary>Marks what has just appeared, if the player has opened it with a key: the given object, or else the best one.</summary>
    public void StartOn(SceneObject? first = null)
    {
        StartAnew();
        if (!isInUse)
            return;
        if (first != null)
            Mark(first);
        else
            Mark(First(KeySpots.All()));
    }

    // ---- pressing

    /// <summary>
    /// Marks and presses the object that a tutorial points at, or else the only one that it leaves open. False if there is none or more
    /// than one.
    /// </summary>
    public bool PressOpen(SceneObject pointedAt)
    {
        var spots = KeySpots.All();
        return PressAtOnce(spots.Find(spot => spot.Node == pointedAt) ?? OnlyOne(spots.FindAll(static spot => !spot.IsInGuide)));
    }

    /// <summary>
    /// Marks and presses the screen's own yellow button, or else the only object that can be dragged. False if there is none or more than
    /// one.
    /// </summary>
    public bool PressNextStep()
    {
        var spots = KeySpots.All();
        return PressAtOnce(
            KeyChoice.NextStep(spots) ?? OnlyOne(spots.FindAll(static spot => spot.Node.Get<IMarkable>()?.Goals.Any() == true))
        );
    }

    static KeySpot? OnlyOne(List<KeySpot> spots) => spots is [var only] ? only : null;

    /// <summary>
    /// Marks the first thing to choose in the open dialog or menu, or on a screen without a next step. If there is nothing to choose, it
    /// opens the menu. False on screens that a tap anywhere may continue.
    /// </summary>
    public bool MarkChoice()
    {
        var spots = KeySpots.All();
        if (KeyPlaces.IsInDialog || QVSystemScene.GetInstance() is { IsMenuOpen: true })
        {
            // The dialog's yellow button waits for a number.
            if (KeyPlaces.IsInDialog && Target?.Get<Slider>() is { } slider && slider.Value <= slider.Min)
                KeyFinger.Slide(slider, 1);
            else
                Mark(First(spots));
            return Target != null;
        }
        if (!spots.Exists(static spot => spot.IsOfMenuScreen))
            return false;
        var choices = spots.FindAll(static spot => !spot.IsInBars && !spot.LeadsBack && !spot.IsSideChoice);
        if (choices.Count == 0)
            return PressAtOnce(spots.Find(static spot => spot.IsInBars && KeySpots.IsYellow(spot.Node)));
        var first = First(choices);
        Mark(first != null && KeySpots.IsChosen(first.Node) ? choices.Find(static spot => spot.IsFirstChoice) ?? first : first);
        return true;
    }

    /// <summary>True while the open dialog's yellow button would only ask the player to choose something first.</summary>
    public bool IsChoiceMissing => Target == null && KeyPlaces.IsInDialog && KeySpots.All().Exists(static spot => spot.IsFirstChoice);

    bool PressAtOnce(KeySpot? only)
    {
        if (only == null)
            return false;
        Mark(only);
        Press(only.Node);
        // The key can have come up in the frame in which it went down.
        if (finger is { IsPressing: true, IsCarrying: false } && !Input.IsHeld(Key.Enter))
            finger.Release();
        return true;
    }

    void Press(SceneObject marked)
    {
        if (finger.IsCarrying)
        {
            finger.Release();
            return;
        }
        if (finger.IsPressing || marked.Get<Slider>() != null || Reach.PointOf(marked) is not { } at)
            return;
        places.NotePress(KeySpots.Of(marked), isNextStep: KeyChoice.NextStep(KeySpots.All())?.Node == marked);
        finger.Press(at, [.. marked.Get<IMarkable>()?.Goals ?? []]);
    }

    /// <summary>Puts what the keyboard drags back to its place. False if it drags nothing.</summary>
    public bool PutBack()
    {
        if (!finger.PutBack())
            return false;
        LookLater();
        return true;
    }
}
