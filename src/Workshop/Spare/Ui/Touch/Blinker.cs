namespace QV.UI;

/// <summary>Fades the canvas group of its object in and out repeatedly.</summary>
/// <param name="wakeUp">Seconds until it first appears.</param>
/// <param name="span">The duration of one fade in seconds.</param>
public sealed class Blinker(float wakeUp, float span) : Component
{
    protected override void OnStarted() => Run(Blink);

    async Task Blink(CancellationToken token)
    {
        if (Object.Get<CanvasGroup>() is not { } group)
            return;
        group.Alpha = 0;
        await Wait.RealSeconds(wakeUp, token);
        await group.FadeTo(1, span, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).Play(token);
    }
}
