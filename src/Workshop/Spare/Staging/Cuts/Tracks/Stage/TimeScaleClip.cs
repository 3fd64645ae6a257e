namespace QV.Timeline;

/// <summary>Changes the speed of the whole game, including the cut, for the duration of the clip.</summary>
public sealed class TimeScaleClip(float timeScale) : TimelineClip
{
    /// <summary>The active clips of all timelines, and the time scale before the first of them.</summary>
    sealed class Overlap
    {
        public readonly List<TimeScaleClip> Clips = [];
        public float Before;
    }

    float Scale => timeScale;

    protected override void OnStart(Director director)
    {
        var overlap = App.Current.Single<Overlap>();
        if (overlap.Clips.Count == 0)
            overlap.Before = Time.Scale;
        overlap.Clips.Add(this);
        Time.Scale = timeScale;
    }

    protected override void OnEnd(Director director)
    {
        var overlap = App.Current.Single<Overlap>();
        overlap.Clips.Remove(this);
        Time.Scale = overlap.Clips.LastOrDefault()?.Scale ?? overlap.Before;
    }
}
