using R3;

namespace Performances;

/// <summary>A thing shows in a hand, or goes.</summary>
/// <param name="ItemSlot">1, 2 or 3.</param>
/// <param name="AnimationFileName">The picture's file; empty when the thing goes.</param>
public sealed record SkeletonItemEventData(int ItemSlot, string AnimationFileName);

/// <summary>
/// A view with a small figure on it. It starts motions by their two-part names and passes on what they tell. Subscriptions
/// hear the figure that was there when they were made.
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

    /// <summary>Motions go by "Menu/Name".</summary>
    public static string NameOf(MenuName menu, string animation) => $"{menu}/{animation}";

    /// <summary>Each pass of a loop counts.</summary>
    public Observable<SkeletonEntry> OnSkeletonComplete(int targetTrack)
    {
        var figure = GetSkeletonAnimation();
        return Observable
            .FromEvent<SkeletonEntry>(heard => figure.Completed += heard, heard => figure.Completed -= heard)
            .Where(entry => entry.Track == targetTrack);
    }

    /// <summary>All events of one name, or all when none is given.</summary>
    public Observable<SkeletonEvent> OnSkeletonEvent(string? name = null)
    {
        var figure = GetSkeletonAnimation();
        return Observable
            .FromEvent<Action<SkeletonEntry, SkeletonEvent>, SkeletonEvent>(
                static tell => (_, what) => tell(what),
                heard => figure.Told += heard,
                heard => figure.Told -= heard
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

    /// <summary>These events end in the number of their slot.</summary>
    Observable<SkeletonItemEventData> OnItem(string name, Func<SkeletonEvent, string> file) =>
        OnSkeletonEvent()
            .Where(what =>
                what.Name.Length == name.Length + 2
                && what.Name.StartsWith(name, StringComparison.Ordinal)
                && what.Name[^1] is >= '1' and <= '3'
            )
            .Select(what => new SkeletonItemEventData(what.Name[^1] - '0', file(what)));

    /// <summary>Shows another figure, which begins with this motion.</summary>
    public void SetSkeletonDataAsset(SkeletonSource source, MenuName initializeMenuName, AnimationName initializeMotionName)
    {
        skeletonAnimation?.Destroy();
        skeletonAnimation = Object.Add(new SkeletonFigure(source));
        skeletonAnimation.Play(NameOf(initializeMenuName, $"{initializeMotionName}"), loops: true);
    }

    /// <summary>Plays once over the other tracks, then lets them show again.</summary>
    public void SetAnimationWithTrackIndex(MenuName targetMenuName, AnimationName targetAnimationName, int targetTrack) =>
        GetSkeletonAnimation().PlayOver(NameOf(targetMenuName, $"{targetAnimationName}"), targetTrack);
}
