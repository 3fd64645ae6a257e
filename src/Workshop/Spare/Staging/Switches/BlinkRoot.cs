/*
 * Each time it is enabled, waits for the delay once and then switches all listed components on and
 * off in turn, beginning with on.
 */
namespace Performances;

/// <summary>Lets graphics or models blink together while it is enabled.</summary>
public sealed class BlinkRoot(params Component[] list) : Component
{
    public float BlinkOnDuration { get; init; } = .5f;
    public float BlinkOffDuration { get; init; } = .5f;
    public float Delay { get; init; }

    protected override void OnEnabled() => Blink(Showtime).Forget();

    async Task Blink(CancellationToken token)
    {
        await TaskUtil.WaitForSeconds(Delay, token);
        // Has no end of its own: it stops when a wait throws, as on a cancelled token.
        for (bool isOn = true; ; isOn = !isOn)
        {
            foreach (var renderer in list)
                renderer.IsEnabled = isOn;
            await Wait.Seconds(isOn ? BlinkOnDuration : BlinkOffDuration, token);
        }
    }
}
