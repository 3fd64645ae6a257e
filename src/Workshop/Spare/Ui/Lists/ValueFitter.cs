using R3;

namespace QV.UI;

/// <summary>A scrolling list of the numbers from 1 at the top to a maximum at the bottom. It always stops at a whole number.</summary>
public sealed class ValueFitter : ScrollView
{
    readonly Subject<int> selections = new();

    public required Button Up { get; init; }
    public required Button Down { get; init; }
    public int MaxValue { get; private set; } = 1;
    public int Value { get; private set; } = 1;
    public Observable<int> SelectValueAsObservable => selections;

    public void Initialize(int max) => MaxValue = Math.Max(max, 1);

    float Steps => Math.Max(MaxValue - 1, 1);

    protected override void OnStarted()
    {
        base.OnStarted();
        OnTap(Up, () => Step(Value > 1, 1));
        OnTap(Down, () => Step(Value < MaxValue, -1));
    }

    void Step(bool hasNext, int way)
    {
        if (hasNext)
            ValuePositionFitter(way / Steps);
    }

    public override void DragEnd(PointerEvent e)
    {
        base.DragEnd(e);
        ValuePositionFitter(0);
    }

    public override void Wheel(PointerEvent e) => ValuePositionFitter(Math.Sign(e.Wheel.Y) / Steps);

    /// <summary>Scrolls up by a fraction of the whole length, to the nearest number.</summary>
    public void ValuePositionFitter(float by)
    {
        float place = Math.Clamp(Math.Clamp(NormalizedPosition.Y, 0, 1) + by, 0, 1);
        Value = Math.Min((int)MathF.Round((1 - place) * Steps) + 1, MaxValue);
        Stop();
        NormalizedPosition = new(0, 1 - (Value - 1) / Steps);
        selections.OnNext(Value);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        selections.Dispose();
    }
}
