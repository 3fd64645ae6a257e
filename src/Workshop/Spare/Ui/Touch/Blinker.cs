namespace QV.UI;

/// <summary>Lets the canvas group of its object fade in and out for as long as it exists.</summary>
/// <param name="wakeUp">Seconds before it first shows.</param>
/// <param name="span">Seconds of one fade.</param>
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
