using R3;

namespace Performances;

public static class TapWaiting
{
    /// <summary>Ends at the next tap; earlier ones do not count.</summary>
    public static async Task Next<T>(this Observable<T> taps, CancellationToken token)
    {
        bool isTapped = false;
        using var listening = taps.Subscribe(_ => isTapped = true);
        await Wait.Until(() => isTapped, token);
    }

    /// <summary>Plays a motion, which jumps to its end when a pointer is released anywhere. True when that happened.</summary>
    public static async Task<bool> PlayUntilTap(this Tween motion, CancellationToken token)
    {
        var playing = motion.Play(token);
        await Wait.Until(() => playing.IsCompleted || App.Current.Input.PointerWentUp, token);
        bool isTapped = App.Current.Input.PointerWentUp;
        motion.Complete();
        await playing;
        return isTapped;
    }
}
