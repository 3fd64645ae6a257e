namespace Engine;

/// <summary>The three ways to play a <see cref="KeyClip"/>: once, as a state of an animator, and on a timeline.</summary>
public static class KeyClipPlaying
{
    /// <summary>The clip as a tween, to await or to join to a sequence.</summary>
    public static Tween On(this KeyClip clip, INode root, Action<string>? onEvent = null)
    {
        var show = clip.Bind(root);
        float shown = -1;
        return Tweens.Value(0, clip.Length, clip.Length, Show, Ease.Linear);

        void Show(float time)
        {
            show(time);
            float before = shown;
            shown = time;
            for (int i = 0; i < clip.Events.Count; i++)
                if (clip.Events[i] is var (at, name) && at > before && at <= time)
                    onEvent?.Invoke(name);
        }
    }

    /// <summary>Adds a state that plays the clip.</summary>
    public static Animator Add(
        this Animator animator,
        string state,
        KeyClip clip,
        INode root,
        Action<string>? onEvent = null,
        bool loops = false
    )
    {
        var show = clip.Bind(root);
        animator.Add(state, clip.Length, part => show(part * clip.Length), loops);
        foreach (var (time, name) in clip.Events)
            animator.At(time > 0 ? time / clip.Length : 0, () => onEvent?.Invoke(name));
        return animator;
    }

    /// <summary>Puts the clip on a track. Its events become markers, and it leaves its objects at its last keys.</summary>
    public static void Add(this Track track, KeyClip clip, INode root, double start)
    {
        var show = clip.Bind(root);
        track.Add(new CallClip { Frame = time => show((float)time), Ended = () => show(clip.Length) }, start, clip.Length);
        track.Markers.AddRange(clip.Events.Select(e => new Marker(start + e.Time, e.Name)));
    }
}
