using System.Text;
using R3;

namespace Engine;

/// <summary>A text field with one or several lines. Text that is still being composed is underlined and not part of the value.</summary>
public class InputField : Selectable, ITap, IPointerDown, IFrame
{
    const double BlinkSeconds = 0.5;
    readonly Subject<string> changes = new();
    readonly Subject<string> ends = new();
    readonly Subject<string> submits = new();
    readonly Subject<char> refusals = new();
    string text = "";
    string composition = "";
    int caret;
    bool isFocused;
    bool isAllSelected;
    double caretShownAt;
    double focusedAt = -1;

    /// <summary>Shows the text. It must have <see cref="Label.HasMarkup"/> off, so that tags are not applied.</summary>
    public required Label Label { get; init; }

    /// <summary>Shown while there is no text.</summary>
    public Label? Hint { get; init; }

    /// <summary>Marks the place where text is inserted.</summary>
    public Graphic? Caret { get; init; }

    /// <summary>Lies behind the text while all of it is selected.</summary>
    public Graphic? Selection { get; init; }
    public int MaxLength { get; set; } = int.MaxValue;

    public bool HasLines { get; set; }

    /// <summary>True if Enter submits also a field of several lines, because its text only wraps and takes no line breaks.</summary>
    public bool AlwaysSubmits { get; set; }

    /// <summary>
    /// True if the field keeps the focus when the player presses on empty ground; only a press on something that reacts takes it away.
    /// </summary>
    public bool KeepsFocus { get; set; }

    /// <summary>True if each character is shown as a dot.</summary>
    public bool IsSecret { get; set; }

    /// <summary>
    /// Called for each new character with the text and the position. Returns the character to insert, or '\0' to refuse it.
    /// </summary>
    public Func<string, int, char, char>? Validator { get; set; }

    /// <summary>True if a pasted text ends before its first refused character. Otherwise only that character is left out.</summary>
    public bool CutsPaste { get; set; }

    public Observable<string> Changes => changes;

    /// <summary>The text when the player is done with the field.</summary>
    public Observable<string> Ends => ends;

    /// <summary>The text when the player presses Enter and it writes no line break.</summary>
    public Observable<string> Submits => submits;

    /// <summary>A typed or pasted character that the validator refused. It comes after the change of the same input.</summary>
    public Observable<char> Refusals => refusals;
    public bool IsFocused => isFocused;

    /// <summary>The player writes into a field, which takes the keys.</summary>
    public static bool IsWriting => App.Current.Single<FocusHolder>().Focused != null;

    /// <summary>The player converts text, and the keys are for the input method.</summary>
    public static bool IsComposing => App.Current.Single<FocusHolder>().Focused is { composition: not "" };

    public string Text
    {
        get => text;
        set => Set(value, notify: true);
    }

    public void SetSilently(string value) => Set(value, notify: false);

    void Set(string value, bool notify)
    {
        value ??= "";
        if (value.Length > MaxLength)
            value = value[..(SplitsPair(value, MaxLength) ? MaxLength - 1 : MaxLength)];
        if (value == text)
            return;
        text = value;
        isAllSelected = false;
        caret = Math.Min(caret, text.Length);
        ShowText();
        if (notify)
            changes.OnNext(text);
    }

    public void PointerDown(PointerEvent e) { }

    void ITap.Tap(PointerEvent e)
    {
        if (!CanReact)
            return;
        // The focus can move a long line, so the place is found before. The keyboard's mark always presses the middle.
        int? pressed = e.Id == Input.Keyboard || composition != "" ? null : PlaceAt(e.In(Label));
        Focus();
        caret = pressed ?? caret;
        Select(false);
    }

    /// <summary>The position in the text that is nearest to a point of the label.</summary>
    int PlaceAt(Vector2 point) => Places().MinBy(spot => (Math.Abs(spot.Place.Y - point.Y), Math.Abs(spot.Place.X - point.X))).At;

    public void Focus()
    {
        if (isFocused)
            return;
        App.Current.Single<FocusHolder>().Take(this);
        isFocused = true;
        focusedAt = Time.RealNow;
        caret = text.Length;
        ShowText();
    }

    public void Blur()
    {
        if (!isFocused)
            return;
        KeepComposition();
        isFocused = isAllSelected = false;
        App.Current.Input.Source.SetTextInput(null);
        Label.Rect.AnchoredPosition = Vector2.Zero;
        ShowText();
        ends.OnNext(text);
    }

    /// <summary>
    /// Writes what is still being composed. The player sees it in the field, but the input method drops it when the input ends or another
    /// window gets the keys.
    /// </summary>
    void KeepComposition()
    {
        string composed = composition;
        composition = "";
        if (composed != "")
            Write(composed);
    }

    public void Frame()
    {
        if (!isFocused)
            return;
        // In the frame in which the focus comes here, the events still belong to what has led here.
        foreach (var e in focusedAt == Time.RealNow ? [] : App.Current.Input.Events)
            if (isFocused)
                Read(e);
        if (!App.Current.HasFocus)
            KeepComposition();
        if (isFocused)
        {
            App.Current.Input.Source.SetTextInput(ScreenArea());
            ShowCaret();
        }
    }

    void Read(InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.Text:
                composition = "";
                Write(e.Text ?? "");
                break;
            case InputKind.Composition:
                if (isAllSelected && !string.IsNullOrEmpty(e.Text))
                    Text = "";
                composition = e.Text ?? "";
                ShowText();
                break;
            // Beyond the first or last line the up and down keys end the input, as Tab does without another field. The key mark then moves on.
            case InputKind.KeyDown when composition == "" && Leaves(e):
                Blur();
                break;
            case InputKind.KeyDown:
                // The back key is also heard by dialogs.
                if (e.Key != Key.Escape)
                    App.Current.Input.Take(e.Key);
                if (composition == "")
                    Press(e);
                break;
            case InputKind.PointerDown when IsLeftBy(e.Pointer):
                Blur();
                break;
        }
    }

    bool IsLeftBy(int pointer)
    {
        var pointers = App.Current.Input.Pointers;
        return pointers.IsElsewhere(pointer, Object) && (!KeepsFocus || pointers.HasPressed(pointer));
    }

    /// <summary>
    /// Ends the input when the player presses elsewhere. A tap can be pressed and released in one frame, and whoever is tapped needs the text.
    /// </summary>
    internal static void EndAt(int pointer)
    {
        if (App.Current.Single<FocusHolder>().Focused is { } writing && writing.IsLeftBy(pointer))
            App.Current.Guard(writing, static left => left.Frame());
    }

    bool Leaves(InputEvent e) =>
        e.Key switch
        {
            Key.Up => PlaceInLine(1) == null,
            Key.Down => PlaceInLine(-1) == null,
            Key.Tab => Neighbour(1) == null,
            _ => false,
        };

    /// <summary>The position in the line above (1) or below (-1) that is nearest to the caret. Null if there is no such line.</summary>
    int? PlaceInLine(int way)
    {
        if (!HasLines)
            return null;
        var (x, y) = Label.PlaceOf(CountCharacters(text.AsSpan(0, caret)));
        return Places()
            .Where(spot => (spot.Place.Y - y) * way > 1)
            .OrderBy(spot => (Math.Abs(spot.Place.Y - y), Math.Abs(spot.Place.X - x)))
            .Select(static spot => (int?)spot.At)
            .FirstOrDefault();
    }

    /// <summary>Where the caret can stand: positions in the text, and their points in the label.</summary>
    IEnumerable<(int At, (float X, float Y) Place)> Places() =>
        Enumerable
            .Range(0, text.Length + 1)
            .Where(at => !SplitsPair(text, at))
            .Select(at => (at, Label.PlaceOf(CountCharacters(text.AsSpan(0, at)))));

    void Press(InputEvent e)
    {
        // On Windows, AltGr counts as Control and Alt together. It writes letters.
        bool isCommand = (e.Mods & (KeyMods.Control | KeyMods.Alt)) == KeyMods.Control;
        switch (e.Key)
        {
            case Key.A when isCommand:
                Select(true);
                break;
            case Key.X when isCommand && isAllSelected && !IsSecret:
                Copy();
                Text = "";
                break;
            case Key.Backspace or Key.Delete when isAllSelected:
                Text = "";
                break;
            case Key.Backspace when caret > 0:
                int end = caret;
                caret = Previous;
                Set(text.Remove(caret, end - caret), notify: true);
                break;
            case Key.Delete when caret < text.Length:
                Set(text.Remove(caret, Next - caret), notify: true);
                break;
            case Key.Left or Key.Right or Key.Home or Key.End:
                caret = e.Key switch
                {
                    Key.Left when isAllSelected => 0,
                    Key.Left => Previous,
                    Key.Right => Next,
                    Key.Home => 0,
                    _ => text.Length,
                };
                Select(false);
                break;
            case Key.Up or Key.Down:
                caret = PlaceInLine(e.Key == Key.Up ? 1 : -1) ?? caret;
                Select(false);
                break;
            case Key.Enter when HasLines && !AlwaysSubmits:
                Write("\n");
                break;
            // A key that is still held from the dialog or field before must not submit this one unseen.
            case Key.Enter when !e.IsRepeat:
                Blur();
                submits.OnNext(text);
                break;
            case Key.Tab:
                FocusNeighbour(e.Mods.HasFlag(KeyMods.Shift) ? -1 : 1);
                break;
            case Key.Escape:
                Blur();
                break;
            case Key.V when isCommand:
                Write(App.Current.Input.Source.Clipboard, isPasted: true);
                break;
            case Key.C when isCommand:
                Copy();
                break;
        }
    }

    int Previous => Math.Max(SplitsPair(text, caret - 1) ? caret - 2 : caret - 1, 0);
    int Next => Math.Min(SplitsPair(text, caret + 1) ? caret + 2 : caret + 1, text.Length);

    /// <summary>True if a position lies between the two halves of a surrogate pair, such as an emoji.</summary>
    static bool SplitsPair(string text, int at) => at > 0 && at < text.Length && char.IsSurrogatePair(text, at - 1);

    /// <summary>The number of characters as a label counts them: a surrogate pair is one.</summary>
    static int CountCharacters(ReadOnlySpan<char> text)
    {
        int count = 0;
        foreach (var _ in text.EnumerateRunes())
            count++;
        return count;
    }

    void Copy()
    {
        if (!IsSecret)
            App.Current.Input.Source.Clipboard = text;
    }

    void Select(bool isAll)
    {
        isAllSelected = isAll && text != "";
        if (isAllSelected)
            caret = text.Length;
        ShowText();
    }

    /// <summary>Another field of the same parent; after the last follows the first.</summary>
    InputField? Neighbour(int by)
    {
        var fields = (Object.Parent?.Children ?? [])
            .SelectMany(static node => node.GetAll<InputField>())
            .Where(static field => field.IsRunning && field.CanReact)
            .ToList();
        return fields.Count < 2 ? null : fields[(fields.IndexOf(this) + by + fields.Count) % fields.Count];
    }

    void FocusNeighbour(int by)
    {
        if (Neighbour(by) is not { } next)
            return;
        next.Focus();
        next.Select(true);
    }

    /// <summary>Writes at the caret, as the player would.</summary>
    public void Write(string added, bool isPasted = false)
    {
        var result = new StringBuilder(isAllSelected ? "" : text);
        int at = isAllSelected ? 0 : caret;
        char? refused = null;
        foreach (char c in added)
        {
            if (c == '\r' || (c == '\n' && !HasLines) || result.Length >= MaxLength)
                continue;
            char kept = Validator?.Invoke(result.ToString(), at, c) ?? c;
            if (kept != '\0')
            {
                result.Insert(at++, kept);
                continue;
            }
            refused = c;
            if (isPasted && CutsPaste)
                break;
        }
        // The second half of a surrogate pair may have been refused because the text is full.
        if (at > 0 && char.IsHighSurrogate(result[at - 1]) && (at == result.Length || !char.IsLowSurrogate(result[at])))
            result.Remove(--at, 1);
        // Nothing replaces a selection when nothing can be written.
        if (result.Length == 0)
        {
            result.Append(text);
            at = text.Length;
        }
        caret = at;
        Set(result.ToString(), notify: true);
        Select(false);
        if (refused is { } letter)
            refusals.OnNext(letter);
    }

    void ShowText()
    {
        Label.HasMarkup = false;
        string shown = composition == "" ? text : text.Insert(caret, composition);
        Label.Text = IsSecret ? new('●', CountCharacters(shown)) : shown;
        Label.Underlined = composition == "" ? default : (CountCharacters(text.AsSpan(0, caret)), CountCharacters(composition));
        if (Hint.Alive() is { } hint)
            hint.Object.IsActive = text == "" && composition == "" && !isFocused;
        caretShownAt = Time.RealNow;
        ShowCaret();
        ShowSelection();
    }

    void ShowSelection()
    {
        if (Selection.Alive() is not { } band)
            return;
        band.Object.IsActive = isAllSelected;
        if (!isAllSelected)
            return;
        float from = HasLines ? Label.Rect.Area.X : Label.PlaceOf(0).Item1;
        float to = HasLines ? Label.Rect.Area.Right : Label.PlaceOf(CountCharacters(text)).Item1;
        band.Rect.Size = new(to - from, Label.Rect.Height);
        band.Transform.Position = Label.Transform.ToWorld(new((from + to) / 2, Label.Rect.Area.Center.Y, 0));
    }

    void ShowCaret()
    {
        if (Caret.Alive() is not { } line)
            return;
        line.Object.IsActive = isFocused && (Time.RealNow - caretShownAt) % (2 * BlinkSeconds) < BlinkSeconds;
        if (!line.Object.IsActive)
            return;
        var (x, y) = Label.PlaceOf(CountCharacters(text.AsSpan(0, caret)) + CountCharacters(composition));
        // A line that is longer than its window moves with the caret.
        if (!HasLines)
            Label.Rect.AnchoredPosition = new(Math.Min(Label.Rect.Area.Right - x, 0), 0);
        var at = Label.Transform.ToWorld(new(x, y, 0));
        line.Transform.Position = at;
    }

    Rect ScreenArea()
    {
        Vector2 a = Screen.FromWorld(Transform.ToWorld(new(Rect.Area.Min, 0)), Object);
        Vector2 b = Screen.FromWorld(Transform.ToWorld(new(Rect.Area.Max, 0)), Object);
        return Engine.Rect.Between(a, b);
    }

    protected override void OnStarted() => ShowText();

    protected override void OnDisabled() => Blur();

    protected override void OnDestroyed()
    {
        changes.Dispose();
        ends.Dispose();
        submits.Dispose();
        refusals.Dispose();
    }

    /// <summary>The field that has the focus; there is at most one.</summary>
    sealed class FocusHolder
    {
        InputField? current;

        public InputField? Focused => current.Alive() is { IsFocused: true } writing ? writing : null;

        public void Take(InputField field)
        {
            if (current != field)
                current.Alive()?.Blur();
            current = field;
        }
    }
}
