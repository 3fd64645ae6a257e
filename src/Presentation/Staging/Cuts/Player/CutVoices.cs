using QV.CustomMarker;
using QV.Sound;
using R3;

namespace QV.CutScene;

/// <summary>The lines of voice markers. They are chosen and loaded before a cut plays, and spoken at their markers.</summary>
public sealed class CutVoices(CutScenePlayer player) : IDisposable
{
    /// <summary>The milliseconds of a line that may be lost without being missed.</summary>
    const double Overlap = 200;

    /// <summary>The milliseconds for which a line can wait and still belong to what is seen.</summary>
    const double LongestWait = 700;

    readonly Subject<MatchVoiceMarker> reached = new();

    /// <summary>If false, voice markers have no effect.</summary>
    public bool IsInUse { get; set; } = true;

    /// <summary>If true, markers fire <see cref="Reached"/>, but no line is spoken.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Picks the speaker and line of a voice marker from a cut motion's members by slot.</summary>
    public Func<MatchVoiceMarker, IReadOnlyDictionary<string, ICutSceneMember>, MarkerVoice?> Choose { get; set; } = MarkerVoice.Any;

    /// <summary>Fires when a voice marker is reached, before its line is spoken: for word bubbles and expressions.</summary>
    public Observable<MatchVoiceMarker> Reached => reached;

    public async Task Load(CutScenePlayer.TimelineAssetHolder timeline)
    {
        foreach (var controller in timeline.GetCutMotionController())
            controller.Object.Get<MatchVoiceMarkerReceiver>()?.IsEnabled = IsInUse;
        if (!IsInUse)
            return;
        // The lines are chosen one after another and loaded side by side: each load takes a frame or two.
        await Task.WhenAll([.. timeline.Markers.Where(static marker => marker.Data is BaseMatchMarker).Select(LoadVoice)]);
        // A captain who has called his team together does not repeat his call when his own intro follows.
        var said = new HashSet<CharacterVoiceMaster>();
        foreach (var marker in timeline.Markers.Select(static marker => marker.Data).OfType<BaseMatchMarker>())
            if (marker.VoiceMaster is { } line && !said.Add(line))
                marker.Silence();

        Task LoadVoice(CutMarker marker) =>
            ((BaseMatchMarker)marker.Data!).LoadVoiceAsset(
                player,
                timeline.BindDataOf(marker).Cast.ToDictionary(static slot => slot.Key, static slot => slot.Value.Member)
            );
    }

    public void Speak(MatchVoiceMarker marker)
    {
        reached.OnNext(marker);
        // At a higher speed the markers come closer together, but a line takes its time: the next one would cut it off.
        if (Time.Scale <= 1 || RIVudadAroduvo.Instance?.GetVoiceSource.Playback is not { MillisecondsLeft: > Overlap } earlier)
            Say(marker);
        else if (earlier.MillisecondsLeft <= LongestWait)
            SayAfter(earlier, marker).Forget();
    }

    async Task SayAfter(Playback earlier, MatchVoiceMarker marker)
    {
        await Wait.Until(() => earlier.IsOver, player.Lifetime);
        // A skip stops the voice, and with it the answer.
        if (earlier.State == PlayState.Ended)
            Say(marker);
    }

    void Say(MatchVoiceMarker marker)
    {
        if (marker.VoiceMaster is not { } line || IsSilent || player.SoundPlayer is not { } sound)
            return;
        sound.PlayVoiceByCharacterVoiceMaster(line);
        player.Lips.Follow(sound, marker.PlayVoiceCharaHead);
    }

    public void Dispose() => reached.Dispose();
}
