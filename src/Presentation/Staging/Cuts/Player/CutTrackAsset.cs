using QV.CustomMarker;

namespace QV.CutScene;

/// <summary>The row of a play's cut motions, back to back.</summary>
sealed class CutTrackAsset() : Track("CutTrack")
{
    /// <param name="share">How much of the cut motion plays, from its beginning.</param>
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
