using R3;

namespace Performances;

/// <summary>Shows an item in a hand, or removes it.</summary>
/// <param name="ItemSlot">1, 2 or 3.</param>
/// <param name="AnimationFileName">The picture's file; empty to remove the item.</param>
public sealed record SkeletonItemEventData(int ItemSlot, string AnimationFileName);

/// <summary>
/// Base of views with a small figure. It starts motions by their two-part names and passes on the figure's events. A subscription belongs
/// to the figure that was shown when it was made.
/// </summary>
public abstract class SkeletonViewBase : PerformerBase
{
    public const string BallEvent = "ballEvent";
    public const string FlipEvent = "flipEvent";
    public const string SkinEvent = "skinEvent";
    public const string EmoticonEvent = "emoticonEvent";
    public const string SoundEvent = "soundEvent";
    public const string VoiceEvent = "voiceEvent";
    public const string EnableBlinkEvent = "enableBlinkEvent";
    public const string DisableBlinkEvent = "disableBlinkEvent";

    const string ItemVisibleEvent = "itemVisibleEvent";
    const string ItemHiddenEvent = "itemHiddenEvent";

    SkeletonFigure? skeletonAnimation;

    public SkeletonFigure GetSkeletonAnimation() => skeletonAnimation ?? throw new InvalidOperationException($"{this} has no figure yet");

    /// <summary>The full name of a motion: "Menu/Name".</summary>
    public static string NameOf(MenuName menu, string animation) => $"{menu}/{animation}";

    /// <summary>Fires at the end of a motion, and after each pass of a loop.</summary>
    public Observable<SkeletonEntry> OnSkeletonComplete(int targetTrack)
    {
        var figure = GetSkeletonAnimation();
        return Observable
            .FromEvent<SkeletonEntry>(heard => figure.Completed += heard, heard => figure.Completed -= heard)
            .Where(entry => entry.Track == targetTrack);
    }

    /// <summary>Fires for the events with this name, or for all events if it is null.</summary>
    public Observable<SkeletonEvent> OnSkeletonEvent(string? name = null)
    {
        var figure = GetSkeletonAnimation();
        return Observable
            .FromEvent<Action<SkeletonEntry, SkeletonEvent>, SkeletonEvent>(
                static tell => (_, what) => tell(what),
                heard => figure.EventReached += heard,
                heard => figure.EventReached -= heard
            )
            .Where(what => name == null || what.Name == name);
    }

    public Observable<SkeletonEvent> OnSkeletonBallEvent() => OnSkeletonEvent(BallEvent);

    public Observable<SkeletonEvent> OnSkeletonFlipEvent() => OnSkeletonEvent(FlipEvent);

    public Observable<SkeletonEvent> OnSkeletonSkinEvent() => OnSkeletonEvent(SkinEvent);

    public Observable<SkeletonEvent> OnSkeletonEmoticonEvent() => OnSkeletonEvent(EmoticonEvent);

    public Observable<SkeletonEvent> OnSkeletonSoundEvent() => OnSkeletonEvent(SoundEvent);

    public Observable<SkeletonEvent> OnSkeletonVoiceEvent() => OnSkeletonEvent(VoiceEvent);

    public Observable<SkeletonEvent> OnSkeletonEnableBlinkEvent() => OnSkeletonEvent(EnableBlinkEvent);

    public Observable<SkeletonEvent> OnSkeletonDisableBlinkEvent() => OnSkeletonEvent(DisableBlinkEvent);

    public Observable<SkeletonItemEventData> OnSkeletonVisibleItemEvent() => OnItem(ItemVisibleEvent, static what => what.Text);

    public Observable<SkeletonItemEventData> OnSkeletonHiddenItemEvent() => OnItem(ItemHiddenEvent, static _ => "");

    /// <summary>The names of these events end in the number of the slot.</summary>
    Observable<SkeletonItemEventData> OnItem(string name, Func<SkeletonEvent, string> file) =>
        OnSkeletonEvent()
            .Where(what =>
                what.Name.Length == name.Length + 2
                && what.Name.StartsWith(name, StringComparison.Ordinal)
                && what.Name[^1] is >= '1' and <= '3'
            )
            .Select(what => new SkeletonItemEventData(what.Name[^1] - '0', file(what)));

    /// <summary>Shows another figure, which starts with this motion.</summary>
    public void SetSkeletonDataAsset(SkeletonSource source, MenuName initializeMenuName, AnimationName initializeMotionName)
    {
        skeletonAnimation?.Destroy();
        skeletonAnimation = Object.Add(new SkeletonFigure(source));
        skeletonAnimation.Play(NameOf(initializeMenuName, $"{initializeMotionName}"), loops: true);
    }

    /// <summary>Plays a motion once over the other tracks, which then continue.</summary>
    public void SetAnimationWithTrackIndex(MenuName targetMenuName, AnimationName targetAnimationName, int targetTrack) =>
        GetSkeletonAnimation().PlayOver(NameOf(targetMenuName, $"{targetAnimationName}"), targetTrack);
}
