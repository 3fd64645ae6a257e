/*
 * Keeps one callback for the app: SetEventCallback puts a lambda on CuePassed, and Tell splits
 * each text at its tabs and passes on a record or logs a warning.
 */
namespace QV.Sound;

/// <summary>Passes the markers of playing cues on as records.</summary>
public static class SoundExSequencerExtension
{
    public readonly record struct AudioSequenceParam(ulong eventPosition, uint eventId, uint playId, string eventType, string eventTag);

    public delegate void EventCbFunc(AudioSequenceParam param);

    sealed class Listener
    {
        /// <summary>
        /// The very delegate that was added to CuePassed. A new lambda would not equal it, so the
        /// old one could not be removed.
        /// </summary>
        public Action<string>? Current;
    }

    /// <summary>Sets the callback for markers and replaces the previous one; null removes it.</summary>
    public static void SetEventCallback(EventCbFunc? callback)
    {
        var audio = App.Current.Audio;
        var listener = App.Current.Single<Listener>();
        audio.CuePassed -= listener.Current;
        listener.Current = callback == null ? null : text => Tell(text, callback);
        audio.CuePassed += listener.Current;
    }

    static void Tell(string text, EventCbFunc callback)
    {
        // Needs exactly five fields: 900, 3, 7, a and b make a record, but four fields or an id of
        // -3 end in the warning.
        if (
            text.Split('\t') is [var position, var id, var play, var type, var tag]
            && ulong.TryParse(position, out ulong eventPosition)
            && uint.TryParse(id, out uint eventId)
            && uint.TryParse(play, out uint playId)
        )
            callback(new(eventPosition, eventId, playId, type, tag));
        else
            App.Current.Log.WarnOnce($"A mark of a sound cannot be read: '{text}'");
    }
}
