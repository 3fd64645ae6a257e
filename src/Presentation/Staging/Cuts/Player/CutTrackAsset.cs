using QV.CustomMarker;

namespace QV.CutScene;

/// <summary>The track that holds a play's cut motions, back to back.</summary>
sealed class CutTrackAsset() : Track("CutTrack")
{
    /// <param name="share">The part of the cut motion that plays, from its beginning, between 0 and 1.</param>
    public void Append(CutClipAsset clip, CutMotionController controller, float share)
    {
        var timeline = controller.Director.Timeline;
        int index = Clips.Count;
        Append(clip, timeline.Length * share);
        // Markers move up to this track, where they are also reached when a jump passes over their whole cut motion.
        foreach (var marker in timeline.Tracks.SelectMany(static inner => inner.Markers).Where(marker => marker.Time <= clip.Length))
            Markers.Add(marker with { Time = clip.Start + marker.Time, Data = new CutMarker(marker, controller, index) });
    }
}
