/*
 * Ties a sound to one event of a list adapter, from enabling until disabling.
 */
using Tollbeck.Sound;

namespace Tollbeck;

/// <summary>Plays a sound whenever a list reaches another item or page.</summary>
public sealed class ListItemScrollSound : Component
{
    public enum PlayTiming
    {
        /// <summary>
        /// The adapter compares places once per frame, so a jump over several lines plays one
        /// sound.
        /// </summary>
        IndexChange,
        PageChange,
    }

    /// <summary>By default the adapter on the same object.</summary>
    public ListItemAdapter? Adapter { get; set; }

    [DisplayName("鳴らす時")]
    public PlayTiming Timing { get; init; }

    [DisplayName("サウンド名")]
    public string SoundName { get; init; } = "";

    protected override void OnEnabled()
    {
        // The adapter found is kept, so OnDisabled unsubscribes from the same one.
        if ((Adapter ??= Object.Get<ListItemAdapter>()) is not { } list)
            return;
        if (Timing == PlayTiming.PageChange)
            list.PageChanged += Play;
        else
            list.IndexChanged += Play;
    }

    protected override void OnDisabled()
    {
        if (Adapter is not { } list)
            return;
        // Removing a handler that was not added does nothing, so Timing needs no check.
        list.PageChanged -= Play;
        list.IndexChanged -= Play;
    }

    void Play()
    {
        if (SoundName != "")
            SEPlayer.Play(SoundName);
    }
}
