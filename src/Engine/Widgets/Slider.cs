/*
 * Turns a pointer position into a number between two limits and shows it through the anchors of
 * the fill and the handle. A press or drag goes through Follow to Part and Value and ends in Set,
 * which rounds, clamps, stores, redraws and only then notifies, so subscribers find the bar
 * already moved.
 */
using R3;

namespace Engine;

/// <summary>A value that is changed by dragging along a bar. The fill and the handle show it.</summary>
public class Slider : Selectable, IPointerDown, IPointerUp, IDrag
{
    readonly Subject<float> changes = new();
    float value;
    float min;
    float max = 1;

    public RectTransform? Fill { get; set; }
    public RectTransform? Handle { get; set; }
    public bool IsWhole { get; set; }
    public ClickEvent Released { get; } = new();

    public float Min
    {
        get => min;
        set
        {
            min = value;
            // Pulls the value inside the new limit, with a notice if it moves. ShowState must
            // still follow, as the fraction changes even when the value stays.
            Value = this.value;
            ShowState();
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = this.value;
            ShowState();
        }
    }

    public float Value
    {
        get => value;
        set => Set(value, notify: true);
    }

    public float Part
    {
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + (max - min) * value;
    }

    public Observable<float> Changes => changes;
    /// <summary>
    /// Defer reads the value at each subscription, so a late subscriber starts with the current
    /// one.
    /// </summary>
    public Observable<float> Values => Observable.Defer(() => changes.Prepend(value));

    public void SetSilently(float to) => Set(to, notify: false);

    void Set(float to, bool notify)
    {
        if (IsWhole)
            to = MathF.Round(to);
        // Math.Clamp throws if min exceeds max, as it can while the limits are set one by one; the
        // value is then min.
        to = Math.Clamp(to, min, Math.Max(min, max));
        if (to == value)
            return;
        value = to;
        ShowState();
        if (notify)
            changes.OnNext(value);
    }

    protected override void ShowState()
    {
        if (Fill is { } fill)
            fill.AnchorMax = fill.AnchorMax with { X = Part };
        if (Handle is { } handle)
        {
            handle.AnchorMin = handle.AnchorMin with { X = Part };
            handle.AnchorMax = handle.AnchorMax with { X = Part };
        }
    }

    void Follow(PointerEvent e)
    {
        if (!CanReact)
            return;
        var area = Rect.Area;
        // With area.X at -100 and a width of 200, a pointer at 50 gives 0.75. The least width of 1
        // prevents division by zero.
        Part = Math.Clamp((e.In(this).X - area.X) / Math.Max(area.Width, 1), 0, 1);
    }

    public void PointerDown(PointerEvent e)
    {
        // The second click of a double click that has opened a dialog must not choose a number there.
        if (e.MayTap)
            Follow(e);
    }

    public void PointerUp(PointerEvent e) => Released.Send();

    public void DragStart(PointerEvent e) => Follow(e);

    public void Drag(PointerEvent e) => Follow(e);

    public void DragEnd(PointerEvent e) { }

    protected override void OnDestroyed() => changes.Dispose();
}
