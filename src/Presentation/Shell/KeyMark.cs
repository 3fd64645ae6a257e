using QV.Anim2D;
using QV.Tutorial;

namespace QV;

/// <summary>
/// Lets the keyboard do what a pointer does. The arrow keys and Tab move a mark among the objects that can be clicked; Enter or Space sends
/// the pointer events of a click on the marked one, so screens need no code for it. A screen that uses one of these keys itself takes it
/// first with <see cref="Input.Take"/>.
/// </summary>
public sealed class KeyMark : QVSingletonComponent<KeyMark>, ILateFrame
{
    const float Margin = 12;

    /// <summary>How far an arrow key scrolls a long text when there is nothing to mark in that direction.</summary>
    const float TextStep = 180;
    const double SecondsBetweenLooks = 0.1;

    /// <summary>The most times that one key press scrolls a list in search of something to mark.</summary>
    const int MostScrolls = 8;
    readonly Canvas canvas = new() { Order = CanvasOrder.Touches, TakesHits = false };
    readonly Image frame = Kit.Image("Frame");

    /// <summary>Shows the red badge of what is marked once more, above the frame that crosses it.</summary>
    readonly BadgeView badge = Kit.Badge("Badge");

    /// <summary>Shows the tags on the edge of what is marked once more, above the frame.</summary>
    readonly Replica tags = new();
    SceneObject room = null!;

    /// <summary>The arrow key or Tab that repeats while it is held.</summary>
    Key moving;

    /// <summary>The direction in which a list has just scrolled. The next frame marks what came into view there.</summary>
    Vector2 scrolled;
    int scrolls;

    /// <summary>The last place of the mark in the scene, for the time after a dialog.</summary>
    (object? Ground, Vector2 Place) inScene;
    (object? Ground, Vector2 Place) inDialog;

    /// <summary>Where the last object was pressed in each scene, by its name, for the way back to it.</summary>
    readonly Dictionary<string, Vector2> pressed = [];

    /// <summary>The last places of the marks that open dialogs have covered.</summary>
    readonly List<(object Ground, Vector2 Place)> covered = [];

    /// <summary>When a mark that was covered is shown again, if the screen stays as it is.</summary>
    double returnsAt;

    /// <summary>When a mark that was covered was shown again.</summary>
    double returnedAt = double.NegativeInfinity;

    /// <summary>True after Escape, until the player goes on.</summary>
    bool isGoingBack;

    /// <summary>The ground (dialog or scene) of the marked object. A mark in the menu ends when the menu leads to another screen.</summary>
    object? markedOn;

    /// <summary>When to check again whether a click still reaches the marked object.</summary>
    double nextLook;

    /// <summary>The position of the pointer that the keyboard moves.</summary>
    Vector2 finger;
    bool isPressing;

    /// <summary>True if the player has used a key last, and not a pointer.</summary>
    bool isInUse;

    /// <summary>The places where a dragged object can be dropped; the first is its own.</summary>
    Rect[] goals = [];

    /// <summary>When something to choose appeared last.</summary>
    public double StartedAt { get; private set; }

    /// <summary>What is marked, if anything.</summary>
    public SceneObject? Target { get; private set; }

    /// <summary>
    /// While something is marked, Enter and Space press it. A slider only moves, and what is chosen stays so: there Enter goes on to the
    /// yellow button.
    /// </summary>
    public bool IsShown => Target != null && Target.Get<Slider>() == null && !IsChosen(Target);

    static Input Input => App.Current.Input;

    /// <summary>The dialog or scene that holds the marked objects.</summary>
    static object Ground => (object?)DialogManager.Instance.CurrentShowDialog ?? App.Current.Scenes.Active;

    /// <summary>The messenger lies above the scene like a page of its own.</summary>
    static bool IsInMessenger => QVSystemScene.GetInstance()?.PassChatButton is { IsActivePassChat: true };
    static string PageName => IsInMessenger ? "Messenger" : App.Current.Scenes.Active.Name;

    ref (object? Ground, Vector2 Place) Last => ref DialogManager.Instance.CurrentShowDialog == null ? ref inScene : ref inDialog;

    /// <summary>Called once, when the game starts.</summary>
    public static void Initialize() => _ = Instance;

    protected override void OnInit()
    {
        room = SceneObject.Flat("KeyMark", canvas).AddChild(frame).AddChild(Kit.Make("Tags", tags)).AddChild(badge);
        frame.Object.IsActive = false;
        Object.AddChild(room);
    }

    public void LateFrame()
    {
        for (int i = 0; i < Input.Events.Count; i++)
        {
            isInUse |= Input.Events[i].Kind == InputKind.KeyDown;
            if (Input.Events[i] is { Kind: InputKind.KeyDown, Key: Key.Escape or Key.Enter or Key.Space } e)
                isGoingBack = e.Key == Key.Escape;
            Handle(Input.Events[i]);
        }
        if (Target != null && scrolled != Vector2.Zero)
            Move(scrolled);
        if (Target != null)
            Follow(Target);
        else
            Return();
    }

    void Handle(InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.PointerMove or InputKind.PointerDown or InputKind.Wheel when e.Pointer != Input.Keyboard:
                isInUse = false;
                isGoingBack = false;
                Hide();
                // A click can change what is shown, so the next key begins with the first thing again.
                if (e.Kind == InputKind.PointerDown)
                    Last = default;
                break;
            case InputKind.KeyDown when e.Key is Key.Enter or Key.Space:
                // The key that has answered a dialog, struck once too often, must not open the dialog again.
                if (IsShown && Input.Take(e.Key) && Time.RealNow - returnedAt > EnterKey.Arrival)
                    Press(Target!);
                break;
            case InputKind.KeyUp when e.Key is Key.Enter or Key.Space:
                if (isPressing && goals.Length == 0)
                    Release();
                break;
            case InputKind.KeyDown when e.Key == Key.Tab || WayOf(e.Key) != Vector2.Zero:
                if (!(e.IsRepeat ? e.Key == moving : Input.Take(e.Key)))
                    break;
                moving = e.Key;
                if (!Input.Pointers.IsBlocked)
                    Go(e);
                break;
            case InputKind.KeyDown when e.Key is Key.Home or Key.End:
                if (goals.Length == 0 && !Input.Pointers.IsBlocked && Input.Take(e.Key))
                    GoToEnd(isLast: e.Key == Key.End);
                break;
        }
    }

    void Go(InputEvent e)
    {
        scrolls = 0;
        if (goals.Length > 0)
            Drag(WayOf(e.Key));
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

    // ---- the mark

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
            Slide(slider, way.X);
            return;
        }
        var box = Reach.BoxOf(Target);
        var next = Nearest(spots.FindAll(static spot => !IsLastChoice(spot))) ?? Nearest(spots);
        if (next != null && way.Y != 0)
            next = YellowBeside(next, box, spots);
        if (scrolls < MostScrolls && KeySpots.ListAround(Target, way) is { } list && (next == null || !Reach.IsWithin(next, list.Object)))
        {
            scrolls++;
            list.ScrollBy(new Vector2(way.X * box.Width, -way.Y * box.Height) / list.Object.Canvas!.Scale);
            scrolled = way;
        }
        else if (next != null)
            Mark(next);
        else if (KeySpots.ListAround(Screen.ObjectAt(Screen.Size / 2), way) is { } text)
            text.ScrollBy(new Vector2(way.X, -way.Y) * TextStep);
        else if (Reach.Plane != null && Vector2.Dot(Screen.Size / 2 - box.Center, way) > 0)
            Hide();

        SceneObject? Nearest(List<SceneObject> among) =>
            KeySpots.Nearest(box, way, [.. among.Select(Reach.BoxOf)]) is >= 0 and var found ? among[found]
            : way.X != 0 ? KeySpots.BesideList(Target, way, among)
            : null;
    }

    /// <summary>Returns the yellow button that is level with the given object and lies above or below the row, or else the given object.</summary>
    static SceneObject YellowBeside(SceneObject next, Rect row, List<SceneObject> spots)
    {
        var place = Reach.BoxOf(next);
        return spots.Find(spot =>
                IsNextStep(spot)
                && Reach.BoxOf(spot) is var box
                && box.X >= row.X
                && box.Right <= row.Right
                && Math.Abs(box.Center.Y - place.Center.Y) < 2
                && !box.Meets(place)
            ) ?? next;
    }

    /// <summary>Marks the first or last row of the list that holds the mark, or else of the list in the middle of the screen.</summary>
    void GoToEnd(bool isLast)
    {
        var from = Target ?? First(KeySpots.Choices());
        if ((KeySpots.ListOf(from) ?? KeySpots.ListOf(Screen.ObjectAt(Screen.Size / 2))) is not { } list)
            return;
        var place = Reach.BoxOf(from ?? list.Object);
        list.ScrollBy(isLast ? list.Room : -list.Room);
        Run(async token =>
        {
            // The list moves its cells in the next frame.
            await Wait.Frame(token);
            await Wait.Frame(token);
            var rows = KeySpots.Choices().FindAll(spot => Reach.IsWithin(spot, list.Object));
            var way = (list.IsVertical ? -Vector2.UnitY : Vector2.UnitX) * (isLast ? 1 : -1);
            Mark(KeySpots.Outermost(place, way, [.. rows.Select(Reach.BoxOf)]) is >= 0 and var found ? rows[found] : null);
        });
    }

    /// <summary>Marks the next object in reading order; after the last comes the first.</summary>
    void Step(int by)
    {
        const float line = 40;
        var spots = KeySpots.Choices();
        if (Target == null || spots.Count == 0)
        {
            Mark(First(spots) ?? spots.FirstOrDefault());
            return;
        }
        var order = spots
            .OrderBy(static spot => -(int)(Reach.BoxOf(spot).Center.Y / line))
            .ThenBy(static spot => Reach.BoxOf(spot).X)
            .ToList();
        Mark(order[(order.IndexOf(Target) + by + order.Count) % order.Count]);
    }

    /// <summary>Sets or moves the mark as Tab does, for a row of buttons that takes the keys itself.</summary>
    public void StepInRow(int by)
    {
        moving = Key.None;
        Step(by);
    }

    /// <summary>
    /// The last marked place in this dialog or scene; if there is none, the screen's yellow button, or the first of the objects in the middle.
    /// </summary>
    SceneObject? First(List<SceneObject> spots)
    {
        // Prefer the button that a guide points at to the guide's exit. If the guide waits for a tap anywhere, only Tab reaches the exit.
        if (spots.FindAll(IsBelowGuide) is var open && (open.Count > 0 || Reach.Plane != null))
            spots = open;
        if (Last.Ground != Ground && Ground is Scene scene && pressed.Remove(PageName, out var place) && isGoingBack)
            Last = (scene, place);
        var from = Screen.Size / 2;
        if (Last.Ground == Ground)
            from = Last.Place;
        else if ((FirstOfDialog(spots) ?? NextStep(spots) ?? spots.Find(IsNextStep) ?? spots.Find(IsFirstChoice)) is { } next)
            return next;
        // Enter pressed once too often must not quit the game or delete anything.
        bool isNew = Last.Ground != Ground;
        var nearest = spots.MinBy(spot => (RankOf(spot), isNew && LeadsNowhere(spot), Vector2.Distance(Reach.BoxOf(spot).Center, from)));
        return isNew && nearest != null ? FirstBeside(nearest, spots.FindAll(spot => RankOf(spot) == RankOf(nearest))) : nearest;

        int RankOf(SceneObject spot) =>
            spot.Get<QVButton>() is { Kind: Kind.Danger } || IsLastChoice(spot) ? 3
            // The place of the mark itself may be in a bar. What stood near a bar and has gone must not lead there.
            : !isNew && Reach.BoxOf(spot).Contains(from) ? 0
            : LeadsBack(spot) ? 2
            : IsInBars(spot) || spot.GetAbove<HeaderView>() != null ? 1
            : 0;
    }

    /// <summary>
    /// The chosen one of the objects in the same list, or of those that are as large, or else the first of them. In a list it is the first
    /// completely visible one, because later ones may still be locked.
    /// </summary>
    static SceneObject? FirstBeside(SceneObject nearest, List<SceneObject> spots)
    {
        var list = nearest.GetAbove<ScrollView>() is { } around and not SwipeController ? around.Object : null;
        float top = list == null ? float.PositiveInfinity : Reach.BoxOf(list).Top + 2;
        var row = spots.FindAll(spot => list == null ? ShutterForm.IsAsLarge(spot, nearest) : Reach.IsWithin(spot, list));
        return row.FindAll(static spot => spot.Get<Toggle>() is { IsOn: true } || IsChosen(spot)) is [var chosen]
            ? chosen
            : row.MinBy(spot => (Reach.BoxOf(spot).Top > top, -(int)Reach.BoxOf(spot).Top, Reach.BoxOf(spot).X));
    }

    static bool IsTab(SceneObject spot) => spot.Get<SwitchTabView>() != null;

    static bool IsFirstChoice(SceneObject spot) => spot.GetAbove<IFirstChoice>() is { IsFirstChoice: true };

    static bool IsChosen(SceneObject spot) => spot.GetAbove<IChosen>() is { IsChosen: true };

    /// <summary>What the player has to choose in the open dialog before its yellow button does anything.</summary>
    static SceneObject? FirstOfDialog(List<SceneObject> spots) => Ground is DialogBase ? spots.Find(IsFirstChoice) : null;

    static bool IsLastChoice(SceneObject spot) => spot.Get<LastChoice>() != null;

    /// <summary>True for small round buttons, such as that of a voice, for figures, for tabs, and for what is chosen already.</summary>
    static bool LeadsNowhere(SceneObject spot) =>
        spot.Get<QVButton>()?.Body is { IsRound: true }
        || spot.Get<Toggle>() is { IsOn: true }
        || IsTab(spot)
        || spot.GetAbove<Anim2DCharacterController>() != null;

    static bool IsBelowGuide(SceneObject spot) => spot.Canvas!.Order != CanvasOrder.Tutorial;

    /// <summary>True for the yellow button of the screen itself and for a drill's ball. The menu's yellow button only counts at home.</summary>
    static bool IsNextStep(SceneObject spot) =>
        spot.Get<IMarkable>() is { IsNextStep: true }
        || (IsYellow(spot) && (!IsInBars(spot) || App.Current.Scenes.Active.Name == SceneConstants.HOME));

    /// <summary>True for the back button, and for the help beside it.</summary>
    static bool LeadsBack(SceneObject spot) => spot.GetAbove<CommonBackButton>() != null;

    static bool IsInBars(SceneObject spot) => spot.Canvas!.Order == CanvasOrder.Bars;

    static bool IsYellow(SceneObject spot) => spot.Get<QVButton>() is { Kind: Kind.Go, Body.IsRound: false };

    /// <summary>The largest yellow button, because a sheet's own counts more than those of its rows. Null if several are that large.</summary>
    static SceneObject? NextStep(List<SceneObject> spots)
    {
        var steps = spots.FindAll(IsNextStep).ToLookup(static spot => (int)Reach.BoxOf(spot).Width);
        return steps.Count > 0 && steps.MaxBy(static same => same.Key)!.ToArray() is [var largest] ? largest : null;
    }

    void Mark(SceneObject? next)
    {
        if (next == null)
            return;
        Target = next;
        markedOn = Ground;
        covered.RemoveAll(static mark => mark.Ground == Ground);
        // What has just appeared gets its place in the next frame.
        nextLook = Time.RealNow + SecondsBetweenLooks;
        KeySpots.ShowWhole(next);
        tags.Show([.. TagsOf(next)]);
        frame.Sprite = ShutterForm.Of(ShutterForm.WholeOf(next)).Mark;
    }

    /// <summary>Moves the frame with the marked object, and hides it when a click no longer reaches the object.</summary>
    void Follow(SceneObject marked)
    {
        bool isThere = marked is { IsDestroyed: false, IsActiveInTree: true } && !Input.Pointers.IsBlocked && markedOn == Ground;
        // A screen may lock what is being dragged.
        if (isThere && goals.Length == 0 && Time.RealNow >= nextLook)
        {
            nextLook = Time.RealNow + SecondsBetweenLooks;
            isThere = Reach.PointOf(marked) != null;
            tags.Show([.. TagsOf(marked)]);
        }
        if (!isThere)
        {
            if (markedOn != Ground && Ground is DialogBase)
                covered.Add((markedOn!, markedOn is DialogBase ? inDialog.Place : inScene.Place));
            // What has closed by itself leads back to what the player pressed last, or else to the screen's first thing.
            else if (markedOn == Ground && !Input.Pointers.IsBlocked && Ground is Scene scene)
                Last = !IsInMessenger && pressed.TryGetValue(PageName, out var place) ? (scene, place) : default;
            Hide();
            return;
        }
        int order = OrderAbove(marked.Canvas!.Order);
        if (canvas.Order != order)
            canvas.Order = order;
        var shown = ShutterForm.WholeOf(marked);
        var box = Reach.BoxOf(shown);
        Last = (Ground, box.Center);
        Vector2 low = Screen.ToLocal(box.Min, room);
        Vector2 high = Screen.ToLocal(box.Max, room);
        var size = shown.Rect.Size;
        // The frame is painted for the object's unscaled size, and scaled with the object.
        frame.Rect.Size = size + new Vector2(2 * Margin);
        frame.Rect.LocalScale = new((high - low) / Vector2.Max(size, Vector2.One), 1);
        frame.Rect.AnchoredPosition = (low + high) / 2;
        frame.Object.IsActive = true;
        ShowBadge(marked.GetAllBelow<BadgeView>().FirstOrDefault());
    }

    /// <summary>The mark lies below what covers the marked object between two cuts or screens.</summary>
    static int OrderAbove(int marked) =>
        marked >= CanvasOrder.Cover ? CanvasOrder.Touches
        : marked >= CanvasOrder.CutTransition || QVSystemScene.GetInstance() is { IsTutorialRunning: true } ? CanvasOrder.Cover - 1
        : CanvasOrder.CutTransition - 1;

    /// <summary>Shows the mark again as soon as the dialog above it has closed and the screen can be used.</summary>
    void Return()
    {
        if (covered.Count == 0)
            return;
        int index = covered.FindLastIndex(static mark => mark.Ground == Ground);
        // The answer to a request may open the next dialog.
        if (index < 0 || Input.Pointers.IsBlocked || UiHooks.Current.IsRequesting())
        {
            returnsAt = Time.RealNow + SecondsBetweenLooks;
            if (Ground is Scene && index < 0)
                covered.Clear();
            return;
        }
        if (Time.RealNow < returnsAt)
            return;
        Last = covered[index];
        covered.RemoveRange(index, covered.Count - index);
        var spots = KeySpots.All();
        // In a match the mark would stay on the pause button, and Enter could no longer tap the screen.
        if (!isInUse || !(Ground is DialogBase || Reach.Plane != null || spots.Exists(IsOfMenuScreen)))
            return;
        // The screen's own step is done, and what comes after it need not lie beside it.
        if (Ground is Scene && !pressed.ContainsKey(PageName) && !spots.Exists(spot => Reach.BoxOf(spot).Contains(Last.Place)))
        {
            Last = default;
            return;
        }
        var next = First(spots);
        // The answer can have changed the page. Its next step must not be missed because a bar got the mark.
        if (next != null && (IsInBars(next) || LeadsBack(next)) && !Reach.BoxOf(next).Contains(Last.Place))
            return;
        returnedAt = Time.RealNow;
        Mark(next);
    }

    static IEnumerable<Replica.Part> TagsOf(SceneObject marked) =>
        TagsOn(marked.Parent is { } card && ShutterForm.IsAsLarge(marked, card) ? card : marked, Reach.BoxOf(marked));

    static IEnumerable<Replica.Part> TagsOn(SceneObject node, Rect whole)
    {
        foreach (var part in node.Children.Where(static part => part.IsActiveInTree))
        {
            var box = Reach.BoxOf(part);
            if (box.Width * box.Height > whole.Width * whole.Height / 3)
                foreach (var tag in TagsOn(part, whole))
                    yield return tag;
            else if (box.Meets(whole) && (box.X < whole.X || box.Y < whole.Y || box.Right > whole.Right || box.Top > whole.Top))
                yield return new(part);
        }
    }

    void ShowBadge(BadgeView? own)
    {
        badge.Count = own?.Count ?? 0;
        if (own == null)
            return;
        var box = Reach.BoxOf(own.Object);
        var low = Screen.ToLocal(box.Min, room);
        var high = Screen.ToLocal(box.Max, room);
        badge.Rect.Size = own.Rect.Size;
        badge.Rect.LocalScale = new((high - low) / Vector2.Max(own.Rect.Size, Vector2.One), 1);
        badge.Rect.AnchoredPosition = (low + high) / 2;
    }

    /// <summary>Hides the mark until the next arrow key or Tab.</summary>
    public void Hide()
    {
        Target = null;
        scrolled = Vector2.Zero;
        frame.Object.IsActive = false;
        badge.Count = 0;
        tags.Show([]);
        PutBack();
    }

    /// <summary>Forgets the last place, so that the next arrow key marks what has just appeared.</summary>
    public void StartAnew()
    {
        Hide();
        covered.RemoveAll(static mark => mark.Ground == Ground);
        Last = default;
        isGoingBack = false;
        StartedAt = Time.RealNow;
    }

    /// <summary>Marks what has just appeared, if the player has opened it with a key: the given object, or else the best one.</summary>
    public void StartOn(SceneObject? first = null)
    {
        StartAnew();
        if (isInUse)
            Mark(first ?? First(KeySpots.All()));
    }

    // ---- the finger

    /// <summary>
    /// Marks and presses the object that a tutorial points at, or else the only one that it leaves open. False if there is none or more than
    /// one.
    /// </summary>
    public bool PressOpen(SceneObject pointedAt) => PressAtOnce(KeySpots.All().Find(spot => spot == pointedAt) ?? OnlyOne(IsBelowGuide));

    /// <summary>
    /// Marks and presses the screen's own yellow button, or else the only object that can be dragged. False if there is none or more than
    /// one.
    /// </summary>
    public bool PressNextStep() =>
        PressAtOnce(NextStep(KeySpots.All()) ?? OnlyOne(static spot => spot.Get<IMarkable>()?.Goals.Any() == true));

    /// <summary>
    /// Marks the first thing to choose in the open dialog or menu, or on a screen without a next step. If there is nothing to choose, it
    /// opens the menu. False on screens that a tap anywhere may continue.
    /// </summary>
    public bool MarkChoice()
    {
        var spots = KeySpots.All();
        if (Ground is DialogBase || QVSystemScene.GetInstance() is { IsMenuOpen: true })
        {
            // The dialog's yellow button waits for a number.
            if (Ground is DialogBase && Target?.Get<Slider>() is { } slider && slider.Value <= slider.Min)
                Slide(slider, 1);
            else
                Mark(First(spots));
            return Target != null;
        }
        if (!spots.Exists(IsOfMenuScreen))
            return false;
        var choices = spots.FindAll(static spot => !IsInBars(spot) && !LeadsBack(spot));
        if (choices.Count == 0)
            return PressAtOnce(spots.Find(static spot => IsYellow(spot) && IsInBars(spot)));
        var first = First(choices);
        Mark(first != null && IsChosen(first) ? choices.Find(IsFirstChoice) ?? first : first);
        return true;
    }

    /// <summary>True while the open dialog's yellow button would only ask the player to choose something first.</summary>
    public bool IsChoiceMissing => Target == null && FirstOfDialog(KeySpots.All()) != null;

    /// <summary>True for what only screens have on which the player chooses what comes next.</summary>
    static bool IsOfMenuScreen(SceneObject spot) => IsInBars(spot) || LeadsBack(spot) || IsFirstChoice(spot);

    static SceneObject? OnlyOne(Predicate<SceneObject> isMeant) => KeySpots.All().FindAll(isMeant) is [var only] ? only : null;

    bool PressAtOnce(SceneObject? only)
    {
        if (only == null)
            return false;
        Mark(only);
        Press(only);
        // The key can have come up in the frame in which it went down.
        if (isPressing && goals.Length == 0 && !Input.IsHeld(Key.Enter))
            Release();
        return true;
    }

    void Press(SceneObject marked)
    {
        if (goals.Length > 0)
        {
            Release();
            return;
        }
        if (isPressing || marked.Get<Slider>() != null || Reach.PointOf(marked) is not { } at)
            return;
        Remember(marked);
        isPressing = true;
        finger = at;
        Send(InputKind.PointerDown);
        Vector2[] ends = [.. marked.Get<IMarkable>()?.Goals ?? []];
        if (ends.Length == 0)
            return;
        goals = [.. ends.Prepend(at).Select(static end => new Rect(end.X, end.Y, 0, 0))];
        Point(ends[0]);
    }

    void Remember(SceneObject marked)
    {
        if (Ground is not Scene scene)
            return;
        // The menu will be closed on the way back, and the screen's own step is found without its place. Home's other buttons are in the
        // bar too.
        bool staysInBar = scene.Name == SceneConstants.HOME && QVSystemScene.GetInstance() is { IsMenuOpen: false };
        if ((IsInBars(marked) && !staysInBar) || NextStep(KeySpots.All()) == marked)
            pressed.Remove(PageName);
        else
            pressed[PageName] = Reach.BoxOf(marked).Center;
    }

    /// <summary>Puts what the keyboard drags back to its place. False if it drags nothing.</summary>
    public bool PutBack()
    {
        if (goals.Length == 0)
            return false;
        Point(goals[0].Center);
        Release();
        return true;
    }

    void Drag(Vector2 way)
    {
        if (KeySpots.Nearest(new(finger.X, finger.Y, 0, 0), way, goals) is >= 0 and var goal)
            Point(goals[goal].Center);
    }

    void Point(Vector2 at)
    {
        finger = at;
        Send(InputKind.PointerMove);
    }

    void Release()
    {
        isPressing = false;
        goals = [];
        Send(InputKind.PointerUp);
    }

    void Send(InputKind kind) => Input.Send(new(kind) { Pointer = Input.Keyboard, Position = finger });

    static void Slide(Slider slider, float way)
    {
        const float step = 0.05f;
        slider.Value +=
            way * (slider.IsWhole ? Math.Max(1, MathF.Round((slider.Max - slider.Min) * step)) : (slider.Max - slider.Min) * step);
        slider.Released.Send();
    }
}
