using R3;

namespace QV.MatchResult;

/// <summary>Animates the slider on its object like a gauge. The first tap skips the animation, the second one ends the routine.</summary>
public sealed class SliderValueComponent : Component
{
    const float RestSeconds = 0.5f;

    public float AnimationTime { get; init; } = 1;
    public ReactiveProperty<float> BarValue { get; } = new();
    public bool IsAnimation { get; private set; }
    public bool IsMaxValue { get; private set; }

    static bool IsPressed => App.Current.Input.PointerWentDown;

    protected override void OnCreated() => On(BarValue, SetBar);

    public void SetBar(float value) => Object.Get<Slider>()!.Value = value;

    /// <param name="initValue">The value at which the bar is empty.</param>
    public async Task BarAnimationRoutine(float nowValue, float getValue, float maxValue, float initValue)
    {
        float range = Math.Max(maxValue - initValue, float.Epsilon);
        float from = nowValue - initValue;
        IsAnimation = true;
        IsMaxValue = false;
        var run = Tweens.Value(from, from + getValue, AnimationTime, value => BarValue.Value = Math.Min(value / range, 1), Ease.Linear);
        var playing = run.Play(Lifetime);
        await Wait.Until(() => playing.IsCompleted || IsPressed, Lifetime);
        bool isSkipped = run.IsPlaying;
        run.Complete();
        IsAnimation = false;
        IsMaxValue = BarValue.Value >= 1;
        await Wait.Seconds(RestSeconds, Lifetime);
        if (isSkipped)
            await Wait.Until(static () => IsPressed, Lifetime);
        await Wait.Frame(Lifetime);
    }
}
