using System.Text;
using R3;

namespace Engine;

/// <summary>
/// A line, or several, that the player writes. Text under composition is shown underlined and is no part of the value
/// until it is finished.
/// </summary>
public class InputField : Selectable, ITap, IPointerDown, IFrame
{
    const double BlinkSeconds = 0.5;
    readonly Subject<string> changes = new(),
        ends = new();
    string text = "",
        composition = "";
    int caret;
    bool isFocused;
    double caretShownAt;

    /// <summary>Shows the text; it must not read tags.</summary>
    public required Label Label { get; init; }

    /// <summary>Shown while there is no text.</summary>
    public Label? Hint { get; init; }

    /// <summary>The line that marks the place of writing.</summary>
    public Graphic? Caret { get; init; }
    public int MaxLength { get; set; } = int.MaxValue;
    public bool HasLines { get; set; }

    /// <summary>Shows a dot for each character.</summary>
    public bool IsSecret { get; set; }

    /// <summary>Asked for each new character with the text and its place; '\0' refuses it.</summary>
    public Func<string, int, char, char>? Validator { get; set; }

    public Observable<string> Changes => changes;

    /// <summary>The text when the player is done with the field.</summary>
    public Observable<string> Ends => ends;
    public bool IsFocused => isFocused;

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
            value = value[..MaxLength];
        if (value == text)
            return;
        text = value;
        caret = Math.Min(caret, text.Length);
        ShowText();
        if (notify)
            changes.OnNext(text);
    }

    public void PointerDown(PointerEvent e) { }

    void ITap.Tap(PointerEvent e)
    {
        if (CanReact)
            Focus();
    }

    public void Focus()
    {
        if (isFocused)
            return;
        App.Current.Single<FocusHolder>().Take(this);
        isFocused = true;
        caret = text.Length;
        ShowText();
    }

    public void Blur()
    {
        if (!isFocused)
            return;
        isFocused = false;
        composition = "";
        App.Current.Input.Source.SetTextInput(null);
        ShowText();
        ends.OnNext(text);
    }

    public void Frame()
    {
        if (!isFocused)
            return;
        foreach (var e in App.Current.Input.Events)
            Read(e);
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
                composition = e.Text ?? "";
                ShowText();
                break;
            case InputKind.KeyDown when composition == "":
                Press(e);
                break;
            case InputKind.PointerDown when App.Current.Input.Pointers.IsElsewhere(e.Pointer, Object):
                Blur();
                break;
        }
    }

    void Press(InputEvent e)
    {
        switch (e.Key)
        {
            case Key.Backspace when caret > 0:
                int before = caret > 1 && char.IsLowSurrogate(text[caret - 1]) ? 2 : 1;
                caret -= before;
                Set(text.Remove(caret, before), notify: true);
                break;
            case Key.Delete when caret < text.Length:
                Set(text.Remove(caret, char.IsHighSurrogate(text[caret]) && caret + 1 < text.Length ? 2 : 1), notify: true);
                break;
            case Key.Left or Key.Right or Key.Home or Key.End:
                caret = e.Key switch
                {
                    Key.Left => Math.Max(caret - 1, 0),
                    Key.Right => Math.Min(caret + 1, text.Length),
                    Key.Home => 0,
                    _ => text.Length,
                };
                ShowText();
                break;
            case Key.Enter when HasLines:
                Write("\n");
                break;
            case Key.Enter or Key.Escape or Key.Tab:
                Blur();
                break;
            case Key.V when e.Mods.HasFlag(KeyMods.Control):
                Write(App.Current.Input.Source.Clipboard);
                break;
            case Key.C when e.Mods.HasFlag(KeyMods.Control):
                App.Current.Input.Source.Clipboard = text;
                break;
        }
    }

    /// <summary>Writes at the caret, as the player would.</summary>
    public void Write(string added)
    {
        var result = new StringBuilder(text);
        int at = caret;
        foreach (char c in added)
        {
            if (c == '\r' || (c == '\n' && !HasLines) || result.Length >= MaxLength)
                continue;
            char kept = Validator?.Invoke(result.ToString(), at, c) ?? c;
            if (kept == '\0')
                continue;
            result.Insert(at++, kept);
        }
        // Half a character is none.
        if (at > 0 && at == MaxLength && char.IsHighSurrogate(result[at - 1]))
            result.Remove(--at, 1);
        caret = at;
        Set(result.ToString(), notify: true);
        ShowText();
    }

    void ShowText()
    {
        Label.HasMarkup = false;
        string shown = composition == "" ? text : text.Insert(caret, composition);
        Label.Text = IsSecret ? new('●', shown.Length) : shown;
        if (Hint.Alive() is { } hint)
            hint.Object.IsActive = text == "" && composition == "" && !isFocused;
        caretShownAt = Time.RealNow;
        ShowCaret();
    }

    void ShowCaret()
    {
        if (Caret.Alive() is not { } line)
            return;
        line.Object.IsActive = isFocused && (Time.RealNow - caretShownAt) % (2 * BlinkSeconds) < BlinkSeconds;
        if (!line.Object.IsActive)
            return;
        var (x, y) = Label.PlaceOf(caret + composition.Length);
        var at = Label.Transform.ToWorld(new(x, y, 0));
        line.Transform.Position = at;
    }

    Rect ScreenArea()
    {
        Vector2 a = Screen.FromWorld(Transform.ToWorld(new(Rect.Area.Min, 0)), Object),
            b = Screen.FromWorld(Transform.ToWorld(new(Rect.Area.Max, 0)), Object);
        return Engine.Rect.Between(a, b);
    }

    protected override void OnStarted() => ShowText();

    protected override void OnDisabled() => Blur();

    protected override void OnDestroyed()
    {
        changes.Dispose();
        ends.Dispose();
    }

    /// <summary>Only one field is written into at a time.</summary>
    sealed class FocusHolder
    {
        InputField? current;

        public void Take(InputField field)
        {
            if (current != field)
                current.Alive()?.Blur();
            current = field;
        }
    }
}
